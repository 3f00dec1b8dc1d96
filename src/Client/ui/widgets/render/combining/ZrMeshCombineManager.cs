namespace Arvenhold.Client.UI;

/// <summary>
/// Draws many small objects of one mesh and material as one: the shadows of a battle's units, for instance. It ends with the
/// scene, and the next use makes a new one.
/// </summary>
public sealed class ZrMeshCombineManager : Component
{
    private static ZrMeshCombineManager? _instance;

    private readonly Dictionary<(Mesh, Material), ZrMeshCombined> _combinedMeshes = [];

    public static ZrMeshCombineManager instance => _instance.OrNull() ?? CreateInstance();

    public static void Destroy() => _instance.OrNull()?.SceneObject.Destroy();

    /// <param name="changeCheckTrans">What is watched for movement; none watches the renderer's own object.</param>
    public static void CombineRenderer(MeshRenderer renderer, Transform? changeCheckTrans) =>
        Register(renderer)?.changeCheckTransform = changeCheckTrans;

    public static void CombineRenderer(MeshRenderer renderer, ZrTransformChangeChecker changeChecker) =>
        Register(renderer)?.changeChecker = changeChecker;

    /// <summary>Lets the renderer draw by itself again. For scripts only.</summary>
    public static void RemoveRenderer(MeshRenderer renderer)
    {
        var target = renderer.SceneObject.Get<ZrMeshCombineTarget>();
        target?.meshCombined?.RemoveTarget(target);
    }

    public ZrMeshCombined GetCombinedMesh(Mesh mesh, Material material) =>
        _combinedMeshes.TryGetValue((mesh, material), out var combined)
            ? combined
            : _combinedMeshes[(mesh, material)] = NewCombinedMesh(mesh, material);

    protected override void OnAwake()
    {
        if (_instance != null)
            Log.Error("only one ZrMeshCombineManager can exist!");
        _instance = this;
    }

    private static ZrMeshCombineManager CreateInstance() =>
        new SceneObject(nameof(ZrMeshCombineManager)).Add<ZrMeshCombineManager>();

    private static ZrMeshCombineTarget? Register(MeshRenderer renderer)
    {
        if (renderer.Mesh is not { SubMeshCount: > 0 } mesh)
        {
            Log.Error("mesh not readable, can not combined:" + renderer.Mesh?.Name);
            return null;
        }
        var target = renderer.AcquireComponent<ZrMeshCombineTarget>();
        instance.GetCombinedMesh(mesh, renderer.SharedMaterial).CombineTarget(target);
        return target;
    }

    private ZrMeshCombined NewCombinedMesh(Mesh mesh, Material material)
    {
        var combined = new SceneObject(mesh.Name + "(combined)", Transform).Add<ZrMeshCombined>();
        combined.sharedMesh = mesh;
        combined.sharedMaterial = material;
        return combined;
    }
}
