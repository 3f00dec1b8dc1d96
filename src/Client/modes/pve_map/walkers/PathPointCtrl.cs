namespace Arvenhold.Client.Modes;

/// <summary>A dot that a walking tag leaves behind, and that fades.</summary>
public sealed class PathPointCtrl : Component
{
    private const float FadeSeconds = 2;

    public Image Point = null!;
    public Color PointShowColor = Color.White;

    private Action<PathPointCtrl> _finishCallBack = null!;
    private float _age;

    public static PathPointCtrl GetPathPoint(SceneObject parent, Action<PathPointCtrl> finishCallBack)
    {
        var point = LogicUtils.AddChild<PathPointCtrl>(parent, PVEMap.Templates + "PathPoint")!;
        point.Point.SetNativeSize();
        point._finishCallBack = finishCallBack;
        return point;
    }

    public void Init()
    {
        Point.Color = PointShowColor;
        _age = 0;
        SceneObject.Active = true;
    }

    // Dozens are dropped each second, so they count their own time rather than make a tween each.
    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        Point.Alpha = PointShowColor.A * Math.Max(0, 1 - _age / FadeSeconds);
        if (_age < FadeSeconds)
            return;
        SceneObject.Active = false;
        _finishCallBack(this);
    }
}
