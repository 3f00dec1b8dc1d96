namespace BattleLogic;

/// <summary>
/// The arrow, beam or blow that carries an attack or a skill to its target. It flies on every client, and what it hits is hurt
/// by the main player's alone. A template may have a child "Head", which vanishes on arrival while the trail fades.
/// </summary>
public sealed partial class AttackEffectBase : Component
{
    private const float LingerSeconds = 0.4f;
    private const string HeadName = "Head";

    private NetCasterData _casterData = null!;
    private ArmyBaseModel _attackerModel = null!;
    private SkillInfo? _skillInfo;
    private ArmyBaseModel? _target;

    /// <summary>The object aimed at: a unit, or the point of a skill that is cast in a direction.</summary>
    private Transform? _targetTrans;
    private Vector3 _lastAim;
    private Vector3 _originalPosition;
    private Vector3 _originalDir;
    private float _originalDistance;

    // What the numbers mean depends on the kind of flight.
    private float _b0, _b1, _b2;
    private int _steps;
    private bool _isFlying;

    public AttackBallistic Ballistic { get; private set; }

    public AttackMode ModeOfAttack { get; private set; }

    private float Time => _steps * Clock.Step;

    private Vector3 Muzzle => _attackerModel.view.AttackAnchor.Position;

    /// <param name="skillInfo">Null for the unit's normal attack.</param>
    public void InitAndStart(NetCasterData casterData, ArmyBaseModel attacker, SceneObject? target, SkillInfo? skillInfo)
    {
        _casterData = casterData;
        _attackerModel = attacker;
        _skillInfo = skillInfo;
        Transform.Position = _originalPosition = Muzzle;
        if (target == null)
        {
            Log.Error("target == null");
            destroyThis();
            return;
        }

        _targetTrans = target.Transform;
        _target = target.Get<ArmyBaseModel>();
        (Ballistic, string flight, ModeOfAttack, string hit) = skillInfo?.skBase is { } skill
            ? (skill.SkillBallistic, skill.SkillBallisticParameter, AttackMode.SkillAffect, "0")
            : (attacker.Ballistic, attacker.BallisticParameter, attacker.ModeOfAttack, attacker.AttackModeParameter);
        _b0 = Number(flight, 0);
        _b1 = Number(flight, 1);
        _b2 = Number(flight, 2);
        _hitRadius = Number(hit, 0);
        _bystanderPercent = Number(hit, 1);

        var way = GetNearestTargetHitAnchorPos() - _originalPosition;
        _originalDir = way.Normalized;
        _originalDistance = way.Length();
        Transform.Rotation = Quaternion.LookRotation(way);
        SceneObject.Child(HeadName)?.Active = true;
        _lineRender = SceneObject.Get<LineRenderer>();

        // The first step comes after the next picture, in which the blow would flash at the attacker.
        if (Ballistic == AttackBallistic.Melee && _b0 == 0)
            FlyTo(GetNearestTargetHitAnchorPos());
        _isFlying = true;
    }

    /// <summary>Ends the flight. The object stays a moment longer, for its trail to fade.</summary>
    public void destroyThis()
    {
        _isFlying = false;
        EndLine();
        SceneObject.Child(HeadName)?.Active = false;
        using var emitters = new Scratch<ParticleSystem>();
        foreach (var emitter in SceneObject.GetAllInChildren(emitters.Items))
            emitter.Stop();
        if (_attackerModel != null && _attackerModel.view.AttackEffectObj == SceneObject)
            _attackerModel.view.AttackEffectObj = null;
        ObjectPoolManager.DestroyPooled(SceneObject, LingerSeconds);
    }

    protected override void OnFixedStep()
    {
        if (!_isFlying)
            return;
        if (_attackerModel == null)
        {
            destroyThis();
            return;
        }

        _steps++;
        UpdateBallistic();
        UpdateAffectTarget();
    }

    private static float Number(string parameters, int index) =>
        parameters.Length == 0 ? 0 : LogicUtils.GetParameterByIndex(parameters, index);

    private void UpdateBallistic()
    {
        switch (Ballistic)
        {
            case AttackBallistic.Melee: ProcessMeleeAttack(); break;
            case AttackBallistic.StraightLine: ProcessStraightLineAttack(); break;
            case AttackBallistic.Launch: ProcessLaunchAttack(); break;
            case AttackBallistic.Parabola: ProcessParabolaAttack(); break;
            case AttackBallistic.Cyclotron: ProcessCyclotronAttack(); break;
            case AttackBallistic.BounceRange: ProcessBounceRangeAttack(); break;
            case AttackBallistic.BounceTimes: ProcessBounceTimesAttack(); break;
            case AttackBallistic.Trace: ProcessTraceAttack(); break;
            case AttackBallistic.RaySweep: ProcessRaySweepAttack(); break;
            case AttackBallistic.TraceRay: ProcessTraceRayAttack(); break;
            case AttackBallistic.Laser: ProcessLaserAttack(); break;
            case AttackBallistic.Chain: ProcessChainAttack(); break;
            default: destroyThis(); break;
        }
    }

    /// <summary>The point aimed at. When the target has left the field, it is the place where it was last.</summary>
    private Vector3 GetNearestTargetHitAnchorPos() => _lastAim =
        _target != null ? HitPointOf(_target)
        : _target is null && _targetTrans?.SceneObject.OrNull() != null ? _targetTrans.Position
        : _lastAim;

    private Vector3 GetTargetPos() => _target != null ? _target.Position : GetNearestTargetHitAnchorPos();

    private Vector3 HitPointOf(ArmyBaseModel unit) =>
        ArmyBaseView.MinDistanceAnchor(unit.view.HitAnchors, Transform)?.Position ?? unit.Position;

    /// <summary>Those whom the attacker means harm, around a point: a confused one takes its friends for enemies.</summary>
    private Scratch<ArmyBaseModel> CheckExAIChaos(Vector3 center, float radius)
    {
        var faction = _attackerModel.Faction;
        var side = _attackerModel.baseAI is ExAIChaos
            ? ArmyHelper.GetFriends(faction, true) : ArmyHelper.GetEnemies(faction, true);
        var foes = side.Except(_attackerModel).Within(center.WithY(0), radius).Borrow();
        foes.Items.RemoveAll(static foe => !foe.IsBorn);
        return foes;
    }

    private void FlyTo(Vector3 position)
    {
        Transform.LookAt(position);
        Transform.Position = position;
    }
}
