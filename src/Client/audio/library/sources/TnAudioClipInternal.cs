/*
 * Assigns the value straight to the clip record, with no range check; TnAudioSource.Play copies
 * the record's settings when a play starts, so a later change is heard only from the next play.
 */
namespace Tunora.Internal;

/// <summary>How authoring tools fill in a clip record. For scripts only.</summary>
public static class TnAudioClipInternal
{
    public static void InternalSetClip(TnAudioClip clip, AudioClip? value) => clip.clip = value;

    public static void InternalSetGroup(TnAudioClip clip, AudioGroupTag value) => clip.groupTag = value;

    public static void InternalSetVolume(TnAudioClip clip, float value) => clip.volume = value;

    public static void InternalSetPitch(TnAudioClip clip, float value) => clip.pitch = value;

    public static void InternalSetPriority(TnAudioClip clip, int value) => clip.priority = value;
}
