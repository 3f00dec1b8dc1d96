namespace Arvenhold.LocalServer;

[Module("main.logic_cardInfo")]
public sealed class CardInfoModule(CardCatalogue catalogue)
{
    private readonly LocalText _method = Content.Load("cards/crafting.json").LocalText("method");

    /// <summary>How cards are got, by the keys in their "get_methods". Both editions of a card name its plain id there.</summary>
    [Route("on_getMethods")]
    public MessageMap GetMethods(Call call) => new(catalogue.All
        .Where(card => card is { Handbook: CardInHandBookState.ShowAndCanMake, IsFoil: false })
        .Select(card => KeyValuePair.Create(ValueText.Of(card.Id), (object?)_method[call.Language])));
}
