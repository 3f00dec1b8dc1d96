namespace Arvenhold.Engine;

/// <summary>
/// The base of layouts. It runs its four passes only when a child was added, removed, switched, moved in order or resized,
/// or when its own size or a setting changed; in between, positions written by code stay. Axis 0 is x, axis 1 is y.
/// </summary>
public abstract class LayoutGroup : LayoutController, IPreferredSize
{
    private readonly List<UIRect> _children = [];
    private readonly List<(UIRect Child, Vector2 Size)> _laidOut = [];
    private Vector2 _laidOutSize;
    private bool _isDirty = true;

    public Padding Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children sit together when they need less room than there is.</summary>
    public Alignment Align { get; set => Change(ref field, value); }

    public float PreferredWidth
    {
        get
        {
            CollectChildren();
            return MeasureWidth();
        }
    }

    public float PreferredHeight
    {
        get
        {
            CollectChildren();
            return MeasureHeight();
        }
    }

    /// <summary>The active children that take part, as of the last <see cref="CollectChildren"/>.</summary>
    protected IReadOnlyList<UIRect> LayoutChildren => _children;

    /// <summary>Asks for the passes to run in the next layout stage.</summary>
    public void SetDirty() => _isDirty = true;

    /// <summary>The width that the children need, with the padding.</summary>
    protected abstract float MeasureWidth();

    /// <summary>The height that the children need at the present width, with the padding.</summary>
    protected abstract float MeasureHeight();

    protected abstract void PlaceHorizontally();

    protected abstract void PlaceVertically();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetDirty();
    }

    protected void CollectChildren()
    {
        _children.Clear();
        var children = Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i].SceneObject;
            if (child.Active && child.Rect is { } rect && child.Get<LayoutItem>() is not { Ignore: true })
                _children.Add(rect);
        }
    }

    /// <summary>How far from the left or top edge a block of this size (without padding) begins.</summary>
    protected float StartOffset(int axis, float size) =>
        (axis == 0 ? Padding.Left : Padding.Top) + (Rect.Size[axis] - size - Padding.Total[axis]) * Align.Shares()[axis];

    /// <summary>Anchors a child to the top left, puts its left or top edge at a distance from there and sets its size.</summary>
    protected static void PlaceAlong(UIRect child, int axis, float distance, float size)
    {
        var sizeDelta = child.Size;
        var position = child.AnchoredPosition;
        sizeDelta[axis] = size;
        position[axis] = axis == 0 ? distance + size * child.Pivot.X : -distance - size * (1 - child.Pivot.Y);
        child.AnchorMin = child.AnchorMax = Vector2.UnitY;
        child.SizeDelta = sizeDelta;
        child.AnchoredPosition = position;
    }

    /// <summary>Stores a setting, and lays out anew when it really changed.</summary>
    protected void Change<T>(ref T setting, T value)
    {
        _isDirty |= !EqualityComparer<T>.Default.Equals(setting, value);
        setting = value;
    }

    internal override bool Refresh()
    {
        CollectChildren();
        if (!_isDirty && IsAsLaidOut())
            return false;

        try
        {
            PlaceHorizontally();
            PlaceVertically();
        }
        finally
        {
            Remember();
        }
        return true;
    }

    private bool IsAsLaidOut()
    {
        if (_laidOutSize != Rect.Size || _laidOut.Count != _children.Count)
            return false;

        for (int i = 0; i < _children.Count; i++)
        {
            if (!ReferenceEquals(_laidOut[i].Child, _children[i]) || _laidOut[i].Size != _children[i].Size)
                return false;
        }
        return true;
    }

    private void Remember()
    {
        _isDirty = false;
        _laidOutSize = Rect.Size;
        _laidOut.Clear();
        foreach (var child in _children)
            _laidOut.Add((child, child.Size));
    }
}
