/*
 * Times how long the player's record takes to become the local player and the head banner, and
 * counts what a hundred reward dialogs leave in the scene and in memory. Run logs in and puts a
 * badge of each kind on the default panel before MeasureRefresh, so the refreshes run with badges
 * present.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class PlayerBenchmark : Benchmark
{
    private const string RecordRoute = "main.logic_player_information.on_updatePlayerInfo";

    private const string Rewards = """
        [{"id": 1, "resType": 9, "resNum": 300, "name": "Gold"}, {"id": 2, "resType": 13, "resNum": 1, "name": "Chest"},
         {"id": 4, "resType": 15, "resNum": 1, "name": "Lord of the Table", "tip": "3"}]
        """;

    public override string Summary => "One refresh of the player's record, and what 100 reward dialogs leave behind.";

    private static int ComponentCount => App.inst.SceneObject.GetAllInChildren<Component>(includeInactive: true).Count();

    protected override void Run()
    {
        GameScene.Open();
        var player = DemoPlayer.LogIn(new Pilot());
        HeadManager.JudgeShowHeadFrame(Scenes.MainScene);
        foreach (var kind in Enum.GetValues<RedPointinfoType>())
            LogicUtils.AddChild<RedPointCtrl>(App.inst.defaultPanel, RedPointCtrl.TemplatePath)!.UpdateType(kind);

        MeasureRefresh(player);
        MeasureDialogs();
    }

    private void MeasureRefresh(Player player)
    {
        // The reply is fetched once and kept as text, so the timed refreshes parse it anew but
        // never wait for the server.
        string? record = null;
        var request = new MessageMap { ["pid"] = player.PlayerID };
        RpcClient.inst.Rpc(RecordRoute, request, reply => record = MessageJson.Write(reply), null);
        World.Current.RunUntil(() => record != null, 10);

        Refresh();
        Measure("refresh (parse, top bar, badges)", 200, Refresh);

        void Refresh()
        {
            Player.InitLocalPlayer(new PlayerModel(MessageJson.Read(record!)));
            HeadBannerCtrl.GetInstance()!.UpdateHeadBannerData();
        }
    }

    private void MeasureDialogs()
    {
        // One uncounted round creates whatever is made only once, so the baseline on the next line
        // leaves only growth to report.
        ShowAndClickThrough();
        var (components, megabytes) = (ComponentCount, LiveMegabytes());
        for (var i = 0; i < 100; i++)
            ShowAndClickThrough();
        Report("components gained by 100 dialogs", ComponentCount - components, "components");
        Report("memory gained by 100 dialogs", LiveMegabytes() - megabytes, "MB");
    }

    private static void ShowAndClickThrough()
    {
        var dialog = ResBoxSystem.GetInstance().ShowResDialog(MessageJson.Read(Rewards));
        // The variable is never reassigned: the loop ends because a destroyed dialog compares
        // equal to null.
        while (dialog != null)
        {
            dialog.ClickShowRes();
            World.Current.RunSeconds(0.1);
        }
        World.Current.RunSeconds(2);
    }
}
