/*
 * Publishes the assets under a version name on the embedded local server, or withdraws them for
 * "none". Run checks its arguments before it starts a world, then lets ReleasePacker do the
 * bundles and, if asked, the scripts. Bundles and scripts are separate steps, and the second runs
 * in either case.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game;

public sealed class PackCommand : Command
{
    private const string None = "none";

    public override string Usage => "--pack VERSION";

    public override string Summary =>
        $"Publishes the assets as bundles on the local server, as in split-1; \"{None}\" withdraws them.";

    public override IEnumerable<Switch> Switches => [new("--scripts DIR", "Publishes this folder's Lua scripts as well.")];

    public override int Run(Arguments arguments)
    {
        // Not null here: this switch chose the command, and Value throws unless exactly one word
        // follows it.
        string version = arguments.Value("--pack")!;
        string? scripts = arguments.Value("--scripts");
        // "none" lacks the word "split" and must be let through first. "split-2" passes, "split/2"
        // fails on its slash.
        if (version != None && !(version.Contains("split") && version.All(IsSafeInAddress)))
            throw new UsageException("A version is made of letters, digits and \"-_.\", and holds the word \"split\".");
        if (scripts != null && !Directory.Exists(scripts))
            throw new UsageException($"There is no folder {scripts}.");

        using var world = GameWorld.Start(arguments);
        var releases = EmbeddedServer.Server.Get<Releases>();
        var packer = new ReleasePacker(releases);
        if (version == None)
        {
            releases.Announce("");
            Console.WriteLine("Clients use the assets they came with.");
        }
        else
        {
            // Checked before the packer writes anything, so a version once published stays as it
            // is.
            if (File.Exists(releases.PathOf($"{version}/{ZrDefine.FILENAME_BUNDLE_CONFIG}")))
                throw new UsageException($"{version} has been published before, and its players would never fetch it again.");
            foreach (var bundle in packer.PublishBundles(version))
                Console.WriteLine($"{bundle.bundleName,-28} {bundle.bundleSize,12:N0} bytes  {bundle.bundleHash}");
            Console.WriteLine($"Published in {releases.PathOf(version)}.");
        }

        // Leaving out --scripts does not skip this step but passes null, even when new bundles
        // were just published.
        if (scripts == null)
            releases.PublishScripts(null);
        else
            Console.WriteLine($"Published {packer.PublishScripts(scripts)} script(s).");
        return 0;
    }

    private static bool IsSafeInAddress(char letter) => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.';
}
