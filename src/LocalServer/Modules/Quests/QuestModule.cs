/*
 * Answers the client's quest screen: it lists the quests dealt to a player, swaps one for a fresh
 * one at a rising price, marks one as taken and pays out a finished one. QuestBoard holds the
 * quests and the day's count of swaps, while prices and texts come from progress/quests.json.
 * Board sends a slot number with a quest's progress; Swap and Take expect it back and look it up
 * through Named, but Claim goes by the quest's own id. The boon's bonus is sent apart from the
 * listed gold and added only when Claim pays.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_daily_mission")]
public sealed class QuestModule(
    Players players, QuestBoard board, Rewards rewards, Boons boons, SeasonPass pass, Achievements achievements,
    Refusals refusals)
{
    /// <summary>Under this key the client looks for the bonus on quests.</summary>
    private const string QuestBonus = "10";

    /// <summary>The story's map opens where the player last stood.</summary>
    private const string NoPlace = "-2";

    private readonly Node _content = Content.Load("progress/quests.json");

    /// <summary>
    /// Board sends these figures to the client and SwapPrice charges by the same ones, so both
    /// sides reckon from the same numbers.
    /// </summary>
    private Node Swapping => _content["swapping"];

    [Route("on_getPlayerHad")]
    public MessageMap Board(Call call)
    {
        string pid = players.Of(call).Id;
        var quests = board.Of(pid);
        return new()
        {
            ["config"] = new MessageMap
            {
                ["maxCount"] = board.Places,
                ["refreshCostResType"] = (int)ResType.CrystalEssence,
                ["refreshFreeTimes"] = Swapping.Int("free"),
                ["refreshBaseCost"] = Swapping.Int("firstPrice"),
                ["refreshCostRate"] = Swapping.Number("growth"),
                ["maxCost"] = Swapping.Int("highestPrice"),
                ["rule"] = _content.LocalText("rule")[call.Language],
            },
            ["hideRefreshBtn"] = quests.Where(dealt => dealt.IsFinished || LeadsToStory(dealt.Quest))
                .Select(object? (dealt) => dealt.Quest.Id).ToList(),
            ["progressDic"] =
                new MessageMap(quests.Select(dealt => KeyValuePair.Create(ValueText.Of(dealt.Quest.Id), ProgressOf(dealt)))),
            ["missionInfo"] = quests.ConvertAll<object?>(dealt => Record(dealt.Quest, call.Language)),
            ["hadRefreshTimes"] = board.SwapsToday(pid),
            ["buffDic"] = new MessageMap { [QuestBonus] = BonusOf(pid) },
        };
    }

    [Route("on_playerRefresh")]
    public MessageMap Swap(Call call)
    {
        string pid = players.Of(call).Id;
        var dealt = Named(call, pid);
        // A finished quest is refused before anything is paid or replaced, so its reward stays
        // there to be claimed.
        if (dealt.IsFinished)
            throw refusals.Refuse(call, "noSuchQuest");
        // The price follows from the swaps made before this one. With free 1, firstPrice 10 and
        // growth 0.5, counts of 0, 1, 2 and 3 give 0, 10, 15 and 22 (22.5 goes to the even
        // number), as long as highestPrice is not reached. Payment comes first, so a Spend that
        // throws leaves the quest in place.
        if (SwapPrice(board.SwapsToday(pid)) is > 0 and var price)
            rewards.Spend(pid, new Reward(ResType.CrystalEssence, price));
        var fresh = board.Swap(pid, dealt);
        return new() { ["mission"] = Record(fresh, call.Language), ["isGot"] = false, ["refreshCount"] = board.SwapsToday(pid) };
    }

    /// <summary>Answers whether the client is to go on offering a swap.</summary>
    [Route("on_playerGetMission")]
    public bool Take(Call call)
    {
        var dealt = Named(call, players.Of(call).Id);
        board.Take(dealt);
        return !LeadsToStory(dealt.Quest);
    }

    [Route("on_playerGetMissionAward")]
    public MessageMap? Claim(Call call)
    {
        var (pid, questId) = (players.Of(call).Id, call.Data.Int("missionId"));
        // An unknown id and an unfinished quest both give null here, not a refusal.
        if (board.Of(pid).Find(each => each.Quest.Id == questId) is not { IsFinished: true, Quest: var quest } dealt)
            return null;

        // It leaves the board before anything is paid, so a repeated claim no longer finds it.
        board.Remove(dealt);
        pass.AddStars(pid, quest.Stars);
        achievements.Note(pid, Deed.Quest);
        // Multiplying before the whole-number division keeps the percentage; only the last
        // fraction is dropped. 150 gold with a bonus of 25 gives 18750 / 100 = 187.
        var gold = rewards.Grant(pid, [new Reward(ResType.Gold, quest.Gold * (100 + BonusOf(pid)) / 100)], call.Language);
        // This entry is only for display: the pass has already been credited with the stars, so
        // Grant is not given them.
        var stars = new MessageMap
        {
            ["id"] = "1", ["resType"] = (int)ResType.LordToken, ["name"] = _content.LocalText("stars")[call.Language],
            ["resNum"] = quest.Stars,
        };
        var done = new MessageMap
        {
            ["name"] = quest.Name[call.Language],
            ["desc"] = quest.Describe(call.Language),
            ["awardInfo"] = (List<object?>)[.. gold, stars],
        };
        return new() { ["dailyMission"] = new List<object?> { done }, ["achieveInfo"] = achievements.Review(pid, call.Language) };
    }

    private static bool LeadsToStory(Quest quest) => quest.Deed == Deed.StoryWin;

    private static object? ProgressOf(DealtQuest dealt) => new MessageMap
    {
        ["_id"] = dealt.Slot, ["progress"] = dealt.Progress, ["isGot"] = dealt.IsTaken, ["IsFinish"] = dealt.IsFinished,
    };

    /// <summary>
    /// Only this player's quests are searched, so a slot dealt to somebody else is refused like one
    /// that does not exist.
    /// </summary>
    private DealtQuest Named(Call call, string pid) =>
        board.Of(pid).Find(dealt => dealt.Slot == call.Data.Long("_id")) ?? throw refusals.Refuse(call, "noSuchQuest");

    private int BonusOf(string pid) => boons.Find(pid, BoonKind.RicherQuests)?.Percent ?? 0;

    // In single precision and with halves to even, as the client works it out for its buttons.
    private int SwapPrice(int swapsMade) => swapsMade - Swapping.Int("free") is >= 0 and var paid
        ? (int)MathF.Round(MathF.Min(
            MathF.Pow(1 + (float)Swapping.Number("growth"), paid) * Swapping.Int("firstPrice"), Swapping.Int("highestPrice")))
        : 0;

    private string StarsOf(Quest quest, Language language) =>
        Rewards.Times(_content.LocalText("stars")[language], quest.Stars, language);

    private MessageMap Record(Quest quest, Language language) => new()
    {
        ["id"] = quest.Id,
        ["name"] = quest.Name[language],
        ["desc"] = quest.Describe(language),
        ["type"] = (int)quest.Deed,
        ["condition"] = quest.Goal,
        ["awards_img"] = "Gold_1",
        ["awards_name"] = $"{rewards.Caption(new Reward(ResType.Gold, quest.Gold), language)}\n{StarsOf(quest, language)}",
        ["show_progress"] = "1",
        ["param"] = NoPlace,
    };
}
