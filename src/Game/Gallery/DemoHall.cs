using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Works the Hall of Legends for a gallery page, a test or a benchmark. The local player must be logged in.</summary>
public sealed class DemoHall(GameServer server, Pilot pilot)
{
    public const string Vesper = "40001", Kiri = "40002", Orichal = "40003", Cinder = "40004";

    private static string Pid => Player.ForceGetLocalPlayer().PlayerID;

    /// <summary>The local player's, as the server has it.</summary>
    public HallRoom? Room => server.Run(() => server.Get<HallRooms>().Of(Pid));

    public void Open()
    {
        MatchListener.inst.StartListen();
        ZrSceneManager.inst.Forward(Scenes.LegendHallScene);
        pilot.WaitFor("LegendHallItem");
    }

    /// <summary>From the hall to the dialog before that legend's battle.</summary>
    public void Brief(string legendId)
    {
        int place = server.Get<Legends>().All.Index().First(legend => legend.Item.Id == legendId).Index;
        pilot.Click(App.inst.defaultPanel.GetAllInChildren<LegendHallItemCtrl>()[place].SceneObject);
        pilot.WaitFor("Deck/Deck");
    }

    /// <summary>Gives the player the level and the gold for every legend, many times over.</summary>
    public void Promote() => server.Run(() =>
    {
        var players = server.Get<Players>();
        players.Save(players.Find(Pid)! with { Level = server.Get<Legends>().All.Max(legend => legend.Level) });
        server.Get<Rewards>().Grant(Pid, [new Reward(ResType.Gold, 100_000)], LocalServer.Language.en);
    });

    /// <summary>
    /// Without a room, and with a robot for an ally where the legend asks for one. Returns in the fight's first frame.
    /// </summary>
    /// <param name="change">The last word on the plan.</param>
    public void Fight(string legendId, Func<BattlePlan, BattlePlan>? change = null)
    {
        MatchListener.inst.StartListen();
        server.Run(() =>
        {
            var legend = server.Get<Legends>().Find(legendId)!;
            string[] side = legend.IsForTwo ? [Pid, server.Get<Dice>().OneOf(server.Get<HallRooms>().FreeRobots()).Id] : [Pid];
            var plan = server.Get<HallBattles>().Plan(legend, side, LocalServer.Language.en);
            server.Get<Battles>().Open(change?.Invoke(plan) ?? plan);
        });
        new StoryFight(server, pilot).AwaitFight();
    }
}
