using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class DecksBenchmark : Benchmark
{
    private const int OwnedCards = 400, FirstId = 20_000, Switches = 50;

    private readonly Pilot _pilot = new();

    public override string Summary => "The deck screen, and the editor of a player who owns 400 different cards.";

    protected override void Run()
    {
        GameScene.Open();
        string pid = DemoPlayer.LogIn(_pilot).PlayerID;
        DemoPlayer.Command($"unlock {pid} Protoss");
        MeasureScreen();

        OwnManyCards(pid);
        var screen = SceneObject.FindFirst<NewCorpsEditScene>()!;
        foreach (string round in (string[])["first time", "again"])
        {
            TeamEditCtrl? editor = null;
            Report($"editor open with {OwnedCards} cards, {round}", Milliseconds(() =>
            {
                screen.OnTeamEditClick();
                editor = SceneObject.FindFirst<TeamEditCtrl>()!;
                _pilot.Until("the stack", () => editor.HeadcardList.CardList.Count == OwnedCards);
                Frame();
            }), "ms");
            _pilot.Wait(1);
            Measure($"frame in the editor, {round}", 200, Frame);
            Report($"longest frame of a drop out of the deck, {round}", Drop(editor!.CorpCardList, 0, toY: 250), "ms");
            Report($"longest frame of a drop into the deck, {round}", Drop(editor.HeadcardList, 3, toY: 780), "ms");
            editor.SceneObject.DestroyNow();
            screen.ShowScene();
        }
    }

    private static void Frame()
    {
        World.Current.RunFrames(1);
        UIDrawList.Current.Build();
    }

    private static double LongestFrame(int frames) => Enumerable.Range(0, frames).Max(_ => Milliseconds(Frame));

    /// <summary>The game has fewer cards than that, so the server answers with one of them under many ids.</summary>
    private static void OwnManyCards(string pid)
    {
        var server = DemoPlayer.Server;
        var router = server.Get<Router>();
        router.Override("main.logic_player.on_getOwnedCards", _ => Enumerable.Range(FirstId, OwnedCards)
            .Select(object? (id) => new MessageMap { ["cardId"] = id, ["cardType"] = (int)CardType.Pawn }).ToList());
        router.Override("main.logic_card.on_getDetails", call => call.Data["Ids"].AsInts().Select(object? (id) =>
        {
            var card = server.Get<CardCatalogue>().Get(601 + id % 11);
            var record = server.Get<CardRecords>().Of(card, pid, CardDetail.Simple, call.Language);
            (record["prId"], record["count"], ((MessageMap)record["cardInfo"]!)["id"]) = ($"many{id}", 3, id);
            ((MessageMap)record["cardInfo"]!)["same_card"] = "0";
            return record;
        }).ToList());
    }

    private void MeasureScreen()
    {
        Report("screen to first card", Milliseconds(() =>
        {
            ZrSceneManager.inst.Forward(Scenes.CorpsNewScene, new MessageMap { ["to"] = "corps", ["stagebattleid"] = "2" });
            _pilot.WaitFor("Cards/Content/CardIconForUI");
        }), "ms");
        Frame();
        Report("longest frame while the cards appear", LongestFrame(40), "ms");

        var list = SceneObject.FindFirst<TeamListCtrl>()!;
        Switch(2);
        double before = LiveMegabytes();
        Switch(Switches);
        Report($"memory gained in {Switches} deck switches", LiveMegabytes() - before, "MB");

        void Switch(int times)
        {
            for (int i = 1; i <= times; i++)
            {
                ((TeamEditSettingItemCtrl)list.ScrollCtrl.GetCurrentShowItemByIdx(i % 2)!).OnClickDetailItem();
                _pilot.Wait(0.6);
            }
        }
    }

    private double Drop(cardListCtrl strip, int icon, float toY)
    {
        var start = strip.GetCardList()[icon].CartRectTransform.ScreenBounds().Center;
        _pilot.Hover(start);
        _pilot.SetButton(down: true);
        _pilot.Hover(Vector2.Lerp(start, start with { Y = toY }, 0.5f));
        _pilot.Hover(start with { Y = toY });
        InputFeed.Current.SetButton(PointerButton.Left, false);
        return LongestFrame(90);
    }
}
