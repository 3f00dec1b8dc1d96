/*
 * Carries out event statuses on a player through a table keyed by event type.
 * PreProcessEventStatus first draws what depends on the hand, the pile or the oblations and keeps
 * it in the status, so that the later run reads that result instead of choosing again.
 * OnSyncExecuteEvent then runs the handler, and OnSyncRestoreEvent passes the ended status to
 * Undo, which reverses prices, hand size, bans and the next-card display. Attribute changes take
 * their own path through OnSyncAttributeChanged.
 */
using static BattleLogic.AffectEventType;

namespace BattleLogic;

/// <summary>What statuses do to a player: to the hand, the pile, prices, cost and bans. All of it runs on every client.</summary>
public sealed class ArmyStatusHandlerForPlayer : ArmyStatusHandlerBase
{
    /// <summary>
    /// The table is static and shared by all instances, so a handler gets its player as an argument
    /// and must not rely on instance state.
    /// </summary>
    private static readonly Dictionary<AffectEventType, Action<BattlePlayerCtrl, StatusEvent>> Events = new()
    {
        [GetNextCard] = Draw,
        [ForceGetSomeCardsById] = DrawAmong,
        [GetSomeNextCardAtNextGet] = (player, e) => e.GrantExtraCards(player),
        [ForceGetSomeCards] = AddCards,
        [GetMaxCostOpponentCardInRange] = CopyDearestEnemy,
        [RandomStackCard] = PlayFromPile,
        [RandomClearOneHandCard] = (player, e) => e.DiscardDrawn(player),
        [AddHandCardsMaxCount] = (player, e) => player.ChangeMaxHandCardsCount(e.Whole(0)),
        [ShowNextCard] = (player, _) => player.SetIsShowNextCard(true),
        [ShowOppentNextCard] = (player, _) => SpyOnNextCard(player),
        [ChangeCostCDToZero] = (player, _) => FinishCostWait(player),
        [ChangeCost] = GiveCost,
        [ChangeCardCost] = ChangePrices,
        [BanPlayerUseCard] = (player, e) => player.AddBanCardInfo((CardBanType)e.Whole(0), e.Fields[1]),
        [BanPlayerUseCardBySubType] = (_, e) => BanTheOutnumbered(e),
        [DamageSelfBoss] = PayWithLife,
        [PutOblationCardIntoStack] = ReturnOblation,
        [OblationOpponentCard] = (player, e) => e.OfferCardOf(player),
        [AddCauseSkillCardCostDamageSkill] = (_, e) => e.Caster?.skillHandler?.AddSkill(e.Whole(0)),
    };

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    private static BattleFieldUIController? Hud => BattleFieldUIController.inst.OrNull();

    private BattlePlayerModel Model => (BattlePlayerModel)_model;

    /// <summary>
    /// Looked up at each use and not kept, so every caller has to allow for null.
    /// </summary>
    private BattlePlayerCtrl? Player => Players.GetCtrlByPid(Model.Pid);

    /// <summary>
    /// An event type without an entry is logged, while a missing player is passed over silently.
    /// StatusEvent.Run catches a FormatException, so a parameter that cannot be read ends this
    /// event alone.
    /// </summary>
    public override void OnSyncExecuteEvent(ArmyStatus status)
    {
        if (!Events.TryGetValue(status.eventType, out var run))
            Log.Error("未定义此类型：" + status.eventType);
        else if (Player is { } player)
            StatusEvent.Run(player, status, run);
    }

    /// <summary>
    /// Undo gets a new StatusEvent over the same status, so it reads the same parameters that the
    /// event was run with.
    /// </summary>
    public override void OnSyncRestoreEvent(ArmyStatusItem item)
    {
        if (Player is { } player)
            StatusEvent.Run(player, item.status, (_, e) => Undo(player, e, item));
    }

