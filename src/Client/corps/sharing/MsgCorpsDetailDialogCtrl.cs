/*
 * Shows a deck shared in the chat and copies it over a deck of the viewer's. Init loads the
 * viewer's cards, asks the server for the shared deck and leaves the reply to ReadShare, which
 * fills both the shared deck and the list of the viewer's decks. ShowDeck and ShowCorpsList switch
 * between one deck in detail and that list. Picking a deck from the list sets _coverCorpsData,
 * which OnClickCoverCorps needs; it then sends the cards that the viewer can supply and puts the
 * server's answer into the list.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Corps;

/// <summary>A deck from the chat. What the viewer owns of it can be copied over one of their decks, or into a new one.</summary>
public sealed class MsgCorpsDetailDialogCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Chat/MsgCorpsDetailDialog";
    private const string NewDeckItem = "BuildOut/SceneTemplates/CorpsManage/NewCoprsDataItem";
    /// <summary>
    /// Goes to the server as the deck's id when a deck added here is covered.
    /// </summary>
    private const string NewDeckId = "-1";

    public RawImage BG = null!;
    public Text Tittle = null!;
    public KGRecommendCorpDetailCtrl CorpDetail = null!;
    public ScrollRectCtrl ScrollCtrl = null!;
    public SceneObject ItemContainer = null!, SummaryParent = null!;
    public SceneObject ItemListAlpha = null!, CorpDetailAlpha = null!;

    /// <summary>The buttons below the shared deck, and those below a deck of the player's.</summary>
    public SceneObject ShareCorpParent = null!, SelectCorpParent = null!;

    private ChatShareCorpsData _data = null!;
    /// <summary>
    /// The first is set by ReadShare and is what ShowDeck compares with; the second is the deck
    /// last picked from the list, and the target of the copy.
    /// </summary>
    private KGRecommendCorpData _shareCorpsData = null!, _coverCorpsData = null!;
    private List<KGRecommendCorpData> _allCorpsDataList = [];
    private KGRecommendItemCtrl? _summaryItem;
    /// <summary>
    /// One new deck can be added for each opening of the dialog; after that its button is left out
    /// of the list.
    /// </summary>
    private bool _createdNew;

    private static CorpsSystem Corps => CorpsSystem.GetInstance();

    public static void Show(ChatShareCorpsData data) =>
        LogicUtils.AddChild<MsgCorpsDetailDialogCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!.Init(data);

    public void ClickReturnShareCorps() => ShowDeck(_shareCorpsData);

    public void ShowCorpsList()
    {
        Tittle.SetText(LangDicCorps.copyToCorps);
        ItemListAlpha.Active = true;
        CorpDetailAlpha.Active = false;
        LogicUtils.ClearAllOldContents(ItemContainer.Transform, clearImmedatia: true);
        // A click stores the deck as the target before showing it, so the cover button acts on the
        // deck in view.
        foreach (var deck in _allCorpsDataList)
            KGRecommendItemCtrl.GetItem(ItemContainer).Init(deck, _ => ShowDeck(_coverCorpsData = deck));
        if (!_createdNew)
            LogicUtils.AddChild<Button>(ItemContainer, NewDeckItem)!.Click.AddListener(AddNewDeck);
        ScrollCtrl.SetConnectSizeDelta();
    }

    public void OnClickCoverCorps()
    {
        // Each shared card is filled from the viewer's copies, the same edition first. If 3 are
        // shared and the viewer owns 2 of that edition and 2 of the other, the result is 2 and 1.
        // What cannot be filled is left out. If both editions are shared twice, and 2 of the first
        // and 1 of the second are owned, this step yields the first 3 times; the next one cuts it
        // to the 2 that exist.
        var copies = _shareCorpsData.Cards.SelectMany(card => OwnedCopies(card).Take(card.Count)).ToList();

        // Where both editions were shared, each has counted on the other's copies.
        copies = [.. copies.GroupBy(card => card).SelectMany(same => same.Take(same.Key.Count))];
        // The counts are taken from the copies found, not from the shared deck, so they agree with
        // the card list. Race and skill are those of the shared deck and are sent whatever the
        // target had.
        var request = new MessageMap
        {
            ["corpsId"] = _coverCorpsData.CorpsId,
            ["totalCount"] = copies.Count,
            ["heroCount"] = copies.Count(card => card.Type == CardType.Hero),
            ["pawnCount"] = copies.Count(card => card.Type == CardType.Pawn),
            ["propCount"] = copies.Count(card => card.Type == CardType.Prop),
            ["skillCount"] = copies.Count(card => card.Type == CardType.Skill),
            ["cardList"] = string.Join(',', copies.Select(card => card.PrId)),
            ["baseRace"] = _data.CorpsRace,
            ["raceSkill"] = _data.CorpsSkill,
        };
        // Found before sending, so that the reply lands on the right deck even if _coverCorpsData
        // has changed by then. The index stays good because decks are added at the end or
        // replaced, but not removed.
        int place = _allCorpsDataList.IndexOf(_coverCorpsData);
        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_coverOneCorpsData", request, reply =>
        {
            // For an added deck, this swaps the local entry for the one that the server returned.
            _allCorpsDataList[place] = KGRecommendCorpData.Read(reply, Corps.ownedCardList);
            AlertManager.ShowMini(LangDicCorps.saveOver.value);
            ShowCorpsList();
        }, AlertManager.ShowMini);
    }

    /// <summary>The player's model of that card once for each copy, and then that of its other edition.</summary>
    private static IEnumerable<CardBaseModel> OwnedCopies(CardBaseModel card) =>
        from id in (int[])[card.CardId, CorpsSystem.OtherEditionOf(card)]
        join owned in Corps.ownedCardList on id equals owned.CardId
        from copy in Enumerable.Repeat(owned, owned.Count)
        select copy;

    private void Init(ChatShareCorpsData data)
    {
        _data = data;
        Tittle.SetText(LangDicCorps.shareCorpsTitle.Format(data.sendPlayerNickName));
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        var cardIds = data.CorpsCardsStr.Split(',').ToList<object?>();
        var request = new MessageMap { ["sharePid"] = data.pidSender, ["cardList"] = cardIds };
        // The owned cards come first because ReadShare matches the shared cards against them.
        Corps.LoadOwnedCards(() =>
        {
            // The dialog may have been destroyed while the cards were loading.
            if (!IsDestroyed)
                RpcClient.For(this).RpcWait(CorpsSystem.Routes + "on_getShareCorpsDetail", request, ReadShare,
                    AlertManager.ShowMini);
        }, AlertManager.ShowMini);
    }

    private void ReadShare(object? reply)
    {
        var share = new RecordReader(reply);
        // A card that the viewer owns in either edition is shown by the viewer's own model, but
        // with the shared count: 3 shared and 1 owned still shows 3. Other cards keep the model
        // from the reply.
        var cards = CorpsSystem.ReadCards(share["shareCardsData"])
            .ConvertAll(card => DeckSummary.WithCount(OwnedCopies(card).FirstOrDefault() ?? card, card.Count));
        _shareCorpsData = new KGRecommendCorpData(_data.id, _data.CorpsName, (CardRace)_data.CorpsRace, cards);
        _allCorpsDataList = share.List("deskCorps").ConvertAll(deck => KGRecommendCorpData.Read(deck, Corps.ownedCardList));
        ShowDeck(_shareCorpsData);
    }

    /// <summary>
    /// The shared deck is recognised by comparing with _shareCorpsData, which must therefore be set
    /// first. That choice decides the row of buttons and the type given to the detail view. The
    /// summary item is made on first use and then refilled.
    /// </summary>
    private void ShowDeck(KGRecommendCorpData deck)
    {
        bool isShared = deck == _shareCorpsData;
        ItemListAlpha.Active = false;
        CorpDetailAlpha.Active = true;
        ShareCorpParent.Active = isShared;
        SelectCorpParent.Active = !isShared;
        (_summaryItem ??= KGRecommendItemCtrl.GetItem(SummaryParent)).Init(deck, null);
        CorpDetail.Show(deck, null, isShared ? CorpsType.ShareCorps : CorpsType.RecommendCorp);
    }

    /// <summary>
    /// Adds an empty deck of the shared deck's race to the local list. The server hears of it when
    /// the player picks it and covers it.
    /// </summary>
    private void AddNewDeck()
    {
        _createdNew = true;
        string name = LangDicCommon.newtag.value;
        _allCorpsDataList.Add(new KGRecommendCorpData(NewDeckId, name, (CardRace)_data.CorpsRace, [], raceName: name));
        ShowCorpsList();
    }
}
