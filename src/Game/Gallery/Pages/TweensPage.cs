/*
 * Draws a grid of small plots, one for each ease shown, with a row of other tweens beneath.
 * `ShowEase` draws a curve and sends a dot along it, while the table in `Build` pairs names with
 * functions that make the other tweens. Both hand their tween to `Repeat`, which loops it without
 * end and keeps it in `_chains`. The last step completes what is kept there.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Every ease with a dot that rides it, and below them the other kinds of tween.</summary>
public sealed class TweensPage : PlotPage
{
    private const int Columns = 8;
    private const int Samples = 48;
    private const float Seconds = 1.2f;

    private static readonly Vector2 FirstCell = new(-798, 384), Cell = new(228, -192);
    /// <summary>
    /// Corners of the curve inside a plot: progress 0 lies at `Start`, progress 1 at `End`.
    /// </summary>
    private static readonly Vector2 Start = new(-80, -22), End = new(80, 54), Middle = new(0, 12);
    /// <summary>
    /// Points in the item's own space, which the path tween gets as world points; the last is the
    /// item's own origin, so the path ends where it began.
    /// </summary>
    private static readonly Vector3[] Eight = [new(60, 30, 0), new(60, -20, 0), new(-60, 30, 0), new(-60, -20, 0), default];

    private readonly List<Tween> _chains = [];

    protected override void Build()
    {
        // Skips the first value of the enum; `Index` counts from 0 after that, so the plots start
        // in the first cell.
        foreach (var (index, ease) in Enum.GetValues<Ease>().Skip(1).Index())
            ShowEase(index, ease);

        (string Name, Func<Image, Tween> Make)[] kinds =
        [
            ("Shake", item => item.Transform.ShakePosition(Seconds, new Vector3(24, 24, 0), vibrato: 20)),
            ("Shake rotation", item => item.Transform.ShakeRotation(Seconds, new Vector3(0, 0, 30))),
            ("Shake scale", item => item.Transform.ShakeScale(Seconds, 0.6f)),
            ("Punch", item => item.Transform.PunchRotation(new Vector3(0, 0, 60), Seconds, vibrato: 5)),
            ("Jump", item => item.Transform.JumpInPlace(40, 2, Seconds)),
            ("Path", item => item.Transform.TweenPath(Eight.Select(item.Transform.PointToWorld), Seconds)),
            ("Colour", item => item.TweenColor(Color.White, Seconds / 2).WithLoops(2, LoopKind.BackAndForth)),
            ("Fade", item => item.TweenAlpha(0, Seconds / 2).WithLoops(2, LoopKind.BackAndForth)),
        ];
        foreach (var (index, (name, make)) in kinds.Index())
        {
            // The other kinds start at cell 32, the fifth row, so the eases must fit into the 32
            // cells above.
            var item = Dot(Plot(name, PlaceOf(4 * Columns + index)), Middle, 48);
            item.Sprite = Assets.Load<Sprite>("BuildIn/Sprite/Controls/star");
            Repeat(make(item), item);
        }

        Step("complete all", () => _chains.ForEach(chain => chain.Kill(complete: true)));
    }

    private void ShowEase(int index, Ease ease)
    {
        var plot = Plot(ease.ToString(), PlaceOf(index));
        // One more point than `Samples`, so that both 0 and 1 are included.
        var shares = Enumerable.Range(0, Samples + 1).Select(i => (float)i / Samples);
        Lines(plot, shares.Select(share => Vector2.Lerp(Start, End, new Vector2(share, ease.Evaluate(share)))));

        var dot = Dot(plot, Start, 16);
        var across = dot.Rect.TweenAnchoredPosition(Axis.X, End.X, Seconds).WithEase(Ease.Linear);
        // Across runs evenly while up follows the ease, both for the same time, so the dot stays
        // on the curve. Halfway, an ease value of 0.5 puts it at (0, 16).
        Repeat(Tween.Chain().Append(across).Join(dot.Rect.TweenAnchoredPosition(Axis.Y, End.Y, Seconds).WithEase(ease)), dot);
    }

    /// <summary>
    /// With the pause, a tween of 1.2 seconds starts anew every 1.7 seconds.
    /// </summary>
    private void Repeat(Tween tween, Component target) =>
        _chains.Add(Tween.Chain().Append(tween).AppendPause(0.5f).WithLoops(Tween.Endless).WithTarget(target));

    /// <summary>
    /// Fills rows from the left; the integer division gives the row. Index 10 is column 2, row 1,
    /// hence (-342, 192).
    /// </summary>
    private static Vector2 PlaceOf(int index) => FirstCell + Cell * new Vector2(index % Columns, index / Columns);
}
