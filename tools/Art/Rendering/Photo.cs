/*
 * Holds a picture as one Vector4 of light per pixel, with the colour already multiplied by the
 * coverage in W, and finishes it. Defocused, Bloomed and Vignetted leave this picture as it is and
 * return a new one, so they can be chained. The exports go through ToBitmap, where Develop turns
 * light into eight-bit colour. Loops that fill a picture run on up to three threads and rely on no
 * two of them writing the same pixel.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;

namespace Arvenhold.Art.Rendering;

/// <summary>A picture in linear, premultiplied light, and the darkroom work that turns it into a file.</summary>
public sealed class Photo(int width, int height)
{
    private const int DefocusTaps = 40;

    private static readonly ParallelOptions FewThreads = new() { MaxDegreeOfParallelism = 3 };

    private static readonly Vector2[] Disc = [.. Enumerable.Range(0, DefocusTaps)
        .Select(i => new Vector2(MathF.Cos(i * 2.399963f), MathF.Sin(i * 2.399963f)) * MathF.Sqrt((i + .5f) / DefocusTaps))];

    private readonly Vector4[] _pixels = new Vector4[width * height];

    /// <summary>
    /// Coordinates beyond the edge land on the nearest edge pixel, so blurs may read past the
    /// border. A write out there would overwrite that edge pixel.
    /// </summary>
    public ref Vector4 this[int x, int y] => ref _pixels[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)];

    public byte[] ToPng()
    {
        using var bitmap = ToBitmap();
        return ImageFile.Png(bitmap);
    }

    /// <summary>For a large cut-out, at an eighth of a PNG's size.</summary>
    public byte[] ToWebp()
    {
        using var bitmap = ToBitmap();
        return ImageFile.Webp(bitmap, quality: 90);
    }

    /// <summary>The best JPEG that fits the size.</summary>
    public byte[] ToJpeg(int mostKilobytes)
    {
        using var bitmap = ToBitmap();
        // Tries 93, 91 and so on down to 49, which is returned even if it is still too big, so the
        // limit is a goal and not a promise.
        for (int quality = 93; ; quality -= 2)
        {
            byte[] file = ImageFile.Jpeg(bitmap, quality, fineColor: height < 720);
            if (file.Length <= mostKilobytes * 1000 || quality < 50)
                return file;
        }
    }

    /// <summary>So many whole rows, from the one given down.</summary>
    public Photo Rows(int first, int count)
    {
        var strip = new Photo(width, count);
        ForEachPixel(width, count, (x, y) => strip[x, y] = this[x, first + y]);
        return strip;
    }

    internal static void ForEachPixel(int width, int height, Action<int, int> work) => Parallel.For(0, height, FewThreads, y =>
    {
        for (int x = 0; x < width; x++)
            work(x, y);
    });

    /// <summary>Blurs each pixel by its own radius, without smearing sharper things in front of it.</summary>
    internal Photo Defocused(float[] radii) => Map((x, y) =>
    {
        float radius = Math.Abs(radii[y * width + x]);
        if (radius < .6f)
            return this[x, y];
        var (sum, count) = (this[x, y], 1);
        foreach (var tap in Disc)
        {
            int u = Math.Clamp(x + (int)MathF.Round(tap.X * radius), 0, width - 1);
            int v = Math.Clamp(y + (int)MathF.Round(tap.Y * radius), 0, height - 1);
            // A neighbour counts if its own blur nearly reaches this pixel, or if its signed
            // radius is larger. With a radius of 10, a tap of length .5 lies 5 pixels off and
            // needs a blur of at least 4.5. This keeps a sharp foreground out of the blur behind
            // it.
            if (Math.Abs(radii[v * width + u]) >= tap.Length() * radius * .9f || radii[v * width + u] > radii[y * width + x])
                (sum, count) = (sum + this[u, v], count + 1);
        }
        return sum / count;
    });

    /// <summary>Lets what is brighter than white spill over its surroundings.</summary>
    internal Photo Bloomed()
    {
        var bright = Map((x, y) => this[x, y] * Math.Clamp(Peak(this[x, y]) - 1.15f, 0, 1));
        var near = bright.Blurred(Math.Max(1, height / 130));
        var far = near.Blurred(Math.Max(2, height / 28));
        return Map((x, y) =>
        {
            var glow = near[x, y] * .22f + far[x, y] * .5f;
            float cover = this[x, y].W;
            // Glow also adds coverage, or it would be lost around a cut-out: a cover of .5 under a
            // glow of .4 becomes .5 + .5 * .4 = .7.
            return (this[x, y] + glow) with { W = cover + (1 - cover) * Math.Min(Peak(glow), 1) };
        });
    }

    internal Photo Vignetted(float strength) => Map((x, y) =>
    {
        float far = new Vector2(2f * x / width - 1, 2f * y / height - 1).LengthSquared() / 2;
        return this[x, y] * new Vector4(new Vector3(1 - strength * far * (2 - far) * MathF.Sqrt(far)), 1);
    });

    /// <summary>
    /// Three box blurs come close to a Gaussian. Streaked swaps rows and columns, so the second
    /// call blurs the other direction and turns the picture back.
    /// </summary>
    private Photo Blurred(int radius) => Enumerable.Range(0, 3)
        .Aggregate(this, (photo, _) => photo.Streaked(radius).Streaked(radius));

    /// <summary>A running average along the rows, written out with rows and columns swapped.</summary>
    private Photo Streaked(int radius)
    {
        var turned = new Photo(height, width);
        Parallel.For(0, height, FewThreads, y =>
        {
            var sum = Vector4.Zero;
            for (int x = -radius; x <= radius; x++)
                sum += this[x, y];
            for (int x = 0; x < width; x++)
            {
                // Adding and subtracting floats can leave the sum just below zero, and Develop
                // could not raise that to a fractional power.
                turned[y, x] = Vector4.Max(sum, Vector4.Zero) / (2 * radius + 1);
                sum += this[x + radius + 1, y] - this[x - radius, y];
            }
        });
        return turned;
    }

    private Photo Map(Func<int, int, Vector4> pixelAt)
    {
        var result = new Photo(width, height);
        ForEachPixel(width, height, (x, y) => result[x, y] = pixelAt(x, y));
        return result;
    }

    private SKBitmap ToBitmap() =>
        new(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul) { Pixels = [.. _pixels.Select(Develop)] };

    private static float Peak(Vector4 light) => Math.Max(light.X, Math.Max(light.Y, light.Z));

    /// <summary>Rolls the highlights off toward white and leaves the colours below them as they are.</summary>
    private static SKColor Develop(Vector4 light)
    {
        if (light.W < .004f)
            return SKColors.Empty;
        light = (light / light.W) with { W = light.W };
        // Strong light adds a little to each channel, so a saturated highlight pales toward white:
        // a peak of 3.3 adds .12.
        float burn = Math.Max(Peak(light) - 1.3f, 0) * .06f;
        byte Channel(float value)
        {
            value += burn;
            // A value of 1.15 rolls off to about .89 and is stored as 242. However bright the
            // light, the result stays at or below 1, so the byte can't overflow.
            float rolled = value < .55f ? value : .55f + .45f * MathF.Tanh((value - .55f) / .6f);
            return (byte)(MathF.Pow(rolled, 1 / 2.2f) * 255 + .5f);
        }
        return new SKColor(Channel(light.X), Channel(light.Y), Channel(light.Z), (byte)(Math.Min(light.W, 1) * 255 + .5f));
    }
}
