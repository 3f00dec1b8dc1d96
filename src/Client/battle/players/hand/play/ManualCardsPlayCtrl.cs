using Arvenhold.Client.Cards;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// Turns what the player does to the hand into plays. One card at a time is held: lifted by a drag, or chosen by a click.
/// </summary>
public sealed partial class ManualCardsPlayCtrl : BaseCardsPlayCtrl
{
    private const float GroundSeconds = 1.5f;

    private ManualCardPlayHelper _helper = null!;
    private ManuaCardData? _held;

    public delegate void OnRequestPlayCard(BattlePlayerCtrl player, CardBaseModel model);

    /// <summary>Raised before every play by hand.</summary>
    public static event OnRequestPlayCard? RequestPlayCard;

    /// <summary>The card whose previews are on the field.</summary>
    public ManuaCardData? CurMoveData { get; private set; }

    /// <summary>The point of the screen that they follow.</summary>
    public Vector2 CurMovePos { get; private set; }

    public bool IsHoldingCard => _held != null;

    /// <summary>Holding it, or about to lift it.</summary>
    public bool IsHandlingCard => IsHoldingCard || _isPulling;

    /// <summary>A guide's step may ask for just that card.</summary>
    private static bool IsFieldCovered => ZrBaseDialog.IsAnyOpen && !GuideSystem.GetInstance().IsInGuide;

    private static BattleGridManager? Grid => BattleFieldController.inst?.GridManager;

    private BattlePlayerView? View => _bpCtrl.OrNull()?.View.OrNull();

    public override void Init(BattlePlayerCtrl bpCtrl)
    {
        base.Init(bpCtrl);
        _helper = new ManualCardPlayHelper(bpCtrl);
        BattleFieldController.inst?.ManualCardPlayCtrl = this;
    }

    /// <summary>Puts the previews where the card would land if it were let go at that point of the screen, or says that it cannot.</summary>
    /// <param name="needPreModeCreated">Only moves a unit's preview that is already there.</param>
    public void MovePreLoad(ManuaCardData data, Vector2 pressPos, bool needPreModeCreated)
    {
        if (needPreModeCreated && !_helper.HasPreArmy)
            return;
        (CurMoveData, CurMovePos) = (data, pressPos);
        var place = PlaceFor(data, pressPos);
        if (place != DataDef.IllegalPos)
            _helper.Show(data, place);
        else
            _helper.ShowRefusal(data, pressPos);
    }

    /// <summary>Takes the previews away and gives the held card back. A drag that is still under way is over.</summary>
    public void CancelPlayCard(bool isHideAreaIndicator = true)
    {
        _isPulling = false;
        if (LetGo(isHideAreaIndicator) is not { IsShown: true, CardCtrl: var icon })
            return;
        icon.SceneObject.Get<DragMe>()?.isCanDragMe = false;
        icon.DesSelectThisOne(false);
        ZrAnimFade.ShowFadeIn(icon.SceneObject, duration: 0.2f);
        View?.TakeBack(icon);
    }

    /// <summary>Cancels for the player who changes their mind.</summary>
    /// <returns>Whether a card was held.</returns>
    public bool GiveBack()
    {
        if (!IsHoldingCard)
            return false;
        CancelPlayCard();
        return true;
    }

    protected override void OnEnabled()
    {
        DragMe.onBeginDragEvent += HandleBeginDrag;
        DragMe.onDragEvent += HandleInDrag;
        DragMe.onEndDragEvent += HandleEndDrag;
        DragMe.onPointerUp += HandleOnPointerUp;
        EventTriggerListener.OnFingerClick += OnPointerClick;
        CardIconForBattleCtrl.onTweening += OnCardTweening;
        BattleFieldEventController.BattleStop += HandleBattleFieldCotrollerBattleStop;
    }

    protected override void OnDisabled()
    {
        DragMe.onBeginDragEvent -= HandleBeginDrag;
        DragMe.onDragEvent -= HandleInDrag;
        DragMe.onEndDragEvent -= HandleEndDrag;
        DragMe.onPointerUp -= HandleOnPointerUp;
        EventTriggerListener.OnFingerClick -= OnPointerClick;
        CardIconForBattleCtrl.onTweening -= OnCardTweening;
        BattleFieldEventController.BattleStop -= HandleBattleFieldCotrollerBattleStop;
        if (View != null)
            CancelPlayCard();
    }

    // Even under a resting pointer the camera moves, and units walk into a spell's reach.
    protected override void OnUpdate()
    {
        if (_held == null)
            return;
        bool isCovered = IsFieldCovered, isTalk = isCovered && PVEStoryCtrl.Current != null;
        if (!_held.IsShown || !_bpCtrl.HandCards.Contains(_held.Model) || (isCovered && !isTalk))
            CancelPlayCard();
        else if (isTalk)
            RestDuringTalk();
        else
            Follow(_held, Mouse.Position);
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            CancelPlayCard();
    }

    private void HandleBattleFieldCotrollerBattleStop(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabel) =>
        CancelPlayCard();

