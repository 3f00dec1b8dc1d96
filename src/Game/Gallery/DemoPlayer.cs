using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>
/// Logs gallery pages and benchmarks in as a brand-new player of a real local server. That server keeps its data in a
/// temporary folder, away from the players of whoever is looking.
/// </summary>
public sealed class DemoPlayer : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("arvenhold-demo-");
    private readonly GameServer _server;
    private int _players;

    private DemoPlayer() => _server = EmbeddedServer.StartBeside(_folder.FullName);

    public static GameServer Server => World.Single<DemoPlayer>()._server;

    /// <summary>Returns when the calls are signed and the server's record is the local player's.</summary>
    public static Player LogIn(Pilot pilot)
    {
        var (server, number) = (Server, ++World.Single<DemoPlayer>()._players);
        var (uid, name) = ($"demo{number}", number == 1 ? "Aldith" : $"Aldith{number}");
        var record = server.Run(() => server.Get<Players>().Create(uid, uid, name, faceId: 1));
        return LogIn(pilot, server.Address, uid, server.Run(() => server.Get<Sessions>().Open(uid).Token), record.Id);
    }

    /// <summary>Takes up a session that the server at that address has opened already.</summary>
    public static Player LogIn(Pilot pilot, string address, string uid, string token, string pid)
    {
        Cookie.InitCookiesPublic();
        var rpc = RpcClient.inst;
        if (!rpc.IsInitSuccuss)
            rpc.Init([address], "1.0", ZrLanguage.language.ToString(), 1, null, null, null, null);
        pilot.Until("the local server", () => rpc.IsInitSuccuss);
        rpc.SetupUid(uid, token, 1, 8, 0);

        PlayerModel? model = null;
        Player.GetPlayerData(pid, fetched => model = (PlayerModel?)fetched, null);
        pilot.Until("the player's record", () => model != null);
        Player.InitLocalPlayer(model!);
        Cookie.InitCookiesPublic();
        Cookie.InitCookiesPrivate(uid);
        return Player.ForceGetLocalPlayer();
    }

    /// <summary>Types a line into the server's console and returns the answer.</summary>
    public static string Command(string line) => Server.Get<ServerConsole>().Execute(line);

    public void Dispose()
    {
        _server.Dispose();
        _folder.Delete(recursive: true);
    }
}
