using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Which card a robot plays: by the rules that the cards carry, or as players have played in like situations.</summary>
public static partial class RobotHelper
{
    private const int ClearFavourite = 2000;
    private const string OfFriends = "0";
    private const float EnoughEnergy = 5;

    /// <summary>Of a life. While a tower's shield holds, blows take hardly any of it.</summary>
    private const float Unhurt = 0.9f;

    /// <summary>Whoever has less life than that, and less than half of what was his, falls with the next blows.</summary>
    private const int LastLife = 100;

    /// <summary>Every set of the candidates is tried, and skills can fill a hand beyond its limit.</summary>
    private const int MostCardsCombined = 12;

    /// <summary>The turns in a row in which the statistics had no clear favourite. The more, the more is left to chance.</summary>
    public static int noSolutionCount { get; set; }

    public static BattleSituation GetCurBattleSituation(BattlePlayerCtrl player, BattleSituation? bs)
    {
        bs ??= new BattleSituation();
        bs.Init(player);
        return bs;
    }

    public static bool JudgeIsInAdvantage(BattleSituation bs) =>
        !bs.IsLocalBossBeingThreaten && !bs.IsLocalBossDying && !bs.IsCampEntered;

    /// <summary>The hand cards that may be played.</summary>
    public static List<RobotPlayData> GetMeetCards(BattlePlayerCtrl player, BattleSituation bs, bool ignoreCost)
    {
        int rule = player.Rules.RobotPlayRule;
        if (rule is not (0 or 1))
        {
            Log.Error("机器人出牌规则配置错误 robot_play_rule：" + rule);
            return [];
        }

        IEnumerable<CardBaseModel> cards = player.HandCards;
        if (rule == 1)
            cards = bs.IsBesieged ? cards.Where(IsPlayable).Where(IsOfUse).Take(1) : cards.OrderByDescending(IsOfUse).Take(1);
        return [.. cards.Where(IsPlayable).Select(card => CreateRobotPlayData(bs, card))];

        bool IsPlayable(CardBaseModel card) => LogicUtils.IsCardMeetConditions(player, card, 1, ignoreCost)
            && player.CheckIsCanPlay(card) && IsSkillCardHasTarget(player, card);

        bool IsOfUse(CardBaseModel card) =>
            (bs.IsBesieged && HelpsInDanger(bs, new RobotPlayData(card))) || !IsUselessNow(player, bs, card);
    }

    /// <summary>
    /// Whoever plays in order passes over it, or would sit there with a full hand for ever. But in a siege he waits for no dear card, and
    /// takes the first that helps.
    /// </summary>
    private static bool IsUselessNow(BattlePlayerCtrl player, BattleSituation bs, CardBaseModel card) =>
        !IsSkillCardHasTarget(player, card) || CalculateConfig(bs, card.NotPlayCondition);

    /// <summary>False only for a spell that is aimed at a place and would find nobody anywhere.</summary>
    public static bool IsSkillCardHasTarget(BattlePlayerCtrl player, CardBaseModel card) =>
        AimedSkillOf(card) == null || GetSkillTargets(player, card).Count > 0;

    /// <summary>
    /// The units on the whole field that a spell is for. One for friends goes where the fight is; while the camp is under attack,
    /// those who stand elsewhere get none. Whoever is unhurt needs no healing, and the dying have fallen before anything lands.
    /// </summary>
    public static List<ArmyBaseModel> GetSkillTargets(BattlePlayerCtrl player, CardBaseModel cm)
    {
        if ((cm as SkillCardModel)?.Skill is not { skBase: { } skill } spell)
            return [];
        bool onlyHeals = spell.SkillAffects is [_, ..] affects && affects.All(affect => affect.affectType == AffectType.Cure);
        var targets = ArmyHelper.GetSkillTargets(null, DataDef.IllegalPos, player.Faction, null, null, skill)
            .FindAll(unit => skill.Radius == 0 || unit.IsDead || IsInNeed(unit));
        if (skill.SkillTargets.GetValueOrDefault(SkillTargets.FriendsOrEnmies) != OfFriends)
            return targets;
        var fighters = targets.FindAll(unit =>
            ArmyHelper.Count(ArmyHelper.GetEnemyInRange(unit.Faction, unit.Position, unit.SightRange, includeNeutral: true)) > 0);
        return fighters.Count == 0 && !IsCampAttacked(player) ? targets : fighters;

        bool IsInNeed(ArmyBaseModel unit) =>
            unit.Hp > Math.Min(LastLife, unit.MaxHp / 2) && (!onlyHeals || unit.Hp < unit.MaxHp * Unhurt);
    }

