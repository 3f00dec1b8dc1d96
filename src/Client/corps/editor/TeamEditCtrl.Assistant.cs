using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;

namespace Arvenhold.Client.Corps;

// The helper: while it is on, the stack's strip shows three suggestions in place of the owned cards.
public partial class TeamEditCtrl
{
    public Text TxtCardAssistant = null!, TipsForAssistant = null!;
    public SceneObject InfoForCardAssistant = null!;

    /// <summary>Rests while the deck is full, as it has nothing to suggest then.</summary>
    public Button BtnAssistant = null!;

    /// <summary>The card that the player lacks, and for which the next drop stands in.</summary>
    private CorpsCardModel? _replaceDotHaveCard;

    public bool InCardAssitanting { get; private set; }

    public void OnAssistantClick()
    {
        if (InCardAssitanting)
            HideAssistant();
        else if (IsLoaded && MissingCards > 0)
            ShowAssistant();
    }

    public void HideAssistant()
    {
        if (!InCardAssitanting)
            return;
        EndAssistant();
        RefreshStackCards(isNewStack: false);
        showCorpsInfo(NeedShowCorpsCards: true);
    }

    public void OnCardClick(SceneObject clickItem)
    {
        if (InCardChanging || clickItem.Get<CardIconForUICtrl>() is not { CorpsCardModel: { } entry } icon)
            return;
        if (IsInStack(icon))
            CardsInfoDataManager.GetInstance().SetCardsData(HeadcardList.CardList.ConvertAll(each => each.CM));
        if (!IsInDeck(icon))
            return;

        CardsInfoDataManager.GetInstance().SetCardsData(CorpsCards!.ConvertAll(each => each.CM));
        if (!entry.DotHave || entry == _replaceDotHaveCard)
            HideAssistant();
        else if (IsLoaded)
            ShowReplaceAssistant(entry);
    }

    public void ShowReplaceAssistant(CorpsCardModel lacking)
    {
        if (Suggest(Corps.GetCardListForRepalceCard(lacking), LangDicTeamEdit.assistantReplaceCardTip))
            _replaceDotHaveCard = lacking;
    }

    /// <summary>The advice follows the running sums of the buckets.</summary>
    public void ShowAssistant() => Suggest(Corps.getCardListForAssistant(), Corps.GetCardCountInCorps() switch
    {
        < 10 => LangDicTeamEdit.assistantLowCostTip,
        < 18 => LangDicTeamEdit.assistantNormalCostTip,
        < 23 => LangDicTeamEdit.assistantHighCostTip,
        _ => LangDicTeamEdit.assistantExtraCardTip,
    });

    /// <returns>False when there is nothing to suggest.</returns>
    private bool Suggest(List<CorpsCardModel>? cards, ZrLanguageKey<LangDicTeamEdit> advice)
    {
        if (cards is not { Count: > 0 })
        {
            AlertManager.ShowMini(LangDicTeamEdit.corpsCardNoneTip.value);
            HideAssistant();
            return false;
        }

        SetAssisting(true);
        TipsForAssistant.SetText(advice);
        ShowInStack(cards);
        return true;
    }

    private void EndAssistant()
    {
        _replaceDotHaveCard = null;
        SetAssisting(false);
    }

    private void SetAssisting(bool isOn)
    {
        InfoForCardAssistant.Active = InCardAssitanting = isOn;
        BtnTemplate.Active = FilterCtrl.SceneObject.Active = !isOn;
        ShowSaveButton();
        TipsInfo.Active = !isOn && MissingCards > 0;
        TxtCardAssistant.SetText(isOn ? LangDicTeamEdit.btnCancel : LangDicTeamEdit.cardAssistant);
    }
}
