/*
 * Lists the gifts of the hall and hands out those that are due. The awards are loaded once, in the
 * constructor, while the table remembers what each player has taken. A claim passes PlayerOf,
 * which wants a linked QQGame account, and Waiting, which picks the one award due for a kind; then
 * the new mark is stored and the gifts are granted. Claim writes the marks and Waiting reads them,
 * so their two switches must agree on what a mark means for each kind.
 */
using static Arvenhold.Protocol.QQAwardType;

namespace Arvenhold.LocalServer;

/// <summary>
/// The gifts for players of the QQ Game hall. For each kind one number is kept: 1 for a gift that comes once, the time until
/// which a daily one is taken, or the level of the last level gift.
/// </summary>
[Table("hall_claims",
    "CREATE TABLE hall_claims (pid TEXT, type INTEGER, mark INTEGER NOT NULL, PRIMARY KEY (pid, type))")]
[Module("main.logic_qq_game")]
public sealed class HallAwards
{
    /// <summary>
    /// The Id is the award's place in the content list, counted from 1. It is not stored with a
    /// claim, so reordering the list leaves the marks valid.
    /// </summary>
    private sealed record Award(int Id, QQAwardType Type, int GameLevel, int BlueLevel, IReadOnlyList<Reward> Gifts);

    /// <summary>
    /// The names under which Offer reports the marks. A kind left out here could still be claimed,
    /// but its mark would not reach the client.
    /// </summary>
    private static readonly Dictionary<QQAwardType, string> ClaimKeys = new()
    {
        [NormalNew] = "normal_new", [NormalDay] = "normal_day", [NormalLevel] = "normal_level", [BlueNew] = "blue_new",
        [BlueDay] = "blue_day", [BlueLevel] = "blue_level", [BlueSuperDay] = "blue_super_day", [BlueYearDay] = "blue_year_day",
    };

    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Players _players;
    private readonly Users _users;
    private readonly Rewards _rewards;
    private readonly BlueMembers _members;
    private readonly SimulatedServices _services;
    private readonly Refusals _texts;
    private readonly LocalText _levelName;
    private readonly List<Award> _awards;

    public HallAwards(
        Database db, TimeProvider time, Players players, Users users, Rewards rewards, Prizes prizes, BlueMembers members,
        SimulatedServices services, Refusals texts)
    {
        _db = db;
        _time = time;
        _players = players;
        _users = users;
        _rewards = rewards;
        _members = members;
        _services = services;
        _texts = texts;

        var content = Content.Load("channels/hall-awards.json");
        _levelName = content.LocalText("levelName");
        // The order of the content matters: Waiting takes the first level gift that fits and the
        // last daily one, so within a kind the awards have to be listed from the lowest level up.
        _awards =
        [
            .. content["awards"].Items.Select((award, index) => new Award(
                index + 1, award["type"].AsEnum<QQAwardType>(), award.Int("level", 0), award.Int("blueLevel", 0),
                Reward.ListOf(prizes.Checked(award["gifts"])))),
        ];
    }

    /// <summary>
    /// The split rests on the order of the enum: kinds before BlueNew are open to players without
    /// membership, and Waiting draws the same line.
    /// </summary>
    [Route("on_getNormlAwardInfo")]
    public MessageMap ForAll(Call call) => Offer(call, award => award.Type < BlueNew);

    [Route("on_getBlueAwardInfo")]
    public MessageMap ForMembers(Call call) => Offer(call, award => award.Type >= BlueNew);

    /// <summary>
    /// The level in the request must be that of the award due now, so level gifts are taken in
    /// turn. With gifts at 10, 20 and 30, a mark of 10 and a player at level 35, a claim for 30 is
    /// refused until 20 is taken.
    /// </summary>
    [Route("on_getNormalAward"), Route("on_getBlueAward")]
    public MessageMap Claim(Call call)
    {
        var (player, type) = (PlayerOf(call), (QQAwardType)call.Data.Int("type"));
        if (Waiting(player, type) is not { } award || award.GameLevel != call.Data.Int("gameLevel"))
            throw _texts.Refuse(call, "noGiftWaiting");

        // A daily gift is marked with the start of the next day and not with a full day from now,
        // so the hour at which it is taken does not delay the next one.
        long mark = type switch
        {
            NormalNew or BlueNew => 1,
            NormalLevel or BlueLevel => award.GameLevel,
            _ => Days.StartOf(_time.Today() + 1).ToUnixTimeSeconds(),
        };
        _db.Execute($"REPLACE INTO hall_claims VALUES ({player.Id}, {(int)type}, {mark})");
        return new() { ["awardsGainForShow"] = _rewards.Grant(player.Id, award.Gifts, call.Language) };
    }

