using Arvenhold.Client.Cards;

namespace BattleLogic;

public enum SummonCountType { Number, ByFlagWithMaxNumber }

// Skills bring units as players do, by playing cards. Each affect is one rule: "cards,count,place,chance[,effect]".
public sealed partial class SkillController
{
    private const float SummonSpacing = 10, SummonEffectSeconds = 3;
    private const float WhereTheDeadUnitStood = 444;

    /// <summary>What every unit that this caster summons carries, and by which it is known as one of its group.</summary>
    public static string SummonSignOf(string pid, string prid, int bid) => $"{pid}{prid}{bid}";

    /// <summary>A rule whose chance misses ends the later rules too.</summary>
    public static void RequestSummonUnitSkill(NetCasterData casterData, SkillInfo skillInfo, Vector3 summonPos, Vector3 forward)
    {
        foreach (var affect in skillInfo.SkillAffects)
        {
            try
            {
                var rule = new ParameterFields(affect.affectParam, ',', StringSplitOptions.RemoveEmptyEntries);
                if (!Summon(casterData, skillInfo, rule, summonPos, forward))
                    return;
            }
            catch (FormatException)
            {
                Log.Error($"技能参数配置错误：{skillInfo.ID}   affectParam:{affect.affectParam}");
            }
        }
    }

    public static int GetSummonCount(NetCasterData casterData, SummonCountType countType, int count)
    {
        if (BattleCardManager.inst.GetModelByPrId(casterData.prid) is not { } card)
            return 0;
        if (card.Type == CardType.Skill)
            return count;
        var caster = ArmyManager.inst.GetArmyWithBid(casterData.bid, false);
        if (caster == null || !Enum.IsDefined(countType))
        {
            Log.Error(caster == null ? "ERROR! casterModel==null!" : "ERROR! 没有定义此类型：" + countType);
            return 0;
        }

        return countType == SummonCountType.Number ? count : Math.Min(caster.Flag, count);
    }

    /// <summary>
    /// On the authority: shows the effect, by default that of the card's people, and plays the card a moment later.
    /// </summary>
    public static void RequestCardWithEffect(
        string pid, CardBaseModel model, Vector3 bornPos, int amount, string sign, string effectPath, bool isStackCard)
    {
        if (amount == 0 || !BattlePlayerManager.inst.IsAuthRequest())
            return;
        if (effectPath == "")
            effectPath = LogicUtils.GetSummonSkillEffectPath(model.Race);
        if (effectPath != "")
            ShowEffect(effectPath, bornPos, SummonEffectSeconds);

        var extParams = new Dictionary<SyncPlayExtParamType, string>
        {
            [SyncPlayExtParamType.ForDeploy] = "0",
            [SyncPlayExtParamType.ForSummonCount] = ValueText.Of(amount),
            [SyncPlayExtParamType.ForSummonSign] = sign,
        };
        float delay = LogicUtils.GetParameterByIndex(ConfigSystem.GetInstance().GetValueByKey("SummonUnitDelyTime") ?? "0", 0);
        Tween.After(delay, () => BattleNet.RequestPlayCard(pid, model, false, bornPos, extParams, isStackCard))
            .WithTarget(BattleFieldController.inst!);
    }

    /// <returns>False when the rule's chance has missed.</returns>
    private static bool Summon(NetCasterData caster, SkillInfo skill, ParameterFields rule, Vector3 summonPos, Vector3 forward)
    {
        float chance = rule.Number(3);
        var amount = rule.Split(1, '#');
        int count = amount.Count > 1
            ? GetSummonCount(caster, (SummonCountType)amount.Whole(0), amount.Whole(1))
            : GetSummonCount(caster, SummonCountType.Number, amount.Whole(0));
        if (count == 0)
            return true;
        var centre = SummonCentre(caster, rule.Split(2, '.'), summonPos, forward);
        if (!BattleRandom.IsHitByRate(chance, 100))
            return false;

        string sign = SummonSignOf(caster.pid, caster.prid, caster.bid), master = caster.CommanderPid;
        for (int i = 0; i < count; i++)
        {
            if (BattleCardManager.inst.GetSummonModel(master, rule.Split(0, '#').AnyWhole(), skill.Lv) is not { } card)
                continue;
            var place = ArmyBaseView.VerifyPosition(centre.WithY(0) + Vector3.UnitX * SummonSpacing * (i - (count - 1) / 2f));
            if (BattlePlayerManager.inst.IsAuthRequest())
                Play();
            else if (BattlePlayerManager.inst.Spells.IsOpen(caster))
                BattlePlayerManager.inst.Spells.Note(caster, Play);

            void Play() => RequestCardWithEffect(master, card, place, 1, sign, rule.Count > 4 ? rule[4] : "", isStackCard: false);
        }

        return true;
    }

    // "12" is that far ahead of the caster; "12.5" is 12 ahead and 5 along the field's x axis.
    private static Vector3 SummonCentre(NetCasterData caster, ParameterFields place, Vector3 summonPos, Vector3 forward)
    {
        if (place.Count > 1)
            return summonPos + forward * place.Number(0) + Vector3.UnitX * place.Number(1);
        if (place.Number(0) != WhereTheDeadUnitStood)
            return summonPos + forward * place.Number(0);
        return caster.GetCustomData(CasterExtParamType.ForTriggeredDeadOtherArmy) is { } position &&
               int.TryParse(caster.GetCustomData(CasterExtParamType.ForSenderTeam), out int team)
            ? LogicUtils.TransformVector3ByTeam(LogicUtils.StringToVector3(position), (BattleTeam)team).WithY(0)
            : summonPos;
    }
}
