using System.Globalization;

namespace Arvenhold.Client.Corps;

/// <summary>One of a player's decks. Its record names the cards; <see cref="CorpsSystem.LoadCard"/> fetches them.</summary>
public sealed class CorpsModel
{
    private const string DefaultFlag = "80001", DefaultSkill = "2_1";

    /// <summary>The server's list, one item for each copy.</summary>
    public List<string> cardPridList = [];

    /// <summary>The server's total. <see cref="TotalCount"/> is counted from the cards.</summary>
    public int CardCount;

    public bool IsFinish;

    private readonly Dictionary<float, int> _statistic4Cost = [];
    private List<CorpsCardModel>? _cards;
    private bool _hasCards;

    public CorpsModel(int corpsId, int slotId)
    {
        CorpsId = corpsId;
        CorpsSlotId = slotId;
    }

    /// <exception cref="FormatException">The record is malformed.</exception>
    public CorpsModel(object? rst)
    {
        var record = RecordReader.Of(rst, "deck");
        CorpsId = record.Int("corpsId");
        CorpsSlotId = record.Map.TryGetValue<int>("slotNum", -1);
        CorpsName = record.Text("name");
        CorpsType = record.Text("type", "");
        BaseRace = (CardRace)record.Int("baseRace", 0);
        CrystalId = record.Has("crystalId") ? record.Text("crystalId") : null;
        TowerId = record.Has("towerId") ? record.Text("towerId") : null;

        cardPridList = [.. record.Text("cardList", "").Split(',', StringSplitOptions.RemoveEmptyEntries)];
        CardPrIds = cardPridList.CountBy(prId => prId).ToDictionary();
        CardCount = record.Int("totalCount", 0);
        AverageCost = record.Float("averageCost", 0);
        HeroCardCount = record.Int("heroCount", 0);
        PawnCardCount = record.Int("pawnCount", 0);
        SkillCardCount = record.Int("skillCount", 0);
        PropCardCount = record.Int("propCount", 0);
        CommandCardCount = record.Int("commandCount", 0);
        IsFinish = record.Int("isFinish", 0) == 1;

        FlagID = record.Text("flagId", DefaultFlag);
        RaceSkillIdAndLv = record.Text("raceSkill", DefaultSkill);
        if (!record.Has("raceSkill"))
            Log.Error("没有卡组种族技能，使用了默认的技能:" + DefaultSkill);
        if (record.Has("raceList"))
            SelectedRacelist = record.List("raceList").ConvertAll(race => (CardRace)RecordReader.ParseInt(race, "raceList"));
    }

    public int CorpsId { get; }

    /// <summary>Its place among the player's decks; -1 when the server names none.</summary>
    public int CorpsSlotId { get; }

    public string CorpsName { get; set; } = "";

    /// <summary>The id of its rule.</summary>
    public string CorpsType { get; } = "";

    public CardRace BaseRace { get; }

    /// <summary>Null unless it is a deck of several peoples.</summary>
    public List<CardRace>? SelectedRacelist { get; }

    public string RaceSkillIdAndLv { get; set; } = "0";
    public string FlagID { get; set; } = DefaultFlag;
    public string? CrystalId { get; }
    public string? TowerId { get; }
    public int UsageCount { get; set; }
    public float WinRate { get; set; }

    /// <summary>Set by whoever has loaded the peoples.</summary>
    public RaceSimpleInfo CurrentRaceSimpleInfo { get; set; }

    /// <summary>The list itself is kept and handed out. It is empty until the cards are loaded.</summary>
    public List<CorpsCardModel> Cards
    {
        get => _cards ??= [];
        set
        {
            _cards = value;
            _hasCards = true;
        }
    }

    /// <summary>
    /// Null until the cards are loaded. An editor is given this, or it would save an empty deck over the real one.
    /// </summary>
    public List<CorpsCardModel>? LoadedCards => _hasCards || CardPrIds.Count == 0 ? Cards : null;

    /// <summary>Copies by prId.</summary>
    public Dictionary<string, int> CardPrIds { get; set; } = [];

    public int HeroCardCount { get; set; }
    public int PawnCardCount { get; set; }
    public int SkillCardCount { get; set; }
    public int CommandCardCount { get; set; }
    public int PropCardCount { get; set; }
    public int TotalCount => HeroCardCount + PawnCardCount + SkillCardCount + PropCardCount + CommandCardCount;
    public float AverageCost { get; private set; }

    /// <summary>Copies by cost. For scripts only.</summary>
    public Dictionary<float, int> Statistic4Cost
    {
        get
        {
            if (_statistic4Cost.Count == 0)
                StatisticCardCost();
            return _statistic4Cost;
        }
    }

    /// <summary>One decimal, with a point in every language.</summary>
    public static string CostText(float cost) => cost.ToString("0.0", CultureInfo.InvariantCulture);

    public void StatisticCardType()
    {
        HeroCardCount = Copies(CardType.Hero);
        PawnCardCount = Copies(CardType.Pawn);
        PropCardCount = Copies(CardType.Prop);
        SkillCardCount = Copies(CardType.Skill);
        CommandCardCount = Copies(CardType.Command);

        int Copies(CardType type) => _cards?.Sum(entry => entry.CM.Type == type ? entry.Count : 0) ?? 0;
    }

    public void StatisticCardCost()
    {
        AverageCost = 0;
        if (_cards == null)
        {
            Log.Error("There's no card in card list!");
            return;
        }

        _statistic4Cost.Clear();
        foreach (var entry in _cards)
            _statistic4Cost[entry.CM.Cost] = _statistic4Cost.GetValueOrDefault(entry.CM.Cost) + entry.Count;
        if (_cards.Sum(entry => entry.Count) is > 0 and var copies)
            AverageCost = _cards.Sum(entry => entry.CM.Cost * entry.Count) / copies;
    }

    /// <summary>The prIds of all copies, joined by commas. Also renews <see cref="CardPrIds"/>.</summary>
    public string ConstructCardListInfo()
    {
        var entries = _cards?.FindAll(entry => entry.CM.PrId != "") ?? [];
        CardPrIds.Clear();
        entries.ForEach(entry => CardPrIds[entry.CM.PrId] = entry.Count);
        return string.Join(',', entries.SelectMany(entry => Enumerable.Repeat(entry.CM.PrId, entry.Count)));
    }

    /// <summary>Counts <see cref="Cards"/> afresh and writes the request that saves them.</summary>
    public MessageMap SaveRequest()
    {
        StatisticCardType();
        StatisticCardCost();
        return new()
        {
            ["corpsId"] = ValueText.Of(CorpsId),
            ["cardList"] = ConstructCardListInfo(),
            ["totalCount"] = ValueText.Of(TotalCount),
            ["heroCount"] = ValueText.Of(HeroCardCount),
            ["pawnCount"] = ValueText.Of(PawnCardCount),
            ["propCount"] = ValueText.Of(PropCardCount),
            ["commandCount"] = ValueText.Of(CommandCardCount),
            ["skillCount"] = ValueText.Of(SkillCardCount),
            ["averageCost"] = CostText(AverageCost),
            ["baseRace"] = (int)BaseRace,
            ["corpsType"] = CorpsType,
        };
    }

    public void ClearCorpCard()
    {
        Cards.Clear();
        CardPrIds.Clear();
        cardPridList.Clear();
        IsFinish = false;
        CardCount = 0;
        StatisticCardType();
        StatisticCardCost();
    }
}
