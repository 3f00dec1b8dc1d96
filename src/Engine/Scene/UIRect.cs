namespace Arvenhold.Engine;

/// <summary>
/// Gives an object a rectangle that hangs on anchors in its parent's rectangle; y points up.
/// Everything here is right whenever it is read: no layout pass is needed.
/// </summary>
public sealed class UIRect : Component
{
    private static readonly Vector2 Middle = new(0.5f);

    /// <summary>0 to 1 across the parent. Where the two anchors differ, the rectangle stretches with its parent.</summary>
    public Vector2 AnchorMin { get; set => Resize(ref field, value); } = Middle;

    public Vector2 AnchorMax { get; set => Resize(ref field, value); } = Middle;

    /// <summary>The point that is placed, turned about and scaled about, 0 to 1 across this rectangle.</summary>
    public Vector2 Pivot { get; set => Resize(ref field, value); } = Middle;

    /// <summary>How much larger this is than the area between its anchors.</summary>
    public Vector2 SizeDelta { get; set => Resize(ref field, value); } = new(100);

    /// <summary>The pivot's distance from its place between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Transform.Invalidate();
        }
    }

    /// <summary>The lower left corner's distance from the lower left anchor.</summary>
    [NotCopied]
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner's distance from the upper right anchor.</summary>
    [NotCopied]
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The real size, whatever the anchors.</summary>
    [NotCopied]
    public Vector2 Size
    {
        get => Transform.Area.Size;
        set => SizeDelta = value - AnchorSpan;
    }

    [NotCopied]
    public float Width
    {
        get => Size.X;
        set => SizeDelta = SizeDelta.WithX(value - AnchorSpan.X);
    }

    [NotCopied]
    public float Height
    {
        get => Size.Y;
        set => SizeDelta = SizeDelta.WithY(value - AnchorSpan.Y);
    }

    /// <summary>The rectangle in the object's own space, where the pivot is the origin.</summary>
    public Rect Area => Transform.Area;

    /// <summary>Where an anchored position of zero lies in the parent's space.</summary>
    internal Vector2 AnchorPoint => ParentArea.Min + ParentArea.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);

    private Rect ParentArea => Transform.Parent?.Area ?? default;

    private Vector2 AnchorSpan => ParentArea.Size * (AnchorMax - AnchorMin);

    /// <summary>Makes this rectangle the same as its parent's, now and whenever that changes.</summary>
    public void FillParent()
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * Pivot;
    }

    /// <summary>Writes the four corners in world space: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Area.Min, Area.Max);
        corners[0] = Transform.PointToWorld(new Vector3(min, 0));
        corners[1] = Transform.PointToWorld(new Vector3(min.X, max.Y, 0));
        corners[2] = Transform.PointToWorld(new Vector3(max, 0));
        corners[3] = Transform.PointToWorld(new Vector3(max.X, min.Y, 0));
    }

    internal Rect Measure()
    {
        var size = AnchorSpan + SizeDelta;
        return new Rect(-size * Pivot, size);
    }

    private void Resize(ref Vector2 setting, Vector2 value)
    {
        if (setting == value)
            return;
        setting = value;
        Transform.Invalidate();
        Transform.Parent?.NoteChildChanged();
    }
}
