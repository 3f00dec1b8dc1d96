/*
 * Answers a client's first question with the places of bundles and scripts, unless the console has
 * set a required version and the client's differs.
 */
namespace Arvenhold.LocalServer;

/// <summary>Tells a starting client what to download, or that it is too old to play.</summary>
[Module("logon.logic_logon")]
public sealed class BundleInfoModule(Releases releases)
{
    /// <summary>
    /// Null lets every version in. It is held only in memory, so a restart clears it.
    /// </summary>
    private (string Version, string Address, string Tip)? _required;

    [Route("on_getBundleInfo", Open = true)]
    public MessageMap GetBundleInfo(Call call)
    {
        // Null fails the pattern and skips the check. The versions must match exactly; a newer one
        // is refused too.
        if (_required is var (version, address, tip) && call.Data.Text("product_version") != version)
            throw new Refusal($"ERROR_VERSION#{address}#{tip}");
        return new()
        {
            ["bundleUrl"] = releases.BundleUrl,
            ["luaUrl"] = releases.ScriptsUrl,
            ["luaSign"] = releases.ScriptsSignature,
        };
    }

    [ConsoleCommand("require [VERSION URL [TIP]]", "sends clients of any other version to that address; alone, lets all in")]
    public string Require(string arguments)
    {
        // At most three pieces, so the tip keeps its spaces: "2.0 URL Please update now" gives the
        // tip "Please update now".
        _required = arguments.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries) switch
        {
            [] => null,
            [var version, var address, .. var tip] => (version, address, tip.FirstOrDefault("")),
            _ => throw new Refusal("A version needs the address where it can be had."),
        };
        return _required is { } required ? $"Only version {required.Version} may play." : "Every version may play.";
    }
}
