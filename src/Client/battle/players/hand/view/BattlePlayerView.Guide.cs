using Arvenhold.Client.Cards;

namespace BattleLogic;

// Introducing drawn cards to a new player.
public partial class BattlePlayerView
{
    private const string GuidedCardsKey = "GuidedCards";
    private const int ShowingsPerCard = 3;

    public SceneObject CardGuideObj = null!;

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
            foreach (var army in ArmyFrameBuffer.GetAllAliveArmies().ToArray())
                army.Controller.HaltForPause();
            ArmyManager.IgnoreTimeScale(true);
        }
        BattleTimeScaleManager.PauseByTag("PAUSE_BY_CardGuide", isPause);
        IsInPause = isPause;
    }

    public void ShowCardGuideInfo(CardIconForBattleCtrl? cardCtrl, bool isActive)
    {
        CardGuideObj.Active = isActive;
        _guideCard = isActive ? cardCtrl : null;
        cardCtrl?.ShowGuideInfo(isActive);
        LogicUtils.HighlightSceneObject(cardCtrl?.SceneObject, isActive);
    }

    public void HideGuide() => ShowCardGuideInfo(_guideCard.OrNull(), isActive: false);

    private void OfferCardGuide(BattlePlayerCtrl player, CardIconForBattleCtrl icon)
    {
        bool isGuided = player.Rules.IsGuideCard && IsPlayable && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId;
        if (!isGuided || BattleFieldController.inst is not { IsFighting: true } || !IsCanShowGuide999(icon.Model!))
            return;
        HideGuide();
        ShowCardGuideInfo(icon, isActive: true);
        Cookie.SetPrivate(GuidedCardsKey, $"{Cookie.GetPrivate(GuidedCardsKey)}{ValueText.Of(icon.Model!.CardId)};");
    }

    private void HandleManualCardsPlayCtrlRequestPlayCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        HideGuide();
        if (IsInPause && card.signType == ArmySignType.Nomal && player.Pid == BattlePlayerManager.inst.MainLocalPlayerId)
            PaustBattleForGudie(false);
    }
}
