namespace BattleLogic;

/// <summary>The state of a running battle, for a player who comes back or a spectator. Times are the battle clock's.</summary>
public sealed class ReEnterInfo
{
    /// <summary>The battle is being settled and cannot be entered any more.</summary>
    public bool isEnding;

    public string mainPid = "";

    /// <summary>The players whose hands this client's robots play from now on.</summary>
    public List<string> robotIds = [];

    /// <summary>The viewer's cards.</summary>
    public ReEnterCards cards = new();

    /// <summary>Everybody else's, by pid, as far as the server tells.</summary>
    public Dictionary<string, ReEnterCards> otherPlayers = [];

    /// <summary>-1 while the fight has not begun.</summary>
    public long beginFightTime = -1;

    /// <summary>A spectator's clock starts at <see cref="currentLiveTime"/>; the field is rebuilt at the other.</summary>
    public long currentFightTime = -1, currentLiveTime = -1;

    /// <summary>The units on the field, by owner.</summary>
    public OrderedDictionary<string, List<ReEnterArmieStatu>> dicArmieStatus = [];

    /// <summary>Those that have fallen with a second life, which is on its way; by their ids, with their owners.</summary>
    public Dictionary<int, (string Pid, ReEnterArmieStatu Unit)> rising = [];

    /// <summary>All monsters that the battle has had.</summary>
    public List<ReEnterMonster> monsters = [];

    /// <summary>The parameters of the commands that made cards during the fight, and that gave the statuses still in force.</summary>
    public List<string> addedCards = [], statuses = [];

    /// <summary>When each unit last cast each of its skills.</summary>
    public List<ReEnterCast> casts = [];

    /// <summary>The plays of the last spells, after the sender's team and the milliseconds since then.</summary>
    public List<string> spells = [];

    /// <summary>The same for the skills that units have cast, with the parameters of the command.</summary>
    public List<string> issues = [];

    /// <summary>The newest unit of the last play.</summary>
    public long lastPlay;

    /// <summary>When this was written down.</summary>
    public long curTime;

    public IEnumerable<KeyValuePair<string, ReEnterCards>> AllCards =>
        otherPlayers.Append(new(BattlePlayerManager.inst.ViewPlayer, cards));

    /// <exception cref="FormatException">A required key is missing or does not fit.</exception>
    public static ReEnterInfo Parse(object? objRst)
    {
        var reply = new RecordReader(objRst);
        reply.Present("battleStatus");
        var info = new ReEnterInfo
        {
            isEnding = reply.IsOne("isEnding"),
            mainPid = reply.Text("mainPid"),
            robotIds = Texts(reply, "robotIds"),
            cards = ReEnterCards.Parse(reply),
            otherPlayers = new RecordReader(reply["otherPlayers"])
                .Map.ToDictionary(other => other.Key, other => ReEnterCards.Parse(new(other.Value))),
            beginFightTime = reply.Long("beginFightTime"),
            currentFightTime = reply.Long("currentFightTime", -1),
            currentLiveTime = reply.Long("currentLiveTime", -1),
            lastPlay = reply.Long("lastPlay", 0),
        };
        info.ReadUnits(reply.Record("armyStatus"));
        return info;
    }

    internal static List<string> Texts(RecordReader record, string key) => record.List(key).ConvertAll(ValueText.Of);

    internal static List<string> TextsIfAny(RecordReader record, string key) => record.HasValue(key) ? Texts(record, key) : [];

    private void ReadUnits(RecordReader armyStatus)
    {
        curTime = armyStatus.Long("curTime");
        var owners = armyStatus.Record("status");
        foreach (string pid in owners.Map.Keys)
            dicArmieStatus[pid] =
                [.. Texts(owners, pid).Select(text => ReEnterArmieStatu.Parse(curTime, text)).OfType<ReEnterArmieStatu>()];
        (addedCards, statuses) = (TextsIfAny(armyStatus, "addedCards"), TextsIfAny(armyStatus, "statuses"));
        var fallen = armyStatus.HasValue("rising") ? armyStatus.Record("rising") : default;
        foreach (string pid in fallen.Map.Keys)
        {
            foreach (var unit in Texts(fallen, pid).Select(text => ReEnterArmieStatu.Parse(curTime, text)).OfType<ReEnterArmieStatu>())
                rising[unit.bid] = (pid, unit);
        }
        casts = TextsIfAny(armyStatus, "casts").ConvertAll(ReEnterCast.Parse);
        (spells, issues) = (TextsIfAny(armyStatus, "spells"), TextsIfAny(armyStatus, "issues"));
        monsters = armyStatus.HasValue("monsters")
            ? [.. armyStatus.List("monsters").Select(monster => ReEnterMonster.Parse(curTime, new(monster))).OfType<ReEnterMonster>()]
            : [];
    }
}

/// <summary>What one player held when it was last told, and the cards that were played since.</summary>
public sealed class ReEnterCards
{
    public Holdings held = new([], [], []);
    public List<PlayedCard> playedCards = [];

    /// <summary>When it was told, as if the fight had never stood still.</summary>
    public long toldTime;

    /// <summary>When the race skill was last used; 0 for never.</summary>
    public long beginBossSkillTime;

    internal static ReEnterCards Parse(RecordReader record)
    {
        var cards = new ReEnterCards
        {
            playedCards =
            [
                .. ReEnterInfo.TextsIfAny(record, "playerPlayedCard").Zip(ReEnterInfo.TextsIfAny(record, "playerPlays"), PlayOf),
            ],
            beginBossSkillTime = record.Long("beginBossSkillTime"),
            toldTime = record.Long("toldTime", 0),
        };
        if (record.HasText("playerCardsOrderAndHandCard"))
        {
            MessageJson.TryRead(record.Text("playerCardsOrderAndHandCard"), out object? order);
            cards.held = Holdings.Parse(new(order));
        }
        return cards;

        static PlayedCard PlayOf(string prId, string play)
        {
            var fields = new ParameterFields(play, '*');
            return new(fields.Whole(0), prId, fields[1] == "1", long.Parse(fields[2]));
        }
    }
}

/// <param name="Played">In the server's milliseconds, as <paramref name="Fell"/>, which is none for one that lives.</param>
/// <param name="Killer">None for one that lives.</param>
public sealed record ReEnterMonster(NetNeutralParam Place, Vector3 BornPosition, long Played, long? Fell, NetCasterData? Killer)
{
    /// <summary>Null for one that no wave has brought.</summary>
    internal static ReEnterMonster? Parse(long curTime, RecordReader record)
    {
        if (ReEnterArmieStatu.Parse(curTime, record.Text("unit")) is not { } unit || NetNeutralParam.Of(unit.extParams) is not { } place)
            return null;
        return new(place, LogicUtils.TransformVector3ByTeam(unit.bornPos, unit.moveAgentTeam), curTime - record.Long("played"),
            record.HasValue("fell") ? curTime - record.Long("fell") : null,
            record.HasText("killer") ? ZrStringBasedSerialize.Deserialize<NetCasterData>(record.Text("killer")) : null);
    }
}

/// <param name="MillisecondsAgo">At the time of the state.</param>
public readonly record struct ReEnterCast(int Bid, int SkillId, long MillisecondsAgo)
{
    internal static ReEnterCast Parse(string text) => text.Split(',') is [var bid, var skill, var ago]
        ? new(RecordReader.ParseInt(bid, "casts"), RecordReader.ParseInt(skill, "casts"), RecordReader.ParseInt(ago, "casts"))
        : throw new FormatException($"\"{text}\" is no cast.");
}
