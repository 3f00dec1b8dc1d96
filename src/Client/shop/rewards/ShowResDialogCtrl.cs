/*
 * Works through a queue of rewards: Show fills it, and Advance dismisses the reward on display and
 * then either reveals the next one or closes the dialog. ShowRes picks the caption and the widget;
 * a plain icon waits for its texture, while other widgets are revealed at once. Clicks arrive in
 * ClickShowRes, where _isCanShowNext decides between ending the reveal and moving on. Callers get
 * a dialog from GetShowResDialog and then call Show on it.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>Shows what the player got, one reward at a time. A click ends a running reveal; the next one moves on.</summary>
public sealed partial class ShowResDialogCtrl : ZrBaseDialog
{
    public const string RevealSound = "BuildOut/Sounds/UI/ui_boxopen.asset";

    private const string TemplatePath = "BuildOut/SceneTemplates/Award/ShowResDialog";
    private const float RevealSeconds = 0.8f;
    private const float TitleScale = 1.6f;

    public RawImage ResIcon = null!;
    public Image UnlockIcon = null!;
    public Text UnlockTxt = null!;
    public Text TipRes = null!;
    public Text ResCount = null!;

    public Text Tips = null!;
    public SceneObject Eff = null!;
    public SceneObject DefaultTarget = null!;
    public SceneObject CardParent = null!;
    public Text ExtraTip1 = null!;
    public Text ExtraTip2 = null!;
    public Animator[] AnimatorList = [];

    private readonly Queue<ResData> _dataList = [];

    /// <summary>Lies around a rare card while that is shown.</summary>
    private readonly List<SceneObject> _shine = [];

    private bool _isClosed;
    /// <summary>
    /// The widget of the reward on show. Dismissal hides it but does not clear the field, since the
    /// card widgets and ResIcon are used again for later rewards.
    /// </summary>
    private SceneObject? _currentRes;
    private SceneObject? _cardRes;
    private SceneObject? _cardPieceRes;
    private ResType _currentShowResType = ResType.Undefind;
    private ZrCallBackVoid? _finishCallBack;

    /// <summary>Counts the rewards shown, so that a picture which arrives late can tell that its turn is over.</summary>
    private int _turn;

    /// <summary>From now on a click moves on.</summary>
    private bool _isCanShowNext;

    public static ShowResDialogCtrl GetShowResDialog() =>
        LogicUtils.AddChild<ShowResDialogCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    /// <summary>Queues the rewards and shows the next one. With nothing to show, it closes and calls back at once.</summary>
    /// <param name="animationTarget">Where each kind flies when it is dismissed, local to <paramref name="parent"/>.</param>
    /// <param name="animationEndCallBack">Called when a kind has arrived at such a target.</param>
    public void Show(
        IEnumerable<ResData> data, Dictionary<ResType, Vector3>? animationTarget = null, Transform? parent = null,
        Dictionary<ResType, ZrCallBackVoid>? animationEndCallBack = null, ZrCallBackVoid? finishCallBack = null)
    {
        // A null map keeps the one from an earlier call, whereas the parent and the finish
        // callback are replaced even by null.
        _animationTarget = animationTarget ?? _animationTarget;
        _animationEndCallBack = animationEndCallBack ?? _animationEndCallBack;
        _animationParent = parent;
        _finishCallBack = finishCallBack;
        foreach (var reward in data)
            _dataList.Enqueue(reward);
        // Moves on at once, so a second Show during a reveal dismisses the reward on display and
        // continues with the oldest one in the queue.
        Advance();
    }

    public void ClickShowRes()
    {
        // After closing, another click would find the queue empty again and run the finish
        // callback a second time.
        if (_isClosed)
            return;
        if (_isCanShowNext)
        {
            Advance();
            return;
        }

        // This also ends AwaitReveal, which would have set the flag, so the flag is set by hand
        // below.
        StopTasks();
        SkipAnimation();
        _isCanShowNext = true;
    }

    public override void HandleInputOnEnterEvent(int inputDialogPageId) => ClickShowRes();

    /// <summary>A heading and a second line above the reward, which say what it is for.</summary>
    public void ShowExtraTipInfo(string? a, string? b)
    {
        ExtraTip1.SetText(a);
        ExtraTip2.SetText(b);
    }

    public void SkipAnimation() => PlayReveal(from: 1);

    private void Advance()
    {
        // The order matters here. The old task stops before the flag is cleared, or it could set
        // the flag in the middle of the next reveal. ShowHideAniamation runs before ShowRes, which
        // overwrites the kind and the widget that it reads.
        StopTasks();
        _isCanShowNext = false;
        _turn++;
        _shine.ForEach(light => light.Destroy());
        _shine.Clear();
        ShowHideAniamation();

        if (_dataList.TryDequeue(out var reward))
        {
            ShowRes(reward);
            // The count is taken after the dequeue: three rewards leave 2, 1 and 0, so only the
            // last one offers to quit.
            Tips.SetText(_dataList.Count > 0 ? LangDicCommon.tapContinue : LangDicCommon.tapQuit);
            return;
        }

        // Set before the callback runs, so that a click that comes in meanwhile does nothing.
        _isClosed = true;
        SceneObject.Destroy();
        _finishCallBack?.Invoke();
    }

    private void ShowRes(ResData reward)
    {
        AudioManager.PlayClip(RevealSound);
        _currentShowResType = reward.boxResType;
        ResCount.SetText(CaptionOf(reward));
        _currentRes = WidgetFor(reward);
        if (_currentRes.Get<CardIconBaseCtrl>() is { } icon)
            icon.TakesClick = TakeClickOnCard;
        if (reward is { boxResType: ResType.Card, cardInfo: { } card })
            _shine.AddRange(OpenBoxCardCtrl.Adorn(CardParent, card.Rarity));
        // ResIcon is shared by many kinds and would still hold the previous picture, so its reveal
        // waits for the new texture.
        if (_currentRes == ResIcon.SceneObject)
            RevealWhenLoaded(reward);
        else
            ShowResAnimation();
    }

    // The card lies where players click to go on, so it keeps a click only once it is revealed.
    private bool TakeClickOnCard()
    {
        // False leaves the click to the card. True reports it as used up, after ClickShowRes has
        // ended the reveal.
        if (_isCanShowNext)
            return false;
        ClickShowRes();
        return true;
    }

    /// <summary>
    /// Titles and text lines speak for themselves and get an empty caption, and an accelerator is
    /// named without its count.
    /// </summary>
    private static string CaptionOf(ResData reward) => reward.boxResType switch
    {
        ResType.Title or ResType.StringTip => "",
        ResType.PVPBoxAccelerator => reward.resName,
        _ => reward.NameAndCount(),
    };

    /// <summary>
    /// Picks the object that displays the reward and fills it. A card or piece whose cardInfo is
    /// null fails its guard and ends up in the default case, as a plain icon.
    /// </summary>
    private SceneObject WidgetFor(ResData reward)
    {
        switch (reward.boxResType)
        {
            case ResType.Card when reward.cardInfo is { } card:
                // A widget left from an earlier card is refilled. For the first card this line
                // does nothing, and the next one creates the widget with the card already in it.
                _cardRes?.Get<CardIconForUICtrl>()!.RefreshData(card);
                return _cardRes ??= CardIconForUICtrl.ShowCard(card, CardParent.Transform, corpsType: CorpsType.Default);
            case ResType.CardPiece when reward.cardInfo is { } card:
                _cardPieceRes?.Get<CardIconPieceCtrl>()!.RefreshData(
                    new MessageMap { ["card"] = card, ["isPiece"] = true, ["isShowProgress"] = false });
                return _cardPieceRes ??= CardIconPieceCtrl.ShowCard(
                    card, CardParent.Transform, isPiece: true, isShowProgress: false, corpsType: CorpsType.Default);
            case ResType.Title:
                var badge = PlayerTitleCtrl.GetTitle(CardParent, PlayerTitleData.OfReward("-1", reward));
                badge.Transform.LocalScale = new Vector3(TitleScale);
                return badge.SceneObject;
            case ResType.StringTip:
                TipRes.SetText(reward.Tip);
                return TipRes.SceneObject;
            default:
                return ResIcon.SceneObject;
        }
    }

    private void RevealWhenLoaded(ResData reward)
    {
        // Remembered for the callback: if the player has moved from turn 3 to turn 4 by then, the
        // picture of turn 3 is dropped instead of replacing the newer one. The null check covers a
        // dialog that was destroyed in the meantime.
        var turn = _turn;
        ZrResourcesHelper.LoadTextureFromContainerBatched(reward.LargeIconPath, async: false, texture =>
        {
            if (this == null || turn != _turn)
                return;
            ResIcon.Texture = texture;
            // A missing picture only turns the icon off. The caption is still revealed, and the
            // player can go on.
            ResIcon.Enabled = texture != null;
            ResIcon.SetNativeSize();
            ShowLock(reward.IsLock);
            ShowResAnimation();
        });
    }

    /// <summary>
    /// Dismissal calls this with false, because only rewards shown through ResIcon set the lock
    /// again; a card that follows a locked chest would otherwise keep its lock and text.
    /// </summary>
    private void ShowLock(bool isLocked)
    {
        LogicUtils.SetUI2Gray(ResIcon.SceneObject, isLocked);
        UnlockIcon.SceneObject.Active = isLocked;
        UnlockTxt.SetText(isLocked ? ZrLanguageHelper.InParentheses(LangDicPvpScene.pvpBoxFull.value) : "");
    }

    private void ShowResAnimation()
    {
        // Dismissal has hidden these three. They come back only now, so nothing half prepared is
        // seen while a texture loads.
        Eff.Active = _currentRes!.Active = ResCount.SceneObject.Active = true;
        PlayReveal(from: 0);
        StartTask(AwaitReveal());
    }

    /// <summary>
    /// Lets a click move on once 0.8 s have passed, unless StopTasks ends the wait first.
    /// </summary>
    private IEnumerator AwaitReveal()
    {
        yield return Wait.Seconds(RevealSeconds);
        _isCanShowNext = true;
    }

    /// <summary>
    /// Starts each animator's first state at the given point: 0 is the beginning, for a normal
    /// reveal, and 1 the end, for a skipped one. Evaluate then applies that pose within the same
    /// call.
    /// </summary>
    private void PlayReveal(float from)
    {
        foreach (var animator in AnimatorList)
        {
            animator.Play(animator.Graph!.States[0].Name, from);
            animator.Evaluate();
        }
    }
}
