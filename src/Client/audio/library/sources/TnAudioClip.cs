using System.Diagnostics.CodeAnalysis;
using System.Xml.Linq;

namespace Tunora;

/// <summary>A sound as the game asks for it: the recording, the group that plays it, and how.</summary>
public sealed class TnAudioClip : Asset
{
    public AudioClip? clip { get; set; }

    public AudioGroupTag groupTag { get; set; }

    /// <summary>From 0 to 256. When voices run out, the lower numbers are heard.</summary>
    public int priority { get; set => field = Math.Clamp(value, 0, 256); } = 128;

    public float volume { get; set; } = 1;

    public float pitch { get; set; } = 1;

    public float length => clip == null ? 0 : clip.Length;

    internal static bool IsGiven([NotNullWhen(true)] TnAudioClip? clip)
    {
        if (clip == null)
            Log.Error("null clip");
        return clip != null;
    }
}

/// <summary>
/// Reads <c>&lt;sound clip="horn.wav" group="Effect" priority="128" volume="1" pitch="1" /&gt;</c>; the file lies beside it.
/// </summary>
internal sealed class TnAudioClipReader : AssetReader
{
    public override Type AssetType => typeof(TnAudioClip);

    public override string[] Endings => [".asset"];

    public override bool Accepts(string path) => path.Contains("Sounds/");

    public override IEnumerable<(string Path, Type Type)> PartsOf(AssetFile file) =>
        ClipPath(file, XElement.Parse(file.ReadText())) is { } clip ? [(clip, typeof(AudioClip))] : [];

    public override Asset Read(AssetFile file)
    {
        var record = XElement.Parse(file.ReadText());
        return new TnAudioClip
        {
            clip = ClipPath(file, record) is { } clip ? Assets.Load<AudioClip>(clip) : null,
            groupTag = Enum.Parse<AudioGroupTag>((string?)record.Attribute("group") ?? nameof(AudioGroupTag.Master)),
            priority = (int?)record.Attribute("priority") ?? 128,
            volume = (float?)record.Attribute("volume") ?? 1,
            pitch = (float?)record.Attribute("pitch") ?? 1,
        };
    }

    private static string? ClipPath(AssetFile file, XElement record) =>
        (string?)record.Attribute("clip") is { } name ? file.Path[..(file.Path.LastIndexOf('/') + 1)] + name : null;
}
