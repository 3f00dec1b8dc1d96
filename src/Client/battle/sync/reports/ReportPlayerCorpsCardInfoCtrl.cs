/*
 * Fills a dialog with the deck of one player: race, skill, average cost, a cost curve and the
 * cards. Show fills the summary at once from the data it is given and asks the server for the
 * cards, from which ShowCards builds the curve and the grid. OnClickClose forgets the request and
 * empties the grid, so the next deck starts with none of the old cards.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>The deck that one player of a featured battle fought with.</summary>
public sealed class ReportPlayerCorpsCardInfoCtrl : ZrBaseDialog
{
    private const float IconScale = 0.75f;
    private const int BarHeight = 60;

    public RawImage Bg = null!, CorpsRace = null!, CorpsRaceSkillIcon = null!;
    public ReportPlayerView Player = null!;
    public Text CorpsRaceName = null!, CorpsRaceSkillName = null!, CorpsRaceSkillDesc = null!, AverageCost = null!;

    /// <summary>Heroes, troops, structures and spells.</summary>
    public Text[] CardCounts = [];

    public SceneObject CostInfoBarContainer = null!;
    public int CostInfoBarCount = 8;
    public Transform Grid = null!;
    public ScrollGridAutoSetup ScrollSetup = null!;

    private readonly List<NumberProgressBarCtrl> _costBarList = [];

    /// <summary>Each card once, with its copies as its count.</summary>
    private List<CardBaseModel> _curCorpsCardList = [];

    public void Show(string battleId, ReportPlayerData playerData, ReportPlayerCorpsData corpsData)
    {
        SceneObject.Active = true;
        EffectUtils.ShowBlurEffect(SceneObject, Bg);
        // The bars are kept between showings: the first one makes them all, and later ones add
        // only what is missing.
        while (_costBarList.Count < CostInfoBarCount)
            _costBarList.Add(NumberProgressBarCtrl.Show(CostInfoBarContainer));
        // Hidden until ShowCurve has the new counts, so the last deck's curve is not seen
        // meanwhile.
        CostInfoBarContainer.Active = false;
        Player.Show(playerData, hasHeadBox: false);
        ShowSummary(corpsData);
        RpcClient.For(this).Newest("deck").Rpc(ReportScene.Routes + "on_get_playerReportCorpsCardList",
            new MessageMap { ["battleId"] = battleId, ["battlePid"] = playerData.pid }, ShowCards, AlertManager.Show);
    }

    public void OnClickClose()
    {
        // The key has to be the one that Show used for its request.
        RpcClient.For(this).Forget("deck");
        LogicUtils.ClearAllOldContents(Grid, clearImmedatia: true);
        SceneObject.Active = false;
    }

    /// <summary>
    /// The event belongs to the type and not to one card, so the dialog must leave it when
    /// disabled, or clicks on cards elsewhere would still hand over this deck.
    /// </summary>
    protected override void OnEnabled() => CardIconBaseCtrl.OnClick += OnCardClick;

    protected override void OnDisabled() => CardIconBaseCtrl.OnClick -= OnCardClick;

    private void ShowSummary(ReportPlayerCorpsData deck)
    {
        CorpsRaceName.SetText(LogicUtils.GetRaceName((CardRace)deck.CorpsRace));
        CorpsRaceSkillName.SetText(deck.CorpsRaceSkillName);
        CorpsRaceSkillDesc.SetText(deck.CorpsRaceSkillDesc);
        AverageCost.SetText(LangDicCommon.averageCost.value + ValueText.Of(deck.AverageCost));
        // Zip ends with the shorter of the two, so a label without a count, or a count without a
        // label, is passed over.
        foreach (var (label, count) in CardCounts.Zip(deck.CardCounts))
            label.SetText(ValueText.Of(count));
        ZrResourcesHelper.LoadTextureToRawImage(CorpsRace, $"ResIcon/Res_256/race_bgicon_{deck.CorpsRace}.png");
        ZrResourcesHelper.LoadTextureToRawImage(CorpsRaceSkillIcon, "SkillIcons/" + deck.CorpsRaceSkillIcon);
    }

    private void ShowCards(object? reply)
    {
        // Any other reply leaves the grid as it is and the curve hidden.
        if (reply is not List<object?> records)
            return;
        var copies = new List<CardBaseModel>();
        // Each record gives one copy, the first card it yields. The callback has to run within the
        // loop, since copies is used straight after it.
        foreach (object? record in records)
            CardDataManager.AnalysisCardsInfo(record, false, (cards, _, _) => copies.Add(cards[0]), isSimple: true,
                isCardInCorp: true);
        // Records of A, A and B leave A and B here, and the loop below then counts 2 and 1 from
        // copies.
        _curCorpsCardList = [.. copies.DistinctBy(card => card.CardId)];

        // Takes the copies and not the distinct cards, so a card held twice weighs twice in the
        // curve.
        ShowCurve(copies);
        foreach (var (place, card) in _curCorpsCardList.Index())
        {
            card.Count = copies.Count(copy => copy.CardId == card.CardId);
            var cell = new SceneObject("Cell", Grid).Add<UIRect>(); // The grid would squeeze the card itself.
            var icon = CardIconForUICtrl.ShowCard(card, cell.Transform, IconScale, corpsType: CorpsType.WonderfulReport);
            icon.Name = "cardIcon" + place;
            icon.Get<CardIconForUICtrl>()!.ShowCardCount(card.Count);
        }
        ScrollSetup.refreshGrid = true;
    }

    /// <summary>The last bar takes the dearer cards too.</summary>
    private void ShowCurve(List<CardBaseModel> copies)
    {
        // With 8 bars this is 7, so a card that costs 9 is counted with those that cost 7.
        int last = CostInfoBarCount - 1;
        var counts = copies.CountBy(card => Math.Min((int)card.Cost, last)).ToDictionary();
        // DefaultIfEmpty makes the highest count 0 for an empty deck, where Max alone would throw.
        foreach (var (cost, bar) in _costBarList.Index())
            bar.Init(cost, counts.GetValueOrDefault(cost), counts.Values.DefaultIfEmpty().Max(), last - 1, BarHeight);
        CostInfoBarContainer.Active = true;
    }

    /// <summary>
    /// Whichever card was clicked, the whole deck is handed over, each card once.
    /// </summary>
    private void OnCardClick(SceneObject card) => CardsInfoDataManager.GetInstance().SetCardsData(_curCorpsCardList);
}
