namespace Arvenhold.Client.Tests;

public sealed class ChestSlotTests : RankedTest
{
    private const string Unlock = Awards + "on_unlockPvpBox", Open = "main.logic_res_box.on_openPvpBox";

    public ChestSlotTests() => Ladder.Place(PlayerRankLevel.Gold, 600);

    [Theory]
    [InlineData("'times': 1, 'unlock': true", "00:02:00", 10, 10)]
    [InlineData("'times': 2, 'unlock': true", "00:04:00", 20, 10)]
    [InlineData("'times': 0, 'unlock': true", "00:02:00", 10, 10)]
    [InlineData("'countDown': 5399", "1 h", 450, 450)]
    [InlineData("'countDown': 300", "5 min", 25, 25)]
    public void Clock_and_prices(string keys, string time, int shownPrice, int checkedPrice)
    {
        RpcClient.inst.MainServerTimeMS = 1_000_000;

        var box = Record($"'openTime': 1120, {keys}");

        Assert.Equal((time, shownPrice, checkedPrice),
            (box.Unlock ? box.ClockText : box.DurationText, box.ShownPrice, box.CheckedPrice));
    }

    [Theory]
    [InlineData("a:1,b:2;c:3", 2, 1)]
    [InlineData(" a:1 ", 1, 0)]
    public void Contents_are_the_possible_and_then_the_certain(string desc, int possible, int certain)
    {
        var box = Record($"'id': 7, 'icon_name': '0', 'desc': '{desc}'");

        Assert.Equal((possible, certain, "Box_7"), (box.Awards.Count, box.MustGetAwards.Count, box.IconName));
    }

    [Fact]
    public void A_chest_that_becomes_ready_starts_the_next_and_its_slot_can_be_used_again()
    {
        Ladder.WinChests(3);
        var screen = Ladder.Open();
        var slots = screen.PvpBoxCtrlList;

        TypeOnServer("clock +1m");
        Pilot.Until("the second chest to unlock", () => slots[1].OpenNowTag.Active);
        Assert.Equal((true, true), (slots[0].TakenTag.Active, slots[2].LockTag.Active));

        Pilot.Click(slots[0].SceneObject);
        TakeRewards();
        Assert.True(slots[0].BoxImgBg.Active);
        Assert.Single(Received(Unlock));

        screen.LoadPvpBattleBox();
        Pilot.Wait(1);
        Assert.NotNull(slots[0].SceneObject.GetInChildren<PvpBoxModel>());
        Assert.True(slots[2].BoxImgBg.Active);
    }

    [Fact]
    public void The_chests_and_clocks_go_on_after_a_card_was_looked_at()
    {
        Ladder.WinChests(2);
        TypeOnServer("grant Ann PVPBoxAccelerator 1");
        var screen = Ladder.Open();
        var slots = screen.PvpBoxCtrlList;

        screen.SeasonChangeTme.SetText("");
        screen.SpeedCountText.SetText("");
        TypeOnServer("clock +1m");
        CoverScreen();
        Pilot.Until("the second chest to unlock", () => slots[1].OpenNowTag.Active);

        Assert.True(slots[0].TakenTag.Active);
        Assert.Equal(2, screen.SceneObject.GetAllInChildren<PvpBoxModel>().Count);
        Assert.All([screen.SeasonChangeTme, screen.SpeedCountText], clock => Assert.NotEqual("", clock.Value));
    }

    [Fact]
    public void Discarding_a_locked_chest_only_shortens_the_queue_and_opening_the_running_one_starts_the_next()
    {
        Ladder.WinChests(3);
        var slots = Ladder.Open().PvpBoxCtrlList;

        Pilot.Click(slots[1].SceneObject);
        Click("Box/Discard", $"\"{LangDicFriend.hintComfirm.value}\"");
        Assert.True(slots[1].BoxImgBg.Active);
        Assert.Empty(Received(Unlock));

        Pilot.Click(slots[0].SceneObject);
        Click("Box/Open");
        TakeRewards();
        Pilot.Until("the third chest to unlock", () => slots[2].OpenNowTag.Active);
        Assert.Null(OnScreen<PVPBoxTipCtrl>());
    }

    [Fact]
    public void A_chest_that_becomes_ready_under_its_dialog_opens_free_and_moves_the_queue_once()
    {
        Ladder.WinChests(3);
        var slots = Ladder.Open().PvpBoxCtrlList;
        Me.model.Diamond = 0;
        Pilot.Click(slots[0].SceneObject);
        Click("Box/Open");
        Assert.Empty(Received(Open));

        TypeOnServer("clock +1m");
        Pilot.Until("the price to go", () => !OnScreen<PVPBoxTipCtrl>()!.ConsumeObj.Active);
        Click("Box/Open");
        TakeRewards();

        Assert.Single(Received(Unlock));
        Assert.True(slots[2].LockTag.Active);
    }

    /// <summary>The server begins with the next chest by itself.</summary>
    [Fact]
    public void A_chest_whose_unlocking_could_not_be_asked_for_shows_what_the_server_says()
    {
        Ladder.WinChests(2);
        var slots = Ladder.Open().PvpBoxCtrlList;
        Refuse(Unlock, "Not now");

        TypeOnServer("clock +1m");

        Pilot.Until("the second chest to unlock", () => slots[1].OpenNowTag.Active);
    }

    private static PvpBoxAwardData Record(string keys) => PVPBoxCtrl.GetPvpBoxAwardData(
        Json($"{{'openConsume': {{'res_type': 2, 'time': 60, 'number': 5}}, 'delResInfo': ' 9;10 ', {keys}}}"))!;
}
