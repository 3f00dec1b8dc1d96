namespace Arvenhold.Client.Modes;

public static class Zr2DMapDefines
{
    /// <summary>Folders of layer templates, beside the map's own template.</summary>
    public const string rawLayersPath = "Layers/Raw", bakeLayersPath = "Layers/Baked";
}

/// <summary>Puts a map together from its root's template and one template for each layer.</summary>
public static class Zr2DMapLoader
{
    static Zr2DMapLoader() => World.Ended += () => loadSceneObject = null;

    /// <returns>A new copy of that template, or none.</returns>
    public delegate SceneObject? LoadSceneObjectDelegate(string path);

    public static LoadSceneObjectDelegate? loadSceneObject { get; set; }

    public static SceneObject? LoadBakedMap(string path) => DoLoadMap(path, Zr2DMapDefines.bakeLayersPath);

    /// <summary>The templates of which <see cref="LoadBakedMap"/> makes the map, to be loaded ahead.</summary>
    public static IEnumerable<string> PartsOfBakedMap(string path) =>
        [path, .. Enum.GetValues<Zr2DMapLayerLevel>().Select(level => LayerOf(path, Zr2DMapDefines.bakeLayersPath, level))];

    /// <summary>For scripts only.</summary>
    public static SceneObject? LoadRawMap(string path) => DoLoadMap(path, Zr2DMapDefines.rawLayersPath);

    private static SceneObject? DoLoadMap(string path, string layerPath)
    {
        if (loadSceneObject == null)
        {
            Log.Error("null load game object delegate");
            return null;
        }
        if (loadSceneObject(path) is not { } root)
            return null;

        foreach (var level in Enum.GetValues<Zr2DMapLayerLevel>())
        {
            if (loadSceneObject(LayerOf(path, layerPath, level)) is not { } layer)
                continue;
            LogicUtils.SetParent(layer, root);
            layer.Transform.SiblingIndex = (int)level;
            layer.GetOrAdd<UIRect>().FillParent();
        }
        root.Add<Zr2DMapCulling>();
        return root;
    }

    private static string LayerOf(string path, string layerPath, Zr2DMapLayerLevel level) =>
        $"{path[..(path.LastIndexOf('/') + 1)]}{layerPath}/{level}.prefab";
}
