using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// Turns what the player does to the hand into plays: a card is dragged out onto the field or, with the setting for it, chosen by
/// a click and placed by another.
/// </summary>
public sealed partial class ManualCardsPlayCtrl : BaseCardsPlayCtrl
{
    private const float CarriedScale = 0.3f, LeaveSeconds = 0.2f;
    private const float ArrowLength = 50;

    /// <summary>The cards that the player has touched since the last one was lifted.</summary>
    private readonly List<ManuaCardData> _lstData = [];
    private readonly ManualCardPlayHelper _helper = new();

    /// <summary>Nothing counts any more until the next press.</summary>
    private bool _isCancelByOtherSystem = true;

    public delegate void OnRequestPlayCard(BattlePlayerCtrl player, CardBaseModel model);

    /// <summary>Raised before every play by hand.</summary>
    public static event OnRequestPlayCard? RequestPlayCard;

    /// <summary>The card whose previews were moved last.</summary>
    public ManuaCardData? CurMoveData { get; private set; }

    /// <summary>The point of the screen to which they were moved.</summary>
    public Vector2 CurMovePos { get; private set; }

    /// <summary>One is carried, or chosen by a click.</summary>
    public bool IsHoldingCard => _lstData.Exists(data => data.IsShown && (data.IsReadyToPlay || data.CardCtrl.IsLifted));

    private static BattleGridManager? Grid => BattleFieldController.inst?.GridManager;

    private BattlePlayerView? View => _bpCtrl.OrNull()?.View.OrNull();

    public override void Init(BattlePlayerCtrl bpCtrl)
    {
        base.Init(bpCtrl);
        _helper.Init(bpCtrl);
        BattleFieldController.inst?.ManualCardPlayCtrl = this;
    }

    public void ClearManualDatas() => _lstData.Clear();

    /// <summary>Puts the previews where the card would land if it were let go at that point of the screen.</summary>
    /// <param name="needPreModeCreated">Only moves a unit's preview that is already there.</param>
    public void MovePreLoad(ManuaCardData data, Vector2 pressPos, bool needPreModeCreated)
    {
        if (needPreModeCreated && !_helper.HasPreArmy)
            return;
        CurMoveData = data;
        CurMovePos = pressPos;
        var p = GetBornPos(data, pressPos);
        if (p == DataDef.IllegalPos)
            return;

        _helper.SetCardNamePos(data, p);
        if (data.Model.Type != CardType.Skill)
            MovePreArmy(data, p);
        else if (data.SkillInfo is { } spell)
            _helper.SetSelectedTargets(spell, p, _bpCtrl.Faction);
        else
            Log.Error("法术卡技能错误 CardID：" + data.Model.CardId);
        _helper.MoveSkillRangeIndicator(data, p, 0);
    }

    /// <summary>Takes the previews away and gives a card back to the hand.</summary>
    /// <param name="data">None for every card that is carried or chosen.</param>
    /// <param name="isOtherSystem">A drag that is still under way is over, too.</param>
    /// <param name="isBack">Otherwise the pointer keeps the card.</param>
    public void CancelPlayCard(ManuaCardData? data, bool isHideAreaIndicator, bool isOtherSystem, bool isBack)
    {
        _isCancelByOtherSystem = isOtherSystem;
        _helper.HidePreloadAndIndicator(isHideAreaIndicator);
        _helper.DesSelectTargets();
        foreach (var each in data == null ? [.. _lstData] : (ManuaCardData[])[data])
            CancelIt(each, isBack);
    }

    /// <summary>Cancels for the player who changes their mind.</summary>
    /// <returns>Whether a card was held.</returns>
    public bool GiveBack()
    {
        if (!IsHoldingCard)
            return false;
        CancelPlayCard(null, isHideAreaIndicator: true, isOtherSystem: true, isBack: true);
        return true;
    }

    protected override void OnEnabled()
    {
        DragMe.onBeginDragEvent += HandleBeginDrag;
        DragMe.onDragEvent += HandleInDrag;
        DragMe.onEndDragEvent += HandleEndDrag;
        DragMe.onEndDragNotDroped += DoPlayCard;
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
        DragMe.onEndDragNotDroped -= DoPlayCard;
        DragMe.onPointerUp -= HandleOnPointerUp;
        EventTriggerListener.OnFingerClick -= OnPointerClick;
        CardIconForBattleCtrl.onTweening -= OnCardTweening;
        BattleFieldEventController.BattleStop -= HandleBattleFieldCotrollerBattleStop;
    }

