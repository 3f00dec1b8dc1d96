using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>One of the server's recommended decks, or the empty one that stands for building one's own.</summary>
public sealed class RecommendData : DeckSummary
{
    private const string NoCards = "0";

    /// <param name="described">The reply's cards, by id.</param>
    /// <exception cref="FormatException">The record is malformed, or names a card that is not described.</exception>
    public RecommendData(RecordReader record, Dictionary<string, CardBaseModel> described)
        : base(record.Text("name"), record.Text("race_name"), GetCorpCardBaseModelList(record.Text("card_list"), described))
    {
        Id = record.Text("id");
        Desc = record.Text("desc");
        RaceId = record.Int("race");
        DiffcultLevel = record.Int("difficult");
        IsCustom = record.Text("card_list") == NoCards;
    }

    public string Id { get; }
    public string Desc { get; }
    public int RaceId { get; }

    /// <summary>In stars; 0 is for new players.</summary>
    public int DiffcultLevel { get; }

    public bool IsCustom { get; }

    public int TotalCount => IsCustom ? LogicUtils.GetMaxCardCountInCorps() : Copies;

    /// <summary>How many of its copies the player owns.</summary>
    public int HadCount => Cards.Sum(card => Math.Min(card.Count, Owned(card.CardId)));

    /// <summary>Reads "7_2;9_1".</summary>
    public static List<CardBaseModel> GetCorpCardBaseModelList(string cardList, Dictionary<string, CardBaseModel> described)
    {
        return cardList == NoCards ? [] : [.. cardList.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Read)];

        CardBaseModel Read(string item) => item.Split('_') is [var id, var copies] && described.TryGetValue(id, out var card)
            ? WithCount(card, RecordReader.ParseInt(copies, "card_list"))
            : throw new FormatException($"\"{item}\" is not a described card with its count");
    }
}
