/*
 * Times the deck screen and the deck editor as a player with 400 cards meets them. Run logs in and
 * measures the screen first, and only then does OwnManyCards override two server routes, so that
 * the editors open on the large stack. The deck editor is opened twice to compare a first opening
 * with a later one, and the tournament editor follows. The pilot shared by the methods lets time
 * pass and moves the pointer, while Frame is the unit that gets timed.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class DecksBenchmark : Benchmark
{
    private const int OwnedCards = 400, FirstId = 20_000, Switches = 50, Drops = 6;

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
            // The time includes the frames the pilot runs until all the cards are in the stack,
            // and one more that builds the draw list with them.
            Report($"editor open with {OwnedCards} cards, {round}", Milliseconds(() =>
            {
                screen.OnTeamEditClick();
                editor = SceneObject.FindFirst<TeamEditCtrl>()!;
                _pilot.Until("the stack", () => editor.HeadcardList.CardList.Count == OwnedCards);
                Frame();
            }), "ms");
            // Lets the opening settle for a second, so that the next figures are of an editor at
            // rest.
            _pilot.Wait(1);
            Measure($"frame in the editor, {round}", 200, Frame);
            Measure($"all icons ask the admission check again, {round}", 50, editor!.HeadcardList.RefreshCardsState);

            // Once only, since they change the deck.
            if (round == "first time")
                MeasureDrops(editor);
            // The old editor must be gone before the next round. FindFirst could otherwise return
            // it, and its full stack would end the wait at once.
            editor.SceneObject.DestroyNow();
            screen.ShowScene();
        }
        MeasureTournamentEditor(screen.SelectedCorpsRule!);
    }

    private void MeasureTournamentEditor(CorpsRuleData rule)
    {
        // One copy each of 80 cards is registered. The server claims three copies of each card,
        // and the wait below still expects all 400 entries in the stack.
        var registered = CorpsSystem.GetInstance().ownedCardList.Take(80)
            .Select(card => new CorpsCardModel { CM = card, Count = 1 }).ToList();
        Report($"tournament editor open on 80 cards with {OwnedCards} in the stack", Milliseconds(() =>
        {
            var editor = KGTeamEditCtrl.CreatTeamEditUI(
                new CorpsModel(0, 0), registered, rule, null, isCreateKGCorps: true, isEditKGCorp: false, null);
            _pilot.Until("the stack", () => editor.HeadcardList.CardList.Count == OwnedCards);
            Frame();
        }), "ms");
    }

    /// <summary>
    /// Adds the interface's draw list to the world's frame, so that a costly layout shows in the
    /// times.
    /// </summary>
    private static void Frame()
    {
        World.Current.RunFrames(1);
        UIDrawList.Current.Build();
    }

    /// <summary>
    /// Max runs the frames one after another as it draws them from the sequence. It needs at least
    /// one, since Max of an empty sequence throws.
    /// </summary>
    private static double LongestFrame(int frames) => Enumerable.Range(0, frames).Max(_ => Milliseconds(Frame));

    /// <summary>The game has fewer cards than that, so the server answers with one of them under many ids.</summary>
    private static void OwnManyCards(string pid)
    {
        var server = DemoPlayer.Server;
        var router = server.Get<Router>();
        // The ids run from 20,000 to 20,399. The details route below answers for whichever ids it
        // is asked, so the two overrides only work as a pair.
        router.Override("main.logic_player.on_getOwnedCards", _ => Enumerable.Range(FirstId, OwnedCards)
            .Select(object? (id) => new MessageMap { ["cardId"] = id, ["cardType"] = (int)CardType.Pawn }).ToList());
        router.Override("main.logic_card.on_getDetails", call => call.Data["Ids"].AsInts().Select(object? (id) =>
        {
            // Eleven real cards, 601 to 611, stand behind all the ids: 20,000 % 11 is 2, so the
            // first id borrows card 603.
            var card = server.Get<CardCatalogue>().Get(601 + id % 11);
            var record = server.Get<CardRecords>().Of(card, pid, CardDetail.Simple, call.Language);
            var info = (MessageMap)record["cardInfo"]!;
            // Records made from the same card get ids of their own here, so that they count as
            // different cards.
            record["prId"] = $"many{id}";
            record["count"] = 3;
            info["id"] = id;
            info["same_card"] = "0";
            return record;
        }).ToList());
    }

    private void MeasureScreen()
    {
        // The clock stops at the first card icon. The cards that follow are judged by the longest
        // of the next 40 frames.
        Report("screen to first card", Milliseconds(() =>
        {
            ZrSceneManager.inst.Forward(Scenes.CorpsNewScene, new MessageMap { ["to"] = "corps", ["stagebattleid"] = "2" });
            _pilot.WaitFor("Cards/Content/CardIconForUI");
        }), "ms");
        Frame();
        Report("longest frame while the cards appear", LongestFrame(40), "ms");

        var list = SceneObject.FindFirst<TeamListCtrl>()!;
        // Visits both decks once, so that their first loading is not taken for a gain. Two
        // switches and fifty both end on item 0, so the two memory readings are made with the same
        // deck chosen.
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

    private void MeasureDrops(TeamEditCtrl editor)
    {
        List<double> longestFrames = [];
        for (int i = 0; i < Drops; i++)
        {
            // Another stretch of the stack each time, since the deck takes only so many of one card.
            editor.HeadcardList.ScrollRect.HorizontalPosition = Chance.Value;
            _pilot.Wait(0.1);
            string before = editor.TxtCardCount.Value;
            // Drops 0, 2 and 4 start from the deck and 1, 3 and 5 from the stack, so the deck's
            // size stays about the same and a card leaves before one is added.
            longestFrames.Add(i % 2 == 0 ? Drop(editor.CorpCardList, toY: 250) : Drop(editor.HeadcardList, toY: 780));
            // A drag that missed would give a fine but meaningless time, so the card count has to
            // change with each drop.
            if (editor.TxtCardCount.Value == before)
                throw new InvalidOperationException("The drop has moved no card.");
        }

        // Index 3 of the six sorted times is the upper of the two in the middle.
        Report("longest frame of a drop, median", longestFrames.Order().ElementAt(Drops / 2), "ms");
        Report("longest frame of a drop, worst", longestFrames.Max(), "ms");
    }

    /// <summary>Drags the card in the middle of the strip's view.</summary>
    private double Drop(cardListCtrl strip, float toY)
    {
        var start = strip.GetCardList().Select(icon => icon.CartRectTransform.ScreenBounds().Center)
            .MinBy(centre => Math.Abs(centre.X - Screen.Size.X / 2));
        _pilot.Hover(start);
        _pilot.SetButton(down: true);
        // Stops half way with the button down, so that the strip sees a drag and not a jump. From
        // a height of 900 to 250 that is 575.
        _pilot.Hover(Vector2.Lerp(start, start with { Y = toY }, 0.5f));
        _pilot.Hover(start with { Y = toY });
        // The release goes straight into the input feed and the timed frames follow at once, so
        // that the one that handles the drop is among them.
        InputFeed.Current.SetButton(PointerButton.Left, false);
        return LongestFrame(90);
    }
}