    /// <summary>
    /// Both would be passed on to the hall. The simulated one has told of its members already, and takes any real name,
    /// of which nothing is kept. No reply means yes.
    /// </summary>
    [Route("getBlueVipInfo"), Route("QQGamePlayerRegistFatigueInfo")]
    public string? AskHall(Call call) =>
        _services.Issued(call.Data.Text("openkey"), call.Data.Text("openid")) ? null : throw _texts.Refuse(call, "notProven");

    private PlayerRecord PlayerOf(Call call) => _users.AccountsOf(call.Uid).Exists(link => link.Account.Type == "QQGame")
        ? _players.Of(call)
        : throw _texts.Refuse(call, "channelNotReached");

    /// <summary>
    /// Waiting relies on 0 for a kind without a row: it means untaken for a gift that comes once,
    /// lies below the level gifts, and is a time long past for a daily one.
    /// </summary>
    private long MarkOf(string pid, QQAwardType type) =>
        _db.Scalar<long>($"SELECT mark FROM hall_claims WHERE pid = {pid} AND type = {(int)type}");

    private Award? Waiting(PlayerRecord player, QQAwardType type)
    {
        var (member, mark) = (_members.Of(player.Id), MarkOf(player.Id, type));
        var awards = _awards.FindAll(award => award.Type == type);
        // The membership arms must stay first, because the later ones match the blue kinds too
        // without asking for membership. In the last arm, daily gifts for blue levels 1, 3 and 5
        // give a member of level 4 the one for 3. An award without a blue level counts as 0 and so
        // suits a player who is no member.
        return type switch
        {
            >= BlueNew when member.Level == 0 => null,
            BlueSuperDay when !member.IsSuper => null,
            BlueYearDay when !member.IsYearly => null,
            NormalNew or BlueNew => mark == 0 ? awards.LastOrDefault() : null,
            NormalLevel or BlueLevel => awards.Find(award => award.GameLevel > mark && award.GameLevel <= player.Level),
            _ => _time.GetUtcNow().ToUnixTimeSeconds() >= mark ? awards.FindLast(award => award.BlueLevel <= member.Level) : null,
        };
    }

    /// <summary>
    /// The filter applies to the awards alone; the marks of all kinds in ClaimKeys go out with
    /// either list. Awards already taken are listed too, and the marks tell them apart.
    /// </summary>
    private MessageMap Offer(Call call, Func<Award, bool> isShown)
    {
        string pid = PlayerOf(call).Id;
        var claims = ClaimKeys.Select(claim => KeyValuePair.Create(claim.Value, (object?)MarkOf(pid, claim.Key)));
        return new()
        {
            ["playerData"] = new MessageMap(claims) { ["playerId"] = pid },
            ["resData"] = _awards.Where(isShown).Select(award => ToMessage(award, call.Language)).ToList<object?>(),
        };
    }

    /// <summary>
    /// The res_info text joins type, id and count: 50 of the item with id 7 and type number 3
    /// become 3_7_50.
    /// </summary>
    private MessageMap ToMessage(Award award, Language language) => new()
    {
        ["id"] = award.Id,
        ["awardId"] = award.Id,
        ["name"] = award.GameLevel > 0 ? string.Format(_levelName[language], award.GameLevel) : "",
        ["type"] = (int)award.Type,
        ["game_level"] = award.GameLevel,
        ["blue_level"] = award.BlueLevel,
        ["resInfo"] = award.Gifts.Select(gift => new MessageMap
        {
            ["id"] = gift.Id,
            ["res_info"] = $"{(int)gift.Type}_{gift.Id}_{gift.Count}",
            ["desc"] = _rewards.Caption(gift, language),
        }).ToList<object?>(),
    };
}
