namespace Arvenhold.LocalServer;

[Module("main.logic_cardInfo")]
public sealed class CardInfoModule(CardCatalogue catalogue)
{
    [Route("on_getMethods")]
    public MessageMap GetMethods(Call call) => new(catalogue.GetMethods(call.Language)
        .Select(method => KeyValuePair.Create(ValueText.Of(method.Key), (object?)method.Text)));
}
