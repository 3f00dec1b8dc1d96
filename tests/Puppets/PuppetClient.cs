using Arvenhold.Game.Gallery;
using Arvenhold.Game;

namespace Arvenhold.Puppets;

/// <summary>
/// The real client, headless, in a process of its own. A robot plays its hand, and its time passes only when it is told.
/// </summary>
internal sealed class PuppetClient : IDisposable
{
    private readonly List<string> _errors = [];
    private World? _world;
    private Pilot _pilot = null!;
    private Witness _witness = null!;
    private IdlerWatch _idlers = null!;
    private PeaceWatch _peace = null!;
    private double _cutUntil;
    private bool _isHeld, _rests;

    public PuppetClient() => Log.Written += entry =>
    {
        if (entry.Level >= LogLevel.Error)
            _errors.Add(entry.ToString());
    };

    private static Traffic Traffic => World.Single<Wire>().Client?.Traffic ?? default;

    public MessageMap Obey(RecordReader order)
    {
        switch (order.Text("do"))
        {
            case "start":
                Start(order);
                break;
            case "run":
                SpinWait.SpinUntil(() => Traffic.Received >= order.Long("sent"), TimeSpan.FromMinutes(2));
                _world!.FrameLength = 1.0 / order.Int("rate");
                Run();
                break;
            case "wake":
                _world!.RunFrame(order.Float("seconds"));
                break;
            case "rejoin":
                ReEnterBattleHelper.RequestIsInBattle((_, _) => { });
                _pilot.Click("\"OK\"");
                break;
            case "cut":
                _cutUntil = Clock.RealTime + order.Float("seconds");
                QvTcpClientManager.canReconnct = false;
                SceneObject.FindAll<QvTcpClientManager>().Find(line => line.IsConnected)?.Disconnect();
                break;
            case "rest":
                _rests = true;
                break;
            case "play newest":
                PlayNewest();
                break;
            case "give up":
                BattleFieldController.inst!.ThrowInTheTowel();
                break;
            case "watch":
                BattleLiveCtrl.Watch(order["start"], null);
                break;
            case "replay":
                BattleVideoManager.inst.EnterBattleVideo(
                    order.Text("pid"), false, ReportItemData.Parse("", order["report"]), null);
                break;
            case "chat":
                RpcClient.inst.On("BROADCAST_MAKE_FRIEND", _ => { }); // A puppet has no top bar to hear it.
                MainSceneMiniChatDialog.GetMiniChat(App.inst.defaultPanel).InitChatSystem();
                ChatDialogCtrl.Show(isPrivateChat: false);
                break;
            case "tournament":
                Scenes.Open(Scenes.KnockoutGameScene);
                break;
            case "tournament room":
                App.inst.StartUpdateServerTime();
                var room = KGRoomData.GetDataBySeverRst(order.Record("room"));
                bool plays = room.Seats(Player.LocalPlayer.PlayerID);
                Scenes.Open(plays ? Scenes.KnockoutGameRoomScene : Scenes.KnockoutGameAudienceRoomScene, room);
                break;
            case "hall":
                ZrSceneManager.inst.Forward(Scenes.LegendHallScene);
                break;
            case "sees":
                return new() { ["done"] = _pilot.Sees(order.Text("target")) };
            case "press":
                return new() { ["done"] = Press(order.Text("target"), order.Text("text")) };
            case "look":
                return _witness.Account();
            case "look back":
                return _witness.Beginning!;
        }

        var field = BattleFieldController.inst;
        var answer = new MessageMap
        {
            ["held"] = _isHeld, ["port"] = Traffic.Port, ["sent"] = Traffic.Sent, ["errors"] = _errors.ToList(),
            ["fighting"] = field is { IsFighting: true }, ["completed"] = field is { IsBattleCompleted: true },
        };
        _errors.Clear();
        return answer;
    }

    public void Dispose() => _world?.Dispose();

    // Not by the pilot, whose frames would run ahead of the table's clock.
    private static bool Press(string target, string text)
    {
        var control = SceneObject.FindAll<Selectable>().FirstOrDefault(each =>
            each.IsUsable && $"{each.SceneObject.Path.Replace("(Clone)", "")}/".Contains($"/{target}/"));
        (control as Button)?.Press();
        (control as Toggle)?.IsOn = true;
        (control as InputField)?.Value = text;
        return control != null;
    }

    private void Start(RecordReader order)
    {
        _world?.Dispose();
        _world = new World(new WorldOptions
        {
            DataFolder = order.Text("folder"), Assemblies = GameWorld.Assemblies, Seed = order.Int("seed"),
            StartDate = DateTimeOffset.FromUnixTimeMilliseconds(order.Long("date")).UtcDateTime,
        });
        _pilot = new Pilot();
        _witness = new Witness();
        _idlers = new IdlerWatch(_errors);
        _peace = new PeaceWatch(_errors);
        NetSettings.inst.BeforeReading = client => World.Single<Wire>().Client = client;
        GameScene.Open();
        DemoPlayer.LogIn(_pilot, order.Text("address"), order.Text("uid"), order.Text("token"), order.Text("pid"));
        MatchListener.inst.StartListen();

        // The table's server sends no heartbeats, and on a busy machine a silent second of its clock may take long.
        SceneObject.FindAll<QvTcpClientManager>().ForEach(line => line.longestSilence = float.PositiveInfinity);
        RpcClient.inst.TestDelay = order.Float("delay");
    }

    private void Run()
    {
        QvTcpClientManager.canReconnct |= Clock.RealTime >= _cutUntil;
        _isHeld = !_world!.RunVirtualFrame();
        if (_isHeld)
            return;
        _witness.Look();
        _peace.Look();
        bool hasAuthority = BattleFieldController.inst is { IsFighting: true } && BattlePlayerManager.inst.IsMainPlayer;
        if (hasAuthority && GameSession.inst.State == SessionState.Ready)
            _idlers.Look();
        if (!_rests && BattleFieldController.inst is { IsFighting: true, IsVideo: false, IsLive: false })
            BattlePlayerManager.inst.LetRobotPlayForViewer();
    }

    /// <summary>As the hand does: pays, puts the card away, and asks the server.</summary>
    private static void PlayNewest()
    {
        var player = BattlePlayerManager.inst.GetLocalPlayerCtrl()!;
        var card = player.HandCards[^1];
        player.ProcessHandCardsAfterPlayCard(card, 1);
        BattleNet.RequestPlayCard(player.Pid, card, true, new Vector3(0, 0, 60), null, false);
    }

    private sealed class Wire
    {
        public QvTcpClient? Client { get; set; }
    }
}
