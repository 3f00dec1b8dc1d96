using SoundFlow.Abstracts;
using SoundFlow.Components;

namespace Arvenhold.Engine;

/// <summary>A SoundFlow mixer with a fader and a pool of voices. Its voices stay connected, so a play changes no graph.</summary>
internal sealed class Bus
{
    private readonly Mixer _mixer = new(SoundFormat.NoEngine, SoundFormat.Mix) { Volume = SoundFormat.UnityVolume };
    private readonly Fader _fader = new();
    private readonly List<Voice> _voices = [];
    private readonly List<Bus> _children = [];

    public Bus() => _mixer.AddModifier(_fader);

    public float Gain { get => _fader.Gain; set => _fader.Gain = value; }

    public float Peak => _fader.Peak;

    public Ducker? Ducker { get; private set; }

    public void Add(Bus child)
    {
        _children.Add(child);
        _mixer.AddComponent(child._mixer);
    }

    public void Remove(Bus child)
    {
        _mixer.RemoveComponent(child._mixer);
        _children.Remove(child);
    }

    /// <summary>It comes after the fader, so a muted bus makes nothing duck.</summary>
    public void AddModifier(SoundModifier modifier) => _mixer.AddModifier(modifier);

    public void DuckWith(Ducker ducker) => AddModifier(Ducker = ducker);

    public Voice TakeVoice()
    {
        foreach (var voice in _voices)
        {
            if (voice.IsFree)
                return voice;
        }
        _voices.Add(new Voice());
        _mixer.AddComponent(_voices[^1]);
        return _voices[^1];
    }

    public void Render(Span<float> block) => _mixer.Process(block, SoundFormat.Channels);

    /// <summary>Only while nothing is being mixed.</summary>
    public void Silence()
    {
        _fader.Reset();
        _voices.ForEach(voice => voice.Silence());
        _children.ForEach(child => child.Silence());
    }
}
