namespace Arvenhold.LocalServer;

// What the lobby shows of features that have no other route yet. Each class moves to its feature when that is built.

[Module("main.logic_ads")]
public sealed class AdOffers
{
    [Route("on_checkShowAds")]
    public MessageMap None(Call call) => new() { ["count"] = 0, ["res"] = new List<object?>() };
}
