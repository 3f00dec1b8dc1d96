/*
 * Composes one shot of a champion in front of its army. Draw lays a still photo of the army at the
 * back, then glow and sparks, then the champion's picture for this frame, then embers. The army is
 * posed once on a stage, while the champion is posed anew for each frame, from bowed through
 * gathered to raised. The sign in _facing mirrors the layout, the turns and the lights for
 * champions on the other side.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using SkiaSharp;
using static Arvenhold.Art.Films.Opening.Cues;
using static Arvenhold.Art.Films.Opening.Layers;

namespace Arvenhold.Art.Films.Opening;

/// <summary>A champion comes to life before the ranks of a people, gathers itself and raises its weapon.</summary>
/// <param name="turn">Its place in the row of champions; they stand left and right by turns.</param>
/// <param name="ranks">The figures that its army is made of.</param>
public sealed class ChampionShot(int turn, string model, SKColor light, params string[] ranks) : Shot(FirstChampion + turn * Turn)
{
    private readonly Unit _unit = Roster.Named(model);
    private readonly int _facing = turn % 2 == 0 ? 1 : -1;

    public override void Draw(SKCanvas canvas, Plates plates, double time)
    {
        double age = time - Start;
        float drift = _facing * (1 - Settle(age, 0, .5) * .7f - (float)age * .25f), blow = Pulse(age, Beat, .55);
        var heart = new SKPoint(Screen.MidX - _facing * 280 - drift * 190, 470);

        canvas.Save();
        canvas.Translate(drift * 50, 0);
        canvas.Zoom(1.07f + (float)age * .025f, new SKPoint(Screen.MidX, Screen.MidY));
        canvas.Still(plates.Rendered($"{model}-army", TakeArmy), Screen);
        canvas.Restore();

        canvas.Glow(heart, 900, light, .16f + .5f * blow);
        canvas.Sparks(heart, age - Beat + .05, 1, 1150, 36, light);

        // The pose is taken at the rounded frame's time and not at age itself, so the picture
        // stored under a frame's name does not depend on the exact moment it was first asked for.
        double frame = Math.Round(age * FrameRate);
        canvas.Save();
        canvas.Zoom(1 + (float)age * .04f, new SKPoint(heart.X, Screen.Bottom));
        canvas.Still(plates.Rendered($"{model}-{frame:00}", () => TakeChampion(frame / FrameRate)),
            SKRect.Create(heart.X - 720, 0, 1440, Screen.Height));
        canvas.Restore();
        canvas.Embers(age, light, .7f, wind: _facing * 120);
    }

    private Photo TakeArmy()
    {
        var (land, stage) = (Homeland.Of(_unit.People), new Stage());
        land.Spread(stage, _unit.People.Race + 20, 5.6, _facing * 7.5);
        // Three rows of five. For i = 7, row is 1 and file 2: x is 3.5 - 2.4 + .85 = 1.95 times
        // the facing, z is -2, and the figure cheers as 7 % 3 is 1. Odd files stand .4 further
        // back. The ranks must name at least one figure, or the remainder by their length throws.
        for (int i = 0; i < 15; i++)
        {
            var (row, file) = Math.DivRem(i, 5);
            stage.At(_facing * (file * 1.75 - 2.4 + row * .85), 0, -row * 2 - file % 2 * .4).Turn(0, -_facing * 6, 0)
                .Place(ranks[(file + row) % ranks.Length], i % 3 == 1 ? Stances.Cheer : null);
        }
        foreach (double x in (double[])[.9, 6.4])
            stage.At(_facing * x, 0, -5.8).Size(1.5).Standard(_unit.People.Cloth);
        var lens = Lens.Toward((0, 2.2, 3), 0, 2, 9, 4.7) with { Blur = .008f };
        return Exposure.Take(stage, lens, LightOf(land) with { Haze = 24, Pool = 13 }, 1440, 810);
    }

    private Photo TakeChampion(double age)
    {
        var stage = new Stage();
        // Dividing by the figure's own scale makes large and small champions fill the picture
        // alike. The champion turns from 34 degrees to 16 as it rises.
        stage.Size(1 / _unit.Figure.Scale).Turn(0, _facing * (34 - 18 * Smooth(age, .1, .8)), 0).Place(model, PoseAt(age));
        var lens = Lens.Toward((0, 1.62, 0), 0, -2, 6.5, 2.35);
        return Exposure.Take(stage, lens, LightOf(Homeland.Of(_unit.People)) with { IsCutOut = true }, 960, 720);
    }

    /// <summary>
    /// The sideways part of each direction changes sign with the facing, so key and rim light keep
    /// their sides relative to the champion.
    /// </summary>
    private Lighting LightOf(Homeland land) => land.Light with
    {
        HaloAt = (-_facing * .3, .2, .5), KeyFrom = (_facing * .55, .55, .7), RimFrom = (-_facing * .85, .4, -.55),
    };

    private Pose PoseAt(double age)
    {
        var bowed = Stances.Rest + new Pose { [Joint.Head] = (20, 0, 0), [Joint.Body] = (5, 0, 0) };
        var gathered = Stances.Rest + new Pose
        {
            [Joint.Body] = (9, -14, 0), [Joint.Head] = (-4, 10, 0), Stretch = (1.04, .93, 1.04),
        };
        var raised = Stances.Cheer + new Pose
        {
            [Joint.Head] = (8, 0, 0), [Joint.Cape] = (16 + 8 * Math.Sin(age * 9), 0, 0),
            [Joint.LeftWing] = (0, 0, 18), [Joint.RightWing] = (0, 0, -18),
            Stretch = (1, 1 + .04 * Pulse(age, Beat, .4), 1),
        };
        // The first blend ends at .42, just where the second begins, so the gathered pose is
        // reached in full before the weapon goes up.
        return bowed.Toward(gathered, Smooth(age, .05, .42)).Toward(raised, Smooth(age, .42, Beat + .05));
    }
}
