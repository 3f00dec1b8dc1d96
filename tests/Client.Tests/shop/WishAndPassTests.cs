using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class WishAndPassTests : LobbyTest
{
    private const string WishRoute = "main.logic_lucky_pool.on_wishing",
        PrizeRoute = "main.logic_lucky_pool.on_getContinuousAwards";
    private const string UnlockRoute = "main.logic_lord_token.on_unlockTokenLevel";

    [Theory]
    [InlineData(0.1f, 2)]
    [InlineData(3, 3)]
    public void A_wish_comes_true_when_both_its_reply_and_its_effect_are_over(float replySeconds, float expected)
    {
        OpenPool("'WishingChance': true");
        Delay(WishRoute, replySeconds);

        Pilot.Click("Wish1");
        Pilot.Click("Wish2");
        World.RunSeconds(expected - 0.3);
        Assert.Null(OnScreen<ShowResDialogCtrl>());
        World.RunSeconds(0.5);

        Assert.NotNull(OnScreen<ShowResDialogCtrl>());
        Assert.Single(Received(WishRoute));
    }

    [Fact]
    public void A_wish_comes_true_after_a_card_was_looked_at()
    {
        OpenPool("'WishingChance': true");
        Pilot.Click("Wish1");

        CoverScreen();

        Pilot.WaitFor("ShowResDialog");
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(4)]
    public void Whoever_leaves_before_a_wish_comes_true_is_told_on_the_next_screen(float replySeconds)
    {
        OpenPool("'GetRes': {'resInfo': [{'id': 1, 'resType': 9, 'resNum': 5, 'name': 'Gold'}]}");
        Delay(WishRoute, replySeconds);
        Pilot.Click("Wish1");
        Pilot.Wait(0.5);

        Go(Scenes.LordTokenScene);
        Pilot.WaitFor("ShowResDialog");

        Assert.Equal("Gold X5", TakeReward());
        Pilot.Wait(3);
        Assert.Null(OnScreen<ShowResDialogCtrl>());
    }

    [Fact]
    public void A_wish_is_not_told_to_whoever_has_logged_out()
    {
        OpenPool("'GetRes': {'resInfo': [{'id': 1, 'resType': 9, 'resNum': 5, 'name': 'Gold'}]}");
        Pilot.Click("Wish1");
        Pilot.Wait(0.5);

        App.inst.BackToLogonScene(isLogoutFromGame: true);
        Pilot.Wait(4);

        Assert.Null(OnScreen<ShowResDialogCtrl>());
    }

    [Fact]
    public void A_second_wish_uses_the_first_ones_effect()
    {
        OpenPool("'WishingChance': true");
        var water = OnScreen<LuckyPoolScene>()!.EffParent.Transform.Children;

        for (int wish = 0; wish < 3; wish++)
        {
            Pilot.Click("Wish1");
            Pilot.WaitFor("ShowResDialog");
            TakeReward();
        }

        Assert.Equal((3, 2), (Received(WishRoute).Count, water.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_no_wish_left_finds_the_buttons_closed(bool hasWishedElsewhere)
    {
        OpenPool("'GetRes': null");
        if (hasWishedElsewhere)
            Answer(WishRoute, "alredy awishing");
        Pilot.Click("Wish1");
        if (!hasWishedElsewhere)
        {
            Pilot.WaitFor("ShowResDialog");
            TakeReward();
        }
        Pilot.Wait(1);
        Assert.False(OnScreen<LuckyPoolBtnCtrl>()!.Btn.Interactable);
    }

    [Fact]
    public void Only_the_prize_in_the_middle_is_claimed()
    {
        OpenPool("'WishingChance': true");
        Pilot.Click("Wish1");
        Pilot.WaitFor("ShowResDialog");
        TakeReward();
        Answer(PrizeRoute, Json("{'resInfo': [{'id': 1, 'resType': 9, 'resNum': 5, 'name': 'Gold'}]}"));

        OnScreen<LuckyPoolScrollCtrl>()!.ItemRewardClickCallBack(1);
        Assert.Empty(Received(PrizeRoute));
        Pilot.Click("Reward1");

        Assert.Equal("Gold X5", TakeReward());
    }

    [Theory]
    [InlineData(false, 13, 2, 0, 50)]
    [InlineData(true, 13, 3, 0, 50)]
    [InlineData(true, 13, 2, 1, 50)]
    [InlineData(true, 12, 2, 1, 10)]
    public void Tiers_open_in_order_for_the_tokens_owner_with_stars_or_else_diamonds(
        bool hasToken, int stars, int tier, int requests, int diamondsLeft)
    {
        string pid = Me.PlayerID;
        if (hasToken)
            TypeOnServer($"grant {pid} LordToken 1");
        Server.Run(() => Server.Get<SeasonPass>().AddStars(pid, stars));
        EnterLobby();
        Go(Scenes.LordTokenScene);

        Pilot.Click($"Tier{tier}/Unlock");
        if (diamondsLeft < 50)
            Pilot.Click("Box/Ok");
        Pilot.Wait(1);

        Assert.Equal((requests, diamondsLeft), (Received(UnlockRoute).Count, Me.UserDiamond));
        Assert.Equal(requests == 1, Pilot.Sees($"Tier{tier}/Free/Waiting"));
    }

    [Fact]
    public void A_tier_that_costs_no_stars_shows_an_empty_bar()
    {
        const string Route = "main.logic_lord_token.on_getAllLordTokenAwards";
        var pass = (MessageMap)Ask(Route)!;
        ((MessageMap)ListIn(pass, "config")[0]!)["count"] = 0;
        Answer(Route, pass);
        EnterLobby();
        Go(Scenes.LordTokenScene);

        Assert.Equal(0, OnScreen<LordTokenSceneCtrl>()!.ProgressBar.Value);
    }

    private void OpenPool(string outcome)
    {
        ChangePlayer(player => player with { Level = 5 });
        Answer(WishRoute, Json($"{{'tip': '{{0}} wished.', 'info': {{'desc': 'Ripples', {outcome}}}}}"));
        EnterLobby();
        Go(Scenes.LuckyPool);
    }
}
