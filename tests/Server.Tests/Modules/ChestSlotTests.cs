namespace Arvenhold.Server.Tests;

/// <summary>The first chests take 1, 5, 1, 15 and 1 minutes.</summary>
public sealed class ChestSlotTests : RankedTest
{
    private const string Open = "main.logic_res_box.on_openPvpBox";

    private IReadOnlyList<Node> Slots => Ann.Call(Awards + "on_getPvpBoxAward")["returnData"].Items;

    /// <summary>The seconds until each is ready; null for one that waits.</summary>
    private long?[] Left =>
        [.. Slots.Select(chest => chest.Bool("unlock") ? chest.Long("openTime") - Time.Now.ToUnixTimeSeconds() : (long?)null)];

    [Fact]
    public void Wins_fill_five_slots_and_the_sixth_chest_is_lost()
    {
        Assert.Null(Chest("L"));
        Assert.False(Chest("WWWWW")!.Bool("isLock"));
        Assert.True(Chest("W")!.Bool("isLock"));

        Assert.Equal([false, false, false, false, false], Slots.Select(chest => chest.Bool("show")));
        Assert.All(Slots, chest => Assert.True(chest.Bool("show")));

        Node? Chest(string battles) =>
            Fight(battles)["output"].Items.FirstOrDefault(won => won["resType"].AsEnum<ResType>() == ResType.Box);
    }

    [Fact]
    public void The_queue_moves_on_while_the_game_is_closed()
    {
        Win(5);
        Time.Now += TimeSpan.FromMinutes(10);
        Restart();

        Assert.Equal(3,
            Ann.Call("main.logic_redPoint.on_updateRedPointDataWithType", new() { ["redPointTypesStr"] = "23" }).Int("23"));
        Assert.Equal([-540, -240, -180, 720, null], Left);
    }

    [Fact]
    public void Chests_that_were_won_while_the_clock_was_ahead_do_not_wait_for_that_date()
    {
        Time.Now += TimeSpan.FromDays(40);
        Win(3);
        Assert.Equal([60, null, null], Left);

        Time.Now -= TimeSpan.FromDays(40);
        Restart();
        Assert.Equal([0, 300, null], Left);
        Time.Now += TimeSpan.FromMinutes(10);
        Assert.Equal([-600, -300, -240], Left);
    }

    [Fact]
    public void A_ready_chest_opens_free_once_and_only_for_its_owner()
    {
        Win(2);
        var (first, diamonds) = (Named(0), Owned(ResType.Diamond));
        Pass(100);
        var bo = LogIn("bo");
        Server.Run(() => Server.Get<Players>().Create("bo", "2", "Bo", faceId: 1));

        bo.Refused(Open, first);
        Assert.NotEmpty(Ann.Call(Open, first)["boxRes"].Items);
        Ann.Refused(Open, first);

        Assert.InRange(Owned(ResType.Diamond), diamonds, int.MaxValue);
        Assert.Equal([260], Left);
    }

    [Fact]
    public void Opening_early_and_discarding_are_paid_for_and_start_the_next_at_that_moment()
    {
        Win(4);
        Pass(100);
        Ann.Refused(Awards + "on_unlockPvpBox", Named(2));
        var (diamonds, gold) = (Owned(ResType.Diamond), Owned(ResType.Gold));

        Ann.Call(Awards + "on_deletePvpBox", Named(1));
        Assert.Equal([-40, 60, null], Left);
        Assert.Equal(gold - 10, Owned(ResType.Gold));

        Server.Run(() => Server.Get<Rewards>().Spend(Pid, new Reward(ResType.Diamond, diamonds - 14)));
        Assert.Equal(InWords(Rewards.NotEnough), Ann.Refused(Open, Named(2)));
        Server.Get<ServerConsole>().Execute("grant Ann Diamond 1");
        Ann.Call(Open, Named(2));
        Assert.Equal([-40, 60], Left);
    }

    [Fact]
    public void An_hourglass_halves_the_running_chest_and_those_that_begin_under_it()
    {
        Win(2);
        Ann.Refused(Awards + "on_continuePvpBoxSpeed");
        Pass(20);
        Server.Get<ServerConsole>().Execute("grant Ann PVPBoxAccelerator 1");

        Assert.Equal([20, null], Left);
        Pass(20);
        Assert.Equal([0, 150], Left);

        int diamonds = Owned(ResType.Diamond);
        Assert.Equal(3580, Ann.Call(Awards + "on_continuePvpBoxSpeed").AsInt());
        Assert.Equal((diamonds - 10, 0), (Owned(ResType.Diamond), Owned(ResType.PVPBoxAccelerator)));
    }

    [Fact]
    public void An_hourglass_waits_for_a_chest_to_unlock_and_leaves_no_mark_on_one_that_is_ready()
    {
        Server.Get<ServerConsole>().Execute("grant Ann PVPBoxAccelerator 1");
        Assert.Equal((0, 1), (Slots.Count, Owned(ResType.PVPBoxAccelerator)));

        Win(1);
        Assert.Equal((2, 0), (Slots[0].Int("times"), Owned(ResType.PVPBoxAccelerator)));
        Pass(60);
        Assert.Equal(1, Slots[0].Int("times"));
    }

    private MessageMap Named(int slot) => new() { ["uuid"] = Slots[slot].Text("uuid") };

    private void Win(int chests) => Server.Run(() =>
    {
        for (int i = 0; i < chests; i++)
            Server.Get<ChestSlots>().Win(Pid);
    });
}
