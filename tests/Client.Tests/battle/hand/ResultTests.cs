using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class ResultTests : BattleTest
{
    private static FinallyDialogManager Screen => FinallyDialogManager.Instance!;

    [Fact]
    public void Taps_finish_the_animation_then_open_each_extra_page_and_then_leave_with_the_players_record_renewed()
    {
        int gold = Me.UserGoldCoin, opened = 0;
        Win();
        Screen.AddExtraPage(() => opened++);
        Screen.AddExtraPage(null);
        Screen.AddExtraPage(() => opened++);

        foreach (int expected in (int[])[0, 1, 2])
        {
            Pilot.Click(new Vector2(200, 540));
            Assert.Equal(expected, opened);
        }
        Pilot.Expect("\"Victory\"");
        Pilot.Expect("\"+15\"");
        Pilot.Click(new Vector2(200, 540));

        RunUntil(() => FinallyDialogManager.Instance == null && Me.UserGoldCoin == gold + 15);
        Assert.Null(BattleFieldController.inst);
    }

    [Theory]
    [InlineData(1, 39, "Lv 1", "99", false)]
    [InlineData(1, 40, "Lv 2", "0", true)]
    [InlineData(14, 55, "Lv 15", "Lv.MAX", true)]
    [InlineData(15, 55, "Lv 15", "Lv.MAX", false)]
    public void Experience_that_reaches_the_need_is_a_new_level(int level, int gain, string shownLevel, string experience, bool isNew)
    {
        Win();
        (Me.model.Level, Me.model.Experience, Me.model.NextNeedExp, Me.model.MAXLV) = (level, 60, 100, 15);
        var page = LogicUtils.AddChild<CommonFinallyDialog>(Screen.Pages, "BuildOut/SceneTemplates/FinallyDialog/CommonFinishDialog_Win")!;

        page.ShowDialog(BattleResult.Victory, new List<object?>
        {
            null,
            new MessageMap { ["pid"] = "other", ["addExp"] = 999 },
            new MessageMap { ["pid"] = Me.PlayerID, ["oldExp"] = "60", ["addExp"] = gain, ["newNextNeed"] = new MessageMap { ["needExp"] = 200 } },
        });

        Assert.Equal((shownLevel, experience), (page.PlayerLv.Value, page.CurrentExp.Value));
        Assert.Equal(isNew, page.SceneObject.GetInChildren<LevelUpEffCtrl>() != null);
        Assert.Equal(level, Me.Level);
    }

    [Fact]
    public void Without_a_settlement_the_way_out_comes_after_ten_seconds()
    {
        Fight();
        FinallyDialogManager.ShowFinallyManager(new SyncFinalData { result = BattleResult.Draw });

        Pilot.Click(new Vector2(200, 540));
        Pilot.Wait(9.5);
        Assert.False(Pilot.Sees("Wait/Skip"));
        Pilot.Click("Wait/Skip");

        RunUntil(() => BattleFieldController.inst == null);
    }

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
        Field.ForceBattleVictory();

        Pilot.Click("Buttons/Statistics");
        Pilot.Wait(0.5);

        var rows = SceneObject.FindAll<StatisticsItemCtrl>().ToList();
        Assert.Equal([true, false, false], rows.Select(row => row.MVPIcon.Active));
        Assert.Equal(["1", "0", "0"], rows.Select(row => row.KillNum.Value));
        Assert.NotEqual("0", rows[2].GetDamage.Value);
    }

    private void Win()
    {
        Fight();
        Field.ForceBattleVictory();
        Pilot.WaitFor("Spoils");
    }
}
