namespace Arvenhold.Engine;

public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class AlignmentExtensions
{
    /// <summary>The share of spare room that lies to the left (x) and above (y): 0, 0.5 or 1.</summary>
    public static Vector2 Shares(this Alignment alignment) => new((int)alignment % 3 * 0.5f, (int)alignment / 3 * 0.5f);
}
