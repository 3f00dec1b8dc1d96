namespace Arvenhold.Client.UI;

/// <summary>
/// A picture that catches the pointer only inside the polygon collider beside it, or everywhere without one.
/// For scripts only.
/// </summary>
public sealed class UIPolygon : RawImage, IHitFilter
{
    private PolygonCollider2D? _outline;

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) =>
        _outline == null || (Rect.ScreenToLocal(screenPoint, camera, out var point) && _Contains(_outline.Points, point));

    /// <summary>By the even-odd rule: the left and bottom edges are inside, the right and top ones outside.</summary>
    public static bool _Contains(Vector2[] pVertexs, Vector2 pPoint) => PolygonCollider2D.Encloses(pVertexs, pPoint);

    protected override void OnStart()
    {
        base.OnStart();
        _outline = SceneObject.Get<PolygonCollider2D>();
        _outline?.Enabled = false;
    }
}
