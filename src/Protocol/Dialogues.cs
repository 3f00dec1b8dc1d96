namespace Arvenhold.Protocol;

/// <summary>What follows a talk's text: nothing, or answers, which with <see cref="CheckDo"/> come with the awards.</summary>
public enum DialogueTalkOptionType { None, CheckDo, MultpiLine, Submit }

/// <summary>Where a talker stands; also the index of that head in the dialogue window.</summary>
public enum HeadPos { None = -1, Left, Right, DeltaLeft }

public enum TalkerNamePos { None = -1, Left, Right }

/// <summary>Where the battle's camera looks during a talk: at the middle, or at the base of team one or two.</summary>
public enum TalkerCameraFocuse { None, Left, Right }
