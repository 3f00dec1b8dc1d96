/*
 * Pins down the order in which objects and components get their hooks, from waking to destruction,
 * and what frames and scene changes do to it. Probes write entries such as "A.awake" into one
 * shared journal, which TakeJournal returns and empties. Tests therefore clear the journal after
 * their setup, act, and compare the whole text, so a surplus hook fails as surely as a missing
 * one.
 */
namespace Arvenhold.Engine.Tests;

public class LifeCycleTests : WorldTest
{
    /// <summary>
    /// The callback runs before anything wakes, so A can be made inactive and B attached in time.
    /// Adding a Probe to a finished active object would wake it on the spot.
    /// </summary>
    private static SceneObject Family(bool isActive = true) => SceneObject.Build("A", null, parent =>
    {
        parent.Active = isActive;
        parent.Add<Probe>();
        new SceneObject("B", parent.Transform).Add<Probe>();
    });

    /// <summary>
    /// Running two frames also shows that start is not repeated in the second.
    /// </summary>
    [Fact]
    public void A_new_tree_wakes_whole_before_it_is_enabled_and_starts_only_in_the_next_frame()
    {
        Family();
        Assert.Equal("A.awake B.awake A.enabled B.enabled", Probe.TakeJournal());

        World.RunFrames(2);
        Assert.Equal("A.start B.start", Probe.TakeJournal());
    }

    /// <summary>
    /// Waking and starting happen once in a lifetime: the second activation adds only disabled and
    /// enabled.
    /// </summary>
    [Fact]
    public void An_inactive_tree_wakes_at_its_first_activation_and_starts_once()
    {
        var family = Family(isActive: false);
        World.RunFrames();
        Assert.Empty(Probe.Journal);

        family.Active = true;
        World.RunFrames();
        family.Active = false;
        family.Active = true;
        World.RunFrames();
        Assert.Equal(
            "A.awake B.awake A.enabled B.enabled A.start B.start A.disabled B.disabled A.enabled B.enabled", Probe.TakeJournal());
    }

    /// <summary>
    /// Unlike a new tree, where B wakes before A starts, Reawaken finishes A before it turns to B,
    /// and it sends no enabled hooks.
    /// </summary>
    [Fact]
    public void A_reused_tree_wakes_and_starts_again_object_by_object()
    {
        var family = Family();
        Probe.Journal.Clear();

        family.Reawaken();
        World.RunFrames();

        Assert.Equal("A.awake A.start B.awake B.start", Probe.TakeJournal());
    }

    /// <summary>
    /// B is born inside A's update, so it wakes and is enabled at once but has missed this frame's
    /// step and update. Its start is fitted in before the late phase, and B.late is its first frame
    /// hook.
    /// </summary>
    [Fact]
    public void A_component_added_during_the_updates_starts_before_its_first_hook_in_the_next_phase()
    {
        World.FrameLength = 0.02;
        var first = new SceneObject("A").Add<FrameProbe>();
        first.OnHook = hook => _ = hook == "update" ? new SceneObject("B").Add<FrameProbe>() : null;
        Probe.Journal.Clear();

        World.RunFrames();

        Assert.Equal("A.start A.step A.update B.awake B.enabled B.start A.late B.late", Probe.TakeJournal());
    }

    [Fact]
    public void Updates_run_in_order_of_enabling_and_go_on_after_an_exception()
    {
        var (a, b, c) = (Updating("A"), Updating("B"), Updating("C"));
        World.RunFrames();
        // Switching off and on moves A to the end of the order, behind B and C.
        a.Enabled = false;
        a.Enabled = true;
        // During update B disables C, whose turn has not come yet, so C.update is missing. For any
        // other hook the expression throws; B.late is already in the journal by then, and A.late
        // must follow regardless.
        b.OnHook = hook => c.Enabled = hook == "update" ? false : throw new InvalidOperationException("boom");
        Probe.Journal.Clear();

        World.RunFrame(0);
        // Left in place, the handler would throw again at B's later hooks, such as disabled.
        b.OnHook = null;

        Assert.Equal("B.update C.disabled A.update B.late A.late", Probe.TakeJournal());
        AssertLogged("FrameProbe on B");

        static FrameProbe Updating(string name) => new SceneObject(name).Add<FrameProbe>();
    }

