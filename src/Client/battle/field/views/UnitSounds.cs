/*
 * Loads a unit's clips when it is constructed and plays them at its place or on its transform. Two
 * clips are there when the constructor returns; the other four come by callback and are null until
 * then, so each way of playing checks for null and stays silent. Creation, repel, march and death
 * sounds must also be let through by CrowdSounds, which is asked by clip name, not by unit.
 */
using Tunora;

namespace BattleLogic;

/// <summary>What a unit lets be heard, as its card says.</summary>
internal sealed class UnitSounds
{
    private readonly Transform _unit;
    private readonly TnAudioClip? _creation, _birth;
    private TnAudioClip? _attack, _march, _death, _repel;

    public UnitSounds(ArmyBaseModel unit)
    {
        _unit = unit.Transform;
        _creation = ZrResources.Load<TnAudioClip>(unit.BornAudioPath + ".asset");
        _birth = ZrResources.Load<TnAudioClip>(unit.AudioBirthpath + ".asset");
        AudioManager.LoadClipAsync(unit.AudioAttackPath + ".asset", clip => _attack = clip);
        AudioManager.LoadClipAsync(unit.AudioMovePath + ".asset", clip => _march = clip);
        AudioManager.LoadClipAsync(unit.AudioDeadPath + ".asset", clip => _death = clip);
        AudioManager.LoadClipAsync(unit.AudioRpelPath + ".asset", clip => _repel = clip);
    }

    public void PlayCreation()
    {
        if (_creation != null && CrowdSounds.TryBegin(_creation.Name))
            AudioManager.PlayClip3D(_creation, _unit.Position, 0.75f);
    }

    /// <summary>
    /// Skips CrowdSounds, so a blow is heard whenever its clip has loaded.
    /// </summary>
    public void PlayAttack() => PlayAt(_unit.Position, _attack);

    public void PlayRepel(Vector3 position)
    {
        if (_repel != null && CrowdSounds.TryBegin(_repel.Name))
            PlayAt(position, _repel);
    }

    /// <summary>The sound that goes with an action, if it has one.</summary>
    public void Accompany(ActionState action)
    {
        var followingSound = action switch { ActionState.Move => _march, ActionState.Dead => _death, _ => null };
        // A march or death sound that is missing or refused ends in silence, since the branches
        // below match neither action. Build and Birth share one clip.
        if (followingSound != null && CrowdSounds.TryBegin(followingSound.Name))
            AudioManager.PlayClip3D(followingSound, _unit, 1, RandomPitch());
        else if (action is ActionState.Build or ActionState.Birth && _birth != null)
            AudioManager.PlayClip3D(_birth, _unit, 0.75f);
        else if (action == ActionState.Repel)
            PlayRepel(_unit.Position);
    }

    private static TnAudioEffect[] RandomPitch() => [Bar.EffectRandomPitch(-0.1f, 0.1f)];

    private static void PlayAt(Vector3 position, TnAudioClip? clip)
    {
        if (clip != null)
            AudioManager.PlayClip3D(clip, position, 1, RandomPitch());
    }
}
