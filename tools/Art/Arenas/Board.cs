namespace Arvenhold.Art.Arenas;

/// <summary>The measures that every arena shares, in the battle's own units: x across the field, z from camp to camp.</summary>
internal static class Board
{
    /// <summary>How much a figure is enlarged on the field.</summary>
    public const double FigureScale = 8;

    public const float TableTop = -5;

    /// <summary>Half the field on which units walk, and one square of its turf.</summary>
    public static readonly Vector2 Field = new(85, 150), Cell = new(17, 15);

    /// <summary>The field with its verge. The camera looks from the least x, so nothing tall stands on that side.</summary>
    public static readonly Plot Turf = new(-90, 107, -163, 163);

    /// <summary>As far as any view of the camera reaches before the dark.</summary>
    public static readonly Plot Table = new(-230, 300, -400, 400);

    /// <summary>Where things stand in the quarter of positive x and z; the other three mirror it.</summary>
    public static readonly Vector2 Crystal = new(0, 120), Tower = new(42.5f, 82.5f), SideDen = new(60, 0), Crag = new(25.5f, 0);

    /// <summary>Where each of two allies has a crystal.</summary>
    public static readonly Vector2 AllysCrystal = new(42.5f, 126);

    public static readonly Vector3[] Lanterns = [new(58, TableTop, 183), new(58, TableTop, -183)];
}

/// <summary>A rectangle on the ground.</summary>
internal readonly record struct Plot(float MinX, float MaxX, float MinZ, float MaxZ)
{
    public Vector2 Size => new(MaxX - MinX, MaxZ - MinZ);

    public Vector2 Middle => new Vector2(MinX + MaxX, MinZ + MaxZ) / 2;

    /// <summary>The place that a point of its picture shows; shares run from the top left.</summary>
    public Vector2 At(float across, float down) => new(MinX + across * Size.X, MaxZ - down * Size.Y);
}
