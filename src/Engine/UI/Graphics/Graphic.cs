namespace Arvenhold.Engine;

/// <summary>
/// Something drawn in a rectangle of a canvas. An object draws one; derive and fill the mesh for a shape of your own.
/// </summary>
public abstract class Graphic : UIComponent
{
    private UIVertex[] _placed = [];
    private (Matrix4x4 ToWorld, Color Tint, float PixelScale) _placement;
    private Rect _builtArea;
    private int _builtEffects;
    private bool _isDirty = true;

    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The alpha of <see cref="Color"/>.</summary>
    [NotCopied]
    public float Alpha
    {
        get => Color.A;
        set => Color = new Color(Color.R, Color.G, Color.B, value);
    }

    /// <summary>
    /// Whether the pointer stops here, however transparent the graphic is. Pictures begin with true, texts with false.
    /// </summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>None is the default material.</summary>
    public Material? Material { get; set; }

    /// <summary>Switches between the shared grey material and the default one.</summary>
    [NotCopied]
    public bool IsGrey
    {
        get => Material == UIDrawList.Grey;
        set => Material = value ? UIDrawList.Grey : null;
    }

    /// <summary>How far a control has faded this graphic in as its mark; apart from the colour, which is the owner's.</summary>
    internal float Visibility { get; set; } = 1;

    internal UIMesh Mesh { get; } = new();

    private protected virtual bool SnapsToPixels => false;

    /// <summary>Has the mesh made anew before it is next drawn.</summary>
    public void SetDirty() => _isDirty = true;

    /// <summary>Adds the quads for <paramref name="area"/>, the rectangle in its own space, to the empty mesh.</summary>
    protected abstract void FillMesh(UIMesh mesh, Rect area);

    /// <summary>Stores a setting, and asks for a new mesh when it really changed.</summary>
    protected bool Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return false;

        setting = value;
        return _isDirty = true;
    }

    /// <summary>Called each time before the graphic is drawn.</summary>
    private protected virtual void Prepare(in Matrix4x4 toWorld, in CanvasSpace space) { }

    /// <summary>Called on the new mesh after the effects have had it.</summary>
    private protected virtual void FinishMesh(UIMesh mesh, Rect area) { }

    /// <summary>The mesh in world space. Each of the two steps is done again only when what it depends on has changed.</summary>
    internal ReadOnlySpan<UIVertex> Place(in Matrix4x4 toWorld, Color tint, in CanvasSpace space, int effects)
    {
        Prepare(toWorld, space);
        var area = Rect.Area;
        bool isStale = _isDirty || area != _builtArea || effects != _builtEffects;
        if (isStale)
            Rebuild(area, effects);
        if (isStale || _placement != (toWorld, tint, space.PixelScale))
        {
            _placement = (toWorld, tint, space.PixelScale);
            PlaceVertices(SnapsToPixels ? space.SnapToPixels(toWorld) : toWorld, tint);
        }
        return _placed.AsSpan(0, Mesh.QuadCount * 4);
    }

    internal override void LetGo() => Mesh.Clear();

    private void Rebuild(Rect area, int effects)
    {
        _isDirty = false;
        _builtArea = area;
        _builtEffects = effects;
        UIDrawList.Current.Rebuilds++;
        Mesh.Clear();
        try
        {
            FillMesh(Mesh, area);
            foreach (var component in SceneObject.ComponentSpan)
            {
                if (component is IMeshEffect effect && component.Enabled && Mesh.QuadCount > 0)
                    effect.ModifyMesh(Mesh.Vertices);
            }
            FinishMesh(Mesh, area);
        }
        catch (Exception error)
        {
            Log.Error($"{GetType().Name} on \"{SceneObject.Name}\" failed to build its mesh", error);
        }
    }

    private void PlaceVertices(in Matrix4x4 toWorld, Color tint)
    {
        var local = Mesh.Vertices;
        if (_placed.Length < local.Length)
            _placed = new UIVertex[Math.Max(local.Length, _placed.Length * 2)];
        for (int i = 0; i < local.Length; i++)
            _placed[i] = new UIVertex(Vector3.Transform(local[i].Position, toWorld), local[i].UV, local[i].Color * tint);
    }
}

/// <summary>Draws nothing and catches the pointer: a click surface, or a shield in front of other things.</summary>
public sealed class HitArea : Graphic
{
    protected override void FillMesh(UIMesh mesh, Rect area) { }
}
