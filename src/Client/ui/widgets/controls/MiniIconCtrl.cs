namespace Arvenhold.Client.UI;

/// <summary>Page dots, of which the current page's is larger and brighter. A layout beside it lines them up.</summary>
public sealed class MiniIconCtrl : Component
{
    private const string DotPath = "BuildOut/SceneTemplates/Common/MiniIcon.template";

    private static readonly Color Plain = Color.FromBytes(22, 94, 75);
    private static readonly Color Bright = Color.FromBytes(55, 228, 154);
    private static readonly Vector3 Enlarged = new(1.4f, 1.4f, 1);

    private readonly List<Image> _miniIcon = [];

    /// <summary>Adds that many dots and marks the first. Call <see cref="Clear"/> before showing a new set.</summary>
    public void ShowMiniIcon(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (LogicUtils.AddChild<Image>(SceneObject, DotPath) is { } dot)
                _miniIcon.Add(dot);
        }
        SetMiniIconShow(-1, 0);
    }

    /// <summary>An index without a dot is passed over.</summary>
    public void SetMiniIconShow(int lastIdx, int currentIdx)
    {
        Mark(lastIdx, Plain, Vector3.One);
        Mark(currentIdx, Bright, Enlarged);
    }

    public void Clear()
    {
        foreach (var dot in _miniIcon)
            dot.OrNull()?.SceneObject.Destroy();
        _miniIcon.Clear();
    }

    private void Mark(int index, Color color, Vector3 scale)
    {
        if (_miniIcon.ElementAtOrDefault(index) is { } dot)
        {
            dot.Color = color;
            dot.Transform.LocalScale = scale;
        }
    }
}
