using Arvenhold.Client.Cards;

namespace BattleLogic;

// A skill's rail is the way by which it reaches its targets: a missile, a field skill, a dash, a summons or a rule.
public sealed partial class SkillController
{
    private static readonly Wait BetweenDashes = Wait.Seconds(0.1f);

    // A crystal never turns, whichever side it is on.
    private Vector3 Ahead => _armyModel.TypeOfArmy == CardType.Crystal
        ? (ArmyHelper.GetAssultTargetPosition(_armyModel) - _armyModel.Position).Normalized
        : Transform.Forward;

    /// <summary>Issues the skill of a spell card. It runs wherever the card is played, and sends nothing itself.</summary>
    public static void IssueSkill(
        CardBaseModel? cardModel, NetCasterData casterData, SkillInfo skillInfo, Vector3 bornPos, NetCasterData? killerData)
    {
        if (BattleNet.inst.SecondsAgo > 0)
        {
            ResumeSummonSkill(casterData, skillInfo, bornPos, BattleNet.inst.SecondsAgo);
            return;
        }

        switch (skillInfo.Base.type)
        {
            case SkillBaseType.Summon or SkillBaseType.SummonAndSummonUnit:
                RequestSummonSkill(casterData, skillInfo, bornPos);
                break;
            case SkillBaseType.SummonUnit:
                ShowSpell(skillInfo.Base, bornPos);
                RequestSummonUnitSkill(casterData, skillInfo, bornPos, Vector3.Zero);
                break;
            case SkillBaseType.Rule:
                ShowSpell(skillInfo.Base, bornPos);
                RequestRuleSkill(casterData, skillInfo, bornPos, killerData);
                break;
            default:
                Log.Error("法术卡技能类型配置错误：sk id = " + skillInfo.ID);
                break;
        }
    }

    /// <summary>
    /// Places the skill's field skills. A skill without a range is one for the whole field, and stands at its centre.
    /// </summary>
    public static void RequestSummonSkill(NetCasterData casterData, SkillInfo skillInfo, Vector3 bornPos)
    {
        var skill = skillInfo.Base;
        if (!skill.SkillTargets.ContainsKey(SkillTargets.SkillRange))
            bornPos = Vector3.Zero;
        Log.Info("process summon skill!");
        if (LoadEffect(skill.sRailEffect) is not { } template || skill.SummonCount == 0)
            return;

        for (int i = 0; i < skill.SummonCount; i++)
        {
            var effect = Take(template, bornPos);
            effect.Name = $"SummonEffect{skill.Name} {skill.sRailEffect}";
            StartEffectController(effect, skillInfo, casterData, bornPos);
        }

        PlayRailSound(bornPos, skillInfo);
    }

    /// <summary>Lets a skill go on that was cast before this client joined the battle, if it is not over yet.</summary>
    public static void ResumeSummonSkill(NetCasterData casterData, SkillInfo skillInfo, Vector3 bornPos, float secondsAgo)
    {
        bool isOfUnit = BattleCardManager.inst.GetModelByPrId(casterData.prid)?.Type != CardType.Skill;
        if (!FieldSkills.IsAtWork(skillInfo.Base, secondsAgo)
            || (isOfUnit && ArmyManager.inst.GetArmyWithBid(casterData.bid, onlyAlive: true) == null))
            return;
        casterData.SetCustomData(CasterExtParamType.ForSecondsAgo, ValueText.Of(secondsAgo));
        RequestSummonSkill(casterData, skillInfo, bornPos);
    }

    public static void StartEffectController(SceneObject effect, SkillInfo skillInfo, NetCasterData casterData, Vector3 bornPos)
    {
        var type = skillInfo.Base.EffectControllerType;
        if (FieldSkills.Add(type, effect) is { } fieldSkill)
        {
            fieldSkill.StartIssue(skillInfo, casterData, bornPos);
            return;
        }

        Log.Error(type == EffectControllerType.None ? "轨迹脚本skill_controller配置为0：" + skillInfo.ID : "没有这个脚本：" + type);
        ObjectPoolManager.DestroyPooled(effect);
    }

    public static void RequestRuleSkill(
        NetCasterData casterData, SkillInfo skillInfo, Vector3 effectBeginPos, NetCasterData? killerData)
    {
        var players = BattlePlayerManager.inst;
        foreach (string pid in GetTargetPid(skillInfo, casterData, killerData))
        {
            if (players.GetCtrlByPid(pid) is { } player && players.GetModelByPid(pid) is { } model)
                player.RequestSufferedByRuleSkill(casterData, model, skillInfo, skillInfo.SkillAffects, effectBeginPos);
        }
    }

