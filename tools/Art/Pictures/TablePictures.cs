/*
 * Renders three pictures of miniatures on the war table: a wide JPEG backdrop and two PNG guide
 * pictures. Pictures pairs paths with render delegates, and the inherited Make runs only those
 * whose path matches ART_ONLY. Each delegate sets a fresh table, arranges figures through Deploy
 * or one by one, and hands the stage to the exposure.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Pictures;

public sealed class TablePictures : PictureWorkshop
{
    public override string Name => "war-table";

    public override string Summary => "the picture behind the start screens, and the two that explain the game";

    /// <summary>The table with two armies drawn up on it.</summary>
    public static Stage BeforeBattle()
    {
        var stage = WarTable.Set();
        // Each entry holds a model, its distance from the middle and its depth. With side -1,
        // ("aldith", 3, 1) stands at x = -3, z = 1.
        Deploy(stage, -1, WarTable.Own, ("aldith", 3, 1), ("footman", 2.9, 4.4), ("footman", 4.5, 3.7), ("pikeman", 2.2, -2.6),
            ("lancer", 5.2, -3.6),
            ("odo", 5.9, .6), ("archer", 6.8, 4.6), ("archer", 8.3, 3.8), ("maren", 7.9, -1.8), ("watchtower", 8.4, -4.6),
                ("crystal_0", 9.4, 0));
        Deploy(stage, 1, WarTable.Other, ("gorrak", 3.3, .8), ("imp", 2.7, 4.4), ("imp", 4.1, 3.6), ("pyrrhax", 6, -3.2),
            ("vessa", 6.2, 1.2), ("hurler", 6.4, 4.6), ("hound", 8.1, 4.4), ("spire", 8.8, -4.6), ("crystal_3", 9.4, 0));
        return stage;
    }

    protected override IEnumerable<(string Path, Func<byte[]> Render)> Pictures() =>
    [
        ("BuildIn/Textures/WarTable.jpg", () =>
            Exposure.Take(BeforeBattle(), Lens.Toward((0, 2.4, 1), 0, 18, 28, 14.4) with { Blur = .016f }, WarTable.Light, 1920,
                1080).ToJpeg(330)),
        ("BuildOut/Textures/Guide/guide_s_1.png", () => Guide(PlayingACard(), Lens.Toward((-6, 1.6, 3.4), 8, 19, 14, 6.2))),
        ("BuildOut/Textures/Guide/guide_s_2.png", () => Guide(StormingTheCrystal(), Lens.Toward((6.6, 1.6, .6), 4, 17, 13, 5.8))),
    ];

    /// <summary>
    /// Replaces the lens's blur and the light's pool, so both guides share one look and size
    /// whatever their lens.
    /// </summary>
    private static byte[] Guide(Stage stage, Lens lens) =>
        Exposure.Take(stage, lens with { Blur = .016f }, WarTable.Light with { Pool = 20 }, 896, 504).ToPng();

    private static Stage PlayingACard()
    {
        var stage = WarTable.Set();
        Deploy(stage, -1, WarTable.Own, ("footman", 2.3, 4.2), ("footman", 4.2, 4.3), ("footman", 3.2, 2.6),
            ("crystal_0", 9.4, -2));
        stage.At(-3.25, .05, 3.7).Ring(Frost, 1.75, .045, 28).At(0, 1.2, 0).Motes(Frost, 30, (1.6, 1.1, 1.6), .035, 1);
        // The variable keeps the card's own placement, so the footman and the gold disc below are
        // positioned from the card and not from the table.
        var card = stage.At(-8.6, 1.9, 5).Turn(-20, 16, 8).Size(.95).Box(Ivory, (0, 0, 0), (2.4, 3.3, .06))
            .Box(Banner * .35, (0, .2, .03), (2.1, 2.6, .04));
        // A depth of .25 against 1.15 in the other directions flattens the footman almost to a
        // relief.
        card.At(0, -1.08, .15).Size(1.15, 1.15, .25).Place("footman");
        card.At(-.95, 1.4, .1).Facing.Lathe(Gold, 12, (.42, 0), (.38, .1));
        // Seven growing balls trace an arc from the card towards the ring: y starts near 3.38,
        // peaks near 4.15 at i = 3 and is back near 3.33 at i = 6.
        for (int i = 0; i < 7; i++)
            stage.Ball(Sunlight, (-7.1 + i * .5, 3.3 + Math.Sin(i * .5 + .1) * .85, 4.4), .075 + i * .006);
        // The arrow's head takes over .3 beyond the last ball, at x = -4.1, so it has to move
        // whenever the arc does.
        stage.Spike(Sunlight, (-3.8, 3.1, 4.4), (-3.45, 2.55, 4.4), .24);
        return stage;
    }

    private static Stage StormingTheCrystal()
    {
        var stage = WarTable.Set();
        Deploy(stage, 1, WarTable.Other, ("crystal_3", 9.2, 0), ("imp", 9.4, 2.8));
        // These attackers are placed singly because they stand on the enemy's half with turns and
        // poses of their own, which Deploy cannot give.
        stage.At(6.3, 0, .6).Turn(0, 42, 0).Place("aldith", null, WarTable.Own, true);
        stage.At(7.4, 0, 2.8).Turn(0, 48, 0).Place("footman", Stances.Blow(Strike.Slash), WarTable.Own, true);
        stage.At(4.4, 0, -1.6).Turn(0, 40, 0).Place("odo", null, WarTable.Own, true);
        stage.At(3.1, 0, 1.8).Turn(0, 62, 0).Place("archer", Stances.WindUp(Strike.Shoot), WarTable.Own, true);
        stage.At(8.5, 2.2, .7).Motes(Flame, 26, (.7, .8, .5), .05, 2).Fan(8, 45).Blade(Sunlight, (0, .05, .07), (0, .6, 0));
        return stage;
    }

    /// <param name="side">-1 for the army on the left, 1 for the one on the right.</param>
    private static void Deploy(Stage stage, int side, Paint cloth, params (string Model, double Back, double Z)[] army)
    {
        // Distance is mirrored by side and the turn goes against it, so both armies face the
        // middle: 42 on the left, -42 on the right.
        foreach (var (model, back, z) in army)
            stage.At(side * back, 0, z).Turn(0, -side * 42, 0).Place(model, null, cloth, onBase: true);
    }
}
