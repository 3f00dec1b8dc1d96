namespace BattleLogic;

// What remains to be seen of the fallen.
public partial class ArmyBaseView
{
    public const string DownEffect = "BuildOut/Art/Effect/Unit/Fall", GraveEffect = "BuildOut/Art/Effect/Unit/Grave";
    private const float GraveSeconds = 3.1f;

    /// <summary>It has fallen long ago.</summary>
    public void StandAsRuin()
    {
        StandingRoom.Remove(_footing);
        DestroyAdditions();
        ShowRuin();
    }

    protected virtual void ShowRuin() => Transform.LocalScale = Vector3.Zero;

    /// <summary>
    /// The figure darkens and drops flat at once, and is off the board before anybody could count it among those who stand.
    /// </summary>
    protected virtual IEnumerator ShowDeadEffect()
    {
        const float fallSeconds = 0.14f, vanishSeconds = 0.14f;
        if (_look.Spirit != null)
            yield break;
        ShowFallen();
        _animationCtrl.Drop();
        ShowForAWhile(DownEffect, Anchor, Vector3.Zero, EffectSeconds);
        yield return Shrink(fallSeconds);
        yield return Vanish(vanishSeconds);
    }

    /// <summary>What has fallen lies low among those who still fight.</summary>
    private IEnumerator Shrink(float seconds)
    {
        var (whole, low) = (Transform.LocalScale, Transform.LocalScale * new Vector3(0.75f, 0.35f, 0.75f));
        for (float time = 0; time < seconds; time += Clock.Delta)
        {
            Transform.LocalScale = Vector3.Lerp(whole, low, time / seconds);
            yield return null;
        }
    }

    protected IEnumerator Vanish(float seconds)
    {
        var scale = Transform.LocalScale;
        for (float time = 0; time < seconds; time += Clock.Delta)
        {
            Transform.LocalScale = scale * (1 - Ease.InBack.Evaluate(time / seconds));
            yield return null;
        }
        Transform.LocalScale = Vector3.Zero;
    }

    /// <summary>
    /// For those who look up a moment later a mark lies where the unit fell, or beside those who stand there. It belongs to the field,
    /// for the unit is soon taken off the board.
    /// </summary>
    protected virtual void ShowGrave()
    {
        if (StandingRoom.Bury(_footing))
            ShowGrave(GraveEffect);
    }

    protected void ShowGrave(string effect)
    {
        if (!BattleSetting.NeedShowEffect || IsHidden || BattleFieldController.inst is not { } field
            || ZrResources.Load<Template>(effect + ".prefab") is not { } template)
            return;
        var grave = ObjectPoolManager.CreatePooled(template);
        Hang(grave, field.Transform, StandingRoom.FreeGroundNear(_footing));
        grave.Get<FitsWearer>()?.Dye(_model.Faction);

        // What lies on the ground is upright for one viewer only.
        float upright = field.CameraCtrl.OrNull()?.GetCameraSide() == false ? 180 : -90;
        grave.Child("Skull")!.Get<ParticleSystem>()!.Rotation = upright;
        ObjectPoolManager.DestroyPooled(grave, GraveSeconds);
    }
}
