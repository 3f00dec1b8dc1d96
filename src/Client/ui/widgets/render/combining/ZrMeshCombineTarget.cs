namespace Arvenhold.Client.UI;

/// <summary>On each merged object. It leaves the merged mesh while it is switched off, and joins it again afterwards.</summary>
public sealed class ZrMeshCombineTarget : Component
{
    private ZrMeshCombined? _left;
    private float _lastCheckTime;

    public ZrMeshCombined? meshCombined { get => field.OrNull(); internal set; }

    public MeshRenderer meshRenderer => field ??= SceneObject.GetOrAdd<MeshRenderer>();

    /// <summary>Watched for movement instead of the object's own transform.</summary>
    public Transform? changeCheckTransform { get; set; }

    /// <summary>Asked instead of any transform, where several readers watch the same object.</summary>
    public ZrTransformChangeChecker? changeChecker { get; set; }

    public bool CheckTransformChanged()
    {
        if (changeChecker != null)
            return changeChecker.CheckChanged(ref _lastCheckTime);

        var watched = changeCheckTransform.OrNull() ?? Transform;
        bool hasChanged = watched.HasChanged;
        watched.HasChanged = false;
        return hasChanged;
    }

    protected override void OnEnabled()
    {
        if (meshCombined == null)
            _left.OrNull()?.CombineTarget(this);
        _left = null;
    }

    protected override void OnDisabled() => (_left = meshCombined)?.RemoveTarget(this);
}
