namespace Arvenhold.Client.Modes;

/// <summary>Switches off the nodes outside the screen: the surface's by a grid of areas, the sky's one by one.</summary>
public sealed class Zr2DMapCulling : UIComponent
{
    private const string ContainerName = "Culling";

    private readonly List<Zr2DMapCullingArea> _areaList = [];
    private Zr2DMap _map = null!;
    private Vector2 _cullingGrid;
    private Camera? _camera;

    /// <summary>The screen on the map's plane, in world space.</summary>
    public Rect screenRect { get; private set; }

    /// <summary>An area is at least as large as the screen, so a map that is smaller has none.</summary>
    public void CalculateGridCount() => _cullingGrid = Vector2.Truncate(Rect.Size / Screen.Size);

    protected override void OnStart()
    {
        _map = SceneObject.Get<Zr2DMap>()!;
        _camera = Canvas.CameraOf(SceneObject);
        InitializeCullingLayer();
        MappingStaticNodes();
    }

    // Late, so that whatever moves the map in this frame has done so.
    protected override void OnLateUpdate()
    {
        UpdateScreenRect();
        DoStaticCulling();
        DoDynamicCulling();
    }

    private static UIRect AddPart(string name, Transform parent, Vector2 from, Vector2 to)
    {
        var rect = new SceneObject(name, parent) { Layer = parent.SceneObject.Layer }.GetOrAdd<UIRect>();
        rect.AnchorMin = from;
        rect.AnchorMax = to;
        rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        return rect;
    }

    private Zr2DMapNode[] NodesOf(Zr2DMapLayerLevel level) => _map.GetLayer(level)?.nodes ?? [];

    private void InitializeCullingLayer()
    {
        CalculateGridCount();
        var container = AddPart(ContainerName, Transform, Vector2.Zero, Vector2.One).Transform;
        for (int row = 0; row < _cullingGrid.Y; row++)
        {
            for (int column = 0; column < _cullingGrid.X; column++)
            {
                var cell = new Vector2(column, row);
                var part = AddPart($"Area{column}{row}", container, cell / _cullingGrid, (cell + Vector2.One) / _cullingGrid);
                var area = part.SceneObject.Add<Zr2DMapCullingArea>();
                area.Initialize(this);
                _areaList.Add(area);
            }
        }
    }

    private void MappingStaticNodes()
    {
        foreach (var node in NodesOf(Zr2DMapLayerLevel.Surface))
        {
            foreach (var area in _areaList.Where(area => area.OverlapsNode(node)))
                area.AddNode(node);
        }
    }

    private void UpdateScreenRect()
    {
        Rect.ScreenToWorld(Vector2.Zero, _camera, out var min);
        Rect.ScreenToWorld(Screen.Size, _camera, out var max);
        screenRect = Engine.Rect.FromMinMax(min.XY, max.XY);
    }

    private void DoStaticCulling()
    {
        foreach (var area in _areaList)
            area.UpdateNodesVisibility();
        foreach (var area in _areaList)
            area.ApplyCulling();
    }

    private void DoDynamicCulling()
    {
        foreach (var node in NodesOf(Zr2DMapLayerLevel.Sky))
            node.SceneObject.Active = Zr2DMapUtils.RectIntersect(screenRect, node.worldRect) >= 0;
    }
}
