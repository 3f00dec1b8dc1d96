/*
 * Adds soft sprites of light and shade, in which one colour varies mainly in opacity. Each is
 * painted in place by AddTo.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Interface;

/// <summary>Light and shade. Lights are white, to be tinted.</summary>
internal static class Lights
{
    public static void AddTo(Atlas atlas)
    {
        // The box keeps 32 units from the edges so that its blur can fade out inside the picture.
        // Borders of 68 leave 8 units to stretch.
        atlas.Add("shadow", new Picture(144, 144).Fill(Box(32, 32, 80, 80, 12), Black, 11), 68);
        atlas.Add("halo", new Picture(144, 144).Fill(Box(32, 32, 80, 80, 12), White, 11), 68);
        atlas.Add("glow", new Picture(128, 128).Fill(Circle(64, 64, 64), Ink.Light(White)));
        atlas.Add("spark", new Picture(64, 64).Sparkle(32, 32, 31));
        atlas.Add("rays", new Picture(256, 256).Rays(128, 128, 128, 20, White)
            .Fill(Circle(128, 128, 80), Ink.Light(White.Fade(0.8f))));
        atlas.Add("fade", new Picture(8, 128).Fill(Box(0, 0, 8, 128), Ink.Down(White.Fade(0), White.Fade(0.35f), White)));
        atlas.Add("band", new Picture(256, 8)
            .Fill(Box(0, 0, 256, 8), Ink.Across(White.Fade(0), White, White, White, White.Fade(0))));
        // The oval is larger than the picture, so no corner stays clear. The lower corners lie
        // about 0.91 of the way out, just short of full black.
        atlas.Add("vignette", new Picture(192, 108).Fill(Oval(96, 50, 150, 90),
            Ink.Outward(Black.Fade(0), Black.Fade(0), Black.Fade(0.05f), Black.Fade(0.3f), Black.Fade(0.7f), Black)));
    }
}
