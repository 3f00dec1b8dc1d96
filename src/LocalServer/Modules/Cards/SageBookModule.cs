/*
 * Shows a player's progress by race and trades cards for essence, one at a time or in bulk. Single
 * and bulk splitting both end in Split, which takes the cards, notes the deed and grants the
 * refund. Make does the reverse: it spends essence and grants one card. Amounts and editions come
 * from the catalogue's card.
 */
namespace Arvenhold.LocalServer;

/// <summary>Turns cards into essence and back. Prices are the card's own, whatever rarity or edition the caller claims.</summary>
[Module("main.logic_sageBook")]
public sealed class SageBookModule(
    CardCatalogue catalogue, CardCollection collection, Players players, Rewards rewards, Decks decks,
    Peoples peoples, Achievements achievements)
{
    private const string No = "NO";

    /// <summary>
    /// The fewest copies of a card that a bulk split must leave; splitting a single card does not
    /// consult it.
    /// </summary>
    private readonly int _keeps = Content.Load("cards/crafting.json")["keeps"].AsInt(min: 0);

    [Route("on_geSageBookHandBookCardCollectionInfo")]
    public MessageMap GetOverview(Call call)
    {
        string pid = players.Of(call).Id;
        // Foils are left out so that a card with two editions adds one to its race's total.
        var cards = catalogue.All.Where(card => card.IsCollectible && !card.IsFoil).ToList();
        return new()
        {
            ["cardCount_KeyRace"] = CountByRace(cards),
            ["hadCardCount_KeyRace"] = CountByRace(collection.Collected(pid)),
            ["raceArr"] = peoples.UnlockedBy(pid).Select(people => people.Race).Append(CardRace.Neutral)
                .Select(object? (race) => (int)race).ToList(),
        };
    }

    /// <summary>The most copies of each edition that one of the caller's decks holds.</summary>
    [Route("on_getSplitMakeExtraData")]
    public object GetDeckUse(Call call)
    {
        var own = decks.Of(players.Of(call).Id);
        var use = new MessageMap();
        foreach (int cardId in (int[])[call.Data.Int("cardId", 0), call.Data.Int("flashCardId", 0)])
        {
            // Decks are compared, not added up: with 1 copy in one deck and 2 in another the
            // answer is 2. A card that no deck holds gets no key.
            if (own.Max(deck => deck.Cards.Count(card => card.Id == cardId)) is > 0 and var copies)
                use[ValueText.Of(cardId)] = copies;
        }
        // The reply changes type when neither edition is in use: the plain text takes the place of
        // an empty map.
        return use.Count > 0 ? use : No;
    }

    [Route("on_splitOrMakeCard", Codes = new[] { Rewards.NotEnough })]
    public object SplitOrMake(Call call)
    {
        string pid = players.Of(call).Id;
        var card = catalogue.Get(call.Data.Int("cardId"));
        // 1 makes a card and 0 splits one. A split with no copy in hand answers with the refusal
        // text and changes nothing.
        if (call.Data["splitOrMake"].AsInt(0, 1) == 1)
            Make(pid, card, call.Language);
        else if (collection.Of(pid, card.Id).Copies > 0)
            Split(pid, [(card, 1)], call.Language);
        else
            return No;
        return new MessageMap { ["rstStr"] = "OK" };
    }

    [Route("on_getOneKeySplitData")]
    public MessageMap GetSpares(Call call) => new()
    {
        ["minCardKeepCount"] = _keeps,
        ["splitAndMakeInfos"] = CraftingPrices.Table(),
        ["playerSplitCardInfos"] = collection.Owned(players.Of(call).Id).ConvertAll<object?>(owned => new MessageMap
        {
            ["cardId"] = owned.Card.Id,
            ["rarity"] = (int)owned.Card.Rarity,
            ["count"] = owned.Copies,
            ["isFlash"] = owned.Card.IsFoil,
        }),
    };

    /// <summary>Answers with nothing when none of the chosen cards has a copy to spare.</summary>
    [Route("on_oneKeySplitCard")]
    public MessageMap? SplitSpares(Call call)
    {
        string pid = players.Of(call).Id;
        // The caller may ask to keep more copies than the content demands, but not fewer.
        int keep = call.Data["splitKeepCardCount"].AsInt(min: _keeps);
        var chosen = call.Data["selectedCardIdsStr"].AsInts().ToHashSet();
        bool isFoil = call.Data.Bool("isFlash");
        // Only copies above the kept number are split: of 5 owned with 2 kept, 3 go. Chosen ids of
        // the other edition are passed over.
        var spares = collection.Owned(pid)
            .FindAll(owned => chosen.Contains(owned.Card.Id) && owned.Card.IsFoil == isFoil && owned.Copies > keep)
            .ConvertAll(owned => (owned.Card, owned.Copies - keep));
        return spares.Count == 0 ? null : new() { ["resForShow"] = Split(pid, spares, call.Language) };
    }

    /// <summary>
    /// A race without cards in the list has no key, rather than a zero.
    /// </summary>
    private static MessageMap CountByRace(IEnumerable<CardDefinition> cards) =>
        new(cards.CountBy(card => ValueText.Of((int)card.Race)).Select(n => KeyValuePair.Create(n.Key, (object?)n.Value)));

    /// <summary>
    /// The handbook state is checked before anything is spent, and essence is spent before the card
    /// is granted, so a Spend that throws gives no card.
    /// </summary>
    private void Make(string pid, CardDefinition card, Language language)
    {
        if (card.Handbook != CardInHandBookState.ShowAndCanMake)
            throw new Refusal(CardMakingModule.NotCraftable);
        rewards.Spend(pid, new Reward(ResType.CrystalEssence, card.EssencePrice));
        rewards.Grant(pid, [new Reward(ResType.Card, 1, card.Id)], language);
        achievements.Note(pid, Deed.CardCrafted);
    }

    /// <summary>
    /// Callers pass only lots with at least one copy, which they have already checked against the
    /// collection.
    /// </summary>
    private List<object?> Split(string pid, List<(CardDefinition Card, int Copies)> lots, Language language)
    {
        rewards.Spend(pid, lots.Select(lot => new Reward(ResType.Card, lot.Copies, lot.Card.Id)));
        // Copies are summed as long and capped at the largest int, so a huge total cannot wrap
        // into a negative count.
        achievements.Note(pid, Deed.CardDismantled, int.CreateSaturating(lots.Sum(lot => (long)lot.Copies)));
        // Each lot is multiplied as long by the refund of its own edition. At a refund of 10, 3
        // copies bring 30, and all lots are granted as one sum.
        long essence = lots.Sum(lot => (long)lot.Copies * lot.Card.Prices.Refund(lot.Card.IsFoil));
        return rewards.Grant(pid, [new Reward(ResType.CrystalEssence, int.CreateSaturating(essence))], language);
    }
}
