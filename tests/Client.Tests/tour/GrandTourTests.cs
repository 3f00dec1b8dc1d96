namespace Arvenhold.Client.Tests;

public sealed class GrandTourTests : GameTest
{
    /// <summary>Editions of other channels, lessons, and dialogs that wait for a rare moment or belong to developers.</summary>
    private static readonly Type[] OffTheWay =
    [
        typeof(QQBlueAwardSceneCtrl), typeof(QQHallAwardSceneCtrl), typeof(PC4399Activity7DayCtrl),
        typeof(PaymentChannelSelector),
        typeof(OverlayKeys), typeof(GuideDialogCtrl), typeof(PicGuideDialogCtrl), typeof(MissionTestToolUICtrl),
        typeof(TipDialogWithNPCCtrl), typeof(AchieveTipCtrl), typeof(ShareAchieveTipInfoCtrl), typeof(BaseAlertBoxCtrl),
        typeof(AlertBoxWithResCtrl), typeof(MultiInputBoxCtrl),
    ];

    /// <summary>So the monkey and the bad replies, which start from its stops, miss none of them either.</summary>
    [Fact]
    public void The_tour_comes_by_every_screen_and_dialog_and_Escape_leads_back_one_step_at_a_time()
    {
        HashSet<string?> screens = [];
        HashSet<Type> dialogs = [.. OffTheWay];
        ZrSceneManager.onEventSceneCreated += (_, _) => screens.Add(ZrSceneManager.inst.CurSceneData?.cmd);
        var tour = new GrandTour(Pilot);
        StartGame();
        tour.Begin();

        foreach (string stop in GrandTour.Stops)
        {
            tour.GoTo(stop);
            if (CardsInfoScene.instance != null)
                screens.Add(Scenes.CardsInfoScene);
            dialogs.UnionWith(SceneObject.FindAll<ZrBaseDialog>().Select(dialog => dialog.GetType()));
            StepBack(stop, dialogs);
            tour.GoHome(after: stop);
        }

        string[] missed =
        [
            .. GrandTour.Screens.Except(screens).OfType<string>(),
            .. typeof(ZrBaseDialog).Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(ZrBaseDialog)) && !type.IsAbstract).Except(dialogs)
                .Select(type => type.Name),
        ];
        Assert.True(missed is [], "No stop opens " + string.Join(", ", missed));
    }

    /// <summary>
    /// Until the lobby is reached, or something that has to stay, as a battle does. The result goes by itself with the last of
    /// its news.
    /// </summary>
    private void StepBack(string stop, HashSet<Type> dialogs)
    {
        for (int presses = 0; presses < 8; presses++)
        {
            var (screen, open) = (ZrSceneManager.inst.CurScene, OpenBoxes());
            dialogs.UnionWith(open.Select(box => box.GetType()));
            if (open is [] && screen is MainScene && !HeadBannerCtrl.GetInstance()!.IsReturnShown)
                return;

            Pilot.Press(KeyCode.Escape);
            Pilot.Wait(1);
            int closed = open.Count(box =>
                box is not FinallyDialogManager && (box is Component { IsDestroyed: true } || !box.IsOpen));
            bool hasLeft = screen is { HasLeft: true };
            Assert.True(closed + (hasLeft ? 1 : 0) <= 1, $"At \"{stop}\" one press closes {string.Join(", ", open)}, {screen}.");

            if (Pilot.Sees($"\"{ZrLanguageBuiltin.exitGameTip.value}\""))
            {
                Assert.True(screen is LogonManagerCtrl or WelcomeScene, $"At \"{stop}\" Escape asks to leave the game.");
                return;
            }
        }
    }

    private static List<IOverlay> OpenBoxes() => SceneObject.FindAll<IOverlay>().FindAll(overlay => overlay.IsOpen);
}
