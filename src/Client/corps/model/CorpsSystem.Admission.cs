using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// The check that every copy passes on its way into a deck.
public sealed partial class CorpsSystem
{
    /// <param name="limitNum">The copies that are left outside the deck.</param>
    public delegate void CallBackCannotAddToCorps(int limitNum, string Reson, CardLockType Type);

    public delegate void CallBackCanAddToCorps(int limitNum, int InCorpsCount);

    /// <summary>Whether one more copy may go into the deck. Tells one of the callbacks, and changes nothing.</summary>
    public bool CanAddToCardInCorp(
        CorpsCardModel card, CallBackCannotAddToCorps? ErrCallBack = null, CallBackCanAddToCorps? SuccessCallBack = null)
    {
        int left = GetCardCountInList(StackCards, card) - GetCardCountInList(cardInCurCorps, card);
        var sameCard = GetConnectCardId(card.CM);
        int inDeck = cardInCurCorps.Sum(entry => sameCard.Contains(entry.CM.CardId) ? entry.Count : 0);

        if (Deck.WhyNot(card.CM, left, inDeck) is { } refusal)
        {
            DoErrCallBack(ErrCallBack, left, refusal.Reason, refusal.Type);
            return false;
        }
        SuccessCallBack?.Invoke(left, inDeck);
        return true;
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
}
