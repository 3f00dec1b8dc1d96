/*
 * Adds an upright line from a template and slides it along its parent's x axis. Init and pointer
 * drags both set the position, then invoke the callback, which may move the line again and fill in
 * the marker and figures. SetPositionX alone raises nothing, so the callback can call it without
 * recursion.
 */
namespace Arvenhold.Client.UI;

/// <summary>A chart's upright line, which is dragged sideways, with a marker and a box of figures. For scripts only.</summary>
public sealed class UICoordinateIndicator : UIComponent, IDragHandler
{
    public const float InfoWidth = 160, InfoHeight = 80;

    private const string TemplatePath = "BuildIn/Templates/CoordinateIndicator.template";

    public Image indicatorLine = null!, imgPoint = null!, textBg = null!;
    public Text textInfo = null!;

    private OnIndicatorDrag? _onDrag;

    public delegate void OnIndicatorDrag(UICoordinateIndicator indicator, Vector3 localPosition);

    public static UICoordinateIndicator Show(SceneObject goParent, float height, Vector3 localPos, OnIndicatorDrag? onDrag)
    {
        var indicator = LogicUtils.AddChild<UICoordinateIndicator>(goParent, TemplatePath)!;
        indicator.Init(height, localPos, onDrag);
        return indicator;
    }

    public void Init(float height, Vector3 localPos, OnIndicatorDrag? onDrag)
    {
        _onDrag = onDrag;
        indicatorLine.Rect.Height = height;
        SetInfo("", InfoWidth, InfoHeight);
        SetPositionX(localPos);
        // Comes last so that the callback can replace the empty text and the position. It runs
        // before Show returns, so the callback must use its indicator argument.
        TriggerDrag();
    }

    public void SetInfo(string info, float width, float height)
    {
        textInfo.SetText(info);
        // Pivot (1, 0) is the lower right corner, so a larger box grows left and up.
        textBg.Rect.Pivot = Vector2.UnitX;
        textBg.Rect.Size = new Vector2(width, height);
        textBg.Transform.LocalPosition = new Vector3(-15, 15, 0);
    }

    public void SetPositionX(Vector3 localPosition) => Transform.LocalPosition = new Vector3(localPosition.X, 0, 0);

    public void TriggerDrag() => _onDrag?.Invoke(this, Transform.LocalPosition);

    public void SetLineColor(Color color) => indicatorLine.Color = color;

    /// <param name="localPosition">In the space of the indicator's parent.</param>
    public void SetPoint(Vector3 localPosition) => imgPoint.Transform.Position = Transform.Parent!.PointToWorld(localPosition);

    public void DestroyThis() => SceneObject.DestroyNow();

    public void OnDrag(PointerEventData eventData)
    {
        if (!Rect.ScreenToLocal(eventData.position, eventData.pressEventCamera, out var pointer))
            return;
        // The pointer is measured from the indicator itself, hence the sum: at x 100, a pointer at
        // 12 gives 112.
        SetPositionX(Transform.LocalPosition + pointer.WithZ(0));
        TriggerDrag();
    }
}
