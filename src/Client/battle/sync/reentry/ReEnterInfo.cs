namespace BattleLogic;

/// <summary>The state of a running battle, for a player who comes back or a spectator. Times are the battle clock's.</summary>
public sealed class ReEnterInfo
{
    /// <summary>The battle is being settled and cannot be entered any more.</summary>
    public bool isEnding;

    public string mainPid = "";

    /// <summary>The players whose hands this client's robots play from now on.</summary>
    public List<string> robotIds = [];

    /// <summary>The local player's pile and hand when the fight began, and what was played since.</summary>
    public List<string> cardsOrder = [], playedCards = [], handCards = [];

    /// <summary>-1 while the fight has not begun.</summary>
    public long beginFightTime = -1;

    /// <summary>When the race skill was last used; 0 for never.</summary>
    public long beginBossSkillTime;

    /// <summary>A spectator's clock starts at <see cref="currentLiveTime"/>; the field is rebuilt at the other.</summary>
    public long currentFightTime = -1, currentLiveTime = -1;

    /// <summary>The units on the field, by owner.</summary>
    public OrderedDictionary<string, List<ReEnterArmieStatu>> dicArmieStatus = [];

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
        info.ReadUnits(reply.Record("armyStatus"));
        if (reply.HasText("playerCardsOrderAndHandCard"))
        {
            MessageJson.TryRead(reply.Text("playerCardsOrderAndHandCard"), out object? cards);
            (info.cardsOrder, info.handCards) = (Texts(new(cards), "StackOrder"), Texts(new(cards), "HandCards"));
        }
        return info;
    }

    private static List<string> Texts(RecordReader record, string key) => record.List(key).ConvertAll(ValueText.Of);

    private void ReadUnits(RecordReader armyStatus)
    {
        long curTime = armyStatus.Long("curTime");
        var owners = armyStatus.Record("status");
        foreach (string pid in owners.Map.Keys)
            dicArmieStatus[pid] = [.. Texts(owners, pid).Select(text => ReEnterArmieStatu.Parse(curTime, text)).OfType<ReEnterArmieStatu>()];
    }
}