    public static RobotPlayData CreateRobotPlayData(BattleSituation bs, CardBaseModel card) => new(card)
    {
        Skills = [.. LogicUtils.GetSkills(card, needClone: false).OfType<SkillInfo>()],
        IsMeetMustPlayConditions = JudgeIsMeetMustPlayCard(bs, card),
        IsMeetNotPlayConditions = CalculateConfig(bs, card.NotPlayCondition),
    };

    public static bool JudgeIsMeetMustPlayCard(BattleSituation bs, CardBaseModel card) =>
        IsAnyCardWelcome(bs) || CalculateConfig(bs, card.MustPlayCondition);

    /// <summary>
    /// Troops that come together win where they would fall one by one, so energy that comes by and by is first gathered. Not while
    /// they can join the fight at once, nor while a tower is losing its life.
    /// </summary>
    public static bool LetsEnergyGather(BattlePlayerCtrl player, BattleSituation bs, CardBaseModel? awaited) =>
        player.Rules.CostRecoverRule == "0" && !IsAnyCardWelcome(bs)
        && bs.CurrentCostNum < (awaited == null ? EnoughEnergy : player.GetCardRealCost(awaited))
        && !player.Model.IsCanDeployAtAnyWhere && !ArmyManager.inst.GetAliveArmies(player.Faction, CardType.Tower)
            .Any(tower => tower.Hp < tower.MaxHp * Unhurt && IsAttacked(tower));

    /// <summary>
    /// The dear card for which the robot saves while nobody is in its camp: cheap ones come up again at once, and would never leave
    /// it the energy.
    /// </summary>
    public static CardBaseModel? GetAwaitedCard(BattlePlayerCtrl player, BattleSituation bs) => bs.IsCampEntered ? null
        : player.HandCards.Find(card => player.GetCardRealCost(card) is var cost && cost > EnoughEnergy && cost <= player.MaxCostNum
            && player.CheckIsCanPlay(card) && !IsUselessNow(player, bs, card));

    /// <summary>Whether a card's rule holds. One that is empty or cannot be worked out does not.</summary>
    public static bool CalculateConfig(BattleSituation bs, string? expression)
    {
        if (string.IsNullOrEmpty(expression) || LogicUtils.ParsingEventConfig(expression) is not { } numbers)
            return false;

        var values = new Dictionary<int, string>();
        foreach (int number in numbers.Distinct())
        {
            if (bs.GetDynamic<string>((BattleSituationType)number) is not { } value)
                return false;
            values[number] = value;
        }

        string? result = LogicUtils.GetResultOfExpression(LogicUtils.ReplaceEventValue(expression, values));
        return bool.TryParse(result, out bool holds) && holds;
    }

    /// <summary>
    /// The cards that must be played or, without any, those that their rules do not hold back. Danger makes a card urgent, but only a hand
    /// that is stuck plays one that does not help against its rule.
    /// </summary>
    public static List<RobotPlayData> GetCardsByRules(BattleSituation bs)
    {
        var useful = bs.CurMeetCards.FindAll(card => !card.IsMeetNotPlayConditions || HelpsInDanger(bs, card));
        var fitting = useful.FindAll(card => card.IsMeetMustPlayConditions);
        if (fitting.Count == 0)
            fitting = useful.FindAll(card => !card.IsMeetNotPlayConditions);
        return fitting.Count == 0 && bs.IsStuck ? bs.CurMeetCards : fitting;
    }

