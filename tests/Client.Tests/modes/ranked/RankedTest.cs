/*
 * Gives tests of ranked play a cookie store, a demo ladder on the local server and helpers that
 * click, alter replies and take rewards.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public abstract class RankedTest : PlayerTest
{
    protected const string Awards = PVPScene.AwardRoutes, Lists = "main.logic_rank_list.";

    protected RankedTest()
    {
        Cookie.InitCookiesPrivate("ann");
        Ladder = new(Server, Pilot);
    }

    protected DemoLadder Ladder { get; }

    protected void Click(params string[] targets)
    {
        foreach (string target in targets)
        {
            Pilot.Click(target);
            Pilot.Wait(0.6);
        }
    }

    /// <summary>From now on the route answers as it does now, but for this change.</summary>
    protected void Change(string route, Action<MessageMap> change)
    {
        // The present answer is fetched before it is replaced, so several changes to one route add
        // up.
        var reply = (MessageMap)Ask(route)!;
        change(reply);
        Answer(route, reply);
    }

    protected void TakeRewards()
    {
        // The loop would end at once if no dialog had opened yet.
        Pilot.WaitFor("ShowResDialog");
        while (OnScreen<ShowResDialogCtrl>() != null)
        {
            TakeReward();
            Pilot.Wait(0.5);
        }
    }
}
