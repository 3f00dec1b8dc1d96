namespace Arvenhold.Client.Tests;

public class AchievementTests : PlayerTest
{
    private const string Route = "main.logic_player_achievement.on_getPlayerOneAchieveInfo";

    [Theory]
    [InlineData("10", "4/10", "(4/10)")]
    [InlineData("7;10", "4/10", "(4/10)")]
    [InlineData("7;10;2", "4/7", "(4/10)")]
    public void Row_and_pop_up_each_find_the_goal_in_their_own_way(string condition, string onRow, string onPopUp)
    {
        var data = Feat(level: 1);
        data.Condition = condition;

        Assert.Equal((onRow, onPopUp), (Row(data).FinishTime.Value, PopUp(data).Progress.Value));
    }

    [Fact]
    public void A_hidden_achievement_has_its_own_wreath_on_rows_only()
    {
        var data = Feat(level: 2);
        data.Type = AchieveType.Hide;

        var (row, popUp) = (Row(data), PopUp(data));
        World.RunSeconds(0.5);

        Assert.Contains("achieve_4", row.Emblem.AchieveIconBG.Texture!.Name);
        Assert.Contains("achieve_2", popUp.Emblem.AchieveIconBG.Texture!.Name);
        Assert.Equal([true, true, false], row.Emblem.StarList.Select(star => star.Sprite!.Name.EndsWith("star")));
    }

    [Fact]
    public void A_row_is_grey_and_cannot_be_shared_until_it_is_earned()
    {
        var data = Feat(level: 1);
        data.IsShowProgress = false;
        var row = Row(data);
        Assert.Equal((true, false, "Not yet earned"), State());

        data.FinishTime = "2030-03-04";
        row.Init(data, isSimple: true, isShowArrow: false, null);
        Assert.Equal((false, true, "2030-03-04"), State());

        (bool, bool, string) State() => (row.Emblem.AchieveIcon.IsGrey, row.ShareBtn!.Interactable, row.FinishTime.Value);
    }

    [Fact]
    public void A_series_opens_in_the_order_of_its_levels_even_with_a_gap_and_closes_at_a_click()
    {
        Row(Feat(level: 1), [Feat(level: 5), Feat(level: 1), Feat(level: 2)]).Click();

        var rows = OnScreen<AchieveDetailCtrl>()!.ItemList;
        Assert.Equal(["Level 1", "Level 2", "Level 5"], rows.Select(row => row.AchieveTittle.Value));
        Assert.Equal([true, true, false], rows.Select(row => row.Arrow!.Active));

        Pilot.Click(rows[1].SceneObject);
        Pilot.WaitUntilGone("AchievementDetail");
    }

    [Fact]
    public void Achievements_come_one_after_another_and_finish_once()
    {
        var finished = 0;
        var popUp = AchieveTipCtrl.GetAchieveShowDialog();
        popUp.Show(Enumerable.Range(1, 3).Select(Feat), () => finished++);
        Assert.Equal("Level 1", popUp.AchieveTittle.Value);

        Pilot.Click("Buttons/Ok");
        Assert.Equal("Level 2", popUp.AchieveTittle.Value);

        Pilot.Click("Buttons/Share");
        Assert.Equal(("Level 3", 0), (popUp.AchieveTittle.Value, finished));
        popUp.ClickShow();
        popUp.ClickShow();
        World.RunFrames();
        Assert.Equal(1, finished);
        Assert.Null(OnScreen<AchieveTipCtrl>());
    }

    [Fact]
    public void A_shared_card_shows_the_servers_record_and_its_owner()
    {
        OpenSharedCard();

        Pilot.WaitFor("\"First Victory\"");
        Assert.Contains("“Guest”", Pilot.Texts);
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(2)]
    public void A_reply_to_a_closed_card_changes_nothing(float delay)
    {
        Delay(Route, delay);
        var card = OpenSharedCard();
        var title = card.AchieveTittle;

        card.Hide();
        World.RunSeconds(3);

        Assert.Equal("", title.Value);
    }

    private static AchieveData Feat(int level) => AchieveData.Of(Json($$"""
        {'name': 'Level {{level}}', 'condition': '10', 'progress': 4, 'desc': '', 'showProgress': '1', 'level': '{{level}}',
         'iconPath': 1, 'type': 0}
        """));

    private static AchieveItemCtrl Row(AchieveData data, List<AchieveData>? series = null)
    {
        var row = AchieveItemCtrl.GetAchieveItem(Panel, isSimple: true);
        row.Init(data, isSimple: true, isShowArrow: false, series);
        return row;
    }

    private static AchieveTipCtrl PopUp(AchieveData data)
    {
        var popUp = AchieveTipCtrl.GetAchieveShowDialog();
        popUp.Show([data], null);
        return popUp;
    }

    private static ShareAchieveTipInfoCtrl OpenSharedCard()
    {
        var card = ShareAchieveTipInfoCtrl.GetAchieveShareDialog();
        var title = new PlayerTitleData { Id = "1", Name = "Guest" };
        card.Init(new() { pidSender = Me.PlayerID, achieveUniqueId = "101", sendPlayerTitle = title });
        return card;
    }
}
