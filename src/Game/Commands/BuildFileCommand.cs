/*
 * Reads the build configuration, applies each KEY=VALUE word to a copy of the last result, then
 * writes and prints the outcome. Without changes and without --to nothing is written. Run returns
 * 1 when the write fails, before anything is printed.
 */
namespace Arvenhold.Game;

public sealed class BuildFileCommand : Command
{
    public override string Usage => "--build-file [KEY=VALUE ...]";

    public override string Summary => "Prints the build file, after changing any of the settings that it prints.";

    public override IEnumerable<Switch> Switches =>
        [new("--to FILE", "Writes the result there, for a package, and leaves the game's own file alone.")];

    public override int Run(Arguments arguments)
    {
        using var world = GameWorld.Start(arguments);
        string path = ZrUtilPath.GetPublicBuildConfig();
        var changes = arguments.Values("--build-file");
        // With no file, or one that reads as null, the changes start from an empty release
        // configuration.
        var config = (File.Exists(path) ? ZrBuildConfig.Read(path) : null) ?? new ProductConfig([], "", "", ZrBuildType.Release);

        // All changes are applied before the write, so an unknown setting throws while the file is
        // still untouched. Of two changes to one key the later wins.
        config = changes.Aggregate(config, Change);
        string? target = arguments.Value("--to") ?? (changes.Count > 0 ? path : null);
        if (target != null && !ZrUtilFile.IOWriteUTF8(Path.GetFullPath(target), config.ToJson(), needEncrypt: true))
            return 1;
        Console.WriteLine(config.ToJson());
        return 0;
    }

    /// <summary>
    /// Splits at the first "=" alone: "approvalText=a=b" stores "a=b". A word without "=" is a
    /// single part and falls through to the exception, as does an unlisted releaseType.
    /// </summary>
    private static ProductConfig Change(ProductConfig config, string change) => change.Split('=', 2) switch
    {
        ["version", var version] => config with { version = version },
        ["productId", var id] => config with { productId = id },
        ["releaseType", "0" or "debug"] => config with { buildType = ZrBuildType.Debug },
        ["releaseType", "1" or "release"] => config with { buildType = ZrBuildType.Release },
        ["versionAddress", var list] => config with { versionAddresses = list.Split(',', StringSplitOptions.RemoveEmptyEntries) },
        ["accountService", var address] => config with { accountService = address },
        ["accountAppId", var id] => config with { accountAppId = id },
        ["approvalText", var text] => config with { approvalText = text },
        _ => throw new UsageException($"The build file has no setting \"{change}\"."),
    };
}
