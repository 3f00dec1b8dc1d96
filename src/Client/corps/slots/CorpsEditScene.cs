/*
 * Loads one deck and shows it beside the spare owned cards. OnSceneCreated starts a chain in which
 * each step waits for the one before: the deck, its rule, the owned cards, and then InitWithData,
 * which hands the deck to CorpsSystem and builds both lists. RefreshCorpsInfo redraws everything
 * from that state. OnClickAuto changes the deck through CorpsSystem, and OnClickFinished saves it
 * if it was changed.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>
/// Shows one deck, by the id that it is opened with, above the owned cards outside it, and fills it at random. For scripts only.
/// </summary>
public sealed class CorpsEditScene : ZrBaseScene
{
    public DeckCountsView Counts = null!;
    public Text TxtAverageCost = null!;
    public ZrGridLayoutGroup CardHeapLayOutCtrl = null!, CorpsLayoutCtrl = null!;
    public Template CardTemplate = null!;

    /// <summary>
    /// Null until the server has sent the deck; InitWithData and RefreshCorpsInfo must not run
    /// before that.
    /// </summary>
    private CorpsModel? _model;

    public delegate void onLoadOwnedCardsSuccuss(List<CardBaseModel> cards);

    /// <summary>The id of the deck that was opened last.</summary>
    public static string currentCropId { get; private set; } = "";

    /// <summary>
    /// Set when the random filling adds a card. While it is false, finishing leaves the screen
    /// without a request.
    /// </summary>
    public bool IsNeedSave { get; private set; }

    private static CorpsSystem Corps => CorpsSystem.GetInstance();

    public void OnClickAuto()
    {
        // The method that adds a card is not told which deck to use, so filling goes ahead only if
        // this deck is the one that CorpsSystem has selected.
        if (_model != Corps.SelectedCorps)
            return;
        Log.Info("自动组建卡组");
        // The admitted entries are worked out anew after each added copy, since that copy can
        // change what still fits. The loop ends when none is admitted. The draw is among entries
        // and not copies: a card owned three times is as likely as one owned once.
        while (Corps.StackCards.FindAll(entry => Corps.CanAddToCardInCorp(entry)) is { Count: > 0 } admitted)
        {
            Corps.addToCardInCurCorpsList(new CorpsCardModel { CM = admitted[Chance.Range(0, admitted.Count)].CM, Count = 1 });
            IsNeedSave = true;
        }
        RefreshCorpsInfo();
    }

    /// <summary>A save that fails leaves the screen open.</summary>
    public void OnClickFinished()
    {
        if (!IsNeedSave)
        {
            ZrSceneManager.inst.ReturnScene();
            return;
        }

        Log.Info("完成卡组编辑！");
        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_save", _model!.SaveRequest(), _ =>
        {
            AlertManager.ShowMini(LangDicCorps.saveOver.value);
            ZrSceneManager.inst.ReturnScene();
        }, AlertManager.ShowMini);
    }

    /// <summary>Like the deck editor it has its own end, which saves, and does not hear the keys.</summary>
    public override bool GoBack() => true;

    public override void OnSceneCreated()
    {
        // The parameter may be text or a number, as CorpsManageScene passes the former and
        // PackerScene the latter.
        currentCropId = ValueText.Of(sceneData.objParam);
        Log.Info("初始化卡组编辑界面！参数：" + currentCropId);
        LoadCorpsDetail(currentCropId, cards => Log.Info($"初始化成功！拥有卡牌数量：{cards.Count}"), AlertManager.ShowMini);
    }

    /// <summary>Loads the deck, its rule and the owned cards, and shows them.</summary>
    public void LoadCorpsDetail(string param, onLoadOwnedCardsSuccuss? onSuccess, ZrCallBackString? onError)
    {
        var request = new MessageMap { ["corpsId"] = param, ["pid"] = Player.LocalPlayer.PlayerID };
        RpcClient.For(this).Rpc(CorpsSystem.Routes + "on_getPlayerSelectedCorps", request, reply =>
        {
            _model = new CorpsModel(reply);
            // The rule is loaded before the cards, because InitWithData looks it up by the deck's
            // type.
            Corps.LoadCorps(_model.CorpsType, () => LoadOwnedCards(onSuccess, onError), null);
        }, onError);
    }

    public void LoadOwnedCards(onLoadOwnedCardsSuccuss? onSuccess, ZrCallBackString? onError) => Corps.LoadOwnedCards(() =>
    {
        // The screen may have been closed while the cards were loading.
        if (IsDestroyed)
            return;
        InitWithData();
        onSuccess?.Invoke(Corps.ownedCardList);
    }, onError);

    public void InitWithData()
    {
        var deck = _model!;
        var rule = Corps.DicCropsRule.GetValueOrDefault(deck.CorpsType);
        // CorpsSystem gets the deck, its rule and its races before it is asked for the stack of
        // cards. A missing rule is passed on as null.
        Corps.Deck = new() { Model = deck, Rule = rule, Races = deck.SelectedRacelist };
        Corps.GetStakCards(includeOtherRaceCards: false);
        // The deck's record holds ids and counts; here they become cards, with the model from the
        // owned cards and the count from the deck. An id that matches no owned card gets no entry.
        deck.Cards =
        [
            .. Corps.ownedCardList.Where(card => deck.CardPrIds.ContainsKey(card.PrId))
                .Select(card => new CorpsCardModel { CM = card, Count = deck.CardPrIds[card.PrId] }),
        ];
        RefreshCorpsInfo();
    }

    public void RefreshCorpsInfo()
    {
        var deck = _model!;
        // Both statistics must run before the counts and the average are shown, or these would lag
        // behind the cards.
        deck.StatisticCardCost();
        deck.StatisticCardType();
        Counts.Show(deck);
        TxtAverageCost.SetText(CorpsModel.CostText(deck.AverageCost));
        Fill(CorpsLayoutCtrl, Corps.SortByCardCost(deck.Cards));
        Fill(CardHeapLayOutCtrl, Corps.StackCards
            .Select(owned => new CorpsCardModel { CM = owned.CM, Count = Spare(owned) }).Where(spare => spare.Count > 0));

        // Copies owned less those in the deck: 3 owned and 2 used leave 1, while 3 and 3 leave 0,
        // and that card is dropped from the heap.
        int Spare(CorpsCardModel owned) => owned.Count - Corps.GetCardCountInList(deck.Cards, owned);
    }

    private void Fill(ZrGridLayoutGroup ring, IEnumerable<CorpsCardModel> entries)
    {
        // Selects the first child and removes from the front until the ring has no selected data
        // left, which means that it is empty.
        for (ring.SelectdIndex = 0; ring.SelectedData != null;)
            ring.RemoveChild(0);
        foreach (var entry in entries)
            ring.AddChild(CardTemplate, entry);
        ring.Reposition();
    }
}
