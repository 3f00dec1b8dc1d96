/*
 * Keeps volume and mute for each group, and the two track limits, as engine preferences under keys
 * from GetKey. Setters bring numbers into range before storing them; getters return what is
 * stored, or else the default, without a range check. SaveSettings hands over to Preferences.Save.
 */
namespace Tunora;

/// <summary>The stored settings. They are applied when the library starts; setting one here only stores it.</summary>
public static class TnSettings
{
    public const int defaultMaxRealTracks = 64;
    public const int defaultMaxVirtualTrack = 256;

    public static void SetVolume(AudioGroupTag tag, float volume) =>
        Preferences.SetFloat(GetKey(tag, "volume"), Maths.Clamp01(volume));

    public static float GetVolume(AudioGroupTag tag, float defaultVolume) =>
        Preferences.GetFloat(GetKey(tag, "volume"), defaultVolume);

    /// <summary>
    /// Stored as 1 or 0; GetMute takes only 1 as muted.
    /// </summary>
    public static void SetMute(AudioGroupTag tag, bool mute) => Preferences.SetInt(GetKey(tag, "mute"), mute ? 1 : 0);

    public static bool GetMute(AudioGroupTag tag, bool defaultMute) =>
        Preferences.GetInt(GetKey(tag, "mute"), defaultMute ? 1 : 0) == 1;

    public static void SetMaxRealTracks(int num) => Preferences.SetInt(GetKey("maxRealTracks"), Math.Clamp(num, 1, 512));

    public static int GetMaxRealTracks() => Preferences.GetInt(GetKey("maxRealTracks"), defaultMaxRealTracks);

    public static void SetMaxVirtualTracks(int num) => Preferences.SetInt(GetKey("maxVirtualTracks"), Math.Clamp(num, 1, 2048));

    public static int GetMaxVirtualTracks() => Preferences.GetInt(GetKey("maxVirtualTracks"), defaultMaxVirtualTrack);

    public static void SaveSettings() => Preferences.Save();

    /// <summary>
    /// The tag's name becomes part of the key: Effect and volume give Tunora.Effect.volume.
    /// </summary>
    public static string GetKey(AudioGroupTag tag, string property) => GetKey($"{tag}.{property}");

    public static string GetKey(string property) => "Tunora." + property;
}
