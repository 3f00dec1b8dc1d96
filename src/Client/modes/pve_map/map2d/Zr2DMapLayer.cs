namespace Arvenhold.Client.Modes;

public class Zr2DMapLayer : Component
{
    public Zr2DMapLayerLevel layerLevel;

    public Zr2DMap? map { get; private set; }

    public Zr2DMapNode[] nodes { get; private set; } = [];

    /// <summary>Templates store no list of nodes, so the map has each layer collect its own.</summary>
    public void RetriveNodes()
    {
        nodes = [.. SceneObject.GetAllInChildren<Zr2DMapNode>(includeInactive: true)];
        ReorderNodes();
    }

    public void RetriveMap() => map = SceneObject.GetInParents<Zr2DMap>();

    protected override void OnStart() => RetriveMap();

    /// <summary>What stands lower on the map is nearer, and is drawn over the rest.</summary>
    private void ReorderNodes()
    {
        foreach (var node in nodes.OrderByDescending(node => node.Transform.Position.Y))
            node.Transform.SetAsLastSibling();
    }
}

/// <summary>Seems to float above the map: its nodes travel farther than the map does.</summary>
public sealed class Zr2DMapParallaxLayer : Zr2DMapLayer
{
    public float parallax = 1.25f;

    /// <summary>
    /// The point of the map in the middle of its parent. Reckoned in map units, a zoom there and back leaves no drift.
    /// </summary>
    private Vector2 _lastFocus;

    protected override void OnUpdate()
    {
        if (map == null)
            return;
        var focus = -map.Transform.LocalPosition.XY / map.Transform.LocalScale.X;
        if (focus == _lastFocus)
            return;
        var shift = ((_lastFocus - focus) * (parallax - 1)).WithZ(0);
        _lastFocus = focus;
        foreach (var node in nodes)
            node.Transform.LocalPosition += shift * (node is Zr2DMapParallaxNode floating ? floating.parallax : 1);
    }
}