    /// <summary>The icon of this player's hand that is on the object.</summary>
    private CardIconForBattleCtrl? IconOn(SceneObject? touched) =>
        touched.OrNull()?.Get<CardIconForBattleCtrl>() is { } icon && View?.HandCardObjs.Contains(icon) == true ? icon : null;

    private bool IsInHandArea(Vector2 point) => View?.IsInHandArea(point) == true;

    private Vector3 PlaceFor(ManuaCardData data, Vector2 point)
    {
        var onField = ManualCardPlayHelper.GetRayPosFromFingerToBattle(point);
        return onField == DataDef.IllegalPos || Grid == null
            ? DataDef.IllegalPos
            : Grid.GetLegalBornPos(_bpCtrl, data.Model, data.Skills, onField);
    }

    /// <summary>The cells light up, and the bar shows what the card would leave.</summary>
    private ManuaCardData Hold(CardIconForBattleCtrl icon)
    {
        _held = new ManuaCardData(icon);
        Grid?.ShowAreaIndiator(_bpCtrl, isShow: true, _held, isBuff: false);
        _bpCtrl.SetSelectedCardCost(_bpCtrl.GetCardRealCost(_held.Model, 1));
        HandSounds.Lift();
        return _held;
    }

    private ManuaCardData? LetGo(bool isHideAreaIndicator)
    {
        if (_held is not { } held)
            return null;
        _held = CurMoveData = null;
        _helper.HidePreloadAndIndicator(isHideAreaIndicator);
        _bpCtrl.SetSelectedCardCost(0);
        return held;
    }

    /// <summary>Over the field the previews stand in for the card; over the hand it is a card again.</summary>
    private void Follow(ManuaCardData held, Vector2 point)
    {
        bool isOverField = !IsInHandArea(point);
        if (isOverField)
        {
            MovePreLoad(held, point, needPreModeCreated: false);
        }
        else if (CurMoveData != null)
        {
            CurMoveData = null;
            _helper.HidePreloadAndIndicator(isHideAreaIndicator: true);
            Grid?.ShowAreaIndiator(_bpCtrl, isShow: true, held, isBuff: false);
        }

        if (held.CardCtrl.IsLifted && (isOverField, _helper.HasPreArmy) != _carried)
            ShowCarried(held, isOverField);
    }

    /// <summary>A card that was chosen by a click is still chosen when people have talked.</summary>
    private void RestDuringTalk()
    {
        if (CurMoveData == null)
            return;
        CurMoveData = null;
        _helper.HidePreloadAndIndicator(isHideAreaIndicator: false);
    }

    /// <summary>Plays the card there, or says why not.</summary>
    /// <returns>Whether it has been played.</returns>
    private bool DoPlayCard(ManuaCardData data, Vector2 point)
    {
        var place = PlaceFor(data, point);
        if (place == DataDef.IllegalPos)
        {
            AlertManager.ShowMini(LangDicBattlefield.cannotPlaceArmy.value);
            StartTask(ShowGround());
        }
        else if (!Refuses(data.Model))
        {
            LetGo(isHideAreaIndicator: true);
            PlayCard(data.CardCtrl, place);
            return true;
        }

        HandSounds.Refuse();
        return false;
    }

    /// <summary>Whoever lets a card go where it cannot be put sees for a moment where it can.</summary>
    private IEnumerator ShowGround()
    {
        // First the card is given back, which puts the cells out.
        yield return null;
        Grid?.ShowGridAreaIndiator(_bpCtrl, isShow: true);
        yield return Wait.Seconds(GroundSeconds);
        Grid?.ReShowAreaIndiator(_bpCtrl);
    }

    private string? WhyBanned(CardBaseModel card) =>
        card.IsLimitUsed ? LangDicBattlefield.cardBanedTip.value : _bpCtrl.WhyBanned(card);

    private bool IsTooDear(CardBaseModel card) => !card.IsLimitUsed && !LogicUtils.IsCardMeetConditions(_bpCtrl, card, 1, false);

    /// <summary>Whether the card cannot be played anywhere now. The player is told why.</summary>
    private bool Refuses(CardBaseModel card)
    {
        string? reason = IsTooDear(card) ? LangDicBattlefield.notEnoughCostTip.value : WhyBanned(card);
        if (reason == null)
            return false;
        AlertManager.ShowBattleTip(reason, Color.Black, Color.White);
        return true;
    }

    /// <summary>The card is paid for now; its units come when the server has passed the play on.</summary>
    private void PlayCard(CardIconForBattleCtrl icon, Vector3 bornPos)
    {
        var card = icon.Model!;
        icon.Transform.KillTweens();
        icon.Transform.Position = BattleSpace.Covering(bornPos);
        icon.Transform.LocalScale = new Vector3(CarriedScale);
        icon.IsLifted = true;
        icon.SceneObject.Get<DragMe>()!.isCanDragMe = false;
        HandSounds.PutDown();

        Listeners.Each(RequestPlayCard, (_bpCtrl, card), static (listener, play) => listener(play._bpCtrl, play.card));
        _bpCtrl.ProcessHandCardsAfterPlayCard(card, 1);
        BattleNet.RequestPlayCard(_bpCtrl.Pid, card, true, bornPos, null, false);
    }
}
