/*
 * Merges the copies of one mesh into a single mesh drawn by one renderer. Adding or removing a
 * target only marks the mesh dirty; OnLateUpdate, when the tick allows it, also asks the targets
 * whether they moved, and then rebuilds everything at once. While a target is listed here, its
 * meshCombined points here and its own renderer is switched off.
 */
using System.Runtime.InteropServices;

namespace Arvenhold.Client.UI;

/// <summary>The copies of one mesh, merged in world space. Rebuilt at most 30 times a second, and only after a change.</summary>
public sealed class ZrMeshCombined : Component
{
    private readonly List<ZrMeshCombineTarget> _combineTargets = [];
    private readonly List<MeshPart> _combineInstances = [];
    private readonly Mesh _combinedMesh = new();
    private readonly ZrTick _updateTick = new(30);
    private MeshRenderer _renderer = null!;
    private bool _isDirty;

    public Mesh? sharedMesh
    {
        get;
        set => (field, _isDirty) = (value, true);
    }

    public Material sharedMaterial
    {
        get => _renderer.SharedMaterial;
        set => _renderer.SharedMaterial = value;
    }

    public int updateFrameRate
    {
        get => (int)_updateTick.frameRate;
        set => _updateTick.frameRate = value;
    }

    public int instanceCount => _combineTargets.Count;

    /// <summary>A target that is merged elsewhere is taken out there.</summary>
    public void CombineTarget(ZrMeshCombineTarget target)
    {
        if (target.meshCombined == this)
        {
            Log.Warning("target has already been combined:" + target.SceneObject.Name);
            return;
        }
        // This must come first, because the old owner's RemoveTarget clears meshCombined and
        // switches the renderer back on.
        target.meshCombined?.RemoveTarget(target);
        target.meshCombined = this;
        target.meshRenderer.Enabled = false;
        // The merged mesh has one sorting order, so the target added last decides it for all.
        _renderer.SortingOrder = target.meshRenderer.SortingOrder;
        _combineTargets.Add(target);
        _isDirty = true;
    }

    public void RemoveTarget(ZrMeshCombineTarget target)
    {
        // A target that is not listed keeps its link and renderer state.
        if (!_combineTargets.Remove(target))
            return;
        target.meshCombined = null;
        target.meshRenderer.Enabled = true;
        _isDirty = true;
    }

    protected override void OnAwake()
    {
        // The parts are placed by their world matrices, so an offset here would shift them a
        // second time.
        Transform.Position = Vector3.Zero;
        _renderer = SceneObject.GetOrAdd<MeshRenderer>();
        _renderer.Mesh = _combinedMesh;
        _renderer.CastsShadows = false;
    }

    protected override void OnLateUpdate()
    {
        if (!_updateTick.Tick())
            return;
        _updateTick.PopDelta();
        // Each target is asked even when the mesh is already dirty, since asking also resets its
        // movement flag; a skipped one would cause another rebuild at the next tick.
        foreach (var target in _combineTargets)
            _isDirty |= target.CheckTransformChanged();
        if (_isDirty)
            Rebuild();
    }

    protected override void OnDestroyed() => _combinedMesh.Destroy();

    private void Rebuild()
    {
        _isDirty = false;
        _combineInstances.Clear();
        // Without a shared mesh the list stays empty.
        for (int i = 0; sharedMesh != null && i < _combineTargets.Count; i++)
            _combineInstances.Add(new MeshPart(sharedMesh, 0, _combineTargets[i].Transform.LocalToWorld));
        _combinedMesh.Combine(CollectionsMarshal.AsSpan(_combineInstances));
    }
}
