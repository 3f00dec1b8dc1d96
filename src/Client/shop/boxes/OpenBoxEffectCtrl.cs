/*
 * Runs the opening of a chest from its video to the destroyed screen, as a chain of tasks. Create
 * it with GetOpenBoxEffect, then call either Show or ShareShow. Deal lays out the items and
 * unlocks input through _isNeedWait; each turn, from CardClickCallBack or TurnAll, is counted in
 * CountTurn, and the last one leads through CompleteOnceShown to Complete. Close then starts
 * PutAway, which shrinks the items, destroys the screen and invokes the finish callback.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>Shows what a chest held: it springs open, its items are dealt face down, and the player turns them.</summary>
public sealed partial class OpenBoxEffectCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/OpenBoxEff/OpenBoxEffect";
    private const float OpeningSeconds = 1, SecondsBetweenItems = 0.1f, SettleSeconds = 0.8f, LuckSeconds = 0.5f,
        CloseSeconds = 0.5f;

    public RawImage BGImage = null!;
    public PlayVideoCtrl OpenBoxEffVideoCtrl = null!;
    public BoxAnimator Chest = null!;

    /// <summary>Its child k has the places for k + 1 items, and their scale.</summary>
    public Transform ResPosTransform = null!;

    public SceneObject CardParent = null!, ClickAllCardBtn = null!, FinishBtn = null!, HidePos = null!, OuqiParent = null!;
    public Text OuqiValue = null!, OpenNameText = null!, OpenTimeText = null!;

    private readonly List<OpenBoxCardCtrl> _resCardList = [];

    private List<ResData> _currentData = [];
    /// <summary>
    /// _shownLuck is the number the counter is heading for, not the one on screen at the moment;
    /// _showCardCount is the number of items turned so far.
    /// </summary>
    private int _boxId, _luckValue, _shownLuck, _showCardCount;
    private bool _isClickedAll, _isInHide, _isShowShare, _isClosing;

    /// <summary>Until the deal ends, and while a rare card is in the centre.</summary>
    private bool _isNeedWait = true;

    private Tween? _luckCounting;
    private ZrCallBackVoid? _finishCallBack;

    /// <summary>The items beyond its places are not dealt.</summary>
    private int ShownCount => Math.Min(_currentData.Count, ResPosTransform.Children.Count);

    public static OpenBoxEffectCtrl GetOpenBoxEffect() =>
        LogicUtils.AddChild<OpenBoxEffectCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    /// <param name="shareCount">How often a picture of it may still be shared today.</param>
    /// <param name="limit">How many cards may be swapped, if the player has the refresh cards for it.</param>
    /// <param name="luckValue">0 for neither a luck counter nor sharing in the chat.</param>
    public void Show(
        int boxId, List<ResData> listResData, int shareCount, int limit, int luckValue, ZrCallBackVoid? finishCallBack)
    {
        _boxId = boxId;
        // Kept without a copy, so a swap in Replace also changes the caller's list.
        _currentData = listResData;
        _shareCount = shareCount;
        _luckValue = luckValue;
        _finishCallBack = finishCallBack;
        // Uses limit before it is capped below. With limit 3 and no refresh cards, _limit is 0 but
        // the swap button still appears, and pressing a card brings up cantChangeTip.
        _openChangeFunc = limit != 0;
        _openShareToWorldFunc = luckValue != 0;
        _limit = Math.Min(limit, Player.ForceGetLocalPlayer().UserRefreshCount);
        ShowChangesLeft();

        EffectUtils.ShowBlurEffect(null, BGImage);
        OpenBoxEffVideoCtrl.SceneObject.Active = true;
        FadeVideo(AnimationType.FadeIn);
        OpenBoxEffVideoCtrl.LoadAndAutoPlay("openBoxEff.mp4", OpenEffHide);
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_boxopenbegin.asset");
        Chest.Show(boxId);
        Chest.Open();
        // Without items no turn would ever reach CountTurn, and Deal would ask for the layout at
        // index -1, so an empty chest completes at once.
        if (ShownCount == 0)
            Complete();
        else
            StartTask(Deal());
    }

    /// <summary>Somebody else's chest, whose items turn by themselves.</summary>
    public void ShareShow(List<ResData> listResData, int luckValue, string openName, string openTime)
    {
        // Must be set before Show, because an empty chest completes inside it and OfferExtras
        // reads this flag.
        _isShowShare = true;
        OpenNameText.SetText(openName);
        OpenTimeText.SetText(openTime);
        Show(boxId: 0, listResData, shareCount: 0, limit: 0, luckValue, null);
    }

    public void CardClickCallBack(object? card)
    {
        // The IsTurned test keeps an item from being counted twice; after ClickAllCard the turning
        // is left to TurnAll.
        if (_isNeedWait || _isClickedAll || card is not OpenBoxCardCtrl { IsTurned: false } item)
            return;
        // ShowCard may set the lock again. SetCanClick, which Deal hands to each item, is what
        // releases it.
        item.ShowCard(out _isNeedWait);
        CountTurn(item);
    }

    public void SetCanClick() => _isNeedWait = false;

    public void ClickAllCard()
    {
        if (_isClickedAll)
            return;
        // Set before the task starts, so that single presses are refused even while TurnAll is
        // still waiting.
        _isClickedAll = true;
        StartTask(TurnAll());
    }

    public void FinishBtnClick()
    {
        if (FinishBtn.Active)
            Close();
    }

    /// <summary>Either key does what the one button on show does.</summary>
    public override void HandleInputOnEnterEvent(int inputDialogPageId)
    {
        // The first turn hides ClickAllCardBtn, so from then until Complete shows FinishBtn the
        // key does nothing.
        if (ClickAllCardBtn.Active)
            ClickAllCard();
        else if (FinishBtn.Active || _clickRefresh)
            Close();
    }

    public override void GoBack() => HandleInputOnEnterEvent(InputManager.InputDialogPageId);

    private void FadeVideo(AnimationType type) => OpenBoxEffVideoCtrl.SceneObject.Components.OfType<ZrUIAnimation>()
        .FirstOrDefault(animation => animation.ChoseAnimationType == type)?.PlayAnimation();

    /// <summary>
    /// Reached from the video's callback and from Close; _isInHide lets only the first of them play
    /// the fade.
    /// </summary>
    private void OpenEffHide()
    {
        if (!_isInHide)
            FadeVideo(AnimationType.FadeOut);
        _isInHide = true;
    }

    private IEnumerator Deal()
    {
        yield return Wait.Seconds(OpeningSeconds);
        OpenBoxCardCtrl.InitCardEff();
        yield return Wait.Seconds(OpeningSeconds);

        // With 12 items and 10 layouts, ShownCount is 10 and child 9 is taken. The last two items
        // get no card but stay in _currentData, and so are still posted by ShareToWorld.
        var layout = ResPosTransform.Children[ShownCount - 1];
        var places = layout.Children;
        CardParent.Transform.LocalScale = layout.LocalScale;
        for (int i = 0; i < ShownCount; i++)
        {
            var item = OpenBoxCardCtrl.GetOpenBoxCard(CardParent);
            // Mirrors the layout for right-to-left languages: a place at x 200 moves to -200.
            item.Transform.LocalPosition = places[i].LocalPosition * new Vector3(ZrLanguage.isRightToLeft ? -1 : 1, 1, 1);
            // The index i is the item's position in _currentData and in _resCardList alike, which
            // Replace relies on.
            item.ShowCard(_currentData[i], i, CardClickCallBack, SetCanClick, refreshCardCallBack);
            _resCardList.Add(item);
            AudioManager.PlayClip("BuildOut/Sounds/UI/hand_lift.asset");
            yield return Wait.Seconds(SecondsBetweenItems);
        }
        yield return Wait.Seconds(SettleSeconds);

        ClickAllCardBtn.Active = true;
        // CountLuckTo does nothing while this is inactive, so it has to be decided before the
        // first turn.
        OuqiParent.Active = _luckValue != 0;
        OuqiValue.SetText(ValueText.Of(_shownLuck));
        Chest.SceneObject.Active = false;
        // Until here presses on items are ignored and TurnAll waits, so the button and the counter
        // are ready before anything turns.
        SetCanClick();
        if (_isShowShare)
            ClickAllCard();
    }

    private IEnumerator TurnAll()
    {
        // A rare card turned by hand may still be in the centre.
        while (_isNeedWait)
            yield return null;
        // Chosen after the wait, so that items already turned by hand are left out.
        foreach (var item in _resCardList.FindAll(item => !item.IsTurned))
        {
            // The lock is discarded here, and the returned duration paces the turns instead.
            float seconds = item.ShowCard(out _);
            CountTurn(item);
            yield return Wait.Seconds(seconds);
        }
    }

    private void CountTurn(OpenBoxCardCtrl item)
    {
        ClickAllCardBtn.Active = false;
        // The last item's luck is not added, since Complete counts to _luckValue itself. With a
        // total of 50 and cards worth 10, 15 and 25, the counter goes to 10, 25 and then 50. It
        // ends on the total even if the cards do not add up to it.
        if (++_showCardCount == ShownCount)
            StartTask(CompleteOnceShown());
        else
            CountLuckTo(_shownLuck + (item.GetResData.cardInfo?.LuckValue ?? 0));
    }

    /// <summary>The last item is still turning, and a press on "OK" would hide it unseen.</summary>
    private IEnumerator CompleteOnceShown()
    {
        while (_resCardList.Exists(item => item.IsInMotion))
            yield return null;
        Complete();
    }

    private void Complete()
    {
        FinishBtn.Active = true;
        OpenNameText.SceneObject.Parent!.Active = _isShowShare;
        CountLuckTo(_luckValue);
        OfferExtras();
    }

    private void CountLuckTo(int luck)
    {
        if (!OuqiParent.Active)
            return;
        int from = _shownLuck;
        // Stored before the animation ends, so that a quick next turn adds to the full sum: on the
        // way from 10 to 25, a card worth 5 makes 30.
        _shownLuck = luck;
        // Two running counts would write to the same text in turn.
        _luckCounting?.Kill();
        _luckCounting = Tween
            .To(() => from, shown => OuqiValue.SetText(ValueText.Of(shown)), luck, LuckSeconds)
            .WithTarget(this);
    }

    private void Close()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        FinishBtn.Active = Extras.Active = false;
        OpenBoxCardCtrl.ClearCardEff();
        OpenEffHide();
        // Has to come before PutAway is started, or it would stop that as well and the screen
        // would stay.
        StopTasks();
        StartTask(PutAway());
    }

    private IEnumerator PutAway()
    {
        HidePos.Active = true;
        foreach (var item in _resCardList)
        {
            Tween.KillAll(item, complete: false);
            // The target is divided by the scale of CardParent, inside which the item's local
            // position is measured: x 300 at scale 0.5 becomes 600.
            item.Transform.TweenLocalPosition(HidePos.Transform.LocalPosition / CardParent.Transform.LocalScale, CloseSeconds);
            item.Transform.TweenScale(0, CloseSeconds);
        }
        if (_resCardList.Count > 0)
            yield return Wait.Seconds(CloseSeconds);
        // The callback runs last, when the animation is over; ShareShow passes none.
        SceneObject.Destroy();
        _finishCallBack?.Invoke();
    }
}
