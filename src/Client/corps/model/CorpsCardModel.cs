using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>Where a card is shown.</summary>
public enum CorpsType
{
    None, Neutral, Default, Construction, ConstructionRand, Mall, BanCard, CorpsScene, CorpsSceneInHead, RecommendCorp,
    PlayerInfoSceneCorp, CorpSceneInCorp, ConstructionMainSceneCorp, StageBattleCorp, SageBookHandBook, PreviewAward,
    WonderfulReport, KnockoutGame, ShareCorps,
}

/// <summary>One entry of a deck or of a list of cards.</summary>
public sealed class CorpsCardModel
{
    public CardBaseModel CM = null!;
    public int Count;

    /// <summary>The player does not own the card.</summary>
    public bool DotHave;
    public CorpsType CorpsType;

    public void Init(CardBaseModel card)
    {
        CM = card;
        Count = card.Count;
    }
}
