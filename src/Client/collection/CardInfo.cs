using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Collection;

/// <summary>A table of card attributes, whole and by side. For scripts only.</summary>
public sealed class CardInfo
{
    public List<CardData> Data = [], RedFactionCards = [], BlueFactionCards = [];
}

/// <summary>For scripts only.</summary>
public sealed record CardIdAndLevel(string CardId, int Level);
