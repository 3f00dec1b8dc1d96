using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Collection;

/// <summary>One card as the hand book shows it. The default value is the empty record.</summary>
/// <param name="CardData">A fresh model whose count is the copies owned or, for a piece, the pieces held.</param>
public readonly record struct CardHandBookData(CardBaseModel? CardData, bool IsNew, bool IsPiece)
{
    public static CardHandBookData Parse(CardBaseModel? card, bool isNew, bool isPiece) => new(card, isNew, isPiece);
}
