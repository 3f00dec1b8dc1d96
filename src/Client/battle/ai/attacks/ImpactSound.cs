using Tunora;

namespace BattleLogic;

/// <summary>The sound of an effect, played where it appears.</summary>
public sealed class ImpactSound : Component
{
    private const float PitchSpread = 0.1f;

    public TnAudioClip Clip = null!;

    protected override void OnStart()
    {
        if (CrowdSounds.TryBegin(Clip.Name))
            AudioManager.PlayClip3D(Clip, Transform.Position, 1, [Bar.EffectRandomPitch(-PitchSpread, PitchSpread)]);
    }
}
