using Arvenhold.Client.Cards;
using Arvenhold.Client.Progress;

namespace BattleLogic;

// Introducing drawn cards to a new player.
public partial class BattlePlayerView
{
    private const string GuidedCardsKey = "GuidedCards";
    private const int ShowingsPerCard = 3;

    /// <summary>Whoever has played a card less than so long ago is in the swing of it, and wants to see what it does.</summary>
    private const float SecondsToWatch = 5;

    public SceneObject? CardGuideObj;
    public Transform? CardGuideShowAnchor;
    public Text? CardGuideName;

    /// <summary>Cards that the guide will speak of, in the order of their coming.</summary>
    private readonly List<CardBaseModel> _newCards = [];

    /// <summary>
    /// The ids of those that it has spoken of in this battle. They count once it is won: whoever loses a lesson, or leaves it, gets
    /// the same help again.
    /// </summary>
    private readonly List<string> _guidedCards = [];

    private CardIconForBattleCtrl? _guideCard;
    private QuietMoment? _moment;
    private float _lastPlayed = float.MinValue;

    /// <summary>Whether the battle stands still for a card's introduction, or for a drag that a guide asks for.</summary>
    public bool IsInPause { get; set; }

    /// <summary>What speaks for the drag that is being asked for. The very first has the guide's own words.</summary>
    public string? ReasonForDrag { get; private set; }

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private bool CanPayForAny => _playerCtrl.HandCards.Exists(card => card.Cost <= _playerCtrl.CurrentCostNum);

    private bool IsWatching => Clock.SceneTime < _lastPlayed + SecondsToWatch;

    /// <summary>Nobody is asked for a drag without the energy for one, nor without need.</summary>
    private bool IsDragDue => CanPayForAny && !IsWatching && BattleDragHint.IsHelpNeeded;

    /// <summary>Whether no blow would be held up.</summary>
    private bool IsLull => !IsWatching && !ArmyFrameBuffer.GetAllAliveArmies().Exists(unit => unit.GetAction() == ActionState.Attack);

