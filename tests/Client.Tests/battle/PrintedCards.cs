namespace Arvenhold.Client.Tests;

/// <summary>What was printed on the running battle's cards when this was made.</summary>
internal sealed class PrintedCards
{
    // Where a card is at the moment is no part of its print.
    private static readonly string[] Whereabouts =
        [nameof(CardBaseModel.IsWaitToHandCards), nameof(CardBaseModel.IsDiscard), nameof(CardBaseModel.IsLimitUsed)];

    private readonly List<(CardBaseModel Card, Dictionary<string, object?> Print)> _cards =
        [.. BattleCardManager.inst.DicAllCards.Values.Select(card => (card, Read(card)))];

    /// <summary>The first card on which something else stands now, and what.</summary>
    public string? FirstChange => (
        from entry in _cards
        let now = Read(entry.Card)
        from line in entry.Print
        where !Equals(line.Value, now[line.Key])
        select $"{entry.Card.Name} ({entry.Card.PrId}): {line.Key} was {line.Value} and is {now[line.Key]}").FirstOrDefault();

    private static Dictionary<string, object?> Read(CardBaseModel card) => PublicFields.Of(card.GetType())
        .Where(field => !field.IsStatic && !Whereabouts.Contains(field.Name))
        .ToDictionary(field => field.Name, field => field.GetValue(card));
}
