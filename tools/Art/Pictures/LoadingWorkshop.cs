/*
 * Renders the loading-screen dioramas and writes them as numbered JPEGs. Make walks a table of
 * delegates, and each delegate builds a fresh stage and has Exposure.Take turn it into a Photo.
 * Muster and Clash follow one scheme: spread a people's homeland over an empty stage, pair model
 * names with fixed places, and photograph the result under that land's light with a few values
 * changed. Camp sets its scene by hand, and the last entry borrows the war table.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Pictures;

public sealed class LoadingWorkshop : Workshop
{
    private const int Width = 1920, Height = 1080, MostKilobytes = 195;

    /// <summary>
    /// Position decides the file name: the first entry becomes loading_1.jpg and Camp, the twelfth,
    /// loading_12.jpg. Inserting an entry renames those after it. The seeds given to Clash are
    /// plain literals and will not follow such a move.
    /// </summary>
    private static readonly Func<Photo>[] Dioramas =
    [
        () => Muster(People.Humans, 1, "aldith", "odo", "footman", "maren", "lancer", "archer", "pikeman"),
        () => Clash(People.Demons, 2, ["aldith", "footman", "odo", "lancer", "pikeman"],
            ["gorrak", "imp", "vessa", "pyrrhax", "hound"]),
        () => Muster(People.Cranes, -1, "tsuru", "quill", "dancer", "fox", "crane", "shadow", "paperblade"),
        () => Muster(People.Golden, -1, "colossus", "ilune", "aurex", "acolyte", "herald", "scarab", "hoplite"),
        () => Muster(People.Ghosts, 1, "ossian", "morrow", "widow", "warden", "wisp", "bowman", "rattlebones"),
        () => Muster(People.Demons, -1, "gorrak", "vessa", "hound", "hurler", "pyrrhax", "imp", "imp"),
        () => Muster(People.Neutral, 1, "mossbeard", "pip", "wolf", "bramble", "golem", "capling", "capling"),
        () => Clash(People.Ghosts, 8, ["aurex", "hoplite", "ilune", "herald", "acolyte"],
            ["morrow", "rattlebones", "ossian", "wisp", "warden"]),
        () => Clash(People.Cranes, 9, ["tsuru", "shadow", "quill", "crane", "paperblade"],
            ["vessa", "hound", "hurler", "bat", "gorrak"]),
        () => Clash(People.Humans, 10, ["lancer", "footman", "archer", "watchtower", "pikeman"],
            ["warden", "rattlebones", "widow", "wisp", "bowman"]),
        () => Clash(People.Golden, 11, ["colossus", "scarab", "hoplite", "herald", "acolyte"],
            ["golem", "wolf", "pip", "mossbeard", "bramble"]),
        Camp,
        () => Exposure.Take(WarTable.BeforeBattle(), Lens.Toward((-4.7, 1.6, 2.4), 20, 13, 12.5, 5.8) with { Blur = .02f },
            WarTable.Light, Width, Height),
    ];

    public override string Name => "loading";

    public override string Summary => "the dioramas shown while the game loads";

    public override void Make(AssetFolder assets)
    {
        // Rendering happens inside the delegate handed to Write, so no stage is built until Write
        // calls it.
        foreach (var (index, take) in Dioramas.Index())
            assets.Write($"BuildOut/Textures/Loading/loading_{index + 1}.jpg", () => take().ToJpeg(MostKilobytes));
    }

    /// <summary>A people drawn up in its own country: the first named in front, the last as the rank and file.</summary>
    /// <param name="side">1 if they look to the right, -1 if to the left.</param>
    private static Photo Muster(People people, int side, params string[] host)
    {
        (double X, double Z)[] places = [(-.3, .7), (-2.6, 0), (1.9, .3), (3.9, -.4), (-4.5, -2.2), (-4.1, 1)];
        var (land, stage) = (Homeland.Of(people), new Stage());
        land.Spread(stage, people.Race + 20, 5.2, side * 8.5);
        // Zip stops at the shorter list. There are six places, so a seventh name gets none here
        // and appears only in the ranks behind. Multiplying x and the turn by side mirrors the
        // group: x = -2.6 turns by 29 for side 1, and sits at 2.6 turned by -29 for side -1.
        foreach (var (model, (x, z)) in host.Zip(places))
            stage.At(side * x, 0, z).Turn(0, side * (16 - x * 5), 0).Place(model);
        // Nine copies of the last name fill the back, so host must not be empty. They stand 1.35
        // apart in two staggered rows, at z = -3.6 for even i and -4.8 for odd i, and numbers 1, 4
        // and 7 cheer.
        for (int i = 0; i < 9; i++)
        {
            stage.At(side * (i * 1.35 - 6.4), 0, -3.6 - i % 2 * 1.2).Turn(0, side * 22, 0)
                .Place(host[^1], i % 3 == 1 ? Stances.Cheer : Stances.Rest);
        }
        stage.At(side * -2.9, 0, -5.6).Size(1.45).Standard(people.Cloth);
        // The key light and halo change sides with the direction of view, while the rim light
        // comes from the opposite side.
        var light = land.Light with
        {
            Haze = 26, Pool = 12, HaloAt = (side * .2, .2, .5), KeyFrom = (side * .55, .55, .7),
            RimFrom = (-side * .85, .4, -.55),
        };
        return Exposure.Take(stage, Lens.Toward((0, 1.95, 0), 0, 4, 11.5, 5.9) with { Blur = .009f }, light, Width, Height);
    }

    /// <summary>Two hosts rushing at each other, their champions about to strike.</summary>
    private static Photo Clash(People country, int seed, string[] left, string[] right)
    {
        (double X, double Z)[] places = [(1.6, 0), (3.1, 1.5), (4.6, -.1), (4.1, -3.4), (6.5, -2.4)];
        var (land, stage) = (Homeland.Of(country), new Stage());
        land.Spread(stage, seed, 5.6, seed % 2 == 0 ? 1.5 : -1.5);
        foreach (var (side, host) in new[] { (-1, left), (1, right) })
        {
            // The first name in each host gets the place nearest the middle, x = 1.6, so the two
            // champions stand 3.2 apart. A sixth name would be dropped, as there are five places.
            foreach (var (model, (x, z)) in host.Zip(places))
            {
                var figure = Roster.Named(model).Figure;
                // Figures whose gait is Stand, such as a building might have, get an empty pose
                // instead of the forward lean. The head's -7 is the exact opposite of the rig's 7,
                // so change the two together.
                var charge = figure.Gait == Gait.Stand ? new Pose() : new Pose
                {
                    [Joint.Rig] = (7, 0, 0), [Joint.Head] = (-7, 0, 0), [Joint.RightHand] = (24, 0, 0),
                    [Joint.RightArm] = (-22, 0, 0), [Joint.Cape] = (18, 0, 0),
                };
                // The left host turns by 42 and the right by -42, which makes them face each
                // other. The flourish is picked by the figure's own kind of strike, and the charge
                // is added on top.
                stage.At(side * x, 0, z).Turn(0, -side * 42, 0).Place(model, Stances.Flourish(figure.Strike) + charge);
            }
        }
        stage.At(0, 1.7, .3).Motes(Flame, 36, (.8, .9, .6), .028, seed);
        // The seed's parity picks the camera's roll, as it does the last argument of Spread above:
        // 3 and 1.5 when even, -3 and -1.5 when odd.
        var lens = Lens.Toward((0, 1.8, 0), 0, 5, 12, 6.3) with { Blur = .009f, Roll = seed % 2 == 0 ? 3 : -3 };
        return Exposure.Take(stage, lens,
            land.Light with { Haze = 26, Pool = 12, HaloAt = (0, .14, .5), KeyFrom = (.05, .56, .8) }, Width, Height);
    }

    private static Photo Camp()
    {
        var (land, stage) = (Homeland.Of(People.Humans), new Stage());
        land.Spread(stage, 5, 5, 7);
        stage.At(0, 0, .6).Campfire().At(0, 1.7, 0).Motes(Flame, 26, (.4, .9, .4), .025, 3);
        stage.AddLamp((0, 1.1, .8), (Paint)0xFFA050 * 8, .25);
        (string Model, double X, double Z)[] company =
        [
            ("bramble", -3.2, -.5), ("odo", -1.4, -1.8), ("maren", 1.1, -1.9),
            ("pip", 2.5, -.6), ("wolf", 3.6, .9), ("capling", -2, 1),
        ];
        // The turn grows with the distance from the fire at x = 0 and points back to it: bramble
        // at -3.2 turns by 48, the wolf at 3.6 by -54.
        foreach (var (model, x, z) in company)
            stage.At(x, 0, z).Turn(0, -x * 15, 0).Place(model, model == "capling" ? Stances.Cheer : Stances.Rest);
        stage.At(-5.2, 0, -4).Turn(0, 25, 0).Size(1.5).Tent(Banner).At(1.5, 0, .6).Size(.7).Barrel();
        stage.At(0, 15, -52).Motes(Frost, 120, (36, 9, 1), .07, 1);
        // Night starts from the war table's light, not from the homeland's as in Muster and Clash.
        var night = WarTable.Light with
        {
            Key = (Paint)0x90B0FF * .3, Rim = (Paint)0x90B8FF * .9, Horizon = 0x27406E, Halo = (Paint)0x88A8E0 * .3,
            HaloAt = (.3, .3, .4), Haze = 34,
        };
        return Exposure.Take(stage, Lens.Toward((0, 1.75, 0), 0, 6, 11, 5.8) with { Blur = .009f }, night, Width, Height);
    }
}
