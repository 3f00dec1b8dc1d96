/*
 * Checks the small movements of things on the canvas: pulses, swings, entrances, flashes and held
 * clips. Thing builds one object with the components under test, and Watch samples a value after
 * every frame, so that a test can judge the course of a motion and not just its end. Several tests
 * also break in halfway, by hiding the object or changing its pose, and expect the resting pose
 * back.
 */
namespace Arvenhold.Client.Tests;

public class SmallMotionTests : CanvasTest
{
    [Fact]
    public void A_click_pulses_its_button_and_a_hidden_button_comes_back_at_its_size()
    {
        var button = Thing("<Button/><BtnAnimation/>");
        Pilot.Click(Centre);
        var sizes = Watch(0.6, () => button.LocalScale.X);
        Assert.Equal((0.9, 1.1, 1), (Math.Round(sizes.Min(), 1), Math.Round(sizes.Max(), 1), sizes[^1]));
        // The button has to shrink before it grows; the extremes alone would not tell the two
        // orders apart.
        Assert.True(sizes.IndexOf(sizes.Min()) < sizes.IndexOf(sizes.Max()));

        Pilot.Click(Centre);
        Pilot.Wait(0.25);
        // A quarter of a second is still within the pulse. Hiding the button must restore its
        // scale at once, with no frame in between.
        button.SceneObject.Active = false;
        Assert.Equal(Vector3.One, button.LocalScale);
    }

    [Theory]
    [InlineData("<SuspendAnimCtrl/>", 0, 20)]
    [InlineData("<JumpAnimCtrl/>", 0, 8)]
    [InlineData("""<UpAndDownAnimCtrl topVec="0,40,0" bottomVec="0,-10,0"/>""", -10, 40)]
    public void A_motion_keeps_swinging_between_its_two_heights(string component, float lowest, float highest)
    {
        var thing = Thing(component);
        // A long run comes first, so that a motion that slowly drifts would leave its range before
        // the heights are watched.
        Pilot.Wait(20);

        var heights = Watch(5, () => thing.LocalPosition.Y);

        Assert.Equal(lowest, heights.Min(), tolerance: 0.3);
        Assert.Equal(highest, heights.Max(), tolerance: 0.3);
    }

    [Fact]
    public void Sliding_and_turning_give_back_the_pose_that_something_else_has_changed()
    {
        var thing = Thing("<SlidingAnimCtrl/><RotateAnimCtrl/>");
        Pilot.Wait(0.1);
        // Position and rotation are disturbed while both components are running, so they have to
        // come back to the pose held before.
        thing.LocalPosition = new Vector3(40, 0, 0);
        thing.LocalRotation = Quaternion.Euler(new Vector3(0, 0, 90));

        Pilot.Wait(0.7);
        // After 0.7 seconds the slide is back at exactly 0 while the turn is still under way; the
        // turn needs the further 1.4 seconds.
        Assert.Equal((0, false), (thing.LocalPosition.X, thing.LocalRotation == Quaternion.Identity));
        Pilot.Wait(1.4);
        Assert.Equal(Quaternion.Identity, thing.LocalRotation);
    }

    [Fact]
    public void Hovering_and_breathing_give_the_pose_back_when_they_are_switched_off()
    {
        var thing = Thing("<SuspendAnimCtrl/><SuspendBigSmallAnim/>");
        Pilot.Wait(0.3);

        thing.SceneObject.Active = false;
        // Time goes on while the thing is hidden, to show that neither motion moves it again.
        Pilot.Wait(0.3);

        Assert.Equal((Vector3.Zero, Vector3.One), (thing.LocalPosition, thing.LocalScale));
    }

    [Fact]
    public void An_entrance_begins_unseen_at_the_side_and_ends_seen_in_its_place()
    {
        var thing = Thing("");
        ShowGradual.beginMove(
            true, thing.SceneObject, Vector3.Zero, ShowGradual.enumDir.Horizon_LeftBegin, () => Heard.Add("there"));
        // The thing was made without a group, so beginMove has to have added it. Position and
        // alpha are read before any frame, since the thing must not flash up in its final place.
        var group = thing.SceneObject.Get<AlphaGroup>()!;
        Assert.Equal((-50, 0), (thing.LocalPosition.X, group.Alpha));

        Pilot.Wait(0.6);

        Assert.Equal((0, 1, true), (thing.LocalPosition.X, group.Alpha, thing.SceneObject.Active));
        AssertHeard("there");
    }

    [Fact]
    public void A_flash_leaves_nothing_behind_and_does_not_touch_the_original()
    {
        var page = Show("""
            <object name="Page">
              <object name="Picture" size="100,100"><RawImage/></object>
              <object name="Model" position="0,0,0"><MeshRenderer Shape="Cube" Color="white"/></object>
            </object>
            """);
        var (picture, model) = (page.Child("Picture")!, page.Child("Model")!);

        ScaleFadeUI.Get(picture).StartFade();
        var copy = ScaleFadeModel.Get(model).StartFade()!;
        // While one copy is fading, a second start is refused with null and adds nothing. The
        // count of four below is the two originals and one copy of each.
        Assert.Null(ScaleFadeModel.Get(model).StartFade());
        Pilot.Wait(0.2);
        Assert.Equal(4, page.Transform.Children.Count);
        Assert.Equal(0.64f, copy.Get<Renderer>()!.Color.A, tolerance: 0.02);
        Pilot.Wait(1);

        Assert.Equal(2, page.Transform.Children.Count);
        // The components remove themselves along with their copies.
        Assert.Equal((null, null), (picture.Get<ScaleFadeUI>(), model.Get<ScaleFadeModel>()));
        // The copy's alpha drops as it fades, but the original keeps its own colour and stays
        // opaque.
        Assert.Equal((Color.White, Blending.Opaque), (model.Get<Renderer>()!.Color, model.Get<Renderer>()!.Shader.Blending));
    }

    [Fact]
    public void Held_clips_stand_still_until_the_game_goes_on()
    {
        var thing = Thing("""<PauseAnim/><ClipPlayer clip="Theme/Turn.anim" playsByItself="true" isUnscaled="true"/>""");
        Clock.Scale = 0;
        // The clip ignores the clock's scale, so a scale of 0 would not stop it; Pause is what
        // holds it. No call resumes it later: setting the scale back to 1 is enough.
        thing.SceneObject.Get<PauseAnim>()!.Pause();
        var held = thing.LocalRotation;
        Pilot.Wait(0.5);
        Assert.Equal(held, thing.LocalRotation);

        Clock.Scale = 1;
        Pilot.Wait(0.5);
        Assert.NotEqual(held, thing.LocalRotation);
    }

    private Transform Thing(string components) =>
        Show($"""<object name="Thing" size="100,100"><Image/>{components}</object>""").Transform;

    /// <summary>
    /// Counts 60 frames to a second, so 0.6 seconds give 36 values. The list is filled before it is
    /// returned, so the frames have run by the time the caller goes on.
    /// </summary>
    private List<float> Watch(double seconds, Func<float> read) => [.. Enumerable.Range(0, (int)(seconds * 60)).Select(_ =>
    {
        Pilot.Frames();
        return read();
    })];
}
