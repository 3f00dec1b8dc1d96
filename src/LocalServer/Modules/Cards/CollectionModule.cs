/*
 * Reports a player's cards and pieces to the client and turns pieces into a finished card. The
 * handlers find the caller through Players and read that player's holdings from CardCollection.
 * One helper shapes both the card list and the piece list. Making a card checks gold and pieces
 * first, then spends both, grants the card and counts the deed.
 */
namespace Arvenhold.LocalServer;

/// <summary>What the caller has collected, and making a card from its pieces.</summary>
[Module("main.logic_collection")]
public sealed class CollectionModule(
    CardCatalogue catalogue, CardCollection collection, Players players, Rewards rewards, Wallet wallet,
    Achievements achievements)
{
    [Route("on_getSageHandBookCardInfo")]
    public MessageMap GetCards(Call call) => new()
    {
        ["cardDatas"] = Counts(call, held => (held.Copies, held.IsNew)),
        ["splitAndMakeData"] = call.Data.Bool("isNeedSplitAndMakeData", false) ? CraftingPrices.Table() : [],
        ["totalProgress"] = GetProgress(call),
    };

    [Route("on_getSageHandBookCardPieceInfo")]
    public MessageMap GetPieces(Call call) => new() { ["cardDatas"] = Counts(call, held => (held.Pieces, held.HasNewPieces)) };

    /// <summary>In whole percent, rounded down. A card counts once, in whichever edition it is owned.</summary>
    [Route("on_SageBookHandBookCardCollectionInfo")]
    public int GetProgress(Call call) =>
        100 * collection.Collected(players.Of(call).Id).Count / catalogue.All.Count(card => card.IsCollectible && !card.IsFoil);

    [Route("on_getReadPointInfo")]
    public MessageMap GetNews(Call call)
    {
        // A holding can be new both as a card and in its pieces; its id then stands in both lists
        // but once in the race map.
        var news = collection.Of(players.Of(call).Id).FindAll(held => held.IsNew || held.HasNewPieces);
        var races = new MessageMap();
        // A held id that the catalogue does not find is reported with the undefined race, so one
        // such holding does not fail the reply.
        foreach (var held in news)
            races[ValueText.Of(held.CardId)] = (int)(catalogue.Find(held.CardId)?.Race ?? CardRace.Undefined);
        return new()
        {
            ["newCardIdList"] = news.FindAll(held => held.IsNew).ConvertAll<object?>(held => held.CardId),
            ["newPieceIdList"] = news.FindAll(held => held.HasNewPieces).ConvertAll<object?>(held => held.CardId),
            ["cardRaceDic"] = races,
        };
    }

    [Route("on_setNewPieceFalse")]
    public void SetPiecesSeen(Call call)
    {
        string pid = players.Of(call).Id;
        foreach (var card in catalogue.Named(call.Data["cardIds"]))
            collection.SetPiecesSeen(pid, card.Id);
    }

    [Route("on_makeCardByPiece")]
    public MessageMap MakeFromPieces(Call call)
    {
        string pid = players.Of(call).Id;
        var card = catalogue.Get(call.Data.Int("cardId"));
        // Both checks come before the first Spend, so a refusal here leaves gold and pieces as
        // they were. Holding exactly the price is enough.
        if (wallet.Total(pid, ResType.Gold) < card.Prices.Gold)
            throw new Refusal("Not Enough Coin");
        if (collection.Of(pid, card.Id).Pieces < card.Prices.Pieces)
            throw new Refusal("Not Enough Piece");

        rewards.Spend(pid, new Reward(ResType.CardPiece, card.Prices.Pieces, card.Id));
        // A price in gold may be zero, and then nothing is spent; a price in pieces is at least
        // one and needs no such guard.
        if (card.Prices.Gold > 0)
            rewards.Spend(pid, new Reward(ResType.Gold, card.Prices.Gold));
        rewards.Grant(pid, [new Reward(ResType.Card, 1, card.Id)], call.Language);

        // The player has watched it being made.
        collection.SetNew(pid, card.Id, false);
        return new() { ["achieveInfo"] = achievements.Count(pid, Deed.CardCrafted, call.Language) };
    }

    /// <summary>
    /// The caller's function chooses which count and flag are read. A holding of 3 copies and 0
    /// pieces is listed by GetCards with count 3 and left out by GetPieces.
    /// </summary>
    private MessageMap Counts(Call call, Func<CardHolding, (int Count, bool IsNew)> read)
    {
        var counts = new MessageMap();
        foreach (var held in collection.Of(players.Of(call).Id))
        {
            // A count of zero drops the entry even if its flag is set.
            if (read(held) is ( > 0 and var count, var isNew))
                counts[ValueText.Of(held.CardId)] = new MessageMap { ["count"] = count, ["isNew"] = isNew };
        }
        return counts;
    }
}
