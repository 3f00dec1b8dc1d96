namespace Arvenhold.Client.UI;

/// <summary>
/// Puts an object in front of or behind its surroundings: by a canvas of its own, or its renderers' order.
/// For scripts only.
/// </summary>
public sealed class ZrUtilDepth : Component
{
    public bool isUI;
    public int depth;

    private bool _haveRefresh;

    public static void SetDepth(SceneObject go, bool isUI, int depth)
    {
        var sorter = go.AcquireComponent<ZrUtilDepth>();
        sorter.isUI = isUI;
        sorter.depth = depth;
        sorter._haveRefresh = false;
        sorter.Refresh();
    }

    /// <summary>Acts once; only <see cref="SetDepth"/> makes it act again.</summary>
    public void Refresh()
    {
        if (_haveRefresh)
            return;
        _haveRefresh = true;
        Sort(SceneObject, isUI, depth);
        if (!isUI)
            return;
        SceneObject.GetOrAdd<HitTester>();
        Transform.SiblingIndex = depth;
    }

    internal static void Sort(SceneObject go, bool isUI, int order)
    {
        if (isUI)
        {
            var canvas = go.GetOrAdd<Canvas>();
            canvas.OverrideOrder = true;
            canvas.Order = order;
            return;
        }
        foreach (var renderer in go.GetAllInChildren<Renderer>())
            renderer.SortingOrder = order;
    }

    protected override void OnEnabled() => Refresh();
}

/// <summary>
/// Gives its object a sorting order at the start, and nothing else: it takes no clicks and keeps its place.
/// For scripts only.
/// </summary>
public sealed class UISetSort : Component
{
    public int order;
    public bool isUI = true;

    protected override void OnStart() => ZrUtilDepth.Sort(SceneObject, isUI, order);
}
