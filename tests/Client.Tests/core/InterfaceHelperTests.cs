/*
 * Drives interface helpers through a running world: input goes in through the pilot or the input
 * feed, frames are run, and the effect is read from callbacks, components or the log. The debug
 * option tests register their options first and then call ShowOptions, which builds the page that
 * the pilot works on. The remaining tests call formatting and naming helpers directly. Some of
 * those set static state, such as the language or the build data, before the call that reads it.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class InterfaceHelperTests : WorldTest
{
    private readonly Pilot _pilot = new();

    [Fact]
    public void A_lifted_control_takes_clicks_through_the_dim_layer()
    {
        // Dim comes after Ok under the same canvas, so it covers the button until the button is
        // lifted. Ok is anchored to the centre, where the clicks land.
        var screen = Instantiate("""
            <object><Canvas /><object name="Ok" style="button" anchor="center" /><object name="Dim" style="dim" /></object>
            """);
        var (ok, clicks, changes) = (screen.Child("Ok")!, 0, new List<bool>());
        ok.Get<Button>()!.Click.AddListener(() => clicks++);
        LogicUtils.HighlightChanged += changes.Add;

        // The first pass lowers a control that was never lifted. It must raise no change, which is
        // why only true and false are expected from three calls. Only the click of the middle pass
        // gets through.
        foreach (var isHigh in new[] { false, true, false })
        {
            LogicUtils.HighlightSceneObject(ok, isHigh, 5);
            _pilot.Frames();
            _pilot.Click(Screen.Size / 2);
        }

        Assert.Equal(1, clicks);
        Assert.Equal([true, false], changes);
    }

    [Fact]
    public void A_number_pops_and_settles()
    {
        var number = new SceneObject().Transform;
        LogicUtils.TextScaleAnimation(number);
        // The enlarged scale is set by the call itself, before a frame has run; the animation then
        // has 0.6 seconds to bring it back to exactly one.
        Assert.Equal(2.5f, number.LocalScale.X);
        World.RunSeconds(0.6);
        Assert.Equal(Vector3.One, number.LocalScale);
    }

    [Fact]
    public void One_shortcut_acts_in_a_frame_and_none_under_a_story_guide()
    {
        var keys = new List<string>();
        // Both keys go down in the same frame in each of the three calls, yet two entries result.
        // The first call yields escape, the second, under a connection error, yields space, and
        // the third yields nothing.
        PressEscapeAndSpace();
        DataHelper.netState = DataHelper.NetState.ConnectedError;
        PressEscapeAndSpace();
        // The object has no components, so its name alone is enough to block the shortcuts.
        _ = new SceneObject("StoryGuideDialog(Clone)");
        PressEscapeAndSpace();
        Assert.Equal(["escape", "space"], keys);

        void PressEscapeAndSpace()
        {
            World.RunFrames(3);
            InputFeed.Current.Tap(KeyCode.Space);
            InputFeed.Current.Tap(KeyCode.Escape);
            // The taps are queued first and a frame is run before the shortcuts are polled, so
            // that both keys count as pressed in that frame.
            World.RunFrames(1);
            LogicUtils.SetShortcutKeyDown(() => keys.Add("escape"), () => keys.Add("space"));
        }
    }

    [Fact]
    public void A_range_option_steps_by_click_repeats_when_held_and_stops_at_its_bound()
    {
        var values = new List<int>();
        ZrDebugPanel.AddIntRangeOption("waves", 0, 0, 3, values.Add);
        var plus = _pilot.Reach(ShowOptions().FindChildRecursive("ButtonAdd")!.SceneObject);

        // Presses of 0.7 and 0.93 seconds add one step each. The two-second press has only the
        // step from 2 to 3 left, and the list shows that nothing is reported again once the bound
        // is reached.
        _pilot.Hold(plus, 0.7);
        Assert.Equal([1], values);
        _pilot.Hold(plus, 0.93);
        Assert.Equal([1, 2], values);
        _pilot.Hold(plus, 2);
        Assert.Equal([1, 2, 3], values);
        Assert.Equal(3, ZrDebugPanel.GetIntRangeOption("waves"));
    }

    [Fact]
    public void Option_rows_report_changes_but_not_their_first_values()
    {
        var changes = new List<object>();
        ZrDebugPanel.AddToggleOption("fog", true, isOn => changes.Add(isOn));
        ZrDebugPanel.AddEnumOption("map", ["a", "b", "c"], 1, index => changes.Add(index));
        var page = ShowOptions().SceneObject;

        _pilot.Click(page.GetInChildren<Toggle>()!.SceneObject);
        page.GetInChildren<Dropdown>()!.Value = 2;
        // The starting values, true and 1, are missing from the list: building the rows must not
        // call the callbacks.
        Assert.Equal([false, 2], changes);
        // Range and enumeration options are looked up separately, so the name of an enumeration
        // option read as a range gives 0. An unknown enumeration name gives -1 and a log entry.
        Assert.Equal((0, 2), (ZrDebugPanel.GetIntRangeOption("map"), ZrDebugPanel.GetEnumOption("map")));
        Assert.Equal(-1, ZrDebugPanel.GetEnumOption("none"));
        AssertLogged("No option named:none");
    }

    /// <summary>
    /// Only the unit directly below the largest is considered. 3605 seconds is one hour, no minutes
    /// and 5 seconds, so the seconds are dropped; 86460 is one day, no hours and one minute, so the
    /// minute is dropped.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(61, "1分1秒")]
    [InlineData(3605, "1小时")]
    [InlineData(86460, "1天")]
    [InlineData(90061, "1天1小时")]
    public void A_short_time_has_its_largest_unit_and_the_next(int seconds, string expected) =>
        Assert.Equal(expected, ZrUtilTime.CovertToShortTime(seconds));

    [Fact]
    public void Every_race_and_mode_has_a_name_to_show()
    {
        ZrResources.InitHandler();
        foreach (var race in Enum.GetValues<CardRace>())
        {
            var key = DataDef.GetCardRaceNameLangKey(race);
            Assert.NotNull(LangDicPick.GetLoadedString(key));
            // The key has to exist in both dictionaries with the same text, so a race name changed
            // in one must be changed in the other.
            Assert.Equal(LangDicPick.GetLoadedString(key), LangDicCommon.GetLoadedString(key));
            Assert.Equal(race == CardRace.Undefined, LogicUtils.GetRaceName(race) == "");
        }

        Assert.All(Enum.GetValues<BattleMode>(),
            mode => Assert.NotNull(LangDicCommon.GetLoadedString(DataDef.GetModeNameKey(mode))));
    }

    [Fact]
    public void Names_may_weigh_more_in_right_to_left_languages()
    {
        Assert.Equal([14, 10, 14], Enum.GetValues<InputStringType>().Select(LogicUtils.GetNameMaxWeight));
        ZrLanguage.language = ZrLanguage.Language.fa;
        // The first and third kinds share a limit of 14 before the switch but get 34 and 32 after
        // it, so they can't be treated as one case.
        Assert.Equal([34, 20, 32], Enum.GetValues<InputStringType>().Select(LogicUtils.GetNameMaxWeight));
    }

    [Fact]
    public void The_version_label_names_the_fix_and_the_bundles()
    {
        var label = new SceneObject().Add<Text>();
        AppBuildInfo.version = "1.2.3";
        AppBuildInfo.isHotFixed = true;
        AppBuildInfo.bundleVersion = "45";
        ZrUtils.RefreshVersion(label);
        Assert.Equal("Version: 1.2.3 [fix]\n45", label.Value);
    }

    [Fact]
    public void The_database_demonstration_shows_its_rows()
    {
        var demo = Instantiate("""<object><Text /><SqliteDemo resultText="@." /></object>""");
        World.RunFrames(1);
        Assert.EndsWith("""[{"a":"123","b":"abc"},{"a":"456","b":"def"}]""", demo.Get<Text>()!.Value);
    }

    /// <summary>
    /// Register options before calling this, since the rows are made here. The control is
    /// initialized with the panel before it fills the page, and two frames run before the tests
    /// touch the rows. The result is the root of the panel, so callers search below it.
    /// </summary>
    private Transform ShowOptions()
    {
        var panel = Instantiate("""
            <object>
              <Canvas />
              <ZrDebugPanel optionToggleTemplate="BuildIn/Debug/OptionToggle" optionEnumTemplate="BuildIn/Debug/OptionEnum"
                            optionIntRangeTemplate="BuildIn/Debug/OptionIntRange" Enabled="false" />
              <object name="Page"> <VerticalLayout /> </object>
            </object>
            """);
        var control = panel.Add<ZrDebugOptionControl>();
        control.Initialize(panel.Get<ZrDebugPanel>()!);
        control.UpdatePanel(panel.Transform.Find("Page")!);
        World.RunFrames(2);
        return panel.Transform;
    }
}
