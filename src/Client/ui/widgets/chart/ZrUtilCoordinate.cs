using System.Globalization;

namespace Arvenhold.Client.UI;

/// <summary>
/// A line chart with an indicator that the player drags from point to point. Each line is scaled on its own to fill the plot,
/// whose lower left corner is the object's origin.
/// </summary>
public sealed partial class ZrUtilCoordinate : Component
{
    private const string DefaultTag = "default_tag";
    private const int AxisMargin = 10;

    private readonly OrderedDictionary<string, Series> _dicAllLines = [];
    private Vector2 _size;
    private OnCoordinateIndicatorDrag? _onDrag;
    private UICoordinateIndicator? _indicator;
    private Vector3 _lastPosition;

    /// <summary>Gets each line's point under the indicator, by its tag.</summary>
    public delegate void OnCoordinateIndicatorDrag(ZrUtilCoordinate chart, Dictionary<string, Vector3d> point);

    public static ZrUtilCoordinate? Show(SceneObject goParent, CoordinateData data, Vector3 anchorPosition,
        float width, float height, int depth, OnCoordinateIndicatorDrag? onDrag) =>
        Show(goParent, new Dictionary<string, CoordinateData> { [DefaultTag] = data },
            anchorPosition, width, height, depth, onDrag);

    /// <returns>None, with an error in the log, for a plot without width or height.</returns>
    public static ZrUtilCoordinate? Show(SceneObject goParent, Dictionary<string, CoordinateData> dicAllDatas,
        Vector3 anchorPosition, float width, float height, int depth, OnCoordinateIndicatorDrag? onDrag)
    {
        if (width == 0 || height == 0)
        {
            Log.Error("参数错误，坐标系宽高不能为0！");
            return null;
        }

        var goCoordinate = new SceneObject("Coordiate", goParent.Transform);
        goCoordinate.Add<UIRect>().SizeDelta = Vector2.Zero;
        goCoordinate.Transform.LocalPosition = anchorPosition;
        var chart = goCoordinate.Add<ZrUtilCoordinate>();
        chart.Init(dicAllDatas, width, height, showAxix: true, showIndicator: true, depth, onDrag);
        return chart;
    }

    /// <summary>Replaces whatever the chart showed.</summary>
    public void Init(Dictionary<string, CoordinateData> dicAllDatas, float width, float height, bool showAxix, bool showIndicator,
        int depth, OnCoordinateIndicatorDrag? onDrag)
    {
        Transform.DestroyAllChildren(immediate: true);
        _dicAllLines.Clear();
        _size = new Vector2(width, height);
        _onDrag = onDrag;
        _indicator = null;
        foreach (var (tag, data) in dicAllDatas)
        {
            var series = _dicAllLines[tag] = new Series(data.points, AddLine(tag, depth, data.color));
            _lastPosition = series.Draw(_size);
        }

        var corner = new Vector3(-AxisMargin, -AxisMargin, 0);
        if (showAxix)
        {
            AddLine("X", depth, Color.White, corner, corner.WithX(width + AxisMargin));
            AddLine("Y", depth, Color.White, corner, corner.WithY(height + AxisMargin));
        }
        if (showIndicator)
            _indicator = UICoordinateIndicator.Show(SceneObject, height, _lastPosition, OnIndicatorDrag);
    }

    /// <summary>
    /// As many of a line's oldest points make way as come. The drawing follows only while the indicator stands on the newest
    /// point, so that nothing moves under a player who is looking back.
    /// </summary>
    public void AddPoints(Dictionary<string, CoordinateData> dicAllPoints)
    {
        bool atLast = _indicator == null || IsIndicatorAtLast();
        foreach (var (tag, data) in dicAllPoints)
        {
            if (!_dicAllLines.TryGetValue(tag, out var series))
                continue;
            series.Append(data.points);
            if (!atLast)
                continue;
            _lastPosition = series.Draw(_size);
            _indicator.OrNull()?.SetPositionX(_lastPosition);
            _indicator.OrNull()?.TriggerDrag();
        }
    }

    public bool IsIndicatorAtLast() => _indicator != null && Math.Abs(_indicator.Transform.LocalPosition.X - _lastPosition.X) < 1;

    public void ShowLine(string tag, bool isShow) => _dicAllLines.GetValueOrDefault(tag)?.Line.SceneObject.Active = isShow;

    public void DestroyThis() => SceneObject.DestroyNow();

    private ZrUtilLine AddLine(string name, int depth, Color color, params Vector3[] positions)
    {
        var line = ZrUtilLine.Show(SceneObject, Vector3.Zero, depth, color, positions);
        line.SceneObject.Name += "_" + name;
        return line;
    }

    /// <summary>Snaps the indicator to the first line's nearest point.</summary>
    private void OnIndicatorDrag(UICoordinateIndicator indicator, Vector3 position)
    {
        _indicator = indicator;
        var points = _dicAllLines.ToDictionary(line => line.Key, line => line.Value.getPointByX(position.X));
        string info = "";
        if (_dicAllLines.Count > 0)
        {
            var (firstTag, first) = _dicAllLines.GetAt(0);
            var snapped = first.PositionOf(points[firstTag]);
            indicator.SetPositionX(snapped);
            indicator.SetPoint(snapped);
            indicator.SetLineColor(IsIndicatorAtLast() ? Color.Red : Color.White);
            info = $"x:{Number(points[firstTag].x)}" + string.Concat(points.Select(at => $"\n{at.Key}：{Number(at.Value.y)}"));
        }
        indicator.SetInfo(info, UICoordinateIndicator.InfoWidth, UICoordinateIndicator.InfoHeight);
        _onDrag?.Invoke(this, points);

        static string Number(double value) => value.ToString("G15", CultureInfo.InvariantCulture);
    }
}
