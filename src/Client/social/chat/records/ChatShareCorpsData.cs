using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Social;

/// <summary>A chat message that shares a deck.</summary>
public sealed class ChatShareCorpsData : ChatBaseData
{
    public string CorpsName = "";
    public int CorpsRace;
    public string CorpsSkill = "";

    /// <summary>Card ids joined by commas, one for each copy.</summary>
    public string CorpsCardsStr = "";

    public string CorpsCountInfo = "";

    /// <summary>
    /// The text in which a deck with its cards loaded travels. It has no escapes, so the name loses its semicolons.
    /// </summary>
    public static string ShareTextOf(CorpsModel deck) =>
        ShareTextOf(
            deck.CorpsName, deck.BaseRace, deck.RaceSkillIdAndLv, deck.Cards.Select(entry => (entry.CM.CardId, entry.Count)));

    /// <inheritdoc cref="ShareTextOf(CorpsModel)"/>
    public static string ShareTextOf(string name, CardRace race, string skill, IEnumerable<(int Id, int Copies)> cards)
    {
        var ids = cards.SelectMany(card => Enumerable.Repeat(card.Id, card.Copies)).ToList();
        return string.Join(';', name.Replace(';', ','), (int)race, skill, string.Join(',', ids),
            $"{ids.Count}/{LogicUtils.GetMaxCardCountInCorps()}");
    }

    /// <summary>Null for a text of another form: it comes from another player.</summary>
    public static ChatShareCorpsData? Parse(string shareText) =>
        shareText.Split(';') is [var name, var race, var skill, var cards, var count] && int.TryParse(race, out int number)
            ? new() { CorpsName = name, CorpsRace = number, CorpsSkill = skill, CorpsCardsStr = cards, CorpsCountInfo = count }
            : null;
}
