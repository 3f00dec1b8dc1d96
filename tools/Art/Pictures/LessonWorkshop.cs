/*
 * Renders the pictures for the lessons and guides and writes them under the texture folder. Make
 * pairs each file name with a function that returns the encoded image; such a function fills a new
 * Stage, aims a Lens at it and lets Exposure take the picture. The lesson methods and Award only
 * place things on the stage they are given, and Diorama adds the camera, light and size they
 * share. PNG is used for figures on their own and JPEG for full scenes.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Lobby;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Pictures;

public sealed class LessonWorkshop : Workshop
{
    private const string Textures = "BuildOut/Textures/";

    /// <summary>
    /// The order sets the file names, as Make numbers the entries from 1: PlayACard becomes
    /// lesson_1.png. Countries works the same way, so reordering either one swaps pictures between
    /// files.
    /// </summary>
    private static readonly Action<Stage>[] Lessons = [PlayACard, AnswerTheEnemy, SpellsAndSkills];

    /// <summary>The country behind each lesson, and behind the award.</summary>
    private static readonly People[] Countries = [People.Humans, People.Golden, People.Ghosts, People.Cranes];

    public override string Name => "lessons";

    public override string Summary => "the lessons' dioramas and countries, their award, and those who speak in guides";

    public override void Make(AssetFolder assets)
    {
        // The picture is handed over as a function, so nothing is rendered until Write calls it.
        // Each round of the loop has its own lesson variable, so a later call still gets the right
        // one.
        foreach (var (index, lesson) in Lessons.Index())
            assets.Write($"{Textures}Guide/lesson_{index + 1}.png", () => Diorama(lesson));
        foreach (var (index, people) in Countries.Index())
            assets.Write($"{Textures}Guide/guide_{index + 1}.jpg", () => Country(people));
        foreach (string talker in (string[])["maren", "odo", "aldith"])
            assets.Write($"{Textures}Persons/guide_{talker}.png", () => Talker(talker));
        assets.Write(Textures + "ResIcon/Res_256/Box_666.png", () => Diorama(Award, middle: 1.15, height: 9));
        assets.Write(Textures + "OtherTextures/tutorial_card.jpg", DeckAndStack);
    }

    /// <summary>
    /// The lens aims at the height given by middle. The defaults suit the lessons, while the award
    /// passes a lower middle and a larger height for its wider group.
    /// </summary>
    private static byte[] Diorama(Action<Stage> build, double middle = 1.6, double height = 8)
    {
        var stage = new Stage();
        build(stage);
        return Exposure.Take(stage, Lens.Toward((0, middle, 0), 0, 24, 34, height), LobbyWorkshop.OnTheTable, 512, 512).ToPng();
    }

    private static byte[] Country(People people)
    {
        var (land, stage) = (Homeland.Of(people), new Stage());
        land.Spread(stage, people.Race + 40, 4, -7);
        // Both with expressions change copies, so the country's own Light keeps its values for
        // others who read it.
        var lens = Lens.Toward((0, 2.2, 0), 0, 5, 11.5, 5.9) with { Blur = .016f };
        return Exposure.Take(stage, lens, land.Light with { Haze = 26, Pool = 14 }, 1600, 900).ToJpeg(mostKilobytes: 110);
    }

    private static byte[] Talker(string model)
    {
        var stage = new Stage();
        stage.Turn(0, 22, 0).Place(model, onBase: true);
        return Exposure.Take(stage, Lens.Toward((0, 1.45, 0), 0, 10, 14, 3.6), LobbyWorkshop.OnTheTable, 416, 520).ToPng();
    }

    private static void PlayACard(Stage stage)
    {
        stage.Plinth(0x5E9444).Strewn(0x8CBC50, 21).At(.7, .03, .8).Ring(Frost, 1.7, .05, 24);
        stage.At(-1.3, 2.7, -1.1).Turn(-14, 18, 10).Size(.95).Card(0x2A5EA8);
        stage.At(.3, 0, 1.5).Turn(0, 20, 0).Size(1.3).Place("footman", Stances.Cheer);
        stage.At(1.8, 0, .2).Turn(0, 10, 0).Size(1.2).Place("footman");
        stage.At(.7, 2, .6).Motes(Frost, 24, (1.9, 1.6, 1.2), .05, 1);
    }

    private static void AnswerTheEnemy(Stage stage)
    {
        stage.Plinth(0xA89A48).Strewn(0xD8C468, 22).At(-1, 0, -1.8).Size(.95).Pine(0x2F6B4C);
        // Archer and bats are turned in opposite directions, 48 against -40 and -50, so that they
        // face each other across the plinth.
        stage.At(-1.3, 0, 1).Turn(0, 48, 0).Size(1.45).Place("archer", Stances.WindUp(Strike.Shoot));
        stage.At(1.6, 1.1, -.2).Turn(0, -40, 0).Size(1.3).Place("bat");
        stage.At(1.9, 0, 1.3).Turn(0, -50, 0).Size(.75).Place("bat");
    }

    private static void SpellsAndSkills(Stage stage)
    {
        stage.Plinth(0x3E5E58).Strewn(0x6A8A78, 23).At(1.1, .03, .7).Ring(Frost, 1.7, .05, 24);
        stage.At(-1.6, 0, .5).Turn(0, 38, 0).Size(1.35).Place("odo", Stances.Cheer);
        stage.At(.2, 0, -2).Size(1.1).Grave();
        foreach (var (x, z) in new[] { (.6, 1.6), (2, .9), (1.3, -.3) })
            stage.At(x, 0, z).Turn(0, -35, 0).Size(.95).Place("rattlebones");
        // The seven arrows run from x -.4 to 2, over the skeletons. i % 3 is taken first, so their
        // heights repeat as 4.7, 4.2 and 3.7, and the turn of 200 points them down.
        for (int i = 0; i < 7; i++)
            stage.At(i * .4 - .4, 4.7 - i % 3 * .5, .4).Turn(0, 0, 200).Size(1.1).Arrow(Frost);
    }

    /// <summary>The award's cards in person: whoever clicks it away has seen who comes along. The horn is a spell, so a card.</summary>
    private static void Award(Stage stage)
    {
        stage.Plinth(0x8A2A34).At(0, 0, 1.1).Size(1.35).Place("aldith", Stances.Cheer);
        stage.At(-1.9, 0, -.1).Turn(0, 28, 0).Size(1.05).Place("lancer");
        stage.At(1.9, 0, -.1).Turn(0, -32, 0).Size(1.05).Place("catapult");
        stage.At(1.5, 2.6, -.4).Turn(0, -20, 0).Size(1.05).Place("owl");
        stage.At(-.9, 3, -1.2).Turn(-10, 14, 12).Size(.7).Card(0x2A5EA8);
        stage.At(0, 3, 0).Motes(Sunlight, 22, (2.6, 1.6, .8), .06, 6);
    }

    /// <summary>A card on its way from the lower row into the gap of the upper one.</summary>
    private static byte[] DeckAndStack()
    {
        Paint[] fields = [0x2A5EA8, 0x3E8A60, 0x6A44B0, 0xB08020, 0xA82E32];
        var stage = new Stage();
        stage.Box(0x22304A, (0, 0, -.4), (30, 20, .2)).Box(0x151E30, (0, 2.1, -.3), (13.5, 3.7, .1));
        // The upper row leaves out column 1 and the lower row column -1: the gap to fill and the
        // place the card came from. The lower colours are shifted by two, so at i 0 the upper card
        // has field 2 and the lower one field 4, and no column shows the same colour twice.
        for (int i = -2; i <= 2; i++)
        {
            if (i != 1)
                stage.At(i * 2.5, 2.1, 0).Size(.9).Card(fields[i + 2]);
            if (i != -1)
                stage.At(i * 2.5, -2.2, 0).Size(.9).Card(fields[(i + 4) % 5]);
        }
        stage.At(.6, .2, 1.4).Turn(0, 0, -16).Card(0xC07A20);
        // The dots grow from .1 to .16 as they climb from the lower gap towards the flying card,
        // and the spike carries on to (2.6, 2.2), beside the upper gap at (2.5, 2.1).
        for (int i = 0; i < 4; i++)
            stage.Ball(Sunlight, (-2.6 + i * .5, -2.4 + i * .42, 1), .1 + i * .02);
        stage.Spike(Sunlight, (2, 1.5, 1.4), (2.6, 2.2, 1.4), .34);
        // JPEG can't hold transparency, so the cut-out is switched off, on a copy that leaves the
        // shared OnTheTable as it is for the PNG pictures.
        var light = LobbyWorkshop.OnTheTable with { IsCutOut = false };
        return Exposure.Take(stage, Lens.Toward((0, 0, 0), 0, 0, 34, 9), light, 960, 540).ToJpeg(mostKilobytes: 70);
    }
}
