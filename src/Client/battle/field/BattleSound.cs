using Tunora;

namespace BattleLogic;

/// <summary>
/// A battle's music and ears. Its music does not give way to effects, of which there is no end; the lobby's does again.
/// </summary>
internal sealed class BattleSound : Component
{
    private const float NoDucking = -80;

    private (float Threshold, float Effects, float Voices) _before;

    private static (float Threshold, float Effects, float Voices) Ducking
    {
        get => (TnBGMGroup.instance!.duckThreshold, TnEffectGroup.instance!.sendDuckLevel, TnVoiceGroup.instance!.sendDuckLevel);
        set
        {
            TnBGMGroup.instance!.duckThreshold = value.Threshold;
            TnEffectGroup.instance!.sendDuckLevel = value.Effects;
            TnVoiceGroup.instance!.sendDuckLevel = value.Voices;
        }
    }

    /// <summary>The listener ends with the camera, and the game's own one then takes over again.</summary>
    public void HearFrom(Transform camera) => Bar.audioListener.parent = camera;

    protected override void OnAwake()
    {
        _before = Ducking;
        Ducking = (0, NoDucking, NoDucking);
        PlayBGMCtrl.inst.Stop();
        PlayBGMCtrl.inst.PlayBattleBGM();
    }

    protected override void OnDestroyed()
    {
        if (World.Current.IsEnding)
            return;
        Ducking = _before;
        PlayBGMCtrl.inst.Stop();
    }
}
