namespace Arvenhold.Client.Modes;

/// <summary>
/// A cell of the culling grid. It looks at its nodes only while the screen's edge runs through it, or has just passed.
/// </summary>
public sealed class Zr2DMapCullingArea : UIComponent
{
    private readonly List<Zr2DMapNode> _cullingNodes = [];
    private int _lastCulled = Zr2DMapUtils.Partly;
    private bool _hasMarked;
    private Zr2DMapCulling _culling = null!;
    private Rect _worldRect;

    public void Initialize(Zr2DMapCulling culling)
    {
        _culling = culling;
        UpdateRect();
    }

    public void UpdateRect() => _worldRect = Zr2DMapUtils.GetWorldRect(Rect);

    public bool OverlapsNode(Zr2DMapNode node) => _worldRect.Overlaps(node.worldRect);

    public void AddNode(Zr2DMapNode node) => _cullingNodes.Add(node);

    public void UpdateNodesVisibility()
    {
        UpdateRect();
        var screenRect = _culling.screenRect;
        int culled = Zr2DMapUtils.RectIntersect(screenRect, _worldRect);
        _hasMarked = culled == Zr2DMapUtils.Partly || culled != _lastCulled;
        _lastCulled = culled;
        if (!_hasMarked)
            return;

        // Also on leaving the screen each node is tested: it may reach into a neighbour that is in full view and says nothing.
        foreach (var node in _cullingNodes)
        {
            if (!node.IsMarkedVisible())
                node.MarkVisibility(culled == Zr2DMapUtils.Within || Zr2DMapUtils.RectIntersect(screenRect, node.worldRect) >= 0);
        }
    }

    public void ApplyCulling()
    {
        if (!_hasMarked)
            return;
        foreach (var node in _cullingNodes)
            node.ApplyCulling();
    }
}
