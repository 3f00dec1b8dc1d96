/*
 * Draws one line for each type of periodic function and lets an endless tween replot it with a
 * growing time. The damping is a field read at every plot, so the step that sets it changes lines
 * already running.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The five repeating waves, each running along a line.</summary>
public sealed class WavesPage : GalleryPage
{
    private const int Points = 240;

    private static readonly string[] Colors = ["own", "good", "warning", "other", "cranes"];

    /// <summary>
    /// One buffer serves all the lines, so Plot has to refill the whole of it before each refresh.
    /// </summary>
    private readonly Vector3[] _points = new Vector3[Points];
    private float _damping;

    protected override void Build()
    {
        OpenGame();
        foreach (var type in Enum.GetValues<PeriodicFunction.Type>())
        {
            // The type's number sets both height and colour: type 2 lies at y = 20 and takes
            // "warning". A type numbered above 4 would need another colour in the table.
            var start = new Vector3(-720, 360 - 170 * (int)type, 0);
            var line = ZrUtilLine.Show(Stage.SceneObject, start, 1, Theme.Color(Colors[(int)type]), []);
            Tween.Between(0, 600, 200, time => Plot(line, type, time)).WithEase(Ease.Linear).WithLoops(Tween.Endless)
                .WithTarget(line);
        }
        Step("damp them", () => _damping = 0.8f);
        Step("add the sample curve", () => ZrUtilLine.ShowDemo().Transform.LocalPosition = new Vector3(-735, -440, 0));
    }

    private void Plot(ZrUtilLine line, PeriodicFunction.Type type, float time)
    {
        for (int i = 0; i < Points; i++)
        {
            // Neighbouring points lie an eighth apart in time, so a line shows 240 / 8 = 30 units
            // at once.
            float value = PeriodicFunction.Evaluate(type, time + i / 8f, 3, 8, PeriodicFunction.DEFAULT_WAIT_VALUE, _damping);
            _points[i] = new Vector3(i * 6, value * 60, 0);
        }
        line.RefreshPositions(_points);
    }
}
