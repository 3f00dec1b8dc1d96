namespace Arvenhold.Server.Tests;

/// <summary>The computer's clock is ahead for one start, and all that comes each day is had. Then it is put right.</summary>
public sealed class WrongClockTests : ShopperTest
{
    private const string Tribute = "main.logic_pve_mainscene.";

    private (int Tier, int LadderDay, int Supplies) _had;

    [Fact]
    public void What_was_had_days_ahead_comes_again_at_once_but_once()
    {
        Prepare();
        MoveClock(TimeSpan.FromDays(20));
        Give(ResType.Supplies, 30);
        Do(Deed.Battle, 100);
        TakeAll();

        MoveClock(TimeSpan.FromDays(-20));
        Assert.Equal(new Visit(Quests: 1, Wishes: 1, Tribute: 1, Supplies: 1, Merchants: 1, Tiers: 1, LadderDays: 1), TakeAll());
        Assert.Equal(new Visit(), TakeAll());

        MoveClock(TimeSpan.FromDays(1));
        Assert.Equal(new Visit(Quests: 1, Wishes: 1, Tribute: 1, Supplies: 1, Merchants: 1, Tiers: 1, LadderDays: 1), TakeAll());
    }

    [Fact]
    public void What_was_had_an_hour_ahead_does_not_come_twice()
    {
        Prepare();
        Time.Now = Time.Now.Date.AddHours(23.5);
        MoveClock(TimeSpan.FromHours(1));
        Give(ResType.Supplies, 30);
        Do(Deed.Battle, 100);
        TakeAll();

        MoveClock(TimeSpan.FromHours(-1));
        Assert.Equal(new Visit(), TakeAll());
    }

    [Fact]
    public void Nothing_comes_early_while_a_flat_battery_has_set_the_clock_back_by_decades()
    {
        Prepare();
        MoveClock(new DateTimeOffset(2009, 1, 1, 0, 5, 0, TimeSpan.Zero) - Time.Now);
        Assert.Equal(new Visit(), TakeAll());
    }

    [Fact]
    public void Tribute_that_is_left_lying_gathers_from_the_day_on_which_the_clock_was_put_right()
    {
        MoveClock(TimeSpan.FromDays(40));
        var (bo, _) = Join("bo");
        MoveClock(TimeSpan.FromDays(-40));
        Assert.Equal(1, DaysOfTribute(bo));
        MoveClock(TimeSpan.FromDays(2));
        Assert.Equal(3, DaysOfTribute(bo));
        MoveClock(TimeSpan.FromDays(37));
        Assert.Equal(5, DaysOfTribute(bo));
    }

    [Theory]
    [InlineData(-100, 2, 2)]
    [InlineData(31, 2, 2)]
    [InlineData(365, 13, 15)]
    public void A_season_ends_once_though_its_last_days_come_again(int daysOff, int monthsAfter, int allEnds)
    {
        int ends = 0;
        Server.Get<Events>().On<SeasonEnded>(_ => ends++);

        foreach (int days in (int[])[0, daysOff, -daysOff, .. Enumerable.Repeat(31, monthsAfter)])
        {
            Time.Now += TimeSpan.FromDays(days);
            Server.Run(() => Server.Get<Seasons>().CatchUp());
        }
        Assert.Equal(allEnds, ends);
    }

    [Fact]
    public void Whoever_came_while_the_clock_was_ahead_gets_a_different_gift_each_day()
    {
        MoveClock(TimeSpan.FromDays(40));
        var (bo, _) = Join("bo");
        MoveClock(TimeSpan.FromDays(-40));

        var days = Enumerable.Range(0, 7).Select(_ =>
        {
            Time.Now += TimeSpan.FromDays(1);
            return bo.Call(SignIn)["stateInfo"].Int("today");
        });
        Assert.Equal(Enumerable.Range(0, 7), days.Order());
    }

    private void Prepare()
    {
        Reach(level: 10);
        Give(ResType.Gold, 10_000);
        Ask((MysteryMerchant merchant) => merchant.NextVisit(Pid));
        TakeAll();
    }

    private void MoveClock(TimeSpan span)
    {
        Time.Now += span;
        Restart();
    }

    /// <summary>Takes whatever has come, and tells how much it was.</summary>
    private Visit TakeAll()
    {
        int quests = Ask((QuestBoard board) => board.Of(Pid).Count);
        Server.Run(() => Server.Get<QuestBoard>().Remove(Server.Get<QuestBoard>().Of(Pid)[0]));
        bool canWish = CanWish();
        while (CanWish())
            Ann.Call(Pool + "on_wishing", new() { ["level"] = 1 });
        int tribute = DaysOfTribute(Ann);
        Ann.Call(Tribute + "on_getStarGlodsIcome", new() { ["num"] = tribute * 60 });

        var had = _had;
        Ask((Supplies supplies) => supplies.TakeDue(Pid));
        Server.Run(() => Server.Get<Seasons>().CatchUp());
        _had = new(
            Ask((SeasonPass pass) => pass.Of(Pid).Tier),
            Ask((Database db) => db.Scalar<int>($"SELECT COUNT(*) FROM ladder_days")),
            Ask((Database db) => db.Scalar<int>($"SELECT days FROM supplies")));
        return new(quests - 2, canWish ? 1 : 0, tribute, had.Supplies - _had.Supplies,
            Ask((MysteryMerchant merchant) => merchant.TakeAnnouncement(Pid)) ? 1 : 0, _had.Tier - had.Tier,
            _had.LadderDay == had.LadderDay ? 0 : 1);

        bool CanWish() => Ann.Call(Pool + "on_enter").Bool("canWishing");
    }

    private static int DaysOfTribute(TestClient client) =>
        client.Call(Tribute + "on_showStarGlodsIcome")["sendData"].Items.Count;

    private sealed record Visit(
        int Quests = 0, int Wishes = 0, int Tribute = 0, int Supplies = 0, int Merchants = 0, int Tiers = 0, int LadderDays = 0);
}
