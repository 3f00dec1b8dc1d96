/*
 * Draws the closing shot from back to front: the table under a slowing zoom, its shading and
 * embers, then rays, light, sparks and logo, which rise as one group. The curves at the top of
 * Draw drive most of it. By Rest they have reached their final values and the added light is gone,
 * so the last .3 seconds hold a still picture.
 */
using SkiaSharp;
using static Arvenhold.Art.Films.Opening.Cues;
using static Arvenhold.Art.Films.Opening.Layers;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.Films.Opening;

/// <summary>
/// The whole table, and the logo rising over it. It comes to rest as the theme's "war-table" and "title-logo" draw them, so
/// that the login screen takes over without a cut: change it with them.
/// </summary>
public sealed class TitleShot() : Shot(Table)
{
    private const string Controls = "BuildIn/Sprite/Controls/";
    private const double Rest = End - .3;

    private static readonly SKRect LogoPlace = SKRect.Create(520, 8, 880, 440), Foot = new(0, 660, 1920, 1080);
    /// <summary>
    /// Static fields are set in the order they are written, so Heart must stay below LogoPlace or
    /// it would be (0, 0).
    /// </summary>
    private static readonly SKPoint Heart = new(LogoPlace.MidX, LogoPlace.MidY);

    public override void Draw(SKCanvas canvas, Plates plates, double time)
    {
        float near = 1 - Settle(time, Table, Rest), risen = Settle(time, Logo - .7, Logo + .5), burst = Pulse(time, Logo, 1.2);
        // Rises into the logo's moment and dies by Rest; the rays go on turning, but at strength 0
        // this no longer shows.
        float shine = Smooth(time, Logo - .7, Logo) * (1 - Smooth(time, Logo + .3, Rest));

        canvas.Save();
        canvas.Zoom(1 + .62f * near, new SKPoint(Screen.MidX, 760));
        canvas.Still(plates.Asset("BuildIn/Textures/WarTable.jpg"), Screen);
        canvas.Restore();
        canvas.Still(plates.Asset(Controls + "vignette.png"), Screen);
        canvas.Still(plates.Asset(Controls + "fade.png"), Foot, Hex(0x05070D).Fade(.92f * (1 - near)));
        canvas.Embers(time - Table, Candlelight, .7f * (1 - Share(time, Rest - 1, Rest)));

        canvas.Save();
        canvas.Translate(0, 190 * (1 - risen));
        // With the shift above, the group starts 190 pixels low and at .7 of its size, and lands
        // exactly on LogoPlace when risen is 1.
        canvas.Zoom(.7f + .3f * risen, Heart);
        DrawRays(canvas, plates, time, shine * (.45f + .5f * burst));
        canvas.Glow(Heart, 1100, Candlelight, .25f * shine + .55f * burst);
        canvas.Sparks(Heart, time - Logo + .05, Rest - Logo, 1050, 70, Candlelight);
        var logo = plates.Asset("BuildIn/Textures/Logo.png");
        canvas.Still(logo, LogoPlace, White.Fade(Smooth(time, Logo - .7, Logo - .1)));
        // A second, added copy makes the logo itself flash; burst is 1 at Logo and 0 again 1.2
        // seconds later.
        canvas.Still(logo, LogoPlace, WhiteHeat.Fade(burst), SKBlendMode.Plus);
        canvas.Restore();
    }

    private static void DrawRays(SKCanvas canvas, Plates plates, double time, float strength)
    {
        canvas.Save();
        canvas.Translate(Heart);
        canvas.RotateDegrees((float)time * 7);
        canvas.Still(plates.Asset(Controls + "rays.png"), new SKRect(-950, -950, 950, 950), Candlelight.Fade(strength),
            SKBlendMode.Plus);
        canvas.Restore();
    }
}
