/*
 * Sets up one modelled scene for each lobby item that has one. ByItem leads from an id to a method
 * that puts its things on the Stage it is given and returns nothing. At, Turn and Size hand back a
 * moved, turned or scaled stage, and what follows in the chain is placed relative to it, while the
 * stage variable keeps its own place. So each statement starts again from the middle, and the
 * order within a chain matters. Every scene lays its plinth first.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Lobby;

/// <summary>The carved scene that stands for each item of the lobby, by the item's id.</summary>
public static class Dioramas
{
    private static readonly Paint Turf = 0x5E9444, Blades = 0x8CBC50, Sand = 0xC8A468;

    /// <summary>
    /// Ids 6 and 7 have no scene. Indexing with an id that is missing throws, so callers that may
    /// meet one need TryGetValue.
    /// </summary>
    public static IReadOnlyDictionary<int, Action<Stage>> ByItem { get; } = new Dictionary<int, Action<Stage>>
    {
        [1] = TrainingGround, [2] = Arena, [3] = DuelAtTheBrook, [4] = Draft, [5] = RoadToTheCastle, [8] = Podium,
        [9] = CardBook, [10] = Trophies, [11] = HallOfLegends, [12] = Memories, [13] = Lessons, [14] = Joust,
    };

    private static void TrainingGround(Stage stage)
    {
        // The move applies only to what comes after it, so plinth and grass stay centred. Lathe
        // takes pairs of radius and height; these make a nearly flat disc of sand.
        stage.Plinth(Turf).Strewn(Blades, 1).At(0, 0, .7).Lathe(Sand * .8, 11, (1.9, 0), (1.8, .02));
        stage.At(.1, 0, -1.9).Size(.88).Tower(Stone, Banner, 3.3);
        stage.At(-1.75, 0, -1.3).Turn(0, 25, 0).Size(.88).Tent(Banner);
        stage.At(1.65, 0, -1.9).Size(.78).Pine(0x2F6B4C);
        stage.At(2.15, 0, -.7).Turn(0, -24, 0).Size(1.1).Target();
        stage.At(0, 0, 1).Turn(0, 8, 0).Size(1.22).Place("aldith");
        stage.At(-1.85, 0, 1.15).Turn(0, 30, 0).Place("footman");
        stage.At(1.85, 0, 1.35).Turn(0, -22, 0).Size(.92).Dummy();
    }

    private static void Arena(Stage stage)
    {
        stage.Plinth(Sand).At(0, 0, .5).Ring(Gold, 1.7, .04, 20);
        // Seven bays, 24 degrees apart, from -72 to 72. Each turns about the centre and is then
        // pushed 2.7 back, which sets them on an arc that faces the middle; moving first would
        // leave them in one spot, merely turned.
        for (int i = -3; i <= 3; i++)
        {
            var bay = stage.Turn(0, i * 24, 0).At(0, 0, -2.7).Box(Stone, (0, 1.3, 0), (1.25, 2.6, .45))
                .Box(Stone * .7, (0, 1.55, .08), (1.25, .14, .5));
            bay.Row(2, (.62, 0, 0)).Box(Stone, (0, 2.75, 0), (.36, .34, .45)).Spot(Flame * .6, (0, 2.08, .23), .1, .22);
            // The wall is .45 deep, so its front lies at .225. The dark archway sits at .24, just
            // before it, or the stone would swallow it.
            bay.At(0, 0, .24).Plate(Soot, .02, 0, (-.32, 0), (.32, 0), (.32, .9), (0, 1.25), (-.32, .9));
        }
        stage.At(0, 3.75, -2.5).Size(1.05).Sun(Gold, Gold);
        // The sign of x picks the side, and -x * 18 turns each standard towards the middle.
        foreach (var (x, cloth) in new[] { (-1, WarTable.Own), (1, WarTable.Other) })
            stage.At(x * 1.85, 1, -1.7).Turn(0, -x * 18, 0).Standard(cloth);
        stage.At(-1.35, 0, .95).Turn(0, 48, 0).Size(1.18).Place("tsuru", side: WarTable.Own);
        stage.At(1.35, 0, .7).Turn(0, -42, 0).Size(1.02).Place("gorrak");
    }

    private static void DuelAtTheBrook(Stage stage)
    {
        stage.Plinth(Turf).Strewn(Blades, 3).Box(Paint.Metal(0x58B0E0), (0, 0, 0), (1.1, .05, 6.05));
        // Six planks .3 apart and .27 wide leave gaps of .03. Together they span about 1.8, enough
        // to cross the brook's width of 1.1.
        stage.At(0, 0, 1).Row(6, (.3, 0, 0)).Box(PaleWood * .8, (0, .14, 0), (.27, .1, 1.3));
        stage.At(-1.45, 0, -1.6).Size(1.2).Tree(0xE88CB8, 2);
        stage.At(1.6, 0, -1.6).Size(1.15).Pine(0x2F6B4C);
        stage.At(-1.5, 0, 1.05).Turn(0, 46, 0).Size(1.35).Place("paperblade");
        stage.At(1.5, 0, 1.05).Turn(0, -42, 0).Size(1.3).Place("hoplite");
    }

    private static void Draft(Stage stage)
    {
        stage.Plinth(0x4A3E7A).At(0, .02, .3).Ring(Charm * .5, 2.3, .04, 20);
        Paint[] fields = [0x2A5EA8, 0x6A44B0, 0xA82E32];
        // A fan: each card is tilted about a low pivot and only then raised by 2, so the tops
        // spread while the feet stay close. The outer cards stand .25 further back. The index i +
        // 1 turns -1 to 1 into 0 to 2.
        for (int i = -1; i <= 1; i++)
            stage.At(i * .75, .9, -1.1 - Math.Abs(i) * .25).Turn(-12, 0, -i * 22).At(0, 2, 0).Size(.88).Card(fields[i + 1]);
        stage.At(-.9, 0, 1.2).Turn(0, 20, 0).Size(1.2).Place("odo");
        // Each step builds on the one before: the second book rises by the first one's thickness
        // of .5, and the candle by the second's .4. Sizes multiply too, so the candle ends at .75
        // times 2, or 1.5.
        stage.At(1.5, 0, 1.2).Turn(0, 70, 0).Size(.75).Book(Crimson, .5).At(0, .5, 0).Turn(0, 28, 0).Book(Banner, .4)
            .At(0, .4, 0).Size(2).Candle(Flame, .35);
        stage.At(0, 3, 0).Motes(Charm, 16, (2.6, 1.7, .8), .06, 4);
    }

    private static void Joust(Stage stage)
    {
        stage.Plinth(Turf).Strewn(Blades, 14).Box(Sand * .8, (0, 0, .9), (5.4, .04, 1.9));
        foreach (var (x, cloth) in new[] { (-1, WarTable.Own), (1, WarTable.Other) })
        {
            // The pennant's pole inherits the tent's stretch, so its height of 3.3 comes to about
            // 4.46 on the stage.
            stage.At(x * 1.5, 0, -1.4).Size(1, 1.35, 1).Tent(cloth).At(0, 3.3, 0).Rod(Gold, (0, -.5, 0), (0, .1, 0), .03)
                .Pennant(cloth);
            stage.At(x * 1.5, 0, 1).Turn(0, -x * 58, 0).Size(.98).Place("lancer", side: cloth);
        }
        // The cup's place is scaled with the column: 3.55 at size .7 is about 2.49, and the cup
        // itself ends at .7 times .75.
        stage.At(0, 0, -.5).Size(.7).Column(3.2).At(0, 3.55, 0).Size(.75).Cup();
    }

    private static void RoadToTheCastle(Stage stage)
    {
        // The turf starts at .55, where the slate ends, and tops out at .65; the castle's height
        // of .62 follows from that.
        stage.Plinth(Turf).Strewn(Blades, 5).At(0, 0, -1).Lathe(Slate, 9, (2.05, 0), (1.8, .55))
            .Lathe(Turf, 9, (1.82, .55), (1.7, .65));
        stage.At(-.1, .62, -.55).Size(.4).Castle(Stone, Banner);
        stage.At(-1.6, 0, -1.5).Size(1.1, 3.3, 1.1).Mountain(Slate, Paper, 2);
        // Seven slabs make the road. The sine sways it from side to side, z brings it forward, and
        // the height falls from .55 by .2 a slab until Max holds it at the ground from the fourth
        // on.
        for (int i = 0; i < 7; i++)
            stage.At(Math.Sin(i * .7) * .5 - .1, Math.Max(.55 - i * .2, 0), .5 + i * .37).Lathe(Sand, 7, (.36, -.3), (.32, .05));
        foreach (var (x, z, size) in new[] { (2.4, .3, .5), (2.05, 1.35, .38), (-2.5, .1, .45), (1.5, 2.1, .27) })
            stage.At(x, 0, z).Size(size).Pine(0x2F6B4C);
        stage.At(1.75, 1.7, -.9).Turn(0, -32, 0).Size(.66).Place("pyrrhax");
        stage.At(-1.2, 0, 1.7).Turn(0, 50, 0).Size(.78).Place("lancer");
    }

    private static void HallOfLegends(Stage stage)
    {
        stage.Plinth(0xB08850).At(0, 0, -1).Size(.56).Temple();
        stage.At(0, 0, 1.5).Turn(0, 22, 0).Place("aurex");
        // Paired repeats what follows on the other side, so this gives a brazier at x 2.1 and one
        // at -2.1.
        stage.Paired.At(2.1, 0, 1.3).Brazier(Sunlight);
    }

    private static void Lessons(Stage stage)
    {
        stage.Plinth(Turf).Strewn(Blades, 13).At(1.35, 0, -1.7).Size(1.25).Tree(0xD89A3A, 5);
        // The board's stage is kept, so that its legs and swords share its lean and turn.
        var board = stage.At(.5, 0, -.5).Turn(-6, -14, 0).Box(Wood, (0, 1.85, 0), (2.5, 1.9, .12))
            .Box(0x24403A, (0, 1.85, .04), (2.24, 1.64, .1));
        board.Paired.Rod(Bark, (1, 0, 0), (.9, 1.2, -.05), .08);
        // Paired comes after the move to the board's middle but before the turn, so the two swords
        // lean opposite ways and cross. At .12 they lie just before the dark face, which ends at
        // .09.
        board.At(0, 1.85, .12).Paired.Turn(0, 0, 40).At(0, -.55, 0).Sword(Paper, Paper, 1.3);
        stage.At(-1.55, 0, .2).Turn(0, 26, 0).Size(1.3).Place("quill");
        stage.At(.3, 0, 2).Turn(0, -35, 0).Size(.85).Place("capling", Stances.Cheer);
        stage.At(1.8, 0, 1.3).Turn(0, -45, 0).Size(.95).Place("capling");
    }

    private static void CardBook(Stage stage)
    {
        stage.Plinth(0x2A4A7A).Lathe(Bark, 8, (1.2, 0), (.8, .7));
        stage.At(0, .85, .35).Turn(20, 0, 0).OpenBook(0x7A2430);
        Paint[] fields = [0x2A5EA8, 0x3E8A60, 0x6A44B0, 0xB08020, 0xA82E32];
        // Five cards fan out 27 degrees apart, up to 54 each way, about a pivot at height 1.5. The
        // index i + 2 needs exactly five colours.
        for (int i = -2; i <= 2; i++)
            stage.At(0, 1.5, -1.3 - Math.Abs(i) * .1).Turn(-14, 0, -i * 27).At(0, 2.55, 0).Size(.46).Card(fields[i + 2]);
        stage.At(-1.1, 1.3, .3).Turn(0, 24, 0).Size(.92).Place("fox");
        stage.At(1.15, 1.3, .3).Turn(0, -16, 0).Size(.88).Place("ilune");
        stage.At(0, 3.2, 0).Motes(Sunlight, 20, (2.7, 1.5, .8), .045, 9);
    }

    private static void Trophies(Stage stage)
    {
        // The profile goes up, in and up again, which makes two steps. The cup is raised by .8,
        // the height of the upper one.
        stage.Plinth(0x8A2A34).At(0, 0, -.4).Lathe(Ivory * .8, 8, (1.8, 0), (1.8, .35), (1.3, .35), (1.3, .8))
            .At(0, .8, 0).Size(1.15).Cup();
        stage.At(-1.9, .85, 1).Turn(-14, 24, 0).Size(2).KiteShield(Banner, Gold);
        stage.At(1.8, -.85, 1.2).Size(1.55).Crown(Gold, Lava);
        foreach (var (x, z, count) in new[] { (-.5, 2.1, 4), (.35, 2.3, 2), (.3, 1.7, 6) })
            stage.At(x, 0, z).Size(.7).Coins(count);
        stage.At(0, 3.6, 0).Motes(Sunlight, 12, (2.4, 1.2, .8), .055, 10);
    }

    private static void Memories(Stage stage)
    {
        stage.Plinth(0x34504C).At(-.5, 0, -.6).Turn(0, 70, 0).Size(1.5).Book(0x5A3A78, .45);
        // The book is .45 thick at size 1.5, or .675, so .68 sets the hourglass on its cover. A
        // change to either number moves the other.
        stage.At(-.5, .68, -.6).Size(1.05).Hourglass();
        stage.At(1.8, 0, .4).Turn(0, -20, 0).Size(1.35).Place("wisp");
        stage.At(-.3, 0, 2).Turn(0, -12, 0).Size(1.2).Scroll(2);
        // The second candle inherits the size of 2.4, so its offset of .2 is .48 on the stage.
        stage.At(-2.3, 0, .9).Size(2.4).Candle(Flame, .45).At(.2, 0, .25).Candle(Flame, .25);
    }

    private static void Podium(Stage stage)
    {
        stage.Plinth(0x34548A);
        var places = new[] { (0, 1.5, Gold, "aldith"), (-1.8, 1, Steel, "morrow"), (1.8, .7, Brass, "vessa") };
        foreach (var (x, height, metal, model) in places)
        {
            // A box is placed by its centre, so half the height puts its foot on the plinth. The
            // metal slab is centred on the top edge and a little wider, which makes a lip.
            var step = stage.At(x, 0, .4).Box(Ivory * .75, (0, height / 2, 0), (1.75, height, 1.7))
                .Box(metal, (0, height, 0), (1.85, .12, 1.8));
            // The step's front lies at .85, so .88 sets the emblem just before it. Its size
            // follows the height: .54 on the step of 1.5, about .25 on that of .7.
            step.At(0, height / 2, .88).Size(height * .36).Sun(metal, metal, 8);
            // Only the middle place, at x 0, gets the larger figure and the cheer. The others turn
            // 14.4 degrees towards it.
            step.At(0, height + .1, 0).Turn(0, -x * 8, 0).Size(x == 0 ? 1.15 : .92).Place(model, x == 0 ? Stances.Cheer : null);
        }
        stage.Paired.At(1.3, 0, -1.9).Size(1.3).Standard(Crimson);
    }
}
