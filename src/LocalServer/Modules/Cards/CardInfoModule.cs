namespace Arvenhold.LocalServer;

[Module("main.logic_cardInfo")]
public sealed class CardInfoModule(CardSources sources)
{
    [Route("on_getMethods")]
    public MessageMap GetMethods(Call call) => new(sources.In(call.Language)
        .Select(method => KeyValuePair.Create(ValueText.Of(method.Key), (object?)method.Text)));
}
