/*
 * Tests the dialog that reveals rewards one after another, and the effects that carry them to
 * their place on the screen. Entries are written as JSON text and passed through ResBoxSystem,
 * which parses them and opens the dialog. Show does this with a callback that counts in _finished.
 * The tests step through the rewards by clicks, with exact times in between, because a click
 * during a reveal means something else than one after it.
 */
namespace Arvenhold.Client.Tests;

public class RewardDialogTests : PlayerTest
{
    /// <summary>
    /// Id and kind are strings here and numbers in Gold, as the parser has to accept both.
    /// </summary>
    private const string Chest = "{'id': '3', 'resType': '13', 'resNum': 2, 'name': 'Chest'}";
    private const string Gold = "{'id': 1, 'resType': 9, 'resNum': 300, 'name': 'Gold'}";

    private int _finished;

    /// <summary>
    /// Searches the whole scene, since the effect may outlive the dialog. It is null before a
    /// flight starts and once the effect has been removed.
    /// </summary>
    private static Transform? Spark => SceneObject.FindAll<AlphaGroup>()
        .FirstOrDefault(group => group.SceneObject.Name.StartsWith("ef_ui_boxtuow"))?.Transform;

    /// <summary>
    /// A missing icon or "0" is replaced by kind and id, as in Box_3 and Gold_1; the unknown kind
    /// 77 keeps its number and gives 77_1. A missing amount counts as 0, and the text '12' is read
    /// as 12.
    /// </summary>
    [Theory]
    [InlineData("{'id': '3', 'resType': '13', 'name': 'X'}", "Box_3", 0)]
    [InlineData("{'id': 1, 'resType': 9, 'name': 'X', 'resNum': '12', 'icon_name': '0'}", "Gold_1", 12)]
    [InlineData("{'id': 1, 'resType': 9, 'name': 'X', 'icon_name': 'Purse'}", "Purse", 0)]
    [InlineData("{'id': 1, 'resType': 77, 'name': 'X'}", "77_1", 0)]
    public void An_entry_without_an_icon_is_named_after_its_kind(string entry, string icon, int count)
    {
        var reward = Assert.Single(ResBoxSystem.GetInstance().getBoxResData([Json(entry)]));

        Assert.Equal((icon, count), (reward.ResIconName, reward.count));
    }

    /// <summary>
    /// One bad entry spoils the list: the exception comes before a dialog is opened, so the valid
    /// gold in front of it is not shown either. The rows lack an id, have a kind that is no number,
    /// lack a name, or are no record at all.
    /// </summary>
    [Theory]
    [InlineData("{'resType': 9, 'name': 'X'}")]
    [InlineData("{'id': 1, 'resType': 'Gold', 'name': 'X'}")]
    [InlineData("{'id': 1, 'resType': 9}")]
    [InlineData("5")]
    public void A_list_with_a_malformed_entry_shows_nothing(string entry)
    {
        Assert.Throws<FormatException>(() => Show(Gold, entry));
        Assert.Null(OnScreen<ShowResDialogCtrl>());
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("{}")]
    public void With_nothing_to_show_it_closes_and_calls_back(string data)
    {
        // An empty object is treated like an empty list. The callback has run by the time the call
        // returns, while the dialog itself may need one more frame to go.
        ResBoxSystem.GetInstance().ShowResDialog(Json(data), finishCallBack: () => _finished++);
        Assert.Equal(1, _finished);

        World.RunFrames();
        Assert.Null(OnScreen<ShowResDialogCtrl>());
    }

