/*
 * Plays a training duel against a robot on the server and turns its report into the client's
 * report data. Begin opens the battle, confirms entry over the client's connection and waits for
 * the fight. Write calls Begin, takes off the push handlers that Begin leaves on, completes the
 * battle on the server and parses the report.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Gives the local player reports of battles that only the server has seen.</summary>
public static class DemoReports
{
    private const string MatchPush = "BROADCAST_MATCH_SUCCESS";

    private static readonly string[] Pushes = [MatchPush, "BROADCAST_TIMER", "BROADCAST_SETTLEMENT"];

    /// <summary>A fight against a robot, which the client has not entered.</summary>
    public static BattleRoom Begin(GameServer server, Pilot pilot)
    {
        string pid = Player.ForceGetLocalPlayer().PlayerID;
        HashSet<string> heard = [];
        // The handlers go on before the battle opens, so that a push sent at once is not missed.
        foreach (string push in Pushes)
            RpcClient.For(typeof(DemoReports)).On(push, _ => heard.Add(push));
        var room = server.Run(() =>
        {
            var rules = server.Get<BattleContent>().Rules("1");
            var ours = Seat.Of(server.Get<Players>().Find(pid)!,
                server.Get<RecommendedDecks>().Of(CardRace.Terrans).First().Deck, rules);
            var theirs = Seat.Of(server.Get<Robots>().Pick(RobotGrade.Fair), rules);
            return server.Get<Battles>()
                .Open(BattlePlan.Duel(BattleMode.Train, "1", server.Get<Arenas>().All.First(), ours, theirs));
        });
        RpcClient.inst.RpcWithoutBack("battle.logic_before_battle.on_confirmEnter", null);
        RpcClient.inst.RpcWithoutBack("battle.logic_before_battle.on_confirmOk", null);
        // The phase is the server's side, the heard push the client's. On the phase alone, Write
        // could remove the handlers before the match push came in.
        pilot.Until("the fight", () => room.Phase == BattlePhase.Fighting && heard.Contains(MatchPush));
        return room;
    }

    /// <param name="winner">The local player is team One.</param>
    public static ReportItemData Write(GameServer server, Pilot pilot, BattleTeam winner)
    {
        var (room, reports) = (Begin(server, pilot), server.Get<Reports>());

        // The next battle is one for the game again.
        foreach (string push in Pushes)
            RpcClient.For(typeof(DemoReports)).RemoveOn(push);
        return ReportItemData.Parse(Player.ForceGetLocalPlayer().PlayerID, MessageJson.Read(server.Run(() =>
        {
            // Completing comes first, since the report is then looked up by the room's id and
            // taken to exist.
            server.Get<Battles>().Complete(room, winner, score: 10);
            return MessageJson.Write(
                reports.ToMessage(reports.Find(room.Id)!, Enum.Parse<LocalServer.Language>($"{ZrLanguage.language}")));
        })));
    }
}
