/*
 * Checks the hall's daily and level gifts twice over: what the award dialog lets a player click,
 * and what the server accepts when it is asked directly. Become sets level and membership on the
 * server and refreshes the client, Open rebuilds the dialog from that state, and Take or ClickFor
 * presses a button and waits for the gift or the tip. Refusal skips the dialog, so the server's
 * own rules are tested too.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class HallAwardTests : PlayerTest
{
    private const string Claim = "main.logic_qq_game.on_getBlueAward";

    /// <summary>
    /// Ties the test player to a QQGame account on the server before any test runs.
    /// </summary>
    public HallAwardTests() => Server.Run(() => Server.Get<Users>().Link(new("QQGame", "sim:ann"), "ann"));

    [Fact]
    public void Level_gifts_are_claimed_in_order_and_once()
    {
        Become(blueLevel: 1, level: 3);
        Open("Level");
        ClickFor("Level3/Claim", LangDicChannels.earlierLevelsFirst);
        ClickFor("Level5/Claim", LangDicChannels.cannotClaim);
        // Both clicks were stopped by the client, so no claim was sent.
        Assert.Empty(Received(Claim));

        Take("Level1/Claim");
        Take("Level3/Claim");
        Assert.Equal([1, 3], Received(Claim).Select(claim => claim.Int("gameLevel")));
        Assert.Equal(["Claimed", "Claimed", "Not Reached"],
            ((int[])[1, 3, 5]).Select(level => ButtonAt($"Level{level}").Label.Value));
        // The server refuses by itself: gift 3 is already taken, and gift 5 is above the player's
        // level.
        Assert.All((int[])[3, 5], level =>
            Assert.Equal("That gift is not waiting for you.", Refusal(QQAwardType.BlueLevel, level)));
    }

    [Theory]
    [InlineData(0, false, false, false), InlineData(1, true, false, false)]
    [InlineData(2, true, true, false), InlineData(3, true, true, true)]
    public void Each_daily_gift_wants_its_own_membership_on_both_sides(int blueLevel, params bool[] mayClaim)
    {
        Become(blueLevel, level: 1);
        Open("Day");
        Assert.Equal(mayClaim, ((string[])["PanelDay", "Year", "Super"]).Select(place => ButtonAt(place).CanGet));
        QQAwardType[] types = [QQAwardType.BlueDay, QQAwardType.BlueYearDay, QQAwardType.BlueSuperDay];
        // The first round claims what is allowed, so in the second each type is refused, either as
        // already taken or for want of membership.
        Assert.Equal(mayClaim, types.Select(type => Refusal(type, 0) == null));
        Assert.All(types, type => Assert.NotNull(Refusal(type, 0)));
    }

    [Fact]
    public void A_daily_gift_comes_back_by_the_server_s_clock_and_an_empty_answer_leaves_it_waiting()
    {
        Become(blueLevel: 2, level: 1);
        Open("Day");
        // An empty answer grants nothing, so the button must still work once the real route is
        // restored.
        Answer(Claim, new MessageMap());
        Pilot.Click("PanelDay/Claim");
        Restore(Claim);
        Take("PanelDay/Claim");

        Open("Day");
        Assert.Equal("Claimed", ButtonAt("PanelDay").Label.Value);
        TypeOnServer("clock +24h");
        Open("Day");
        Take("PanelDay/Claim");
    }

    private void Become(int blueLevel, int level)
    {
        string pid = Me.PlayerID;
        Server.Run(() =>
        {
            Server.Get<Database>().Execute($"UPDATE players SET level = {level}");
            // Each renewal adds one level of membership, so 2 here gives the daily and yearly
            // gifts but not the super one.
            for (int purchase = 0; purchase < blueLevel; purchase++)
                Server.Get<BlueMembers>().Renew(pid);
        });
        Me.UpdatePlayerData();
        Settle();
    }

    private void Open(string tab)
    {
        // An open dialog would keep its old button states. The client's clock is set to the
        // server's as well, so that a day added there counts here.
        OnScreen<QQBlueAwardSceneCtrl>()?.SceneObject.DestroyNow();
        RpcClient.inst.MainServerTimeMS = Server.Get<ServerClock>().GetUtcNow().ToUnixTimeMilliseconds();
        QQBlueAwardSceneCtrl.GetDialog().Init();
        Pilot.Click("Tabs/" + tab);
    }

    private QQClaimButton ButtonAt(string place) => Pilot.WaitFor(place + "/Claim").Get<QQClaimButton>()!;

    private void ClickFor(string button, ZrLanguageKey<LangDicChannels> tip)
    {
        Pilot.Click(button);
        Pilot.WaitFor($"\"{tip.value}\"");
    }

    private void Take(string button)
    {
        Pilot.Click(button);
        Pilot.WaitFor("ShowResDialog");
        // The result window is removed so that the next Take cannot mistake it for its own.
        OnScreen<ShowResDialogCtrl>()!.SceneObject.DestroyNow();
    }

    /// <summary>
    /// Null means that the server accepted the claim, which then counts as taken.
    /// </summary>
    private string? Refusal(QQAwardType type, int level)
    {
        string? refusal = null;
        RpcClient.inst.Rpc(Claim, new MessageMap { ["type"] = (int)type, ["gameLevel"] = level }, null, error => refusal = error);
        Settle();
        return refusal;
    }
}
