namespace BattleLogic;

/// <summary>How far a unit has come on its way into the fight. It only goes forward.</summary>
public enum Arrival
{
    Made,

    /// <summary>Its clip of building or birth plays, and nobody can aim at it.</summary>
    Admitted,
    Born,

    /// <summary>It has done what it does on its arrival, such as its first skill.</summary>
    Announced,

    /// <summary>It acts, once no status holds it. For a unit from the hand, the first of these is its deploy time.</summary>
    Deployed,
}

// When a unit may first act. Its AI leads it to the last two stages. On a client without its AI, its orders tell of them.
public partial class ArmyBaseModel
{
    /// <summary>Made again for a player who re-enters the battle, in which it has arrived already.</summary>
    public bool IsProcessReEnter;

    /// <summary>This client took its AI over from a player who left, after it had arrived.</summary>
    public bool IsProcessAgent;

    /// <summary>Played from the hand, so it waits its <see cref="DeployTime"/> before it acts.</summary>
    public bool NeedDeployByPlay;

    public Arrival Arrival { get; private set; }

    /// <summary>Its first birth is over. A revival does not take that back.</summary>
    public bool IsBorn => Arrival >= Arrival.Born || (Arrival == Arrival.Admitted && AnimationCtrl.IsBorn);

    public bool IsFinishBorn => Arrival >= Arrival.Announced || IsProcessReEnter || IsProcessAgent;

    public bool IsFinishWait => Arrival >= Arrival.Deployed || IsProcessReEnter || IsProcessAgent;

    /// <summary>
    /// Whether it has arrived on whichever client it thinks. A structure that has no skill for its arrival may never get an order
    /// that tells so.
    /// </summary>
    public bool HasArrived => IsFinishBorn || (IsStructure && IsBorn && BattleFieldController.inst is { IsFighting: true }
        && !skillHandler.SkillInfos.Any(skill => skill.Base.SkillTrigger == SkillTrigger.OnStartBattle));

    /// <summary>Whatever happens to a unit that thinks here, it announces itself first.</summary>
    public void Reach(Arrival stage)
    {
        bool skipsBirth = stage == Arrival.Deployed && !IsFinishBorn && baseAI != null;
        if (stage > Arrival && !skipsBirth)
            Arrival = stage;
    }
}
