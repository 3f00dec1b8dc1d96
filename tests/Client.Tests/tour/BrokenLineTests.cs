/*
 * Cuts the line between client and local server with the console's drop command, or changes the
 * server's answer about a running battle, and checks what the player then sees. Tests reach their
 * screen through Go, which starts the game and lets the tour walk to a named stop; Pilot then acts
 * as the user and lets time pass. The theory over Cuts holds many screens to one general rule,
 * while the other tests follow single cases: the way back into a battle, a victory, a search, a
 * chat.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The line breaks, for a moment or for a minute: the player goes on, or is told what has ended.</summary>
public sealed class BrokenLineTests : GameTest
{
    /// <summary>
    /// Added to the length of a cut before the outcome is judged, so that the client has time to
    /// connect again.
    /// </summary>
    private const double SecondsToComeBack = 8;

    private const string IsInBattle = "main.logic_battle_help.on_isInBattle";

    /// <summary>On a busy machine a shorter one may be over before the client has noticed it.</summary>
    private const int LongCut = 60;

    private readonly GrandTour _tour;

    // Calls rightly fail then.
    public BrokenLineTests()
    {
        AllowError("");
        _tour = new GrandTour(Pilot);
    }

    /// <summary>All of them in a monkey's hunt.</summary>
    public static IEnumerable<object[]> Cuts => MonkeyTests.IsHunt
        ? GrandTour.StopsOfHunt.SelectMany(stop => new[] { 1, 8, 60 }.Select(seconds => new object[] { stop, seconds }))
        : [["mall", 8], ["opening hand", 60], ["casual battle", 1], ["live view", 60], ["ally's deck", 60],
            ["tournament room", 8]];

    private static string? Screen => ZrSceneManager.inst.CurSceneData?.cmd;

    [Theory]
    [MemberData(nameof(Cuts))]
    public void Wherever_the_player_is_there_they_stay_or_are_told(string stop, int seconds)
    {
        Go(stop);
        string? screen = Screen;
        // Noted before the cut, because a wait that was there already is no sign of the lost line;
        // the check near the end does not demand that it goes away.
        bool isCovered = AlertManager.IsWaiting; // The account service's panels hold the game back for as long as they are open.

        Server.Get<ServerConsole>().Execute($"drop {seconds}");
        using (World.Hold(60)) // No time passes until the client has noticed, however busy the machine is.
            RunUntil(() => !RpcClient.inst.isConnected);
        // Stops halfway to look. A cut of 60 waits 30 seconds, expects the notice, then waits 30 +
        // 8; a cut of 8 waits 4 and then 4 + 8, with no notice demanded.
        Pilot.Wait(seconds / 2.0);
        if (seconds >= LongCut && !BattleNet.IsFoughtAlone) // The server takes each new try for a moment, in which no screen waits.
            Pilot.Until("word of the lost line", () => AlertManager.IsWaiting || Pilot.Sees("AlertBox"));
        Pilot.Wait(seconds / 2.0 + SecondsToComeBack);

        // A search may have found its battle.
        Assert.True(Screen == screen || Pilot.Sees("AlertBox") || ZrSceneManager.IsBattleScene(Screen!),
            $"{screen} has given way to {Screen}.");
        Pilot.Until("the end of the wait", () => isCovered || !AlertManager.IsWaiting);
        Assert.DoesNotContain(LogLines, line => line.Contains("Exception in "));
        _tour.GoHome(after: stop);
    }

    [Fact]
    public void Ok_on_the_notice_of_a_lost_line_leads_back_into_the_battle_once_there_is_one()
    {
        Go("casual battle");
        Server.Get<ServerConsole>().Execute("drop 8");
        // This Ok does not leave the battle: three seconds later its scene must still be there.
        // The offer to enter again comes without further clicks, and the Ok on that one brings the
        // fight back.
        Pilot.Click("AlertBox/Box/Ok");
        Pilot.Wait(3);
        Assert.True(ZrSceneManager.IsBattleScene(Screen!));

        Pilot.WaitFor($"\"{LangDicBattlefield.battleEnterFieldAgainTip.value}\"");
        Pilot.Click("AlertBox/Box/Ok");
        Pilot.Until("the battle", () => BattleFieldController.inst is { IsFighting: true });
    }

    [Fact]
    public void After_a_standstill_the_lobby_leads_back_if_the_server_could_not_say_whether_the_battle_goes_on()
    {
        Go("casual battle");
        var router = Server.Get<Router>();
        // Refuses just the first question: the handler takes itself off before it throws, so a
        // later one gets the server's usual answer.
        router.Override(IsInBattle, _ =>
        {
            router.Override(IsInBattle, null);
            throw new Refusal("ERROR_BUSY");
        });
        ReEnterBattleHelper.TakeUpAgain();

        Pilot.WaitFor($"\"{LangDicBattlefield.battleEnterFieldAgainTip.value}\"");
        Pilot.Click("AlertBox/Box/Ok");
        Pilot.Until("the battle", () => BattleFieldController.inst is { IsFighting: true });
    }

    [Fact]
    public void After_a_standstill_the_player_reads_that_the_battle_is_over_if_its_end_was_lost_with_the_line()
    {
        Go("casual battle");
        // Null here means that the server knows of no battle. No line is cut; TakeUpAgain is
        // called directly and has to lead past the notice to the main scene.
        Server.Get<Router>().Override(IsInBattle, _ => null);
        ReEnterBattleHelper.TakeUpAgain();

        Pilot.WaitFor($"\"{LangDicBattlefield.battleIsOver.value}\"");
        Pilot.WaitFor("MainScene");
    }

    [Theory]
    [InlineData("story battle", 1)]
    [InlineData("story battle", 60)]
    [InlineData("training battle", 0)]
    public void A_victory_counts_although_the_line_is_down_as_it_is_won(string stop, int secondsAway)
    {
        Go(stop);
        Pilot.Wait(16); // The server believes no quicker win of what it has not seen.
        // The training battle is won through the server, so it must be over before the drop. The
        // story battle is forced to victory on the client, a second after the line went down.
        if (stop == "training battle")
        {
            Sparring.Win(Server);
            Pilot.Until("the end", () => BattleFieldController.inst!.IsBattleCompleted);
        }
        Server.Get<ServerConsole>().Execute($"drop {secondsAway}");
        Pilot.Wait(1);
        if (stop == "story battle")
            BattleFieldController.inst!.ForceBattleVictory();

        Pilot.Wait(secondsAway);
        Pilot.Until("the result", () => SceneObject.FindAll<BaseFinallyDialog>().Count > 0);
        Assert.False(Pilot.Sees("AlertBox"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void A_search_goes_on(int secondsAway)
    {
        Go("lobby");
        Pilot.Click("Items/3/Plate");
        Pilot.Click("\"To Battle\"");
        Pilot.WaitFor("Search/Waiting");

        // Dropped once the search is seen waiting, so that the cut meets a running search and not
        // the click that starts it.
        Server.Get<ServerConsole>().Execute($"drop {secondsAway}");
        Pilot.Wait(secondsAway);
        Pilot.Until("the battle", () => BattleFieldController.inst is { didStart: true });
    }

    [Fact]
    public void An_open_private_chat_is_told_what_came_meanwhile()
    {
        Go("lobby");
        string me = Player.LocalPlayer.PlayerID;
        ChatDialogCtrl.Show(isPrivateChat: true);
        Pilot.Wait(1);
        Cut(60);
        Write("After the storm");

        Pilot.WaitFor("\"After the storm\"");

        // Delivers the message inside the server, from a player created there for it, so the
        // client can learn of it only over the line.
        void Write(string words) => Server.Run(() => Server.Get<PrivateChatModule>().Deliver(
            Server.Get<LocalServer.Players>().Create("Bo", "7", "Bo", faceId: 1).Id, me, PrivateMsgType.TextMsg,
            new() { ["content"] = words }));
    }

    /// <summary>
    /// The game has to run before the tour can move through it. The name must be one of GrandTour's
    /// stops or, in a hunt, the id of a story battle.
    /// </summary>
    private void Go(string stop)
    {
        StartGame();
        _tour.Begin();
        _tour.GoTo(stop);
    }

    /// <summary>
    /// Returns after the cut and the allowance, 68 seconds for a cut of 60, so what the caller does
    /// next happens when the line has had its time to return.
    /// </summary>
    private void Cut(int seconds)
    {
        Server.Get<ServerConsole>().Execute($"drop {seconds}");
        Pilot.Wait(seconds + SecondsToComeBack);
    }
}
