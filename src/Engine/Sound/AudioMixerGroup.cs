namespace Arvenhold.Engine;

/// <summary>A channel that sources play into. It is set through its <see cref="AudioMixer"/>'s parameters.</summary>
public sealed class AudioMixerGroup
{
    private readonly AudioMixerGroup? _parent;

    internal AudioMixerGroup(string name, AudioMixerGroup? parent)
    {
        Name = name;
        Path = parent == null ? name : $"{parent.Path}/{name}";
        _parent = parent;
        parent?.Bus.Add(Bus);
    }

    public string Name { get; }

    public string Path { get; }

    /// <summary>The loudest sample of the last moment, after the group's volume: for level meters.</summary>
    public float Peak => Bus.Peak;

    /// <summary>By how many dB the group is giving way just now.</summary>
    public float DuckingDb => Bus.Ducker?.ReductionDb ?? 0;

    internal Bus Bus { get; } = new();

    internal float VolumeDb { get; set => Bus.Gain = Sound.ToGain(field = value); }

    internal float Pitch { get; set; } = 1;

    internal float CombinedGain => Bus.Gain * (_parent?.CombinedGain ?? 1);

    internal float CombinedPitch => Pitch * (_parent?.CombinedPitch ?? 1);
}
