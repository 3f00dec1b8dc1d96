/*
 * Redeems two gift codes on the server and clicks through what they bring, then shows some rewards
 * made up on the spot. Advance puts away the reward in view so that the next can come, which makes
 * the order of the steps count. ShowOne and the quest step bypass the server and hand their data
 * straight to the dialogs.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The road of a gift code, against a real server: its rewards one by one, then the achievement.</summary>
public sealed class RewardsPage : GalleryPage
{
    private static readonly Vector2 BesideTheReward = new(300, 540);

    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        HeadManager.JudgeShowHeadFrame(Scenes.MallScene);

        Step("redeem WELCOME", () => ResBoxSystem.GetInstance().GetCDKeyBox("WELCOME", null));
        Step("essence", Advance);
        Step("chest", Advance);
        Step("achievement", Advance);
        // The achievement has a button of its own to close it, so Advance is not used here.
        Step("close", () => Pilot.Click("Buttons/Ok"));
        Step("redeem MUSTER", () => ResBoxSystem.GetInstance().GetCDKeyBox("MUSTER", null));
        Step("card", Advance);
        Step("shards", Advance);
        Step("locked chest", () =>
        {
            Advance();
            ShowOne(new() { boxResType = ResType.Box, resName = "Chest", ResIconName = "Box_3", IsLock = true });
        });
        Step("quest", () =>
        {
            Advance();
            // The reward is written as JSON and read in the form of a server message, as the
            // quest's awards expect.
            var diamonds = MessageJson.Read("""[{"id": 1, "resType": 2, "resNum": 20, "name": "Diamonds"}]""");
            var quest = new DailyMissionAwards("Hold the bridge", "Win three battles with the Humans.", diamonds);
            ExtraTipShowCtrl.GetInstance().InitShow([ExtraTipShowCtrl.Tip(ExtraTipType.DailyTip, quest)], null);
        });
        Step("words", () =>
        {
            Advance();
            ShowOne(new() { boxResType = ResType.StringTip, Tip = "The road to the Ember Pass is open." });
        });
    }

    private static void ShowOne(ResData reward)
    {
        // Sets the count to one whatever the caller gave, so callers leave it out.
        reward.count = 1;
        ShowResDialogCtrl.GetShowResDialog().Show([reward]);
    }

    private void Advance()
    {
        // Gives a dialog time to appear before looking; if none is there, nothing is clicked and
        // the step goes on.
        Pilot.Wait(0.4);
        if (Pilot.Sees("ShowResDialog"))
            Pilot.Click(BesideTheReward);
    }
}
