using SkiaSharp;

namespace Arvenhold.Art.Painting;

/// <summary>An outline that never changes. Shapes are joined with +, cut with - and intersected with &amp;.</summary>
public sealed class Shape(SKPath path)
{
    private const float StrokePrecision = 16;

    private static readonly Lazy<SKTypeface> Serif = new(() => FindBold("Noto Serif", "fonts-noto-core"));
    private static readonly Lazy<SKTypeface> Plain = new(() => FindBold("Noto Sans CJK SC", "fonts-noto-cjk"));
    private static readonly Lazy<SKTypeface> Arabic = new(() => FindBold("Noto Sans Arabic", "fonts-noto-core"));

    public SKPath Path => path;

    public SKRect Bounds => path.TightBounds;

    /// <summary>From SVG path data, such as "M0 0 L10 0 Q10 10 0 10 Z".</summary>
    public static Shape Svg(string data) =>
        new(SKPath.ParseSvgPathData(data) ?? throw new FormatException($"Not a path: {data}"));

    /// <summary>SVG path data drawn with a round pen.</summary>
    public static Shape Line(string data, float width) => Svg(data).Stroke(width);

    public static Shape Box(float x, float y, float width, float height, float corner = 0) =>
        Build(builder => builder.AddRoundRect(SKRect.Create(x, y, width, height), corner, corner, SKPathDirection.Clockwise));

    public static Shape Circle(float x, float y, float radius) => Oval(x, y, radius, radius);

    public static Shape Oval(float x, float y, float radiusX, float radiusY) => Build(builder =>
        builder.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY), SKPathDirection.Clockwise));

    public static Shape Ring(float x, float y, float radius, float width) =>
        Circle(x, y, radius + width / 2) - Circle(x, y, radius - width / 2);

    public static Shape Polygon(params IEnumerable<SKPoint> corners) =>
        Build(builder => builder.AddPoly(corners.ToArray(), true));

    /// <summary>A regular polygon with one corner straight up.</summary>
    public static Shape Regular(float x, float y, float radius, int corners) =>
        Polygon(Enumerable.Range(0, corners).Select(i => Around(x, y, radius, 360f * i / corners)));

    public static Shape Star(float x, float y, float outer, float inner, int points = 5) =>
        Polygon(Enumerable.Range(0, points * 2).Select(i => Around(x, y, i % 2 == 0 ? outer : inner, 180f * i / points)));

    /// <summary>Lettering in the game's display face, its ink centred on the point.</summary>
    public static Shape Text(string text, float x, float y, float size) => Letter(Serif.Value, text, x, y, size);

    /// <summary>The same in the face of the game's own texts.</summary>
    public static Shape PlainText(string text, float x, float y, float size) => Letter(Plain.Value, text, x, y, size);

    public static Shape Union(IEnumerable<Shape> shapes) => shapes.Aggregate((all, next) => all + next);

    /// <summary>The point at an angle in degrees, clockwise from straight up.</summary>
    public static SKPoint Around(float x, float y, float radius, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new SKPoint(x + sin * radius, y - cos * radius);
    }

    public static Shape operator +(Shape a, Shape b) => a.Combine(b, SKPathOp.Union);

    public static Shape operator -(Shape a, Shape b) => a.Combine(b, SKPathOp.Difference);

    public static Shape operator &(Shape a, Shape b) => a.Combine(b, SKPathOp.Intersect);

    /// <summary>What a round pen of this width covers along the outline.</summary>
    public Shape Stroke(float width)
    {
        using var pen = new SKPaint
        {
            IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        return new Shape(pen.GetFillPath(path, StrokePrecision));
    }

    /// <summary>Wider by this much on all sides, with rounded corners; narrower when negative.</summary>
    public Shape Grow(float by) => by > 0 ? this + Stroke(by * 2) : this - Stroke(-by * 2);

    /// <summary>The band of this width just inside the outline.</summary>
    public Shape Rim(float width) => this & Stroke(width * 2);

    public Shape Move(float x, float y) => Transform(SKMatrix.CreateTranslation(x, y));

    public Shape Scale(float factor, float aroundX = 0, float aroundY = 0) =>
        Transform(SKMatrix.CreateScale(factor, factor, aroundX, aroundY));

    public Shape Rotate(float degrees, float aroundX, float aroundY) =>
        Transform(SKMatrix.CreateRotationDegrees(degrees, aroundX, aroundY));

    public Shape FlipX(float axis) => Transform(SKMatrix.CreateScale(-1, 1, axis, 0));

    public Shape FlipY(float axis) => Transform(SKMatrix.CreateScale(1, -1, 0, axis));

    /// <summary>Together with its mirror image in an upright axis.</summary>
    public Shape Mirrored(float axis) => this + FlipX(axis);

    /// <summary>Repeated evenly around a centre.</summary>
    public Shape Wheel(int count, float x, float y) =>
        Union(Enumerable.Range(0, count).Select(i => Rotate(360f * i / count, x, y)));

    /// <summary>Centred on the point and scaled until its longer side has this size.</summary>
    public Shape Fit(float x, float y, float size) =>
        Move(-Bounds.MidX, -Bounds.MidY).Scale(size / Math.Max(Bounds.Width, Bounds.Height)).Move(x, y);

    public Shape Transform(SKMatrix matrix)
    {
        var moved = new SKPath();
        path.Transform(in matrix, moved);
        return new Shape(moved);
    }

    /// <summary>Asked for by name, the system would hand out any other face in its place, and other art would result.</summary>
    private static SKTypeface FindBold(string family, string package)
    {
        using var faces = SKFontManager.Default.GetFontStyles(family);
        return faces.Any(face => face is { Weight: (int)SKFontStyleWeight.Bold, Slant: SKFontStyleSlant.Upright })
            ? faces.CreateTypeface(SKFontStyle.Bold)
            : throw new WorkshopException($"Lettering needs the font {family} Bold, which is not installed ({package}).");
    }

    private static Shape Letter(SKTypeface face, string text, float x, float y, float size)
    {
        if (text is [>= '\u0600' and <= '\u06FF', ..])
            face = Arabic.Value;
        using var font = new SKFont(face, size) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        var letters = new Shape(font.GetTextPath(text, SKPoint.Empty));
        return letters.Move(x - letters.Bounds.MidX, y - letters.Bounds.MidY);
    }

    private static Shape Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return new Shape(builder.Detach());
    }

    private Shape Combine(Shape other, SKPathOp operation)
    {
        // Skia gives up on some outlines that touch exactly; moving one by far less than a pixel parts them.
        var result = path.Op(other.Path, operation) ?? path.Op(other.Move(0.013f, 0.007f).Path, operation);
        return new Shape(result ?? throw new InvalidOperationException("These shapes cannot be combined."));
    }
}
