using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class GuideDialogTests : PlayerTest
{
    private const string Finish = "main.logic_guide.on_finishGuide", FinishSpecial = "main.logic_guide.on_finishSpecialGuide";

    private readonly List<int> _left = [];
    private readonly SceneObject _play;
    private int _clicks;

    public GuideDialogTests()
    {
        Cookie.InitCookiesPrivate(Me.PlayerID);
        _play = Mark("Play");
        _play.Get<Button>()!.Click.AddListener(() => _clicks++);
    }

    private static GuideSystem Guides => GuideSystem.GetInstance();

    [Fact]
    public void Chained_talks_share_a_dialog_and_the_click_after_them_finishes_the_guide_and_reaches_its_button()
    {
        Load(Step(7, 0, GuideType.Talk, isChained: true), Step(7, 1, GuideType.TalkAndClick), Step(8, 0, GuideType.Talk));
        Guides.ShowGuide(7, 0, _left.Add);
        var dialog = Guides.guideDialogCtrl;
        Pilot.Obey();
        Pilot.Wait(0.5);
        Guides.FinishCurrentStep();
        Pilot.Click(new Vector2(50, 50));
        Assert.Equal((dialog, 1, true), (Guides.guideDialogCtrl, Guides.CurrentGuideStep, Guides.IsInGuide));

        Pilot.Click("Play");
        Settle();

        Assert.Equal((1, 1, 7), (_clicks, Assert.Single(_left), Assert.Single(Received(Finish)).Int("guideId")));
        Assert.False(Guides.JudgeIsNeedGuide(8, 0));
        AssertAllIsFree();
    }

    [Theory]
    [InlineData("exit", 1, 0)]
    [InlineData("exit at once", 1, 0)]
    [InlineData("skip", 0, 1)]
    [InlineData("destroy", 0, 0)]
    [InlineData("destroy at once", 0, 0)]
    public void However_a_step_is_left_nothing_stays_raised_wired_or_blocked(string how, int callbacks, int finishes)
    {
        Load(Step(7, 0, GuideType.TalkAndClick), Step(7, 1, GuideType.Talk));
        Guides.ShowGuide(7, 0, _left.Add);
        Pilot.Frames(how.EndsWith("at once") ? 2 : 30);

        if (how == "skip")
            Pilot.Click("Skip");
        else if (how.StartsWith("exit"))
            Guides.Exit();
        else
            Guides.guideDialogCtrl!.SceneObject.Destroy();
        Pilot.Click("Play");

        Assert.Equal((1, callbacks, finishes), (_clicks, _left.Count, Received(Finish).Count()));
        AssertAllIsFree();
    }

    [Theory]
    [InlineData(7, 0, GuideType.Click, "no marked object")]
    [InlineData(7, 1, GuideType.Talk, "引导数据错误")]
    [InlineData(7, 0, (GuideType)99, "引导数据错误")]
    [InlineData(7, 0, GuideType.Drag, "未处理的拖拽")]
    [InlineData(20, 0, GuideType.Drag, "没有找到Drag_Target")]
    public void A_step_that_cannot_be_shown_is_logged_and_left(int guide, int onlyStep, GuideType type, string logged)
    {
        _play.Tag = "";
        Load(Step(guide, onlyStep, type));

        Guides.ShowGuide(guide, 0, _left.Add);
        Pilot.Frames(100);

        AssertLogged(logged);
        Assert.Equal([0], _left);
        Assert.Empty(Received(Finish));
        AssertAllIsFree();
    }

    [Fact]
    public void The_back_keys_leave_a_step_as_it_is()
    {
        Load(Step(7, 0, GuideType.Talk));
        Guides.ShowGuide(7, 0, _left.Add);
        Pilot.Wait(1);

        Pilot.Press(KeyCode.Escape);
        Pilot.Frames(2);

        Assert.True(Guides.IsInGuide);
        Assert.Empty(_left);
    }

    [Fact]
    public void A_guide_that_is_not_to_be_finished_stays_due()
    {
        Load(Step(7, 0, GuideType.Talk));
        Guides.ShowGuide(7, 0, isFinishThisStep: false);

        Pilot.Obey();

        Assert.True(Guides.JudgeIsNeedGuide(7, 0));
        Assert.Empty(Received(Finish));
    }

    [Fact]
    public void The_chests_drag_ends_only_when_its_screen_says_so()
    {
        _play.Name = "Drag_Origin";
        Mark("Drag_Target");
        Load(Step(17, 0, GuideType.TalkAndDrag));
        Guides.ShowGuide(17, 0);
        Pilot.Obey();
        Assert.True(Guides.IsInGuide);

        Guides.FnishOpenBoxDragStep();

        AssertAllIsFree();
    }

    [Fact]
    public void A_loaded_special_guide_goes_from_dialog_to_dialog_and_takes_only_itself_away()
    {
        Load(Step(7, 0, GuideType.Click, isChained: true), Step(7, 1, GuideType.Talk), Step(8, 0, GuideType.Talk));
        Cookie.SetPrivate("SpecialGuideScene", "3");
        Me.PlayerSpecialGuideId = "7";
        Guides.CurrentGuideId = 8;

        Assert.True(Guides.CheckNeedShowSpecialGuide(UnlockSceneType.MainScene, 0, isShowGuide: true));
        Pilot.Obey();
        Pilot.Obey();
        Settle();

        Assert.Equal([8], Guides.DicGuideData!.Keys);
        Assert.Equal(("-1", "-1"), (Cookie.GetPrivate("SpecialGuideScene"), Me.PlayerSpecialGuideId));
        Assert.Single(Received(FinishSpecial));
        AssertAllIsFree();
    }

    [Fact]
    public void A_screen_that_is_fading_out_or_gone_begins_no_guide()
    {
        Load(Step(7, 0, GuideType.Talk));
        Cookie.SetPrivate("SpecialGuideScene", "3");
        Me.PlayerSpecialGuideId = "7";
        var left = Open(Scenes.MailBoxScene);
        var current = Open(Scenes.MallScene);

        Assert.False(left.IsDestroyed);
        AssertNoGuideFor(left);
        RunUntil(() => left.IsDestroyed);
        AssertNoGuideFor(left);
        Guides.ShowGuide(7, 0, asker: current);
        Assert.True(Guides.IsInGuide);

        ZrBaseScene Open(string screen)
        {
            ZrSceneManager.inst.Forward(screen);
            RunUntil(() => !ZrSceneManager.inst.isLoading);
            return ZrSceneManager.inst.CurScene!;
        }

        static void AssertNoGuideFor(Component asker)
        {
            Guides.ShowGuide(7, 0, asker: asker);
            Guides.CheckNeedShowSpecialGuide(UnlockSceneType.MainScene, 0, isShowGuide: true, asker: asker);
            Guides.ShowCurrentSpecialGuideByStep(0, asker);
            Guides.RequestSpecialGuideDataById("7", 0, asker: asker);
            Assert.False(Guides.IsInGuide);
        }
    }

    [Fact]
    public void One_holder_of_the_blocker_cannot_let_go_for_another()
    {
        InputBlocker.Hold(this);
        Guides.InitGuideData();
        Settle();
        Assert.True(App.inst.defaultGuideIngoreBgPanel.Active);

        InputBlocker.Release(this);

        AssertAllIsFree();
    }

    private static string Step(int guide, int step, GuideType type, bool isChained = false) => GuideTests.Step(guide, step)
        .Replace("'guide_type': 2", $"'had_skip': '1', 'guide_type': {(int)type}")
        .Replace("next_step': '0'", isChained ? "next_step': '1'" : "next_step': '0'");

    private static void Load(params string[] steps) =>
        Guides.AnalysisGuideData(Json($"{{'guideInfo': [{string.Join(',', steps)}]}}"), replaceAll: true);

    private SceneObject Mark(string name)
    {
        var button = Instantiate("""<object name="Mark" tag="MarkObject" style="button" at="0,300"/>""", Panel.Transform);
        button.Name = name;
        return button;
    }

    private void AssertAllIsFree()
    {
        Pilot.Wait(0.5);
        Assert.False(Guides.IsInGuide || Guides.IsInGuideProcess || App.inst.defaultGuideIngoreBgPanel.Active);
        Assert.Null(OnScreen<GuideDialogCtrl>());
        Assert.Null(_play.Get<Canvas>() ?? (Component?)_play.Get<EventTrigger>());
    }
}