    /// <summary>The card that players have clearly favoured in situations like this one; null when there is none.</summary>
    public static RobotPlayData? GetBestSolutionCard(BattleSituation bs)
    {
        if (bs.CurMeetCards.Count == 0)
            return null;

        var factors = FactorsOf(bs);
        int noise = (int)Math.Min(Math.Pow(noSolutionCount, 3), int.MaxValue / 4);
        var (best, score) = bs.CurMeetCards
            .Select(card => (card, score: Weights(card).Sum(weight => weight.Weight) / factors.Count + Chance.Range(-1, 3) * noise))
            .MaxBy(scored => scored.score);
        if (score < ClearFavourite)
        {
            noSolutionCount++;
            return null;
        }

        noSolutionCount = 0;
        var (factor, weight) = Weights(best).MaxBy(weight => weight.Weight);
        Log.Debug($"获取到最优出牌：{best.Model.CardId}({score}); 最大影响因素:{factor}_{weight}");
        return best;

        IEnumerable<(int Factor, int Weight)> Weights(RobotPlayData card) => factors.Select(factor =>
            (factor.Key, BattleCardManager.inst.GetWeightOfPlayCard(card.Model.CardId, factor.Key, factor.Value)));
    }

    /// <summary>One card of the set that makes the best use of the cost at hand.</summary>
    public static RobotPlayData? GetDataByBiggestUtilizationOfCost(
        BattlePlayerCtrl playerCtrl, BattleSituation bs, List<RobotPlayData> datas)
    {
        float[] costs = [.. datas.Take(MostCardsCombined).Select(card => playerCtrl.GetCardRealCost(card.Model))];
        float available = bs.CurrentCostNum;
        var best = default(CombinationSortData);
        for (int size = 1; size <= costs.Length; size++)
            TrySets(default, 0, size);
        return best.Count == 0 ? null : RandomACardToPlay([.. datas.Take(costs.Length).Where((_, index) => best.Holds(index))]);

        void TrySets(CombinationSortData set, int from, int size)
        {
            if (set.Cost > available)
                return;
            if (set.Count == size && (best.Count == 0 || set.IsBetterThan(best)))
                best = set;
            for (int next = from; next < costs.Length && set.Count < size; next++)
                TrySets(set.With(next, costs[next]), next + 1, size);
        }
    }

    /// <summary>In danger, or before a draw is lost, any card will do.</summary>
    private static bool IsAnyCardWelcome(BattleSituation bs) =>
        bs.IsLocalBossBeingThreaten || bs.IsBesieged
        || (bs.IsCampEntered && (bs.Defenders == 0 || !bs.IsLocalAdvantage))
        || bs.IsDrawAtRisk;

    /// <summary>Whether the crystal or the last tower is being struck.</summary>
    public static bool IsBesieged(BattlePlayerCtrl player) =>
        ArmyHelper.GetFriendBoss(player.Faction) is { } boss && IsAttacked(boss)
        || ArmyManager.inst.GetAliveArmies(player.Faction, CardType.Tower).ToList() is [var lastTower] && IsAttacked(lastTower);

    /// <summary>
    /// Whatever its rule says. That gives the enemy no energy, clears no field that is being won, and builds no font while there is
    /// somebody to send.
    /// </summary>
    private static bool HelpsInDanger(BattleSituation bs, RobotPlayData card) =>
        !card.HasNoPlace && (card.Model.Type != CardType.Prop || bs.HasNobodyToSend);

    private static RobotPlayData RandomACardToPlay(RobotPlayData[] cards) =>
        cards[BattleTestOptions.instance.IsInTestMode ? 0 : Chance.Range(0, cards.Length)];

    private static SkillBase? AimedSkillOf(CardBaseModel card) =>
        (card as SkillCardModel)?.Skill?.skBase is { type: SkillBaseType.Summon } skill ? skill : null;

    private static OrderedDictionary<int, int> FactorsOf(BattleSituation bs)
    {
        var factors = bs.GetBattleSituationWhenPlayCard(0).GetEnumKeyAndValue();
        factors[PlayFactors.OwnLastCard] = bs[BattleSituationType.LocalLastPlayedCardId];
        factors[PlayFactors.OpponentLastCard] = bs[BattleSituationType.OpponentLastPlayedCardId];
        return factors;
    }
}
