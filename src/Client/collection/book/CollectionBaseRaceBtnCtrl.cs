/*
 * Swaps between two pictures to show whether a bookmark is chosen, and reports a click by the
 * index given to it. Init has to come before a click, since it supplies the pictures, the index
 * and the callback. OnClick lights only this bookmark; turning off the one chosen before is left
 * to whoever receives the callback.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Collection;

/// <summary>A bookmark whose picture tells whether it is chosen. Its owner deselects it.</summary>
public class CollectionBaseRaceBtnCtrl : Component
{
    public Image BG = null!;
    public RedPointCtrl ReadPoint = null!;
    public Text RaceName = null!;

    private int _idx = -1;
    private string _selectImage = "", _deselectImage = "";
    private ZrCallBackInt? _clickCallBack;

    public virtual void Init(int idx, string name, string selectImage, string deselectImage, Vector3 scale,
        RedPointinfoType redPointinfoType, ZrCallBackInt? callBack)
    {
        _idx = idx;
        _selectImage = selectImage;
        _deselectImage = deselectImage;
        _clickCallBack = callBack;
        RaceName.SetText(name);
        ReadPoint.InfoType = redPointinfoType;
        BG.Transform.LocalScale = scale;
        // Comes after _deselectImage is set, because it draws that picture; a bookmark thus starts
        // unchosen.
        OnDeselect();
    }

    public virtual void OnClick()
    {
        ZrResourcesHelper.LoadSpriteToImage(BG, SageBook.Atlas, _selectImage);
        _clickCallBack?.Invoke(_idx);
    }

    public virtual void OnDeselect() => ZrResourcesHelper.LoadSpriteToImage(BG, SageBook.Atlas, _deselectImage);

    /// <summary>For scripts only.</summary>
    public virtual void OnClear()
    {
        _idx = -1;
        _clickCallBack = null;
        RaceName.Value = "";
        ReadPoint.InfoType = RedPointinfoType.None;
        ShowRedPoint(0);
    }

    public void ShowRedPoint(int tipCount) => ReadPoint.ShowRedPoint(tipCount);
}
