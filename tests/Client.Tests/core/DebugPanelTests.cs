/*
 * Works the debug windows as a user would: the pilot clicks and presses keys, and the tests then
 * read the rows, the objects, the clock or the screen. The tests run in a bare world, in a started
 * game and in a battle, depending on what the windows must act upon. A panel has to be created,
 * given some frames and opened before its controls can be clicked.
 */
namespace Arvenhold.Client.Tests;

public sealed class DebugPanelTests : WorldTest
{
    private readonly Pilot _pilot = new();

    private static ZrDebugPanel Panel => SceneObject.FindFirst<ZrDebugPanel>()!;

    private static IEnumerable<Text> RowNames =>
        Panel.hierarchyPanel.SceneObject.GetAllInChildren<Text>().Where(label => label.SceneObject.Name == "ObjectName");

    /// <summary>
    /// Turns each 24 units of indent into one space, so a row at X 48 gets two. The last row is
    /// left out, as it belongs to none of the objects the tree test makes.
    /// </summary>
    private static IEnumerable<string> Rows => RowNames.SkipLast(1)
        .Select(label => new string(' ', (int)label.SceneObject.Parent!.Rect!.AnchoredPosition.X / 24) + label.Value);

    [Fact]
    public void The_tree_unfolds_below_its_row_and_folds_with_all_that_is_deeper()
    {
        Instantiate("""
            <object name="Camp"> <object name="Tent"> <object name="Bed" /> </object> <object name="Fire" /> </object>
            """).Name = "Camp";
        Open();

        ClickFoldMark("Camp");
        ClickFoldMark("Tent");
        Assert.Equal(["Camp", " Tent", "  Bed", " Fire"], Rows);

        // Tent is still unfolded here, so folding Camp has to take away rows two levels down as
        // well.
        ClickFoldMark("Camp");
        Assert.Equal(["Camp"], Rows);
    }

    [Fact]
    public void The_inspector_edits_the_chosen_object_and_refuses_what_is_no_name_or_number()
    {
        var (first, second) = (new SceneObject("First"), new SceneObject("Second"));
        second.Transform.Position = new Vector3(1, 2, 3);
        Open();
        // Choosing First before Second shows that the edits reach only the object chosen last.
        _pilot.Click("\"First\"");
        _pilot.Click("\"Second\"");
        var inspector = Panel.inspectorPanel;

        Enter(inspector.nameInputFiled, "");
        Assert.Equal("Second", inspector.nameInputFiled.Value);
        Enter(inspector.nameInputFiled, "Renamed");
        // Text that is no number is refused and the field returns to "1", while the entry for Y is
        // taken without touching X or Z.
        Enter(inspector.positionFields[0], "far");
        Enter(inspector.positionFields[1], "7.5");
        inspector.layerDropdown.Value = 1;
        inspector.activeToggle.IsOn = false;

        Assert.Equal((new Vector3(1, 7.5f, 3), "1"), (second.Transform.Position, inspector.positionFields[0].Value));
        Assert.Equal((1, false, true), (second.Layer, second.Active, first.Active));
        // The rows follow the edits: bold marks the chosen object and gray an inactive one.
        Assert.Equal([("First", false, Color.Black), ("Renamed", true, Color.Gray)],
            RowNames.Take(2).Select(label => (label.Value, label.Bold, label.Color)));
    }

    /// <summary>
    /// From normal speed, one press of Speed gives 1.5, two give 2, four 0.75 and seven 1.5 again.
    /// A second Pause restores the chosen speed. While paused, Speed changes the choice but the
    /// clock stays at 0, so Step, Speed, Pause ends at 1.5. Resume forgets the earlier 2, so the
    /// next Speed gives 1.5.
    /// </summary>
    [Theory]
    [InlineData("Speed Speed Speed Speed", 0.75f)]
    [InlineData("Speed Speed Speed Speed Speed Speed Speed", 1.5f)]
    [InlineData("Speed Speed Pause Pause", 2)]
    [InlineData("Pause Speed", 0)]
    [InlineData("Step Speed Pause", 1.5f)]
    [InlineData("Speed Speed Step Resume Speed", 1.5f)]
    public void The_time_buttons_set_the_scale(string presses, float scale)
    {
        Open();

        foreach (string button in presses.Split(' '))
            _pilot.Click($"Time/{button}");
        World.RunFrames(3);

        Assert.Equal(scale, Clock.Scale);
    }

