using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Corps;

/// <summary>Why no further copy may go into a deck: a rule forbids it, or all that are owned are in it.</summary>
public enum CardLockType { Limited = 1, UsedUp }

/// <summary>The deck that is being edited, and what it may hold. Its editor gives it to <see cref="CorpsSystem"/>.</summary>
public sealed class DeckInWork
{
    /// <summary>Its cards are those that the player owns. Only they count, and only they are saved.</summary>
    public CorpsModel Model = new(0, 0);

    public CorpsRuleData? Rule;

    /// <summary>Null unless it is a deck of several peoples.</summary>
    public List<CardRace>? Races;

    /// <summary>The owned cards that may go into it, each with all its copies.</summary>
    public List<CorpsCardModel> Stack = [];

    /// <summary>The deck as an editor shows it, with the cards that the player lacks. Null until it is loaded.</summary>
    public List<CorpsCardModel>? Entries { get; private set; }

    public int MaxCardNum => Rule?.MaxCardNum ?? LogicUtils.GetMaxCardCountInCorps();

    public bool TakesRace(CardRace race) => race == CardRace.Neutral || (Races?.Contains(race) ?? race == Model.BaseRace);

    /// <summary>What keeps one more copy of a card out of the deck. Null when it may go in.</summary>
    /// <param name="left">Its copies outside the deck.</param>
    /// <param name="inDeck">Its copies in the deck, of all editions.</param>
    public (string Reason, CardLockType Type)? WhyNot(CardBaseModel card, int left, int inDeck)
    {
        if (!TakesRace(card.Race))
            return (LangDicCorps.raceLimitTip.value, CardLockType.Limited);
        if (Rule?.SameCardInTypeDic.GetValueOrDefault(card.Type) is { LimitNum: 0 })
            return (LangDicCorps.limitZeroCardCountTip.value, CardLockType.Limited);
        if (Rule?.SameCardInTypeDic.GetValueOrDefault(card.Type) is { LimitNum: var most } && inDeck >= most)
            return (LangDicCorps.limitCardCountTip.Format(most), CardLockType.Limited);
        if (Rule?.SameCardRarityLimitDataDic.GetValueOrDefault(card.Rarity) is { LimitNum: var rare } && inDeck >= rare)
            return (LangDicCorps.cardRarityInCorpsLimitCountTip.Format(rare), CardLockType.Limited);
        if (left < 1)
            return (LangDicCorps.uselessTip.value, CardLockType.UsedUp);
        if (Model.Cards.Sum(entry => entry.Count) >= MaxCardNum)
            return (LangDicCorps.corpsFullTip.value, CardLockType.Limited);
        return null;
    }

    /// <summary>Makes these entries the deck, in the order of their costs.</summary>
    public void Lay(List<CorpsCardModel> entries)
    {
        // A debug switch deals the cards in the deck's order, which must then be the player's own.
        Entries = BattleOptions.instance.NoRandHandCard ? [.. entries] : [.. entries.OrderBy(entry => entry.CM.Cost)];
        Model.Cards = Entries.FindAll(entry => !entry.DotHave);
        Model.StatisticCardType();
    }

    /// <returns>The entry that has the new copy.</returns>
    public CorpsCardModel AddCopy(CorpsCardModel card)
    {
        var entry = Model.Cards.Find(owned => owned.CM.PrId == card.CM.PrId) ?? new CorpsCardModel { CM = card.CM };
        if (entry.Count++ == 0)
            Entries!.Insert(BattleOptions.instance.NoRandHandCard ? 0 : Entries.Count, entry);
        Lay(Entries!);
        return entry;
    }

    public void TakeCopy(CorpsCardModel entry)
    {
        if (--entry.Count == 0)
            Entries!.Remove(entry);
        Lay(Entries!);
    }
}
