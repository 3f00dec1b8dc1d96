/*
 * Scrolls a league of 500 rows down and up, then changes tabs, timing each step with the frame and
 * the draw list that follow from it. The server's reply is overridden before the dialog opens, so
 * the length is fixed.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class RankingBenchmark : Benchmark
{
    public override string Summary => "Scrolling a ranking of 500 rows, draw list included, and changing its tabs.";

    protected override void Run()
    {
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        DemoPlayer.Server.Get<Router>().Override("main.logic_rank_list.on_GetPlayerBattleZoneData", _ => DemoLadder.League(500));
        var dialog = PVPRankingListCtrl.GetRankList();
        dialog.ShowRankList(6, 10, 0, "", "Gold", "600", isLastDay: false, "2030#3");
        pilot.WaitFor("RankItem");
        pilot.Click("Tabs/Masters");
        pilot.Wait(1);
        pilot.Click("Tabs/League");

        var content = dialog.RankScrollListCtrl.ItemParent;
        Measure("down for the first time, 37 units a frame", 1000, () => Scroll(content, 37));
        Measure("up again", 1000, () => Scroll(content, -37));
        Measure("a change of tab", 50, () =>
        {
            // Each call runs one frame, so the frame number's parity alternates between tabs 0 and
            // 1 and each click is a real change.
            dialog.BattleZoneBtnList[Clock.Frame % 2].OnClick();
            RunFrame();
        });
        // Inactive rows count too, so rows that are merely hidden show up in the figure.
        Report("row objects", dialog.SceneObject.GetAllInChildren<PVPRankItemCtrl>(includeInactive: true).Count, "");
    }

    private static void Scroll(UIRect content, float step)
    {
        content.AnchoredPosition += new Vector2(0, step);
        RunFrame();
    }

    private static void RunFrame()
    {
        World.Current.RunFrames();
        UIDrawList.Current.Build();
    }
}
