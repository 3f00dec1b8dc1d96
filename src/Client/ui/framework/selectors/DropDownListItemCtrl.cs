/*
 * Shows one choice of a list and reports clicks on it through delegates, without selecting
 * anything itself. ShowItem creates the object; InitItem must follow, as it stores the index and
 * callbacks before drawing the data. Refresh alone later swaps the data and keeps both.
 */
namespace Arvenhold.Client.UI;

/// <summary>A row of a <see cref="DropDownListCtrl"/>, or the button that shows its current row.</summary>
public sealed class DropDownListItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PlayerInfo/DropDownListItem";

    public Text itemText = null!;
    public Image itemBgImage = null!;
    public SceneObject? SelectEff;
    public UIRect RectTrans = null!;

    private int _index;
    private DropDownListItemData _currentData = null!;
    private DropDownListCtrl.CallBackItemSelect? _itemClick;
    private ZrCallBackInt? _itemNotSeclctCallBack;

    /// <summary>The row has no size of its own: the parent's grid gives it one.</summary>
    public static DropDownListItemCtrl ShowItem(Transform parent) =>
        LogicUtils.AddChild<DropDownListItemCtrl>(parent.SceneObject, TemplatePath, isSetSizeZero: true)!;

    public void InitItem(
        int idx, DropDownListItemData data, DropDownListCtrl.CallBackItemSelect? clickCallback, ZrCallBackInt? notSeclctCallBack)
    {
        _index = idx;
        _itemClick = clickCallback;
        _itemNotSeclctCallBack = notSeclctCallBack;
        Refresh(data);
    }

    public void Refresh(DropDownListItemData data)
    {
        _currentData = data;
        itemText.SetText(data.ShowText);
        // An empty name leaves the image untouched, so a sprite from an earlier Refresh stays.
        if (!string.IsNullOrEmpty(data.BgName))
            ZrResourcesHelper.LoadSpriteToImage(itemBgImage, data.BGAtlas, data.BgName);
    }

    public void SetItemSelect() => SelectEff.OrNull()?.Active = true;

    public void SetItemNotSelect()
    {
        // Runs on each call, even for a row that was not selected, and before the effect is
        // hidden.
        _itemNotSeclctCallBack?.Invoke(_index);
        SelectEff.OrNull()?.Active = false;
    }

    /// <summary>
    /// Pairs the data of the latest Refresh with the index from InitItem.
    /// </summary>
    public void OnClickItem() => _itemClick?.Invoke(_currentData, _index);
}
