using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>One player's cards on screen: the fan of the hand, the pile, and the energy. It mirrors the player's lists.</summary>
public partial class BattlePlayerView : Component
{
    public const float HandScale = 0.84f;

    /// <summary>How far the wings move apart when the area has the screen's width to itself.</summary>
    private const float Widening = 296;

    /// <summary>From card to card where there is room for them side by side.</summary>
    private const float CardStep = 176;

    private static readonly Vector3 _initPos = new(0, -150, 0);

    public SceneObject[] RaceSkillAnchors = [];
    public SceneObject handCardsAnchor = null!;

    /// <summary>A card that is let go in here is not played.</summary>
    public DropMe HandCardArea = null!;

    /// <summary>The middle of the fan's circle and the ends of its arc, beside the hand's anchor.</summary>
    public Transform CenterfCircle = null!, StartPoint = null!, EndPoint = null!;

    /// <summary>The most degrees between two neighbours.</summary>
    public float MaxAngle = 30;

    public UIRect OperationAreaBG = null!;
    public Transform[] LeftWing = [], RightWing = [];

    private readonly List<Vector3> handCardsAnchorPos = [];
    private readonly List<CardIconForBattleCtrl> _handCardObjs = [];
    private BattlePlayerCtrl _playerCtrl = null!;
    private ZrCallBackVoid? _initHandCardsOK;

    /// <summary>In the order of the player's hand.</summary>
    public IReadOnlyList<CardIconForBattleCtrl> HandCardObjs => _handCardObjs;

    /// <summary>Whether this is the hand of the person at the screen, who is playing and not just watching.</summary>
    protected virtual bool IsPlayable => BattleFieldController.inst is not { IsWatched: true };

    public void Init(BattlePlayerCtrl playerCtrl)
    {
        _playerCtrl = playerCtrl;

        // A spectator sees no hands, so there is nothing for the ledge to carry.
        OperationAreaBG.SceneObject.Active = BattleFieldController.inst is not { IsLive: true };
        if (playerCtrl.Pid == BattlePlayerManager.inst.ViewPlayer)
        {
            SetOperationArea();
            BattleMonitor.Show(SceneObject);
        }
        ShowPile(playerCtrl);
        RefreshCostSliderAndCardsState(playerCtrl);
        SetCDSlifer(playerCtrl);
    }

    /// <summary>Works out the slots of the fan, at the screen's edge from end to end or, for the opening, in its middle.</summary>
    /// <param name="beyond">How many more slots follow the last one, in the same steps.</param>
    public void SetHandCardsPos(int handCardCount, bool isCentralOfcreen, int beyond = 0)
    {
        var (center, start, end) = (CenterfCircle.LocalPosition, StartPoint.LocalPosition, EndPoint.LocalPosition);
        if (isCentralOfcreen)
            (start, end) = (new Vector3(start.X - 300, Screen.Height * 0.4f, 0), new Vector3(end.X + 300, Screen.Height * 0.4f, 0));

        float arc = (start - center).AngleTo(end - center);
        float avAngle = isCentralOfcreen
            ? Math.Min(arc / (handCardCount + 1), MaxAngle)
            : Math.Min(arc / Math.Max(handCardCount - 1, 1), CardStep / (start - center).Length() * Maths.RadiansToDegrees);
        float first = (arc - avAngle * (handCardCount - 1)) / 2;
        handCardsAnchorPos.Clear();
        for (int i = 0; i < handCardCount + beyond; i++)
            handCardsAnchorPos.Add(center + Quaternion.Euler(0, 0, -first - avAngle * i).Rotate(start - center));
    }

    /// <summary>Sends each icon to its slot. One that the pointer carries only learns where that is.</summary>
    public void RefreshPosScaleAndRotation(float scale, float duration, bool isMove = true, bool isRotate = true, bool isScale = true)
    {
        for (int i = 0; i < Math.Min(_handCardObjs.Count, handCardsAnchorPos.Count); i++)
        {
            var icon = _handCardObjs[i];
            icon.SetDragLocalPositionAndRotation(handCardsAnchorPos[i], CenterfCircle.LocalPosition);
            if (icon.IsLifted)
                continue;

            if (isMove)
                Move(icon, icon.RestingPos, duration, Ease.OutCirc);
            if (isRotate)
            {
                icon.RotateTweener?.Kill();
                icon.RotateTweener = icon.Transform.TweenLocalRotation(GetQuaternionByPos(i), duration).WithEase(Ease.OutCirc);
            }
            if (isScale)
                icon.ScaleTo(scale, duration);
        }
    }

