namespace BattleLogic;

/// <summary>
/// A unit's skills and what sets them off. It runs on every client, and hands each skill whose trigger holds to the unit's
/// <see cref="SkillController"/>, which may still refuse it. Events come through <see cref="SkillsConditionFilter"/>.
/// </summary>
public sealed partial class SkillHandler : Component
{
    /// <summary>The crystal of the Ghosts gathers souls with this skill, beside its race skill.</summary>
    public const int SoulGatheringSkillId = 12;

    private const string DeathSkillMark = "BuildOut/Art/Effect_Q38/ef_buff_wangyu";
    private const float FirstCheck = 1, CheckPeriod = 0.5f;

    /// <summary>The ids of the skills that may be issued only once, and have been.</summary>
    public readonly List<int> IssuedSkills = [];

    private readonly List<SkillInfo> _SkillInfos = [];
    private ArmyBaseModel _armyModel = null!;
    private ArmyBaseController _armyCtrl = null!;
    private ArmyBaseView _armyView = null!;

    public IReadOnlyList<SkillInfo> SkillInfos => _SkillInfos;

    public bool WatchesDamage { get; private set; }

    private static bool IsFighting => BattleFieldController.inst.OrNull()?.IsFighting == true;

    private SkillController SkillCtrl => field ??= SkillController.Of(_armyModel)!;

    /// <summary>Adds a clone of the battle's skill at level 1.</summary>
    public void AddSkill(int skillId) => AddSkill(BattleCardManager.inst.GetSkillInfo(skillId, 1)?.Clone());

    /// <summary>Adds this very record, so whoever else holds it sees its cooldown.</summary>
    public void AddSkill(SkillInfo? skillInfo)
    {
        if (skillInfo?.skBase == null)
            return;
        _SkillInfos.Add(skillInfo);
        if (skillInfo.skBase.SkillTrigger != SkillTrigger.OnEnmiesInRangeBeDamaged)
            return;
        WatchesDamage = true;
        ArmyFrameBuffer.MarkDirty();
    }

    public void RemoveSkill(int skillId)
    {
        if (GetSkill(skillId) is { } skill)
            _SkillInfos.Remove(skill);
    }

    public SkillInfo? GetSkill(int skillId)
    {
        foreach (var skill in _SkillInfos)
        {
            if (skill.ID == skillId)
                return skill;
        }

        return null;
    }

    public SkillInfo? GetFirstSkill() => _SkillInfos.FirstOrDefault();

    /// <summary>Aims this unit's skill anew; others that hold the skill keep their targets.</summary>
    public void SetSkillTargets(int skillId, string[] targetsEnum, string[] targetsParams)
    {
        if (targetsEnum.Length != targetsParams.Length || !targetsEnum.All(target => int.TryParse(target, out _)))
        {
            Log.Error("设置新的技能目标skillTargets参数配置错误");
            return;
        }

        if (GetSkill(skillId)?.OwnBase().SkillTargets is not { } targets)
            return;
        targets.Clear();
        foreach (var (target, parameter) in targetsEnum.Zip(targetsParams))
            targets[(SkillTargets)int.Parse(target)] = parameter;
    }

    /// <summary>For a revived unit: it has its card's skills again. A boss keeps its race skill.</summary>
    public void ResetSkills()
    {
        _armyView.ShowEffect(DeathSkillMark, false, BuffAnchor.Head);
        FillSkills();
    }

    public void CelarSkill() => _SkillInfos.Clear();

    public void AddRaceSkill()
    {
        if (_armyModel.SignType != ArmySignType.Boss || BattlePlayerManager.inst.GetModelByPid(_armyModel.Pid) is not { } player)
            return;
        AddSkill(player.GetRaceSkillInfos());
        if (player.CorpsRace == CardRace.Undeads)
            AddSkill(SoulGatheringSkillId);
    }

    /// <summary>Starts the repeating check.</summary>
    public void OnArmyAdmission()
    {
        CancelCalls(nameof(RepeatingCheck));
        CallEvery(nameof(RepeatingCheck), FirstCheck, CheckPeriod);
    }

    /// <summary>Not for a death: a revived unit needs the repeating check.</summary>
    public void OnBattleStoped() => CancelCalls(nameof(RepeatingCheck));

    /// <summary>Issues a skill whatever its trigger and its cooldown, as the race skill's button does.</summary>
    public void ForceTrigger(int skId, int skLv)
    {
        if (_SkillInfos.Find(skill => skill.ID == skId && skill.Lv == skLv) is not { } found)
            return;
        found.RefreshCooldown(0);
        SkillCtrl.TriggerIssueSkill(found);
    }

    /// <summary>
    /// An aura begins with the unit's arrival and ends with its life. Who has risen gets it again, and nothing else that the
    /// arrival once brought.
    /// </summary>
    public void StartLostAuras() => LostAuras().ForEach(aura => SkillCtrl.TriggerIssueSkill(aura));

