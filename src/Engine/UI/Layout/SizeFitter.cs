namespace Arvenhold.Engine;

/// <summary>Keeps its rectangle as large as a text or a layout would like to be.</summary>
public sealed class SizeFitter : LayoutController
{
    public bool Width;
    public bool Height;

    /// <summary>The object with the text or layout to follow; this one when empty.</summary>
    public UIRect? Source;

    /// <summary>Added to the preferred size.</summary>
    public Vector2 Extra;

    public Vector2 Min;

    /// <summary>0 is no limit. A text that reaches the greatest width wraps and grows in height.</summary>
    public Vector2 Max;

    internal override bool Refresh()
    {
        if ((Source.OrNull() ?? Rect).SceneObject.Get<IPreferredSize>() is not { } source)
            return false;

        bool widened = Width && Fit(0, source.PreferredWidth);
        return (Height && Fit(1, source.PreferredHeight)) || widened;
    }

    private bool Fit(int axis, float preferred)
    {
        float wanted = Math.Max(preferred + Extra[axis], Min[axis]);
        if (Max[axis] > 0)
            wanted = Math.Min(wanted, Max[axis]);

        float missing = wanted - Rect.Size[axis];
        if (Math.Abs(missing) < 0.01f)
            return false;

        var sizeDelta = Rect.SizeDelta;
        sizeDelta[axis] += missing;
        Rect.SizeDelta = sizeDelta;
        return true;
    }
}
