/*
 * Gallery pages that lead a demo player into the story on the local server and show its screens
 * one by one. A `Build` first opens the game, logs the player in and moves the story with a server
 * command. Then it starts the server clock on the client, enters a location and registers its
 * steps. The steps build on one another: a click in one needs the window that an earlier one has
 * left open, so their order matters.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A location of the story with its people and pages, and the lists of missions and stars.</summary>
public sealed class LocationPage : GalleryPage
{
    /// <summary>
    /// The command comes first because the loop below asks `StoryProgress` which missions are
    /// finished. Stars and robbers are filled in before the location is entered.
    /// </summary>
    protected override void Build()
    {
        OpenGame();
        var (server, pid) = (DemoPlayer.Server, DemoPlayer.LogIn(Pilot).PlayerID);
        DemoPlayer.Command($"story {pid} 10202001");
        server.Run(() =>
        {
            // Grows by one battle per turn of the loop, and its count also varies the stars and
            // seconds. `NoteWin` gets the same list, which by then contains the battle being
            // noted.
            List<string> won = [];
            // A mission without a battle has a null `BattleId`, which `OfType` drops.
            foreach (string battle in server.Get<Campaign>().Missions.Where(server.Get<StoryProgress>().Of(pid).HasFinished)
                .Select(each => each.BattleId).OfType<string>())
            {
                won.Add(battle);
                // The count already includes this battle, so the stars run 2, 1, 3 and then
                // repeat, within 1 to 3. The first battle gets 2 stars and 93 seconds, the second
                // 1 and 116, the third 3 and 139.
                server.Get<StageStars>().Note(pid, battle, stars: 3 - won.Count % 3, seconds: 70 + won.Count * 23);
                server.Get<Robbers>().NoteWin(pid, battle, won);
            }
        });
        App.inst.StartUpdateServerTime();
        StoryVisit.Enter(Pilot, "1");

        Step("its history, while somebody comes", () =>
        {
            Pilot.Click("Centre/History");
            PVEMainScene.GetInstance()!.ShowStageTip("1", "Gooseberry has come to Powderpaw Diggings");
            Pilot.Wait(0.5);
        });
        Step("who is here", () => Pilot.Click("Centre/Near"));
        Step("past battles", () => Pilot.Click("Centre/PassedStageBattle"));
        Step("the tracker", () =>
        {
            PVEMainScene.GetInstance()!.StageCtrl!.ShowInfoCtrl.HideInfo();
            MissionTrackUICtrl.Show().SubLineMissionOption.IsOn = true;
        });
        Step("the stars", () => Instead(() => MissionPassedUICtrl.Show("12", "54")));
        Step("the developers' tool", () => Instead(() => MissionTestToolUICtrl.Show()));
    }

    /// <summary>
    /// Goes back from the topmost dialog before opening the next, so that they do not pile up. It
    /// needs an open dialog and throws if there is none.
    /// </summary>
    private static void Instead(Action open)
    {
        ZrBaseDialog.Topmost()!.GoBack();
        open();
    }
}

/// <summary>A newcomer is shown from someone's mark to the battle.</summary>
public sealed class StoryGuidePage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        var (guides, pid) = (DemoPlayer.Server.Get<Guides>(), DemoPlayer.LogIn(Pilot).PlayerID);
        DemoPlayer.Command($"story {pid} 10103001");
        // Only guide 113 is given, and before the visit starts, so the first step has one guide to
        // wait for.
        DemoPlayer.Server.Run(() => guides.Give(pid, guides.All.Where(guide => guide.Id == 113)));
        App.inst.StartUpdateServerTime();
        StoryVisit.Enter(Pilot, "1");

        Step("the offer", () =>
        {
            // Waits until a guide asks for something and does it; the skip button is clicked only
            // after that.
            Pilot.Obey();
            Pilot.Click("Stage/Skip");
            Pilot.Wait(3);
        });
        Step("the battle", () =>
        {
            Pilot.Click("Content/StoryLineOption");
            Pilot.Wait(3);
        });
    }
}

/// <summary>The dialogue window through the end of the first chapter.</summary>
public sealed class DialoguePage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.Command($"story {DemoPlayer.LogIn(Pilot).PlayerID} 10107001");
        App.inst.StartUpdateServerTime();
        StoryVisit.Enter(Pilot, "4");
        Pilot.Wait(2);

        Step("the player speaks", GoOn);
        Step("answers", GoOn);
        Step("the storyteller", () => ClickAndRead("Content/StoryLineOption"));
        Step("the awards", () => ClickAndRead("Stage/Skip"));
        Step("a farewell", () =>
        {
            // The awards of the step before are removed at once, and the story window after them,
            // so that the farewell stands alone.
            App.inst.defaultPanel.GetInChildren<ShowResDialogCtrl>()!.SceneObject.DestroyNow();
            PVEStoryCtrl.DestroySelf();
            var farewell = DemoPlayer.Server.Get<Campaign>().FindMission("10107001")!.Farewell!;
            // The two language enums are matched by name: a text language whose name
            // `LocalServer.Language` lacks makes `Parse` throw.
            TipAfterFinishMissionCtrl.Show(farewell[Enum.Parse<LocalServer.Language>($"{TextLanguage}")]);
        });
    }

    private void GoOn() => ClickAndRead("Stage/Next");

    /// <summary>
    /// The three seconds let the window move on before the step ends, so the next click meets the
    /// new state.
    /// </summary>
    private void ClickAndRead(string target)
    {
        Pilot.Click(target);
        Pilot.Wait(3);
    }
}
