/*
 * Covers three separate helpers: periodic waves, the draw depth of interface objects, and lines.
 * Waves are evaluated from plain numbers, whereas the other tests build scene objects and read the
 * components that the helpers put on them.
 */
using static Arvenhold.Client.UI.PeriodicFunction;
using Wave = Arvenhold.Client.UI.PeriodicFunction.Type;

namespace Arvenhold.Client.Tests;

public sealed class WaveAndLineTests : WorldTest
{
    /// <summary>
    /// Time counts in quarter waves. Two quarters and a rest of 5 make a cycle of 7, so 7.5 gives
    /// 0.5 as 0.5 would, and at 3 the wave rests at 0.25. DEFAULT_WAIT_VALUE rests where the last
    /// quarter ended, such as -1 after seven. An attenuation of 1 halves a running -0.5 to -0.25
    /// but leaves that resting -1 alone.
    /// </summary>
    [Theory]
    [InlineData(Wave.Sawtooth, 0, 5, 2, 0, 0, 0)]
    [InlineData(Wave.Sawtooth, 1.5f, 5, 2, 0, 0, 0.5f)]
    [InlineData(Wave.Sawtooth, 3, 5, 2, 0.25f, 0, 0.25f)]
    [InlineData(Wave.Sawtooth, 7.5f, 5, 2, 0, 0, 0.5f)]
    [InlineData(Wave.Sawtooth, 2.5f, 0, 4, 0, 1, -0.25f)]
    [InlineData(Wave.Sawtooth, 7.5f, 5, 7, DEFAULT_WAIT_VALUE, 1, -1)]
    [InlineData(Wave.SawtoothPlus, 3.5f, 0, 4, 0, 0, 0.5f)]
    [InlineData(Wave.Sine, 1.6f, 5, 1, DEFAULT_WAIT_VALUE, 0, 1)]
    [InlineData(Wave.Sine, -0.1f, 5, 1, 7, 0, 0)]
    [InlineData(Wave.SinePlus, 5, 5, 3, DEFAULT_WAIT_VALUE, 0, 1)]
    [InlineData(Wave.Linear01, 2.25f, 1, 3, DEFAULT_WAIT_VALUE, 9, 0.25f)]
    [InlineData(Wave.Linear01, 3.5f, 1, 3, DEFAULT_WAIT_VALUE, 0, 0)]
    public void A_wave_runs_rests_and_repeats(
        Wave wave, float time, float rest, int quarters, float restValue, float atten, float value) =>
        Assert.Equal(value, Evaluate(wave, time, rest, quarters, restValue, atten), 1e-5f);

    [Fact]
    public void A_depth_that_is_set_again_counts_and_only_it_makes_a_canvas_take_clicks()
    {
        var root = Instantiate("""
            <object><Canvas />
              <object name="Deep" /> <object name="Sorted"><UISetSort order="4" /></object>
            </object>
            """);
        var (deep, sorted) = (root.Child("Deep")!, root.Child("Sorted")!);

        ZrUtilDepth.SetDepth(deep, isUI: true, 3);
        ZrUtilDepth.SetDepth(deep, isUI: true, 7);
        World.RunFrames();

        Assert.Equal((7, 4), (deep.Get<Canvas>()!.Order, sorted.Get<Canvas>()!.Order));
        // SetDepth for the interface adds the hit tester along with the canvas; UISetSort only
        // sets the order.
        Assert.NotNull(deep.Get<HitTester>());
        Assert.Null(sorted.Get<HitTester>());
    }

    [Fact]
    public void A_line_keeps_its_points_in_its_own_space_and_its_colour_to_itself()
    {
        var parent = new SceneObject();
        var red = ZrUtilLine.Show(parent, new Vector3(5, 0, 0), -3, Color.Red, [Vector3.Zero, Vector3.UnitX, Vector3.One]);
        ZrUtilLine.Show(parent, Vector3.Zero, 0, Color.Blue, []);
        red.RefreshPositions([Vector3.Zero, Vector3.UnitY]);

        var line = red.SceneObject.Get<LineRenderer>()!;
        // Two points replace the earlier three. Both have x 0 in the line's own space, so the
        // centre at 5 comes from the object's position, and the blue line has not recoloured this
        // one.
        Assert.Equal((2, -3, Color.Red, 5f), (line.PointCount, line.SortingOrder, line.Color, line.Bounds.Center.X));
    }
}
