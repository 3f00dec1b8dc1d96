/*
 * Builds each parameter's name from a group name and a suffix, such as Effect_vol, and passes
 * reads and writes to the mixer asset that OnAwake loads. The named getters and setters go through
 * GetValue and SetValue, and only volumes are converted, between the 0 to 1 scale and decibels.
 * While no asset is loaded, writes are dropped, reads give 0 and GetMixerGroup returns null.
 */
namespace Tunora.Internal;

/// <summary>
/// Reads and writes the engine mixer's parameters by group. Without the mixer asset the library runs on, silent.
/// </summary>
public sealed class TnMixer : Component
{
    private const string _volumeParam = "_vol";
    private const string _pitchParam = "_pitch";
    private const string _duckThresholdParam = "_duckThreshold";
    private const string _sendDuckLevelParam = "_sendDuckLevel";

    private AudioMixer? _mainMixer;

    public bool isMissing => _mainMixer == null;

    /// <summary>Twice as steep as amplitude, so that a slider feels even: 1 is 0 dB, 0.5 is -12 dB, 0.1 is -40 dB.</summary>
    public static float TodB(float volume) => volume == 0 ? -80 : 40 * MathF.Log10(100 * volume) - 80;

    /// <summary>
    /// Inverse of TodB for volumes above 0: -12 dB gives 10 to the power 1.7, about 50, and so 0.5.
    /// </summary>
    public static float ToVolume(float dB) => MathF.Pow(10, (dB + 80) / 40) / 100;

    public float GetVolume(string groupName) => ToVolume(GetValue(groupName, _volumeParam));

    public void SetVolume(string groupName, float value) => SetValue(groupName, _volumeParam, TodB(value));

    public float GetPitch(string groupName) => GetValue(groupName, _pitchParam);

    public void SetPitch(string groupName, float value) => SetValue(groupName, _pitchParam, value);

    public float GetBGMDuckThreshold(string bgmGroupName) => GetValue(bgmGroupName, _duckThresholdParam);

    public void SetBGMDuckThreshold(string bgmGroupName, float value) => SetValue(bgmGroupName, _duckThresholdParam, value);

    public float GetSendDuckLevel(string groupName) => GetValue(groupName, _sendDuckLevelParam);

    public void SetSendDuckLevel(string groupName, float value) => SetValue(groupName, _sendDuckLevelParam, value);

    /// <summary>
    /// Without a mixer the result is 0, which GetVolume turns into 1, since 0 dB is full volume.
    /// </summary>
    public float GetValue(string groupName, string paramName)
    {
        if (_mainMixer == null)
            return 0;
        if (!_mainMixer.TryGetFloat(groupName + paramName, out float value))
            Log.Error("parameter not exposed:" + groupName + paramName);
        return value;
    }

    public void SetValue(string groupName, string paramName, float value) => _mainMixer?.SetFloat(groupName + paramName, value);

    public AudioMixerGroup? GetMixerGroup(string groupName)
    {
        if (_mainMixer == null)
            return null;
        // Master is the root of the search path and takes its first match; another group, searched
        // as Master/Effect for example, must match exactly once, or the name is logged and null
        // returned.
        bool isMaster = groupName == nameof(AudioGroupTag.Master);
        var matches = _mainMixer.FindGroups(isMaster ? groupName : "Master/" + groupName);
        if (matches.Count == 1 || isMaster && matches.Count > 0)
            return matches[0];
        Log.Error("can't find mixer group:" + groupName);
        return null;
    }

    protected override void OnAwake()
    {
        _mainMixer = Assets.Load<AudioMixer>("Tunora/Main");
        if (_mainMixer == null)
            Log.Warning("The mixer Tunora/Main is missing, so the game is silent.");
    }
}
