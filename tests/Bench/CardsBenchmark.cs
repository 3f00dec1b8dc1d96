/*
 * Measures how long card records take from JSON to models, and what 200 card icons cost as they
 * are made, load their faces and stay on screen. Run lets the demo server compose a single reply
 * of 500 records, and Parse turns it into the list that the icons are made from. Parsing therefore
 * has to come first.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class CardsBenchmark : Benchmark
{
    /// <summary>
    /// The summary and several labels spell out 500 and 200, so they have to change along with
    /// these.
    /// </summary>
    private const int Records = 500, Icons = 200, LoadingFrames = 60;

    public override string Summary => "Parsing 500 full card records, and 200 card icons appearing at once.";

    protected override void Run()
    {
        var panel = GameScene.Open().defaultPanel;
        var server = DemoPlayer.Server;
        // The catalogue is repeated until 500 cards have passed the filter, and Take then stops
        // the lazy sequence. With 200 fitting cards that happens half way through the third pass.
        string reply = MessageJson.Write(server.Run(() => Enumerable.Repeat(server.Get<CardCatalogue>().All, Records)
            .SelectMany(all => all).Where(card => card is { IsCollectible: true, IsFoil: false }).Take(Records)
            .Select(object? (card) => server.Get<CardRecords>().Of(card, "", CardDetail.Full, Language.en)).ToList()));

        List<CardBaseModel> cards = [];
        // Each parse replaces the list, so the difference covers the last 500 models and whatever
        // else parsing keeps alive.
        double before = LiveMegabytes();
        Measure("500 records from JSON to models, first time", 1, Parse);
        Measure("500 records from JSON to models", 10, Parse);
        Report("500 models with their records, kept", LiveMegabytes() - before, "MB");

        // The first time pays for the templates, the atlases, the letters and the room to draw in.
        foreach (string round in (string[])["first time", "again"])
        {
            LogicUtils.ClearAllOldContents(panel.Transform, clearImmedatia: true);
            Measure($"200 icons made, {round}", 1,
                () => cards.Take(Icons).ToList().ForEach(card => CardIconForUICtrl.ShowCard(card, panel.Transform)));
            Measure($"their first frame, {round}", 1, Frame);
            Measure($"frame while their faces load, {round}", LoadingFrames, Frame);
        }

        Measure("frame with 200 icons", 300, Frame);

        // OfType drops images whose texture is null, so only faces that are there get counted.
        var faces = panel.GetAllInChildren<RawImage>().Select(image => image.Texture).OfType<Texture>().ToList();
        Report("faces shown", faces.Count, "icons");
        Report("textures for each different face",
            (double)faces.Distinct().Count() / cards.DistinctBy(card => card.FaceId).Count(), "");

        // Reading the JSON text is part of the timed work. The code after it relies on the
        // callback having set the list by the time this returns.
        void Parse() => CardDataManager.ProcessCardListFromRst(
            (List<object?>)MessageJson.Read(reply)!, hasSkill: true, isSimple: false, (parsed, _, _) => cards = parsed, null);
    }

    /// <summary>
    /// Builds the interface's draw list after the world's frame, so that the figures include it
    /// although the world is headless.
    /// </summary>
    private static void Frame()
    {
        World.Current.RunFrames(1);
        UIDrawList.Current.Build();
    }
}
