/*
 * Makes a JPEG for each unit and each spell, named by its id. A spell's face shows its carved
 * emblem among motes, in light derived from its people's homeland. For a unit, Frame first
 * measures the posed figure and returns a turn and a lens; UnitFace must place the figure with
 * that same turn, or the lens would aim beside it. Both kinds of face end in Exposure.Take.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;

namespace Arvenhold.Art.Pictures;

/// <summary>Most frames show only the square in the middle of a face, so everything that matters stays inside it.</summary>
public sealed class CardFaceWorkshop : Workshop
{
    private const int Width = 384, Height = 480, MostKilobytes = 48;

    public override string Name => "card-faces";

    public override string Summary => "the picture of every card";

    public override void Make(AssetFolder assets)
    {
        foreach (var unit in Roster.Units)
            assets.Write(PathOf(unit.Id), () => UnitFace(unit).ToJpeg(MostKilobytes));
        foreach (var spell in Emblems.All)
            assets.Write(PathOf(spell.Id), () => SpellFace(spell).ToJpeg(MostKilobytes));
    }

    /// <summary>
    /// Units and spells share this naming, so their ids must not overlap, or two pictures would
    /// claim one path.
    /// </summary>
    private static string PathOf(int id) => $"BuildOut/Textures/CardFaces/cs{id}.jpg";

    private static Photo SpellFace(Emblem spell)
    {
        var (land, stage) = (Homeland.Of(spell.People), new Stage());
        spell.Carve(stage.At(0, .1, 0));
        stage.At(0, 0, -.8).Motes(spell.Light, 46, (1.3, 1.6, 1.2), .022, spell.Id);
        // The horizon is taken from the zenith as well, at twice its strength here, and the halo
        // has the spell's own colour instead of the land's.
        var light = land.Light with
        {
            Zenith = land.Light.Zenith * .45, Horizon = land.Light.Zenith * .9, Halo = spell.Light * .55, HaloAt = (0, .05, .34),
            Rays = .6f,
        };
        return Exposure.Take(stage, Lens.Toward((0, 0, 0), 0, 6, 6.5, 3.25) with { Blur = .012f }, light, Width, Height);
    }

    private static Photo UnitFace(Unit unit)
    {
        var (figure, land, stage) = (unit.Figure, Homeland.Of(unit.People), new Stage());
        // Mirrors the composition between even and odd ids. Id 7 gives side -1, and the last
        // argument of Spread becomes -(4.5 + 1) = -5.5.
        int side = unit.Id % 2 == 0 ? 1 : -1;
        var (turn, lens) = Frame(figure, side);
        land.Spread(stage, unit.Id, 1.5 * figure.Scale, side * (4.5 + unit.Id % 3));
        stage.Turn(0, turn, 0).Place(figure.Name);
        if (unit.IsTroop)
        {
            // Comrades are placed from the lens's target, not from the origin, so they stay on
            // either side of the frame's centre wherever Frame aims.
            stage.At(lens.Target.X - 1.25, 0, -2.8).Turn(0, turn - 12, 0).Place(figure.Name, Stances.Rest);
            stage.At(lens.Target.X + 1.4, 0, -3.4).Turn(0, turn + 15, 0).Place(figure.Name, Stances.Rest + Stances.Stride);
        }
        return Exposure.Take(stage, lens, land.Light with { Haze = 20, Pool = 7 }, Width, Height);
    }

    /// <summary>Two-legged figures are taken close, head in the upper middle; the others are shown whole.</summary>
    private static (double Turn, Lens Lens) Frame(Figure figure, int side)
    {
        var framing = figure.Framing;
        // A turn set in the framing wins; otherwise the first match counts, so a trotting shooter
        // gets 34, not 8. A plain biped gets 20 or -8, depending on the side.
        double turn = framing.Turn ?? figure switch
        {
            Biped { Gait: Gait.Trot } => 34,
            Biped { Strike: Strike.Shoot } => 8,
            Biped => 6 + side * 14,
            { Gait: Gait.Fly } and not Beast => 16 * side,
            { Gait: Gait.Stand } => 20 * side,
            _ => 28 * side,
        };
        var pose = Stances.Flourish(figure.Strike);
        var turned = Space.Rotation((0, turn, 0));
        var points = figure.Posed(pose, Paints.Team, onBase: false).SelectMany(facet => facet.Corners)
            .Select(corner => Vector3.Transform(corner, turned)).ToList();
        Vector3 low = points.Aggregate(Vector3.Min), high = points.Aggregate(Vector3.Max), target = (low + high) / 2;
        // The larger need decides: a figure 2 high and 3 wide asks for 2.52 and 3.48, so 3.48 is
        // taken. Figures that do not stand have this replaced below.
        float height = Math.Max((high.Y - low.Y) * 1.26f, (high.X - low.X) * 1.16f);
        if (figure.Gait != Gait.Stand)
        {
            // Any figure whose gait is not Stand must have a head joint, because a missing one
            // throws here.
            var head = Vector3.Transform(figure.Locate(Joint.Head, pose)!.Value, turned);
            height = figure.Scale * (framing.Height ?? figure switch
            {
                Biped { Gait: Gait.Trot } => 3.4f,
                Biped => 2.65f,
                Beast { Gait: Gait.Fly } => 2.65f,
                { Gait: Gait.Roll } => 3.3f,
                _ => 2.7f,
            });
            // Bipeds are aimed at by the head alone. For the rest, Focus slides the aim from the
            // middle of the measured box, at 0, to just below the head, at 1.
            target = figure is Biped
                ? head + new Vector3(figure.Strike == Strike.Shoot ? .1f : -.08f, .16f, 0) * figure.Scale
                : Vector3.Lerp(target, head - new Vector3(0, .07f * height, 0), framing.Focus);
        }
        var lens = Lens.Toward((target.X, target.Y, target.Z), 0, framing.Elevation, height * 1.9, height);
        return (turn, lens with { Roll = figure.Gait == Gait.Stand ? 0 : side * 3, Blur = .011f });
    }
}
