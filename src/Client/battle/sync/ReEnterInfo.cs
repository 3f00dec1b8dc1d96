namespace BattleLogic;

/// <summary>The state of a running battle, for a player who comes back and for a spectator. Times are the server's, in ms.</summary>
public sealed class ReEnterInfo
{
    /// <summary>The battle is being settled and cannot be entered any more.</summary>
    public bool isEnding;

    public string mainPid = "";
    public List<string> robotIds = [];

    /// <summary>The viewer's pile and hand when the fight began, and what was played since; all as prIds.</summary>
    public List<string> cardsOrder = [], handCards = [], playedCards = [];

    /// <summary>-1 while the fight has not begun.</summary>
    public long beginFightTime = -1;

    /// <summary>0 when the race skill was never used.</summary>
    public long beginBossSkillTime;

    /// <summary>For a spectator: the time for which the field is rebuilt, and the one at which the clock starts.</summary>
    public long currentFightTime = -1, currentLiveTime = -1;

    /// <summary>The living units by their owner's pid.</summary>
    public Dictionary<string, List<ReEnterArmieStatu>> dicArmieStatus = [];

    public static void RequestAsPlayer(string battleId, Action<ReEnterInfo> onSuccess, ZrCallBackString onError) =>
        Request("battle.logic_reEnter.on_waitReEnterStatus", new() { ["battleId"] = battleId }, onSuccess, onError);

    public static void RequestAsAudience(string battleId, string mainPid, Action<ReEnterInfo> onSuccess, ZrCallBackString onError) =>
        Request("battle.logic_reEnter.on_audienceEnterStatus", new() { ["battleId"] = battleId, ["mainPid"] = mainPid },
            onSuccess, onError);

    /// <exception cref="FormatException">A required key is missing or does not fit.</exception>
    public static ReEnterInfo Parse(object? objRst)
    {
        var reply = new RecordReader(objRst);
        var info = new ReEnterInfo
        {
            isEnding = reply.IsOne("isEnding"),
            mainPid = reply.Text("mainPid"),
            robotIds = Texts(reply, "robotIds"),
            playedCards = reply.HasValue("playerPlayedCard") ? Texts(reply, "playerPlayedCard") : [],
            beginFightTime = reply.Long("beginFightTime"),
            beginBossSkillTime = reply.Long("beginBossSkillTime"),
            currentFightTime = reply.Long("currentFightTime", -1),
            currentLiveTime = reply.Long("currentLiveTime", -1),
        };

        var armies = reply.Record("armyStatus");
        var (curTime, byOwner) = (armies.Long("curTime"), armies.Record("status"));
        foreach (string pid in byOwner.Map.Keys)
            info.dicArmieStatus[pid] = [.. Texts(byOwner, pid).Select(text => ReEnterArmieStatu.Parse(curTime, text)).OfType<ReEnterArmieStatu>()];

        if (reply.HasText("playerCardsOrderAndHandCard"))
        {
            MessageJson.TryRead(reply.Text("playerCardsOrderAndHandCard"), out var order);
            (info.cardsOrder, info.handCards) = (Texts(new(order), "StackOrder"), Texts(new(order), "HandCards"));
        }
        return info;
    }

    /// <summary>What the viewer holds at that time, had every refill since the fight began brought one cost and one card.</summary>
    public Holdings HoldingsAt(long serverTime, float refillSeconds, int maxCost, int maxHandCards)
    {
        int cycles = Math.Max(0, SecondsSince(beginFightTime)) / Math.Max(1, (int)refillSeconds);
        var hand = handCards.Except(playedCards).ToList();
        hand.AddRange(cardsOrder.Take(cycles).Except(playedCards).Take(maxHandCards - hand.Count));
        return new Holdings(Math.Min(cycles + 1, maxCost), beginBossSkillTime == 0 ? 0 : SecondsSince(beginBossSkillTime),
            hand, [.. cardsOrder.Skip(cycles).Except(playedCards)]);

        int SecondsSince(long time) => (int)MathF.Ceiling((serverTime - time) / 1000f);
    }

    private static List<string> Texts(RecordReader record, string key) => record.List(key).ConvertAll(ValueText.Of);

    private static void Request(string route, MessageMap data, Action<ReEnterInfo> onSuccess, ZrCallBackString onError) =>
        RpcClient.inst.RpcWait(route, data, reply =>
        {
            ReEnterInfo info;
            try
            {
                info = Parse(reply);
            }
            catch (FormatException problem)
            {
                onError(problem.Message);
                return;
            }
            onSuccess(info);
        }, onError);

    public sealed record Holdings(int Cost, int BossSkillSeconds, List<string> Hand, List<string> Pile);
}