    private IEnumerable<string> GuidedCards =>
        (Cookie.GetPrivate(GuidedCardsKey) ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Concat(_guidedCards);

    public bool IsCanShowGuide999(CardBaseModel card) => TimesGuided(card) < ShowingsPerCard;

    /// <summary>Marching units halt, but all go on breathing.</summary>
    public void PaustBattleForGudie(bool isPause)
    {
        if (isPause)
        {
            var marching = ArmyFrameBuffer.GetAllAliveArmies().FindAll(army => army.GetAction() == ActionState.Move);
            foreach (var army in marching.Where(army => army.baseAI != null))
            {
                army.SetAction(ActionState.Idle);
                army.baseAI!.ResetAi();
            }
            ArmyManager.inst.IgnoreTimeScale(true);
        }
        BattleTimeScaleManager.inst.PauseByTag("PAUSE_BY_CardGuide", isPause);
        IsInPause = isPause;
    }

    public void ShowCardGuideInfo(CardIconForBattleCtrl? cardCtrl, bool isActive)
    {
        CardGuideObj?.Active = isActive;
        _guideCard = isActive ? cardCtrl : null;
        CardGuideName?.SetText(cardCtrl?.Model!.Name);
        cardCtrl?.ShowGuideInfo(isActive, CardGuideShowAnchor);
        LogicUtils.HighlightSceneObject(cardCtrl?.SceneObject, isActive, order: 2);
    }

    /// <summary>The introduction's button. The battle waits on for the drag, as soon as one is due.</summary>
    public void HideGuide()
    {
        var card = _guideCard.OrNull()?.Model;
        CloseIntroduction();
        if (IsDragDue)
            ShowDragHint();
        else if (card != null)
            _newCards.Insert(0, card);
        if (!Guides.IsInGuide && IsInPause)
            PaustBattleForGudie(false);
    }

    // The introduced card can be dragged at once. Its page then makes way for the field, until the card is put back.
    private void GuideCards()
    {
        if (_guideCard != null)
            CardGuideObj?.Active = BattleFieldController.inst?.ManualCardPlayCtrl.OrNull() is not { IsHoldingCard: true };
        if (_newCards.Count == 0)
            OfferHeldCard();
        foreach (var card in _newCards.ToArray())
            GuideNewCard(card);
    }

    /// <summary>No new card comes to a full hand, so one of those in it has to bring the next hint.</summary>
    private void OfferHeldCard()
    {
        if (_playerCtrl is { Rules.IsGuideCard: true } && _handCardObjs.Count >= _playerCtrl.MaxHandCardsCount
            && _handCardObjs.Find(icon => IsCanShowGuide999(icon.Model!)) is { } held)
            OfferCardGuide(_playerCtrl, held);
    }

    private int TimesGuided(CardBaseModel card) => GuidedCards.Count(id => id == ValueText.Of(card.CardId));

    private void ShowDragHint()
    {
        ReasonForDrag = GuidedCards.Count() > 1 ? BattleDragHint.ForLocalHand()?.FindReason() : null;
        Guides.ShowGuide(GuideSystem.CardHintGuide, 0, isFinishThisStep: false, isShowSimpleDialog: true);
    }

    private void CloseIntroduction()
    {
        if (_guideCard is not null)
            ShowCardGuideInfo(_guideCard.OrNull(), isActive: false);
    }

    /// <summary>The very first card of all is introduced before anybody marches.</summary>
    private void OfferFirstCardGuide()
    {
        if (_handCardObjs is [var first, ..] && !GuidedCards.Any())
            OfferCardGuide(_playerCtrl, first);
    }

    private void OfferCardGuide(BattlePlayerCtrl player, CardIconForBattleCtrl icon)
    {
        if (player.Rules.IsGuideCard && IsPlayable && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId)
            _newCards.Add(icon.Model!);
    }

    /// <summary>
    /// The first card of its kind is introduced, in a lull or with its hint. The next ones only get the hint, and wait in the hand
    /// until it is due. Neither comes into a pause.
    /// </summary>
    private void GuideNewCard(CardBaseModel card)
    {
        if (Guides.IsInGuide || BattleTimeScaleManager.inst.IsPause || BattleFieldController.inst is not { IsFighting: true } field)
            return;

        // Whoever is playing a card just now needs no hint, and must not have it taken away.
        bool isPlaying = field.ManualCardPlayCtrl.OrNull() is { IsHandlingCard: true };
        bool isFirst = TimesGuided(card) == 0 && !LogicOptions.instance.ignoreGuide
            && Guides.DicGuideData?.ContainsKey(GuideSystem.CardHintGuide) == true;
        var icon = _handCardObjs.Find(icon => icon.Model == card);
        if (icon == null || !IsCanShowGuide999(card) || (isPlaying && !isFirst))
        {
            _newCards.Remove(card);
            return;
        }
        if (isPlaying)
            _moment = null;
        if (isPlaying || !(IsDragDue || (isFirst && IsLull)) || !(_moment ??= new QuietMoment(letGo: Clock.SceneTime)).HasCome())
            return;

        _moment = null;
        _newCards.Remove(card);
        _guidedCards.Add(ValueText.Of(card.CardId));
        if (!isFirst)
        {
            ShowDragHint();
            return;
        }
        PaustBattleForGudie(true);
        ShowCardGuideInfo(icon, isActive: true);
    }

    /// <summary>A player may give up in the middle of an introduction. The battle's end has lifted every pause by now.</summary>
    private void EndCardGuide(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabled)
    {
        IsInPause = false;
        _newCards.Clear();
        CloseIntroduction();
        if (result == BattleResult.Victory && _guidedCards.Count > 0)
            Cookie.SetPrivate(GuidedCardsKey, $"{Cookie.GetPrivate(GuidedCardsKey)}{string.Join(';', _guidedCards)};");
        if (_playerCtrl.Pid == BattlePlayerManager.inst.MainLocalPlayerId && Guides.CurrentGuideId == GuideSystem.CardHintGuide)
            Guides.Exit();
    }

    private void HandleManualCardsPlayCtrlRequestPlayCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        CloseIntroduction();
        if (card.signType != ArmySignType.Nomal || player.Pid != BattlePlayerManager.inst.MainLocalPlayerId)
            return;
        (_lastPlayed, _moment) = (Clock.SceneTime, null);
        if (IsInPause)
            PaustBattleForGudie(false);
    }
}