    [Fact]
    public void Destroying_at_once_runs_the_last_hooks_and_makes_every_reference_null()
    {
        var family = Family();
        var child = family.Child("B")!.Get<Probe>()!;
        var place = child.Transform;
        Probe.Journal.Clear();

        family.DestroyNow();

        Assert.Equal("A.disabled B.disabled A.destroyed B.destroyed", Probe.TakeJournal());
        // The C# objects still exist, and only their comparison with null reports the destruction.
        // OrNull turns such a reference into a real null, which Assert.Null requires.
        Assert.True(family == null && child == null && place == null);
        Assert.Null(child.OrNull());
        Assert.Null(SceneObject.Find("A"));
    }

    [Fact]
    public void Children_cleared_deferred_are_counted_until_the_frame_is_laid_out()
    {
        var list = new SceneObject("List").Transform;
        _ = (new SceneObject("Old", list), new SceneObject("Old", list));
        int countedInHandler = 0, drawn = 0;
        World.On(FrameStage.Drawing, () => drawn = list.Children.Count);
        World.Post(() =>
        {
            // Destroy leaves the list untouched for now, so it can be walked here and the handler
            // counts 2 old and 3 new children. Before drawing the old ones are gone.
            foreach (var child in list.Children)
                child.SceneObject.Destroy();
            for (int i = 0; i < 3; i++)
                _ = new SceneObject("New", list);
            countedInHandler = list.Children.Count;
        });

        World.RunFrames();

        Assert.Equal((5, 3), (countedInHandler, drawn));
    }

    [Fact]
    public void A_removed_component_is_gone_at_once_and_another_can_take_its_place()
    {
        var owner = new SceneObject("A");
        var old = owner.Add<Probe>();

        old.Remove();
        var next = owner.Add<Probe>();

        Assert.Equal("A.awake A.enabled A.disabled A.destroyed A.awake A.enabled", Probe.TakeJournal());
        Assert.Same(next, owner.Get<Probe>());
    }

    /// <summary>
    /// Load only requests the change, so the journal stays empty until the next frame. In the
    /// journal Home appears as H and Map as M; an entry for S would mean that the survivor was
    /// touched.
    /// </summary>
    [Fact]
    public void A_scene_change_ends_the_old_scene_before_the_new_wakes_and_spares_survivors_and_their_tasks()
    {
        WriteAsset("Scenes/Home.xml", """<object><object name="Home"><Probe /></object></object>""");
        WriteAsset("Scenes/Map_Test.xml", """<object><object name="Map"><Probe /></object></object>""");
        SceneManager.Load("Home");
        World.RunFrames();
        var survivor = new SceneObject("Survivor").Add<Probe>();
        survivor.SceneObject.KeepAcrossScenes();
        var task = survivor.StartTask(Endless());
        var loose = new SceneObject("Loose");
        // The survivor has to start before the journal is cleared, or its start would show up
        // among the scenes' hooks.
        World.RunFrames();
        Probe.Journal.Clear();

        SceneManager.Load("Map_Test");
        Assert.Empty(Probe.Journal);
        World.RunFrames();
        SceneManager.Load("Home");
        World.RunFrames();

        Assert.Equal(
            "H.disabled H.destroyed M.awake M.enabled M.start M.disabled M.destroyed H.awake H.enabled H.start",
            Probe.TakeJournal());
        Assert.False(task.IsDone);
        Assert.True(loose == null);

        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    /// <summary>
    /// The failed Load counts as done, with no scene and a log entry, and must not clear away
    /// Resident as a successful one would.
    /// </summary>
    [Fact]
    public void A_scene_beside_the_others_comes_and_goes_alone_and_a_missing_one_changes_nothing()
    {
        WriteAsset("Scenes/Extra.xml", """<object><object name="Extra" /></object>""");
        var resident = new SceneObject("Resident");

        var beside = SceneManager.LoadBeside("Extra");
        var missing = SceneManager.Load("Nowhere");
        World.RunFrames();
        Assert.Equal("Extra", Assert.Single(beside.Scene!.Roots).Name);
        Assert.True(missing is { IsDone: true, Scene: null });
        AssertLogged("Nowhere");

        SceneManager.Unload("Extra");
        World.RunFrames();
        Assert.Same(resident.Transform, Assert.Single(SceneManager.Roots));
    }

    [Fact]
    public void When_the_world_ends_objects_get_their_last_hooks_while_storage_still_works()
    {
        var probe = new SceneObject("A").Add<Probe>();
        probe.SceneObject.KeepAcrossScenes();
        // Each hook overwrites the value, so "destroyed" is left only if the final hook could
        // still write. Being kept across scenes does not exempt an object from the end of the
        // world.
        probe.OnHook = hook => Preferences.SetText("last", hook);

        Restart();

        Assert.Equal("destroyed", Preferences.GetText("last"));
    }
}
