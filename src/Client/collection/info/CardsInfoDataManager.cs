using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>The cards that the information screen pages through, and the details it has fetched, until it closes.</summary>
public sealed class CardsInfoDataManager
{
    /// <summary>A new one for each time that the screen is open, so that nobody reads a reply that comes after its end.</summary>
    private Dictionary<int, MessageMap> _details = [];
    private List<CardBaseModel> _currentCards = [];

    private CardsInfoDataManager() { }

    public static CardsInfoDataManager GetInstance() => GameSession.Single<CardsInfoDataManager>();

    public void SetCardsData(List<CardBaseModel> data) => _currentCards = [.. data];

    public List<CardBaseModel> GetCurrentCards() => _currentCards;

    /// <summary>-1 for a card that is not among the current ones.</summary>
    public int GetCardIdx(int cardId) => _currentCards.FindIndex(card => card.CardId == cardId);

    /// <summary>Calls back at once for a known card, and never after a failure.</summary>
    /// <param name="finishCallBack">Gets a map of "cardInfo" and "skill", the card's <see cref="SkillInfo"/> list.</param>
    public void GetCardDetail(int cardId, ZrCallBackobject finishCallBack)
    {
        var details = _details;
        if (details.TryGetValue(cardId, out var known))
        {
            finishCallBack(known);
            return;
        }

        CardDataManager.GetInstence().GetDetailsWithoutPlayer(ValueText.Of(cardId), (cards, skills) =>
        {
            if (cards is [var card, ..] && card.CardId == cardId)
            {
                details[cardId] = new() { ["cardInfo"] = card, ["skill"] = InOrderOf(card, skills) };
                finishCallBack(details[cardId]);
            }
            else
            {
                Fail("the reply does not hold this card");
            }
        }, Fail);

        void Fail(string error) => Log.Error($"cardid:{cardId},err:{error}");
    }

    public void Clear()
    {
        _currentCards.Clear();
        _details = [];
    }

    private static List<SkillInfo> InOrderOf(CardBaseModel card, List<SkillInfo> skills) =>
        [.. (card.Skills ?? []).Keys.Select(id => skills.Find(skill => skill.ID == id)).OfType<SkillInfo>()];
}
