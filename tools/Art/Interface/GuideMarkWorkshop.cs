/*
 * Draws what guides point with and how lessons are marked, all into one compact atlas. Hand builds
 * its glove from simple strokes, while Seal gives the two lesson marks one round plaque, so they
 * differ only in glyph and face.
 */
using Arvenhold.Art.Painting;

namespace Arvenhold.Art.Interface;

public sealed class GuideMarkWorkshop : Workshop
{
    public override string Name => "guide-marks";

    public override string Summary => "the hand and the arrow with which guides point, and the marks on the lessons";

    public override void Make(AssetFolder assets)
    {
        var atlas = new Atlas(assets, "BuildOut/Sprite/GuideTrain", compact: true);
        atlas.Add("hand", Hand());
        atlas.Add("dot", new Picture(18, 18).Solid(Shape.Circle(9, 9, 7), Material.Ivory));

        var arrow = Shape.Svg("M34 8H62V44H84L48 88L12 44H34Z");
        atlas.Add("arrow", new Picture(96, 96).Shadow(arrow).Solid(arrow, Material.Gold, bevel: 5));
        // The sprite named "X" shows the check glyph.
        atlas.Add("X", Seal("check", Material.Enamel(Palette.Good)));
        atlas.Add("lock", Seal("lock", Material.Iron));
    }

    /// <summary>A glove whose forefinger points up and a little to the left.</summary>
    private static Picture Hand()
    {
        // Fingers, thumb and palm are summed into one shape before painting, so that bevel and
        // line run round the whole glove and not round each finger.
        var glove =
            (Shape.Line("M52 16V70", 19) + Shape.Line("M69 50V72", 17) + Shape.Line("M84 55V74", 16) + Shape.Line("M98 62V78", 14)
            + Shape.Line("M25 66L48 90", 18) + Shape.Box(43, 62, 62, 42, 18)).Rotate(-14, 64, 64);
        // Each crease lies between two fingers, such as x 61 between those at 52 and 69, and needs
        // the glove's own rotation to stay there.
        var creases = (Shape.Line("M61 54V68", 1.6f) + Shape.Line("M77 56V70", 1.6f) + Shape.Line("M91.5 62V73", 1.6f))
            .Rotate(-14, 64, 64);
        // Overlaps the palm by 4 units and is painted last, which hides the glove's lower edge.
        var cuff = Shape.Box(47, 100, 55, 16, 6).Rotate(-14, 64, 64);
        return new Picture(128, 128).Shadow(glove + cuff, 4).Solid(glove, Material.Ivory, bevel: 6, line: 2)
            .Fill(creases, Material.Ivory.Dark).Solid(cuff, Material.Gold, bevel: 3, line: 2);
    }

    private static Picture Seal(string glyph, Material face) => new Picture(200, 200)
        .Plaque(Shape.Circle(100, 98, 88), Material.Brass, face)
        .Solid(Glyphs.Named(glyph).Fit(100, 98, 100), Material.Ivory, bevel: 4);
}
