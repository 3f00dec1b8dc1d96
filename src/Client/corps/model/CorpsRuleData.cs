using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Corps;

public enum CardRule { NoSameCardId = 1, SameCardId = 2 }

public enum CardSource { Player = 1, Construct = 2 }

public sealed record CardTypeLimit(CardType CardType, int LimitNum);

public sealed record CardIdLimit(int CardId, int LimitNum);

public sealed record SameCardInTypeLimit(CardType CardType, int LimitNum);

public sealed record SameCardRarityLimitData(CardRarity CardRarity, int LimitNum);

/// <summary>What a deck must be like in some mode. The rule's id is the type of the decks that are built for it.</summary>
public sealed class CorpsRuleData
{
    public string Id = "";
    public string CorpRuleName = "";
    public int MaxCardNum, MinCardNum;
    public CardRule CardRule;
    public List<CardType> LimitConditions = [];
    public List<CardTypeLimit> CardTypeLimitions = [];
    public List<CardIdLimit> CardIdLimitions = [];

    /// <summary>The most copies of one card, by its type.</summary>
    public Dictionary<CardType, SameCardInTypeLimit> SameCardInTypeDic = [];

    /// <summary>The most copies of one card, by its rarity.</summary>
    public Dictionary<CardRarity, SameCardRarityLimitData> SameCardRarityLimitDataDic = [];

    public CardSource CardSource;

    /// <summary>Also hands the rule to <see cref="StageBattleSystem"/>, which keeps the first of each id.</summary>
    /// <exception cref="FormatException">The record is malformed.</exception>
    public static CorpsRuleData? GetDataFromRst(object? rst)
    {
        if (rst == null)
            return null;

        var record = new RecordReader(rst);
        var rule = new CorpsRuleData
        {
            Id = record.Text("id"),
            CorpRuleName = record.Text("corps_rule_name"),
            MaxCardNum = record.Int("card_num_max"),
            MinCardNum = record.Int("card_num_min"),
            CardRule = (CardRule)record.Int("card_rule"),
            LimitConditions =
            [.. record.Pieces("limit_condition").Select(type => (CardType)RecordReader.ParseInt(type, "limit_condition"))],
            CardTypeLimitions =
                [.. Limits(record, "type_limit_num").Select(each => new CardTypeLimit((CardType)each.Of, each.Most))],
            CardIdLimitions = [.. Limits(record, "card_limit_num").Select(limit => new CardIdLimit(limit.Of, limit.Most))],
            CardSource = (CardSource)record.Int("card_source"),
        };
        foreach (var (type, most) in Limits(record, "type_same_card_num"))
            Add(rule.SameCardInTypeDic, (CardType)type, new((CardType)type, most));
        foreach (var (rarity, most) in Limits(record, "same_card_rarity_limit_num", isMostOptional: true))
            Add(rule.SameCardRarityLimitDataDic, (CardRarity)rarity, new((CardRarity)rarity, most));

        StageBattleSystem.GetInstance().AddCorpsRuleDataToDic(rule);
        return rule;
    }

    /// <summary>None for what is not a list.</summary>
    public static List<CorpsRuleData> GetCorpsRuleDatas(object? list) =>
        [.. (list as List<object?> ?? []).Select(GetDataFromRst).OfType<CorpsRuleData>()];

    /// <summary>Reads "0_3;1_5".</summary>
    /// <param name="isMostOptional">A missing second number is 0.</param>
    private static IEnumerable<(int Of, int Most)> Limits(RecordReader record, string key, bool isMostOptional = false) =>
        from item in record.Pieces(key)
        let numbers = Array.ConvertAll(item.Split('_'), piece => RecordReader.ParseInt(piece, key))
        select numbers.Length > 1 || isMostOptional
            ? (numbers[0], numbers.ElementAtOrDefault(1))
            : throw new FormatException($"\"{key}\" limits {item} to no number.");

    private static void Add<TKey, TLimit>(Dictionary<TKey, TLimit> limits, TKey of, TLimit limit) where TKey : notnull
    {
        if (!limits.TryAdd(of, limit))
            throw new FormatException($"{of} is limited twice.");
    }
}
