namespace Arvenhold.Engine;

/// <summary>The enabled canvases, and the order in which they lie on each other.</summary>
internal sealed class CanvasStack
{
    private readonly List<Canvas> _enabled = [];
    private readonly List<Canvas> _sorted = [];

    private CanvasStack() => World.Current.On(FrameStage.Layout, FitScreen);

    public static CanvasStack Current => World.Single<CanvasStack>();

    public void Add(Canvas canvas) => _enabled.Add(canvas);

    public void Remove(Canvas canvas) => _enabled.Remove(canvas);

    public void FitScreen()
    {
        foreach (var canvas in _enabled)
            canvas.FitScreen();
    }

    /// <summary>Roots and overriding canvases from bottom to top: those in the world, then those on the screen.</summary>
    public List<Canvas> Sorted()
    {
        _sorted.Clear();
        AddSorted(inWorld: true);
        AddSorted(inWorld: false);
        return _sorted;
    }

    private void AddSorted(bool inWorld)
    {
        int first = _sorted.Count;
        foreach (var canvas in _enabled)
        {
            if (!(canvas.OverrideOrder || canvas.IsRoot) || canvas.IsInWorld != inWorld || !canvas.Root.Enabled)
                continue;

            // In the world, depth decides among equals; the place in the tree is not worth working out for every blood bar.
            int index = _sorted.Count;
            while (index > first && (inWorld ? canvas.Order < _sorted[index - 1].Order : IsBelow(canvas, _sorted[index - 1])))
                index--;
            _sorted.Insert(index, canvas);
        }
    }

    private static bool IsBelow(Canvas canvas, Canvas other) =>
        canvas.Order != other.Order ? canvas.Order < other.Order : IsEarlierInTree(canvas.Transform, other.Transform);

    private static bool IsEarlierInTree(Transform first, Transform second)
    {
        int deeper = DepthOf(first) - DepthOf(second);
        for (int i = 0; i < deeper; i++)
            first = first.Parent!;
        for (int i = 0; i > deeper; i--)
            second = second.Parent!;
        if (first == second)
            return deeper < 0;

        while (first.Parent != second.Parent)
        {
            first = first.Parent!;
            second = second.Parent!;
        }
        return first.SiblingIndex < second.SiblingIndex;
    }

    private static int DepthOf(Transform transform) => transform.Parent is { } parent ? DepthOf(parent) + 1 : 0;
}
