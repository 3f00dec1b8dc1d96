using SoundFlow.Abstracts;

namespace Arvenhold.Engine;

// The source's voice in the mix, which it has only while it is heard.
public sealed partial class AudioSource
{
    private readonly List<AudioFilter> _filters = [];
    private Voice? _voice;
    private bool _filtersChanged;

    internal bool IsHeard => _voice != null;

    /// <summary>Hands this frame's volume, place and pitch to the mix.</summary>
    internal void Feed(Bus output)
    {
        if (_delay > 0 || Clip == null)
            return;

        var voice = _voice ?? (Output?.Bus ?? output).TakeVoice();
        voice.Gain = _gain;
        voice.Speed = Speed * _doppler;
        voice.Loops = Loop;
        if (_voice == null || _filtersChanged)
            voice.Filters = MakeFilters();
        if (_voice == null)
            voice.Start(Clip, _time);
        _voice = voice;
        _filtersChanged = false;
    }

    internal void DropVoice()
    {
        _voice?.FadeOut();
        _voice = null;
    }

    /// <summary>
    /// Filters work in the order of their components, and their tails sound on after the clip while they are enabled.
    /// </summary>
    internal void FollowFilters()
    {
        _filters.Clear();
        SceneObject.GetAll(_filters).RemoveAll(filter => !filter.IsOn);
        _filtersChanged = true;
        if (!IsPlaying && _filters.Count == 0)
            LetVoiceRunOut();
    }

    protected override void OnAwake() => FollowFilters();

    // The device is a little behind the source's clock: cutting the voice at the clip's end would cut the clip.
    private void LetVoiceRunOut()
    {
        _voice?.Release();
        _voice = null;
    }

    private SoundModifier[] MakeFilters() => _filters.Count == 0 ? [] : [.. _filters.Select(filter => filter.MakeModifier())];
}
