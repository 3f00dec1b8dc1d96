/*
 * Models small scenes in three dimensions and renders them to image files, and writes one model,
 * the plinth. For each people, Make takes the Homeland and renders the country behind the figure,
 * the growth in front of it and the ground seen from above; then it renders each spell's emblem
 * alone. Each picture method fills a Stage, chooses a Lens and Lighting, and lets Exposure.Take
 * turn them into a Photo. The work is passed to AssetFolder as functions, so files outside
 * ART_ONLY cost no rendering.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Pictures;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.CardInfo;

/// <summary>The scenery around the figure on a card's information screen, where a figure's unit is 170 of the screen's.</summary>
public sealed class CardInfoPictures : Workshop
{
    private const string Folder = "BuildOut/Textures/CardInfoScengBG/";

    public override string Name => "card-scenery";

    public override string Summary => "each people's country and ground around a card's figure, its plinth, and spells cut out";

    public override void Make(AssetFolder assets)
    {
        foreach (var people in People.All)
        {
            // The race's number also seeds the scenery, so peoples differ from each other while a
            // rerun lays out the same scene.
            var land = Homeland.Of(people);
            assets.Write($"{Folder}RaceBG_{people.Race}.jpg", () => Country(land, people.Race).ToJpeg(105));
            assets.Write($"{Folder}RaceFG_{people.Race}.png", () => Verge(land, people.Race).ToPng());
            assets.Write($"{Folder}map_card_{people.Race}.jpg", () => Floor(land, people).ToJpeg(22));
        }
        foreach (var spell in Emblems.All)
            assets.Write($"BuildOut/Textures/ScrollIcon/{spell.Id}.png", () => CutOut(spell).ToPng());
        assets.Write("BuildOut/ModelPrefabs/Plinth.glb", Plinth);
    }

    private static Photo Country(Homeland land, int seed)
    {
        var stage = new Stage();
        land.Spread(stage, seed + 3, clearing: 3, landmarkX: 1.5);
        var lens = Lens.Toward((.47, 1.35, 0), 0, 5, 9, 6.35) with { Blur = .005f };
        // The with expression changes a copy, so the homeland's own light stays as it is for the
        // other pictures.
        var light = land.Light with { Haze = 30, Pool = 7, HaloAt = (-.075, .16, .34), Vignette = .7f };
        return Exposure.Take(stage, lens, light, 1600, 900);
    }

    /// <summary>What grows right before the viewer, in shadow.</summary>
    private static Photo Verge(Homeland land, int seed)
    {
        // One seeded generator serves the whole row, so the order of draws matters: an extra draw
        // shifts everything placed after it.
        var (stage, random) = (new Stage(), new Random(seed));
        for (int i = -13; i <= 13; i++)
        {
            // The ground rises with the square of the distance: 0 at the middle and .507 at i =
            // 13, where x is about 6. The verge thus stays low before the figure and climbs at
            // both sides.
            double rise = i * i * .003, x = i * .46 + random.Between(-.15, .15);
            stage.Rock(land.Turf, (x, rise - .22, 0), (.75, .42, .5), seed + i + 13, 8);
            land.Small(stage.At(x, rise + .05, random.Between(-.5, 0)).Size(random.Between(.9, 1.3) + rise), random.Next(900));
        }
        // Key, fill and rim are all lowered, so the plants stand dark against the bright country.
        var light = land.Light with
        {
            Key = land.Light.Key * .22, Fill = land.Light.Fill * .4, Rim = land.Light.Rim * .45, IsCutOut = true,
        };
        return Exposure.Take(stage, Lens.Toward((0, .75, 0), 0, 4, 40, 1.5), light, 1152, 154);
    }

    /// <summary>The top of the plinth, from above: the people's ground within an inlaid ring.</summary>
    private static Photo Floor(Homeland land, People people)
    {
        var stage = new Stage();
        stage.Size(.3).Ground(land.Soil, land.Turf, 16, 1, people.Race);
        // The twelve studs sit at 1.33, the radius of the gold ring, and so appear set into it.
        stage.At(0, .02, 0).Ring(Gold, 1.33, .022, 48).Ring(people.Light * .5, 1.22, .012, 48)
            .Around(12).At(0, 0, 1.33).Ball(people.Cloth, (0, 0, 0), (.07, .04, .11), 4);
        // The key light comes mostly from above, as the camera looks almost straight down, and
        // there is no rim light.
        var light = new Lighting { KeyFrom = (-.2, 1, .3), Key = (Paint)0xFFF0D8 * 1.05, Rim = 0, Vignette = .6f };
        return Exposure.Take(stage, Lens.Toward((0, 0, 0), 0, 89.5, 40, 3.1), light, 512, 512);
    }

    /// <summary>
    /// Uses the light of the spell's own people, so the emblem matches that people's other
    /// pictures.
    /// </summary>
    private static Photo CutOut(Emblem spell)
    {
        var stage = new Stage();
        spell.Carve(stage);
        var light = Homeland.Of(spell.People).Light with { IsCutOut = true };
        return Exposure.Take(stage, Lens.Toward((0, 0, 0), 0, 6, 6.5, 3.2), light, 300, 300);
    }

    /// <summary>
    /// Passes through Figure because GlbWriter takes one; the empty list adds nothing to the plinth
    /// itself.
    /// </summary>
    private static byte[] Plinth()
    {
        var plinth = new Figure("Plinth", Gait.Stand, Strike.Pulse, scale: .5, baseRadius: 0);
        plinth.Rig.At(0, -.07, 0).Plinth(Gold);
        return GlbWriter.Write(plinth, []);
    }
}
