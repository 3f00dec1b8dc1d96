namespace Arvenhold.Protocol;

/// <summary>What one client tells the others of a battle. BattleNet.Handlers.cs reads the parameters of each.</summary>
public enum SyncCommand
{
    PlayCard = 1,
    MoveToPosition = 2,
    Attack = 4,
    Idle = 5,
    IssueSkill = 9,
    BattleChat = 11,
    BossSkill = 12,
    BossDropBlood = 13,
    AddStatus = 21,
    RemoveStatus = 22,
    ChangeAttributeByStatus = 23,
    OblationCard = 24,
    BattleCompleted = 100,
    AddCard2Player = 200,
    CantPlayCard = 300,
    StackCardsOrder = 400,
    Note = 500,
}

public enum SyncType
{
    /// <summary>Runs on every client, the sender too, only when the server relays it.</summary>
    SendToAll = 1,

    /// <summary>Runs on the sender at once, and on the others when the server relays it.</summary>
    SendToOtherAndRunLocal = 2,

    /// <summary>Runs nowhere: the server notes it for whoever comes into the battle later.</summary>
    SendToServer = 3,
}

/// <summary>The kinds of record in a replay file and in a spectator's stream.</summary>
public enum BattleVideoRecordType { NONE, BRIDGE, TIMER, END_FLAG }
