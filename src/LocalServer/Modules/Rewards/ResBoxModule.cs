namespace Arvenhold.LocalServer;

/// <summary>Boxes that each player gets once: one for every gift code.</summary>
[Module("main.logic_res_box")]
public sealed class ResBoxModule
{
    private const string WrongCode = "wrong cdkey";

    private readonly Database _db;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly Achievements _achievements;
    private readonly Dictionary<string, IReadOnlyList<Reward>> _giftCodes;

    public ResBoxModule(Database db, Players players, Rewards rewards, Achievements achievements)
    {
        (_db, _players, _rewards, _achievements) = (db, players, rewards, achievements);
        db.Migrate("claimed_boxes", "CREATE TABLE claimed_boxes (pid TEXT, box TEXT, PRIMARY KEY (pid, box))");

        _giftCodes = Content.Load("rewards/gift-codes.json").Entries.ToDictionary(code => Normalized(code.Key), Reward.ListOf);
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

    private static string Normalized(string code) => code.Trim().ToUpperInvariant();

    private bool Claim(PlayerRecord player, string box) =>
        _db.Execute($"INSERT OR IGNORE INTO claimed_boxes VALUES ({player.Id}, {box})") == 1;

    private MessageMap Open(PlayerRecord player, IReadOnlyList<Reward> box, Deed deed, Language language) => new()
    {
        ["resInfo"] = _rewards.Grant(player.Id, box, language),
        ["achieveInfo"] = _achievements.Count(player.Id, deed, language),
    };
}
