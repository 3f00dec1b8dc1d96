namespace Arvenhold.Client.UI;

/// <summary>An item's neighbours in a ring. The owner sets and walks them.</summary>
public sealed class LinkedItem : Component
{
    public SceneObject? Next;
    public SceneObject? Previous;
}
