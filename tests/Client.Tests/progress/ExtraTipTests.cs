namespace Arvenhold.Client.Tests;

public class ExtraTipTests : PlayerTest
{
    private const string Gold = "[{'id': 1, 'resType': 9, 'resNum': 5, 'name': 'Gold'}]";
    private const string Mission = $"'dailyMission': [{{'name': 'Patrol', 'desc': 'Walk the walls', 'awardInfo': {Gold}}}]";
    private const string Feat = "'condition': '1', 'desc': '', 'showProgress': 0, 'level': 1, 'iconPath': 1, 'type': 0";
    private const string Unlock = """
        'specialGuide': {'tip': 'The city is open.', 'targetScene': '1', 'name': 'City', 'iconPath': 'ResIcon/Res_256/Box_1.png',
                         'guideId': '7', 'isShowEff': 1, 'isShowGuide': 0, 'special_param': 'x'}
        """;

    private int _finished;

    public ExtraTipTests() => Cookie.InitCookiesPrivate(Me.PlayerID);

    [Theory]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{'specialGuide': null, 'achieveInfo': [], 'dailyMission': null, 'guideData': []}")]
    public void A_reply_without_news_finishes_at_once(string reply)
    {
        Show(reply);

        Assert.Equal(1, _finished);
    }

    [Fact]
    public void News_come_in_their_order_and_finish_once()
    {
        var queue = ExtraTipShowCtrl.GetInstance();
        const string feats = $"'achieveInfo': [{{'name': 'One', {Feat}}}, {{'name': 'Two', {Feat}, 'awardInfo': {Gold}}}]";
        var tips = ExtraTipShowCtrl.GetExtraTipDataList(Json($"{{{Mission}, {feats}, {Unlock}}}"));
        queue.InitShow(tips, () => _finished++);

        Pilot.WaitFor("\"The city is open.\"");
        Assert.Equal("1_x", Cookie.GetPrivate("SpecialGuideScene"));
        Pilot.Click($"\"{LangDicCommon.ignore.value}\"");
        Pilot.WaitFor("\"One\"");
        Pilot.Click("Buttons/Ok");
        Pilot.WaitFor("\"Two\"");
        Pilot.Click("Buttons/Ok");
        TakeReward();
        Assert.Equal(0, _finished);
        Pilot.WaitFor("\"Quest complete: Patrol\"");
        TakeReward();

        Assert.Equal(1, _finished);
        Assert.Empty(tips);
        Assert.NotSame(queue, ExtraTipShowCtrl.GetInstance());
        Assert.Equal("-1", Cookie.GetPrivate("SpecialGuideScene"));
        Assert.Single(Received("main.logic_guide.on_finishSpecialGuide"));
    }

    [Fact]
    public void Following_an_unlock_drops_the_rest_and_the_callback()
    {
        var queue = ExtraTipShowCtrl.GetInstance();
        Show($"{{{Unlock}, {Mission}}}");

        Pilot.Click($"\"{LangDicCommon.changeToScene.value}\"");
        World.RunSeconds(1);

        Assert.Null(OnScreen<ShowResDialogCtrl>());
        Assert.NotSame(queue, ExtraTipShowCtrl.GetInstance());
        Assert.Equal(0, _finished);
    }

    [Fact]
    public void With_guides_switched_off_an_unlock_is_passed_over()
    {
        LogicOptions.instance.ignoreGuide = true;

        Show($"{{{Unlock}}}");

        Assert.Equal(1, _finished);
        Assert.Single(Received("main.logic_guide.on_finishSpecialGuide"));
    }

    [Fact]
    public void A_guide_ends_the_queue_and_is_filed_even_before_the_table_exists_and_when_it_comes_again()
    {
        Show($"{{'guideData': [{GuideTests.Step(5, 0)}]}}");
        Show($"{{'guideData': [{GuideTests.Step(5, 1)}, {GuideTests.Step(5, 0)}]}}");

        Assert.Equal(2, GuideSystem.GetInstance().DicGuideData![500].Count);
        Assert.Equal(0, _finished);
        World.RunSeconds(0.5);
        Pilot.Expect("\"Look!\"");
        Assert.Single(Panel.GetAllInChildren<GuideDialogCtrl>());
    }

    [Fact]
    public void A_tip_of_no_known_type_stops_the_queue()
    {
        ExtraTipShowCtrl.GetInstance().InitShow([ExtraTipShowCtrl.Tip((ExtraTipType)9, null)], () => _finished++);

        AssertLogged("不存在的类型");
        Assert.Equal(0, _finished);
    }

    private void Show(string reply) => ExtraTipShowCtrl.GetInstance().ShowWithReturnData(Json(reply), () => _finished++);
}
