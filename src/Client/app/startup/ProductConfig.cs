namespace Arvenhold.Client.Shell;

/// <summary>What the build file says. The default value is that of a build whose file could not be read.</summary>
public record struct ProductConfig(string[]? versionAddresses, string? productId, string? version, ZrBuildType buildType)
{
    /// <summary>The address of the maker's account service.</summary>
    public string? accountService { get; init; }

    /// <summary>This game's id at the account service.</summary>
    public string? accountAppId { get; init; }

    /// <summary>The publication approval that the loading screen and the logon scene must show in some countries.</summary>
    public string? approvalText { get; init; }

    /// <exception cref="FormatException">The text is no object with all four keys.</exception>
    public static ProductConfig FromJson(string text)
    {
        if (!MessageJson.TryRead(text.Trim(), out var value) || value is not MessageMap map)
            throw new FormatException("it holds no JSON object");
        if (map.GetValueOrDefault("versionAddress") is not List<object?> addresses)
            throw new FormatException("\"versionAddress\" is no list");
        if (!int.TryParse(Required("releaseType"), out int type) || !Enum.IsDefined((ZrBuildType)type))
            throw new FormatException("\"releaseType\" is neither 0 nor 1");

        return new([.. addresses.Select(ValueText.Of)], Required("productId"), Required("version"), (ZrBuildType)type)
        {
            accountService = Optional(nameof(accountService)),
            accountAppId = Optional(nameof(accountAppId)),
            approvalText = Optional(nameof(approvalText)),
        };

        string? Optional(string key) => map.GetValueOrDefault(key) is { } given ? ValueText.Of(given) : null;

        string Required(string key) =>
            ValueText.Of(map.GetValueOrDefault(key) ?? throw new FormatException($"\"{key}\" is missing"));
    }

    public readonly string ToJson() => MessageJson.Write(new MessageMap
    {
        ["versionAddress"] = new List<object?>(versionAddresses ?? []),
        ["productId"] = productId,
        ["version"] = version,
        ["releaseType"] = (int)buildType,
        [nameof(accountService)] = accountService,
        [nameof(accountAppId)] = accountAppId,
        [nameof(approvalText)] = approvalText,
    });
}
