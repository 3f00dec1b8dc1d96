/*
 * Renders the fifteen views of the story's locations. Places ties a name to a homeland and to a
 * method that builds the set; Make walks the table, and Take spreads the land, runs the builder on
 * the same stage and photographs it through one lens shared by all views. In the builders, calls
 * such as At, Turn, Size, Row and Paired give back a moved or repeated stage that still draws into
 * the one scene. A chain therefore places things relative to what stands before it, while a line
 * that begins with stage starts afresh. Farther back means a more negative z.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;
using static Arvenhold.Art.Story.Sights;

namespace Arvenhold.Art.Story;

/// <summary>Each view keeps its subject in the upper middle: people and dialogue cover the bottom and the sides.</summary>
public sealed class PlaceWorkshop : Workshop
{
    private const int Width = 1600, Height = 900, MostKilobytes = 125;

    /// <summary>
    /// The evening land of the humans, and the base of Winter. The casts to Paint matter: without
    /// them a colour such as 0xF0A070 * .45 would be multiplied as a plain number. Of the tall
    /// plants, those with n divisible by 3 are broad trees and the others pines.
    /// </summary>
    private static readonly Homeland Dusk = Bare(People.Humans) with
    {
        Light = new()
        {
            Zenith = 0x141E48, Horizon = 0x46588E, Halo = (Paint)0xF0A070 * .45, Key = (Paint)0xFFD8B0 * .95,
            Fill = (Paint)0x8098E0 * .6,
        },
        Peaks = 0x34406A, Tall = (at, n) => n % 3 == 0 ? at.Tree(0x3F7A44, n) : at.Pine(0x2F6B4C),
    };

    /// <summary>
    /// Keeps from Dusk whatever is not named here, but Light is replaced as a whole, so Dusk's Fill
    /// does not carry over. Small tests 7 before 5: n = 35 gives a slate rock, n = 10 a mound of
    /// snow, and n = 11 leaves the spot empty. Static fields are set in the order they are written,
    /// so this must stay below Dusk and above Places.
    /// </summary>
    private static readonly Homeland Winter = Dusk with
    {
        Light = new() { Zenith = 0x101A3C, Horizon = 0x4A6A9C, Halo = (Paint)0xB8D8FF * .5, Key = (Paint)0xD8E4FF * .85,
            Bounce = (Paint)0x90A8D0 * .4 },
        Soil = Snow, Turf = 0xB4C6E2, Peaks = 0x6A7CA8, Mote = Paint.Glow(0xC8D4E4),
        Small = (at, n) => n % 7 == 0 ? at.Rock(Slate, (0, .02, 0), (.3, .2, .26), n) : n % 5 == 0 ? at.Rock(Snow, (0, 0, 0),
            (.7, .16, .5), n) : at,
        Tall = (at, n) => at.Pine(n % 2 == 0 ? 0xA8C4CC : 0x4C7C78),
    };

    /// <summary>
    /// The position in this table is also the seed of the land, so a new place belongs at the end;
    /// one put in the middle would reshape the ground of those after it. Camp takes back the
    /// humans' own tall plants in place of Dusk's, and Crag's function returns the spot untouched,
    /// so nothing tall grows there.
    /// </summary>
    private static readonly (string Name, Homeland Land, Action<Stage> Build)[] Places =
    [
        ("millford", Dusk, Millford), ("diggings", Bare(People.Neutral), Diggings), ("arvenhold", Dusk, Arvenhold),
        ("camp", Dusk with { Tall = Homeland.Of(People.Humans).Tall }, Camp), ("temple", Bare(People.Golden), Temple),
        ("ferry", Bare(People.Ghosts), Ferry), ("garden", Bare(People.Cranes), Garden), ("bellgrave", Bare(People.Ghosts), Bellgrave),
        ("barrow", Bare(People.Ghosts), Barrow), ("field", Bare(People.Ghosts) with { Soil = 0x6A6A48, Turf = 0x4A5238 }, Field),
        ("pass", Winter, Pass), ("gate", Bare(People.Demons), Gate), ("court", Bare(People.Demons), Court),
        ("postern", Winter, Postern), ("crag", Winter with { Tall = (at, _) => at }, Crag),
    ];

    public override string Name => "places";

    public override string Summary => "the story's locations, as they are seen on arriving and behind dialogues";

    public override void Make(AssetFolder assets)
    {
        foreach (var (seed, (name, land, build)) in Places.Index())
            assets.Write($"BuildOut/Textures/StoryLineBG/{name}.jpg", () => Take(land, build, seed).ToJpeg(MostKilobytes));
    }

    /// <summary>
    /// Replaces the homeland's landmark by a function that adds nothing, so that a view shows only
    /// the landmarks its builder places.
    /// </summary>
    private static Homeland Bare(People people) => Homeland.Of(people) with { Landmark = at => at };

    private static Photo Take(Homeland land, Action<Stage> build, int seed)
    {
        var stage = new Stage();
        // The seed is fixed by the place's index, 40 for millford and 54 for crag, so that a view
        // keeps its ground from run to run.
        land.Spread(stage, seed + 40, 8.5, 0);
        build(stage);
        var lens = Lens.Toward((0, 3.2, -2), 0, 5, 21, 11.5) with { Blur = .004f };
        // Only the haze and the place of the halo are overridden, the same for all views; the
        // colours remain those of the land.
        return Exposure.Take(stage, lens, land.Light with { Haze = 46, HaloAt = (0, .2, .55) }, Width, Height);
    }

    private static void Millford(Stage stage)
    {
        stage.At(0, 0, -.4).Turn(0, -7, 0).Water(0x2E5C94, 44, 3);
        stage.At(-1.2, 0, -4.6).Turn(0, 10, 0).Size(1.8).Cottage(Cream, Straw * .8, Flame);
        stage.At(2.3, 1.75, -2.2).Turn(0, -8, 0).Size(1.2).MillWheel();
        stage.At(6.4, 0, -6).Turn(0, -24, 0).Size(1.2).Cottage(Cream, Straw * .7, Flame);
        stage.At(-7.4, 0, -6.5).Turn(0, 28, 0).Size(1.15).Cottage(Cream, Wood, Flame);
        stage.At(-4.4, 0, -.9).Row(5, (.18, 0, .7)).Rock(Stone, (0, .06, 0), (.45, .16, .3), 3);
        stage.At(6.4, 0, 2.6).Turn(0, -8, 0).Fence(6).At(-3.2, 0, 0).LampPost(Flame);
        stage.At(-6.6, 0, 2).Turn(0, 50, 0).Size(.8).Place("wolf", Stances.Rest);
        // The lantern is placed in the mountain's own measure: .72 up becomes .72 * 6 = 4.32, and
        // its size 6 * .1 = .6. Resizing the mountain carries the lantern along.
        stage.At(13, 0, -33).Size(6).Mountain(Slate, Slate, 2).At(0, .72, 0).Size(.1).GreatLantern();
    }

    private static void Diggings(Stage stage)
    {
        Paint earth = 0x8A6A48;
        stage.Rock(earth, (-3.6, 1, -7), (4.4, 5.6, 3.4), 3, 9).Rock(earth * .8, (4.6, .6, -7), (4, 4.2, 3.2), 8, 9)
            .Rock(earth * .6, (0, .5, -7.4), (3.6, 3.6, 3), 5, 8).Rock(Moss, (-4, 5.6, -7), (2.4, .9, 2), 2, 7);
        stage.At(-4.4, 6, -7).Turn(0, 0, 14).Size(.7).Pine(0x2F5E3A);
        // A box is given by its centre and its size, so a height of 2.8 around 1.4 stands on the
        // ground. The beam reaches from 2.74 to 3.16 and so overlaps the posts, which end at 2.8.
        var adit = stage.At(0, 0, -3.8).Box(Soot, (0, 1.4, -.5), (2.8, 2.8, 1)).Box(Wood, (0, 2.95, .1), (3.8, .42, .5));
        adit.Paired.Box(Wood, (1.5, 1.4, .1), (.4, 2.8, .4)).Box(Iron, (.5, .1, 4), (.08, .08, 8));
        // Ten sleepers .8 apart take up 8, the length of the rails.
        adit.At(0, 0, 4).Row(10, (0, 0, .8)).Box(Bark, (0, .05, 0), (1.5, .07, .24));
        adit.At(0, 2, .4).Size(.7).Lantern(BlackIron, Flame);
        stage.At(4.2, 0, -1.6).Row(3, (.85, 0, .1)).Barrel();
        stage.At(4.2, .9, -1.6).Row(2, (.85, 0, .1)).Barrel();
        stage.At(-4, 0, -1).Scatter(12, 5, 3, (at, n) => at.Rock(Stone * .7, (0, .1, 0), (.5, .4, .45), n));
        stage.At(3.6, 5.6, -7).Cloud(0xB8B0A0, 1).At(.7, 1.3, 0).Size(1.3).Cloud(0xD0C8B8, 4);
    }

    private static void Arvenhold(Stage stage)
    {
        stage.At(-1, 0, -7).Size(1.02).Castle(Stone, Banner);
        // Paired mirrors about the point reached so far, here x = -1 like the castle, so the walls
        // stand at 6.4 and -8.4 and the towers at 10.2 and -12.2.
        stage.At(-1, 0, -7.2).Paired.At(7.4, 0, 0).Wall(Stone, 10).At(3.8, 0, 0).Size(.9).Tower(Stone, Banner, 3);
        stage.At(8, 0, -19).Size(7.5).Mountain(Slate, Slate, 3);
        // Placed apart from the mountain, so the two must be moved together by hand.
        stage.At(8, 4.4, -18.5).Size(.75).GreatLantern();
        // Rows multiply: 14 steps of 3 stones make a path of 42.
        stage.At(-1, 0, 0).Row(14, (0, 0, .95)).Row(3, (.85, 0, .1)).Rock(Stone * .8, (0, .02, 0), (.42, .07, .44), 5);
        stage.At(-1, 0, -2.5).Paired.At(2.8, 0, 0).Standard(Banner).At(1.8, 0, 3).Brazier(Lava);
    }

    private static void Camp(Stage stage)
    {
        stage.At(-1.5, 0, -5).Size(2.5).Tent(Banner);
        stage.At(-7, 0, -3.5).Turn(0, 25, 0).Size(1.5).Tent(Crimson);
        stage.At(7.2, 0, -7).Turn(0, 96, 0).Water(0x2E5C94, 34, 3.4);
        // The deck spans heights .7 to 1.1 and the piers end at .85, inside it, so no gap shows
        // between them.
        stage.At(7.2, 0, -5.6).Turn(0, 6, 0).Box(Stone, (0, .9, 0), (6.4, .4, 2)).Row(3, (2.9, 0, 0))
            .Box(Stone * .8, (0, .4, 0), (.7, .9, 2));
        stage.At(7.2, .2, -5.6).Turn(0, 6, 0).At(0, .6, 0).Row(2, (0, 0, 1.8)).Fence(7);
        stage.At(1.8, 0, .6).Size(1.1).Campfire();
        // A lamp of its own above the campfire and a little in front of it, to cast the fire's
        // light on what stands around.
        stage.AddLamp((1.8, 1.2, 1), (Paint)0xFFA050 * 9, .25);
        stage.At(2.8, 0, -4).Size(1.5).Standard(Banner);
        stage.At(-4.6, 0, -.6).Turn(0, 30, 0).Place("pikeman", Stances.Rest).At(-1.4, 0, 0).Barrel();
        stage.At(4, 0, -.6).Turn(0, -50, 0).Place("footman", Stances.Rest);
    }

    private static void Temple(Stage stage)
    {
        stage.At(0, 0, -7).Size(1.2).Temple();
        stage.At(0, 4.9, -4.1).Paired.Spot(Frost, (.85, .35, 0), .34, .11);
        stage.At(0, 0, -2.4).Size(1.5).Brazier(Sunlight);
        stage.Paired.At(5.4, 0, -1).Row(3, (.9, 0, 2.2)).Column(2.6);
        // Slabs 1 deep at steps of 1.1 leave joints of .1 between them.
        stage.At(0, 0, 2).Row(8, (0, 0, 1.1)).Box(Sandstone, (0, .03, 0), (3, .1, 1));
    }

    private static void Ferry(Stage stage)
    {
        stage.At(0, 0, -4.4).Water(0x1E4A54, 60, 12);
        var jetty = stage.At(-3.2, 0, .6).Turn(0, -22, 0);
        // Planks .48 wide at steps of .55 leave gaps of .07. The posts below stand at 1.1 to
        // either side, the edge of the 2.2 wide planks, and rise above them.
        jetty.Row(12, (0, 0, .55)).Box(Wood, (0, .5, 0), (2.2, .1, .48));
        jetty.Paired.Row(4, (0, 0, 1.9)).Rod(Bark, (1.1, 0, 0), (1.1, 1.1, 0), .1);
        jetty.At(-1, .5, -2.8).Size(1.3).LampPost(Flame);
        // The fourth number of a point is the thickness there: the hull swells to .75 amidships
        // and runs out thin at both ends.
        var boat = stage.At(3, 0, -4).Turn(0, 12, 0)
            .Tube(Bark, 5, (-3.4, 2.2, 0, .06), (-2.9, .7, 0, .4), (-1.4, .15, 0, .75), (1.6, .15, 0, .75), (3.2, 1.2, 0, .1));
        boat.At(-3.6, 1.3, 0).Size(.8).Lantern(BlackIron, Spirit);
        boat.At(1.2, .7, 0).Turn(0, -45, 0).Size(1.2).Place("rattlebones", Stances.Rest).Rod(Wood, (-.7, -1, .4), (-.4, 3, .3), .04);
        stage.Paired.At(7, 0, 1.8).Scatter(34, 6.5, 2, (at, _) => at.Reeds(0x6A8A5C));
        stage.At(-5, 0, -19).Size(1.8).Place(Landmarks.Belfry);
    }

    private static void Garden(Stage stage)
    {
        stage.At(0, 0, -7.5).Size(2.1).Place(Landmarks.Pagoda);
        // The blossoms are scattered over 4 by 2.6, less than the pond's 5 by 3.4, so that they
        // stay on the water.
        stage.At(0, 0, -1.6).Water(0x6A58B0, 5, 3.4).Scatter(7, 4, 2.6, (at, _) => at.Lathe(Blossom, 6, (.08, .08), (.24, .24)));
        stage.At(-4.4, 0, -1.4).Turn(0, 20, 0).Size(1.25).Easel("footman");
        stage.At(4.4, 0, -1.4).Turn(0, -20, 0).Size(1.25).Easel("wick");
        stage.Paired.At(7.4, 0, -5).Size(1.6).Tree(0xE88CB8, 3);
        // The turn follows from x, so the cranes on either side face opposite ways: -3.4 gives
        // -40.8 degrees and 5.2 gives 62.4.
        foreach (var (x, y) in new[] { (-3.4, 4.4), (3.6, 5.2), (5.2, 3.9) })
            stage.At(x, y, -4).Turn(0, x * 12, 0).Size(.6).Place("crane");
    }

    private static void Bellgrave(Stage stage)
    {
        stage.At(0, 0, -5.5).Size(2.2).Place(Landmarks.Belfry);
        stage.Paired.At(5, 0, -5).Turn(0, -22, 3).Size(1.1, 1.45, 1.1).Cottage(Slate, Shroud, Spirit);
        stage.Paired.At(8.6, 0, -2.6).Turn(0, -40, -3).Size(1, 1.2, 1).Cottage(Shroud * 1.5, Ink, Spirit);
        // The negative width mirrors each post in place; Paired mirrors the whole, so the two
        // still match.
        stage.Paired.At(2.8, 0, .4).Size(-1, 1, 1).LampPost(Spirit);
        stage.At(0, 0, 1).Row(11, (0, 0, .9)).Row(3, (.9, 0, .1)).Rock(Slate, (0, .02, 0), (.44, .07, .42), 7);
        stage.At(-5, 0, .5).Turn(0, 30, 0).Size(.9).Place("wisp");
    }

    private static void Barrow(Stage stage)
    {
        stage.Rock(0x3E5A4C, (2, -.5, -14), (9, 5.4, 4.5), 4, 11);
        stage.At(2, 0, -9.6).Size(1.15).Doorway(Slate, Soot, Verdigris).Paired.At(2, 0, .6).Size(1.2).Brazier(Spirit);
        for (int i = 0; i < 17; i++)
        {
            // The plots run in a slanting line to the right and away, from (-7, 2.4) for the first
            // to (13.48, -6.56) for the seventeenth.
            var plot = stage.At(-7 + i * 1.28, 0, 2.4 - i * .56).Turn(0, 14, 0).Size(1.75);
            // The first plot, nearest to the viewer, is an open grave with its heap of earth and a
            // rod stuck in it; the others are closed and have a candle.
            if (i > 0)
                plot.Grave().At(.25, 0, .4).Size(1.1).Candle(Spirit, .18);
            else
                plot.Box(Soot, (0, .03, .3), (.7, .04, 1.3)).Rock(Bark, (-.65, .05, .3), (.35, .25, .6), 2)
                    .Rod(PaleWood, (-.65, 0, .3), (-.8, 1.1, .3), .03);
        }
        stage.At(-5.6, 0, -6).Size(1.9).DeadTree(Shroud * .7);
    }

    private static void Field(Stage stage)
    {
        stage.At(1, 0, -7).Turn(0, -12, 0).Size(1.9).Cottage(Slate * 1.2, Shroud, Spirit * 1.4);
        // Scattered once on each side, so 3000 stalks in all. A width of 12 around 7.4 starts at
        // 1.4, which keeps a lane of 2.8 open to the cottage.
        stage.Paired.At(7.4, 0, -1).Scatter(1500, 12, 13, (at, n) => at.Wheat(n % 3 == 0 ? 0xD8D8A0 : 0xB8B878));
        stage.At(-5.4, 0, -4).Turn(0, 14, 4).Size(1.9).Dummy();
        stage.At(0, 0, 4).Paired.At(3.9, 0, 0).Fence(6);
        stage.At(-13, 12, -34).Ball(Paint.Glow(0xC8E8D0), (0, 0, 0), 2, 14);
    }

    private static void Pass(Stage stage)
    {
        stage.At(-9.5, 0, -12).Size(8, 11.5, 7).Mountain(0x66749C, Snow, 1);
        stage.At(10, 0, -14).Size(8.5, 11, 7).Mountain(0x5A6890, Snow, 4);
        stage.At(-2.6, 0, -.5).Size(1.2).LampPost(Flame);
        // A cairn: the step goes almost straight up, and the .03 sideways makes it lean.
        stage.At(3.6, 0, -2).Row(4, (.03, .5, 0)).Rock(Slate, (0, .9, 0), (.6, .3, .5), 3);
        stage.At(.8, 0, -11).Turn(0, -10, 0).Size(1.7).Place("golem", Stances.Rest, Snow);
        stage.At(-1.6, 0, -6).Turn(0, 20, 0).Place("wolf", Stances.Rest, Snow);
        // Eight strides of two footprints. The inner step goes .5 sideways and .5 forward, so left
        // and right alternate instead of standing side by side.
        stage.At(0, 0, 1).Row(8, (.12, 0, 1.1)).Row(2, (.5, 0, .5)).Rock(0x8CA0C8, (0, .04, 0), (.14, .03, .24), 1);
        Snowfall(stage);
    }

    private static void Gate(Stage stage)
    {
        Paint stone = Basalt * 2;
        stage.At(0, 0, -4.5).Size(2).Doorway(stone, Paint.Metal(0x8A3424), Gold).At(0, 1.3, .1).Size(2.6, 2.2, 2).Horns(Bone, .9);
        stage.At(-7, 0, -4.6).Size(1.9).Wall(stone, 7);
        // Set farther out than the left wall, which leaves a breach around x = 5 for the rubble
        // and the fire behind it.
        stage.At(11.4, 0, -4.6).Size(1.9).Wall(stone, 6);
        // Each block is tumbled by its own number: block 2 is turned by 26 and 58 degrees.
        stage.At(5, 0, -3.4).Scatter(22, 4.4, 4, (at, n) => at.Turn(n * 13, 0, n * 29).Box(stone, (0, .1, 0), (.9, .55, .6)));
        stage.At(5, 0, -9).Size(2.4).Fire(Lava, Flame);
        stage.Paired.At(3.3, 0, -1).Size(1.5).Brazier(Lava);
    }

    private static void Court(Stage stage)
    {
        Paint stone = Basalt * 2;
        // The points are radius and height. Keeping the radius draws an upright face, and keeping
        // the height a flat step, so the base rises in two tiers to .7, where the iron bowl
        // begins.
        var hearth = stage.At(-1, 0, -3).Lathe(stone, 10, (3, 0), (3, .3), (2.4, .3), (2.4, .7))
            .Lathe(BlackIron, 8, (.6, .7), (.5, 1.4), (1.8, 2.3), (1.5, 2.3), (1.2, 2));
        hearth.Around(6).Spike(BlackIron, (0, 2.1, 1.6), (0, 3.3, 2), .2);
        hearth.At(0, 4, 0).Motes(Lava, 14, (.6, 1.6, .5), .05, 2);
        stage.At(-1, 0, -6).Paired.At(4.4, 0, -2).Size(1.9).Place(Landmarks.Spire);
        var slate = stage.At(5, 0, -1.6).Turn(0, -22, 0).Box(Bark, (0, 2.5, 0), (3, 3.6, .2)).Box(Ink, (0, 2.5, .08), (2.7, 3.3, .1));
        slate.Paired.Rod(Bark, (1.2, 0, 0), (1.2, 1, 0), .1);
        // A fixed seed, so that the lines on the slate have the same lengths on each run.
        var dice = new Random(6);
        // Lays 39 strokes in 3 columns and 13 rows; i / 3 is a whole-number division and gives the
        // row. The last row lies at 3.9 - 12 * .24 = 1.02, just above the slate's lower edge at
        // .85. No stroke is wider than .7, so columns .85 apart do not touch. The .14 sets them on
        // the slate's face, which is at .13.
        for (int i = 0; i < 39; i++)
            slate.Box(Ivory, (i % 3 * .85 - .85, 3.9 - i / 3 * .24, .14), (dice.Between(.35, .7), .05, .02));
        stage.At(-5.6, 0, -.5).Turn(0, 50, 0).Place("imp", Stances.Rest).At(-1.2, 0, -.8).Place("hound", Stances.Rest);
    }

    private static void Postern(Stage stage)
    {
        stage.At(0, 0, -6).Size(2.5).Wall(Stone * .8, 9).Box(Snow, (0, 2.02, 0), (6.3, .08, .74));
        stage.Paired.At(8, 0, -5.6).Size(1.7).Tower(Stone * .8, Banner, 3.6);
        // The door stands .3 above the ground, and the step in front fills exactly that height.
        stage.At(0, .3, -5.1).Doorway(Slate, Wood, BlackIron).Box(Stone, (0, -.15, .9), (2.8, .3, 1.2));
        stage.At(2, 2, -4.7).Size(.9).Lantern(BlackIron, Flame);
        stage.AddLamp((1.6, 2.4, -3.4), (Paint)0xFFB060 * 8);
        // Makes 2 * 4 * 2 = 16 darker stones on the wall's face, in the same arrangement on both
        // sides of the door.
        stage.At(0, 2.6, -5.12).Paired.At(4.2, 0, 0).Row(4, (.3, 1.1, 0)).Row(2, (2, .45, 0))
            .Box(Stone * .6, (0, 0, 0), (.9, .38, .1));
        stage.At(-3.2, 0, -3.8).Barrel().At(-.9, 0, .2).Barrel();
        stage.At(4.2, 0, -3).Turn(0, -20, 0).Place("pikeman", Stances.Rest);
        Snowfall(stage);
    }

    private static void Crag(Stage stage)
    {
        stage.Rock(Slate, (0, -.8, -5), (5.4, 2, 4), 6, 9);
        stage.At(0, -1.6, -4.5).Size(1.12).GreatLantern();
        // The middle fire, at x = 0, stands on the ground and nearer the viewer; the outer two are
        // raised by .3 and set back.
        foreach (var (x, fire) in new[] { (-4.2, Sunlight), (0, Spirit), (4.2, Lava) })
            stage.At(x, x == 0 ? 0 : .3, x == 0 ? -.2 : -2).Size(1.3).Brazier(fire);
        stage.AddLamp((0, 5.6, -2.8), (Paint)0xFFC070 * 9);
        stage.Paired.At(11, 1, -14).Size(3).Cloud(0xA8B8DC, 2);
        Snowfall(stage);
    }

    /// <summary>
    /// Shared by the three snowy builders. It moves from the stage it is given, so it must get the
    /// unmoved one for the flakes to hang over the middle of the view.
    /// </summary>
    private static void Snowfall(Stage stage) => stage.At(0, 5, -1).Motes(Snow, 420, (12, 5, 6), .04, 9);
}
