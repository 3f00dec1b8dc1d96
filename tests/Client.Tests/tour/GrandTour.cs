using Arvenhold.Game;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Leads a player who has everything unlocked from the lobby to any corner of the game, as often as is wanted.</summary>
public sealed partial class GrandTour(Pilot pilot)
{
    /// <summary>One player for all steps, as each listens for web pages until its world ends.</summary>
    private readonly StepFile _steps = GameSteps.With(pilot, TextWriter.Null, _ => { });

    /// <summary>The commands of all screens that have a template.</summary>
    public static IEnumerable<string> Screens => typeof(Scenes).GetFields()
        .Where(each => each.IsLiteral)
        .Select(each => (string)each.GetRawConstantValue()!)
        .Where(command => command != Scenes.None && !ZrSceneManager.IsBattleScene(command) && Scenes.Exists(command));

    private static GameServer Server => EmbeddedServer.Server;

    private static string Pid => Player.ForceGetLocalPlayer().PlayerID;

    private DemoDraft Draft => new(Server, pilot);

    private DemoHall Hall => new(Server, pilot);

    /// <summary>From a fresh profile's login screen to the lobby of a player who has redeemed GRANDTOUR.</summary>
    public void Begin()
    {
        Play("play grand-tour.steps");
        GoHome(after: "the gift code");
    }

    /// <summary>Starts in the lobby, on any of its pages.</summary>
    /// <param name="stop">One of <see cref="StopsOfHunt"/>.</param>
    public void GoTo(string stop)
    {
        if (!pilot.Sees("ChallengePage"))
        {
            Cookie.SetPrivate(MainSceneBasePage.LastPageKey, "0");
            ZrSceneManager.inst.Forward(Scenes.MainScene);
            GoHome(after: "turning to the first page");
        }
        if (Ways.TryGetValue(stop, out var way))
            way(this);
        else
            new StoryFight(Server, pilot).Start(battleId: stop);
        pilot.Wait(1);
    }

    /// <inheritdoc cref="WayHome.Go"/>
    public void GoHome(string after) => new WayHome(pilot).Go(after);

    /// <param name="steps">Lines of a step file, with semicolons between them.</param>
    private void Play(string steps) =>
        _steps.Play(Path.Combine(World.Current.Options.AssetFolder, "..", "tests", "steps", "the tour"), steps.Split(';'));

    private void Open(string screen, object? parameter = null)
    {
        ZrSceneManager.inst.Forward(screen, parameter);
        pilot.Until(screen, () => !ZrSceneManager.inst.isLoading);
    }

    private void DraftAt(DraftStep step, string steps = "")
    {
        Draft.Place(step, wins: step < DraftStep.InGame ? 0 : 3);
        Play($"click Items/4/Plate; wait 2; {steps}");
    }

    private void EnterDraft()
    {
        if (Draft.Run is { } run)
            Server.Run(() => Server.Get<DraftRuns>().Save(run with { Step = DraftStep.None }));
        Play("click Items/4/Plate; click Leagues/Standard; wait Ways/Gold");
    }

    /// <summary>A season that the player has had no part in yet.</summary>
    private void OpenSignUp()
    {
        var (seasons, entrants) = (Server.Get<TournamentSeasons>(), Server.Get<Entrants>());
        while (Server.Run(() => seasons.Current.Stage != SeasonStage.SignUp || entrants.Find(seasons.Current.Id, Pid) != null))
            Play("server tournament next");
        Play($"server grant {Pid} Gold 1000");
        Player.LocalPlayer.UpdatePlayerData();
    }

    private void SignUp(string steps)
    {
        OpenSignUp();
        Play("click Items/14/Plate; click Actions/SignUp; wait People0/Plate;" + steps);
    }

    private DemoRounds TournamentAt(SeasonStage stage, int tab = 0, string steps = "")
    {
        OpenSignUp();
        var rounds = new DemoRounds(Server, pilot);
        rounds.AdvanceTo(stage);
        rounds.Show(tab);
        Play(steps);
        return rounds;
    }

    private void WatchRoom()
    {
        var rounds = TournamentAt(SeasonStage.Wait_N1);
        rounds.Enter(rounds.Rooms.Find(room => !room.Seats(Pid))!);
    }

    /// <summary>
    /// Two robots take the seats of players, whose battles the server relays. Each plays a card, which stands still.
    /// </summary>
    private void WatchLive()
    {
        string start = Server.Run(() =>
        {
            var rules = Server.Get<BattleContent>().Rules("1");
            var seats = Server.Get<Robots>().All.Select(robot => Seat.Of(robot, rules) with { Robot = null, Uid = robot.Id });
            var room = Server.Get<Battles>().Open(BattlePlan.Duel(
                BattleMode.MatchOneVsOne, "6", Server.Get<Arenas>().All[0], seats.First(), seats.ElementAt(1)));
            foreach (var commander in room.Commanders)
            {
                room.Swap(commander, []);
                room.Confirm(commander, LocalServer.BattlePhase.Fighting);
            }
            foreach (var commander in room.Commanders)
            {
                var card = commander.Pile.First(card => card.Card.Type == CardType.Pawn);
                string play = $"-1*1**1*{commander.Pid}*{card.PrId}*0;0;30*0**{card.Card.Life}*0";
                room.Relay(commander, [Command(SyncCommand.PlayCard, play)]);
            }
            return MessageJson.Write(Server.Get<StartData>().Whole(room, LocalServer.Language.en));
        });
        BattleLiveCtrl.Watch(MessageJson.Read(start), null);
        Play("wait FunBtns/Fold 60; gone Loading");

        static Node Command(SyncCommand command, string parameters) => new(
            new MessageMap { ["cmd"] = (int)command, ["syncType"] = (int)SyncType.SendToAll, ["params"] = parameters },
            "", null, (place, fault) => new FormatException($"{place} {fault}"));
    }
}
