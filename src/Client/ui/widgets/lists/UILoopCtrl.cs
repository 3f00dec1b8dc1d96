namespace Arvenhold.Client.UI;

/// <summary>Makes a stock of pooled items below itself, named "item0" and on. For scripts only.</summary>
public sealed class UILoopCtrl : Component
{
    /// <summary>Its root carries a <see cref="UIBaseItemCtrl"/>.</summary>
    public Template ItemTemplate = null!;

    public int ItemBuffCount = 10;
    public float CellScale = 0.8f;

    /// <summary>The rows, for whoever drives the list.</summary>
    public List<object> ItemListData { get; } = [];

    protected override void OnAwake()
    {
        for (int i = 0; i < ItemBuffCount; i++)
        {
            var item = ObjectPoolManager.CreatePooled(ItemTemplate)!;
            item.Transform.SetParent(Transform);
            item.Transform.LocalPosition = Vector3.Zero;
            item.Transform.LocalScale = new Vector3(CellScale);
            item.Get<UIBaseItemCtrl>()!.SetName($"item{i}");
        }
    }
}
