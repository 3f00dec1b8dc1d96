namespace BattleLogic;

/// <summary>The snapshot of a running battle, for a player who reconnects or a spectator. Times are the battle clock's.</summary>
public sealed class ReEnterInfo
{
    /// <summary>The battle is being settled and cannot be entered any more.</summary>
    public bool isEnding;

    public string mainPid = "";

    /// <summary>The players whose hands this client's robots play from now on.</summary>
    public List<string> robotIds = [];

    /// <summary>The viewer's cards where the battle has no notes of the players.</summary>
    public List<string> cardsOrder = [], playedCards = [], handCards = [];

    /// <summary>-1 while the fight has not begun.</summary>
    public long beginFightTime = -1;

    /// <summary>0 for never.</summary>
    public long beginBossSkillTime;

    /// <summary>A spectator's clock starts at <see cref="currentLiveTime"/>; the field is rebuilt at the other.</summary>
    public long currentFightTime = -1, currentLiveTime = -1;

    /// <summary>The units on the field, by owner.</summary>
    public OrderedDictionary<string, List<ReEnterArmieStatu>> dicArmieStatus = [];

    /// <summary>Those that have fallen with a second life, which is on its way; by their ids, with their owners.</summary>
    public Dictionary<int, (string Pid, ReEnterArmieStatu Unit)> rising = [];

    /// <summary>When the leading client noted all this. Empty notes where it has not done so yet.</summary>
    public long curTime;
    public FieldNote field = new();
    public Dictionary<string, PlayerNote> players = [];

    /// <summary>Every command since then.</summary>
    public List<string> commands = [];

    /// <exception cref="FormatException">A required key is missing or does not fit.</exception>
    public static ReEnterInfo Parse(object? objRst)
    {
        var reply = new RecordReader(objRst);
        reply.Present("battleStatus");
        var info = new ReEnterInfo
        {
            isEnding = reply.IsOne("isEnding"),
            mainPid = reply.Text("mainPid"),
            robotIds = reply.List("robotIds").ConvertAll(ValueText.Of),
            playedCards = Texts(reply, "playerPlayedCard"),
            beginFightTime = reply.Long("beginFightTime"),
            beginBossSkillTime = reply.Long("beginBossSkillTime"),
            currentFightTime = reply.Long("currentFightTime", -1),
            currentLiveTime = reply.Long("currentLiveTime", -1),
            commands = Texts(reply, "commands"),
        };
        if (reply.HasText("playerCardsOrderAndHandCard"))
        {
            const string key = "playerCardsOrderAndHandCard";
            var order = RecordReader.Of(MessageJson.Read(reply.Text(key)), key);
            info.cardsOrder = Texts(order, "StackOrder");
            info.handCards = Texts(order, "HandCards");
        }
        foreach (var (pid, note) in reply.HasValue("players") ? reply.Record("players").Map : [])
            RunningBattle.Try(() => info.players[pid] = ZrStringBasedSerialize.Deserialize<PlayerNote>(ValueText.Of(note)));
        info.ReadUnits(reply.Record("armyStatus"));
        return info;
    }

    private static List<string> Texts(RecordReader record, string key) =>
        record.HasValue(key) ? record.List(key).ConvertAll(ValueText.Of) : [];

    private void ReadUnits(RecordReader armyStatus)
    {
        curTime = armyStatus.Long("curTime");
        ForEachOwner("status", (pid, units) => dicArmieStatus[pid] = units);
        ForEachOwner("rising", (pid, units) => units.ForEach(unit => rising[unit.bid] = (pid, unit)));
        if (armyStatus.HasText("field"))
            RunningBattle.Try(() => field = ZrStringBasedSerialize.Deserialize<FieldNote>(armyStatus.Text("field")));

        void ForEachOwner(string key, Action<string, List<ReEnterArmieStatu>> take) => RunningBattle.Try(() =>
        {
            var armies = armyStatus.HasValue(key) ? armyStatus.Record(key) : default;
            foreach (string pid in armies.Map.Keys)
            {
                take(pid,
                    [.. Texts(armies, pid).Select(text => ReEnterArmieStatu.Parse(curTime, text)).OfType<ReEnterArmieStatu>()]);
            }
        });
    }
}
