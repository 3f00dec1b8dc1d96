/*
 * Checks what follows the end of a battle: result pages and earnings, statistics, the ways out and
 * the replay. The tests that play through it end the battle by giving up, by Sparring.Win or by
 * handing a result to FinallyDialogManager, and then tap through the screen that comes up. That
 * screen is reached through a static instance which becomes null once it has been left, so Screen
 * can be used only while a result is shown.
 */
using System.Runtime.CompilerServices;
using Arvenhold.Client.Collection;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class ResultTests : BattleTest
{
    private static readonly Vector2 Anywhere = new(200, 540);

    private static FinallyDialogManager Screen => FinallyDialogManager.Instance!;

    [Fact]
    public void Taps_finish_the_animation_then_open_what_was_queued_one_by_one_and_leave_with_the_players_record_renewed()
    {
        int gold = Me.UserGoldCoin;
        OpenLobby();
        Fight();
        Pilot.Wait(61);
        Field.ThrowInTheTowel();
        Pilot.WaitFor("Spoils");
        int opened = 0;
        // Four things are queued, but only two take a tap later: the page with an action and the
        // tips with an entry. The null page and the empty list have to be passed over without
        // costing the player a tap.
        Screen.AddExtraPage(() => opened++);
        Screen.AddExtraPage(null);
        Screen.AddExtraTips([]);
        Screen.AddExtraTips(
            [ExtraTipShowCtrl.Tip(ExtraTipType.AchieveTip, new List<AchieveData> { new() { AchieveName = "Feat" } })]);

        // The first tap only brings the running figures to their end, here a gain of 5 and the new
        // total, which is why nothing queued may have opened yet.
        Pilot.Click(Anywhere);
        Pilot.Expect("\"Defeat\"");
        Pilot.Expect("\"+5\"");
        Pilot.Expect($"\"{gold + 5}\"");
        Assert.Equal(0, opened);
        Pilot.Click(Anywhere);
        Assert.Equal(1, opened);
        Pilot.Click(Anywhere);
        Pilot.WaitFor("\"Feat\"");
        Pilot.Click("Buttons/Ok");
        Pilot.WaitUntilGone("ShowAchieveInfo");
        Assert.NotNull(FinallyDialogManager.Instance);
        Pilot.Click(Anywhere);

        RunUntil(() => FinallyDialogManager.Instance == null && Me.UserGoldCoin == gold + 5);
        Assert.Null(BattleFieldController.inst);
    }

    [Fact]
    public void A_cards_text_goes_with_the_battles_screen()
    {
        Fight();
        Us.View!.handCardsAnchor.GetInChildren<CardIconForBattleCtrl>()!.ShowCardInfoTipInBattle(AnchorPoint.Top);
        Assert.NotEmpty(SceneObject.FindAll<CardInfoTipCtrl>());

        FinallyDialogManager.ShowFinallyManager(new SyncFinalData { result = BattleResult.Victory });
        // The tip gets a single frame to disappear, so it has to go as the result comes up and not
        // with some later cleaning of the scene.
        World.RunFrames(1);

        Assert.Empty(SceneObject.FindAll<CardInfoTipCtrl>());
    }

    [Theory]
    [InlineData(BattleMode.Train, true, 5, Scenes.MainScene)]
    [InlineData(BattleMode.ConstructionOneToOne, false, 0, Scenes.ConstructionMatchScene)]
    public void A_replay_leads_on_from_there_as_the_result_would_have(BattleMode mode, bool isStory, int earnings, string next)
    {
        int gold = Me.UserGoldCoin;
        Fight(new Sparring { Mode = mode });
        StoryLineSystem.GetInstance().isStoryBattle = isStory;
        Pilot.Wait(61);
        Field.ThrowInTheTowel();
        Pilot.WaitFor("Spoils");
        // The number of taps before the button appears depends on the pages of the mode, so it is
        // not counted here.
        while (!Pilot.Sees("Replay"))
            Pilot.Click(Anywhere);

        Pilot.Click("Replay");

        RunUntil(() => BattleFieldController.inst is { IsFighting: true } && Me.UserGoldCoin == gold + earnings);
        // Drops the top of the scene stack and takes the scene right beneath it, the one the
        // replayed battle will lead back to.
        Assert.Equal(next, ZrSceneManager.inst.StackScenes.SkipLast(1).Last());
        Assert.False(StoryLineSystem.GetInstance().isStoryBattle);
    }

    /// <summary>
    /// The player has 60 of the 100 points needed. A gain of 39 makes 99 and changes nothing, while
    /// 40 makes 100, which is level 2 with 0 left over. From 14, a gain of 55 reaches the highest
    /// level, 15, where Lv.MAX replaces the remaining 15 points; a player already at 15 gets no new
    /// level.
    /// </summary>
    [Theory]
    [InlineData(1, 39, "Lv 1", "99", false)]
    [InlineData(1, 40, "Lv 2", "0", true)]
    [InlineData(14, 55, "Lv 15", "Lv.MAX", true)]
    [InlineData(15, 55, "Lv 15", "Lv.MAX", false)]
    public void Experience_that_reaches_the_need_is_a_new_level(
        int level, int gain, string shownLevel, string experience, bool isNew)
    {
        Fight();
        Sparring.Win(Server);
        Pilot.WaitFor("Spoils");
        Me.model.Level = level;
        Me.model.Experience = 60;
        Me.model.NextNeedExp = 100;
        Me.model.MAXLV = 15;
        var page = LogicUtils.AddChild<CommonFinallyDialog>(Screen.Pages,
            "BuildOut/SceneTemplates/FinallyDialog/CommonFinishDialog_Win")!;

        // The page has to find the player's own entry by pid: the null is skipped, and the other
        // player's 999 points would spoil the expected figures if they were taken.
        page.ShowDialog(BattleResult.Victory, new List<object?>
        {
            null,
            new MessageMap { ["pid"] = "other", ["addExp"] = 999 },
            new MessageMap { ["pid"] = Me.PlayerID, ["oldExp"] = "60", ["addExp"] = gain,
                ["newNextNeed"] = new MessageMap { ["needExp"] = 200 } },
        });

        Assert.Equal((shownLevel, experience), (page.PlayerLv.Value, page.CurrentExp.Value));
        Assert.Equal(isNew, page.SceneObject.GetInChildren<LevelUpEffCtrl>() != null);
        // The page only displays the new level; the player's own record is not changed by it.
        Assert.Equal(level, Me.Level);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_settlement_the_way_out_comes_after_ten_seconds(bool isByKey)
    {
        OpenLobby();
        Fight();
        FinallyDialogManager.ShowFinallyManager(new SyncFinalData { result = BattleResult.Draw });

        // With no settlement there is nothing to tap on to, so the tap must not lead out. The
        // button is still missing after 9.5 seconds, and Reach then waits for it to appear.
        Pilot.Click(Anywhere);
        Pilot.Wait(9.5);
        Assert.False(Pilot.Sees("Wait/Skip"));
        Pilot.Reach("Wait/Skip");
        if (isByKey)
            Pilot.Press(KeyCode.Escape);
        else
            Pilot.Click("Wait/Skip");

        RunUntil(() => BattleFieldController.inst == null);
    }

    /// <summary>
    /// The names are compared as one joined text, so their order counts too. StageStar needs both
    /// the Stage mode and stars, and FB2V1Win needs a victory.
    /// </summary>
    [Theory]
    [InlineData(BattleMode.NewMode, BattleResult.Victory, true, "WinInfo")]
    [InlineData(BattleMode.Stage, BattleResult.Victory, true, "WinInfo StageStar")]
    [InlineData(BattleMode.Stage, BattleResult.Victory, false, "WinInfo")]
    [InlineData(BattleMode.FB2V1, BattleResult.Victory, false, "WinInfo FB2V1Win")]
    [InlineData(BattleMode.FB2V1, BattleResult.Fail, false, "WinInfo")]
    public void Pages_depend_on_mode_result_and_stars(BattleMode mode, BattleResult result, bool hasStars, string pages) =>
        Assert.Equal(pages, string.Join(' ', FinallyDialogManager.PagesOf(mode, result, hasStars)));

    [Fact]
    public void Statistics_have_a_row_for_each_different_card_and_mark_only_the_winners_best()
    {
        Fight(new Sparring { Ours = [101, 101, 107], Theirs = [401] });
        Put(Us, 107, 0, 10);
        var imps = Put(Them, 401, 0, -10);
        Pilot.Until("a kill", () => imps.Exists(imp => imp.IsDead));
        Sparring.Win(Server);

        Pilot.WaitFor("Spoils");
        Screen.ShowStatistics();
        Pilot.Wait(0.5);

        // Three rows come from four deck cards because the two copies of 101 share one. The mark
        // and the kill are both in the first row; the third has damage to show and still gets no
        // mark.
        var rows = SceneObject.FindAll<StatisticsItemCtrl>().ToList();
        Assert.Equal([true, false, false], rows.Select(row => row.MVPIcon.Active));
        Assert.Equal(["1", "0"], rows.Take(2).Select(row => row.KillNum.Value));
        Assert.NotEqual("0", rows[2].GetDamage.Value);
    }

    [Fact]
    public void Statistics_tell_what_each_card_of_the_deck_was_healed()
    {
        const int maren = 105, footmen = 101;
        Fight(new Sparring { Ours = [footmen], Theirs = [maren, 401] });
        // The healer stands on the player's side although its card is only in the other deck. It
        // therefore gets no row, and the single own row is that of the healed footmen.
        var healer = Sparring.Stand(Us, maren, new Vector3(0, 0, 60));
        var wounded = Put(Us, footmen, 0, 40)[0];
        World.RunSeconds(2);
        Sparring.Set(wounded, AttributeType.Hp, 100);
        wounded.StatusManager.RequestAddStatus(
            ArmyStatus.CreateRecoverStatus(healer.ConvertToCasterData(), 50, wounded.Hp), true);
        World.RunSeconds(1);
        Sparring.Win(Server);

        Pilot.WaitFor("Spoils");
        Screen.ShowStatistics();
        Pilot.Wait(0.5);
        var own = SceneObject.FindAll<FinallyShowStatisticsCtrl>().Single().LocalParent.GetAllInChildren<StatisticsItemCtrl>();
        Assert.Equal("50", Assert.Single(own).GetRecover.Value);
    }

    /// <summary>Whatever held it would hold its figures, sounds and pictures as well.</summary>
    [Fact]
    public void Back_in_the_lobby_nothing_holds_the_battle_that_was_given_up()
    {
        OpenLobby();
        var parts = GiveUpBattle();

        RunUntil(() => BattleFieldController.inst == null);
        Pilot.Wait(2);
        // The weak references do not keep the parts alive themselves, so after a collection
        // IsAlive tells whether something else still does.
        GC.Collect();

        Assert.DoesNotContain(parts, part => part.IsAlive);
    }

    // A method of its own, so that no local variable keeps them.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference[] GiveUpBattle()
    {
        Fight(new Sparring { Ours = [101], Theirs = [401] });
        Put(Us, 101, 0, 10);
        Put(Them, 401, 0, -10);
        // Taken while the battle is running, since the static instances no longer lead to these
        // objects after it has been left.
        WeakReference[] parts =
            [new(Field), new(BattleFieldUIController.inst), new(ArmyHelper.GetBossByPid(Them.Pid))];
        Pilot.Wait(61);
        BattleFieldUIController.inst!.OnClickReturn();
        Pilot.Click("AlertBox/Box/Ok");
        Pilot.WaitFor("Spoils");
        while (FinallyDialogManager.Instance != null)
            Pilot.Click(Anywhere);
        return parts;
    }

    /// <summary>
    /// Enters the main scene before a battle, so that leaving the battle has a lobby to come back
    /// to.
    /// </summary>
    private void OpenLobby()
    {
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        Pilot.Wait(1);
    }
}
