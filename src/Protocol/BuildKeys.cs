using System.Text.Json;

namespace Arvenhold.Protocol;

/// <summary>
/// The keys of a build. The defaults are those of the development build; another build ships a "keys.json" beside
/// the program with the members it changes (bytes as Base64). The build file cannot hold them: it is enciphered itself.
/// </summary>
public sealed record BuildKeys
{
    public static BuildKeys Current { get; } = Load(Path.Combine(AppContext.BaseDirectory, "keys.json"));

    /// <summary>Key and initialisation vector of enciphered files. Changing it makes players' files unreadable.</summary>
    public byte[] Des { get; init; } = "Arv3nH0d"u8.ToArray();

    /// <summary>The five bytes of the text scrambler.</summary>
    public byte[] TextScrambler { get; init; } = [0x5a, 0x21, 0xc7, 0x0e, 0x93];

    /// <summary>The first key of a frame body's scrambling; the servers must use the same.</summary>
    public byte Scramble { get; init; } = 1;

    public byte AsciiOffset { get; init; } = 3;

    /// <summary>Opens only those old guest accounts that have no password of their own on the device.</summary>
    public string GuestPassword { get; init; } = "731904";

    /// <summary>The operator's public key, in the form <see cref="Signature"/> takes. While empty, nothing verifies.</summary>
    public string PublicKey { get; init; } = "";

    /// <summary>The id and the key of this game at a voice service.</summary>
    public string VoiceAppId { get; init; } = "";

    /// <inheritdoc cref="VoiceAppId"/>
    public string VoiceAppKey { get; init; } = "";

    public ChannelKeys Channels { get; init; } = new();

    private static BuildKeys Load(string path) =>
        (File.Exists(path) ? JsonSerializer.Deserialize<BuildKeys>(File.ReadAllText(path)) : null) ?? new BuildKeys();
}
