/*
 * Serves the choices of face, frame, card back, title, flag, effects, signature and name, and
 * stores what the player picks. Most updates go through Change, which loads the caller's player,
 * applies a function and saves the result. The function checks ownership and throws a Refusal
 * before anything is saved. Rename stands apart, because it may also cost gold and has to check
 * the price first.
 */
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>What a player may change about themselves. Nothing can be worn that is not owned.</summary>
[Module("main.logic_player_information")]
public sealed class LooksModule(Players players, Looks looks, Wallet wallet, Rewards rewards, RoleData roleData, SeasonPass pass)
{
    public const string NotOwned = "ERROR_NOT_OWNED";

    /// <summary>
    /// Counted in UTF-8 bytes, not characters: 80 ASCII letters fit, but only 40 letters of two
    /// bytes each.
    /// </summary>
    private const int MostSignatureBytes = 80;
    /// <summary>
    /// The number of effects; their ids run from 0 to 2.
    /// </summary>
    private const int Effects = 3;

    private static readonly Reward RenamePrice = new(ResType.Gold, 1000);

    [Route("on_getFaceIconData")]
    public MessageMap FacesAndFrames(Call call)
    {
        var player = players.Of(call);
        // Both lists cover everything on offer; the answer sends each one whole and again as the
        // ids of the owned entries only.
        var (faces, frames) = (looks.Faces(player, call.Language), looks.Frames(player, call.Language));
        return new()
        {
            ["allFace"] = All(faces), ["hadFace"] = Owned(faces), ["allFaceFrame"] = All(frames),
            ["hadFaceFrame"] = Owned(frames),
        };

        static List<object?> All(List<Look> list) =>
            [.. list.Select(look => new MessageMap { ["res_id"] = ValueText.Of(look.Id), ["param"] = look.HowToGet })];

        static List<object?> Owned(List<Look> list) =>
            [.. list.Where(look => look.IsOwned).Select(look => ValueText.Of(look.Id))];
    }

    /// <summary>
    /// The "isFace" flag decides which list the id is looked up in, since faces and frames have
    /// separate ids. The face worn now is in the list as owned, so choosing it again succeeds.
    /// </summary>
    [Route("on_updateHeadIcon")]
    public string WearFaceOrFrame(Call call) => Change(call, player => call.Data.Bool("isFace")
        ? player with { FaceId = Chosen(looks.Faces(player, call.Language), call.Data.Int("id")) }
        : player with { FaceFrameId = Chosen(looks.Frames(player, call.Language), call.Data.Int("id")) });

    [Route("on_playerCardBack")]
    public List<object?> CardBacks(Call call) =>
    [
        .. looks.CardBacks(players.Of(call), call.Language).Select(back => new MessageMap
        {
            ["id"] = ValueText.Of(back.Id), ["UnlockTip"] = back.HowToGet, ["isHad"] = back.IsOwned,
        }),
    ];

    [Route("on_updatePlayerCardBack")]
    public string WearCardBack(Call call) => Change(call, player =>
        player with { CardBackId = Chosen(looks.CardBacks(player, call.Language), call.Data.Int("cardBackId")) });

    [Route("on_updateTitles")]
    public MessageMap WearTitle(Call call)
    {
        int id = call.Data.Int("titleId");
        // Title 0 takes the title off and needs no holding. Any other id must be in the wallet, or
        // the refusal leaves the old title in place.
        Change(call, player => id == 0 || wallet.Holdings(player.Id, ResType.Title).ContainsKey(id)
            ? player with { TitleId = id }
            : throw new Refusal(NotOwned));
        return roleData.TitleInfo(id, call.Language);
    }

    [Route("on_getNationalFlagInfo")]
    public List<object?> Flags(Call call) => [.. looks.Flags.Select(flag => flag.ToMessage(call.Language))];

    /// <summary>
    /// Flags are not earned, so being on the list is enough. The check comes before Change, and an
    /// unknown id is reported as an error in the message, not as a refusal.
    /// </summary>
    [Route("on_updateNationalFlag")]
    public string WearFlag(Call call) => looks.Flags.Any(flag => flag.Int("id") == call.Data.Int("flagId"))
        ? Change(call, player => player with { FlagId = call.Data.Int("flagId") })
        : throw call.Data["flagId"].Error("is not on offer");

    [Route("on_updatePlayerNameEffectId")]
    public string WearNameEffect(Call call) =>
        Change(call, player => player with { NameEffectId = Effect(player, call.Data["nameEffectId"]) });

    [Route("on_updatePlayerTextEffectId")]
    public string WearTextEffect(Call call) =>
        Change(call, player => player with { TextEffectId = Effect(player, call.Data["textEffectId"]) });

    [Route("on_updateSignature")]
    public string Sign(Call call)
    {
        string motto = call.Data.Text("signature");
        // Control characters are rejected, line breaks among them, which keeps the signature on
        // one line. An empty signature passes and clears the old one.
        return Encoding.UTF8.GetByteCount(motto) <= MostSignatureBytes && !motto.Any(char.IsControl)
            ? Change(call, player => player with { Signature = motto })
            : throw call.Data["signature"].Error("is no short line of text");
    }

    /// <summary>Only the first is free.</summary>
    [Route("on_changeName")]
    public MessageMap Rename(Call call)
    {
        var (player, name) = (players.Of(call), call.Data.Text("newName"));
        // A name that is not allowed for any reason other than its length is answered with
        // "HasSensitiveWord".
        if (!Nicknames.IsAllowed(name))
            throw new Refusal(Nicknames.IsTooLong(name) ? "TooLong" : "HasSensitiveWord");
        // The player's own row does not count as taken, so "Ann" may become "ANN", but the very
        // same name is refused and uses up no free rename.
        if (name == player.NickName || players.IsNameTaken(name, player.Id))
            throw new Refusal("Used");
        // Every check stands before the payment, so a refused name costs nothing. With Renames at
        // 0 the price is skipped; from 1 on it is 1000 gold.
        if (player.Renames > 0 && wallet.Total(player.Id, RenamePrice.Type) < RenamePrice.Count)
            throw new Refusal("needRes");

        if (player.Renames > 0)
            rewards.Spend(player.Id, RenamePrice);
        // Counting the free rename too is what makes the next one cost gold.
        players.Save(player with { NickName = name, Renames = player.Renames + 1 });
        return new() { ["newName"] = name };
    }

    /// <summary>
    /// Gives the id back only if it is both offered and owned; an unknown id and an unearned one
    /// get the same refusal.
    /// </summary>
    private static int Chosen(List<Look> offered, int id) =>
        offered.Exists(look => look.Id == id && look.IsOwned) ? id : throw new Refusal(NotOwned);

    /// <summary>
    /// The season token is looked at first, so without it the id is not even read. With it, the id
    /// must lie within 0 and 2.
    /// </summary>
    private int Effect(PlayerRecord player, Node id) =>
        pass.Of(player.Id).HasToken ? id.AsInt(0, Effects - 1) : throw new Refusal(NotOwned);

    /// <summary>
    /// Reads the player anew for each change, because Save writes the whole row. If the function
    /// throws, Save is not reached.
    /// </summary>
    private string Change(Call call, Func<PlayerRecord, PlayerRecord> change)
    {
        players.Save(change(players.Of(call)));
        return "ok";
    }
}
