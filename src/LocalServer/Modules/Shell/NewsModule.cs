namespace Arvenhold.LocalServer;

/// <summary>The news that the settings show, newest first.</summary>
[Module("logon.logic_notice")]
public sealed class NewsModule
{
    private readonly Node _news = Content.Load("shell/news.json");

    [Route("on_getNotice", Open = true)]
    public object? GetNews(Call call) => _news.Items.Any() ? _news.ToMessage(call.Language) : throw new Refusal("NO_NOTICE");
}
