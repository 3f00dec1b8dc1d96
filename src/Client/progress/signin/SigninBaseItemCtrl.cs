/*
 * Holds what the items of the sign-in dialog have in common: filling in a day's gift, marking it
 * as taken and passing on clicks. A subclass's Show calls Fill with its icon folder, and Fill
 * calls back into the subclass's ShowCard for cards and ShowMask for the state. Later changes come
 * through RefreshState. Show must run first, because the other steps read the record that Fill
 * stores.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Progress;

/// <summary>One day's gift. It reports a click only while it has been neither taken nor missed.</summary>
public abstract class SigninBaseItemCtrl : Component
{
    public Text Title = null!, Name = null!;
    public Text? Num;
    public RawImage ResIcon = null!;
    public Image Mask = null!;
    public SceneObject Effect = null!;

    protected SigninItemData _currentData = null!;

    private ZrCallBackInt? _itemClickCallBack;

    public static SigninBaseItemCtrl GetItem(SceneObject parent, string path) =>
        LogicUtils.AddChild<SigninBaseItemCtrl>(parent, path, isSetSizeZero: true)!;

    public abstract void Show(SigninItemData itemData, ZrCallBackInt? itemClickCallBack);

    public virtual void RefreshState(SigninItemState itemState)
    {
        _currentData.ItemState = itemState;
        ShowMask();
    }

    /// <summary>Draws the eye to the item. For scripts only.</summary>
    public void ShowEff() => Effect.Active = true;

    /// <summary>For scripts only.</summary>
    public void HideEff() => Effect.Active = false;

    public void OnClick()
    {
        // Later days are NotSignin too and pass this test; the receiver of the callback tells them
        // from today.
        if (_currentData.ItemState == SigninItemState.NotSignin)
            _itemClickCallBack?.Invoke(_currentData.Day);
    }

    protected void Fill(SigninItemData day, ZrCallBackInt? onClick, string iconFolder)
    {
        _currentData = day;
        _itemClickCallBack = onClick;
        var award = day.Data;
        Title.SetText(LangDicSignIn.day.Format(day.Day + 1));
        Name.SetText(award.resName);
        Num?.SetText(ZrLanguageHelper.Times(award.count));
        // A title is drawn by PlayerTitleCtrl on the icon's object, so the icon's own picture is
        // switched off. A card without cardInfo falls through to the picture file, named by type
        // and id, such as "Card_12.png" for id 12.
        ResIcon.Enabled = award.boxResType != ResType.Title;
        if (award is { boxResType: ResType.Card, cardInfo: { } card })
            ShowCard(card);
        else if (award.boxResType == ResType.Title)
            PlayerTitleCtrl.GetTitle(ResIcon.SceneObject, PlayerTitleData.OfReward("-1", award));
        else
            ZrResourcesHelper.LoadTextureToRawImage(ResIcon, $"ResIcon/{iconFolder}/{award.boxResType}_{award.Id}.png");
        ShowMask();
    }

    protected abstract void ShowCard(CardBaseModel card);

    protected virtual void ShowMask()
    {
        if (_currentData.ItemState != SigninItemState.HadSignin)
            return;
        // Loading also activates the mask's object. White removes any tint a subclass gave the
        // mask, which would otherwise darken the sprite.
        ZrResourcesHelper.LoadSpriteToImage(Mask, "Activity", "Sign", _ =>
        {
            Mask.Color = Color.White;
            Mask.SetNativeSize();
        });
    }
}