    public static List<string> GetTargetPid(SkillInfo skillInfo, NetCasterData casterData, NetCasterData? killerData)
    {
        switch (skillInfo.Base.SkillTargets.GetValueOrDefault(SkillTargets.FriendsOrEnmies))
        {
            case null: return [];
            case "0": return [casterData.CommanderPid];
            case "1": return [Opponent()];
            case "2": return [casterData.CommanderPid, Opponent()];
            case "3": return killerData == null ? [] : [killerData.CommanderPid];
            case var other:
                Log.Error("配置错误 EnmiesOrFriends = " + other);
                return [];
        }

        string Opponent()
        {
            var players = BattlePlayerManager.inst;
            return casterData.Commander?.Team == players.SelfTeam ? players.MainOpponentPlayerId! : players.MainLocalPlayerId!;
        }
    }

    /// <param name="byAction">The issue clip calls, for the issue that waits for it.</param>
    /// <param name="issueData">The issue, when no clip calls.</param>
    /// <param name="summonPos">Where summoned units gather.</param>
    public void OnSyncCreateIssueRailAffect(bool byAction, CurrentIssueData? issueData, Vector3 summonPos)
    {
        if (byAction)
        {
            issueData = WaitingIssue();
            _curIssueDataForAnim = null;
            if (issueData == null)
                return;
        }

        if (issueData is not { skillInfo: { } skill, casterData: { } caster, targets: { } targets })
        {
            Log.Error(
                $"ERROR！参数错误，请检查代码！{issueData?.skillInfo == null},{issueData?.casterData == null},{issueData?.targets == null}");
            return;
        }

        CreateRail(caster, targets, skill, summonPos);
        if (byAction)
            _armyModel.baseAI.OrNull()?.ResetAi();
        RaiseOnIssueSkill(targets, skill);
    }

    private void RaiseOnIssueSkill(List<ArmyBaseModel> targets, SkillInfo skill) =>
        Listeners.Each(OnIssueSkill, (_armyModel, targets, skill),
            static (listener, issue) => listener(issue._armyModel, issue.targets, issue.skill));

    private void CreateRail(NetCasterData caster, List<ArmyBaseModel> targets, SkillInfo skill, Vector3 summonPos)
    {
        switch (skill.Base.type)
        {
            case SkillBaseType.NoneDirective:
                RequestNoneDirectiveSkillIssue(caster, targets, skill);
                break;
            case SkillBaseType.Directive:
                RequestDirectiveSkillIssue(caster, targets, skill);
                break;
            case SkillBaseType.Immediate or SkillBaseType.AfterIssueTime:
                RequestImmediateSkill(
                    _armyModel.skillHandler.OrNull()?.GetSkill(skill.ID)?.PlantedBy ?? caster, targets, skill);
                break;
            case SkillBaseType.Summon or SkillBaseType.SummonAndSummonUnit:
                RequestSummonSkill(caster, skill, Transform.Position);
                break;
            case SkillBaseType.SummonUnit:
                RequestSummonUnitSkill(caster, skill, summonPos, Ahead);
                break;
            case SkillBaseType.Rule:
                RequestRuleSkill(caster, skill, _armyModel.Position, _armyModel.KillerData);
                break;
            case SkillBaseType.Through:
                StartTask(RequestThroughSkill(caster, targets, skill));
                break;
            default:
                Log.Error("此技能类型未定义：" + skill.Base.type);
                break;
        }
    }

    private void RequestNoneDirectiveSkillIssue(NetCasterData caster, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        foreach (var target in targets)
        {
            if (target != null)
                StartIssue(caster, skill, _ => target.SceneObject);
        }
    }

    private void RequestDirectiveSkillIssue(NetCasterData caster, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        if (targets is not [var first, ..] || first == null)
            return;
        var aim = _armyModel.Position + (first.Position - _armyModel.Position).Normalized * skill.Base.RangeLimit;
        StartIssue(caster, skill, missile => FlightMarker.Place("DummySkillTarget", aim, missile));
    }

    private static void RequestImmediateSkill(NetCasterData caster, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        foreach (var target in targets)
            Of(target)?.RequestSufferSkillStatus(caster, target, skill);
    }

    private IEnumerator RequestThroughSkill(NetCasterData caster, List<ArmyBaseModel> targets, SkillInfo skill)
    {
        foreach (var target in targets)
        {
            if (target == null)
                continue;
            _armyModel.Position = target.Position.WithY(0);
            Of(target)?.RequestSufferSkillStatus(caster, target, skill);
            yield return BetweenDashes;
        }
    }

    private void StartIssue(NetCasterData caster, SkillInfo skill, Func<SceneObject, SceneObject> targetOf)
    {
        if (TakeEffect(skill.Base.sRailEffect, Transform.Position) is not { } missile)
            return;
        missile.Name = $"RailEffect:{skill.Base.Name} {skill.Base.sRailEffect}";
        LogicUtils.DestroyOldScriptsAndAddNew<AttackEffectBase>(missile)
            .InitAndStart(caster, _armyModel, targetOf(missile), skill);
        PlayRailSound(missile.Transform.Position, skill);
    }
}
