using System.Runtime.CompilerServices;
using Arvenhold.LocalServer;

namespace Arvenhold.Puppets;

/// <summary>
/// A local server and real client processes around it, all on one virtual clock. In each round one client after the other runs a
/// frame, and the server has run what it sent before the next begins. So minutes of battle take seconds, and a seed gives the
/// same battle on any machine.
/// </summary>
public sealed class Table : IDisposable
{
    public static readonly CardRace[] Peoples =
        [CardRace.Terrans, CardRace.Protoss, CardRace.Undeads, CardRace.Demons, CardRace.Thousands];

    internal const int RoundsPerSecond = 60;

    private static readonly TimeSpan Round = TimeSpan.FromSeconds(1.0 / RoundsPerSecond), Patience = TimeSpan.FromMinutes(2);

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("arvenhold-table-");
    private readonly RoundTime _time = new();
    private readonly List<Puppet> _puppets = [];
    private int _starts, _rounds;

    public Table(int seed = 1)
    {
        _starts = seed * 1000;
        Server = GameServer.Start(new ServerOptions
        {
            DataFolder = _folder.FullName, Time = _time, IsDriven = true, Seed = seed, LogError = Faults.Add,
            HeartbeatInterval = Timeout.InfiniteTimeSpan,
        });
    }

    public GameServer Server { get; }

    /// <summary>Seconds by which everything reaches the clients that are started from now on.</summary>
    public float Delay { get; set; }

    /// <summary>Card ids that every player's deck gets in place of its own.</summary>
    public int[] Cards { get; set; } = [];

    /// <summary>A client that starts again finds its old data folder.</summary>
    public bool KeepsData { get; init; }

    /// <summary>The server's faults and the clients' errors.</summary>
    public IEnumerable<string> Errors => Faults.Concat(_puppets.SelectMany(puppet => puppet.Errors));

    private List<string> Faults { get; } = [];

    private IEnumerable<Puppet> Running => _puppets.Where(puppet => puppet.IsRunning && !puppet.Hangs);

    /// <summary>A new player, whose client is not running yet.</summary>
    public Puppet Invite(string name)
    {
        _puppets.Add(new Puppet(Server.Run(() =>
        {
            var player = Server.Get<LocalServer.Players>().Create(name, name, name, faceId: 1);
            Server.Get<Decks>().GiveWhatIsDue(player.Id); // As on entering.
            return player;
        })));
        return _puppets[^1];
    }

    /// <summary>Starts the clients afresh and logs them in.</summary>
    public void Start(params Puppet[] puppets) => Order(puppets, puppet => new()
    {
        ["do"] = "start", ["seed"] = ++_starts, ["date"] = _time.Now.ToUnixTimeMilliseconds(),
        ["folder"] = _folder.CreateSubdirectory($"client{(KeepsData ? puppet.Player.Id : _starts)}").FullName,
        ["delay"] = Delay,
        ["address"] = Server.Address, ["uid"] = puppet.Player.Uid, ["pid"] = puppet.Player.Id,
        ["token"] = Server.Run(() => Server.Get<Sessions>().Open(puppet.Player.Uid).Token),
    });

    /// <summary>Opens a battle, and returns when both fight.</summary>
    public BattleRoom Match(Puppet one, CardRace onesPeople, Puppet? two, CardRace twosPeople, string? arena = null)
    {
        var room = Open(one, onesPeople, two, twosPeople, arena);
        RunUntil(() => one.IsFighting && two?.IsFighting != false, 120);
        return room;
    }

    /// <summary>Tells two players of their battle, with recommended decks. The first has the authority.</summary>
    /// <param name="two">Null for a robot.</param>
    /// <param name="arena">Null for any.</param>
    public BattleRoom Open(Puppet one, CardRace onesPeople, Puppet? two, CardRace twosPeople, string? arena = null) =>
        Server.Run(() =>
    {
        var arenas = Server.Get<Arenas>();
        var (dice, rules) = (Server.Get<Dice>(), Server.Get<BattleContent>().Rules("1"));
        var other = two == null ? Seat.Of(Server.Get<Robots>().Pick(RobotGrade.Fair), rules) : SeatOf(two, twosPeople);
        return Server.Get<Battles>().Open(
            BattlePlan.Duel(BattleMode.MatchOneVsOne, "6", arenas.Find(arena ?? "") ?? dice.OneOf(arenas.All),
                SeatOf(one, onesPeople), other));

        Seat SeatOf(Puppet puppet, CardRace people)
        {
            var deck = dice.OneOf([.. Server.Get<RecommendedDecks>().Of(people)]).Deck;
            return Seat.Of(puppet.Player,
                Cards.Length == 0 ? deck : deck with { Cards = [.. Cards.Select(Server.Get<CardCatalogue>().Get)] }, rules);
        }
    });

    public void OpenChat(params Puppet[] puppets)
    {
        Order(puppets, _ => new() { ["do"] = "chat" });
        Run(1);
    }

    /// <summary>Its two players take their seats, and anybody else watches.</summary>
    public void EnterTournamentRoom(int roomId, params Puppet[] puppets)
    {
        Order(puppets, _ => new() { ["do"] = "tournament" });
        Run(1);
        Order(puppets, _ => new()
        {
            ["do"] = "tournament room",
            ["room"] = Server.Run(() =>
                Server.Get<TournamentRecords>().Room(Server.Get<Pairings>().Find(roomId)!, LocalServer.Language.en)),
        });
        Run(1);
    }

    public void OpenHall(params Puppet[] puppets) => Order(puppets, _ => new() { ["do"] = "hall" });

