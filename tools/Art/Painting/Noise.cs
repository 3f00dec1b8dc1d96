namespace Arvenhold.Art.Painting;

/// <summary>Irregularity that is the same on every run.</summary>
public static class Noise
{
    /// <summary>Smooth hills about one unit wide, from -1 to 1.</summary>
    public static float At(float x, float y)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float across = Ease(x - column), down = Ease(y - row);
        return float.Lerp(
            float.Lerp(Pick(column, row), Pick(column + 1, row), across),
            float.Lerp(Pick(column, row + 1), Pick(column + 1, row + 1), across), down);
    }

    /// <summary>A value from -1 to 1 that has nothing to do with its neighbours'.</summary>
    public static float Pick(int x, int y = 0)
    {
        uint hash = (uint)x * 374761393u + (uint)y * 668265263u + 1013904223u;
        hash = (hash ^ (hash >> 13)) * 1274126177u;
        return ((hash ^ (hash >> 16)) & 0xFFFF) / 32767.5f - 1;
    }

    private static float Ease(float t) => t * t * (3 - 2 * t);
}