    /// <summary>
    /// Whatever is stored in Drawn here has to suit the handler that reads it later: DiscardDrawn
    /// expects card ids, ReturnOblation an oblation. Event types without a case need no draw.
    /// </summary>
    protected override void PreProcessEventStatus(ArmyStatus status)
    {
        var e = new StatusEvent(status);
        switch (status.eventType)
        {
            case RandomClearOneHandCard:
                e.DrawFrom(Player?.HandCards);
                break;
            case GetSomeNextCardAtNextGet:
                // Takes the first card in the pile that is not already on its way to the hand.
                // With no such card the result is "", the same as for an unset draw.
                e.Drawn = Player?.StackCards.Find(card => !card.IsWaitToHandCards)?.PrId ?? "";
                break;
            case PutOblationCardIntoStack when ArmyHelper.GetBossByPid(Model.Pid) is { } boss:
                e.Drawn = BattleCardManager.inst.DrawOblation(boss.Pid);
                break;
        }
    }

    protected override void OnSyncAttributeChanged(ArmyStatus status, float oldValue, float newValue, bool isRestoreStatus)
    {
        switch (status.attriType)
        {
            // Each status adds its caster's bid when it starts, and the next case removes that bid
            // when the status is restored.
            case AttributeType.IsCannotBeDefeatedForCrystal when !isRestoreStatus:
                Model.ArmiesLeadToCannotBeDefeated.Add(status.casterData.bid);
                break;
            case AttributeType.IsCannotBeDefeatedForCrystal:
                if (!Model.ArmiesLeadToCannotBeDefeated.Remove(status.casterData.bid))
                    Log.Error("ERROR! 没有移除成功！bid:" + status.casterData.bid);
                // Checked after the removal, because the boss's defeat may only be looked at once
                // the model no longer reports the protection.
                if (!Model.IsCannotBeDefeatedForCrystal)
                    Player?.CheckBossDeadWhenWuDiCardReturn();
                break;
            case AttributeType.IsOpenVoice:
                Hud?.RefreshVoiceInfo(Model);
                break;
            // Only the player whose view this is gets the indicator. A value of 1 or more turns it
            // on; anything lower passes false and then has the area shown again.
            case AttributeType.IsCanDeployAtAnyWhere when Model.Pid == Players.ViewPlayer && Player is { } player:
                var grid = BattleFieldController.inst!.GridManager;
                grid.ShowAreaIndiator(player, newValue >= 1, null, true);
                if (newValue < 1)
                    grid.ReShowAreaIndiator(player);
                break;
        }
    }

    /// <summary>
    /// Each case reverses its handler from the same fields, so a handler whose parameter order
    /// changes needs the same change here. Event types without a case leave their result in place.
    /// </summary>
    private static void Undo(BattlePlayerCtrl player, StatusEvent e, ArmyStatusItem item)
    {
        switch (e.Status.eventType)
        {
            case ChangeCardCost:
                // The negated amount restores the price: an addCost of -2 is taken back as +2.
                player.ChangeCardsCost(player.GetAllCardByPrids([.. item.ChangedCardPrids]), -e.Whole(2));
                break;
            case ShowNextCard:
                // The display stays on while another status of this type remains, so the end of
                // one does not cancel the other.
                player.SetIsShowNextCard(HasAnother());
                break;
            case AddHandCardsMaxCount:
                player.ChangeMaxHandCardsCount(-e.Whole(0));
                break;
            case BanPlayerUseCard:
                player.RestoreBanCardInfo((CardBanType)e.Whole(0), e.Fields[1]);
                break;
            case BanPlayerUseCardBySubType:
                // With null as the player the ban is lifted from both sides and set on neither.
                BanOnly(null, e);
                break;
        }

        // The ending item is left out of the search, since it would otherwise count as its own
        // successor if still listed.
        bool HasAnother() => player.Model.StatusManager.LstStatusItems
            .Any(other => other != item && other.status.eventType == e.Status.eventType);
    }

