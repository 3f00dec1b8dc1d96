using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Signs the local player up for the tournament, moves it on, and works the screens of its rounds.</summary>
public sealed class DemoRounds
{
    public const int Detail = 1, Awards = 2, Bets = 3, Champions = 4;

    private readonly GameServer _server;
    private readonly Pilot _pilot;

    public DemoRounds(GameServer server, Pilot pilot)
    {
        _server = server;
        _pilot = pilot;
        Command($"join {Pid}");

        // Behind the early robots, as anybody would be who signs up by hand: the first opponent is the main player.
        var entrants = server.Get<Entrants>();
        server.Run(() => entrants.Save(entrants.Find(Season.Id, Pid)! with { SignedAt = Season.Beginnings[0] + 1 }));
        App.inst.StartUpdateServerTime();
    }

    public Pairing OwnRoom => Rooms.Last(room => room.Seats(Pid));

    public List<Pairing> Rooms => _server.Run(() => _server.Get<Pairings>().Of(Season.Id));

    private static string Pid => Player.ForceGetLocalPlayer().PlayerID;

    private TournamentSeason Season => _server.Run(() => _server.Get<TournamentSeasons>().Current);

    /// <summary>The local player wins every room on the way.</summary>
    public void AdvanceTo(SeasonStage stage)
    {
        while (Season.Stage != stage)
            Command("next");
    }

    /// <summary>Chooses a tab of the tournament's screen, which is opened first where it is not.</summary>
    public void Show(int tab)
    {
        if (ZrSceneManager.inst.CurScene is not KnockoutGameSceneCtrl)
            ZrSceneManager.inst.Forward(Scenes.KnockoutGameScene);
        var tabs = Await<KnockoutGameSceneCtrl>().TagBtnParent.Transform;
        _pilot.Until("the tabs", () => tabs.Children.Count > Champions);
        _pilot.Click(tabs.Children[tab].SceneObject);
        _pilot.Wait(1);
    }

    /// <summary>Goes into the room as a player, or else as a spectator.</summary>
    public void Enter(Pairing room)
    {
        var language = Enum.Parse<LocalServer.Language>($"{ZrLanguage.language}");
        string record = _server.Run(() => MessageJson.Write(_server.Get<TournamentRecords>().Room(room, language)));
        ZrSceneManager.inst.Forward(room.Seats(Pid) ? Scenes.KnockoutGameRoomScene : Scenes.KnockoutGameAudienceRoomScene,
            KGRoomData.GetDataBySeverRst(new(MessageJson.Read(record))));
        _pilot.WaitFor("KGCorpInfo");
        _pilot.Wait(0.5);
    }

    public T Await<T>() where T : ZrBaseScene
    {
        _pilot.Until(typeof(T).Name, () => ZrSceneManager.inst is { CurScene: T, isLoading: false });
        return (T)ZrSceneManager.inst.CurScene!;
    }

    /// <summary>Picks so many of a group's players by their places, and presses its button.</summary>
    public void Bet(KGGuessGroupItemCtrl group, params int[] places)
    {
        foreach (int place in places)
            _pilot.Click(_pilot.Reach(group.Content.Transform.Children[place].SceneObject) - new Vector2(0, 70));
        _pilot.Click(group.GuessObj.GetInChildren<Button>()!.SceneObject);
        _pilot.Wait(0.5);
    }

    private void Command(string line) => _server.Get<ServerConsole>().Execute($"tournament {line}");
}
