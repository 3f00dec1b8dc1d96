namespace Arvenhold.LocalServer;

/// <summary>Tells a starting client what to download: whatever was packed into the resource folder.</summary>
[Module("logon.logic_logon")]
public sealed class BundleInfoModule
{
    [Route("on_getBundleInfo", Open = true)]
    public MessageMap GetBundleInfo() => new() { ["bundleUrl"] = "", ["luaUrl"] = "" };
}
