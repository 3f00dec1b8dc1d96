namespace Arvenhold.Client.Tests;

public sealed class GrandTourTests : GameTest
{
    /// <summary>Editions of other channels, lessons, and dialogs that wait for a rare moment or belong to developers.</summary>
    private static readonly Type[] OffTheWay =
    [
        typeof(QQBlueAwardSceneCtrl), typeof(QQHallAwardSceneCtrl), typeof(PC4399Activity7DayCtrl), typeof(PaymentChannelSelector),
        typeof(OverlayKeys), typeof(GuideDialogCtrl), typeof(PicGuideDialogCtrl), typeof(MissionTestToolUICtrl),
        typeof(TipDialogWithNPCCtrl), typeof(AchieveTipCtrl), typeof(ShareAchieveTipInfoCtrl), typeof(BaseAlertBoxCtrl),
        typeof(AlertBoxWithResCtrl), typeof(MultiInputBoxCtrl),
    ];

    /// <summary>So the monkey and the bad replies, which start from its stops, miss none of them either.</summary>
    [Fact]
    public void The_tour_comes_by_every_screen_and_dialog()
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
            tour.GoHome(after: stop);
        }

        string[] missed =
        [
            .. GrandTour.Screens.Except(screens).OfType<string>(),
            .. typeof(ZrBaseDialog).Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(ZrBaseDialog)) && !type.IsAbstract).Except(dialogs).Select(type => type.Name),
        ];
        Assert.True(missed is [], "No stop opens " + string.Join(", ", missed));
    }
}