    /// <summary>For a unit that this client has found in a running battle. The other clients have its auras.</summary>
    public void RestoreAuras() => LostAuras().ForEach(aura =>
        SkillController.RequestSummonSkill(_armyModel.ConvertToCasterData(), aura, _armyModel.Position));

    /// <summary>By id, for how long each skill cools down yet.</summary>
    internal Dictionary<int, float> Cooldowns()
    {
        var cooldowns = new Dictionary<int, float>();
        foreach (var skill in _SkillInfos)
            cooldowns.TryAdd(skill.ID, Math.Max(skill.CooldownTimer, 0));
        return cooldowns;
    }

    /// <summary>Gives the unit the skills that it has on another client.</summary>
    internal void Restore(Dictionary<int, float> cooldowns, List<int> spentSkills, float secondsAgo)
    {
        _SkillInfos.RemoveAll(skill => !cooldowns.ContainsKey(skill.ID));
        foreach (var (id, left) in cooldowns)
        {
            if (GetSkill(id) == null)
                AddSkill(id);
            GetSkill(id)?.CooldownTimer = Math.Max(left - secondsAgo, 0);
        }
        IssuedSkills.Clear();
        IssuedSkills.AddRange(spentSkills);
    }

    /// <summary>Sets off what the unit does at its death, though it lives.</summary>
    public void TriggerDeadSkill(NetCasterData caster) => OnSelfDead(caster, _armyModel);

    protected override void OnAwake()
    {
        _armyModel = SceneObject.Get<ArmyBaseModel>()!;
        _armyCtrl = SceneObject.Get<ArmyBaseController>()!;
        _armyView = SceneObject.Get<ArmyBaseView>()!;
        FillSkills();
        foreach (var skill in _SkillInfos)
        {
            if (_armyModel.TypeOfArmy == CardType.Prop)
                skill.RefreshCooldown(skill.Base.IsResetCDFirst ? 0 : skill.Base.MaxCoolDownTime);
            if (skill.Base.SkillTrigger == SkillTrigger.OnDead)
                _armyView.ShowEffect(DeathSkillMark, true, BuffAnchor.Head);
        }
    }

    protected override void OnFixedStep()
    {
        if (_SkillInfos.Count == 0 || !_armyCtrl.IsAdmission || !IsFighting || !_armyModel.IsBorn || _armyModel.IsDead)
            return;

        using var pass = Pass();
        foreach (var skill in pass.Items)
        {
            var (trigger, cooldown) = (skill.Base.SkillTrigger, skill.Base.MaxCoolDownTime);
            if (skill.CooldownTimer > 0)
            {
                skill.CooldownTimer -= BattleClock.Step;
                _armyView.RefreshSkillCD(skill.CooldownTimer, cooldown, false);
            }
            else if (IsTriggeredOnCD(skill.Base))
            {
                SkillCtrl.TriggerIssueSkill(skill);
            }
            else if (trigger == SkillTrigger.OnPawnGroupMemberAlive && cooldown > 0)
            {
                IssueOnPawnGroup(skill);
            }

            if (trigger == SkillTrigger.OnLeaveLocalCamp && IsOutsideCamp())
                SkillCtrl.TriggerIssueSkill(skill);
        }
    }

    private List<SkillInfo> LostAuras()
    {
        var auras = _SkillInfos.FindAll(static skill => skill.Base is
        {
            SkillTrigger: SkillTrigger.OnStartBattle, type: SkillBaseType.Summon, DurationType: SkillDurationType.UntilCasterDead,
        });
        auras.RemoveAll(aura => SummonSkillController.Running.Exists(other => other.IsOf(_armyModel, aura)));
        return auras;
    }

    private void FillSkills()
    {
        _SkillInfos.Clear();
        foreach (var skill in _armyModel.Skills)
            AddSkill(skill);
        AddRaceSkill();
    }

    /// <summary>The skills as they are now: an issue runs at once, and may add to the list or take from it.</summary>
    private Scratch<SkillInfo> Pass()
    {
        var pass = new Scratch<SkillInfo>();
        pass.Items.AddRange(_SkillInfos);
        return pass;
    }

    /// <summary>Hands over, in their order, the skills for which the test holds.</summary>
    private void IssueWhere<TEvent>(TEvent what, Func<SkillHandler, SkillBase, TEvent, bool> isTriggered)
    {
        if (_SkillInfos.Count == 0)
            return;
        using var pass = Pass();
        foreach (var skill in pass.Items)
        {
            if (isTriggered(this, skill.Base, what))
                SkillCtrl.TriggerIssueSkill(skill);
        }
    }

    private void IssueAll(SkillTrigger trigger) => IssueWhere(trigger, static (_, skill, wanted) => skill.SkillTrigger == wanted);

    private void RepeatingCheck()
    {
        if (IsFighting)
            IssueWhere(0, static (self, skill, _) => self.IsTriggeredOnCheck(skill));
    }
}