    /// <summary>Makes icons for the cards of the hand that have none. The first time, that is the opening.</summary>
    /// <param name="callback">Called once, when the first hand is ready for the fight.</param>
    public void CreateAndRefreshHandCards(
        BattlePlayerCtrl player, List<CardBaseModel>? createdModel, bool isFirst, bool isReEnter, ZrCallBackVoid? callback)
    {
        _initHandCardsOK = callback ?? _initHandCardsOK;
        foreach (var card in player.HandCards.Where(card => createdModel?.Contains(card) != true))
        {
            var icon = CardIconForBattleCtrl.Show(card, handCardsAnchor.Transform, HandScale, player);
            icon.Transform.LocalPosition = _initPos;
            ProcessHandCard(icon);
            _handCardObjs.Add(icon);
        }

        if (isFirst && IsPlayable && !isReEnter && !LogicUtils.IsOpenIOSVerifying())
        {
            ShowHandCards(player);
            return;
        }

        LayOut(player);
        if (isFirst)
            ReportReady();
    }

    /// <summary>Catches up with the player's hand. <paramref name="nextCard"/> is not used.</summary>
    public void RefreshHandCardsAndNextCard(BattlePlayerCtrl player, CardBaseModel? nextCard, bool clearAll, bool isFirst)
    {
        // The opening keeps its own layout, and catches up when it ends.
        if (_isOpening || BattleFieldController.inst is { IsLive: true })
            return;

        foreach (var icon in _handCardObjs.Where(icon => clearAll || !player.HandCards.Contains(icon.Model!)).ToArray())
        {
            _handCardObjs.Remove(icon);
            DestroyCard(icon);
        }
        ShowPile(player);
        CreateAndRefreshHandCards(player, _handCardObjs.ConvertAll(icon => icon.Model!), isFirst, isReEnter: false, null);
    }

    /// <summary>Draws that card again, after a change of its price.</summary>
    public void RefreshCardsData(BattlePlayerCtrl palyer, string cardPrid)
    {
        foreach (var icon in _handCardObjs.Where(icon => icon.Model!.PrId == cardPrid))
            icon.RefreshData(icon.Model);
    }

    public void RefreshCardsState(BattlePlayerCtrl player)
    {
        if (_isOpening)
            return;
        foreach (var icon in _handCardObjs)
            icon.RefreshCardState(player);
    }

    /// <summary>The icon under a press takes the place and the card of another one, which is the card that was meant.</summary>
    public void ExchangeCardPos(BattlePlayerCtrl playCtrl, CardIconForBattleCtrl first, CardIconForBattleCtrl second)
    {
        var (at, other) = (_handCardObjs.IndexOf(first), _handCardObjs.IndexOf(second));
        if (at == other || at < 0 || other < 0)
            return;

        _handCardObjs[at] = second;
        _handCardObjs[other] = first;
        foreach (var (icon, card) in new[] { (first, second.Model!), (second, first.Model!) })
        {
            icon.ShowBigOne(false);
            icon.DeselectedTween(throwEvent: false);
            icon.RefreshData(card);
            Name(icon);
        }
        StackIcons();
        RefreshCardsState(playCtrl);
        RefreshPosScaleAndRotation(HandScale, 0, isScale: false);
    }

    /// <summary>A card that was lifted out flies back to its slot.</summary>
    public void TakeBack(CardIconForBattleCtrl icon)
    {
        if (!_handCardObjs.Contains(icon))
            return;
        icon.IsLifted = false;
        icon.Transform.SetParent(handCardsAnchor.Transform);
        StackIcons();
        RefreshPosScaleAndRotation(HandScale, 0.15f);
    }

    /// <summary>Sends an effect of the field toward the hand.</summary>
    public void Effect2HandCard(SceneObject obj) => Effect2TargetPosition(obj, BattleSpace.PointOf(handCardsAnchor.Transform), 1);

    public void Effect2TargetPosition(SceneObject obj, Vector3 targetPosition, float time) =>
        obj.Transform.TweenPosition(targetPosition, time);

