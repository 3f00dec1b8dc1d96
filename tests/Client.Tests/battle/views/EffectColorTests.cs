/*
 * Parses the effect XML files and fails with a list of the particle start and end colours that
 * could be taken for a side's red or blue, skipping paths that contain /Crystal/.
 */
using System.Xml.Linq;

namespace Arvenhold.Client.Tests;

public sealed class EffectColorTests : WorldTest
{
    private const string Effects = "BuildOut/Art/Effect";

    /// <summary>
    /// Only a crystal's own effects have a side. What lands on any unit must not seem to belong to the other one.
    /// </summary>
    [Fact]
    public void No_effect_is_painted_in_the_blue_or_red_of_a_side()
    {
        var faults =
            from template in Assets.ListFiles(Effects, "*.xml", recursive: true)
            where !template.Path.Contains("/Crystal/")
            from color in XDocument.Parse(template.ReadText()).Descendants("ParticleSystem").Attributes()
            where color.Name.LocalName is "StartColor" or "EndColor" && IsOfASide(Theme.Color(color.Value))
            select $"{template.Path}: {color}";
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    private static bool IsOfASide(Color color)
    {
        float most = Math.Max(color.R, Math.Max(color.G, color.B)), range = most - Math.Min(color.R, Math.Min(color.G, color.B));
        // Dim or nearly grey colours pass here, which also keeps range above zero for the division
        // below.
        if (most < 0.45f || range < most * 0.25f)
            return false;
        bool isRed = color.R == most && Math.Abs(color.G - color.B) < range / 4 && range > most * 0.45f;
        // This is the hue in sixths of the colour circle, where 3 is cyan and 4 pure blue: (0.2,
        // 0.5, 1) gives -0.3 / 0.8 + 4 = 3.625 and counts as blue.
        bool isBlue = color.B == most && color.G >= color.R && (color.R - color.G) / range + 4 is > 3.2f and < 3.95f;
        return isRed || isBlue;
    }
}
