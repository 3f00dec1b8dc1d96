/*
 * Renders the start screens' backdrop and the two guide pictures from scenes on the war table.
 * Make gives Write a path and a delegate for each; the delegates build the stage, choose the lens
 * and encode the photo. The guide scenes begin with WarTable.Set, put the plain ranks out with
 * Deploy and then add the figures and effects that tell the story.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Pictures;

public sealed class WarTableWorkshop : Workshop
{
    public override string Name => "war-table";

    public override string Summary => "the picture behind the start screens, and the two that explain the game";

    public override void Make(AssetFolder assets)
    {
        const string Guides = "BuildOut/Textures/Guide/";
        assets.Write("BuildIn/Textures/WarTable.jpg", Backdrop);
        // The stage is built inside the lambda, so the scene costs nothing until Write calls for
        // it.
        assets.Write(Guides + "guide_s_1.png", () => Guide(PlayingACard(), Lens.Toward((-6, 1.6, 3.4), 8, 19, 14, 6.2)));
        assets.Write(Guides + "guide_s_2.png", () => Guide(StormingTheCrystal(), Lens.Toward((6.6, 1.6, .6), 4, 17, 13, 5.8)));
    }

    private static byte[] Backdrop()
    {
        var lens = Lens.Toward((0, 2.4, 1), 0, 18, 28, 14.4) with { Blur = .016f };
        return Exposure.Take(WarTable.BeforeBattle(), lens, WarTable.Light, 1920, 1080).ToJpeg(mostKilobytes: 330);
    }

    /// <summary>
    /// Any blur on the incoming lens is overwritten here; change the guides' common look in this
    /// place.
    /// </summary>
    private static byte[] Guide(Stage stage, Lens lens) =>
        Exposure.Take(stage, lens with { Blur = .016f }, WarTable.Light with { Pool = 20 }, 896, 504).ToPng();

    private static Stage PlayingACard()
    {
        var stage = WarTable.Set();
        stage.Deploy(-1, WarTable.Own,
            ("footman", 2.3, 4.2), ("footman", 4.2, 4.3), ("footman", 3.2, 2.6), ("crystal_0", 9.4, -2));
        stage.At(-3.25, .05, 3.7).Ring(Frost, 1.75, .045, 28).At(0, 1.2, 0).Motes(Frost, 30, (1.6, 1.1, 1.6), .035, 1);
        // Kept so that the footman and the disc can be placed relative to the tilted card.
        var card = stage.At(-8.6, 1.9, 5).Turn(-20, 16, 8).Size(.95).Box(Ivory, (0, 0, 0), (2.4, 3.3, .06))
            .Box(Banner * .35, (0, .2, .03), (2.1, 2.6, .04));
        card.At(0, -1.08, .15).Size(1.15, 1.15, .25).Place("footman");
        card.At(-.95, 1.4, .1).Facing.Lathe(Gold, 12, (.42, 0), (.38, .1));
        // The dots rise and fall along half a sine wave while their size grows from .075 to .111,
        // leading the eye from the card to the ring.
        for (int i = 0; i < 7; i++)
            stage.Ball(Sunlight, (-7.1 + i * .5, 3.3 + Math.Sin(i * .5 + .1) * .85, 4.4), .075 + i * .006);
        // Continues the dots downwards as the arrow's point; its start depends on where the last
        // one ends, x = -4.1.
        stage.Spike(Sunlight, (-3.8, 3.1, 4.4), (-3.45, 2.55, 4.4), .24);
        return stage;
    }

    private static Stage StormingTheCrystal()
    {
        var stage = WarTable.Set();
        stage.Deploy(1, WarTable.Other, ("crystal_3", 9.2, 0), ("imp", 9.4, 2.8));
        // Placed one by one, since each attacker has its own turn and two have poses in
        // mid-strike.
        stage.At(6.3, 0, .6).Turn(0, 42, 0).Place("aldith", side: WarTable.Own, onBase: true);
        stage.At(7.4, 0, 2.8).Turn(0, 48, 0).Place("footman", Stances.Blow(Strike.Slash), WarTable.Own, onBase: true);
        stage.At(4.4, 0, -1.6).Turn(0, 40, 0).Place("odo", side: WarTable.Own, onBase: true);
        stage.At(3.1, 0, 1.8).Turn(0, 62, 0).Place("archer", Stances.WindUp(Strike.Shoot), WarTable.Own, onBase: true);
        stage.At(8.5, 2.2, .7).Motes(Flame, 26, (.7, .8, .5), .05, 2).Fan(8, 45).Blade(Sunlight, (0, .05, .07), (0, .6, 0));
        return stage;
    }
}
