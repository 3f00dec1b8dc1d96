/*
 * Draws a card for the screens outside battle, with the marks that deck editing lays over it.
 * ShowCard makes the icon, strips components that a screen may add again, sets the dialog parent
 * and deck entry, and then lets RefreshData fill in the rest. The limit background, the used-up
 * background, the reason text and the count label are shared by several methods that overwrite
 * each other, so the order of calls decides what is seen. FindProperty has to fill the widget
 * fields before anything draws. The content and back objects found there are what a flip of the
 * card switches between.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Cards;

/// <summary>The card icon outside battle. It cannot be dragged until its screen adds a <see cref="DragMe"/>.</summary>
public sealed partial class CardIconForUICtrl : CardIconBaseUICtrl
{
    private const string StateAtlas = "CardUIAtlas";
    /// <summary>
    /// Stands in as the needed count wherever a caller of ShowCardCount names none, and in the deck
    /// checks below.
    /// </summary>
    private const int DeckNeedCount = 10;

    private SceneObject _cardSelfLock = null!, _limitedBg = null!, _useedUpBG = null!, _makeBG = null!, _content = null!;
    private Text _textReason = null!, _makeLabel = null!, _lockedLabel = null!, _whdLabel = null!;
    private Image _stageEnemyTagBG = null!, _stageEnemyTagIcon = null!;
    private RawImage _cardBack = null!;
    private int _ownCardCount, _needCount;

    /// <summary>Makes an icon as the anchor's last child. <paramref name="index"/> and the card back are not used.</summary>
    public static SceneObject ShowCard(CardBaseModel cm, Transform anchor, float scale = 1, int index = 0,
        bool isCanBeClick = true, CorpsType corpsType = CorpsType.None, SceneObject? cardDialogParent = null,
        CorpsCardModel? corpsCardModel = null, bool isShowCardBack = false)
    {
        var icon = Create<CardIconForUICtrl>("CardIconForUI", anchor, scale, isCanBeClick, corpsType);
        var root = icon.SceneObject;
        // Any of these four components may be absent, hence the null checks.
        root.Get<DragMe>()?.Remove();
        root.Get<ZrAnimFadeAttach>()?.Remove();
        root.Get<AlphaGroup>()?.Remove();
        root.Get<IgnoreRaycast>()?.Remove();
        root.Tag = "MarkObject";
        // Both fields go in before RefreshData, which grays the card by the deck entry's DotHave.
        // Set afterwards, they would not count until the next refresh.
        icon._cardDialogParent = cardDialogParent;
        icon._corpsCardModel = corpsCardModel;
        icon.RefreshData(cm);
        return root;
    }

    /// <summary>
    /// Clears the dialog parent, so a caller who wants one must set it after Init.
    /// </summary>
    public override void Init()
    {
        base.Init();
        _cardDialogParent = null;
    }

    public override void RefreshData(object? data)
    {
        base.RefreshData(data);
        // The base runs first because the rest reads _model. Without data or a model the tag,
        // numbers and gray are left untouched here.
        if (data == null || _model == null)
            return;
        HideStageEnemyTag();
        ShowNumbersAndLabels(_model);
        if (_corpsCardModel != null)
            SetCardGray(_corpsCardModel.DotHave);
        if (TypeOfCorps == CorpsType.ShareCorps)
            ShowShareCardInfo();
    }

    /// <summary>
    /// A share deck has its own click, the hand book opens no detail scene, and other types, None
    /// included, open it. The base click follows in each case.
    /// </summary>
    public override void OneClick()
    {
        if (TypeOfCorps == CorpsType.ShareCorps)
            OnClickShareCard();
        else if (TypeOfCorps != CorpsType.SageBookHandBook)
            ShowCardDetailInfoScene();
        base.OneClick();
    }

    /// <summary>Shows whether the deck being edited takes another copy. The icon must hold a deck entry.</summary>
    public void SetCanAddToCurCorpsState()
    {
        // Wipes the marks of an earlier check, since the answers below set only some of them. The
        // lock type does not matter while isActive is false.
        SetCardSelfLockReason(false, "", CardLockType.Limited);
        CorpsSystem.GetInstance().CanAddToCardInCorp(_corpsCardModel!,
            (left, reason, lockType) =>
            {
                // The reason must come before the count: SetCardSelfLockReason hides the count
                // when active, and ShowCardCount then brings it back with what is left.
                SetCardSelfLockReason(true, reason, lockType);
                ShowCardCount(left, DeckNeedCount);
            },
            (left, inDeck) =>
            {
                ShowCardCount(left, DeckNeedCount);
                ShowCardInCorpsCount(inDeck);
            });
    }

    /// <summary>
    /// At most one background shows. A lock type other than Limited and UsedUp shows the reason
    /// alone.
    /// </summary>
    public void SetCardSelfLockReason(bool isActive, string reason, CardLockType LockType)
    {
        _limitedBg.Active = isActive && LockType == CardLockType.Limited;
        _useedUpBG.Active = isActive && LockType == CardLockType.UsedUp;
        ShowReason(isActive ? reason : null);
        // Locked gives -1, which hides the label. Unlocked gives the deck entry's count, say 3, or
        // -1 when there is no entry.
        ShowCardCount(isActive ? -1 : _corpsCardModel?.Count ?? -1, DeckNeedCount);
    }

    public void SetCardSelfLockMask(bool isActive) => _cardSelfLock.Active = isActive;

    /// <summary>A negative count hides the label, and the icon keeps the counts it had.</summary>
    public void ShowCardCount(int count, int needCount = DeckNeedCount)
    {
        DrawCount(count);
        if (count < 0)
            return;
        _ownCardCount = count;
        _needCount = needCount;

        // A screen can tell the count only after the icon is made, when the badge has been decided without it.
        if (TypeOfCorps == CorpsType.ShareCorps)
            ShowShareCardInfo();
    }

    /// <summary>
    /// Appends to the text now on the label, so it belongs after ShowCardCount, and a second call
    /// adds the text again.
    /// </summary>
    public void ShowCardCountExtraInfo(string str) => _cardCount.SetText(_cardCount.Value + str);

    public void ShowCardInCorpsCount(int count)
    {
        // The mask goes off even for a count of zero, while the backgrounds and the reason change
        // only for a positive one.
        SetCardSelfLockMask(false);
        if (count <= 0)
            return;
        _limitedBg.Active = _useedUpBG.Active = false;
        ShowReason(LangDicCard.cardCountInCorps.Format(count));
    }

    public void ShowStageEnemyTag(string bgName, string iconName)
    {
        _stageEnemyTagBG.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(StateAtlas, bgName);
        _stageEnemyTagIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(StateAtlas, iconName);
        // The icon is a child of this background, so one switch shows or hides both. It comes
        // last, when both sprites are set.
        _stageEnemyTagBG.SceneObject.Active = true;
    }

    public void HideStageEnemyTag() => _stageEnemyTagBG.SceneObject.Active = false;

    /// <summary>
    /// An icon without a model counts as not new.
    /// </summary>
    public void ShowNewCardTagBySelf() => ShowNewCardTag(_model?.IsNew == true);

    public override void showStaticLabelText()
    {
        base.showStaticLabelText();
        _lockedLabel.SetText(LangDicCard.locked);
        _whdLabel.SetText(LangDicCard.notget);
    }

    /// <summary>Where the tip ends up, in place of the default panel. For scripts only.</summary>
    public void SetTipInfoContainer(SceneObject? tipContainer) => _infoTipContainer = tipContainer;

    public override void OnPointerEnter(PointerEventData eventData)
    {
        base.OnPointerEnter(eventData);
        if (ShowsBack)
            EndRest();
    }

    protected override void OnUpdate() => StepGestures();

    /// <summary>
    /// Null hides the text object, while an empty string leaves it active.
    /// </summary>
    private void ShowReason(string? reason)
    {
        _textReason.SceneObject.Active = reason != null;
        _textReason.SetText(reason);
    }

    protected override void FindProperty()
    {
        base.FindProperty();
        _cardSelfLock = Part("Background/lock");
        _textReason = Part<Text>("LockReason");
        _limitedBg = Part("Background/LimitedBg");
        _useedUpBG = Part("Background/UsedUPBg");
        _makeBG = Part("Background/MakeBg");
        _makeLabel = Part<Text>("Background/MakeBg/text");
        _lockedLabel = Part<Text>("lock/Text");
        _whdLabel = Part<Text>("WHD/Text");
        _stageEnemyTagBG = Part<Image>("StageEnemyCardTag");
        _stageEnemyTagIcon = Part<Image>("StageEnemyCardTag/Icon");
        _content = Transform.Find("content")!.SceneObject;
        _cardBack = Transform.Find("CardBack")!.SceneObject.Get<RawImage>()!;
    }
}
