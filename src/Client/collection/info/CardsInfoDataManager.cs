using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Collection;

/// <summary>The cards that the information screen pages through, and the details it has fetched, until it closes.</summary>
public sealed class CardsInfoDataManager
{
    private readonly Dictionary<int, (CardBaseModel Card, List<SkillInfo> Skills)> _details = [];
    private List<CardBaseModel> _currentCards = [];
    private int _timesCleared;

    private CardsInfoDataManager() { }

    public static CardsInfoDataManager GetInstance() => GameSession.Single<CardsInfoDataManager>();

    public void SetCardsData(List<CardBaseModel> data) => _currentCards = [.. data];

    public List<CardBaseModel> GetCurrentCards() => _currentCards;

    /// <summary>-1 for a card that is not among the current ones.</summary>
    public int GetCardIdx(int cardId) => _currentCards.FindIndex(card => card.CardId == cardId);

    /// <summary>Calls back with a map of "cardInfo" and "skill": at once for a known card, and never after a failure.</summary>
    public void GetCardDetail(int cardId, ZrCallBackobject finishCallBack)
    {
        if (_details.ContainsKey(cardId))
        {
            finishCallBack(DetailOf(cardId));
            return;
        }

        int timesCleared = _timesCleared;
        CardDataManager.GetInstence().GetDetailsWithoutPlayer(ValueText.Of(cardId), (cards, skills) =>
        {
            // Its screen has closed, and the next one may be in another language.
            if (timesCleared != _timesCleared)
                return;
            if (cards is [var card, ..] && card.CardId == cardId)
            {
                _details[cardId] = (card, InOrderOf(card, skills));
                finishCallBack(DetailOf(cardId));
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
        _details.Clear();
        _timesCleared++;
    }

    private static List<SkillInfo> InOrderOf(CardBaseModel card, List<SkillInfo> skills) =>
        [.. (card.Skills ?? []).Keys.Select(id => skills.Find(skill => skill.ID == id)).OfType<SkillInfo>()];

    private MessageMap DetailOf(int cardId) =>
        new() { ["cardInfo"] = _details[cardId].Card, ["skill"] = _details[cardId].Skills };
}
