namespace BattleLogic;

/// <summary>
/// The motion of a status that holds, pushes or leads a unit. The unit's view runs it on every client. Time does not end such a
/// status: the motion calls <see cref="Finish"/>, and the removal of the status ends the motion.
/// </summary>
public abstract class AffectMoveBase
{
    private bool _hasBegun;
    private int _steps;

    protected ArmyBaseModel Unit { get; private set; } = null!;

    protected ArmyStatus Status { get; private set; } = null!;

    /// <summary>It has nothing left to do here, and waits for the end of its status.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The seconds of steps so far, the running one included.</summary>
    protected float Elapsed => _steps * Clock.Step;

    protected bool IsTimeUp => Elapsed > Status.duration;

    public void OnSyncBegin(ArmyBaseModel armyModel, ArmyStatus status)
    {
        Unit = armyModel;
        Status = status;
        Unit.Reach(Arrival.Deployed);
        _hasBegun = Prepare();
        if (_hasBegun)
        {
            Begin();
            return;
        }

        Log.Warning($"{status.statusMoveType} of skill {status.skillId} has nowhere to go and ends at once.");
        Finish();
    }

    public void OnLocalUpdateMove()
    {
        _steps++;
        Step();
    }

    public void OnSyncFinish(string? removeParams)
    {
        if (_hasBegun)
            End(removeParams);
    }

    /// <summary>The status ends, on every client, when the main player's has it removed.</summary>
    public void Finish(string finishParam = "")
    {
        IsOver = true;
        if (BattlePlayerManager.inst.IsMainPlayer)
            Unit.StatusManager.RequestRemoveStatus([new ArmyStatusItemForRemove(Status.globalId, finishParam)]);
    }

    /// <summary>A place as the requester writes it into the status.</summary>
    protected static string PlaceText(Vector3 place) => LogicUtils.Vector3ToString(ArmyBaseView.VerifyPosition(place));

    /// <summary>Reads what the motion needs. False when something is missing; nothing else is called then.</summary>
    protected virtual bool Prepare() => true;

    protected abstract void Begin();

    protected abstract void Step();

    protected virtual void End(string? removeParams) { }

    protected void Play(ActionState action) => Unit.SetAction(action, null);

    protected void Request(ArmyStatus status, ArmyBaseModel? on = null) =>
        (on ?? Unit).StatusManager.RequestAddStatus(status, true);

    /// <summary>
    /// The places of a "team#x;y;z,x;y;z" value, as this client sees the field; none when the value is missing.
    /// </summary>
    protected Vector3[] ReadPlaces(StatusExtParamType key) =>
        Status.GetCustomData(key)?.Split('#') is [var sender, var places, ..] && int.TryParse(sender, out int team)
            ? Array.ConvertAll(
                LogicUtils.Explode(places, ","),
                place => LogicUtils.TransformVector3ByTeam(LogicUtils.StringToVector3(place), (BattleTeam)team))
            : [];

    protected bool TryReadPlace(StatusExtParamType key, out Vector3 place)
    {
        var places = ReadPlaces(key);
        place = places.FirstOrDefault();
        return places.Length > 0;
    }

    /// <summary>A number of the status's parameter; 0 when it has fewer.</summary>
    protected float Parameter(int index) => LogicUtils.GetParameterByIndex(Status.affectParam.Replace(',', ';'), index);

    /// <summary>One step over the ground, at the unit's own height. True when it has arrived.</summary>
    protected bool Walk(Vector3 destination, float speed)
    {
        var level = destination.WithY(Unit.Position.Y);
        var next = Unit.Position.MovedTowards(level, speed * Clock.Step);
        Unit.Position = next;
        return next == level || speed <= 0;
    }

    /// <summary>Changes the speed directly. Take back just what was added, so that other statuses keep their share.</summary>
    protected void AddMoveSpeed(float speed)
    {
        Unit.SetDynamic(AttributeType.MoveSpeed, Unit.MoveSpeed + speed);
        Unit.AnimationCtrl.SetAnimMoveSpeed();
    }
}
