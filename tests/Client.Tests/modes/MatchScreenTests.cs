/*
 * Follows the match screen from the search to the battle field, and through the ways it can end
 * early: cancelling, refusal, a bad match, a lost session or another scene. Tests set the server's
 * answers first, then call Search, which opens the screen and waits for its request. A found match
 * is then either pushed by hand in two halves or played by a Sparring. MatchScene.inst is the
 * shared sign of progress: it is null again once the field has taken over or the screen has
 * closed.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class MatchScreenTests : BattleTest
{
    private const string Begin = "main.logic_match.on_beginMatch", Exit = "main.logic_match.on_exitMatch";
    private const string Found = "BROADCAST_MATCH_SUCCESS", BeginError = "battle.logic_before_battle.on_beginError";

    /// <summary>
    /// Runs before each test case, so the screen opens over a loaded lobby.
    /// </summary>
    public MatchScreenTests()
    {
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        Pilot.Wait(1);
    }

    private static bool IsBarShown => HeadBannerCtrl.GetInstance()!.SceneObject.Active;

    [Fact]
    public void A_casual_battle_shows_the_search_both_players_and_then_the_field()
    {
        Search();
        Pilot.WaitFor("Search/Waiting");
        Assert.False(IsBarShown);

        Pilot.WaitFor("Search/Found");
        // Once an opponent is found the search can no longer be cancelled.
        Assert.False(Pilot.Sees("Waiting/Cancel"));
        Pilot.WaitFor("Versus");
        Pilot.WaitFor("\"Ann\"");
        Pilot.Until("the field", () => MatchScene.inst == null);

        Assert.True(Field.haveAllEnter);
        Assert.Equal(BattleMode.MatchOneVsOne, BattlePlayerManager.inst.CurBattleMode);
        Assert.Single(Received(Begin));
    }

    /// <summary>
    /// The player is led away before or after the battle map has come up, and either by a scene
    /// change or by the loss of the session.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void The_screen_goes_when_the_player_is_led_elsewhere_before_the_battle(bool isOnMap, bool hasLostSession)
    {
        AllowError("");
        Search();
        if (isOnMap)
            Pilot.Until("the map", () => ZrSceneManager.inst.IsOnBattleMap);
        Pilot.Frames(2);
        Assert.NotNull(MatchScene.inst);

        if (hasLostSession)
            App.inst.BackToLogonScene(isLogoutFromGame: false);
        else
            ZrSceneManager.inst.Forward(Scenes.MainScene);

        Pilot.Until("the next screen", () => ZrSceneManager.inst is { isLoading: false, CurScene: not null });
        Assert.Null(MatchScene.inst);
        // Work the closed screen had still under way gets three seconds to run, so that an
        // exception from it would be in the log by the next line.
        Pilot.Wait(3);
        Assert.DoesNotContain(LogLines, line => line.Contains("Exception in "));
    }

    [Fact]
    public void What_the_lobby_still_opens_does_not_take_the_loading_battles_place()
    {
        Search();
        Pilot.Until("the map", () => ZrSceneManager.inst.IsOnBattleMap);

        Scenes.Open(Scenes.MainScene);

        Pilot.Until("the field", () => MatchScene.inst == null);
        Assert.True(Field.haveAllEnter);
    }

    [Fact]
    public void There_is_one_screen_at_a_time()
    {
        Answer(Begin, null);
        Search();
        // The second request comes while the first screen is still searching; one screen may
        // remain, and it must be the one inst points to.
        MatchScene.CreateMatchScene(new MatchSceneData("6", BattleMode.MatchOneVsOne, Me.PlayerID), isCancelReEnter: true);

        Assert.Same(MatchScene.inst, Assert.Single(SceneObject.FindAll<MatchScene>()));
    }

    [Fact]
    public void The_notice_of_a_lost_line_does_not_lead_out_of_the_next_battle()
    {
        Fight();
        // The exit raises the notice over the first battle, but it is confirmed only when the
        // second is running. Comparing with last makes sure the wait is not met by the old field.
        BattleNet.inst.ProcessExit("TEST");
        var last = Field;
        new Sparring().Open(Server);
        Pilot.Until("the next battle", () => BattleFieldController.inst is { IsFighting: true } next && next != last);

        Pilot.Click("AlertBox/Box/Ok");
        Pilot.Wait(1);

        Assert.True(Field.IsFighting);
    }

    [Fact]
    public void With_the_robots_test_on_the_lobby_begins_one_match_after_another()
    {
        BattleTestOptions.instance.IsAutoTestAI = true;
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        Pilot.Until("the fight", () => BattleFieldController.inst?.IsFighting == true);

        // Nothing is clicked after the win, so the second request can only come from the lobby
        // itself.
        Sparring.Win(Server);

        Pilot.Until("the next match", () => Received(Begin).Count == 2);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("too late")]
    public void Cancelling_leaves_whatever_the_server_says(string? refusal)
    {
        Answer(Begin, Json("{'predictTime': 17}"));
        if (refusal != null)
        {
            Refuse(Exit, refusal);
            AllowError(refusal);
        }
        Search();
        // Seeing the 17 proves that the answer to the search has come before the cancelling
        // starts.
        Pilot.WaitFor("\"17\"");

        Pilot.Click("Waiting/Cancel");

        RunUntil(() => MatchScene.inst == null);
        Assert.True(IsBarShown);
        // The screen closes in both cases; a refusal only adds its reason, followed by the code
        // 005.
        Assert.Equal(refusal != null, Pilot.Sees("\"too late:005\""));
    }

    [Fact]
    public void A_match_that_comes_while_the_cancellation_is_on_its_way_stands()
    {
        Answer(Begin, null);
        // The answer to the cancelling is held for a second, which leaves room for the match to
        // arrive in between.
        Delay(Exit, 1);
        Search();
        Pilot.Click("Waiting/Cancel");

        new Sparring { Mode = BattleMode.MatchOneVsOne }.Start(Server, Pilot);

        Assert.True(Field.IsFighting);
    }

    [Fact]
    public void A_refused_request_closes_the_screen_with_the_reason()
    {
        Refuse(Begin, "closed");
        AllowError("closed");

        Search();

        Pilot.WaitFor("\"closed:001\"");
        Assert.Null(MatchScene.inst);
    }

    /// <summary>
    /// An absent battle id is not reported to the server, while a match without players or with an
    /// unsuitable map is reported once.
    /// </summary>
    [Theory]
    [InlineData("{'battleId': 'absent'}", 1002, 0)]
    [InlineData("{'battlePlayers': []}", 1003, 1)]
    [InlineData("{'battleMapConfig': {'base_scene': 'BuildOut/SceneTemplates/MainScene/MainScene'}}", 1004, 1)]
    public void A_match_that_cannot_be_played_ends_with_its_code(string changes, int code, int reports)
    {
        AllowError("");
        var start = StartSamples.Start();
        start["battlePlayers"] = new List<object?>
        {
            StartSamples.Entry(Me.PlayerID, (BattleTeam)1), StartSamples.Entry("B", (BattleTeam)2),
        };
        start["mainPid"] = Me.PlayerID;
        Answer(Begin, null);
        Search();

        // A match comes in two pushes, the start data under id 1 and the cards under id 0, and is
        // judged only when both are there.
        Push(Found, Result(CardSamples.Change(start, changes)));
        Push(Found, Json("{'id': '0', 'cardsInfo': {}}"));

        Pilot.WaitFor($"\"{LangDicMatch.matchFailed.value} (MATCH ERROR CODE:{code})\"");
        Assert.Null(MatchScene.inst);
        Assert.Equal(reports, Received(BeginError).Count);
    }

    [Fact]
    public void Half_a_match_is_forgotten_with_the_connection()
    {
        // No search opens here, so the listener is started directly. The drop must discard the
        // first half, or the cards after the reconnection would complete it and open a screen.
        MatchListener.inst.StartListen();
        Push(Found, Result(StartSamples.Start()));
        DropConnection();
        RunUntil(() => RpcClient.inst.isConnected);

        Push(Found, Json("{'id': '0', 'cardsInfo': {}}"));

        Assert.Null(MatchScene.inst);
    }

    [Fact]
    public void An_accepted_duel_counts_down_before_the_screen_opens()
    {
        new Sparring { Mode = BattleMode.Vs }.Open(Server);

        foreach (int left in (int[])[3, 2, 1])
            Pilot.WaitFor($"\"{LangDicCommon.vsBegin.Format(left)}\"");
        Assert.Null(MatchScene.inst);

        Pilot.WaitFor("Search/Waiting");
        // An accepted duel has a fixed opponent, so its search offers no way to cancel.
        Assert.False(Pilot.Sees("Waiting/Cancel"));
    }

    [Fact]
    public void Whoever_is_logged_out_before_an_accepted_duel_can_log_in_again()
    {
        new Sparring { Mode = BattleMode.Vs }.Open(Server);
        // Waits until the countdown is running, so that the logout falls in the middle of it. It
        // has to stop waiting even then.
        Pilot.WaitFor($"\"{LangDicCommon.vsBegin.Format(3)}\"");

        App.inst.BackToLogonScene(false);

        Pilot.Until("the end of the countdown", () => !AlertManager.IsWaiting);
    }

    [Fact]
    public void A_duel_that_is_accepted_while_a_replay_stands_still_begins_all_the_same()
    {
        // The countdown has to run on although battle time is paused, or the duel would never
        // start.
        BattleTimeScaleManager.inst.PauseByTag("TEST", true);

        new Sparring { Mode = BattleMode.Vs }.Start(Server, Pilot);

        Assert.True(Field.IsFighting);
    }

    /// <summary>
    /// The gains fit an Elo share of the 30 points at stake: equal trophies give half, 15; being
    /// 400 behind gives 30 * 10 / 11, about 27. Being 800 ahead would give less than one, so the
    /// minimum of 5 applies.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000, "COMPARE_INFO_TIP_0", 15)]
    [InlineData(1000, 1400, "COMPARE_INFO_TIP_1", 27)]
    [InlineData(1800, 1000, "COMPARE_INFO_TIP_2", 5)]
    public void A_ranked_win_over_the_stronger_promises_more_and_never_less_than_five(int own, int other, string tip, int gain)
    {
        new Sparring
        {
            Mode = BattleMode.OneVsOne,
            Change = plan => plan with { Seats = [With(plan.Seats[0], own), With(plan.Seats[1], other)] },
        }.Open(Server);

        Pilot.WaitFor($"\"{new ZrLanguageKey<LangDicMatch>(tip).Format(gain)}\"");

        static Seat With(Seat seat, int trophies) => seat with
        {
            Trophies = trophies,
            Extras = new(seat.Extras) { ["settlementScore"] = 30, ["rankState"] = (int)PlayerBattleZoneState.Normal },
        };
    }

    /// <summary>
    /// Wraps start data as the first half of a found match; the push with id 0 has to follow before
    /// anything happens.
    /// </summary>
    private static MessageMap Result(MessageMap start) => new() { ["id"] = "1", ["errmsg"] = "", ["battleInitData"] = start };

    /// <summary>
    /// Returns once the request has reached the server, so a test can push a match straight away.
    /// It waits for a count of exactly one and therefore suits one search per test.
    /// </summary>
    private void Search()
    {
        MatchScene.CreateMatchScene(new MatchSceneData("6", BattleMode.MatchOneVsOne, Me.PlayerID), isCancelReEnter: false);
        RunUntil(() => Received(Begin).Count == 1);
    }
}
