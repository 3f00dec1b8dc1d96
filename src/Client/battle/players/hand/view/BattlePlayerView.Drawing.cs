using Arvenhold.Client.Cards;

namespace BattleLogic;

// The pile, and the cards that travel between it, the hand and the field. HandFlow says when; this only shows it.
public partial class BattlePlayerView
{
    private const float PileScale = 0.6f, FieldScale = 0.3f;
    private const string BombTemplate = "BuildOut/Art/Effect_Q38/ef_zhadan.prefab";

    /// <summary>Where drawn cards wait for room, in the order of drawing. The last place takes all that are left.</summary>
    public Transform[] WaiteAnchors = [];
    public SceneObject nextAnchor = null!, CardAnimationParent = null!;
    public RawImage NextCardBack = null!, NextNextCardBack = null!;

    private readonly List<CardIconForBattleCtrl> _arriving = [];
    private CardIconForBattleCtrl? _nextCard;

    /// <summary>Shows or hides the face of the card that will be drawn next.</summary>
    public void ShowNextCard(BattlePlayerCtrl playerCtrl, bool isShow)
    {
        var next = playerCtrl.NextCard;
        if (!isShow || next == null)
        {
            if (_nextCard == null)
                return;
            _nextCard.CatchesPointer = false;
            _nextCard.ShowBigOne(false);
            ZrAnimFade.ShowFadeOut(_nextCard.SceneObject);
            return;
        }

        _nextCard ??= CardIconForBattleCtrl.Show(next, nextAnchor.Transform, PileScale, playerCtrl);
        _nextCard.CatchesPointer = true;
        _nextCard.RefreshData(next);
        ZrAnimFade.ShowFadeIn(_nextCard.SceneObject);
    }

