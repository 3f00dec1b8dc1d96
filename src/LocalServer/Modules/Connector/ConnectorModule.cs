namespace Arvenhold.LocalServer;

[Module("connector.logic_responseServer")]
public sealed class ConnectorModule
{
    /// <summary>Clients only time the reply.</summary>
    [Route("on_PingByHttp", Open = true)]
    public MessageMap Ping() => [];

    /// <summary>A client's answer to <see cref="Session.Request"/>.</summary>
    [Route("on_response")]
    public void TakeAnswer(Call call) => call.Session.TakeAnswer(call.Data);
}
