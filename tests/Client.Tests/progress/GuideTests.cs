/*
 * Checks how the client loads guide data and decides whether a guide step is due. The tests
 * prepare or refuse the server's reply to Route, call InitGuideData and let Settle finish the
 * exchange; only then do they read the callback count, the click blocker and DicGuideData. Guides
 * is a singleton, so a test sets the state it depends on, such as IsInGuideProcess, after loading.
 */
namespace Arvenhold.Client.Tests;

public class GuideTests : PlayerTest
{
    private const string Route = "main.logic_guide.on_getGuideInfo";

    private int _callbacks;

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private static bool IsInputBlocked => App.inst.defaultGuideIngoreBgPanel.Active;

    /// <summary>
    /// The id packs both numbers, so guide 20, step 1 becomes 2001, and dividing an id by 100 gives
    /// the guide back. The position '10;;-20' must come out as the vector (10, -20).
    /// </summary>
    public static string Step(int guide, int step) => $$"""
        {'id': {{guide * 100 + step}}, 'guide_id': '{{guide}}', 'step_id': {{step}}, 'system_id': 0, 'is_show_mask': 1,
         'guide_type': 2, 'is_direct_next_step': '0', 'talker_head': '0', 'head_pos': '0', 'talk_content': 'Look!',
         'talk_pos': '10;;-20', 'click_obj_name': 'Play', 'is_show_skip_btn': 0, 'arrow_transform': '0'}
        """;

    [Fact]
    public void Guides_are_loaded_once_while_clicks_are_held_off()
    {
        Guides.InitGuideData(() => _callbacks++);
        Assert.True(IsInputBlocked);
        Settle();
        Guides.InitGuideData(() => _callbacks++);

        // Nothing settles after the second InitGuideData, so its callback must have run at once
        // from the data already loaded: two callbacks, one request.
        Assert.Equal((2, false), (_callbacks, IsInputBlocked));
        Assert.Single(Received(Route));
        Assert.False(Guides.JudgeIsNeedGuide(20, 0));
    }

    [Fact]
    public void Guides_that_come_after_the_logout_are_dropped_and_give_the_clicks_back()
    {
        Guides.InitGuideData(() => _callbacks++);
        RpcClient.inst.LogOut();
        Settle();

        Assert.Equal((0, false, null), (_callbacks, IsInputBlocked, Guides.DicGuideData));
    }

    [Fact]
    public void Neither_a_refusal_nor_a_broken_guide_leaves_the_input_blocked()
    {
        Refuse(Route, "No guides today");
        Load();
        Assert.Equal((0, false), (_callbacks, IsInputBlocked));
        AssertLogged("No guides today");

        // This guide has an id and nothing else. It is logged as unreadable, yet the callback
        // still runs, whereas the refusal above ran none.
        Answer(Route, Json("{'guideInfo': [{'id': 1}]}"));
        Load();
        Assert.Equal((1, false), (_callbacks, IsInputBlocked));
        AssertLogged("cannot be read");
    }

    /// <summary>
    /// With step 3 current, a running guide is due at step 4 but not at step 3. When no guide is
    /// running, step 3 is due even though only steps 0 and 1 were loaded. Guide 21 is not loaded,
    /// and guide 0 is not due although it is.
    /// </summary>
    [Theory]
    [InlineData(20, 3, false, false, true)]
    [InlineData(20, 3, true, false, false)]
    [InlineData(20, 4, true, false, true)]
    [InlineData(20, 4, false, true, false)]
    [InlineData(21, 0, false, false, false)]
    [InlineData(0, 0, false, false, false)]
    public void A_step_is_due_when_its_guide_is_loaded_and_has_not_passed_it(
        int guide, int step, bool isRunning, bool isIgnored, bool isDue)
    {
        Answer(Route, Json($"{{'guideInfo': [{Step(20, 0)}, {Step(20, 1)}, {Step(0, 0)}]}}"));
        Load();
        Guides.IsInGuideProcess = isRunning;
        Guides.CurrentGuideStep = 3;
        LogicOptions.instance.ignoreGuide = isIgnored;

        Assert.Equal(isDue, Guides.JudgeIsNeedGuide(guide, step));
        Assert.Equal(new Vector2(10, -20), Guides.DicGuideData![20][1].Talk_Pos);
    }

    [Fact]
    public void A_repeated_lesson_neither_mixes_with_nor_finishes_the_story_s_guide_of_the_same_number()
    {
        var given = Server.Get<LocalServer.Guides>();
        Server.Run(() => given.Give(Me.PlayerID, [given.Find(113)!, given.Find(13)!]));
        Load();
        // Both given guides go by number 13, but the dictionary holds the steps of one at a time:
        // first 2 and 3, then, once that guide is finished, 0 and 1 of the other.
        Assert.Equal([2, 3], Guides.DicGuideData![13].Keys);

        Guides.FinishGuide(13, null);
        Settle();

        Assert.Equal([0, 1], Guides.DicGuideData[13].Keys);
    }

    private void Load()
    {
        Guides.InitGuideData(() => _callbacks++);
        Settle();
    }
}