    // "count,cardType,subType,addCost"
    private static void Draw(BattlePlayerCtrl player, StatusEvent e)
    {
        // The card type takes precedence, the subtype counts only when the type is Undefined, and
        // the draw is random when both are.
        var (type, subType) = ((CardType)e.Whole(1), (CardSubType)e.Whole(2));
        var by = type != CardType.Undefined ? TypeForGet.CardType
            : subType != CardSubType.Undefined ? TypeForGet.CardSubType
            : TypeForGet.RandomForAffect;
        // The price change falls on just the cards drawn by this call. It is not recorded in the
        // status, so Undo does not take it back.
        player.ChangeCardsCost(
            player.GetNextCardsFromStackCards(by, e.Whole(0), type, subType: subType, isGetExtraNextCards: true), e.Whole(3));
    }

    // "count,id_weight#id_weight"
    private static void DrawAmong(BattlePlayerCtrl player, StatusEvent e)
    {
        // For example, "2,101_30#102_70" draws 2 cards among id 101 with weight 30 and id 102 with
        // weight 70. If an id is listed twice, its last weight holds.
        var (pairs, weights) = (e.Fields.Split(1, '#'), new Dictionary<int, int>());
        for (int i = 0; i < pairs.Count; i++)
            weights[pairs.Split(i, '_').Whole(0)] = pairs.Split(i, '_').Whole(1);
        player.GetNextCardsFromStackCardsInSpecifiedIds(e.Whole(0), weights, true);
    }

    /// <summary>"id,id" gives one of each, "id,id#count" that many by chance. Only the authority's additions count.</summary>
    private static void AddCards(BattlePlayerCtrl player, StatusEvent e)
    {
        // Split at '#' first, because the commas here separate ids and not fields. "7,8" adds a 7
        // and an 8; "7,8#3" makes three separate picks from the two. A negative count is raised to
        // 0, since Enumerable.Range would throw.
        var parts = new ParameterFields(e.Status.affectParam, '#');
        var ids = parts.Split(0, ',');
        var chosen = parts.Count > 1
            ? Enumerable.Range(0, Math.Max(0, parts.Whole(1))).Select(_ => ids.AnyWhole())
            : ids.Wholes();
        foreach (int id in chosen)
            player.AddNewCardToHandCardsOrStackCards(AddCardType.HandCard, id, 0);
    }

    private static void CopyDearestEnemy(BattlePlayerCtrl player, StatusEvent e)
    {
        // The rule holds the centre of the search, so without it there is no range to look in and
        // nothing is added.
        if (CasterExtParamForRulSkill.Deserialize(e.Status.casterData) is not { } rule)
            return;
        // Bosses, towers, summoned units and units immune to skills are out of the running. MaxBy
        // gives null when none is left and the first one found when costs are equal.
        var dearest = ArmyHelper.GetEnemyInRange(player.Faction, rule.effectBeginPos, e.Number(0), true)
            .Where(unit => unit is { SignType: not ArmySignType.Boss, TypeOfArmy: not CardType.Tower, IsSummonUnit: false })
            .Where(unit => !unit.IsImmuneSkill && !unit.IsImmuneSkillWithOutDispel)
            .MaxBy(unit => unit.Cost);
        if (dearest != null)
            player.AddNewCardToHandCardsOrStackCards(AddCardType.HandCard, dearest.CardID, 0);
    }

    // "race,cardType,subType"
    private static void PlayFromPile(BattlePlayerCtrl player, StatusEvent e)
    {
        // The caster is needed for its position, which is where the card is played.
        if (e.Caster is { } caster)
            player.RandomHeroCardInStackToPlay(
                caster.Position, (CardRace)e.Whole(0), (CardType)e.Whole(1), (CardSubType)e.Whole(2));
        else
            Log.Error("ERROR!没有找到施法者：" + e.Status.casterData.bid);
    }

    private static void ReturnOblation(BattlePlayerCtrl player, StatusEvent e)
    {
        // Drawn was filled in PreProcessEventStatus, so the card put back is the one chosen there.
        if (ArmyHelper.GetBossByPid(player.Pid) is { } boss)
            BattleCardManager.inst.PutOblationCardToStack(boss, e.Drawn);
    }

