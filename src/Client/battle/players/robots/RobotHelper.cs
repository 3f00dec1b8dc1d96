using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Which card a robot plays: by the rules that the cards carry, or as players have played in like situations.</summary>
public static partial class RobotHelper
{
    private const int ClearFavourite = 2000;

    /// <summary>So much more of the energy used counts for more than another card.</summary>
    private const float MuchCost = 2;

    /// <summary>Every set of the candidates is tried, and skills can fill a hand beyond its limit.</summary>
    private const int MostCardsCombined = 12;

    /// <summary>
    /// The turns in a row in which the statistics had no clear favourite, of all robots together. The more, the more is left to
    /// chance.
    /// </summary>
    public static int noSolutionCount { get; set; }

    public static BattleSituation GetCurBattleSituation(BattlePlayerCtrl player, BattleSituation? bs)
    {
        bs ??= new BattleSituation();
        bs.Init(player);
        return bs;
    }

    /// <summary>Whether the robot may play at all; if not, the log says why.</summary>
    public static bool JudgeIsCanPlayCard(RobotCardsPlayCtrl ctrl, BattlePlayerCtrl player)
    {
        if (WhyNotPlay(ctrl, player.Model) is not { } reason)
            return true;
        Log.Debug(reason);
        return false;
    }

    public static bool JudgeIsInAdvantage(BattleSituation bs) =>
        !bs.IsLocalBossBeingThreaten && !bs.IsLocalBossDying && !bs.IsCampEntered;

    /// <summary>The hand cards that may be played: any of them or, for who plays in order, the first.</summary>
    public static List<RobotPlayData> GetMeetCards(BattlePlayerCtrl player, BattleSituation bs, bool ignoreCost)
    {
        int rule = player.Rules.RobotPlayRule;
        if (rule is not (0 or 1))
        {
            Log.Error("机器人出牌规则配置错误 robot_play_rule：" + rule);
            return [];
        }

        var cards = rule == 1 ? player.HandCards.Take(1) : player.HandCards.Where(card => IsSkillCardHasTarget(player, card));
        return
        [
            .. cards.Where(card => LogicUtils.IsCardMeetConditions(player, card, 1, ignoreCost) && player.CheckIsCanPlay(card))
                .Select(card => CreateRobotPlayData(bs, card)),
        ];
    }

    /// <summary>False only for a spell that is aimed at a place and would find nobody anywhere.</summary>
    public static bool IsSkillCardHasTarget(BattlePlayerCtrl player, CardBaseModel card) =>
        AimedSkillOf(card) == null || GetSkillTargets(player, card).Count > 0;

    /// <summary>The units on the whole field that a spell is for.</summary>
    public static List<ArmyBaseModel> GetSkillTargets(BattlePlayerCtrl player, CardBaseModel cm) =>
        (cm as SkillCardModel)?.Skill?.skBase is { } skill
            ? ArmyHelper.GetSkillTargets(null, DataDef.IllegalPos, player.Faction, null, null, skill)
            : [];

    public static RobotPlayData CreateRobotPlayData(BattleSituation bs, CardBaseModel card) => new(card)
    {
        Skills = [.. LogicUtils.GetSkills(card, needClone: false).OfType<SkillInfo>()],
        IsMeetMustPlayConditions = JudgeIsMeetMustPlayCard(bs, card),
        IsMeetNotPlayConditions = CalculateConfig(bs, card.NotPlayCondition),
    };

    /// <summary>In danger, or with a full hand, any card will do.</summary>
    public static bool JudgeIsMeetMustPlayCard(BattleSituation bs, CardBaseModel card) =>
        bs.IsLocalBossBeingThreaten
        || (bs.IsCampEntered && (bs.Defenders == 0 || !bs.IsLocalAdvantage))
        || bs.IsHandCardCountTendToMax
        || CalculateConfig(bs, card.MustPlayCondition);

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

    public static List<RobotPlayData> GetMeetCardsByBsType(BattleSituation bs, BsCardTypes type) =>
        bs.CurMeetCards.FindAll(card => type switch
        {
            BsCardTypes.MustPlay => card.IsMeetMustPlayConditions,
            BsCardTypes.Routine => card.IsMeetRoutine,
            _ => !card.IsMeetNotPlayConditions,
        });

