/*
 * Shows one tag as chosen or not and reports a click by its index; it changes only its own
 * picture, so the book deselects the other tags in the callback.
 */
namespace Arvenhold.Client.Collection;

/// <summary>A tag at the side of a book.</summary>
public sealed class SageBookTagBtnCtrl : Component
{
    public Text Name = null!;
    public Image Bg = null!;

    private int _tagIdx;
    private ZrCallBackInt? _clickCallBack;

    public static SageBookTagBtnCtrl GetTagBtn(SceneObject parent) =>
        SageBook.Make<SageBookTagBtnCtrl>(parent, SageBook.Templates + "SageBookTagBtn", isSetSizeZero: true);

    public void Init(string nameLandKey, int index, ZrCallBackInt? clickCallBack)
    {
        _tagIdx = index;
        _clickCallBack = clickCallBack;
        LangDicAchievement.GetStringForText(Name, nameLandKey);
        // A tag taken back from the book's idle queue may still carry the chosen picture from its
        // last use.
        Deselect();
    }

    public void OnClickBtn()
    {
        Bg.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(SageBook.Atlas, "storybook_tip_om2");
        _clickCallBack?.Invoke(_tagIdx);
    }

    public void Deselect() => Bg.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(SageBook.Atlas, "storybook_tip_un2");
}
