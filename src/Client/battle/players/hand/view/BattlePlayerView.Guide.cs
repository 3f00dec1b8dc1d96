using Arvenhold.Client.Cards;
using Arvenhold.Client.Progress;

namespace BattleLogic;

// Introducing drawn cards to a new player.
public partial class BattlePlayerView
{
    private const string GuidedCardsKey = "GuidedCards";
    private const int CardGuide = 999, ShowingsPerCard = 3;

    public SceneObject? CardGuideObj;

    private CardIconForBattleCtrl? _guideCard;

    /// <summary>Whether the battle stands still for a card's introduction.</summary>
    public bool IsInPause { get; set; }

    public static bool IsCanShowGuide999(CardBaseModel card) =>
        (Cookie.GetPrivate(GuidedCardsKey) ?? "").Split(';').Count(id => id == ValueText.Of(card.CardId)) < ShowingsPerCard;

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
        cardCtrl?.ShowGuideInfo(isActive);
        LogicUtils.HighlightSceneObject(cardCtrl?.SceneObject, isActive);
    }

    public void HideGuide() => ShowCardGuideInfo(_guideCard.OrNull(), isActive: false);

    private void OfferCardGuide(BattlePlayerCtrl player, CardBaseModel card)
    {
        bool isGuided = player.Rules.IsGuideCard && IsPlayable && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId;
        if (!isGuided || BattleFieldController.inst is not { IsFighting: true } || !IsCanShowGuide999(card))
            return;
        GuideSystem.GetInstance().ShowGuide(CardGuide, 0, null, null, null, isFinishThisStep: false, false);
        Cookie.SetPrivate(GuidedCardsKey, $"{Cookie.GetPrivate(GuidedCardsKey)}{ValueText.Of(card.CardId)};");
    }

    private void HandleManualCardsPlayCtrlRequestPlayCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        HideGuide();
        if (IsInPause && card.signType == ArmySignType.Nomal && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId)
            PaustBattleForGudie(false);
    }
}
