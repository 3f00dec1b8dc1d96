/*
 * Gives the audio tests their common ground: it initialises the resource handler, reaches the
 * effect and music groups, and makes constant clips with two values per sample step.
 */
using Tunora;

namespace Arvenhold.Client.Tests.Audio;

public abstract class AudioTest : WorldTest
{
    protected AudioTest() => ZrResources.InitHandler();

    protected static TnAudioGroup Effects => TnEffectGroup.instance!;

    protected static TnBGMGroup Music => TnBGMGroup.instance!;

    /// <summary>A steady level of a quarter of full scale, -12 dB.</summary>
    protected static TnAudioClip Clip(float seconds, AudioGroupTag group = AudioGroupTag.Effect) =>
        new() { clip = new AudioClip([.. Enumerable.Repeat(0.25f, 2 * (int)(seconds * Sound.SampleRate))]), groupTag = group };
}
