/*
 * Opens a duel on the local server between a player and a robot, and lets the client watch it.
 * Begin runs first, keeps the room in _room and returns the start record as JSON, which Build
 * parses and hands to the live view. The later steps depend on that room: Play relays one
 * ready-made play for each commander through it, and the rest cheer and leave.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>
/// Other people's battle, as the audience sees it. Nobody plays it: the server sends what a client would have played.
/// </summary>
public sealed class SpectatingPage : GalleryPage
{
    private BattleRoom _room = null!;

    private static GameServer Server => DemoPlayer.Server;

    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        BattleLiveCtrl.Watch(MessageJson.Read(Server.Run(Begin)), null);
        Pilot.Until("the battle", () => BattleFieldController.inst is { IsFighting: true });
        Pilot.Wait(2);
        Step("both sides play", () => Server.Run(() => _room.Commanders.ToList().ForEach(Play)));
        Step("the audience speaks", () =>
        {
            DemoPlayer.Command("cheer demo1 6");
            Pilot.Wait(4);
        });
        Step("leave?", () =>
        {
            BattleFieldUIController.inst!.SetFunctionButtonActive(FuncType.Return, true);
            Pilot.Click("Column/Return");
        });
    }

    /// <returns>The start record.</returns>
    private string Begin()
    {
        var rules = Server.Get<BattleContent>().Rules("1");
        var player = Server.Get<Players>().Create("rowan", "rowan", "Rowan", faceId: 2);
        var ours = Seat.Of(player, Server.Get<RecommendedDecks>().Of(CardRace.Terrans).First().Deck, rules);
        var theirs = Seat.Of(Server.Get<Robots>().Pick(RobotGrade.Fair), rules);
        _room = Server.Get<Battles>().Open(
            BattlePlan.Duel(BattleMode.MatchOneVsOne, "1", Server.Get<Arenas>().All.First(), ours, theirs));
        _room.Confirm(_room.Commanders[0], BattlePhase.Fighting);
        return MessageJson.Write(Server.Get<StartData>().Whole(_room, LocalServer.Language.en));
    }

    private void Play(Commander commander)
    {
        // First throws if the pile holds neither a hero nor a pawn.
        var unit = commander.Pile.First(copy => copy.Card.Type is CardType.Hero or CardType.Pawn);
        // The brackets round the conditional are needed, since a bare colon would begin a format
        // string. It yields 0;0;30 for the first commander and 0;0;-30 for the other.
        string play =
            $"-1*1**1*{commander.Pid}*{unit.PrId}*0;0;{(commander == _room.Commanders[0] ? 30 : -30)}*0**{unit.Card.Life}*0";
        // Both plays are relayed through the first commander; the Pid inside the string tells
        // whose unit it is.
        _room.Relay(_room.Commanders[0], Node.OfRequest(new List<object?>
        {
            new MessageMap { ["cmd"] = (int)SyncCommand.PlayCard, ["syncType"] = (int)SyncType.SendToAll, ["params"] = play },
        }).Items);
    }
}
