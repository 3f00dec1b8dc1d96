/*
 * Lays shadows out in rows of twenty, lets each sway along x without end, and hands its renderer
 * to the combiner. The steps then switch the same third of them off and on through the kept list.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Two hundred shadows that wander about the board, drawn in one call.</summary>
public sealed class MergedShadowsPage : BoardPage
{
    private const int Count = 200, Columns = 20;

    private readonly List<SceneObject> _shadows = [];

    protected override void Furnish()
    {
        for (int i = 0; i < Count; i++)
        {
            // Shadow 47 is in row 2, column 7: it sways from x = -30 to -20 at z = -34, in 1.3
            // seconds each way. Later rows are slower, so the rows drift apart.
            var (row, column) = Math.DivRem(i, Columns);
            var shadow = Instantiate("BuildOut/SceneTemplates/yingzi", Board);
            shadow.Transform.LocalPosition = new Vector3(column * 10 - 100, 0.2f, row * 13 - 60);
            shadow.Transform.LocalScale = new Vector3(10);
            shadow.Transform.TweenLocalPosition(Axis.X, column * 10 - 90, 1 + row * 0.15f)
                .WithLoops(Tween.Endless, LoopKind.BackAndForth);
            ZrMeshCombineManager.CombineRenderer(shadow.Get<MeshRenderer>()!, shadow.Transform);
            _shadows.Add(shadow);
        }
        Step("every third leaves", () => SwitchEveryThird(false));
        Step("they come back", () => SwitchEveryThird(true));
    }

    private void SwitchEveryThird(bool isOn)
    {
        for (int i = 0; i < Count; i += 3)
            _shadows[i].Active = isOn;
    }
}
