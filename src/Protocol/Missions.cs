namespace Arvenhold.Protocol;

/// <summary>The life of a story mission: offered, accepted, done, handed in.</summary>
public enum MissionState { None, Triggered, InProgress, Achieve, Finish }

/// <summary>Where two missions compete for a mark or for attention, the lower type wins.</summary>
public enum MissionType { Undefine = -1, None, MainLine, BranchLine, LegendHall }

/// <summary>What a step of a mission asks for.</summary>
public enum MissionEventType { Talk, BuyCard, BuyBox, Battle, WinBattle, OpenBox, ToCity, MultiLine, SubmitRes, GoToTalk,
    GoToNextParagraph }

public enum MissionEventState { NotBegin, InProgress, Achieve }

public enum NPCType { Normal, Story, Station }

/// <summary>Only the last two are shown.</summary>
public enum NPCStateType { NoneState = -1, Inactive, Active, InEvent }
