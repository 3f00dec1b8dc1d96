/*
 * Shows the drafted deck in the crystal's place when the player toggles it. The first opening asks
 * for the distinct cards of the run, counts the copies and draws one icon for each card; later
 * openings reuse that list. ForgetCorp empties it at every entry, so the next opening loads the
 * deck of the current run. A click on a card hands the whole list to the card information.
 */
using System.Globalization;
using Arvenhold.Client.Cards;
using Arvenhold.Client.Collection;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

// The drafted deck, which is laid out in the place of the crystal and the prize.
public sealed partial class ConstructionMatchScene
{
    public SceneObject CorpPanel = null!;
    public ScrollRectCtrl CorpScroll = null!;
    public Transform CardContainer = null!;
    public Text CostAverage = null!;

    private List<CardBaseModel> _cardInCorps = [];
    private bool _isShowingCorpCard;

    public void OnBtnClickShowCorp()
    {
        // The flag changes first, because initShow does nothing while the deck counts as shown.
        ShowCorp(!_isShowingCorpCard);
        if (!_isShowingCorpCard)
        {
            initShow();
            return;
        }

        ShowUI(isShowFlagLight: true, isShowAwardInfo: false, isShowVictoryInfo: false, isShowResultInfo: false,
            isShowGetAwardAnyTimeBtn: false);
        if (_cardInCorps.Count == 0)
            GetCorpCard(Run!.CorpCardsID);
    }

    protected override void OnEnabled()
    {
        // The event is static, so OnDisabled must remove this handler; otherwise a hidden screen
        // would still react to clicks.
        CardIconBaseCtrl.OnClick += OnCardClick;

        // The information screen of one of the cards hides this one for a while, which ends its tasks.
        if (Run is { IsOpen: false } run)
            StartTask(TimeCountDown(run.StartTime));
    }

    protected override void OnDisabled() => CardIconBaseCtrl.OnClick -= OnCardClick;

    private void ShowCorp(bool isShown)
    {
        _isShowingCorpCard = isShown;
        CorpPanel.Active = isShown;
        crystalShowUI.Active = !isShown;
        CrystalEffectBottom.Active = !isShown;
    }

    private void ForgetCorp()
    {
        ShowCorp(false);
        // An empty list is also the sign that the cards must be fetched, and that a reply may
        // still fill it.
        _cardInCorps = [];
        CostAverage.Value = "";
        LogicUtils.ClearAllOldContents(CardContainer, clearImmedatia: true);
    }

    private void GetCorpCard(string[] ids) => CardDataManager.GetInstence().GetCardsDeatailByBatchForConstruction(
        [.. ids.Distinct()], Player.ForceGetLocalPlayer().PlayerID, hasStory: false, isSimple: true, (cards, _) =>
        {
            // Drops a reply that comes after the screen is gone, after another reply has filled
            // the list, or for the id array of an earlier run.
            if (IsDestroyed || _cardInCorps.Count > 0 || ids != Run?.CorpCardsID)
                return;
            _cardInCorps =
            [
                .. from copies in ids.CountBy(id => id)
                   let card = cards.Find(card => ValueText.Of(card.CardId) == copies.Key)
                   where card != null
                   select DeckSummary.WithCount(card, copies.Value),
            ];
            foreach (var card in _cardInCorps)
            {
                CardIconForUICtrl.ShowCard(card, CardContainer, corpsType: CorpsType.ConstructionMainSceneCorp)
                    .Get<CardIconForUICtrl>()!.ShowCardCount(card.Count);
            }
            CorpScroll.SetConnectSizeDelta();
            // Weighted by copies: two cards of cost 2 and one of cost 5 give 9 / 3 = "3.0". The
            // divisor is at least 1, so an empty deck shows "0.0".
            float average = (float)_cardInCorps.Sum(card => card.Cost * card.Count) / Math.Max(1, ids.Length);
            CostAverage.SetText(LangDicCommon.averageCost.value + average.ToString("0.0", CultureInfo.InvariantCulture));
        }, Failures.TellAndLog);

    private void OnCardClick(SceneObject icon) => CardsInfoDataManager.GetInstance().SetCardsData(_cardInCorps);
}
