/*
 * Prepares a story battle's briefing with comments, an unlocked faction and a past defeat, and
 * opens what can be reached from it. The server's state is complete before StoryFight shows the
 * dialog. The steps then open one thing after another, and CloseAndClick puts away the last before
 * it reaches for the next.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The dialog before a story battle, and all that opens from it.</summary>
public sealed class StageBriefingPage : GalleryPage
{
    private const string Battle = "30205001";

    private static readonly string[] Comments =
    [
        "Owls. Nothing but owls.", "<b>Do not</b> send pikes.",
        "I lost four times before I noticed that he heals from everything he cuts. Keep your swarms at home, wait for full energy, " +
        "and go in with the golem first and the archers well behind it.",
    ];

    protected override void Build()
    {
        OpenGame();
        var (server, player) = (DemoPlayer.Server, DemoPlayer.LogIn(Pilot));
        DemoPlayer.Command($"unlock {player.PlayerID} Protoss");
        // Each comment gets an author of its own, made on the spot. Index 0 gives the account
        // "reader0", the name "Reader 1" and face 2.
        foreach (var (index, text) in Comments.Index())
        {
            server.Run(() => server.Get<StageCommentModule>().Write(
                server.Get<Players>().Create($"reader{index}", "", $"Reader {index + 1}", faceId: index + 2).Id, Battle, text));
        }

        // The warning is for those who have been beaten.
        server.Run(() => server.Get<StoryProgress>().NoteDefeat(player.PlayerID, Battle));
        // Comes after the comments and the defeat, so that the briefing opens with both already on
        // the server.
        new StoryFight(server, Pilot).Brief(Battle);
        Pilot.Wait(3);

        // Takes the second award and clicks the middle of its tip target, because the items are
        // told apart by place and not by name. The battle must offer at least two.
        Step("a card on offer", () =>
            Pilot.Click(App.inst.defaultPanel.GetAllInChildren<PVEAwardItemCtrl>()[1].TipTarget.ScreenBounds().Center));
        Step("another deck", () => CloseAndClick("DeckButtons/Change"));
        Step("the warning", () => CloseAndClick("StartBattleBtn"));
        Step("no replays yet", () => CloseAndClick("Tips"));
        Step("the comments", () =>
            Pilot.Click(App.inst.defaultPanel.GetAllInChildren<TagBtnCtrl>()[1].BtnImage.Rect.ScreenBounds().Center));
    }

    /// <summary>
    /// Needs an open dialog above the briefing: GoBack closes the topmost one, and the click then
    /// reaches the button beneath. Called with just the briefing open, it would close that instead.
    /// </summary>
    private void CloseAndClick(string target)
    {
        ZrBaseDialog.Topmost()!.GoBack();
        Pilot.Click(target);
    }
}