    /// <summary>Draws a card for the player that is shown, out of turn.</summary>
    public void GetNextCard()
    {
        if (BattleFieldController.inst is { IsFighting: true })
            _playerCtrl.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 1, isGetExtraNextCards: true);
    }

    /// <summary>A drawn card turns over on the pile and slides to its place in the queue; a bomb just rolls there.</summary>
    public void ProcessNextCard(BattlePlayerCtrl player, DrawnCard drawn, int place)
    {
        ShowPile(player);
        var icon = drawn.Card == null ? null : CreateACardAtNextAnchor(player, drawn.Card);
        drawn.Shown = icon?.SceneObject ?? CreateBomb();
        if (drawn.Shown is not { } shown)
            return;

        // The card that will go first lies on top.
        shown.Transform.SetAsFirstSibling();
        shown.Transform.TweenLocalPosition(WaitingPlace(place), HandFlow.FlightSeconds)
            .WithEase(Ease.InOutCubic).WithDelay(icon == null ? 0 : HandFlow.FlipSeconds);
        if (IsPlayable && icon != null)
            HandSounds.Turn();
    }

    public void RefreshWaiteCardsPos(IReadOnlyList<DrawnCard> waiting)
    {
        foreach (var (place, drawn) in waiting.Index())
        {
            if (drawn.Shown == null)
                continue;
            drawn.Shown.Transform.KillTweens();
            drawn.Shown.Transform.TweenLocalPosition(WaitingPlace(place), 0.3f).Unscaled();
        }
    }

    /// <summary>The card flies to the slot after the last one, and takes no input until it has arrived.</summary>
    public void MoveToHandCardArea(BattlePlayerCtrl player, CardIconForBattleCtrl? cardCtrl)
    {
        if (cardCtrl == null)
            return;
        cardCtrl.SetCDMaskActive(false);
        cardCtrl.RefreshData(cardCtrl.Model);
        FlyToHand(player, cardCtrl, HandFlow.FlightSeconds);
    }

    /// <summary>
    /// The card of a unit that goes home rises from its place on the field. Only the picture, like the next one.
    /// </summary>
    public CardIconForBattleCtrl ProcessCardFromBattleToHandCard(CardBaseModel card, Vector3 position)
    {
        var icon = ShowAboveField(card, position);
        FlyToHand(_playerCtrl, icon, HandFlow.ReturnSeconds);
        return icon;
    }

    /// <summary>A flight has ended. The icon stays if its card is in the hand now.</summary>
    public void ReceiveCard(BattlePlayerCtrl player, CardIconForBattleCtrl? icon, bool isDrawn)
    {
        if (icon == null)
            return;

        _arriving.Remove(icon);
        var card = icon.Model!;
        bool isNew = player.HandCards.Contains(card) && !_handCardObjs.Exists(other => other.Model == card);
        if (isNew)
        {
            icon.RefreshData(card);
            ProcessHandCard(icon);
            _handCardObjs.Add(icon);
        }
        else
        {
            icon.Recycle();
        }

        LayOut(player, isDrawn ? 0.15f : 0.05f);
        ShowPile(player);
        if (isNew && isDrawn)
            GuideDrawnCard(player, card);
    }

    public void Burn(CardIconForBattleCtrl? icon)
    {
        icon?.Shatter();
        if (IsPlayable)
            HandSounds.Burn();
    }

    /// <summary>The caller changes the pile.</summary>
    public void ProcessCardFromBattleToStackCard(CardBaseModel card, Vector3 position)
    {
        var icon = ShowAboveField(card, position);
        icon.ScaleTo(PileScale, HandFlow.ReturnSeconds);
        icon.Transform.TweenPosition(nextAnchor.Transform.Position, HandFlow.ReturnSeconds).WithEase(Ease.InOutCubic).Unscaled()
            .OnComplete(() =>
            {
                icon.Recycle();
                ShowPile(_playerCtrl);
            });
    }

    /// <summary>The bomb of an empty pile is lobbed at the player's own crystal.</summary>
    public void ProcessNoNextCard(SceneObject? bomb, ArmyBaseModel? boss)
    {
        if (boss == null)
            ObjectPoolManager.DestroyPooled(bomb);
        else
            bomb.OrNull()?.Get<PileBomb>()!.ThrowAt(boss.Transform.Position);
    }

    private CardIconForBattleCtrl CreateACardAtNextAnchor(BattlePlayerCtrl player, CardBaseModel card)
    {
        var icon = CardIconForBattleCtrl.Show(card, CardAnimationParent.Transform, PileScale, player);
        icon.TurnFaceUp(NextCardBack.Texture, HandFlow.FlipSeconds);
        return icon;
    }

    private SceneObject? CreateBomb()
    {
        var bomb = ZrResourcesHelper.LoadAndInstantiate(BombTemplate, pooled: true, logFail: false);
        bomb?.Transform.SetParent(CardAnimationParent.Transform, keepWorldPlacement: false);
        bomb?.Transform.NormalizeLocal();
        return bomb;
    }

    private Vector3 WaitingPlace(int place) =>
        CardAnimationParent.Transform.PointToLocal(WaiteAnchors[Math.Min(place, WaiteAnchors.Length - 1)].Position);

    private CardIconForBattleCtrl ShowAboveField(CardBaseModel card, Vector3 position)
    {
        var icon = CardIconForBattleCtrl.Show(card, handCardsAnchor.Transform, FieldScale, _playerCtrl);
        icon.CatchesPointer = false;
        icon.Transform.Position = BattleSpace.Covering(position + new Vector3(0, 20, 0));
        return icon;
    }

    private void FlyToHand(BattlePlayerCtrl player, CardIconForBattleCtrl icon, float seconds)
    {
        icon.CatchesPointer = false;
        icon.Transform.KillTweens();
        icon.Transform.SetParent(handCardsAnchor.Transform);
        _arriving.Add(icon);
        LayOut(player);

        icon.SetDragLocalPositionAndRotation(handCardsAnchorPos[^1], CenterfCircle.LocalPosition);
        Move(icon, icon.OriginPos, seconds, Ease.InOutCubic);
        icon.ScaleTo(HandScale, seconds);
        icon.RotateTweener = icon.Transform.TweenLocalRotation(GetQuaternionByPos(handCardsAnchorPos.Count - 1), seconds)
            .Unscaled();
    }

    /// <summary>The upper back marks the pile's place; the lower one goes with the last card.</summary>
    private void ShowPile(BattlePlayerCtrl player)
    {
        NextCardBack.Texture ??=
            ZrResourcesHelper.LoadTextureFromContainer($"ResIcon/Res_256/CardBack_{player.Model.CardBackId}.png");
        NextNextCardBack.Texture = NextCardBack.Texture;
        NextNextCardBack.SceneObject.Active = player.StackCards.Exists(card => !card.IsWaitToHandCards);
    }
}
