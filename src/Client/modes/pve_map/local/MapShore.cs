namespace Arvenhold.Client.Modes;

/// <summary>
/// Where the local map's land ends, so that nobody walks on water. The workshop "map" writes it beside the ground that it paints.
/// </summary>
public sealed class MapShore : Component
{
    /// <summary>How far from the water the figures keep.</summary>
    private const float Margin = 40;

    /// <summary>Outlines as "x,y;x,y", round a middle from which all of their points can be seen.</summary>
    public string Coast = "", Lake = "";

    private Outline _coast = null!, _lake = null!;

    /// <summary>The point itself, or else the nearest on the way to the middle of the land, or away from that of the lake.</summary>
    public Vector3 KeepDry(Vector3 point)
    {
        var dry = _lake.At(point.XY, Math.Max, Margin);
        return _coast.At(dry, Math.Min, -Margin).WithZ(point.Z);
    }

    protected override void OnAwake() => (_coast, _lake) = (new Outline(Coast), new Outline(Lake));

    private sealed class Outline
    {
        private readonly (float Bearing, float Reach)[] _points;
        private readonly Vector2 _middle;

        public Outline(string written)
        {
            var points = written.Split(';').Select(point => LogicUtils.Vector3FromOriginString(point + ",0").XY).ToList();
            _middle = points.Aggregate((sum, point) => sum + point) / points.Count;
            _points = [.. points.Select(point => (BearingOf(point - _middle), Vector2.Distance(point, _middle))).Order()];
        }

        /// <summary>Moves the point along its bearing until its distance from the middle satisfies the limit.</summary>
        public Vector2 At(Vector2 point, Func<float, float, float> limit, float margin)
        {
            var offset = point - _middle;
            float distance = offset.Length();
            return distance == 0 ? point : _middle + offset / distance * limit(distance, ReachAt(BearingOf(offset)) + margin);
        }

        private static float BearingOf(Vector2 offset) => MathF.Atan2(offset.Y, offset.X);

        private float ReachAt(float bearing)
        {
            int next = 0;
            while (next < _points.Length && _points[next].Bearing <= bearing)
                next++;
            var (after, before) = (_points[next % _points.Length], _points[next > 0 ? next - 1 : ^1]);
            float Turn(float angle) => (angle + MathF.Tau) % MathF.Tau;
            float share = Turn(bearing - before.Bearing) / Turn(after.Bearing - before.Bearing);
            return float.Lerp(before.Reach, after.Reach, Math.Clamp(share, 0, 1));
        }
    }
}