    /// <summary>
    /// At 0.2 and 0.7 seconds the first click only completes the gold's reveal and the second moves
    /// on to the chest. At 0.9 the reveal is over, so one click is enough.
    /// </summary>
    [Theory]
    [InlineData(0.2, 2)]
    [InlineData(0.7, 2)]
    [InlineData(0.9, 1)]
    public void A_click_during_the_reveal_only_ends_it(double seconds, int clicks)
    {
        var dialog = Show(Gold, Chest);
        // Times are measured from the start of the effect and not from the opening of the dialog.
        RunUntil(() => dialog.Eff.Active);
        World.RunSeconds(seconds);

        for (var click = 0; click < clicks; click++)
        {
            Assert.Equal("Click to continue", dialog.Tips.Value);
            dialog.ClickShowRes();
            Assert.Equal(click < clicks - 1 ? "Gold X300" : "Chest X2", dialog.ResCount.Value);
        }
        Assert.Equal("Click to close", dialog.Tips.Value);
    }

    [Fact]
    public void A_picture_that_arrives_after_its_turn_stays_away()
    {
        // The two clicks end the chest's reveal and leave it at once. If its picture arrives
        // within the second that follows, it must not appear over the second entry, which has only
        // text.
        var dialog = Show(Chest, "{'id': 0, 'resType': -2, 'name': '', 'tip': 'Well fought'}");

        dialog.ClickShowRes();
        dialog.ClickShowRes();
        World.RunSeconds(1);

        Assert.False(dialog.ResIcon.SceneObject.Active);
        Assert.Contains("Well fought", Pilot.Texts);
    }

    [Fact]
    public void Each_kind_has_its_caption_and_a_lock_goes_with_its_reward()
    {
        // The lock is added to the chest alone, so the grey picture and the lock sign must be gone
        // when the next reward is up.
        var dialog = Show(
            Chest.Replace("}", ", 'isLock': true}"),
            "{'id': 1, 'resType': 23, 'resNum': 1, 'name': 'Hourglass'}",
            "{'id': 2, 'resType': 15, 'resNum': 1, 'name': 'Guest', 'tip': '2'}");

        Pilot.WaitFor("\"(chest slots full)\"");
        Assert.True(dialog.ResIcon.IsGrey && dialog.UnlockIcon.SceneObject.Active);
        Assert.Equal("Chest X2", TakeReward());
        World.RunSeconds(0.5);
        Assert.False(dialog.ResIcon.IsGrey || dialog.UnlockIcon.SceneObject.Active);
        Assert.Equal("Hourglass", TakeReward());
        // The title's level comes from the tip '2' of the entry, and its count text stays empty.
        Assert.Equal(2, OnScreen<PlayerTitleCtrl>()!.TitleData!.Level);
        Assert.Equal("", TakeReward());
        Assert.Equal(1, _finished);
    }

    [Fact]
    public void A_reward_flies_to_the_callers_target_also_after_the_dialog_has_gone()
    {
        var (target, arrivals) = (new Vector3(400, 300, 0), 0);
        // Target and arrival callback are both looked up by kind of reward. The chest is the only
        // entry, so the click below closes the dialog while the effect is still to fly.
        var dialog = ResBoxSystem.GetInstance().ShowResDialog(
            Json($"[{Chest}]"), new() { [ResType.Box] = target }, Panel.Transform, new() { [ResType.Box] = () => arrivals++ });
        World.RunSeconds(1);

        dialog.ClickShowRes();
        // The effect arrives between 0.9 and 1.1 seconds after the click, calls back once, and
        // stays at the target until it is removed between 2.1 and 2.3 seconds.
        World.RunSeconds(0.9);
        Assert.Equal((0, new Vector3(5, 5, 1)), (arrivals, Spark!.LocalScale));

        World.RunSeconds(0.2);
        Assert.Equal((1, target), (arrivals, Spark.LocalPosition));
        World.RunSeconds(1);
        Assert.NotNull(Spark);
        World.RunSeconds(0.2);
        Assert.Null(Spark);
    }

