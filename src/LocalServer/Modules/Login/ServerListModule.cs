/*
 * Offers one fixed server, whose id EntryModule demands as the "vsid" of a new role.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_virtual_servers")]
public sealed class ServerListModule
{
    public const string OnlyServer = "1000";

    [Route("on_get_list", Open = true)]
    public List<object?> List() =>
        [new MessageMap { ["vsid"] = OnlyServer, ["vsName"] = "Arvenhold", ["vsLabel"] = "", ["vsStatus"] = "1" }];
}
