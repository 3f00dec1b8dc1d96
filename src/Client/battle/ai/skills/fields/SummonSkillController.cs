namespace BattleLogic;

/// <summary>
/// A field skill: an effect on the field that finds units and gives them its skill's affects. It lives on every client, and
/// only the authority's requests count. Left as it is, it does nothing; given a target and made ready, it flies there.
/// </summary>
public class SummonSkillController : Component
{
    /// <summary>How long an effect that has done its work stays to fade.</summary>
    protected const float Afterglow = 0.3f;

    protected readonly List<ArmyBaseModel> _nearbyTargets = [];
    protected SkillInfo _skillInfo = null!;
    protected NetCasterData _casterData = null!;

    /// <summary>None for a spell card, and for a caster that was dead at the start.</summary>
    protected ArmyBaseModel? _casterModel;
    protected ArmyBaseModel? _targetModel;
    protected bool _isReady, _isReached;
    protected float _existTime;
    protected float _kEffectMoveSpeed = 100;

    /// <summary>None once it has done its work.</summary>
    private NetCasterData? _issue;
    private Vector3 _issuedAt;
    private float _begunAt;

    /// <summary>A unit, or a marker for a bare point.</summary>
    public SceneObject? Target
    {
        get;
        protected set => (field, _targetModel) = (value, value.OrNull()?.Get<ArmyBaseModel>());
    }

    /// <summary>All on the field.</summary>
    internal static List<SummonSkillController> Running => World.Single<List<SummonSkillController>>();

    protected SkillBase Skill => _skillInfo.Base;

    /// <summary>For how many seconds others have seen it. Above 0 only for whoever has joined the battle since.</summary>
    protected float Age { get; private set; }

    protected Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    /// <summary>Null, and a log, when the caster's player is not in the battle.</summary>
    protected BattlePlayerCtrl? CasterPlayer
    {
        get
        {
            var player = _casterData.Commander;
            if (player == null)
                Log.Error("ERROR!没有找到此角色的控制器：" + _casterData.pid);
            return player;
        }
    }

    /// <summary>Whether it is this unit's, by that skill, and still works.</summary>
    public bool IsOf(ArmyBaseModel caster, SkillInfo skill) =>
        Enabled && _casterData.bid == caster.Bid && _skillInfo.ID == skill.ID;

    /// <summary>False for one that only fades yet.</summary>
    internal static bool IsAtWork(NetCasterData caster, int skill) => Running.Exists(running =>
        running._isReady && running._casterData.bid == caster.bid && running._skillInfo.ID == skill);

    /// <summary>The effect stands at <paramref name="bornPos"/> already.</summary>
    public void StartIssue(SkillInfo skillInfo, NetCasterData casterData, Vector3 bornPos)
    {
        _skillInfo = skillInfo;
        _casterData = casterData.Copy();
        _issue = casterData;
        _issuedAt = bornPos;
        _begunAt = Clock.SceneTime;
        Running.Add(this);
        _casterModel = ArmyManager.inst.GetArmyWithBid(casterData.bid, true);
        try
        {
            Age = RecordReader.ParseFloat(casterData.GetCustomData(CasterExtParamType.ForSecondsAgo) ?? "0", "ForSecondsAgo");
            _existTime = Skill.DurationType == SkillDurationType.Normal ? Skill.Duration - Age : float.MaxValue;
            Begin(casterData);
        }
        catch (FormatException error)
        {
            Log.Error($"技能参数配置错误：{skillInfo.ID}   {error.Message}");
            End(0);
        }
    }

    /// <summary>
    /// For whoever joins the battle. Null when it has nothing left to do; and an aura begins again with its caster.
    /// </summary>
    internal CastNote? Note()
    {
        float seconds = Age + Clock.SceneTime - _begunAt;
        return _issue == null || !FieldSkills.IsAtWork(Skill, seconds) ? null : new CastNote
        {
            caster = _issue, skill = _skillInfo.ID, level = _skillInfo.Lv, seconds = seconds,
            place = LogicUtils.Vector3ToString(LogicUtils.TransformVector3ByTeam(_issuedAt, BattleTeam.One)),
        };
    }

    /// <param name="issue">The caster record as it came, with the values that the field skill's own copy lacks.</param>
    protected virtual void Begin(NetCasterData issue) { }

    protected sealed override void OnFixedStep()
    {
        if (_isReady)
            ProcessUpdate();
    }

    // The component stays on its pooled object, and must not come back to life with it.
    protected override void OnDisabled()
    {
        CancelCalls();
        Enabled = false;
        Running.Remove(this);
    }

