using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Gives the local player other people on a real server, for gallery pages, tests and benchmarks.</summary>
public sealed class DemoCompany(GameServer server, Pilot pilot)
{
    private int _met;

    private static string Me => Player.ForceGetLocalPlayer().PlayerID;

    /// <summary>The lobby starts the chat, and its top bar hears invitations.</summary>
    public void OpenLobby()
    {
        Player.LocalPlayer.SelectedCorpsId = server.Run(() => server.Get<Decks>().Of(Me)[0].Id);
        Cookie.SetPrivate(MainSceneBasePage.LastPageKey, "0");
        App.inst.StartUpdateServerTime();
        Open(Scenes.MainScene);
        pilot.Reach("MiniChatDialog");
    }

    public void Open(string scene)
    {
        ZrSceneManager.inst.Forward(scene);
        pilot.Until(scene, () => !ZrSceneManager.inst.isLoading);
    }

    /// <param name="tie">How the local player stands to them; a request is one of theirs.</param>
    /// <returns>Their player id. Their name is their user id too.</returns>
    public string Meet(string name, Tie tie = Tie.None, Func<PlayerRecord, PlayerRecord>? change = null) => server.Run(() =>
    {
        var (players, ties) = (server.Get<Players>(), server.Get<Ties>());
        var player = players.Create(name, name, name, faceId: 2 + _met++ % 10);
        players.Save(change?.Invoke(player) ?? player);
        if (tie is Tie.Friend or Tie.Blocked)
            ties.Set(Me, player.Id, tie);
        if (tie is Tie.Friend or Tie.Asked)
            ties.Set(player.Id, Me, tie);
        return player.Id;
    });

    public void Say(string pid, string words) => Post(new(ChatChannel.CHANNEL_WORLD, ChatDataType.Normal, pid, words));

    public void Post(ChatLine line) => server.Run(() => server.Get<ChatLog>().Post(line));

    public void Write(string pid, string words, PrivateMsgType type = PrivateMsgType.TextMsg) => server.Run(() =>
        server.Get<PrivateChatModule>().Deliver(pid, Me, type, new() { ["content"] = words, ["pkId"] = "1", ["isWin"] = 1 }));

    public void Mail(string letter, string detail = "") =>
        server.Run(() => server.Get<MailModule>().Send(Me, letter, LocalText.Of(_ => detail)));
}
