/*
 * Writes two fallback pictures straight to the asset folder, without an atlas. The picture is a
 * JPEG, which has no transparency, so Compass first fills its whole area. The token is a PNG and
 * stays clear around its disc.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Interface;

public sealed class PlaceholderWorkshop : Workshop
{
    public override string Name => "placeholders";

    public override string Summary => "what is shown for a picture or an icon that the client does not know";

    public override void Make(AssetFolder assets)
    {
        assets.Write("Placeholders/picture.jpg", Compass(384).ToJpeg());
        assets.Write("Placeholders/token.png", new Picture(128, 128)
            .Plaque(Circle(64, 62, 54), Material.Brass, Material.Enamel(Second), 7)
            .Solid(Text("?", 64, 62, 80), Material.Ivory, 3).ToCompactPng());
    }

    private static Picture Compass(float side)
    {
        var p = new Picture(side, side);
        // Lengths are in hundredths of the side, so the drawing scales with it: at 384 a unit is
        // 3.84 and the star's 30 units are 115.2.
        float x = side / 2, y = side * 0.46f, unit = side / 100;
        return p.Fill(p.Area(), Ink.Down(Panel, Night)).Fill(Circle(x, y, 60 * unit), Ink.Light(Lantern.Fade(0.14f)))
            .Stroke(p.Area(4 * unit, 2 * unit), Edge.Fade(0.3f), 0.5f * unit)
            .Fill(Ring(x, y, 22 * unit, unit) + Star(x, y, 30 * unit, 6 * unit, 4), Edge.Fade(0.4f));
    }
}
