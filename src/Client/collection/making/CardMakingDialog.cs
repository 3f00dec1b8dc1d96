/*
 * Keeps the current edition of a card and shows the title, skill text and hints that go with it. A
 * subclass calls Open with its models; Open stores the callbacks, then picks an edition directly
 * or through a pair of tabs. Each pick goes to Choose, which sets _curCardModel and ends in
 * OnCardChosen, where the subclass fills in its own part.
 */
using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Collection;

/// <summary>What the two dialogs of the split and make window share: one card in two editions, and where to find it.</summary>
public abstract class CardMakingDialog : Component
{
    public SceneObject CardIconContainer = null!, CannotMakeEff = null!, CanMakeEff = null!, GetMethodsPanel = null!;
    public UIRect CradTypeBtnParent = null!;
    public Image MakeBtnBg = null!;
    public Text Title = null!, MakeBtnLabel = null!, CardSkillTip = null!;
    public Text GetMethodTitle = null!, GetMethodLable = null!, GetMethodsTxt = null!;
    public ParticleEffectPlayCtrl MakeEff = null!;

    /// <summary>
    /// Null until Open has picked an edition, so code that may run earlier must check first.
    /// </summary>
    protected CardBaseModel _curCardModel = null!;
    protected ZrCallBackobject? _updateCallBack;

    private ZrCallBackVoid? _onClose;

    public void OnClickGetMethods()
    {
        // GetMethods holds keys parted by semicolons; a key for which no text is found is dropped
        // and leaves no blank line.
        var texts = _curCardModel.GetMethods.Split(';').Select(GlobalCardDataManager.Inst.GetCardGetMethod).OfType<string>();
        GetMethodsTxt.SetText(string.Join('\n', texts));
        GetMethodsPanel.Active = true;
    }

    public void OnClickClose()
    {
        // While the hint panel is open, closing takes away only the panel; the next close ends the
        // dialog.
        if (GetMethodsPanel.Active)
            GetMethodsPanel.Active = false;
        else
            _onClose?.Invoke();
    }

    /// <summary>Offers the choice of edition when there are two, and shows the first.</summary>
    protected void Open(CardBaseModel? normal, CardBaseModel? flash, bool isInitFlash, ZrCallBackobject? updateCallBack,
        ZrCallBackVoid? onClose)
    {
        _updateCallBack = updateCallBack;
        _onClose = onClose;
        MakeBtnLabel.SetText(LangDicSage.handbookBtnMake);
        GetMethodTitle.SetText(LangDicSage.getMethods);
        GetMethodLable.SetText(LangDicSage.getMethods);
        MakeEff.Init();

        CradTypeBtnParent.SceneObject.Active = normal != null && flash != null;
        if (normal == null || flash == null)
        {
            // With a single edition isInitFlash has no say: whichever exists is shown.
            Choose(normal ?? flash ?? throw new ArgumentException("There is no card to show."));
            return;
        }

        var tabs = SageBookCardTypeBtnCtrl.GetPair(
            CradTypeBtnParent, type => Choose(type == SplitCardType.Normal ? normal : flash));
        tabs[isInitFlash ? SplitCardType.Flash : SplitCardType.Normal].OnClick();
    }

    /// <summary>Another edition has become the current model.</summary>
    protected abstract void OnCardChosen();

    protected void ShowCanMake(bool canMake)
    {
        CanMakeEff.Active = canMake;
        CannotMakeEff.Active = !canMake;
    }

    private void Choose(CardBaseModel card)
    {
        // Choosing the edition already shown must not fill everything in again.
        if (ReferenceEquals(card, _curCardModel))
            return;
        _curCardModel = card;
        Title.SetText(card.Name);
        CardSkillTip.SetText(card.SimpleSkillDesc);
        OnCardChosen();
    }
}
