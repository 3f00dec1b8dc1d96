using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>Why no further copy may go into a deck: a rule forbids it, or all that are owned are in it.</summary>
public enum CardLockType { Limited = 1, UsedUp }

// The check that every copy passes on its way into a deck.
public sealed partial class CorpsSystem
{
    /// <param name="limitNum">The copies that are left outside the deck.</param>
    public delegate void CallBackCannotAddToCorps(int limitNum, string Reson, CardLockType Type);

    public delegate void CallBackCanAddToCorps(int limitNum, int InCorpsCount);

    private int MaxCardNum => SelecetCorpsRuleData?.MaxCardNum ?? LogicUtils.GetMaxCardCountInCorps();

    /// <summary>Whether one more copy may go into the deck. Tells one of the callbacks, and changes nothing.</summary>
    public bool CanAddToCardInCorp(
        CorpsCardModel card, CallBackCannotAddToCorps? ErrCallBack = null, CallBackCanAddToCorps? SuccessCallBack = null)
    {
        int left = GetCardCountInList(StackCards, card) - GetCardCountInList(cardInCurCorps, card);
        var sameCard = GetConnectCardId(card.CM);
        int inDeck = cardInCurCorps.Sum(entry => sameCard.Contains(entry.CM.CardId) ? entry.Count : 0);

        if (BrokenRule(card.CM, inDeck) is { } rule)
            DoErrCallBack(ErrCallBack, left, rule, CardLockType.Limited);
        else if (left < 1)
            DoErrCallBack(ErrCallBack, left, LangDicCorps.uselessTip.value, CardLockType.UsedUp);
        else if (GetCardCountInCorps() >= MaxCardNum)
            DoErrCallBack(ErrCallBack, left, LangDicCorps.corpsFullTip.value, CardLockType.Limited);
        else
        {
            SuccessCallBack?.Invoke(left, inDeck);
            return true;
        }
        return false;
    }

    /// <summary>Every refusal passes here on its way to whoever asked.</summary>
    public void DoErrCallBack(CallBackCannotAddToCorps? ErrCallBack, int limitNum, string Reson, CardLockType Type) =>
        ErrCallBack?.Invoke(limitNum, Reson, Type);

    /// <summary>The ids that count as this card: its own, and those of its other editions.</summary>
    public List<int> GetConnectCardId(CardBaseModel model) =>
    [
        .. model.SameCardId.Split(';', StringSplitOptions.RemoveEmptyEntries)
        .Select(id => RecordReader.ParseInt(id, "same_card")),
        model.CardId,
    ];

    /// <summary>Whether the deck takes cards of that people.</summary>
    public bool TakesRace(CardRace race) =>
        race == CardRace.Neutral || SelectedCorps == null || (SelectedRaceList?.Contains(race) ?? race == SelectedCorps.BaseRace);

    private string? BrokenRule(CardBaseModel card, int inDeck)
    {
        if (!TakesRace(card.Race))
            return LangDicCorps.raceLimitTip.value;
        if (SelecetCorpsRuleData?.SameCardInTypeDic.GetValueOrDefault(card.Type) is { LimitNum: var most } && inDeck >= most)
            return most == 0 ? LangDicCorps.limitZeroCardCountTip.value : LangDicCorps.limitCardCountTip.Format(most);
        if (SelecetCorpsRuleData?.SameCardRarityLimitDataDic.GetValueOrDefault(card.Rarity) is { } rare
            && inDeck >= rare.LimitNum)
            return LangDicCorps.cardRarityInCorpsLimitCountTip.Format(rare.LimitNum);
        return null;
    }
}
