using Arvenhold.Client.Cards;

namespace BattleLogic;

// How cards leave the hand, and how hand and pile are put into another order.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>Shows the opening hand, with its swap, and calls back when the player is ready to fight.</summary>
    public void InitHandCards(bool isReEnter, bool isLive, ZrCallBackVoid? callback)
    {
        if (isReEnter || isLive || View == null)
            callback?.Invoke();
        else
            View.CreateAndRefreshHandCards(this, null, isFirst: true, isReEnter: false, callback);
    }

    /// <summary>
    /// Takes the opening hand that the pools list after the swap. All other cards that are not banned are shuffled.
    /// </summary>
    public void TakeChangedCards()
    {
        var pools = BattleCardManager.inst;
        List<CardBaseModel> hand = [.. pools.GetHandPridsByPlayerId(Pid)!.Select(pools.GetModelByPrId).OfType<CardBaseModel>()];
        List<CardBaseModel> pile = [.. StackCards.Concat(HandCards).Except(hand).Intersect(pools.DicAllStackCards[Pid])];
        for (int i = 0; i < pile.Count; i++)
        {
            int other = Chance.Range(0, pile.Count);
            (pile[i], pile[other]) = (pile[other], pile[i]);
        }

        HandCards = hand;
        StackCards = pile;
    }

    /// <summary>Pays for a card and takes it from the hand, as its play is sent.</summary>
    public void ProcessHandCardsAfterPlayCard(CardBaseModel cm, float costRatio)
    {
        var (energy, isGift) = (CurrentCostNum, _extraCardsGet.Contains(cm.PrId));
        if (PayAndPutAway(cm, costRatio))
            _sent[cm.PrId] = (energy - CurrentCostNum, isGift);
    }

    /// <summary>For a card that a skill plays straight from the pile, free of cost.</summary>
    public void ProcessStackCardsAfterPlayCard(CardBaseModel cm)
    {
        HandCards.RemoveAll(card => card.PrId == cm.PrId);
        StackCards.RemoveAll(card => card.PrId == cm.PrId);
        PutAway(cm);
    }

    /// <summary>Leaves the icon where it is; <see cref="Discards(CardBaseModel)"/> also throws it away.</summary>
    public void Discard(CardBaseModel card)
    {
        card.IsDiscard = true;
        HandCards.Remove(card);
        View?.HandCardObjs.FirstOrDefault(icon => icon != null && icon.Model == card)?.SceneObject.Get<DragMe>()?.Enabled = false;
    }

    public void Discards(CardBaseModel card) => Discards([card]);

    /// <param name="cards">May be the hand itself.</param>
    public void Discards(List<CardBaseModel> cards)
    {
        cards.ToList().ForEach(Discard);
        CancelManualPlay();
        RefreshHand();
    }

    /// <summary>
    /// A played card comes back. It leaves whichever pile it went to, and the units of one troop bring only one.
    /// </summary>
    public void TakeBackIntoHand(CardBaseModel card)
    {
        WasteCards.Remove(card);
        StackCards.Remove(card);
        if (!HandCards.Contains(card))
            HandCards.Add(card);
    }

    /// <summary>
    /// The card that the authority has seen in the hand. Here it may still be on its way there, and arrives at once; one that was
    /// played meanwhile is spared.
    /// </summary>
    public CardBaseModel? FindHeld(string prId)
    {
        var coming = StackCards.Find(card => card.PrId == prId && card.IsWaitToHandCards)
            ?? Flow.Returning.Find(card => card.PrId == prId);
        if (coming != null)
        {
            Flow.Recall(coming);
            Flow.Returning.Remove(coming);
            TakeBackIntoHand(coming);
        }
        return HandCards.Find(card => card.PrId == prId);
    }

    public void CancelManualPlay()
    {
        if (SceneObject.Get<ManualCardsPlayCtrl>() is not { } manual)
            return;
        manual.CancelPlayCard(null, isHideAreaIndicator: false, isOtherSystem: true, isBack: true);
        manual.ClearManualDatas();
    }

    public void DisableCards(CardBaseModel card, bool isLimit) => DisableCards([card], isLimit);

    public void DisableCards(List<CardBaseModel> cards, bool isLimit)
    {
        foreach (var held in HandCards.Where(held => cards.Exists(card => card.PrId == held.PrId)))
            held.IsLimitUsed = isLimit;
        View?.RefreshCardsState(this);
    }

    /// <summary>
    /// Shuffles the hand into the pile and deals as many cards again. Cards on their way to the hand stay on it.
    /// For scripts only.
    /// </summary>
    public void RandomHandCardsAndStackCards()
    {
        var arriving = StackCards.FindAll(card => card.IsWaitToHandCards);
        var shuffled = new List<CardBaseModel>();
        foreach (var card in GetAllCard().Except(arriving))
            shuffled.Insert(Chance.Range(0, shuffled.Count + 1), card);

        int handSize = HandCards.Count;
        HandCards = shuffled[..handSize];
        StackCards = [.. arriving, .. shuffled[handSize..]];
        CancelManualPlay();
        RefreshHand(clearAll: true);
    }

    /// <summary>Tells the other clients in which order the player's cards lie here.</summary>
    public void TellOrder() => BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.StackCardsOrder, Pid, MessageJson.Write(
        new MessageMap { ["StackOrder"] = PrIds(StackCards), ["HandCards"] = PrIds(HandCards) }));

    /// <summary>Takes over how the player's own client holds his cards.</summary>
    public void OnSyncStackCardsOrder(BattleTeam senderTeam, IReadOnlyList<string> msgs)
    {
        if (IsViewer && !Field.IsWatched)
            return;
        var order = RecordReader.Of(MessageJson.Read(msgs[1]), "StackCardsOrder");
        GetAllCard().FindAll(card => card.IsWaitToHandCards).ForEach(Flow.Recall); // His own client has not drawn them.
        Arrange(order.List("HandCards").Select(ValueText.Of), order.List("StackOrder").Select(ValueText.Of));
        RefreshHand();
    }

    /// <param name="beginFightTime">In the server's milliseconds.</param>
    /// <param name="bossSkillTimeDis">The seconds since the race skill was cast; 0 when it never was.</param>
    public void OnReEnterSet(
        int currentCostNum, long beginFightTime, int bossSkillTimeDis, List<string> handCards, List<string> stackCards)
    {
        OnAudienceEnterSet(currentCostNum, beginFightTime, bossSkillTimeDis, handCards, stackCards);
        RefreshHand(clearAll: true);
    }

    /// <summary>As <see cref="OnReEnterSet"/>, but leaves the icons alone.</summary>
    public void OnAudienceEnterSet(
        int currentCostNum, long beginFightTime, int bossSkillTimeDis, List<string> handCards, List<string> stackCards)
    {
        CancelManualPlay();
        Arrange(handCards, stackCards);
        CurrentMaxCostNum = currentCostNum;
        BattleCostCtrl.SetCost(currentCostNum);
        SetCostRecoverTime((BattleNet.inst.ServerTime - beginFightTime) / 1000f % Cost_recovery_cycle);
        ShowCardsCount();

        if (bossSkillTimeDis != 0 && Model.GetRaceSkillInfos() is { skBase.MaxCoolDownTime: var cooldown } skill)
            skill.RefreshCooldown(Math.Max(0, cooldown - bossSkillTimeDis));
    }

    /// <summary>
    /// The lists come from elsewhere: a prId that is unknown or named twice is skipped. They know better than this client what is
    /// spent, too.
    /// </summary>
    private void Arrange(IEnumerable<string> hand, IEnumerable<string> stack)
    {
        var deck = BattleCardManager.inst.DicAllStackCards.GetValueOrDefault(Pid) ?? [];
        var cards = GetAllCard().Concat(deck).DistinctBy(card => card.PrId).ToDictionary(card => card.PrId);
        HandCards = Take(hand);
        StackCards = Take(stack);
        WasteCards = [.. cards.Values];

        List<CardBaseModel> Take(IEnumerable<string> prids) =>
            [.. prids.Select(prid => cards.Remove(prid, out var card) ? card : null).OfType<CardBaseModel>()];
    }

    private bool PayAndPutAway(CardBaseModel cm, float costRatio)
    {
        var copies = HandCards.FindAll(card => card.PrId == cm.PrId);
        if (copies.Count == 0)
            return false;

        BattleCostCtrl.ReduceCost(GetCardRealCost(cm, costRatio));

        // Only the gift is over: a skill that changes prices takes its own share back when it ends.
        if (_extraCardsGet.Remove(cm.PrId))
            ChangeCardCost(cm, cm.Cost);
        if (copies.Count > 1)
        {
            copies.ForEach(card => Log.Error("严重错误， modelsForRemove:" + card.PrId));
            HandCards.ForEach(card => Log.Error("严重错误， HandCards Prid:" + card.PrId));
            StackCards.ForEach(card => Log.Error("严重错误， StackCards Prid:" + card.PrId));
        }

        HandCards.RemoveAll(copies.Contains);
        PutAway(cm);
        return true;
    }

    private void PutAway(CardBaseModel played)
    {
        // A skill may have played it before it was drawn. The free cards come with the next draw all the same.
        if (played.PrId == _extraCardsFollow)
            _extraCardsFollow = "";
        if (Rules.CardGroupRule is "0" or "1")
            (Rules.CardGroupRule == "0" ? StackCards : WasteCards).Add(played);
        else
            ReportRule("卡牌分组规则配置错误，规则id:");
        RefreshHand();
    }

    internal void RefreshHand(bool clearAll = false)
    {
        _handChangedAt = Now;
        View?.RefreshHandCardsAndNextCard(this, null, clearAll, false);
        ShowCardsCount();
    }
}
