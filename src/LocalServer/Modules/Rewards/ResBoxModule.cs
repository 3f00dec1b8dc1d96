namespace Arvenhold.LocalServer;

/// <summary>Boxes that each player gets once: one for every gift code, and one for every ranked season.</summary>
[Module("main.logic_res_box")]
public sealed class ResBoxModule
{
    private const string WrongCode = "wrong cdkey";

    private readonly Database _db;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly Achievements _achievements;
    private readonly Progression _progression;
    private readonly Dictionary<string, IReadOnlyList<Reward>> _giftCodes;
    private readonly string _season;
    private readonly IReadOnlyList<Reward>[] _seasonBoxes;

    public ResBoxModule(Database db, Players players, Rewards rewards, Achievements achievements, Progression progression)
    {
        (_db, _players, _rewards, _achievements, _progression) = (db, players, rewards, achievements, progression);
        db.Migrate("claimed_boxes", "CREATE TABLE claimed_boxes (pid TEXT, box TEXT, PRIMARY KEY (pid, box))");

        _giftCodes = Content.Load("rewards/gift-codes.json").Entries.ToDictionary(code => Normalized(code.Key), Reward.ListOf);
        var season = Content.Load("rewards/season.json");
        _season = season.Text("id");
        _seasonBoxes = [.. season["boxByRank"].Items.Select(Reward.ListOf)];
    }

    /// <summary>A used code is answered like an unknown one, as that is the only refusal which the client explains.</summary>
    [Route("on_getCDKeyBox")]
    public MessageMap RedeemGiftCode(Call call)
    {
        var player = _players.Of(call);
        var code = Normalized(call.Data.Text("CDKey"));
        if (!_giftCodes.TryGetValue(code, out var box) || !Claim(player, $"code {code}"))
            throw new Refusal(WrongCode);
        return Open(player, box, Deed.GiftCode, call.Language);
    }

    /// <summary>Empty once it was taken.</summary>
    [Route("on_getSeasonBox")]
    public MessageMap TakeSeasonBox(Call call)
    {
        var player = _players.Of(call);
        if (!Claim(player, $"season {_season}"))
            return new() { ["resInfo"] = new List<object?>() };
        var rank = Math.Min(_progression.RankOf(player.Trophies).Level, _seasonBoxes.Length);
        return Open(player, _seasonBoxes[rank - 1], Deed.SeasonBox, call.Language);
    }

    private static string Normalized(string code) => code.Trim().ToUpperInvariant();

    private bool Claim(PlayerRecord player, string box) =>
        _db.Execute($"INSERT OR IGNORE INTO claimed_boxes VALUES ({player.Id}, {box})") == 1;

    private MessageMap Open(PlayerRecord player, IReadOnlyList<Reward> box, Deed deed, Language language) => new()
    {
        ["resInfo"] = _rewards.Grant(player.Id, box, language),
        ["achieveInfo"] = _achievements.Count(player.Id, deed, language),
    };
}
