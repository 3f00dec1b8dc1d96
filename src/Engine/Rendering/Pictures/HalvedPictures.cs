namespace Arvenhold.Engine;

/// <summary>
/// The halved copies by which a picture is drawn small. They are made beside the frames, because a software renderer would halt
/// the game for those of a large picture.
/// </summary>
internal static class HalvedPictures
{
    /// <summary>Every second byte of a pixel: two bytes are mixed at once, each with room above it.</summary>
    private const uint Half = 0x00FF00FF;

    /// <returns>Each from the one before, the largest first; fewer than asked for when one pixel is reached.</returns>
    public static PixelBuffer[] Make(PixelBuffer picture, int width, int height, int count)
    {
        var pixels = picture;
        var copies = new List<PixelBuffer>();
        for (; copies.Count < count && Math.Max(width, height) > 1; (width, height) = (Halve(width), Halve(height)))
            copies.Add(pixels = Shrink(pixels, width, height));
        GC.KeepAlive(picture);
        return [.. copies];
    }

    public static int Halve(int side) => Math.Max(side / 2, 1);

    /// <summary>Mixes the four pixels around each new one's centre: evenly, unless a side is odd.</summary>
    private static PixelBuffer Shrink(PixelBuffer pixels, int width, int height)
    {
        var columns = Neighbours(width);
        var shrunk = new PixelBuffer(Halve(width) * Halve(height) * 4);
        var from = pixels.Words;
        var to = shrunk.Words;
        var next = 0;
        foreach (var (top, bottom, share) in Neighbours(height))
        {
            var upper = from.Slice(top * width, width);
            var lower = from.Slice(bottom * width, width);
            foreach (var (left, right, part) in columns)
                to[next++] = Mix(Mix(upper[left], upper[right], part), Mix(lower[left], lower[right], part), share);
        }
        return shrunk;
    }

    /// <summary>For each pixel along the halved side, the two between which it lies, and the second one's share of 256.</summary>
    private static (int First, int Second, uint Share)[] Neighbours(int side)
    {
        var neighbours = new (int, int, uint)[Halve(side)];
        for (var i = 0; i < neighbours.Length; i++)
        {
            var centre = (i + 0.5f) * side / neighbours.Length - 0.5f;
            var first = (int)centre;
            neighbours[i] = (first, Math.Min(first + 1, side - 1), (uint)((centre - first) * 256));
        }
        return neighbours;
    }

    private static uint Mix(uint a, uint b, uint share)
    {
        const uint rounding = 0x00800080;
        var even = ((a & Half) * (256 - share) + (b & Half) * share + rounding) >> 8 & Half;
        var odd = ((a >> 8 & Half) * (256 - share) + (b >> 8 & Half) * share + rounding) & ~Half;
        return even | odd;
    }
}
