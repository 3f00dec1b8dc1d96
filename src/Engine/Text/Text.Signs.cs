namespace Arvenhold.Engine;

public partial class Text
{
    /// <summary>
    /// How far an Arabic vowel sign moves to lie over or under the middle of its letter, clear of the letter's ink and of
    /// the signs that are nearer to it. Fonts leave that to whoever lays out the text.
    /// </summary>
    private Vector2 OffsetOfSign(ReadOnlySpan<Letter> letters, int sign, float shrink)
    {
        int carrier = sign - 1;
        while (carrier >= 0 && letters[carrier].IsSign)
            carrier--;
        if (carrier < 0)
            return Vector2.Zero;

        var (ink, taken) = (InkOf(letters[sign], shrink), InkOf(letters[carrier], shrink));
        float x = letters[carrier].X - letters[sign].X + taken.Center.X - ink.Center.X;
        var (top, bottom) = (taken.Max.Y, taken.Min.Y);
        for (int nearer = carrier + 1; nearer < sign; nearer++)
        {
            var other = InkOf(letters[nearer], shrink);
            if (other.Center.Y > 0)
                top = Math.Max(top, other.Min.Y) + other.Size.Y;
            else
                bottom = Math.Min(bottom, other.Max.Y) - other.Size.Y;
        }
        return new Vector2(x, ink.Center.Y > 0 ? Math.Max(top - ink.Min.Y, 0) : Math.Min(bottom - ink.Max.Y, 0));
    }

    /// <summary>What a letter covers, from its pen on the baseline.</summary>
    private Rect InkOf(in Letter letter, float shrink)
    {
        float size = letter.Size * shrink, scale = RasterScaleOf(size);
        var box = GlyphAtlas.Current.Get(letter.CodePoint, letter.Bold, size * scale, phase: 0).Box;
        return new Rect(box.Min / scale, box.Size / scale);
    }
}
