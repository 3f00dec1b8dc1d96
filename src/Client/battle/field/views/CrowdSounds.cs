namespace BattleLogic;

/// <summary>
/// Of a sound that many make at the same moment, one is heard: a volley lands, a troop arrives, a skill strikes a crowd.
/// Together they would push the whole battle away.
/// </summary>
public static class CrowdSounds
{
    private const float LeastGap = 0.06f;

    /// <summary>False while the same sound has only just begun.</summary>
    public static bool TryBegin(string sound)
    {
        var begun = World.Single<History>();
        if (begun.TryGetValue(sound, out float time) && Clock.Time - time < LeastGap)
            return false;
        begun[sound] = Clock.Time;
        return true;
    }

    private sealed class History : Dictionary<string, float>;
}
