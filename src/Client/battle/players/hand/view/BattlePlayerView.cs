using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>One player's cards on screen: the fan of the hand, the pile, and the energy. It mirrors the player's lists.</summary>
public partial class BattlePlayerView : Component
{
    public const float HandScale = 0.78f;

    /// <summary>How far each wing moves out for the player whose hand the screen shows.</summary>
    private const float Widening = 69;

    private static readonly Vector3 _initPos = new(0, -150, 0);

    public SceneObject[] RaceSkillAnchors = [];
    public SceneObject handCardsAnchor = null!;

    /// <summary>A card that is let go in here is not played.</summary>
    public DropMe HandCardArea = null!;

    /// <summary>The middle of the fan's circle and the ends of its arc, beside the hand's anchor.</summary>
    public Transform CenterfCircle = null!, StartPoint = null!, EndPoint = null!;

    /// <summary>The most degrees between two neighbours.</summary>
    public float MaxAngle = 30;

    /// <summary>The ledge that carries all this, and its two ends.</summary>
    public UIRect OperationAreaBG = null!, BGLeft = null!, BGRight = null!;

    /// <summary>What stands on those ends.</summary>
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

    public bool IsInHandArea(Vector2 point) =>
        HandCardArea.responseArea is { } area && area.Rect.ContainsScreenPoint(point, Canvas.CameraOf(area.SceneObject));

    /// <summary>
    /// Spreads so many slots evenly over the arc at the screen's edge or, for the opening, over one in its middle.
    /// </summary>
    public void SetHandCardsPos(int handCardCount, bool isCentralOfcreen)
    {
        var (center, start, end) = (CenterfCircle.LocalPosition, StartPoint.LocalPosition, EndPoint.LocalPosition);
        if (isCentralOfcreen)
        {
            start = new Vector3(start.X - 300, Screen.Height * 0.4f, 0);
            end = new Vector3(end.X + 300, Screen.Height * 0.4f, 0);
        }

        float avAngle = Math.Min((start - center).AngleTo(end - center) / (handCardCount + 1), MaxAngle);
        handCardsAnchorPos.Clear();
        for (int i = 1; i <= handCardCount; i++)
            handCardsAnchorPos.Add(center + Quaternion.Euler(0, 0, -avAngle * i).Rotate(start - center));
    }

    /// <summary>Sends each icon to its slot. One that the pointer carries only learns where that is.</summary>
    public void RefreshPosScaleAndRotation(
        float scale, float duration, bool isMove = true, bool isRotate = true, bool isScale = true)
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
        if (!_isOpening)
            _handCardObjs.ForEach(icon => icon.RefreshCardState(player));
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
        if (IsPlayable)
            icon.SceneObject.GetOrAdd<DragMe>().IsBackToLocalPos = false;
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

        OperationAreaBG.Transform.LocalScale = new Vector3(1.23f, 1, 1);
        foreach (var part in (Transform[])[.. LeftWing, BGLeft.Transform])
            part.LocalPosition -= new Vector3(Widening, 0, 0);
        foreach (var part in (Transform[])[.. RightWing, BGRight.Transform])
            part.LocalPosition += new Vector3(Widening, 0, 0);
        BGLeft.Width = BGRight.Width = 750;
        CenterfCircle.LocalPosition = new Vector3(0, -2200, 0);
        StartPoint.LocalPosition = new Vector3(-520, 0, 0);
        EndPoint.LocalPosition = new Vector3(520, 0, 0);
    }

    /// <summary>Each card leans along its radius.</summary>
    private Quaternion GetQuaternionByPos(int pos)
    {
        var radius = handCardsAnchorPos[pos] - CenterfCircle.LocalPosition;
        return Quaternion.Euler(0, 0, -MathF.Atan2(radius.X, radius.Y) * Maths.RadiansToDegrees);
    }

    /// <summary>Gives the hand a slot for each of its cards and, after those, one for each that is flying in.</summary>
    private void LayOut(BattlePlayerCtrl player, float duration = 0.15f)
    {
        SortIcons(player);
        SetHandCardsPos(_handCardObjs.Count + _arriving.Count, isCentralOfcreen: false);
        StackIcons();
        RefreshPosScaleAndRotation(HandScale, duration);
        RefreshCardsState(player);
    }

    private void SortIcons(BattlePlayerCtrl player) =>
        _handCardObjs.Sort((a, b) => player.HandCards.IndexOf(a.Model!).CompareTo(player.HandCards.IndexOf(b.Model!)));

    /// <summary>Each card lies over its left neighbour.</summary>
    private void StackIcons()
    {
        foreach (var icon in _handCardObjs.Concat(_arriving))
            icon.Transform.SetAsLastSibling();
    }

    private void ReportReady()
    {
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
