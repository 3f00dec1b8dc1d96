using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>A player's deck in figures: one to start a tournament deck from, or one that was shared.</summary>
public sealed class KGRecommendCorpData(
    string corpsId, string name, CardRace race, List<CardBaseModel> cards, string? raceName = null)
    : DeckSummary(name, raceName ?? LangDicPick.GetLoadedString(DataDef.GetCardRaceNameLangKey(race)) ?? "", cards)
{
    public string CorpsId { get; } = corpsId;
    public CardRace Race { get; } = race;

    /// <summary>A star for every two legendary cards, five at most.</summary>
    public int Level => Math.Min(5, Cards.Sum(card => card.Rarity == CardRarity.Orange ? card.Count : 0) / 2);

    /// <summary>Reads a deck record. Its copies that are not among the known cards are left out.</summary>
    /// <exception cref="FormatException">The record is malformed.</exception>
    public static KGRecommendCorpData Read(object? rst, List<CardBaseModel> known)
    {
        var record = RecordReader.Of(rst, "deck");
        var cards = from copies in record.Text("cardList").Split(',').CountBy(prId => prId)
            join card in known on copies.Key equals card.PrId
            select WithCount(card, copies.Value);
        return new(record.Text("corpsId"), record.Text("name"), (CardRace)record.Int("baseRace"), [.. cards]);
    }
}

public sealed class KGRecommendItemCtrl : DeckSummaryView
{
    private const string TemplatePath = "BuildOut/SceneTemplates/KnockoutGame/SignUp/KGRecommendItem";

    public static KGRecommendItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<KGRecommendItemCtrl>(parent, TemplatePath)!;

    public void Init(KGRecommendCorpData data, ZrCallBackobject? clickCallBack)
    {
        Show(data, data.Race, data.Level, data.Copies, LogicUtils.GetMaxCardCountInCorps());
        SetCallBackMethod(clickCallBack);
    }
}

public sealed class KGRecommendCorpDetailCtrl : DeckCardsView
{
    public void Show(KGRecommendCorpData data, ZrCallBackVoid? createCorpCallBack, CorpsType corpsType) =>
        base.Show(data, createCorpCallBack, corpsType);
}