    // The other side's screen must not show it: there the main opponent is the spy.
    private static void SpyOnNextCard(BattlePlayerCtrl spy)
    {
        if (spy.IsOnLocalSide && Players.GetCtrlByPid(Players.MainOpponentPlayerId) is { } opponent)
            Hud?.ShowOppentNextCard(opponent, isShow: true);
    }

    /// <summary>The player deals this blow, not the unit that asks for it, so the crystal's armour does not lower the price.</summary>
    private static void PayWithLife(BattlePlayerCtrl player, StatusEvent e)
    {
        // The amount is dealt as damage to the player's own boss; with no boss nothing is paid.
        if (StatusEvent.BossOf(player) is not { } boss)
            return;
        var payer = new NetCasterData(player.Pid, e.Status.casterData.prid, bid: 0);
        boss.StatusManager.RequestAddStatus(
            ArmyStatus.CreateAttackStatus(payer, DamageType.AttackDamage, e.Whole(0), boss.Hp), true);
    }

    private static void FinishCostWait(BattlePlayerCtrl player)
    {
        Log.Info("直接将水晶费用CD转好");
        player.SetCostRecoverTimeOK();
        // The wait ends on every client, but the effect is shown only where this player is on the
        // local side.
        if (player.IsOnLocalSide)
            Hud?.ShowCostRecoverOKEffect();
    }

    private static void GiveCost(BattlePlayerCtrl player, StatusEvent e)
    {
        // The sign chooses the call, and both get an amount that is not negative: 3 adds 3, -3
        // reduces by 3, and 0 reduces by 0.
        if (e.Whole(0) >= 1)
            player.BattleCostCtrl.AddCost(e.Whole(0));
        else
            player.BattleCostCtrl.ReduceCost(-e.Whole(0));
    }

    /// <summary>"changeType,typeValue,addCost". The status remembers the cards, so that its end undoes exactly those.</summary>
    private static void ChangePrices(BattlePlayerCtrl player, StatusEvent e)
    {
        var cards = player.GetChangeCostAllCard((CardCostChangeType)e.Whole(0), e.Fields[1]);
        player.ChangeCardsCost(cards, e.Whole(2));
        // The ids go to the status item, found by the status's global id, because Undo reads them
        // from there.
        player.Model.StatusManager.GetStatusItemById(e.Status.globalId)?.ChangedCardPrids.AddRange(
            cards.Select(card => card.PrId));
    }

    // "subType,banType,checkValue"
    private static void BanTheOutnumbered(StatusEvent e)
    {
        // With 3 local units of the subtype against 5, the lead is -2 and the local player is
        // banned. A positive lead bans the opponent, and a tie lifts the ban from both.
        int lead = Count(CardFaction.Local) - Count(CardFaction.Opponent);
        BanOnly(lead == 0 ? null : lead < 0 ? Players.MainLocalPlayerId : Players.MainOpponentPlayerId, e);

        int Count(CardFaction side) =>
            ArmyFrameBuffer.GetAllAliveArmies(side)
                .Count(unit => !unit.IsDead && unit.SubTypeList.Contains((CardSubType)e.Whole(0)));
    }

    /// <summary>
    /// Lifts the ban from both main players before setting it on one, so a repeated run moves the
    /// ban instead of leaving the earlier one behind. Field 1 is the ban type and field 2 its
    /// value, one place later than for BanPlayerUseCard.
    /// </summary>
    private static void BanOnly(string? pid, StatusEvent e)
    {
        var (type, value) = ((CardBanType)e.Whole(1), e.Fields[2]);
        Players.GetCtrlByPid(Players.MainLocalPlayerId)?.RestoreBanCardInfo(type, value);
        Players.GetCtrlByPid(Players.MainOpponentPlayerId)?.RestoreBanCardInfo(type, value);
        if (pid != null)
            Players.GetCtrlByPid(pid)?.AddBanCardInfo(type, value);
    }
}
