namespace Arvenhold.Game;

public sealed class BuildFileCommand : Command
{
    public override string Usage => "--build-file [KEY=VALUE ...]";

    public override string Summary =>
        "Prints the build file, after changing version, productId, releaseType or versionAddress (A,B).";

    public override int Run(Arguments arguments)
    {
        using var world = GameWorld.Start(arguments);
        string path = ZrUtilPath.GetPublicBuildConfig();
        var changes = arguments.Values("--build-file");
        var config = (File.Exists(path) ? ZrBuildConfig.Read(path) : null) ?? new ProductConfig([], "", "", ZrBuildType.Release);

        config = changes.Aggregate(config, Change);
        if (changes.Count > 0 && !ZrUtilFile.IOWriteUTF8(path, config.ToJson(), needEncrypt: true))
            return 1;
        Console.WriteLine(config.ToJson());
        return 0;
    }

    private static ProductConfig Change(ProductConfig config, string change) => change.Split('=', 2) switch
    {
        ["version", var version] => config with { version = version },
        ["productId", var id] => config with { productId = id },
        ["releaseType", "0" or "debug"] => config with { buildType = ZrBuildType.Debug },
        ["releaseType", "1" or "release"] => config with { buildType = ZrBuildType.Release },
        ["versionAddress", var list] => config with { versionAddresses = list.Split(',', StringSplitOptions.RemoveEmptyEntries) },
        _ => throw new UsageException($"The build file has no setting \"{change}\"."),
    };
}