    [Fact]
    public void Without_a_target_a_chest_flies_to_the_bag_and_without_a_top_bar_gold_flies_nowhere()
    {
        // The second gold keeps the dialog open while the chest flies, so its default target can
        // still be inspected.
        var dialog = Show(Gold, Chest, Gold);
        TakeReward();
        Assert.True(Spark == null && OnScreen<CoinShower>() == null);

        World.RunSeconds(1);
        dialog.ClickShowRes();
        // After 0.4 seconds the bag is shown and the effect is under way. At 0.6 it has arrived
        // and the bag is hidden again.
        World.RunSeconds(0.4);
        Assert.Equal((true, new Vector3(3, 3, 1)), (dialog.DefaultTarget.Active, Spark!.LocalScale));

        World.RunSeconds(0.2);
        Assert.Equal((false, dialog.DefaultTarget.Transform.LocalPosition), (dialog.DefaultTarget.Active, Spark.LocalPosition));
    }

    [Fact]
    public void Gold_flies_into_the_top_bar_within_a_second_also_after_the_dialog_has_gone()
    {
        // Brings up the top bar, without which gold has nowhere to fly.
        HeadManager.JudgeShowHeadFrame(Scenes.MainScene);
        Show(Gold);
        TakeReward();

        var shower = OnScreen<CoinShower>()!;
        // The counter's centre is converted into the shower's own coordinates, in which the coins'
        // positions are given.
        var counter = new Vector3(HeadBannerCtrl.GetInstance()!.coinIcon.Rect.BoundsIn(shower.Transform).Center, 0);
        // The last coin still in view must be near the counter, which shows the direction of the
        // flight.
        RunUntil(() => Coins().Length == 1);
        Assert.InRange(Vector3.Distance(Coins()[0].LocalPosition, counter), 0, 200);

        World.RunSeconds(0.2);
        // The variable still holds its object; the comparison tells that the scene object has been
        // destroyed.
        Assert.True(shower == null);

        Transform[] Coins() =>
            [.. shower.Transform.Children.Where(child => child.SceneObject.Active && child.SceneObject.Name.StartsWith("Coin"))];
    }

    [Fact]
    public void A_revealed_card_shows_its_tip_when_held_and_its_screen_over_the_dialog_when_clicked()
    {
        Cookie.InitCookiesPrivate("ann");
        var card = Server.Run(() => Server.Get<LocalServer.Rewards>()
            .Describe(Me.PlayerID, [new(ResType.Card, 1, 107)], LocalServer.Language.en));
        Show(MessageJson.Write(card[0]));
        World.RunSeconds(0.4);
        // This click falls into the reveal and only ends it, so neither the dialog closes nor the
        // card's screen opens.
        Pilot.Click(Screen.Size / 2);
        World.RunSeconds(0.3);
        Assert.Equal((0, null), (_finished, CardsInfoScene.instance));

        Pilot.SetButton(down: true);
        // Holding for 0.6 seconds brings the tip, and the release afterwards must not count as a
        // click.
        World.RunSeconds(0.6);
        Assert.NotNull(OnScreen<CardInfoTipCtrl>());
        Pilot.SetButton(down: false);
        Assert.Equal(0, _finished);

        Pilot.Click(Screen.Size / 2);
        Pilot.WaitFor("SkillItem");
        // Escape closes the card's screen only; the dialog below stays open until its reward is
        // taken.
        Pilot.Press(KeyCode.Escape);
        World.RunFrames(2);
        Assert.Equal((0, null), (_finished, CardsInfoScene.instance));
        TakeReward();
        Assert.Equal(1, _finished);
    }

    [Fact]
    public void Dialogs_leave_nothing_behind()
    {
        var counts = new List<int>();
        for (var round = 0; round < 3; round++)
        {
            Show(Chest, Gold);
            TakeReward();
            TakeReward();
            World.RunSeconds(2);
            // Inactive components count as well, so hidden leftovers are noticed. What the first
            // round leaves is in all three counts, so only growth from round to round fails.
            counts.Add(Panel.GetAllInChildren<Component>(includeInactive: true).Count());
        }

        Assert.Single(counts.Distinct());
    }

    private ShowResDialogCtrl Show(params string[] entries) =>
        ResBoxSystem.GetInstance().ShowResDialog(entries.Select(Json).ToList(), finishCallBack: () => _finished++);
}
