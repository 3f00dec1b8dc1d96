namespace Arvenhold.Engine;

/// <summary>Tells the layout above how to treat this child.</summary>
public sealed class LayoutItem : UIComponent
{
    /// <summary>The layout leaves the child alone, as a background or a badge needs.</summary>
    public bool Ignore;

    /// <summary>Above 0: in a row or column the child gets this share of the room that the fixed children leave.</summary>
    public float Weight;
}
