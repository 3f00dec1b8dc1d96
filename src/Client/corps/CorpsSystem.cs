using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>The cards that the player owns, and the deck that is being edited.</summary>
public sealed class CorpsSystem
{
    private CorpsSystem() { }

    public delegate void CallBackCannotAddToCorps(int limitNum, string reason, CardLockType type);

    public delegate void CallBackCanAddToCorps(int limitNum, int InCorpsCount);

    public List<CardBaseModel> OwnedCards { get; } = [];

    /// <summary>What has been made since the owned cards were loaded.</summary>
    public List<CardBaseModel> NewlyAddedCards { get; } = [];

    /// <summary>The owned cards that may go into the deck, each with all its copies.</summary>
    public List<CorpsCardModel> StackCards { get; } = [];

    public List<CorpsCardModel> cardInCurCorps { get; } = [];

    public static CorpsSystem GetInstance() => World.Single<CorpsSystem>();

    public void addToOwnedAndSub(CardBaseModel card)
    {
        NewlyAddedCards.Add(card);
        if (OwnedCards.Find(owned => owned.CardId == card.CardId) is { } known)
            known.Count += card.Count;
        else
            OwnedCards.Add(card);
    }

    /// <summary>Whether one more copy may go into the deck. Tells one of the callbacks, and changes nothing.</summary>
    public bool CanAddToCardInCorp(CorpsCardModel card, CallBackCannotAddToCorps? ErrCallBack,
        CallBackCanAddToCorps? SuccessCallBack)
    {
        int inDeck = CopiesIn(cardInCurCorps), left = CopiesIn(StackCards) - inDeck;
        if (left < 1)
            return Refuse(LangDicCorps.uselessTip.value, CardLockType.UsedUp);
        if (cardInCurCorps.Sum(entry => entry.Count) >= LogicUtils.GetMaxCardCountInCorps())
            return Refuse(LangDicCorps.corpsFullTip.value, CardLockType.Limited);
        SuccessCallBack?.Invoke(left, inDeck);
        return true;

        int CopiesIn(List<CorpsCardModel> entries) => entries.Find(entry => entry.CM.CardId == card.CM.CardId)?.Count ?? 0;

        bool Refuse(string reason, CardLockType type)
        {
            ErrCallBack?.Invoke(left, reason, type);
            return false;
        }
    }
}

/// <summary>Why no further copy may go into a deck: a rule forbids it, or all that are owned are in it.</summary>
public enum CardLockType { Limited = 1, UsedUp }
