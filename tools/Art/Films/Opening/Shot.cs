using SkiaSharp;

namespace Arvenhold.Art.Films.Opening;

/// <summary>A stretch of the film between two cuts.</summary>
public abstract class Shot(double start)
{
    public double Start => start;

    /// <param name="time">Seconds since the film began; it runs a little past the next cut, for the dissolve.</param>
    public abstract void Draw(SKCanvas canvas, Plates plates, double time);
}
