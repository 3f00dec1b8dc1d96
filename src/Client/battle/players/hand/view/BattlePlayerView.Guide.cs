using Arvenhold.Client.Cards;
using Arvenhold.Client.Progress;

namespace BattleLogic;

// The lessons' hints at drawn cards.
public partial class BattlePlayerView
{
    private const string GuidedCardsKey = "GuidedCards";
    private const int ShowingsPerCard = 3;

    /// <summary>A page on one card. For scripts only.</summary>
    public SceneObject? CardGuideObj;
    public Transform? CardGuideShowAnchor;
    public Text? CardGuideName;

    private CardIconForBattleCtrl? _guideCard;

    /// <summary>Whether the battle stands still for a card's guide.</summary>
    public bool IsInPause { get; set; }

    private static GuideSystem Guides => GuideSystem.GetInstance();

    private static string GuidedCards => Cookie.GetPrivate(GuidedCardsKey) ?? "";

    public bool IsCanShowGuide999(CardBaseModel card) =>
        GuidedCards.Split(';').Count(id => id == ValueText.Of(card.CardId)) < ShowingsPerCard;

    /// <summary>
    /// Marching units halt, but all go on breathing. Only scripts begin such a pause; the next card played ends it.
    /// </summary>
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

    public void ShowCardGuideInfo(BattlePlayerCtrl player, CardIconForBattleCtrl? cardCtrl, bool isActive)
    {
        CardGuideObj?.Active = isActive;
        _guideCard = isActive ? cardCtrl : null;
        CardGuideName?.SetText(cardCtrl?.Model!.Name);
        cardCtrl?.ShowGuideInfo(isActive, CardGuideShowAnchor);
        LogicUtils.HighlightSceneObject(cardCtrl?.SceneObject, isActive, order: 2);
    }

    /// <summary>The page's button.</summary>
    public void HideGuide()
    {
        if (_guideCard.OrNull() is not { } shown)
            return;
        NoteGuided(shown.Model!);
        ShowCardGuideInfo(_playerCtrl, shown, isActive: false);
    }

    private static void NoteGuided(CardBaseModel card) =>
        Cookie.SetPrivate(GuidedCardsKey, $"{GuidedCards}{ValueText.Of(card.CardId)};");

    private void GuideDrawnCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        bool isGuided = player.Rules.IsGuideCard && IsPlayable && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId
            && BattleFieldController.inst is { IsFighting: true };
        if (!isGuided || !IsCanShowGuide999(card))
            return;
        Guides.ShowGuide(GuideSystem.CardHintGuide, 0, isFinishThisStep: false, isShowSimpleDialog: true);
        NoteGuided(card);
    }

    /// <summary>A player may give up in the middle of a hint. The battle's end has lifted every pause by now.</summary>
    private void EndCardGuide(BattleResult result, List<ArmyBaseModel> armies, bool siegeEnabled)
    {
        IsInPause = false;
        if (_playerCtrl.Pid == BattlePlayerManager.inst.MainLocalPlayerId && Guides.CurrentGuideId == GuideSystem.CardHintGuide)
            Guides.Exit();
    }

    private void HandleManualCardsPlayCtrlRequestPlayCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (IsInPause && card.signType == ArmySignType.Nomal && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId)
            PaustBattleForGudie(false);
    }
}
