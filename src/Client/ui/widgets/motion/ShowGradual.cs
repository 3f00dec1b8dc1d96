namespace Arvenhold.Client.UI;

/// <summary>Slides its object into place and fades it in when it first appears. For scripts only.</summary>
public sealed class ShowGradual : Component
{
    public enumDir direction;
    public float distance = 50, duration = 0.5f;

    /// <summary>The side on which the object begins, or to which it leaves.</summary>
    public enum enumDir { Vertical_BottomBegin, Vertical_TopBegin, Horizon_LeftBegin, Horizon_RightBegin }

    public static ShowGradual AttachToForShow(SceneObject go, enumDir direction, float distance, float duration)
    {
        var show = go.GetOrAdd<ShowGradual>();
        show.direction = direction;
        show.distance = distance;
        show.duration = duration;
        return show;
    }

    /// <summary>Brings an object in to its place, or takes it out from there and switches its colliders off.</summary>
    /// <param name="mustNoAapha">It only slides, and does not fade.</param>
    public static void beginMove(bool isShow, SceneObject go, Vector3 originPos, enumDir direction = enumDir.Vertical_BottomBegin,
        ZrCallBackVoid? onMoveFinished = null, float distance = 50, float duration = 0.5f, bool mustNoAapha = false)
    {
        var (group, aside) = (go.GetOrAdd<AlphaGroup>(), originPos + SideOf(direction) * distance);
        go.Transform.KillTweens();
        Tween.KillAll(group);
        if (isShow)
        {
            go.Transform.LocalPosition = aside;
            group.Alpha = mustNoAapha ? 1 : 0;
        }
        else
            LogicUtils.DisableAllColliders(go);

        if (!mustNoAapha)
            group.TweenAlpha(isShow ? 1 : 0, duration);
        go.Transform.TweenLocalPosition(isShow ? originPos : aside, duration).OnComplete(() => onMoveFinished?.Invoke());
    }

    protected override void OnStart() =>
        beginMove(true, SceneObject, Transform.LocalPosition, direction, null, distance, duration);

    private static Vector3 SideOf(enumDir direction) => direction switch
    {
        enumDir.Vertical_BottomBegin => -Vector3.UnitY,
        enumDir.Vertical_TopBegin => Vector3.UnitY,
        enumDir.Horizon_LeftBegin => -Vector3.UnitX,
        enumDir.Horizon_RightBegin => Vector3.UnitX,
        _ => Vector3.Zero,
    };
}
