namespace Arvenhold.Client.Modes;

// Where the map lies under the screen, and how large.
public sealed partial class PVELocalMapCtrl
{
    /// <summary>The limits of the player's own zoom.</summary>
    public const float MapScaleMin = 0.6f, MapScaleMax = 1;

    private const float ScalePerPixel = 0.001f, ScaleTolerance = 0.0001f, StageShowsAtScale = 1.2f, LocateSeconds = 0.5f;

    /// <summary>The view from before the zoom into a location.</summary>
    private (float Scale, Vector3 Position)? _saved;

    private Tween? _zoom, _travel;

    public float Scale => Transform.LocalScale.X;

    /// <summary>At scale 1.</summary>
    public Vector2 LocalMapSize => Rect.Size;

    /// <summary>How far the map may lie from the middle without baring its edge.</summary>
    private Vector2 Leeway => Vector2.Max((LocalMapSize * Scale - _mapCtrl.CurrentScreenSize) / 2, Vector2.Zero);

    public Vector3 CheckMapBoundary(Vector3 mapPos) => Vector2.Clamp(mapPos.XY, -Leeway, Leeway).WithZ(mapPos.Z);

    /// <summary>On a bound counts as out.</summary>
    public bool IsOutOfMapMoveBoundary(Vector3 mapPos) => Math.Abs(mapPos.X) >= Leeway.X || Math.Abs(mapPos.Y) >= Leeway.Y;

    public void UpdateMap(Vector2 moveDelta) => LocalMapMove(moveDelta.WithZ(0));

    public void LocalMapMove(Vector3 delta) => PlaceAt(Transform.LocalPosition + delta);

    /// <summary>Brings a point as near to the middle of the screen as the bounds allow.</summary>
    public void CentreOn(Vector3 point) => PlaceAt(-point * Scale);

    /// <summary>Adds to the scale, whatever the limits of the player's own zoom.</summary>
    /// <param name="pos">The point that keeps its place on the screen.</param>
    public void SetLocalMapScale(float scaleDelta, Vector3 pos = default)
    {
        float scale = Scale + scaleDelta;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        LocalMapMove(-pos * scaleDelta);
    }

    /// <summary>Adds to the scale within the limits.</summary>
    public void UpdateLocalMapScale(float delta, Vector3 pointerPos) =>
        SetLocalMapScale(Math.Clamp(Scale + delta, MapScaleMin, MapScaleMax) - Scale, pointerPos);

    /// <summary>The player's zoom, about the point under the pointer.</summary>
    /// <returns>True for a zoom outward when the map is at its smallest.</returns>
    public bool UpdateLocalMapScaleUseToShowScaleEff(float delta, Vector2 pointerPos)
    {
        if (delta < 0 && Scale <= MapScaleMin + ScaleTolerance)
            return true;

        // A glide reckons from where it began, and would drag the point away again.
        StopTask(_glide);
        UpdateLocalMapScale(delta * ScalePerPixel, PointUnder(pointerPos));
        return false;
    }

    /// <summary>Dives towards a location, and calls back on the way, when it is time for the panel to fade in.</summary>
    public void UpdateLocalMapScaleUseToShowStage(
        float targetScale, float duration, Vector3 stayPos, ZrCallBackVoid? finishCallBack)
    {
        StopMoving();
        _saved ??= (Scale, Transform.LocalPosition);
        _zoom = Tween.Between(Scale, targetScale, duration, scale =>
        {
            SetLocalMapScale(scale - Scale, stayPos);
            if (scale <= StageShowsAtScale || finishCallBack is not { } show)
                return;
            finishCallBack = null;
            show();
        }).WithEase(Ease.InCubic).WithTarget(this);
    }

    public void RevertMapScaleAndPos()
    {
        if (_saved is not var (scale, position))
            return;
        _saved = null;
        _zoom?.Kill();
        SetLocalMapScale(scale - Scale);
        PlaceAt(position);
    }

    /// <summary>Travels until that point is in the middle of the screen.</summary>
    public void LocateToTargetPos(Vector3 targetPos, ZrCallBackVoid? finishCallBack)
    {
        StopMoving();
        var end = CheckMapBoundary(-targetPos * Scale);
        if (Vector3.Abs(end - Transform.LocalPosition) is { X: < 1, Y: < 1 })
            finishCallBack?.Invoke();
        else
            _travel = Tween.To(() => Transform.LocalPosition, PlaceAt, end, LocateSeconds)
                .WithTarget(this).OnComplete(() => finishCallBack?.Invoke());
    }

    private void StopMoving()
    {
        StopTask(_glide);
        _travel?.Kill();
        _zoom?.Kill();
    }

    private void PlaceAt(Vector3 position)
    {
        Transform.LocalPosition = CheckMapBoundary(position);
        _mapCtrl.UpdateShowIcon();
    }
}
