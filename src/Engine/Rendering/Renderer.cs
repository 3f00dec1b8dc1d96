namespace Arvenhold.Engine;

/// <summary>
/// Something that cameras draw. Below a canvas it is drawn with the canvas instead, in sibling order with the controls.
/// </summary>
public abstract class Renderer : Component
{
    /// <summary>Among translucent things a higher order is drawn later; distance decides between equals.</summary>
    public int SortingOrder;

    private Material[] _materials = [];
    private Surface[] _surfaces = [];
    private Material? _ownMaterial;
    private MaterialProperties? _overrides;

    /// <summary>One material for each sub-mesh; the last serves for any further ones.</summary>
    public Material[] SharedMaterials
    {
        get => _materials.Length > 0 ? [.. _materials] : [SharedMaterial];
        set => _materials = [.. value];
    }

    /// <summary>The first material, as it is shared with other renderers.</summary>
    [NotCopied]
    public Material SharedMaterial
    {
        get => MaterialOf(0);
        set => _materials = [value, .. _materials.Skip(1)];
    }

    /// <summary>The first material as this renderer's own: reading it makes a copy of a shared one.</summary>
    [NotCopied]
    public Material Material
    {
        get
        {
            if (!ReferenceEquals(_ownMaterial, SharedMaterial))
                SharedMaterial = _ownMaterial = new Material(SharedMaterial);
            return _ownMaterial;
        }
        set => SharedMaterial = value;
    }

    /// <summary>Values that count for this renderer alone and leave its materials shared.</summary>
    public MaterialProperties Overrides => _overrides ??= new MaterialProperties();

    /// <summary>The shader of the renderer's own material, for templates that need no material file.</summary>
    [NotCopied]
    public Shader Shader
    {
        get => SharedMaterial.Shader;
        set => Material.Shader = value;
    }

    /// <summary>The tint of the renderer's own material. In a template, write it after the shader.</summary>
    [NotCopied]
    public Color Color
    {
        get => SharedMaterial.Color;
        set => Material.Color = value;
    }

    /// <summary>The texture of the renderer's own material.</summary>
    [NotCopied]
    public Texture? Texture
    {
        get => SharedMaterial.MainTexture;
        set => Material.MainTexture = value;
    }

    /// <summary>The box around what is drawn, in world space.</summary>
    public abstract Box Bounds { get; }

    internal int StageIndex { get; set; } = -1;

    /// <summary>The number of the last picture in which a canvas took this renderer away from the cameras.</summary>
    internal long ClaimedInPicture { get; set; } = -1;

    private protected abstract string DefaultShader { get; }

    internal ref readonly Surface SurfaceOf(int subMesh)
    {
        if (subMesh >= _surfaces.Length)
            Array.Resize(ref _surfaces, subMesh + 1);
        _surfaces[subMesh].Refresh(MaterialOf(subMesh), _overrides);
        return ref _surfaces[subMesh];
    }

    protected override void OnEnabled() => Stage.Current.Add(this);

    protected override void OnDisabled() => Stage.Current.Remove(this);

    private Material MaterialOf(int subMesh) =>
        (_materials.Length > 0 ? _materials[Math.Min(subMesh, _materials.Length - 1)].OrNull() : null)
        ?? Material.Shared(DefaultShader);
}
