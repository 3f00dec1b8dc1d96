using System.Globalization;

namespace Arvenhold.Client.Core;

/// <summary>For scripts only.</summary>
public static class ZrUtilColor
{
    /// <summary>Reads "#RRGGBB"; anything else is transparent black.</summary>
    public static Color GetColorFromHexWithoutAlpha(string? hexColor) =>
        TryRead(hexColor, 6, out var rgb) ? FromRgba(rgb << 8 | 0xFF) : new Color(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBBAA"; anything else is white.</summary>
    public static Color HexStringToColorRGBA(string? hexColor) =>
        TryRead(hexColor, 8, out var rgba) ? FromRgba(rgba) : Color.White;

    private static bool TryRead(string? text, int digits, out uint value)
    {
        value = 0;
        return text is ['#', ..] && text.Length == digits + 1
            && uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, null, out value);
    }

    private static Color FromRgba(uint value) =>
        new((value >> 24) / 255f, (value >> 16 & 0xFF) / 255f, (value >> 8 & 0xFF) / 255f, (value & 0xFF) / 255f);
}