    public bool Sees(Puppet puppet, string target) => puppet.Try(new() { ["do"] = "sees", ["target"] = target });

    public void WaitFor(Puppet puppet, string target) => RunUntil(() => Sees(puppet, target), 10, target);

    /// <summary>Presses the first usable control at or below that path, once there is one. A field gets the text.</summary>
    public void Press(Puppet puppet, string target, string text = "")
    {
        RunUntil(() => puppet.Try(new() { ["do"] = "press", ["target"] = target, ["text"] = text }), 10, target);
        Run(0.5);
    }

    /// <summary>Asks for the running battle, as the lobby does, and presses OK.</summary>
    public void Rejoin(Puppet puppet) => Order([puppet], _ => new() { ["do"] = "rejoin" });

    /// <summary>Whether the server has told the client how its battle stands, and keeps what it misses while it loads.</summary>
    public bool IsReturning(Puppet puppet) =>
        Server.Run(() => Server.Get<Battles>().Find(puppet.Player.Uid)?.Commander.IsReturning == true);

    /// <summary>From now on no robot plays their hands.</summary>
    public void Rest(params Puppet[] puppets) => Order(puppets, _ => new() { ["do"] = "rest" });

    /// <summary>Plays the newest card of the hand before its own camp, whatever it costs.</summary>
    public void PlayNewest(Puppet puppet) => Order([puppet], _ => new() { ["do"] = "play newest" });

    /// <summary>Several do so in the same moment, before one can hear of the other.</summary>
    public void GiveUp(params Puppet[] puppets) => Order(puppets, _ => new() { ["do"] = "give up" });

    public void Watch(Puppet puppet, BattleRoom room) => Order([puppet], _ => new()
    {
        ["do"] = "watch", ["start"] = Server.Run(() => Server.Get<StartData>().Whole(room, LocalServer.Language.en)),
    });

    public void Replay(Puppet puppet, BattleRoom room, Puppet seenBy) => Order([puppet], _ => new()
    {
        ["do"] = "replay", ["pid"] = seenBy.Player.Id,
        ["report"] =
        Server.Run(() => Server.Get<Reports>().ToMessage(Server.Get<Reports>().Find(room.Id)!, LocalServer.Language.en)),
    });

    /// <summary>Kills the client, and returns when the server has noticed.</summary>
    public void Kill(Puppet puppet)
    {
        puppet.Kill();
        AwaitLossOf(puppet);
    }

    /// <summary>
    /// Cuts the client's line, which comes back after so many seconds, and returns when the server has noticed.
    /// </summary>
    public void Cut(Puppet puppet, double seconds)
    {
        Order([puppet], _ => new() { ["do"] = "cut", ["seconds"] = seconds });
        AwaitLossOf(puppet);
    }

    /// <summary>Lets the client's machine sleep.</summary>
    public void Sleep(Puppet puppet, double seconds)
    {
        puppet.Hangs = true;
        Run(seconds);
        puppet.Hangs = false;
        Order([puppet], _ => new() { ["do"] = "wake", ["seconds"] = seconds });
    }

    /// <summary>
    /// Presses OK if the client wants it: on the notice of a lost line, or the offer to go back into the battle.
    /// </summary>
    public void Nod(Puppet puppet) => puppet.Try(new() { ["do"] = "press", ["target"] = "AlertBox/Box/Ok", ["text"] = "" });

    public void Run(double seconds)
    {
        var end = _time.Now + TimeSpan.FromSeconds(seconds);
        RunUntil(() => _time.Now >= end, seconds + 1);
    }

    /// <returns>The seconds that it took.</returns>
    public double RunUntil(
        Func<bool> condition, double limit = 900, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var (start, connections) = (_time.Now, Server.Get<Connections>());
        while (!condition())
        {
            if ((_time.Now - start).TotalSeconds > limit)
                throw new TimeoutException($"Not within {limit} s: {what}\n{string.Join('\n', Errors.Take(5))}");
            _time.Now += Round;
            _rounds++;
            Server.RunDue();
            foreach (var puppet in Running.Where(puppet => _rounds % (RoundsPerSecond / puppet.FramesPerSecond) == 0))
                RunFrame(puppet, connections);
        }
        return (_time.Now - start).TotalSeconds;
    }

    public void Dispose()
    {
        _puppets.ForEach(puppet => puppet.Kill());
        Server.Dispose();
        _folder.Delete(recursive: true);
    }

    private void RunFrame(Puppet puppet, Connections connections)
    {
        do
        {
            // However quick the server is, what a frame sends is answered in the next.
            Server.Run(() => Order([puppet], _ => new()
            {
                ["do"] = "run", ["sent"] = connections.TrafficFrom(puppet.Port)?.Sent ?? 0,
                ["rate"] = puppet.FramesPerSecond,
            }));
            SpinWait.SpinUntil(() => !(connections.TrafficFrom(puppet.Port)?.Received < puppet.Sent), Patience);
        }
        while (puppet.IsHeld);
    }

    private void AwaitLossOf(Puppet puppet) => SpinWait.SpinUntil(
        () => Server.Run(() => Server.Get<Battles>().Find(puppet.Player.Uid)?.Commander.IsAway != false), Patience);

    private static void Order(Puppet[] puppets, Func<Puppet, MessageMap> order)
    {
        Array.ForEach(puppets, puppet => puppet.Tell(order(puppet)));
        Array.ForEach(puppets, puppet => puppet.Hear());
    }

    private sealed class RoundTime : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
