/*
 * Answers the profile page for persons and robots alike. Each route gets its PlayerRecord from
 * Commanders, which refuses unknown ids, and then adds titles, card counts, achievements or ladder
 * figures. Overview fills the highlight cards from the content with figures before it puts them
 * into the answer. Nothing is stored here.
 */
namespace Arvenhold.LocalServer;

/// <summary>What anybody may know of a commander.</summary>
[Module("main.logic_player_information")]
public sealed class ProfileModule(
    Commanders commanders, RoleData roleData, Wallet wallet, ResourceCatalogue resources, CardCatalogue catalogue,
    CardCollection collection, Robots robots, AchievementPoints achievementPoints, Standings standings)
{
    private readonly Node _content = Content.Load("players/overview.json");

    [Route("on_updatePlayerInfo")]
    public MessageMap UpdatePlayerInfo(Call call)
    {
        var player = commanders.Get(call.Data.Text("pid"), call.Language);
        return player.Uid == call.Uid ? roleData.Of(player, call.Language) : roleData.ForOthers(player, call.Language);
    }

    [Route("on_enter")]
    public MessageMap Enter(Call call)
    {
        var player = commanders.Get(call.Data.Text("pid"), call.Language);
        // Id 0 leads the list so that a client can offer going without a title. Where the
        // catalogue has no name for an id, the content's "noTitle" text is used.
        var titles = wallet.Holdings(player.Id, ResType.Title).Keys.Prepend(0).Select(object? (id) => new MessageMap
        {
            ["res_id"] = ValueText.Of(id),
            ["name"] = (resources.Find(ResType.Title, id)?.Name ?? _content.LocalText("noTitle"))[call.Language],
        });
        return new() { ["titles"] = titles.ToList(), ["corpsCount"] = commanders.DecksOf(player.Id).Count };
    }

    [Route("on_getOverView")]
    public MessageMap Overview(Call call)
    {
        var player = commanders.Get(call.Data.Text("playerId"), call.Language);
        var robot = robots.Find(player.Id);
        // Only collectible cards make up the total that the player's collection is measured
        // against.
        var all = catalogue.All.Where(card => card.IsCollectible).ToList();
        // A robot has no collection, so the different cards of its deck count as owned. Distinct
        // keeps a repeated card from counting twice.
        var owned = robot?.Deck.Cards.Distinct().ToList() ?? [.. collection.Owned(player.Id).Select(held => held.Card)];
        var (points, place) = achievementPoints.Of(player.Id);

        // Kept as message maps, and not yet as plain objects, because Title below writes into
        // them.
        var cards = _content["cards"].Items.Select(card => (MessageMap)card.ToMessage(call.Language)!).ToList();
        // Before there is a rank, the trophies of the placement are nobody's business.
        var standing = standings.Find(player.Id);
        // The pattern matches only a standing whose best rank is None. Without any standing the
        // player's highest trophies are shown.
        Title("trophy", standing is { BestRank: PlayerRankLevel.None } ? 0 : player.MostTrophies);
        Title("star", standing?.BestStreak ?? 0);
        return new()
        {
            ["configInfo"] = cards.ToList<object?>(),
            ["countAll"] = all.Count(card => !card.IsFoil), ["hadCountAll"] = owned.Count(card => !card.IsFoil),
            ["flashCountAll"] = all.Count(card => card.IsFoil), ["hadFlashCountAll"] = owned.Count(card => card.IsFoil),
            ["arrAllCount"] = ByRarity(all, isFoil: false), ["arrCuCount"] = ByRarity(owned, isFoil: false),
            ["arrAllFlashCount"] = ByRarity(all, isFoil: true), ["arrCuFlashCount"] = ByRarity(owned, isFoil: true),
            ["winCount"] = player.Wins,
            ["plateCount"] = commanders.BattlesOf(player),
            ["cuAchieve"] = points,
            ["achieveRank"] = place,
        };

        // Looks for the first card with that icon and sets its heading. If the content has no such
        // card, nothing happens, so an icon renamed there loses its figure silently.
        void Title(string icon, int figure) =>
            cards.Find(card => card.GetValueOrDefault("icon") as string == icon)?["up_title"] = ValueText.Of(figure);
    }

    /// <summary>
    /// The position in the list is the rarity, from 0 to 3: two cards of rarity 0 and one of rarity
    /// 2 give 2, 0, 1, 0. A rarity above 3 would be left out.
    /// </summary>
    private static List<object?> ByRarity(List<CardDefinition> cards, bool isFoil) =>
        [.. Enumerable.Range(0, 4).Select(rarity => cards.Count(card => card.IsFoil == isFoil && (int)card.Rarity == rarity))];
}