    // Its card has been taken from the hand while it was carried.
    protected override void OnUpdate()
    {
        if (CurMoveData is { IsShown: false })
            ProcessPlayFinished();
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            CancelPlayCard(null, isHideAreaIndicator: true, isOtherSystem: false, isBack: true);
    }

    private void HandleBattleFieldCotrollerBattleStop(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabel) =>
        CancelPlayCard(null, isHideAreaIndicator: true, isOtherSystem: false, isBack: true);

    /// <summary>Whether the player may handle cards now.</summary>
    private bool JudgeIsCanOperationCard(PointerEventData eventData) =>
        !_isCancelByOtherSystem && eventData.pointerDrag != null && CanOperationCard();

    private ManuaCardData GetData(CardIconForBattleCtrl ctrl)
    {
        if (_lstData.Find(data => data.IsShown && data.CardCtrl == ctrl) is not { } known)
            _lstData.Add(known = new ManuaCardData(ctrl));
        return known;
    }

    /// <summary>The icon of this player's hand that is on the object.</summary>
    private CardIconForBattleCtrl? IconOn(SceneObject? touched) =>
        touched.OrNull()?.Get<CardIconForBattleCtrl>() is { } icon && View?.HandCardObjs.Contains(icon) == true ? icon : null;

    private Vector3 GetBornPos(ManuaCardData data, Vector2 point)
    {
        var onField = ManualCardPlayHelper.GetRayPosFromFingerToBattle(point);
        return onField == DataDef.IllegalPos || Grid == null
            ? DataDef.IllegalPos
            : Grid.GetLegalBornPos(_bpCtrl, data.Model, data.Skills, onField);
    }

    private void MovePreArmy(ManuaCardData data, Vector3 p)
    {
        // Until its figure stands in for it, the player would see nothing of the card.
        if (!_helper.HasPreArmy)
            ZrAnimFade.ShowFadeOut(data.CardCtrl.SceneObject, duration: LeaveSeconds);
        _helper.SetPreArmyPos(data, p);
        if (data.Model.Type is not (CardType.Hero or CardType.Pawn))
            return;
        _helper.ShowDirectionIndicator(p, ArrowLength, 0);
        _helper.ShowAtkRangeIndicator(true, p, data);
    }

    /// <summary>Whether the card cannot be played there now. The player is told why.</summary>
    private bool Refuses(CardBaseModel card, Vector3 born)
    {
        if (born == DataDef.IllegalPos)
            AlertManager.ShowMini(LangDicBattlefield.cannotPlaceArmy.value);
        else if (!card.IsLimitUsed && !LogicUtils.IsCardMeetConditions(_bpCtrl, card, 1, false))
            AlertManager.ShowBattleTip(LangDicBattlefield.notEnoughCostTip.value, Color.Black, Color.White);
        else if (card.IsLimitUsed || !_bpCtrl.CheckIsCanPlay(card))
            AlertManager.ShowBattleTip(LangDicBattlefield.cardBanedTip.value, Color.Black, Color.White);
        else
            return false;
        HandSounds.Refuse();
        return true;
    }

    private void ReadyToPlay(ManuaCardData data)
    {
        _helper.DestroyPreArmy();
        _helper.DestroyCardName();
        data.IsReadyToPlay = true;
        _bpCtrl.SetSelectedCardCost(_bpCtrl.GetCardRealCost(data.Model, 1));
    }

    /// <summary>The card is paid for now; its units come when the server has passed the play on.</summary>
    private void PlayCard(CardBaseModel card, Vector3 bornPos)
    {
        HandSounds.PutDown();
        Listeners.Each(RequestPlayCard, (_bpCtrl, card), static (listener, play) => listener(play._bpCtrl, play.card));
        _bpCtrl.ProcessHandCardsAfterPlayCard(card, 1);
        BattleNet.RequestPlayCard(_bpCtrl.Pid, card, true, bornPos, null, false);
        _bpCtrl.SetSelectedCardCost(0);
    }

    private void ProcessPlayFinished()
    {
        CurMoveData = null;
        _helper.HidePreloadAndIndicator(isHideAreaIndicator: true);
        _helper.DesSelectTargets();
    }

    private void CancelIt(ManuaCardData data, bool isBack)
    {
        if (data.IsShown)
        {
            var icon = data.CardCtrl;
            icon.DesSelectThisOne(false);
            icon.ShowBigOne(false);
            icon.CloseToGroundImmediate(false, null);
            ZrAnimFade.ShowFadeIn(icon.SceneObject, duration: LeaveSeconds);
            icon.ScaleTo(BattlePlayerView.HandScale, 0);
            if (isBack)
                View?.TakeBack(icon);
        }
        _helper.CancelReadyToPlay(data);
    }
}
