/*
 * Answers the request for help pages from content loaded once, in the caller's language.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_help_url")]
public sealed class HelpModule
{
    private readonly Node _pages = Content.Load("shell/help.json");

    [Route("on_getHelpUrl")]
    public MessageMap GetHelpPages(Call call) => new() { ["urlInfo"] = _pages.ToMessage(call.Language) };
}