    [Fact]
    public void Changing_the_scene_spares_only_the_panel()
    {
        WriteAsset("Scenes/Zoo.xml", """<object> <object name="Lion" /> </object>""");
        // KeepAcrossScenes would normally carry this object over, but a change made from the panel
        // removes it too.
        new SceneObject("Survivor").KeepAcrossScenes();
        Open();
        _pilot.Click("Tabs/Options");

        Panel.optionPanel.SceneObject.GetInChildren<Dropdown>()!.Value = SceneManager.Names.ToList().IndexOf("Zoo");
        World.RunFrames(3);

        Assert.Equal([Panel.SceneObject.Name, "Lion"], SceneManager.Roots.Select(root => root.SceneObject.Name));
        Assert.False(Panel.infoPanel.Active);
    }

    [Fact]
    public void A_display_setting_is_undone_unless_it_is_confirmed_within_three_seconds_of_game_time()
    {
        ZrSystemInfoPanel.Create();
        _pilot.Click("Open");
        _pilot.Click("Tabs/Options");
        var panel = SceneObject.FindFirst<ZrSystemInfoPanel>()!;
        // The options fall by 10% from 1920 * 1080, so index 3 is 70% and index 5 is 960 * 540.
        Assert.Equal("1344 * 756 (70%)", panel.renderScale.Options[3]);

        Enter(panel.targetFrameRate, "30");
        // The countdown runs on game time: five seconds at scale 0 undo nothing, and 3.1 seconds
        // at scale 1 do.
        Clock.Scale = 0;
        World.RunSeconds(5);
        Assert.Equal(30, Clock.TargetFrameRate);
        Clock.Scale = 1;
        World.RunSeconds(3.1);
        Assert.Equal((60, "60"), (Clock.TargetFrameRate, panel.targetFrameRate.Value));

        panel.renderScale.Value = 5;
        _pilot.Click("Box/Yes");
        // The refused choice must fall back to index 5, the last confirmed one, and not to the
        // value from the start. The seconds that follow show that a confirmed choice is not undone
        // later.
        panel.renderScale.Value = 1;
        _pilot.Click("Box/No");
        World.RunSeconds(4);
        Assert.Equal((new Resolution(960, 540), 5), (Screen.Resolution, panel.renderScale.Value));
    }

    private void Open()
    {
        ZrDebugPanel.Create();
        // The second call must not add another panel; the scene test would find it among the
        // roots.
        ZrDebugPanel.Create();
        World.RunFrames(2);
        _pilot.Click("Open");
    }

    /// <summary>
    /// The fold mark is the label's sibling named "Text", so it is reached through the row they
    /// share.
    /// </summary>
    private void ClickFoldMark(string name) =>
        _pilot.Click(RowNames.First(label => label.Value == name).SceneObject.Parent!.Child("Text")!.Rect!.ScreenBounds().Center);

    private void Enter(InputField field, string text)
    {
        _pilot.Click(field.SceneObject);
        field.Value = text;
        // Setting the value only fills the field. Return commits it, which is when the panel
        // accepts or refuses the text.
        _pilot.Press(KeyCode.Return);
    }
}

public sealed class DebugKeyTests : GameTest
{
    [Theory]
    [InlineData(ZrBuildType.Debug, 2)]
    [InlineData(ZrBuildType.Release, 0)]
    public void Only_a_debug_build_answers_the_keys(ZrBuildType build, int panels)
    {
        // Sets the build type as a scene loads during the start, before any key is pressed.
        SceneManager.Loaded += _ => AppBuildInfo.buildType = build;
        StartGame();

        Pilot.Press(KeyCode.F10);
        Pilot.Press(KeyCode.F11);

        Assert.Equal(panels, SceneObject.FindAll<DebugWindow>().Count);
    }
}

public sealed class DebugPanelInBattleTests : BattleTest
{
    [Fact]
    public void The_panel_pauses_a_battle_steps_one_frame_and_moves_a_unit()
    {
        Fight();
        var unit = Put(Us, 101, 0, 40)[0];
        World.RunSeconds(3);
        ZrDebugPanel.Create();
        Pilot.Click("ZrDebugPanel/Open");
        Pilot.Click("Time/Pause");
        // Taken after the pause, so that any later change comes from Step or the inspector.
        var (time, place) = (Clock.Time, unit.Position);

        World.RunSeconds(1);
        Assert.Equal(place, unit.Position);
        Pilot.Click("Time/Step");
        World.RunSeconds(1);
        // A whole second was run, yet game time moved by a single frame.
        Assert.Equal(World.FrameLength, Clock.Time - time, 0.001);

        ZrDebugPanel.ShowInspector(unit.view.SceneObject, null, null);
        Pilot.Click("Position/X");
        SceneObject.FindFirst<ZrDebugInspectorPanel>()!.positionFields[0].Value = "12";
        Pilot.Press(KeyCode.Return);
        // The inspector edits the view's scene object, and the unit's own position has to follow.
        Assert.Equal(12, unit.Position.X, 0.001);
    }
}
