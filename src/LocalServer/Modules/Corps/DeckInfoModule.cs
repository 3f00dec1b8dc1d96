/*
 * Answers questions about decks, peoples, flags and recommended decks without editing a deck.
 * Asking can still write: Decks.Of, Decks.Selected and Settled first unlock the peoples that the
 * player's level has brought, each with a gift deck. Replies share two builders, Records for lists
 * of decks and Counted for cards with their number of copies. Whose deck is shown depends on the
 * route: most take the caller's, while GetOfPlayer can show another player's after checking
 * whether it is hidden.
 */
namespace Arvenhold.LocalServer;

/// <summary>What clients ask about decks. Anybody may look at the deck that another has selected, unless it is hidden.</summary>
[Module("main.logic_corps")]
public sealed class DeckInfoModule(
    Players players, Decks decks, DeckRules rules, Peoples peoples, RecommendedDecks recommended, CardCatalogue catalogue,
    CardRecords records, Commanders commanders, ShownDecksModule shown, Bouts bouts, Refusals refusals)
{
    /// <summary>No stars at all mark a deck for beginners.</summary>
    private const int NeitherStarsNorMark = -1;

    /// <summary>
    /// Gives the name and idea of the blank offer that ends each list of recommendations.
    /// </summary>
    private readonly Node _emptyDeck = Content.Load("decks/recommended.json")["empty"];

    /// <summary>Without a "type" the bare list of decks; with one, even an empty one, all that a deck screen needs.</summary>
    [Route("on_getInfo")]
    public object GetInfo(Call call)
    {
        var player = players.Of(call);
        // Reading the decks also unlocks what is due, so it has to precede the questions about
        // unlocked peoples further down.
        var own = decks.Of(player.Id);
        if (!call.Data.Has("type"))
            return Records(own, player.Id, call);

        string type = call.Data.Text("type");
        // An empty type takes in each rule for owned cards, any other only the rule with that id.
        // An unknown id refuses nothing: the lists of decks and rules just come out empty.
        var asked = rules.All.Where(rule => type == "" ? rule.TakesOwnedCards : rule.Id == type).ToList();
        // The values of "hasRaceDic" are the texts "True" and "False", not booleans. A rule for
        // which the player has no deck is missing from "selectedCorps", as its null is filtered
        // out.
        return new MessageMap
        {
            ["maxCorpCount"] = DeckEditingModule.MostDecks,
            ["corpsInfo"] = Records(own.Where(deck => asked.Contains(deck.Rule)), player.Id, call),
            ["raceInfo"] = peoples.ToMessage(player, call.Language),
            ["hasRaceDic"] = new MessageMap(peoples.All.Select(people => KeyValuePair.Create(
                ValueText.Of((int)people.Race), (object?)peoples.UnlockedBy(player.Id).Contains(people).ToString()))),
            ["corpsRules"] = asked.ConvertAll(rule => rule.ToMessage(call.Language)),
            ["selectedCorps"] = asked.Select(rule => decks.Selected(player.Id, rule.Id)).OfType<Deck>()
                .Select(object? (deck) => new MessageMap { ["corpsType"] = deck.Rule.Id, ["corpsId"] = deck.Id }).ToList(),
        };
    }

    [Route("on_getSelectedCorpsByType")]
    public MessageMap GetSelected(Call call)
    {
        var player = players.Of(call);
        // Null when the player has no deck of that type; the reply then has an empty list and puts
        // no particular people first.
        var deck = decks.Selected(player.Id, call.Data.Text("corpsType"));
        return new()
        {
            ["raceInfo"] = peoples.ToMessage(player, call.Language, first: deck?.Race ?? CardRace.Undefined),
            ["corpsList"] = Records(deck == null ? [] : [deck], player.Id, call),
        };
    }

    /// <summary>
    /// With a "corpsId" that deck of the caller's; without, any player's selected deck with its rule and cards.
    /// </summary>
    [Route("on_getPlayerSelectedCorps")]
    public MessageMap GetOfPlayer(Call call)
    {
        // The two branches differ in shape: this one returns the deck record itself, the other
        // wraps it together with peoples, rule and cards.
        if (call.Data.Has("corpsId"))
        {
            string pid = players.Of(call).Id;
            return decks.Get(pid, call.Data.Int("corpsId")).ToMessage(pid, call.Language);
        }

        var player = commanders.Get(call.Data.Text("pid"), call.Language);
        var inTournament = bouts.DeckShownTo(call.Uid, player.Id);
        var deck = inTournament ?? commanders.SelectedDeckOf(player.Id);
        // A deck that Bouts shows to this caller takes the place of the selected one and skips the
        // test for hiding. That test applies only where Bouts gave none.
        if (inTournament == null && shown.IsHiddenFrom(call, player, deck))
            throw refusals.Refuse(call, "deckHidden");
        return new()
        {
            ["raceInfo"] = peoples.ToMessage(player, call.Language, first: deck.Race),
            ["corpsList"] = deck.ToMessage(player.Id, call.Language),
            ["ruleData"] = deck.Rule.ToMessage(call.Language),
            ["cardsData"] = Counted(deck.Entries, player.Id, call),
        };
    }

    [Route("on_getRaceSimpleInfo")]
    public MessageMap GetPeoples(Call call) => peoples.ToMessage(Settled(call), call.Language);

    /// <summary>
    /// Lists the flag of each people with the hint on how to unlock it, then the common flag
    /// without a hint. "hadFlag" holds the ids that the caller may use already.
    /// </summary>
    [Route("on_getFlagId")]
    public MessageMap GetFlags(Call call) => new()
    {
        ["allFlag"] = peoples.All.Select(people => Flag(people.FlagId, people.UnlockTip[call.Language]))
            .Append(Flag(peoples.CommonFlag, "")).ToList(),
        ["hadFlag"] = peoples.FlagsOf(Settled(call).Id).ConvertAll<object?>(id => id),
    };

    [Route("on_getRecommendCorpInfo")]
    public MessageMap GetRecommended(Call call)
    {
        var people = peoples.Find(call.Data["race"].AsEnum<CardRace>()) ?? throw call.Data["race"].Error("builds no decks");
        // A mode without recommendations for this people leaves the list empty, so only the blank
        // offer is sent.
        var offered = recommended.Of(people.Race).Where(each => each.Deck.Rule.Id == call.Data.Text("modeId")).ToList();
        // "cardData" describes each card once, with a count of 1, however many offers use it. The
        // real number of copies stands in the "card_list" of each offer.
        return new()
        {
            ["cardData"] = Counted(offered.SelectMany(each => each.Deck.Cards).Distinct().Select(card => (card, 1)), "", call),
            ["recommendInfo"] = offered
                .Select(each => Offer(each.Deck.Id, each.Deck.Name, each.Idea, each.Stars, CardList(each.Deck)))
                .Append(Offer(0, _emptyDeck.LocalText("name"), _emptyDeck.LocalText("idea"), NeitherStarsNorMark, "0")).ToList(),
        };

        // Two copies of card 101 and one of card 205 become "101_2;205_1".
        static string CardList(Deck deck) => string.Join(';', deck.Entries.Select(entry => $"{entry.Card.Id}_{entry.Copies}"));

        object? Offer(int id, LocalText name, LocalText idea, int stars, string cardList) => new MessageMap
        {
            ["id"] = id,
            ["name"] = name[call.Language],
            ["desc"] = idea[call.Language],
            ["race"] = (int)people.Race,
            ["race_name"] = people.Name[call.Language],
            ["difficult"] = stars,
            ["card_list"] = cardList,
        };
    }

    /// <summary>The list comes from another player's chat message, so what names no card is left out.</summary>
    [Route("on_getShareCorpsDetail")]
    public MessageMap GetShared(Call call)
    {
        // The cut to the largest deck size comes before the ids are read, so unreadable items use
        // up places too. Repeated ids are then counted as copies: 7, 7, 9 gives card 7 with 2 and
        // card 9 with 1. Cards that cannot be collected are dropped.
        string pid = players.Of(call).Id;
        var cards = call.Data["cardList"].Items.Take(rules.Standard.MostCards)
            .Select(id => int.TryParse(id.AsText(), out int number) ? catalogue.Find(number) : null)
            .OfType<CardDefinition>().Where(card => card.IsCollectible);
        return new()
        {
            ["shareCardsData"] = Counted(cards.CountBy(card => card).Select(n => (n.Key, n.Value)), "", call),
            ["deskCorps"] = Records(decks.Of(pid), pid, call),
        };
    }

    private static object? Flag(int id, string unlockTip) => new MessageMap { ["res_id"] = id, ["param"] = unlockTip };

    private static List<object?> Records(IEnumerable<Deck> list, string pid, Call call) =>
        [.. list.Select(deck => deck.ToMessage(pid, call.Language))];

    /// <summary>The caller, with the peoples that the last level has brought.</summary>
    private PlayerRecord Settled(Call call)
    {
        decks.GiveWhatIsDue(players.Of(call).Id);
        // Read again rather than reused, since unlocking a player's first people also selects its
        // deck and saves a changed player record.
        return players.Of(call);
    }

    /// <summary>
    /// The count is set after the card's record is copied, so it replaces a "count" that the record
    /// may bring. It is the number in the given entries, not the number that the player owns.
    /// </summary>
    private List<object?> Counted(IEnumerable<(CardDefinition Card, int Copies)> entries, string pid, Call call) =>
    [
        .. entries.Select(entry => new MessageMap(records.Of(entry.Card, pid, CardDetail.Simple, call.Language))
        {
            ["count"] = entry.Copies,
            ["isNew"] = false,
        }),
    ];
}
