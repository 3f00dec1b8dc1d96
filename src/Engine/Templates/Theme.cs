/*
 * Gathers the colours and styles of the XML files in "Theme" into two tables, one entry at a time.
 * The constructor checks while it reads, so a bad or repeated entry throws before any lookup. The
 * static members go through the one instance that World.Single supplies, and Color consults the
 * table only for names.
 */
using System.Xml.Linq;

namespace Arvenhold.Engine;

/// <summary>The named colours and styles of the files in the folder "Theme".</summary>
public sealed class Theme
{
    /// <summary>
    /// These names stand in the table before the files are read, so a file that defines "white"
    /// again is refused as a repeat.
    /// </summary>
    private readonly Dictionary<string, Color> _colors = new()
    {
        ["white"] = Engine.Color.White,
        ["black"] = Engine.Color.Black,
        ["clear"] = Engine.Color.Clear,
    };

    private readonly Dictionary<string, XElement> _styles = [];

    private Theme()
    {
        foreach (var entry in Assets.ListFiles("Theme", "*.xml").SelectMany(file => file.ReadXml().Elements()))
        {
            string name = entry.Attribute("name")?.Value ?? throw new TemplateException(entry, "This needs a name.");
            // A colour whose value is not hex falls to the last arm and throws. Styles and colours
            // have separate tables, so one of each may share a name.
            bool isNew = entry.Name.LocalName switch
            {
                "style" => _styles.TryAdd(name, entry),
                "color" when Engine.Color.TryParseHex(entry.Attribute("value")?.Value, out var color) =>
                    _colors.TryAdd(name, color),
                _ => throw new TemplateException(entry, "A theme holds <style> and <color value=\"#RRGGBB\">."),
            };
            if (!isNew)
                throw new TemplateException(entry, $"The theme already has \"{name}\".");
        }
    }

    public static IReadOnlyDictionary<string, Color> Colors => World.Single<Theme>()._colors;

    public static IReadOnlyCollection<string> StyleNames => World.Single<Theme>()._styles.Keys;

    /// <summary>Reads "brass", "#E0A83E" or "#E0A83E80", each with an optional alpha ("brass/0.5"), or "r,g,b[,a]".</summary>
    public static Color Color(string text)
    {
        if (text.Split('/') is [var opaque, var alpha])
            return Color(opaque).WithAlpha(float.Parse(alpha));
        // Hex comes first, so a theme name that also reads as hex is never looked up.
        if (Engine.Color.TryParseHex(text, out var color) || Colors.TryGetValue(text, out color))
            return color;
        return text.Split(',') is [var r, var g, var b, .. var rest]
            ? new Color(float.Parse(r), float.Parse(g), float.Parse(b), rest is [var a] ? float.Parse(a) : 1)
            : throw new FormatException($"The theme has no colour \"{text}\".");
    }

    internal static XElement? Style(string name) => World.Single<Theme>()._styles.GetValueOrDefault(name);
}
