using Arvenhold.Client.Cards;
using Arvenhold.Client.Progress;

namespace BattleLogic;

// Introducing drawn cards to a new player.
public partial class BattlePlayerView
{
    private const string GuidedCardsKey = "GuidedCards";
    private const int ShowingsPerCard = 3;

    public SceneObject? CardGuideObj;
    public Transform? CardGuideShowAnchor;
    public Text? CardGuideName;

    private CardIconForBattleCtrl? _guideCard;

    /// <summary>Whether the battle stands still for a card's introduction.</summary>
    public bool IsInPause { get; set; }

    private static GuideSystem Guides => GuideSystem.GetInstance();

    public static bool IsCanShowGuide999(CardBaseModel card) => TimesGuided(card) < ShowingsPerCard;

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

    /// <summary>The introduction's button. If the card can be paid, the battle waits until the player has tried it.</summary>
    public void HideGuide()
    {
        bool isPayable = _guideCard.OrNull()?.Model?.Cost <= _playerCtrl.CurrentCostNum;
        CloseIntroduction();
        if (isPayable)
            ShowDragHint();
        if (!Guides.IsInGuide && IsInPause)
            PaustBattleForGudie(false);
    }

    // The introduced card can be dragged at once. Its page then makes way for the field, until the card is put back.
    protected override void OnLateUpdate()
    {
        if (_guideCard != null)
            CardGuideObj?.Active = BattleFieldController.inst?.ManualCardPlayCtrl.OrNull() is not { IsHoldingCard: true };
    }

    private static int TimesGuided(CardBaseModel card) =>
        (Cookie.GetPrivate(GuidedCardsKey) ?? "").Split(';').Count(id => id == ValueText.Of(card.CardId));

    private static void ShowDragHint() =>
        Guides.ShowGuide(GuideSystem.CardHintGuide, 0, isFinishThisStep: false, isShowSimpleDialog: true);

    private void CloseIntroduction()
    {
        if (_guideCard is not null)
            ShowCardGuideInfo(_guideCard.OrNull(), isActive: false);
    }

    /// <summary>The first card of its kind stops the battle and is introduced; the next ones only get the hint.</summary>
    private void OfferCardGuide(BattlePlayerCtrl player, CardIconForBattleCtrl icon)
    {
        var card = icon.Model!;
        bool isGuided = player.Rules.IsGuideCard && IsPlayable && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId;
        if (!isGuided || BattleFieldController.inst is not { IsFighting: true } field || !IsCanShowGuide999(card))
            return;

        // Whoever is playing a card just now needs no telling, and must not have it taken away.
        if (field.ManualCardPlayCtrl.OrNull() is { IsHoldingCard: true } || BattleTimeScaleManager.inst.IsPause)
            return;

        bool isFirst = TimesGuided(card) == 0 && Guides.DicGuideData?.ContainsKey(GuideSystem.CardHintGuide) == true;
        Cookie.SetPrivate(GuidedCardsKey, $"{Cookie.GetPrivate(GuidedCardsKey)}{ValueText.Of(card.CardId)};");
        if (!isFirst || LogicOptions.instance.ignoreGuide)
        {
            ShowDragHint();
            return;
        }

        Guides.Exit();
        PaustBattleForGudie(true);
        ShowCardGuideInfo(icon, isActive: true);
    }

    /// <summary>A player may give up in the middle of an introduction. The battle's end has lifted every pause by now.</summary>
    private void EndCardGuide(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabled)
    {
        IsInPause = false;
        CloseIntroduction();
        if (_playerCtrl.Pid == BattlePlayerManager.inst.MainLocalPlayerId && Guides.CurrentGuideId == GuideSystem.CardHintGuide)
            Guides.Exit();
    }

    private void HandleManualCardsPlayCtrlRequestPlayCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        CloseIntroduction();
        if (IsInPause && card.signType == ArmySignType.Nomal && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId)
            PaustBattleForGudie(false);
    }
}
