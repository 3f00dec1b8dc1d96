namespace Arvenhold.Engine;

/// <summary>Children in one line, each at its own size unless a setting or its <see cref="LayoutItem"/> says otherwise.</summary>
public abstract class LineLayout(int along) : LayoutGroup
{
    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Stretches the children across the line: in a column to its width, in a row to its height.</summary>
    public bool Stretch { get; set => Change(ref field, value); }

    /// <summary>Gives all children an equal share of the line's length.</summary>
    public bool Share { get; set => Change(ref field, value); }

    /// <summary>The last child comes first.</summary>
    public bool Reverse { get; set => Change(ref field, value); }

    private float Gaps => Spacing * Math.Max(LayoutChildren.Count - 1, 0);

    protected override float MeasureWidth() => Measure(0);

    protected override float MeasureHeight() => Measure(1);

    protected override void PlaceHorizontally() => Place(0);

    protected override void PlaceVertically() => Place(1);

    private float Measure(int axis)
    {
        float size = axis == along ? Gaps : 0;
        for (int i = 0; i < LayoutChildren.Count; i++)
        {
            float own = LayoutChildren[i].Size[axis];
            size = axis == along ? size + own : Math.Max(size, own);
        }
        return size + Padding.Total[axis];
    }

    private void Place(int axis)
    {
        if (axis == along)
        {
            PlaceInLine();
            return;
        }

        for (int i = 0; i < LayoutChildren.Count; i++)
        {
            float size = Stretch ? Rect.Size[axis] - Padding.Total[axis] : LayoutChildren[i].Size[axis];
            PlaceAlong(LayoutChildren[i], axis, StartOffset(axis, size), size);
        }
    }

    private void PlaceInLine()
    {
        int count = LayoutChildren.Count;
        float taken = Gaps, weights = 0;
        for (int i = 0; i < count; i++)
        {
            float weight = WeightOf(LayoutChildren[i]);
            weights += weight;
            taken += weight > 0 ? 0 : LayoutChildren[i].Size[along];
        }

        float spare = weights > 0 ? Math.Max(Rect.Size[along] - Padding.Total[along] - taken, 0) : 0;
        float distance = StartOffset(along, taken + spare);
        for (int i = 0; i < count; i++)
        {
            var child = LayoutChildren[Reverse ? count - 1 - i : i];
            float weight = WeightOf(child);
            float size = weight > 0 ? spare * weight / weights : child.Size[along];
            PlaceAlong(child, along, distance, size);
            distance += size + Spacing;
        }
    }

    private float WeightOf(UIRect child) => child.SceneObject.Get<LayoutItem>()?.Weight ?? (Share ? 1 : 0);
}

/// <summary>A row, from left to right.</summary>
public class HorizontalLayout() : LineLayout(0);

/// <summary>A column, from top to bottom.</summary>
public class VerticalLayout() : LineLayout(1);
