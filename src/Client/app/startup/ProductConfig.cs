namespace Arvenhold.Client.Shell;

/// <summary>What the build file says. The default value is that of a build whose file could not be read.</summary>
public record struct ProductConfig(string[]? versionAddresses, string? productId, string? version, ZrBuildType buildType)
{
    /// <exception cref="FormatException">The text is no object with all four keys.</exception>
    public static ProductConfig FromJson(string text)
    {
        if (!MessageJson.TryRead(text.Trim(), out var value) || value is not MessageMap map)
            throw new FormatException("it holds no JSON object");
        if (map.GetValueOrDefault("versionAddress") is not List<object?> addresses)
            throw new FormatException("\"versionAddress\" is no list");
        if (!int.TryParse(Required("releaseType"), out int type) || !Enum.IsDefined((ZrBuildType)type))
            throw new FormatException("\"releaseType\" is neither 0 nor 1");

        return new([.. addresses.Select(ValueText.Of)], Required("productId"), Required("version"), (ZrBuildType)type);

        string Required(string key) =>
            ValueText.Of(map.GetValueOrDefault(key) ?? throw new FormatException($"\"{key}\" is missing"));
    }

    public readonly string ToJson() => MessageJson.Write(new MessageMap
    {
        ["versionAddress"] = new List<object?>(versionAddresses ?? []),
        ["productId"] = productId,
        ["version"] = version,
        ["releaseType"] = (int)buildType,
    });
}
