namespace Arvenhold.LocalServer;

/// <summary>Something to wear, as one player sees it.</summary>
public sealed record Look(int Id, bool IsOwned, string HowToGet);

/// <summary>The faces, frames, card backs and flags that there are, and who has earned which.</summary>
public sealed class Looks(Wallet wallet, CardCatalogue catalogue, CardCollection collection, Newcomers newcomers)
{
    private readonly Node _content = Content.Load("players/looks.json");

    public IReadOnlyList<Node> Flags => field ??= [.. _content["flags"].Items];

    /// <summary>Everybody has the newcomers' faces. A card's comes with the card, and any stays with whoever wears it.</summary>
    public List<Look> Faces(PlayerRecord player, Language language)
    {
        List<Look> offered =
        [
            .. newcomers.Faces.Select(id => new Look(id, true, "")),
            .. catalogue.Named(_content["cardFaces"]).Select(card => new Look(
                card.Id, card.Id == player.FaceId || collection.Of(player.Id, card.Id).Copies > 0,
                Tip("card", card.Name[language], language))),
        ];
        return offered.Exists(look => look.Id == player.FaceId) ? offered : [.. offered, new(player.FaceId, true, "")];
    }

    public List<Look> Frames(PlayerRecord player, Language language) => Earned("frames", ResType.FaceFrame, player, language);

    public List<Look> CardBacks(PlayerRecord player, Language language) =>
        Earned("cardBacks", ResType.CardBack, player, language);

    private List<Look> Earned(string list, ResType type, PlayerRecord player, Language language)
    {
        var held = wallet.Holdings(player.Id, type);
        return
        [
            .. _content[list].Items.Select(item => item.Has("level")
                ? new Look(item.Int("id"), player.Level >= item.Int("level"), Tip("level", item.Int("level"), language))
                : new Look(item.Int("id"), held.ContainsKey(item.Int("id")), Tip(item.Text("tip"), "", language))),
        ];
    }

    private string Tip(string key, object what, Language language) =>
        string.Format(_content["tips"].LocalText(key)[language], what);
}
