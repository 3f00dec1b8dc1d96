/*
 * Renders square head portraits of units and writes them as PNG icons. Make numbers the sitters by
 * their order in the list, while StageWorkshop calls WriteFace with card ids instead; both end in
 * Portrait, which poses the unit, finds its head and aims the lens there.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;

namespace Arvenhold.Art.Pictures;

public sealed class PortraitWorkshop : Workshop
{
    private const int Side = 224;

    /// <summary>By their numbers, from 1. The last four are people of the story, and only for those who have chosen them before.</summary>
    public static readonly string[] Sitters =
    [
        "footman", "maud", "motley", "archer", "hoplite", "ankhara", "ossian", "imp", "tsuru", "shadow", "lynx", "hedgehog",
        "aldith", "odo", "ilune", "bramble",
    ];

    public override string Name => "portraits";

    public override string Summary => "the faces that players choose for themselves";

    public override void Make(AssetFolder assets)
    {
        foreach (var (index, model) in Sitters.Index())
            WriteFace(assets, index + 1, Roster.Named(model));
    }

    /// <summary>Lists and rewards look for it in folders of their own.</summary>
    internal static void WriteFace(AssetFolder assets, int id, Unit unit)
    {
        // Both folders receive the same bytes, and Lazy makes them share one render, done when
        // first asked for.
        var png = new Lazy<byte[]>(() => Portrait(unit).ToPng());
        foreach (int size in new[] { 128, 256 })
            assets.Write($"BuildOut/Textures/ResIcon/Res_{size}/Face_{id}.png", () => png.Value);
    }

    private static Photo Portrait(Unit unit)
    {
        var pose = new Pose
        {
            [Joint.LeftArm] = (40, 0, 0), [Joint.RightArm] = (40, 0, 0), [Joint.RightHand] = (180, 0, -70),
            [Joint.LeftHand] = (120, 0, 0),
        };
        var stage = new Stage();
        stage.Place(unit, pose + new Pose { [Joint.Head] = (0, -4, 4) });
        float scale = unit.Figure.Scale;
        // Located with the pose before the head's tilt was added. A figure for which Locate finds
        // no head makes Value throw.
        var head = unit.Figure.Locate(Joint.Head, pose)!.Value;
        // Offsets and the last two lens values grow with the figure's scale, so large and small
        // units are framed alike.
        var lens = Lens.Toward((head.X, head.Y + .33 * scale, head.Z + .15 * scale), -14, 3, 4.5 * scale, 1.36 * scale);
        var light = Homeland.Of(unit.People).Light with { HaloAt = (0, .05, .42), KeyFrom = (-.62, .3, .7) };
        return Exposure.Take(stage, lens, light, Side, Side, samples: 3);
    }
}
