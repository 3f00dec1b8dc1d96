/*
 * Writes the logo and the icon as compact PNGs, both drawn by Logo, and a 1920 by 1080 backdrop as
 * a JPEG. Tent builds the backdrop from back to front: cloth, warm light, folds, the woven rose,
 * then a last glow and a darkening. That order matters, since each layer tints what already lies
 * below it.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

public sealed class LogoWorkshop : Workshop
{
    public override string Name => "logo";

    public override string Summary => "the logo, the window's icon and the night behind every screen";

    public override void Make(AssetFolder assets)
    {
        assets.Write("BuildIn/Textures/Logo.png", Logo.Whole().ToCompactPng());
        assets.Write("BuildIn/Textures/Icon.png", Logo.Icon().ToCompactPng());
        assets.Write("BuildIn/Textures/Night.jpg", Tent().ToJpeg(100));
    }

    /// <summary>The tent's cloth in the lantern's light, with a compass rose woven in.</summary>
    private static Picture Tent()
    {
        var p = new Picture(1920, 1080, 0.75f);
        p.Fill(p.Area(), Ink.Down(Panel, NightHigh, NightHigh.Mix(Night, 0.6f)))
            .Fill(Oval(960, -100, 1250, 1050), Ink.Light(Hex(0x6B4520).Fade(0.85f)));
        // Tops stand 95 apart and feet 170, so the folds fan out from the middle: i = 2 gives a
        // top at 1150 and a foot at 1300 before noise. The noise is picked by the fold's index.
        for (int i = -11; i <= 11; i++)
        {
            float top = 960 + i * 95, foot = 960 + i * 170 + Noise.Pick(i) * 50, width = 46 + Noise.Pick(i, 1) * 18;
            var fold = Polygon(new(top, -80), new(foot + width, 1160), new(foot - width, 1160));
            p.Glow(fold, Black.Fade(0.16f), 22).Glow(fold.Move(-60, 0), Hex(0x5B76AA).Fade(0.045f), 20);
        }
        // The larger star is cut out of the smaller, turned one, so that the smaller seems to pass
        // behind it.
        var rose = Ring(960, 560, 440, 3) + Ring(960, 560, 412, 1.5f) + Ring(960, 560, 250, 1.5f)
            + Svg("M959 120 h2 v28 h-2Z").Wheel(72, 960, 560)
            + Svg("M960 60 L1016 504 L960 560Z").Wheel(4, 960, 560) + Star(960, 560, 500, 80, 4).Stroke(2)
            + (Star(960, 560, 330, 70, 4).Rotate(45, 960, 560).Stroke(2) - Star(960, 560, 500, 80, 4));
        return p.Fill(rose, Ink.Down(Edge.Fade(0.06f), Edge.Fade(0.015f)))
            .Fill(Oval(960, -80, 620, 480), Ink.Light(Lantern.Deeper(0.6f).Fade(0.3f)))
            .Fill(Oval(960, 460, 1500, 1000), Ink.Outward(Black.Fade(0), Black.Fade(0), Black.Fade(0.2f), Black.Fade(0.6f)));
    }
}
