namespace Arvenhold.LocalServer;

[Module("main.logic_corps")]
public sealed class CardMakingModule(
    CardCatalogue catalogue, CardRecords records, Players players, Rewards rewards, Achievements achievements)
{
    public const string NotCraftable = "ERROR_CARD_CANNOT_BE_MADE";

    /// <summary>Type 0 tells the price, type 1 pays it. The price is the card's own, whatever rarity the caller claims.</summary>
    [Route("on_getMakeOneCardConsume")]
    public object Make(Call call)
    {
        var card = catalogue.Get(call.Data.Int("cardId"));
        if (card.Handbook != CardInHandBookState.ShowAndCanMake)
            throw new Refusal(NotCraftable);
        if (call.Data["type"].AsInt(0, 1) == 0)
            return card.EssencePrice;

        string pid = players.Of(call).Id;
        rewards.Spend(pid, new Reward(ResType.CrystalEssence, card.EssencePrice));
        var granted = rewards.Grant(pid, [new Reward(ResType.Card, 1, card.Id)], call.Language);
        achievements.Note(pid, Deed.CardCrafted);

        // Clients add this count to the copies that they know of.
        var record = records.Of(card, pid, CardDetail.Full, call.Language);
        record["count"] = 1;
        return new MessageMap { ["newCardData"] = new List<object?> { record }, ["newCardInfo"] = granted };
    }
}
