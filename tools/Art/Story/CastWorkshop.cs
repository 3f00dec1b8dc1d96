/*
 * Draws the people of the story and the small signs around them: portraits, talking figures, and
 * the marks and buttons that go into two sprite atlases. Portrait and Talker both get a posed
 * stage and the place of the head from Posed, aim the lens by that place and scale it by SizeOf.
 * The pictures of people are handed to the asset folder as functions that render them, not as
 * finished bytes.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;
using Arvenhold.Art.Pictures;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;

namespace Arvenhold.Art.Story;

public sealed class CastWorkshop : Workshop
{
    private const string Textures = "BuildOut/Textures/";

    private static readonly string[] Heroes =
        ["maren", "pip", "wick", "odo", "aldith", "ilune", "mossbeard", "quill", "widow", "morrow", "gorrak", "vessa"];

    public override string Name => "cast";

    public override string Summary =>
        "the story's people: their portraits, their figures in dialogues, the marks of their missions, a location's buttons";

    public override void Make(AssetFolder assets)
    {
        // Magpie is built here instead of being looked up in the roster, then joins the heroes so
        // that it gets both pictures too. The files are named after the figure, not after the key
        // in Heroes.
        var magpie = new Unit(0, People.Neutral, Townsfolk.Magpie());
        foreach (var who in Heroes.Select(Roster.Named).Append(magpie))
        {
            assets.Write($"{Textures}Persons/{who.Figure.Name}.jpg", () => Portrait(who));
            assets.Write($"{Textures}TalkerHead/{who.Figure.Name}.webp", () => Talker(who));
        }
        assets.Write($"{Textures}Persons/story_heimer.jpg", () => Portrait(Roster.Named("shadow")));
        // Index counts from 0 and the files from 1, so the first sitter becomes king_p_1.
        // Reordering the sitters renumbers their files.
        foreach (var (index, model) in PortraitWorkshop.Sitters.Index())
            assets.Write($"{Textures}TalkerHead/king_p_{index + 1}.webp", () => Talker(Roster.Named(model)));

        // Each atlas receives the three marks twice: in gold under plain names, and in enamel with
        // _zx added, which keeps the names apart.
        foreach (var atlas in new[] { "UI", "PVEMap" }.Select(name => new Atlas(assets, $"BuildOut/Sprite/{name}", compact: true)))
        {
            AddMarks(atlas, "", Material.Gold);
            AddMarks(atlas, "_zx", Material.Enamel(Palette.Own));
        }
        var wheel = new Atlas(assets, "BuildOut/Sprite/PVEMap", compact: true);
        foreach (var (button, glyph) in new[] { ("mall", "shield"), ("team", "flag"), ("zhushou", "friends"), ("book", "book"),
            ("battle", "swords") })
            wheel.Add("main_icon_" + button, new Picture(64, 64).Solid(Glyphs.Named(glyph).Fit(32, 31, 52), Material.Ivory));
    }

    private static void AddMarks(Atlas atlas, string suffix, Material face)
    {
        atlas.Add("new" + suffix, Mark(Shape.Text("!", 40, 39, 56), face));
        atlas.Add("ing" + suffix, Mark(Glyphs.Named("swords"), face));
        atlas.Add("comp" + suffix, Mark(Glyphs.Named("check"), face));

        // Every sign is fitted around the plaque's own centre at 42, so text and glyphs end up
        // alike whatever size they came with.
        static Picture Mark(Shape sign, Material face) => new Picture(80, 80, density: 1.5f)
            .Plaque(Shape.Circle(40, 39, 35), Material.Brass, face).Solid(sign.Fit(40, 39, 42), Material.Ivory, line: 2);
    }

    private static byte[] Portrait(Unit who)
    {
        var (stage, head) = Posed(who, turn: 12);
        float size = SizeOf(who);
        // The last two values grow with the figure, so that large and small ones fill the picture
        // alike: a size of 1.15 gives 5.75 and 2.0125.
        var lens = Lens.Toward((head.X, head.Y + .3 * size, head.Z), 0, 3, 5 * size, 1.75 * size);
        var light = Homeland.Of(who.People).Light with { HaloAt = (0, .05, .42), KeyFrom = (-.5, .3, .8) };
        return Exposure.Take(stage, lens, light, 320, 320, samples: 3).ToJpeg(mostKilobytes: 24);
    }

    /// <summary>Cut out from the knees up, and looking to the right.</summary>
    private static byte[] Talker(Unit who)
    {
        var (stage, head) = Posed(who, turn: 22);
        float size = SizeOf(who);
        var lens = Lens.Toward((head.X, head.Y + .3 * size, head.Z), 0, 3, 8 * size, 2.6 * size);
        // The cut-out needs a format with transparency, which is why the result is WebP and not
        // JPEG as for the portrait.
        var light = new Lighting { IsCutOut = true, Vignette = 0, KeyFrom = (.5, .42, .8), RimFrom = (-.85, .4, -.55) };
        return Exposure.Take(stage, lens, light, 640, 720).ToWebp();
    }

    /// <summary>The winged and the branching are taken from farther off.</summary>
    private static float SizeOf(Unit who) => who.Figure.Scale * (who.Figure.Name is "mossbeard" or "tsuru" ? 1.15f : 1);

    private static (Stage Stage, Vector3 Head) Posed(Unit who, double turn)
    {
        var pose = Stances.Rest + new Pose { [Joint.Head] = (0, 0, 3) };
        var stage = new Stage();
        stage.Turn(0, turn, 0).Add(who.Figure.Posed(pose, who.People.Cloth, onBase: false));
        // Must use the same pose as the figure on the stage, or the lens would aim beside the
        // face. A figure without a head joint makes Value throw.
        return (stage, who.Figure.Locate(Joint.Head, pose)!.Value);
    }
}
