namespace Arvenhold.Client.UI;

/// <summary>For scripts only.</summary>
public sealed partial class ZrUtilCoordinate
{
    /// <summary>A point of the data. Only x and y are drawn.</summary>
    public readonly record struct Vector3d(double x, double y, double z = 0);

    /// <param name="points">The chart keeps this very list, and changes it when points are added.</param>
    public sealed record CoordinateData(List<Vector3d> points, Color color);

    /// <summary>One line: its points, and the scaling by which they were last drawn.</summary>
    private sealed class Series(List<Vector3d> points, ZrUtilLine line)
    {
        private List<Vector3d> pointsSortX = [];
        private double xBegin, yBegin;

        /// <summary>Data units in one unit of the plot; 0 when all points agree.</summary>
        private double xRatio, yRatio;

        public ZrUtilLine Line => line;

        public void Append(List<Vector3d> newPoints)
        {
            // The caller may hand in the very list that is kept here.
            Vector3d[] batch = [.. newPoints];
            points.RemoveRange(0, Math.Min(batch.Length, points.Count));
            points.AddRange(batch);
        }

        /// <returns>Where the rightmost point lies.</returns>
        public Vector3 Draw(Vector2 plot)
        {
            if (points.Count == 0)
                points.Add(default);

            pointsSortX = [.. points.OrderBy(point => point.x)];
            xBegin = pointsSortX[0].x;
            yBegin = points.Min(point => point.y);
            xRatio = (pointsSortX[^1].x - xBegin) / plot.X;
            yRatio = (points.Max(point => point.y) - yBegin) / plot.Y;
            line.RefreshPositions([.. pointsSortX.Select(PositionOf)]);
            return PositionOf(pointsSortX[^1]);
        }

        public Vector3 PositionOf(Vector3d point) => new(Scaled(point.x - xBegin, xRatio), Scaled(point.y - yBegin, yRatio), 0);

        /// <summary>Of two that are equally near, the left one.</summary>
        public Vector3d getPointByX(float x) => pointsSortX.MinBy(point => Math.Abs(point.x - (x * xRatio + xBegin)));

        private static float Scaled(double value, double ratio) => ratio == 0 ? 0 : (float)(value / ratio);
    }
}
