/*
 * Lays a screen of moving comments over a row of reward cards and sends comments to it in two
 * ways. One is typed by the pilot and travels through the server by RPC, the others come from a
 * server command. Both kinds are awaited for three seconds, so that they can be seen on their way.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Spectators' comments from a real server, over the items of a reward.</summary>
public sealed class CommentsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        ShowAwards(DemoPlayer.LogIn(Pilot).PlayerID);
        // Reading and sending both name battle "1"; if the two differed, the written comment would
        // not come back to this screen.
        BulletScreenCtrl.GetBulletScreen(Stage.SceneObject)
            .Init(Stand.OfBattle("1").Push, comment => RpcClient.inst.RpcWithoutBack(
            "battle.logic_live.on_sendBulletScreen", new MessageMap { ["info"] = comment, ["battleId"] = "1" }));

        Step("write one", () =>
        {
            // The bold tags belong to the text that is sent, so the step also shows what becomes
            // of markup in a comment.
            const string Comment = "<b>Onward</b>, lancers!";
            Pilot.Click("Writing/Input");
            Pilot.Type(Comment);
            Pilot.Click("Writing/Send");
            Pilot.WaitFor("BulletScreenItem");
            Pilot.Wait(3);
        });
        Step("30 from the audience", () =>
        {
            DemoPlayer.Command("cheer demo1 30");
            Pilot.Wait(3);
        });
    }

    /// <summary>
    /// The server describes the offer for this player in English, and each entry of the box data
    /// made from it becomes a silent card.
    /// </summary>
    private void ShowAwards(string pid)
    {
        Reward[] offer = [new(ResType.Card, 2, Id: 107), new(ResType.Gold, 250), new(ResType.Box, 1, Id: 3)];
        var list = DemoPlayer.Server.Run(() => DemoPlayer.Server.Get<Rewards>().Describe(pid, offer, Language.en));
        var row = Show("Gallery/Motion/Awards");
        foreach (var award in ResBoxSystem.GetInstance().getBoxResData(list))
            AwardResCardItemCtrl.Show(row, award, isPlayAudio: false);
    }
}