    /// <summary>Makes an icon one of the hand's.</summary>
    protected virtual void ProcessHandCard(CardIconForBattleCtrl icon)
    {
        Name(icon);
        icon.SelectTweenMode = SelectTweenMode.MoveY;
        icon.OriginScale = HandScale;
        icon.CatchesPointer = true;
        icon.IsComing = false;
        if (IsPlayable)
            icon.SceneObject.GetOrAdd<DragMe>().IsBackToLocalPos = false;
    }

    protected override void OnLateUpdate()
    {
        if (WantsOtherPlaces && !IsPointerAtHand)
            LayOut(_playerCtrl);
        GuideCards();
    }

    protected override void OnEnabled()
    {
        ManualCardsPlayCtrl.RequestPlayCard += HandleManualCardsPlayCtrlRequestPlayCard;
        BattleFieldEventController.BattleStop += EndCardGuide;
    }

    protected override void OnDisabled()
    {
        ManualCardsPlayCtrl.RequestPlayCard -= HandleManualCardsPlayCtrlRequestPlayCard;
        BattleFieldEventController.BattleStop -= EndCardGuide;
    }

    // A lifted icon is not below the view.
    protected override void OnDestroyed()
    {
        foreach (var icon in _handCardObjs)
            icon.OrNull()?.SceneObject.Destroy();
        _handCardObjs.Clear();
    }

    private static void Name(CardIconForBattleCtrl icon) => icon.SceneObject.Name = "Card_" + ValueText.Of(icon.Model!.CardId);

    private static void Move(CardIconForBattleCtrl icon, Vector3 to, float duration, Ease ease)
    {
        icon.MoveTweener?.Kill();
        icon.MoveTweener = icon.Transform.TweenLocalPosition(to, duration).WithEase(ease).Unscaled();
    }

    private void SetOperationArea()
    {
        if (!IsPlayable)
            return;

        OperationAreaBG.Width = Screen.Width;
        foreach (var part in LeftWing)
            part.LocalPosition -= new Vector3(Widening, 0, 0);
        foreach (var part in RightWing)
            part.LocalPosition += new Vector3(Widening, 0, 0);
        CenterfCircle.LocalPosition = new Vector3(0, -5200, 0);
        StartPoint.LocalPosition = new Vector3(-520, 21, 0);
        EndPoint.LocalPosition = new Vector3(520, 21, 0);
    }

    /// <summary>Each card leans along its radius.</summary>
    private Quaternion GetQuaternionByPos(int pos)
    {
        var radius = handCardsAnchorPos[pos] - CenterfCircle.LocalPosition;
        return Quaternion.Euler(0, 0, -MathF.Atan2(radius.X, radius.Y) * Maths.RadiansToDegrees);
    }

    /// <summary>Cards that are flying in have their slots already.</summary>
    private void LayOut(BattlePlayerCtrl player, float duration = 0.15f)
    {
        SortIcons(player);
        SetPlaces(player);
        StackIcons();
        RefreshPosScaleAndRotation(HandScale, duration);
        RefreshCardsState(player);
    }

    private void SortIcons(BattlePlayerCtrl player) =>
        _handCardObjs.Sort((a, b) => player.HandCards.IndexOf(a.Model!).CompareTo(player.HandCards.IndexOf(b.Model!)));

    /// <summary>Each card lies over its left neighbour.</summary>
    private void StackIcons()
    {
        foreach (var icon in _handCardObjs.Concat(_arriving).OrderBy(icon => Array.IndexOf(_places, icon.Model)))
            icon.Transform.SetAsLastSibling();
    }

    private void ReportReady()
    {
        OfferFirstCardGuide();
        (var ready, _initHandCardsOK) = (_initHandCardsOK, null);
        ready?.Invoke();
    }

    /// <summary>A discarded card is thrown out and breaks, a spell breaks where it is, and a unit's card just goes.</summary>
    private void DestroyCard(CardIconForBattleCtrl icon)
    {
        var card = icon.Model!;
        icon.ShowBigOne(false);
        if (card.IsDiscard)
        {
            card.IsDiscard = icon.CatchesPointer = false;
            icon.SelectTweenMode = SelectTweenMode.None;
            icon.Transform.KillTweens();
            var from = icon.Transform.LocalPosition;
            Move(icon, from + (from - CenterfCircle.LocalPosition).Normalized * 300, 0.5f, Ease.OutQuad);
            icon.MoveTweener!.OnComplete(() => Burn(icon));
        }
        else if (card.Type == CardType.Skill)
        {
            icon.Shatter();
        }
        else
        {
            icon.Recycle();
        }
    }
}