    protected virtual void ProcessUpdate()
    {
        if (Target == null)
        {
            End();
        }
        else if (_isReached)
        {
            Position = Target.Transform.Position;
        }
        else if (IsOver() || FlyOn(turns: true))
        {
            RequestAffectSkill(_targetModel);
            Arrive();
        }
        else
        {
            ProcessContactAffect();
        }
    }

    /// <summary>Affects the caster's targets around here, each once.</summary>
    protected virtual void ProcessContactAffect()
    {
        if (_casterModel == null)
            return;
        using var targets = new Scratch<ArmyBaseModel>();
        foreach (var target in ArmyHelper.GetSkillTargets(_casterModel, Position, Skill, targets.Items))
            AffectOnce(target);
    }

    protected void RequestAffectSkill(ArmyBaseModel? target)
    {
        if (!IsCatchingUp && !IsInIgnoreState())
            RequestAffectSkillWithSkillInfo(target, _skillInfo);
    }

    /// <summary>The statuses carry this effect's position: storms and black holes pull towards it.</summary>
    protected void RequestAffectSkillWithSkillInfo(ArmyBaseModel? target, SkillInfo skillInfo)
    {
        if (SkillController.Of(target) is not { } controller)
            return;
        string centre = LogicUtils.Vector3ToString(ArmyBaseView.VerifyPosition(Position));
        controller.RequestSufferSkillStatus(
            _casterData, target, skillInfo, StatusExtParamType.ForSummonSkill,
            $"{(int)BattlePlayerManager.inst.SelfTeam}#{centre}", () => StillAffects(target!));
    }

    protected bool IsInIgnoreState() => _casterModel != null && _casterModel.IsInIgnore;

    /// <summary>What it does now, it has done before this client joined the battle.</summary>
    protected virtual bool IsCatchingUp => false;

    /// <summary>Asked when the statuses land, a moment after the skill has reached the target.</summary>
    protected virtual bool StillAffects(ArmyBaseModel target) => true;

    protected void AffectOnce(ArmyBaseModel target)
    {
        if (_nearbyTargets.Contains(target))
            return;
        RequestAffectSkill(target);
        _nearbyTargets.Add(target);
    }

    /// <summary>The skill's targets around here, from the side that the caster is on now.</summary>
    /// <param name="caster">The unit that the rules about the caster mean, if any.</param>
    protected Scratch<ArmyBaseModel> FindTargets(ArmyBaseModel? caster)
    {
        var targets = new Scratch<ArmyBaseModel>();
        if (CasterPlayer is { } player)
            ArmyHelper.GetSkillTargets(caster, Position, player.Faction, null, null, Skill, targets.Items);
        return targets;
    }

    /// <summary>Counts one step off its life.</summary>
    protected bool IsOver() => (_existTime -= Clock.Step) <= 0 || IsNeedStopSkill();

    /// <summary>One step towards the target.</summary>
    /// <returns>Whether it is there now.</returns>
    protected bool FlyOn(bool turns)
    {
        var goal = Target!.Transform.Position;
        if (turns)
            Transform.LookAt(goal);

        // A step that is longer than the way left would jump to and fro over the goal.
        Position += (goal - Position).Normalized * Math.Min(_kEffectMoveSpeed * Clock.Step, Vector3.Distance(goal, Position));
        return BattleFieldModel.IsReachedPosition(Position, goal, false, 0);
    }

    /// <summary>Stays on its target while it fades.</summary>
    protected void Arrive()
    {
        _isReached = true;
        ObjectPoolManager.DestroyPooled(SceneObject, Afterglow);
    }

    /// <summary>Stops working now, and goes back to the pool after some seconds.</summary>
    protected void End(float delay = Afterglow)
    {
        _isReady = false;
        _issue = null;
        if (delay > 0)
            ObjectPoolManager.DestroyPooled(SceneObject, delay);
        else
            ObjectPoolManager.DestroyPooled(SceneObject);
    }

    /// <summary>The effects of areas are made one unit across.</summary>
    protected void CoverRadius()
    {
        if (Skill.Radius > 0)
            Transform.LocalScale = new Vector3(2 * Skill.Radius);
    }

    protected bool IsNeedStopSkill()
    {
        if (Skill.DurationType < SkillDurationType.UntilCasterDead)
            Log.Error("技能持续时间配置错误：" + ValueText.Of(Skill.Duration));
        return Skill.DurationType == SkillDurationType.UntilCasterDead && _casterModel != null && _casterModel.IsDead;
    }
}
