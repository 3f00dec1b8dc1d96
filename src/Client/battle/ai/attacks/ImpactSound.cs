using Tunora;

namespace BattleLogic;

/// <summary>The sound of an effect, played where it appears. A volley that lands at once is heard once.</summary>
public sealed class ImpactSound : Component
{
    private const float LeastGap = 0.06f;
    private const float PitchSpread = 0.1f;

    public TnAudioClip Clip = null!;

    protected override void OnStart()
    {
        var lastPlayed = World.Single<History>();
        if (lastPlayed.TryGetValue(Clip.Name, out float time) && Clock.Time - time < LeastGap)
            return;
        lastPlayed[Clip.Name] = Clock.Time;
        AudioManager.PlayClip3D(Clip, Transform.Position, 1, [Bar.EffectRandomPitch(-PitchSpread, PitchSpread)]);
    }

    private sealed class History : Dictionary<string, float>;
}
