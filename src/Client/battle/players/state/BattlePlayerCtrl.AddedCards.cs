using Arvenhold.Client.Cards;

namespace BattleLogic;

// A card that is made during the battle needs the same prId everywhere, so the authority alone makes it, by a command.
public sealed partial class BattlePlayerCtrl
{
    /// <summary>The cards of the pile that a skill has played; it plays none of them twice.</summary>
    public List<string> HadPlayCardPridListBySkill { get; } = [];

    /// <param name="addCost">Changes the cost of a card that goes to the hand.</param>
    public void AddNewCardToHandCardsOrStackCards(AddCardType addType, int cardId, int addCost)
    {
        if (Players.IsMainPlayer && BattleCardManager.inst.GetModelByCardId(cardId) is { } template)
            Make(addType, template, addCost);
    }

    public void AddNewCardToHandCardsOrStackCardsByMonsterId(AddCardType addType, int monsterId)
    {
        if (Players.IsMainPlayer && BattleCardManager.inst.GetModelByMonsterId(monsterId) is { } template)
            Make(addType, template);
    }

    public void AddNewMonsterCardsToHandCards(List<CardBaseModel> insertCardList) =>
        insertCardList.ForEach(card => AddNewCardToHandCardsOrStackCardsByMonsterId(AddCardType.HandCard, card.MonsterId));

    public void OnSyncAddCard(BattleTeam senderTeam, IReadOnlyList<string> msgs)
    {
        // Whoever joins late may hear again of a card that the note has brought already.
        if (BattleCardManager.inst.DicAllCards.ContainsKey(msgs[2])
            || BattleCardManager.inst.GetModelByCardId(Number(3)) is not { } template)
            return;

        var card = LogicUtils.CreateEmptyCardByType(template.Type)!;
        card.InitWithData(msgs[2], template.DicData!);
        card.MonsterId = Number(6);
        BattleCardManager.inst.AddCardToPlayerStackCards(Pid, card);
        BattleCardManager.inst.MadeCards.Add([.. msgs]);
        switch ((AddCardType)Number(1))
        {
            case AddCardType.StackCard:
                StackCards.Add(card);
                RefreshHand();
                break;
            case AddCardType.HandCard:
                HandCards.Add(card);
                RefreshHand();
                if (msgs.Count > 9 && Number(9) != 0)
                    ChangeCardCost(card, Number(9));
                break;
            default:
                Log.Error("同步卡牌出错：AddCard2Player");
                break;
        }

        JoinCostStatuses(card);
        View?.RefreshCardsState(this);

        int Number(int index) => RecordReader.ParseInt(msgs[index], "AddCard2Player");
    }

    /// <summary>For the story: the hand goes on the pile; the first listed cards take its place, the rest go on top.</summary>
    public void InsertNewCardsToStacks(int handCount, List<CardBaseModel> insertCardList)
    {
        HandCards.ForEach(card => StackCards.Insert(0, card));
        HandCards.Clear();
        CancelManualPlay();
        RefreshHand(clearAll: true);

        int toHand = Math.Min(MaxHandCardsCount, handCount);
        foreach (var card in insertCardList.Take(toHand))
            AddNewCardToHandCardsOrStackCards(AddCardType.HandCard, card.CardId, 0);
        foreach (var card in insertCardList.Skip(toHand))
            StackCards.Insert(0, card);
        ShowCardsCount();
    }

    /// <summary>Plays a random card of the pile free of cost. Undefined stands for any race, type or kind.</summary>
    public void RandomHeroCardInStackToPlay(Vector3 bornPos, CardRace race, CardType cardType, CardSubType subType)
    {
        TellIfPileIsEmpty();
        var candidates = StackCards.FindAll(card =>
            (race == CardRace.Undefined || card.Race == race)
            && (cardType == CardType.Undefined || card.Type == cardType)
            && (subType == CardSubType.Undefined || card.SubTypeList?.Contains(subType) == true)
            && !card.IsWaitToHandCards && !HadPlayCardPridListBySkill.Contains(card.PrId));
        if (candidates.Count == 0 || !Players.IsAuthRequest())
            return;

        var chosen = candidates[Chance.Range(0, candidates.Count)];
        HadPlayCardPridListBySkill.Add(chosen.PrId);
        SkillController.RequestCardWithEffect(Pid, chosen, bornPos, 1, "", "", true);
    }

    /// <summary>
    /// A card for the pile is made when the server passes it on, here too: played cards go there in the server's order, and all
    /// clients must draw alike.
    /// </summary>
    private void Make(AddCardType addType, CardBaseModel template, params object?[] addCost) => BattleNet.inst.SendToBridge(
        SyncCommand.AddCard2Player, addType == AddCardType.StackCard ? SyncType.SendToAll : SyncType.SendToOtherAndRunLocal,
        [
            Pid, (int)addType, Guid.NewGuid().ToString(), template.CardId, template.Level, (int)template.Type, template.MonsterId,
            (int)template.MonsterType, template.HealthPoint, .. addCost,
        ]);

    /// <summary>A running change of cost covers the new card too, and notes it so that its end takes the change back.</summary>
    private void JoinCostStatuses(CardBaseModel card)
    {
        foreach (var item in Model.StatusManager.LstStatusItems)
        {
            if (item.status.eventType != AffectEventType.ChangeCardCost
                || item.status.affectParam.Split(',') is not [var kind, var value, var change, ..])
                continue;

            bool isCovered = (CardCostChangeType)RecordReader.ParseInt(kind, "affectParam") switch
            {
                CardCostChangeType.CardType => (int)card.Type == RecordReader.ParseInt(value, "affectParam"),
                CardCostChangeType.CardRace => (int)card.Race == RecordReader.ParseInt(value, "affectParam"),
                _ => true,
            };
            if (!isCovered)
                continue;

            item.ChangedCardPrids.Add(card.PrId);
            ChangeCardCost(card, RecordReader.ParseFloat(change, "affectParam"));
        }
    }
}
