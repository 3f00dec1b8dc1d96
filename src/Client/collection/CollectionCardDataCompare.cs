using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Collection;

/// <summary>The order in which cards are shown: by whole cost, then by id.</summary>
public sealed class CollectionCardDataCompare : Comparer<CardBaseModel>
{
    public override int Compare(CardBaseModel? x, CardBaseModel? y) =>
        ((int?)x?.Cost, x?.CardId).CompareTo(((int?)y?.Cost, y?.CardId));
}
