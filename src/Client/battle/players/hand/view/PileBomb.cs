/*
 * Flies a body along an arc to a crystal of the field, shrinking and spinning it, then swaps it
 * for a blast and hands the object back to its pool after the blast's time.
 */
namespace BattleLogic;

/// <summary>What an empty pile gives. It flies over the screen, so that it finds the crystal wherever the camera goes.</summary>
public sealed class PileBomb : Component
{
    private const float BlastSeconds = 1.5f;

    public SceneObject Body = null!, Blast = null!;

    public void ThrowAt(Vector3 crystal)
    {
        Transform.KillTweens();
        var start = Transform.LocalPosition;
        Tween.Between(0, 1, HandFlow.FuseSeconds, Fly).WithEase(Ease.InCubic).WithTarget(Transform).OnComplete(Burst);
        HandSounds.Fuse();

        void Fly(float share)
        {
            // Worked out anew at each step, because the same field point lies elsewhere on the
            // screen once the camera has moved.
            var end = Transform.Parent!.PointToLocal(BattleSpace.Covering(crystal + new Vector3(0, 15, 0)));
            // The added height is 0 at both ends and greatest halfway: 1400 * 0.5 * 0.5 = 350.
            Transform.LocalPosition = Vector3.Lerp(start, end, share) + new Vector3(0, 1400 * share * (1 - share), 0);
            Body.Transform.LocalScale = new Vector3(1 - 0.55f * share);
            Body.Transform.LocalEulerAngles = new Vector3(0, 0, 540 * share);
        }
    }

    protected override void OnAwake()
    {
        Body.Active = true;
        Blast.Active = false;
        Body.Transform.NormalizeLocal();
    }

    private void Burst()
    {
        Body.Active = false;
        Blast.Active = true;
        AudioManager.PlayClip("BuildOut/Sounds/Unit/blast.asset");
        ObjectPoolManager.DestroyPooled(SceneObject, BlastSeconds);
    }
}
