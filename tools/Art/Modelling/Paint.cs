namespace Arvenhold.Art.Modelling;

public enum Finish
{
    Matte,
    Metal,
    Glow,

    /// <summary>A grey that is multiplied by the colour of the figure's side.</summary>
    Team,

    /// <summary>Has its light painted on, and takes no other.</summary>
    Baked,
}

/// <summary>What a facet is painted with. A plain 0xRRGGBB converts to a matte paint.</summary>
/// <param name="Color">In linear light.</param>
public readonly record struct Paint(Vector3 Color, Finish Finish)
{
    public static implicit operator Paint(int rgb) => new(Linear(rgb), Finish.Matte);

    public static Paint operator *(Paint paint, double brightness) => paint with { Color = paint.Color * (float)brightness };

    public static Paint Metal(int rgb) => new(Linear(rgb), Finish.Metal);

    public static Paint Glow(int rgb) => new(Linear(rgb), Finish.Glow);

    private static Vector3 Linear(int rgb) => new(Decode(rgb >> 16), Decode(rgb >> 8), Decode(rgb));

    private static float Decode(int channel) => MathF.Pow((channel & 255) / 255f, 2.2f);
}
