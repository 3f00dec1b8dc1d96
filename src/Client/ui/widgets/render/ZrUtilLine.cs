/*
 * Draws a polyline with the LineRenderer of an instantiated template. Show makes the copy under
 * the given parent, adds this component to it and calls Init, which fetches the renderer and
 * applies depth, colour and points. The setters then write straight to that renderer, so they work
 * only once Init has run.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>A line through points of its own space, in one colour: the curves and axes of a chart. For scripts only.</summary>
public sealed class ZrUtilLine : Component
{
    private const string TemplatePath = "BuildIn/Templates/LineRenderDefault.template";

    private LineRenderer _line = null!;

    public static ZrUtilLine Show(SceneObject goParent, Vector3 anchorPosition, int depth, Color color, Vector3[] positions)
    {
        var goLine = ZrResources.Load<Template>(TemplatePath)!.Instantiate(goParent.Transform);
        goLine.Transform.NormalizeLocal();
        goLine.Transform.LocalPosition = anchorPosition;
        var line = goLine.Add<ZrUtilLine>();
        line.Init(goLine, depth, color, positions);
        return line;
    }

    /// <summary>A sine curve over the default panel.</summary>
    public static ZrUtilLine ShowDemo() => Show(
        ZrBaseApp.inst!.defaultPanel, Vector3.Zero, -10, Color.White,
        [.. Enumerable.Range(0, 50).Select(x => new Vector3(x, MathF.Sin(x), 0) * 30)]);

    public void Init(SceneObject goLine, int depth, Color color, Vector3[] positions)
    {
        _line = goLine.Get<LineRenderer>()!;
        // The points are read relative to the line's object, so anchorPosition shifts the whole
        // curve.
        _line.IsInWorldSpace = false;
        SetDepth(depth);
        SetColor(color);
        RefreshPositions(positions);
    }

    /// <summary>
    /// Passing isUI as false sets the sorting order of the renderers and adds no canvas.
    /// </summary>
    public void SetDepth(int depth) => ZrUtilDepth.SetDepth(_line.SceneObject, isUI: false, depth);

    public void SetColor(Color color) => _line.Color = color;

    public void SetWidth(float width) => _line.Width = width;

    public void RefreshPositions(Vector3[] positions) => _line.Points = positions;

    public void DestroyThis() => SceneObject.DestroyNow();
}
