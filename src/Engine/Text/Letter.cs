namespace Arvenhold.Engine;

/// <summary>One character of a text, with what the tags made of it and the place that wrapping gave it.</summary>
internal struct Letter
{
    public int CodePoint;

    /// <summary>Where it begins in the string.</summary>
    public int Index;

    public float Size;
    public bool Bold;

    /// <summary>Set inside a colour tag.</summary>
    public Color? Color;

    public Sprite? Picture;

    /// <summary>At its full <see cref="Size"/>.</summary>
    public float Advance;

    /// <summary>From the beginning of its line.</summary>
    public float X;

    /// <summary>Set on shaped letters that are read from right to left.</summary>
    public bool IsReversed;

    public readonly bool IsSpace => CodePoint is ' ' or '\t' or 0x3000;

    /// <summary>Line ends, joiners, direction marks and variation selectors take no room and leave no ink.</summary>
    public readonly bool IsInvisible =>
        CodePoint is (< ' ' and not '\t') or (>= 0x7F and <= 0x9F) or (>= 0x200B and <= 0x200F) or (>= 0x2028 and <= 0x202E)
            or (>= 0x2060 and <= 0x206F) or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF;

    /// <summary>Hebrew, Arabic and their neighbours.</summary>
    public readonly bool IsReadFromRight =>
        CodePoint is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC);

    /// <summary>Arabic vowel signs and the like, which ride on a letter.</summary>
    public readonly bool IsSign => CodePoint is (>= 0x64B and <= 0x65F) or 0x670;

    /// <summary>Chinese, Japanese and Korean: squares that a line may break between.</summary>
    public readonly bool IsSquare =>
        CodePoint is (>= 0x2E80 and <= 0xD7AF) or (>= 0xF900 and <= 0xFAFF) or (>= 0xFF00 and <= 0xFFEF) or >= 0x1F000;
}
