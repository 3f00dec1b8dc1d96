namespace Arvenhold.Client.UI;

/// <summary>The base of a controller that owns data rows and shows them in the <see cref="UIWarpContent"/> below it.</summary>
public class ZrBaseLayoutCtrl : Component
{
    /// <summary>The rows in display order. The list's row operations and a swapping drop change it in place.</summary>
    public List<object> listItem { get; set; } = [];

    public UIWarpContent? warpContent { get; private set; }

    /// <summary>Set when a row has been replaced from outside. The owner clears it.</summary>
    public bool isChanged { get; set; }

    public virtual void Init(int listCount, float itemScale = 1)
    {
        warpContent = SceneObject.GetInChildren<UIWarpContent>();
        if (warpContent == null)
            return;
        warpContent.onInitializeItem = OnInitializeItem;
        warpContent.itemScale = itemScale;
        warpContent.Init(listCount);
    }

    /// <summary>An override shows and fills the item, or hides it when the index lies beyond the rows.</summary>
    public virtual void OnInitializeItem(SceneObject go, int dataIndex) { }

    public virtual void DoAfterRefre() => isChanged = true;

    public void clearAll() => warpContent.OrNull()?.ClearAll();
}
