/*
 * Paints the badges, frames, banners and medals that show a player's standing. Tiers is the shared
 * table: rank badges and face frames index it by rank, while laurels and titles pick rows from it
 * through a mapping of their own, so a changed row shows in several places. The painters are
 * mostly returned as Actions that read the table when they run. CrossedSwords, Wings and Chevrons
 * are building blocks that go behind or onto a shield, and Feather is the one shape that both
 * kinds of wings are made of.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>Signs of standing: rank badges, face frames, banners and medals, each painted in a field of 128.</summary>
internal static class Honours
{
    /// <summary>
    /// Ranks must equal the number of rows in Tiers, and the levels of a title run from 0 to 3.
    /// </summary>
    public const int Ranks = 8, TitleLevels = 4;

    /// <summary>
    /// This and Frost must stay above Tiers, whose initialiser reads them; static fields are set in
    /// textual order.
    /// </summary>
    private static readonly Material Platinum = Material.Metal(Hex(0x1F4A52), Hex(0x9FD8D2), White);
    private static readonly Material Frost = Material.Metal(Hex(0x24407F), Hex(0xA9CBF7), White);

    /// <summary>From unranked to king.</summary>
    private static readonly (Material Metal, SKColor Field, SKColor Stone)[] Tiers =
    [
        (Material.Iron, Hex(0x5A4028), Disabled), (Material.Bronze, Hex(0x6A3220), Hex(0xF09A52)),
        (Material.Silver, Hex(0x3C4E70), Hex(0xC4D6EE)), (Material.Gold, Hex(0x8A4A16), Warning),
        (Platinum, Hex(0x166068), Hex(0x4FE0C4)), (Frost, Hex(0x23479E), Hex(0x55C3F2)),
        (Material.Gold, Hex(0x53308F), Hex(0xB877F5)), (Material.Gold, Hex(0x9A1F26), Hex(0xF2483F)),
    ];

    /// <summary>
    /// Takes 0 to 7; any other rank throws, as there is no row for it.
    /// </summary>
    public static Material MetalOf(int rank) => Tiers[rank].Metal;

    public static SKColor StoneOf(int rank) => Tiers[rank].Stone;

    /// <summary>
    /// The badge grows with the rank: swords from 2, wings from 3, a star with a gem from 4, and a
    /// topmost sign at 6 and 7. Tiers is read inside the lambda, so a rank outside 0 to 7 throws
    /// when the badge is painted, not when Rank is called.
    /// </summary>
    public static Action<Picture> Rank(int rank) => p =>
    {
        var (metal, field, stone) = Tiers[rank];
        var shield = Svg("M64 24 Q78 34 96 33 Q100 88 64 114 Q28 88 32 33 Q50 34 64 24Z");
        // The two lowest ranks have nothing behind the shield, so it is made larger to fill more
        // of the field.
        if (rank < 2)
            shield = shield.Scale(1.16f, 64, 76);
        if (rank >= 2)
            CrossedSwords(p, 64, 66, 0.92f, metal);
        // Ranks 3, 4, 5 and 6 get 2, 3, 4 and 5 feathers on each side; the cap keeps rank 7 at 5
        // as well.
        if (rank >= 3)
            Wings(p, metal, Math.Min(rank - 1, 5));
        // The plaque has to follow swords and wings, since it covers their inner ends.
        p.Plaque(shield, metal, Material.Enamel(field), 6.5f);
        // Rank 0 shows a sword and ranks 1 to 3 as many chevrons. The star uses whole-number
        // division: (5 - 4) / 2 is 0, so ranks 4 and 5 have four points, while 6 and 7 have eight.
        if (rank == 0)
            p.Solid(Glyphs.Named("sword").Fit(64, 64, 36), metal, 2);
        else if (rank <= 3)
            Chevrons(p, metal, rank);
        else
            p.Solid(Star(64, 66, 29, 17, 4 + (rank - 4) / 2 * 4), metal, 9, Profile.Chisel)
                .Gem(Regular(64, 66, 16, rank == 4 ? 4 : 6), stone);
        if (rank == 6)
            p.Solid(Star(64, 21, 16, 7), metal, 8, Profile.Chisel);
        if (rank == 7)
            p.Solid(Glyphs.Named("crown").Fit(64, 22, 46), metal, 3).Gem(Regular(64, 27, 5, 4), stone);
    };

    /// <summary>The shield of one whose placement is still open.</summary>
    public static void Unplaced(Picture p) => p.With(q => CrossedSwords(q, 64, 66, 0.92f, Material.Iron))
        .Plaque(Svg("M64 24 Q78 34 96 33 Q100 88 64 114 Q28 88 32 33 Q50 34 64 24Z"), Material.Iron, Material.Enamel(Second), 6.5f)
        .Solid(Text("?", 64, 65, 56), Material.Brass, 3);

    /// <summary>The plainest shield, after a lost placement battle.</summary>
    public static void Dented(Picture p) =>
        p.With(Rank(0)).Engrave(Line("M84 30 L74 48 L82 58 L70 78 L75 88 L66 106", 2.6f), Material.Iron);

    /// <summary>Frame 0 is the champions', with a plate for the place; the others follow the ranks.</summary>
    public static Action<Picture> FaceFrame(int id) => p =>
    {
        // Frame 0 borrows the row of rank 7. Frame 1 keeps its row's stone but takes brass for the
        // metal.
        var (metal, _, stone) = Tiers[id == 0 ? 7 : id];
        metal = id == 1 ? Material.Brass : metal;
        var window = Box(12, 12, 104, 104, 8);
        // The window is cut out of the metal and only its edge is shaded, so the face can show
        // through.
        p.InnerGlow(window, Black.Fade(0.6f), 3, 1).Solid(Box(4.5f, 4.5f, 119, 119, 13) - window, metal, 3.5f);
        for (int corner = 0; corner < 4; corner++)
        {
            // A distance of 74 at 45 degrees is 52 along each axis, which puts the stud at about
            // 12 or 116, in the corner of the frame. Frames 0 and 4 to 7 have gems there, 1 to 3
            // rivets, and frame 1 goes without the corner pieces.
            var at = Around(64, 64, 74, 45 + corner * 90);
            if (id != 1)
                p.Solid(Svg("M2 2 L36 5 L28 14 Q16 16 14 28 L5 36Z").Rotate(90 + corner * 90, 64, 64), metal, 4, Profile.Chisel);
            if (id is 0 or >= 4)
                p.Gem(Regular(at.X, at.Y, 6, 6), stone);
            else
                p.Rivet(at.X, at.Y, 3.4f, metal);
        }
        if (id is 0 or >= 6)
            p.Solid(Glyphs.Named("crown").Fit(64, 13, 28), metal, 2);
        if (id == 0)
            p.Plaque(Svg("M34 100 H94 L101 113 L94 126 H34 L27 113Z"), metal, Material.Enamel(Hex(0x6A161C)), 2.5f);
    };

    public static Action<Picture> Banner(Heraldry people) => p =>
    {
        var cloth = Svg("M30 14 H98 V121 L64 102 L30 121Z");
        var fold = Black.Fade(0.2f);
        // The folds are stripes of shade and light over the cloth alone; border and emblem come
        // later and stay unshaded. The rod is last and hides the cloth's upper edge.
        p.Solid(cloth, Material.Paint(people.Color.Deeper(0.6f)), 2, line: 1.3f)
            .Fill(cloth, Ink.Across(fold, White.Fade(0.08f), fold.Fade(0.6f), White.Fade(0.06f), fold, White.Fade(0.03f), fold))
            .Emboss(cloth.Grow(-4).Rim(2), Material.Gold, 1).Solid(people.Emblem(64, 58, 46), Material.Ivory, 2, line: 0.8f)
            .Solid(Line("M20 13 H108", 7), Material.Oak, 3.5f).Rivet(17, 13, 6).Rivet(111, 13, 6);
    };

    public static Action<Picture> Crest(Heraldry people) => p => p
        .Plaque(Circle(64, 62, 58), people.Metal, Material.Enamel(people.Color.Deeper(0.8f)), 8)
        .Solid(people.Emblem(64, 62, 68), Material.Ivory, 3);

    /// <summary>The setting of an achievement's icon: levels 1 to 3, and 4 for hidden ones.</summary>
    public static Action<Picture> Laurel(int level) => p =>
    {
        // Levels 1 to 3 use the rows of the same number, and level 4 jumps to row 6.
        var (metal, field, stone) = Tiers[level == 4 ? 6 : level];
        // The angles run from 34 to 174 in steps of 14, which makes eleven pairs of leaves on each
        // side and leaves the wreath open at the top. The disc painted afterwards covers the inner
        // tips.
        for (int angle = 34; angle < 175; angle += 14)
        {
            var leaves = Svg("M68 16 Q56 16 52 3 Q66 2 68 16Z M68 17 Q58 22 47 14 Q58 8 68 17Z").Rotate(angle + 8, 64, 64);
            p.Solid(leaves.Mirrored(64), metal, 3, Profile.Chisel, 0.7f);
        }
        p.Plaque(Circle(64, 64, 47), metal, Material.Enamel(field.Darker(0.2f)), 6).Gem(Regular(64, 113, 9, 4), stone);
    };

    /// <summary>A title as a reward: a name plate between its wings.</summary>
    public static Action<Picture> Title(int level) => p =>
    {
        var (metal, field, stone) = TierOfTitle(level);
        // Levels 0 to 3 give 2, 3, 4 and 4 feathers.
        Wings(p, metal, Math.Min(level + 2, 4));
        p.Plaque(Svg("M16 58 H112 L122 78 L112 98 H16 L6 78Z"), metal, Material.Enamel(field), 6)
            .Solid(Line("M34 73 H94", 5), metal, 2).Solid(Line("M44 85 H84", 5), metal, 2).Gem(Regular(64, 50, 13, 4), stone);
    };

    /// <summary>The wing that stands on either side of a title, in a field of 48; it points left.</summary>
    public static Picture TitleWing(int level)
    {
        var (metal, _, stone) = TierOfTitle(level);
        var p = new Picture(48, 48);
        // Counts down so that the longest feather, number 0, is painted last and lies on top.
        // There is no cap as in Title: level 3 has five feathers here, from scale 0.46 up to 0.78.
        for (int feather = level + 1; feather >= 0; feather--)
            p.At(40, 28, 0.78f - feather * 0.08f, () => p.Solid(Feather, metal, 5, Profile.Chisel), 22 - feather * 17);
        return p.Gem(Regular(39, 27, 7.5f, 4), stone);
    }

    /// <summary>
    /// Levels 0, 1 and 2 take every second row from 2 to 6; any other level takes row 3.
    /// </summary>
    private static (Material Metal, SKColor Field, SKColor Stone) TierOfTitle(int level) =>
        Tiers[level switch { 0 => 2, 1 => 4, 2 => 6, _ => 3 }];

    /// <summary>
    /// Each sword is drawn upright round the origin, with its tip at -80 and pommel at 70, then
    /// leaned by spread to one side. The one leaning to +spread is painted second and lies over the
    /// other.
    /// </summary>
    public static void CrossedSwords(Picture p, float x, float y, float scale, Material hilt, float spread = 42)
    {
        foreach (float lean in (float[])[-spread, spread])
        {
            p.At(x, y, scale, () => p
                .Solid(Svg("M0 -80 L7 -66 V46 H-7 V-66Z"), Material.Silver, 7, Profile.Chisel)
                .Solid(Box(-3.5f, 48, 7, 20), Material.Oak, 3).Solid(Line("M-15 44 Q0 50 15 44", 6), hilt, 3)
                .Rivet(0, 70, 5.5f, hilt), lean);
        }
    }

    /// <summary>
    /// The root is at the origin and the tip at x = -48, so scaling and turning leave the root in
    /// place.
    /// </summary>
    private static Shape Feather => Svg("M0 -6 Q-26 -4 -48 -14 Q-40 10 0 7Z");

    /// <summary>
    /// Runs from the lowest and shortest feather to the top one, which overlaps the rest. Feather 0
    /// has scale 1.02, 22 degrees and its root at y = 60; feather 4 has 0.70, -38 degrees and y =
    /// 88. Scale and turn must come before the move, as they work round the root.
    /// </summary>
    private static void Wings(Picture p, Material metal, int feathers)
    {
        for (int i = feathers - 1; i >= 0; i--)
        {
            var feather = Feather.Scale(1.02f - i * 0.08f).Rotate(22 - i * 15, 0, 0).Move(45, 60 + i * 7);
            p.Solid(feather.Mirrored(64), metal, 6, Profile.Chisel);
        }
    }

    private static void Chevrons(Picture p, Material metal, int count)
    {
        var chevron = Svg("M46 54 L64 64 L82 54 V63 L64 74 L46 63Z");
        // Centres the stack whatever its count: one chevron is moved by 2, two by -5 and 9, three
        // by -12, 2 and 16. Dividing by 2f matters, because whole-number division would push a
        // pair off centre.
        for (int i = 0; i < count; i++)
            p.Solid(chevron.Move(0, (i - (count - 1) / 2f) * 14 + 2), metal, 4, Profile.Chisel, 0.8f);
    }
}
