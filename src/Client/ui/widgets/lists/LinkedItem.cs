namespace Arvenhold.Client.UI;

/// <summary>An item's neighbours in a ring. The owner sets and walks them.</summary>
public class LinkedItem : Component
{
    public SceneObject? Next;
    public SceneObject? Previous;
}
