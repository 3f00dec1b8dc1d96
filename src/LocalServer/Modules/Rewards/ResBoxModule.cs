/*
 * Redeems gift codes, which are read from content once, when the module is built. A call looks up
 * the code, claims it for the player in claimed_boxes, and only then raises the level, unlocks
 * decks and grants the rewards.
 */
namespace Arvenhold.LocalServer;

/// <summary>Boxes that each player gets once: one for every gift code.</summary>
[Table("claimed_boxes", "CREATE TABLE claimed_boxes (pid TEXT, box TEXT, PRIMARY KEY (pid, box))")]
[Module("main.logic_res_box")]
public sealed class ResBoxModule(
    Database db, Players players, Rewards rewards, Achievements achievements, Levels levels, Peoples peoples, Decks decks)
{
    private sealed record GiftCode(IReadOnlyList<Reward> Rewards, int Level, bool GivesEveryPeople)
    {
        public static GiftCode Read(Node code) =>
            new(Reward.ListOf(code["rewards"]), code.Int("level", 1), code.Bool("everyPeople", false));
    }

    private const string WrongCode = "wrong cdkey";

    /// <summary>
    /// Keys are normalized like the typed code, so " abc " finds "ABC". Two codes that differ only
    /// in case or outer spaces would make ToDictionary throw.
    /// </summary>
    private readonly Dictionary<string, GiftCode> _giftCodes =
        Content.Load("rewards/gift-codes.json").Entries.ToDictionary(code => Normalized(code.Key), GiftCode.Read);

    /// <summary>A used code is answered like an unknown one, as that is the only refusal which the client explains.</summary>
    [Route("on_getCDKeyBox")]
    public MessageMap RedeemGiftCode(Call call)
    {
        var player = players.Of(call);
        var code = Normalized(call.Data.Text("CDKey"));
        // The lookup comes first, so an unknown code leaves no row behind.
        if (!_giftCodes.TryGetValue(code, out var gift) || !Claim(player, $"code {code}"))
            throw new Refusal(WrongCode);

        levels.RaiseTo(player.Id, gift.Level);
        foreach (var people in gift.GivesEveryPeople ? peoples.All : [])
            decks.Unlock(player.Id, people.Race);
        return Open(player, gift.Rewards, Deed.GiftCode, call.Language);
    }

    private static string Normalized(string code) => code.Trim().ToUpperInvariant();

    /// <summary>
    /// The primary key lets a pair of player and box in once; a repeat is ignored, changes 0 rows
    /// and gives false.
    /// </summary>
    private bool Claim(PlayerRecord player, string box) =>
        db.Execute($"INSERT OR IGNORE INTO claimed_boxes VALUES ({player.Id}, {box})") == 1;

    private MessageMap Open(PlayerRecord player, IReadOnlyList<Reward> box, Deed deed, Language language) => new()
    {
        ["resInfo"] = rewards.Grant(player.Id, box, language),
        ["achieveInfo"] = achievements.Count(player.Id, deed, language),
    };
}
