/*
 * Tests the draft mode: the rules and texts of a run, the hub with its crystal and countdown, the
 * picking of cards, and the choice of people and flag. DemoDraft places the player's run at a
 * given step on the local server, then opens the hub, from which the tests click on into the next
 * screen. Place therefore comes before Open. Many tests compare what the screen shows with the run
 * that the server holds, since picks reach the server later than the screen. A last test plays the
 * mode through from the start of the game.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using static Arvenhold.Client.Modes.ConsMatchFinallyDialogCtrl;
using static Arvenhold.Client.Modes.ConstructionMatchScene;

namespace Arvenhold.Client.Tests;

public sealed class DraftScreenTests : PlayerTest
{
    private const string Enter = "main.logic_constructionMatch.on_enterConstructionMatch";
    private const string Pick = "main.logic_gouzhu_card.on_getGouzhuRandomCard";

    private readonly DemoDraft _draft;

    public DraftScreenTests()
    {
        Cookie.InitCookiesPrivate("ann");
        _draft = new(Server, Pilot);
    }

    /// <summary>
    /// An expert without a defeat is shown 2 of 3 lives as lost, and after the defeat all 3. The
    /// fee is 200; a value of 50 under key 3 halves it to 100, and 0 waives it, which differs from
    /// having no entry. Null, empty and textual fields have to be readable too.
    /// </summary>
    [Theory]
    [InlineData("{'model': 2, 'failedCount': 0}", 2, 200)]
    [InlineData("{'model': 2, 'failedCount': 3}", 3, 200)]
    [InlineData("{'model': null, 'winStreak': '', 'failedCount': '1', 'buffDic': {'3': 50}}", 1, 100)]
    [InlineData("{'buffDic': {'3': 0}}", 0, 0)]
    public void A_run_shows_an_expert_one_life_and_takes_a_wish_off_the_fee(string record, int failed, int price)
    {
        var run = new ConstructionRun(Json(record));
        Assert.Equal((failed, price), (run.ShownFailedCount, run.GoldPrice));
    }

    /// <summary>
    /// The range 300~500 counts as 300, and 300 of 600 is a half. Nothing out of nothing counts as
    /// the full share, which avoids a division by zero.
    /// </summary>
    [Theory]
    [InlineData("300~500", "600", 0.5f)]
    [InlineData("0", "0", 1)]
    public void A_prize_counts_by_the_lower_end_of_its_range(string now, string most, float share) => Assert.Equal(share,
        new ConstructionAward(new MessageMap { ["coin"] = now }).ShareOf(new(new MessageMap { ["coin"] = most }), 0));

    /// <summary>
    /// A run is named from 3 wins on, for either side. At 13 wins the crown comes first: with an
    /// own streak of 2 even Bo's run of 5 goes unmentioned, while at 4 wins his run of 3 is told.
    /// </summary>
    [Theory]
    [InlineData(13, 4, 3, "You ended Bo's run of 3 and took the crown with 4 wins in a row! Wins in this run: 13")]
    [InlineData(13, 3, 2, "You took the crown with 3 wins in a row! Wins in this run: 13")]
    [InlineData(13, 2, 5, "The crown is yours! Wins in this run: 13")]
    [InlineData(9, 3, 5, "You ended Bo's run of 5 and have won 3 in a row! Wins in this run: 9")]
    [InlineData(12, 3, 0, "3 wins in a row! Wins in this run: 12")]
    [InlineData(4, 2, 3, "You ended Bo's run of 3! Wins in this run: 4")]
    [InlineData(1, 1, 2, "You defeated Bo! Wins in this run: 1")]
    public void A_victory_names_the_streaks(int points, int streak, int enemyStreak, string text) =>
        Assert.Equal(text, VictoryText(points, streak, enemyStreak, "Bo").Text);

    /// <summary>
    /// In the general mode the chances left are 3 minus the defeats. A broken run of 3 or more is
    /// named, but not with the third general defeat. Only the beginning is compared, so the words
    /// after it are free to change.
    /// </summary>
    [Theory]
    [InlineData(3, ConsMatchModel.Professional, 4, "Your run of 4 was ended by Bo. You are out")]
    [InlineData(3, ConsMatchModel.Professional, 2, "One defeat")]
    [InlineData(3, ConsMatchModel.General, 4, "Three defeats")]
    [InlineData(2, ConsMatchModel.General, 3, "Your run of 3 was ended by Bo. Chances left: 1")]
    [InlineData(1, ConsMatchModel.General, 0, "A setback, no more. Chances left: 2")]
    public void A_defeat_tells_what_is_left(int failed, ConsMatchModel mode, int streak, string text) =>
        Assert.StartsWith(text, DefeatText(failed, mode, streak, "Bo").Text);

    [Fact]
    public void The_crystal_rises_by_one_win_and_the_lost_flame_goes_out_after_that()
    {
        _draft.Place(DraftStep.InGame, wins: 4, losses: 2);
        var crystal = _draft.Open("0").Crystal!;
        // With 4 wins the crystal first stands at the level of 3, about 0.642, and then moves to
        // that of 4, about 0.613. The offset falls as the wins grow, by 0.38 over 13 wins.
        Assert.Equal(0.73f - 0.38f * 3 / 13, crystal.FillOffset, 0.001f);
        // With two losses one flame is out from the start, and the second goes out only after the
        // animation.
        Assert.Equal([false, true, true], crystal.failedIconList.Select(flame => flame.Active));

        Pilot.Wait(2.5);
        Assert.Equal(0.73f - 0.38f * 4 / 13, crystal.FillOffset, 0.001f);
        Assert.Equal([false, false, true], crystal.failedIconList.Select(flame => flame.Active));

        Pilot.Click("ShowDeck");
        // The crystal has its own camera, which must not stay active behind the deck.
        Assert.False(crystal.RenderTargetCtrl.CrystalCamera.SceneObject.IsActiveInTree);
    }

    [Fact]
    public void A_closed_draft_counts_down_and_sells_no_run()
    {
        // Everything else in the reply stays as the server gives it. The start lies 5400 seconds
        // ahead, so the countdown begins at 01:30:00 and soon reads 01:29, which is why the
        // pattern below accepts both.
        Answer(Enter,
            new MessageMap((MessageMap)Ask(Enter)!) { ["isOpen"] = "0", ["startTime"] = RpcClient.inst.MainServerTime + 5400 });
        var hub = _draft.Open();
        Pilot.Click("Leagues/Standard");

        Pilot.WaitFor("\"The Draft is closed right now.\"");
        Assert.Matches(@"^Time left: 01:[23]\d:\d\d$", hub.CountDown.Value);
        Assert.Null(OnScreen<ConstructionModeBoxCtrl>());

        // The text is emptied so that only a countdown that still runs under the covering screen
        // can fill it again.
        hub.CountDown.SetText("");
        CoverScreen();
        Pilot.Until("the clock", () => hub.CountDown.Value != "");
    }

    [Fact]
    public void A_card_goes_into_the_deck_from_anywhere_to_anywhere_and_two_picks_are_sent_together()
    {
        var screen = OpenPicking();
        // Dropping the card at this point does not count as a pick, so the deck stays empty.
        _draft.Pick(card: 4, to: new Vector2(960, 300));
        Assert.Empty(screen.CardsInCrops);

        _draft.Pick(card: 4, to: new Vector2(100, 600));
        // After the first card one request has been made, the one for the offer. The pick itself
        // stays on the client until its pair is complete.
        Assert.Equal((1, 4, 1), (screen.CardsInCrops.Count, screen.CardsInRandom.Count, Received(Pick).Count));
        _draft.Pick();
        // Both sides are sorted, because only the same set of cards is required, not the same
        // order.
        Assert.Equal(screen.CardsInCrops.Select(card => card.CardId).Order(), _draft.Run!.Cards.Select(card => card.Id).Order());
        Assert.Equal(("2", 5), (screen.TxtCardCount.Value, screen.CardsInRandom.Count));
    }

    /// <summary>Its tip would lie over the cards that are to be chosen from.</summary>
    [Fact]
    public void A_card_that_was_just_picked_explains_itself_only_once_the_pointer_moves()
    {
        var screen = OpenPicking();
        _draft.Pick(to: new Vector2(230, 780));
        Pilot.Until("the card in the deck", () => screen.CorpCardList.GetCardList().Count > 0);
        // This wait is longer than the 0.6 seconds that bring up the tip below, so the tip is held
        // back and not just late.
        Pilot.Wait(1.5);
        Assert.Null(OnScreen<CardInfoTipCtrl>());

        Pilot.Hover(Mouse.Position + new Vector2(3, 0));
        Pilot.Wait(0.6);
        Assert.NotNull(OnScreen<CardInfoTipCtrl>());
    }

    /// <summary>
    /// The first card of a pair is not sent, so the server knows nothing of it. Coming back
    /// therefore shows an empty deck, a count of 0 and five cards to choose from.
    /// </summary>
    [Fact]
    public void Whoever_leaves_after_the_first_card_of_a_pair_picks_it_anew_from_the_same_offer()
    {
        var screen = OpenPicking();
        _draft.Pick();
        screen.OnBackBtnClick();
        _draft.Await<ConstructionMatchScene>();
        Pilot.Click("Begin");
        screen = _draft.Await<GZCorpManage>();
        Pilot.Until("the offer", () => screen.CardsInRandom.Count > 0);
        Assert.Equal((0, 5, "0"), (screen.CardsInCrops.Count, screen.CardsInRandom.Count, screen.TxtCardCount.Value));
    }

    [Fact]
    public void Picks_that_fail_say_so_and_a_bad_record_spares_the_rest()
    {
        var screen = OpenPicking();
        // A real offer is taken as the basis and one of its five records is emptied, so four cards
        // must remain.
        var whole = (MessageMap)Ask(Pick, new MessageMap { ["gouZhuId"] = _draft.Run!.Id })!;
        ((List<object?>)whole["randCards"]!)[1] = new MessageMap();
        // Requests that carry cards are refused, and the others get the damaged offer.
        AnswerWith(Pick, call => call.Data.Has("cards") ? throw new Refusal("lost") : whole);
        AllowError("lost");
        AllowError("卡牌解析出错");
        _draft.Open();
        Pilot.Click("Begin");
        screen = _draft.Await<GZCorpManage>();
        Pilot.Until("the offer", () => screen.CardsInRandom.Count > 0);
        Assert.Equal(4, screen.CardsInRandom.Count);

        // Two picks are needed, since the first alone sends nothing that could be refused.
        _draft.Pick();
        _draft.Pick();
        Pilot.Expect("\"lost\"");
        // The mask must be gone after the failure, or the player could not go on.
        Assert.Equal((0, false), (screen.CardsInRandom.Count, screen.goMask.Active));
    }

    [Fact]
    public void Leaving_the_peoples_saves_the_choice_and_leaving_the_flags_begins_the_battles()
    {
        _draft.Place(DraftStep.RaceFlag);
        ZrSceneManager.inst.Forward(Scenes.OpenBoxScene);
        _draft.Await<ZrBaseScene>();
        _draft.Open();
        Pilot.Click("Begin");
        Pilot.Click("\"Demons\"");
        ZrSceneManager.inst.ReturnScene();
        Pilot.Click("Ok");
        _draft.Await<ConstructionMatchScene>();
        // Only the people was clicked, yet leaving stores flag 80001 with it and moves the run on
        // to the flag step.
        Assert.Equal((DraftStep.Flag, CardRace.Demons, 80001), (_draft.Run!.Step, _draft.Run.Race, _draft.Run.FlagId));

        Pilot.Click("Begin");
        Pilot.Click("Flag80005");
        ZrSceneManager.inst.ReturnScene();
        _draft.Await<ConstructionMatchScene>();
        // Leaving the flag screen saves the clicked flag, keeps the people and opens the battles.
        Assert.Equal((DraftStep.InGame, CardRace.Demons, 80005), (_draft.Run!.Step, _draft.Run.Race, _draft.Run.FlagId));
    }

    [Fact]
    public void The_crystal_shines_on_after_a_search_that_was_called_off()
    {
        _draft.Place(DraftStep.InGame, wins: 4);
        var hub = _draft.Open("1");
        // The light has to be on before the search begins, or the check at the end would not show
        // that it outlasts the search.
        Pilot.Until("the rising light", () => hub.CrystalEffect.Active);
        Pilot.Click("Begin");
        Pilot.Click("Waiting/Cancel");
        Pilot.Until("the hub", () => MatchScene.inst == null);
        Assert.Equal((true, true), (hub.CrystalEffectBottom.Active, hub.CrystalEffect.Active));
    }

    /// <summary>
    /// Returns only when the offer is there, because a pick needs cards to take from.
    /// </summary>
    private GZCorpManage OpenPicking()
    {
        _draft.Place(DraftStep.ChooseCard);
        _draft.Open();
        Pilot.Click("Begin");
        var screen = _draft.Await<GZCorpManage>();
        Pilot.Until("the offer", () => screen.CardsInRandom.Count > 0);
        return screen;
    }
}

/// <summary>
/// Starts the whole game and follows the scripted steps instead of placing a run, and expects that
/// no current run is left on the server once the player has retired.
/// </summary>
public sealed class DraftEveningTests : GameTest
{
    [Fact]
    public void A_new_player_drafts_a_deck_wins_loses_and_retires()
    {
        StartGame();
        PlaySteps("draft");

        Assert.Null(Server.Run(() => Server.Get<DraftRuns>().Current(Player.LocalPlayer.PlayerID)));
    }
}