    /// <summary>The card that players have clearly favoured in situations like this one; null when there is none.</summary>
    public static RobotPlayData? GetBestSolutionCard(BattleSituation bs)
    {
        if (bs.CurMeetCards.Count == 0)
            return null;

        var factors = FactorsOf(bs);
        int noise = (int)Math.Min(Math.Pow(noSolutionCount, 3), int.MaxValue / 4);
        var (best, score) = bs.CurMeetCards
            .Select(card =>
                (card, score: Weights(card).Sum(weight => weight.Weight) / factors.Count + Chance.Range(-1, 3) * noise))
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

    /// <summary>One card of the set that makes the best use of the energy at hand.</summary>
    public static RobotPlayData? GetDataByBiggestUtilizationOfCost(
        BattlePlayerCtrl playerCtrl, BattleSituation bs, List<RobotPlayData> datas)
    {
        RobotPlayData[] candidates = [.. datas.Take(MostCardsCombined)];
        var payable = Enumerable.Range(1, candidates.Length)
            .SelectMany(size => GetCombination(candidates, size)!)
            .Select(set => new CombinationSortData(set, set.Sum(card => playerCtrl.GetCardRealCost(card.Model))))
            .Where(set => set.Cost <= bs.CurrentCostNum).ToList();
        if (payable.Count == 0)
            return null;
        payable.Sort(SortBySortDataValueDesc);
        var best = payable.Aggregate((best, next) => SortByCombinationCountDesc(next, best) < 0 ? next : best);
        return RandomACardToPlay(best.Datas);
    }

    /// <summary>All sets of so many elements, in the order of their indices; null when there are fewer.</summary>
    public static List<RobotPlayData[]>? GetCombination(RobotPlayData[] t, int n)
    {
        if (t.Length < n)
            return null;

        var sets = new List<RobotPlayData[]>();
        int[] chosen = [.. Enumerable.Range(0, n)];
        while (true)
        {
            sets.Add(Array.ConvertAll(chosen, index => t[index]));
            int moved = n - 1;
            while (moved >= 0 && chosen[moved] == t.Length - n + moved)
                moved--;
            if (moved < 0)
                return sets;
            chosen[moved]++;
            while (++moved < n)
                chosen[moved] = chosen[moved - 1] + 1;
        }
    }

    /// <summary>The dearer set comes first.</summary>
    public static int SortBySortDataValueDesc(CombinationSortData a, CombinationSortData b) => b.Cost.CompareTo(a.Cost);

    /// <summary>The set of more cards comes first, unless it leaves much more of the energy unused.</summary>
    public static int SortByCombinationCountDesc(CombinationSortData a, CombinationSortData b) =>
        Math.Abs(a.Cost - b.Cost) > MuchCost ? SortBySortDataValueDesc(a, b) : b.Datas.Length.CompareTo(a.Datas.Length);

    public static RobotPlayData? RandomACardToPlay(RobotPlayData[] cards) =>
        cards.Length == 0 ? null : cards[BattleTestOptions.instance.IsInTestMode ? 0 : Chance.Range(0, cards.Length)];

    private static string? WhyNotPlay(RobotCardsPlayCtrl robot, BattlePlayerModel player)
    {
        var (players, test) = (BattlePlayerManager.inst, BattleTestOptions.instance);
        bool needsMandate = !robot.StandsInForViewer && !test.IsAutoRobot;
        if (needsMandate && !players.IsMainPlayer)
            return "只有主角色能够为机器人出牌";
        if (needsMandate && !player.IsRobot && players.CurBattleMode != BattleMode.ExhibitionMatch)
            return "只有机器人才能用机器人控制器出牌";
        if (!player.IsRobot && player.Pid != players.ViewPlayer)
            return "对手为玩家，不能帮他出牌";
        if (player.IsDisconnectedRealPlayer && !BattleFieldController.inst!.NeedTakeOver)
            return "不需要接管掉线玩家，不出牌";
        if (BattleOptions.instance.ForbidRobotPlayCard)
            return "禁止机器人出牌";
        if (robot.PausePlay)
            return "暂停出牌";
        return test.IsInTestMode && player.Pid != players.MainLocalPlayerId ? "测试模式下只允许己方出牌" : null;
    }

    private static SkillBase? AimedSkillOf(CardBaseModel card) =>
        (card as SkillCardModel)?.Skill?.skBase is { type: SkillBaseType.Summon } skill ? skill : null;

    private static OrderedDictionary<int, int> FactorsOf(BattleSituation bs)
    {
        var factors = bs.GetBattleSituationWhenPlayCard(0).GetEnumKeyAndValue();
        factors[PlayFactors.OwnLastCard] = bs.LocalLastPlayedCardId;
        factors[PlayFactors.OpponentLastCard] = bs.OpponentLastPlayedCardId;
        return factors;
    }
}
