/*
 * Measures the mall's tab changes, the goods left by repeated refreshes, and the opening of
 * chests. Run first grants diamonds and boxes and updates the player's data, because Browse and
 * OpenChests spend them. Both parts act through the same pilot and look for leftovers under the
 * default panel.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class ShopBenchmark : Benchmark
{
    private readonly Pilot _pilot = new();

    public override string Summary => "Changing the mall's tabs, refreshing its goods, and opening chests of ten cards.";

    private static SceneObject Panel => App.inst.defaultPanel;

    private static int Objects => Panel.GetAllInChildren<Transform>(includeInactive: true).Count;

    protected override void Run()
    {
        GameScene.Open();
        var player = DemoPlayer.LogIn(_pilot);
        DemoPlayer.Command($"grant {player.PlayerID} Diamond 1000");
        DemoPlayer.Command($"grant {player.PlayerID} Box 30 5");
        player.UpdatePlayerData();
        Browse();
        OpenChests();
    }

    private void Browse()
    {
        ZrSceneManager.inst.Forward(Scenes.MallScene);
        _pilot.Wait(1);
        int turn = 0;
        Measure("from a tab's click to its goods", 40, () =>
        {
            // Alternates from gold on the first call, so each call changes the shop; the wait
            // below makes the figure include the frames until that shop's goods appear.
            bool isGold = turn++ % 2 == 0;
            MallScene.GetInstance()!.GoToShop(isGold ? ShopDefine.GoldShop : ShopDefine.TreasureBoxShop);
            _pilot.WaitFor(isGold ? "\"Purse of Gold\"" : "\"Royal chest\"");
        });

        _pilot.Click("Tab40");
        for (int refresh = 0; refresh < 50; refresh++)
        {
            _pilot.Click("MysteryShop/Refresh");
            _pilot.Wait(0.2);
        }
        Report("goods items after 50 refreshes", Panel.GetAllInChildren<BaseGoodsItem>(includeInactive: true).Count, "");
    }

    private void OpenChests()
    {
        ZrSceneManager.inst.Forward(Scenes.OpenBoxScene);
        // The timed opening comes before the baseline, so objects made once by the first chest are
        // not reported as left behind.
        Open(() => Measure("a frame while ten cards turn", 300, () =>
        {
            World.Current.RunFrames();
            UIDrawList.Current.Build();
        }));

        var (objects, megabytes) = (Objects, LiveMegabytes());
        for (int chest = 0; chest < 20; chest++)
            Open(() => { });
        Report("objects left by 20 openings", Objects - objects, "");
        Report("memory left by 20 openings", LiveMegabytes() - megabytes, "MB");
    }

    /// <summary>
    /// Opens one chest from the click to the last closed dialog, and runs the given action while
    /// the cards turn. The chest scene must be showing, and is free for another call afterwards.
    /// </summary>
    private void Open(Action whileTurning)
    {
        _pilot.Click("Details/Open");
        _pilot.Click("TurnAll");
        whileTurning();
        _pilot.Click("OpenBoxEffect/Finish");
        _pilot.WaitUntilGone("OpenBoxEffect");
        // Rewards may bring up several dialogs in a row, so Return is pressed once a second until
        // none is open.
        for (_pilot.Wait(1); ZrBaseDialog.IsAnyOpen; _pilot.Wait(1))
            _pilot.Press(KeyCode.Return);
    }
}
