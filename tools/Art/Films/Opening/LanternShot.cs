/*
 * Draws the first shot: a still of the lantern lies in darkness, a spark flashes at the wick, and
 * light spreads over the army. Draw first turns the wick's place in the scene into a screen point,
 * so that light and zoom share one centre. Order matters: the zoom precedes the painting, Darkness
 * dims the still, and the glows follow so that they stay bright.
 */
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using SkiaSharp;
using static Arvenhold.Art.Films.Opening.Cues;
using static Arvenhold.Art.Films.Opening.Layers;

namespace Arvenhold.Art.Films.Opening;

/// <summary>A spark in the dark; the lantern catches, and its light finds the army beside it.</summary>
public sealed class LanternShot() : Shot(0)
{
    private static readonly Lens Lens = Lens.Toward((-8.4, 2.3, -.6), -5, 15, 19, 9.4) with { Blur = .008f };
    private static readonly Vector3 Wick = Space.Vector(-13.4, 2.5, -8.4);

    public override void Draw(SKCanvas canvas, Plates plates, double time)
    {
        var place = Lens.PlaceOf(Wick) * Screen.Height;
        var flame = new SKPoint(Screen.MidX + place.X, Screen.MidY - place.Y);
        // The pull back aims at 3.3 seconds, past the first champion's moment at 3, so the camera
        // is still moving when that comes.
        float back = Smooth(time, .5, FirstChampion + .3), caught = Settle(time, Flame, Flame + .6);
        float flicker = 1 + (float)(.05 * Math.Sin(time * 17) + .035 * Math.Sin(time * 29 + 1));

        float zoom = float.Lerp(1.75f, 1, back);
        canvas.Translate((Screen.MidX - flame.X) * (zoom - 1) * .4f, 0);
        canvas.Zoom(zoom, flame);
        canvas.Still(plates.Rendered("lantern", Take), Screen);
        // The two reaches add up: the flame's own pool grows to about 330 pixels, and from 1.2
        // seconds a squared rise adds up to 4400. Before the flame catches both are 0 and the
        // still is black.
        canvas.Darkness(flame, caught * 330 * flicker + 4400 * MathF.Pow(Share(time, 1.2, FirstChampion), 2));

        var wick = flame + new SKPoint(0, 40);
        canvas.Glow(wick, 150, WhiteHeat, Pulse(time, Spark, .3));
        canvas.Glow(wick, 34 * flicker, Candlelight, Share(time, Spark, Flame) * (1 - caught) * 1.5f);
        canvas.Sparks(wick, time - Spark, .7, 190, 14, Candlelight);
        canvas.Glow(flame, 420, Candlelight, caught * .3f * flicker * flicker + Pulse(time, Flame + .15, .7) * .4f);
        canvas.Embers(time, Candlelight, Share(time, 1.3, 2.4) * .7f);
    }

    private static Photo Take() =>
        Exposure.Take(WarTable.BeforeBattle(), Lens, WarTable.Light with { Pool = 17 }, 1920, 1080);
}
