namespace BattleLogic;

/// <summary>How far this client has come in a battle. The phases only go forward, and each begins once.</summary>
internal enum BattlePhase
{
    /// <summary>The scene is there, and waits to be told which battle it shows.</summary>
    Waiting,

    /// <summary>The field is set up, and the state of a battle that is joined late comes from the server.</summary>
    Loading,

    /// <summary>This client has said that it is there.</summary>
    ConfirmedEnter,

    /// <summary>All are there: units, camera and opening hands.</summary>
    Entered,

    /// <summary>This client has said that it is ready to fight.</summary>
    ConfirmedFight,

    Fighting,

    /// <summary>This client knows the result.</summary>
    Completed,
}

/// <summary>How this client got into a battle.</summary>
internal enum BattleRoad
{
    /// <summary>The player's own battle, from its beginning.</summary>
    Fresh,

    /// <summary>The player's own battle, which went on without this client.</summary>
    Back,

    /// <summary>Somebody else's battle, watched while it runs.</summary>
    Live,

    Replay,
}
