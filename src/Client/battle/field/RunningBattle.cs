namespace BattleLogic;

/// <summary>A battle that this client joins while it runs, and rebuilds from what the server has followed.</summary>
internal sealed class RunningBattle(ReEnterInfo state)
{
    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    public ReEnterInfo State => state;

    public bool HasBegun => state.beginFightTime != -1;

    /// <summary>Puts the units where they stand at that time.</summary>
    public void RebuildUnits(long serverTime)
    {
        BattleNet.inst.LastPlay = state.lastPlay;
        state.addedCards.ForEach(BattleNet.inst.SimulateSyncAddCard);
        foreach (var (pid, units) in state.dicArmieStatus)
            units.ForEach(unit => Rebuild(pid, unit, serverTime));
    }

    /// <summary>Puts back the camps' fallen buildings.</summary>
    public void RebuildRuins(IEnumerable<InitialUnit> camps)
    {
        foreach (var (team, play) in camps)
        {
            if (play.signType == ArmySignType.Nomal || state.rising.ContainsKey(play.bid)
                || ArmyManager.inst.GetArmyWithBid(play.bid, onlyAlive: false) != null)
                continue;
            BattleNet.inst.SimulateSyncPlayCard(team, play, isReEnter: true);
            ArmyManager.inst.GetArmyWithBid(play.bid, onlyAlive: true)?.ctrl.OnReEnterFallen();
        }
    }

    /// <summary>Puts the body of a unit back that fell before this client joined the battle, and rises now.</summary>
    /// <returns>Null for any other unit.</returns>
    public ArmyBaseModel? BringBackFallen(int bid) =>
        state.rising.Remove(bid, out var fallen) ? Rebuild(fallen.Pid, fallen.Unit, BattleNet.inst.ServerTime) : null;

    /// <summary>Gives the players their hands, piles and cost.</summary>
    public void RestoreHoldings(long serverTime)
    {
        if (!HasBegun)
        {
            Players.GetLocalPlayerCtrl()!.RefreshHand();
            return;
        }

        foreach (var (pid, cards) in state.AllCards)
        {
            if (Players.GetCtrlByPid(pid) is not { } player)
                continue;
            long toldAt = cards.held.Timers == null ? state.beginFightTime : cards.toldTime;
            player.PriceForArmiesOnField();
            var held = player.Later(cards.held, toldAt, serverTime, cards.playedCards.Select(player.Priced));
            float cost = held.Timers!.Value.Cost;
            int bossSkillSeconds =
                cards.beginBossSkillTime == 0 ? 0 : (int)MathF.Ceiling((serverTime - cards.beginBossSkillTime) / 1000f);
            if (BattleFieldController.inst!.IsLive)
                player.OnAudienceEnterSet(cost, state.beginFightTime, bossSkillSeconds, held.Hand, held.Pile);
            else
                player.OnReEnterSet(cost, state.beginFightTime, bossSkillSeconds, held.Hand, held.Pile);
            player.TakeOver(held);
        }
    }

    /// <summary>Only once the fight runs on this client, since a status may send commands.</summary>
    public void RestoreStatuses()
    {
        long later = BattleNet.inst.ServerTime - state.curTime;
        state.statuses.ForEach(BattleNet.inst.ReserveStatusId);
        state.statuses.ForEach(status => BattleNet.inst.SimulateSyncStatus(status, later));
        foreach (var building in ArmyFrameBuffer.GetAllAliveArmies().FindAll(unit => HasBegun && unit.SignType != ArmySignType.Nomal))
            building.skillHandler.OrNull()?.OnReEnterFight((BattleNet.inst.ServerTime - state.beginFightTime) / 1000f);
        foreach (var cast in state.casts)
        {
            ArmyManager.inst.GetArmyWithBid(cast.Bid, onlyAlive: true)?.skillHandler.OrNull()?
                .OnReEnterCast(cast.SkillId, (cast.MillisecondsAgo + later) / 1000f);
        }

        // Who is still arriving will begin its auras by itself.
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies().FindAll(unit => unit.IsProcessReEnter))
            unit.skillHandler.OrNull()?.RestoreAuras();
        state.spells.ForEach(BattleNet.inst.SimulateSyncSpell);
        state.issues.ForEach(BattleNet.inst.SimulateSyncIssue);

        foreach (int bid in Players.IsMainPlayer ? state.rising.Keys.ToArray() : [])
            BringBackFallen(bid)?.ctrl.Rise();

        foreach (var (pid, cards) in state.AllCards)
            Players.GetCtrlByPid(pid)?.TakeOverPrices(cards.held);

        // The state does not say who of two allies is out, but that one's crystal has no life.
        foreach (var ally in Players.GetAllBattlePlayerCtrls().Values)
        {
            if (ally is { SharesItsCamp: true, Model.IsCannotBeDefeatedForCrystal: false }
                && ArmyHelper.GetBossByPid(ally.Pid) is not { Hp: > 0 })
                BattleFieldController.inst!.AddCantPlayCardPlayer(ally.Pid);
        }
    }

    private static Vector3 PositionOf(ReEnterArmieStatu unit, long serverTime) => unit.beginTime < unit.destTime
        ? Maths.Lerp(unit.beginPos, unit.destPos, (float)(serverTime - unit.beginTime) / (unit.destTime - unit.beginTime))
        : unit.destPos;

    /// <summary>Who could not walk when the authority last told of him is there still, unless he has got an order since.</summary>
    private Vector3? HeldPlaceOf(string pid, ReEnterArmieStatu unit)
    {
        var told = pid == Players.ViewPlayer ? state.cards : state.otherPlayers.GetValueOrDefault(pid);
        return told != null && told.held.Held.TryGetValue(unit.bid, out var place) && told.toldTime >= unit.beginTime
            ? LogicUtils.TransformVector3ByTeam(LogicUtils.TransformVector3ByTeam(place, BattleTeam.One), unit.moveAgentTeam)
            : null;
    }

    private ArmyBaseModel? Rebuild(string pid, ReEnterArmieStatu unit, long serverTime)
    {
        var heldAt = HeldPlaceOf(pid, unit);
        var play = new SyncPlayData(unit.bid, 1, unit.ext, false, pid, unit.prid, heldAt ?? PositionOf(unit, serverTime),
            unit.signType, unit.extParams, unit.firstHp, false);
        BattleNet.inst.SimulateSyncPlayCard(unit.moveAgentTeam, play, true);
        if (ArmyManager.inst.GetArmyWithBid(unit.bid, onlyAlive: true) is not { } army)
            return null;
        army.IsRevived = unit.isRevived;
        army.IsProcessReEnter = !unit.IsArriving;
        army.SetBornPos(LogicUtils.TransformVector3ByTeam(unit.bornPos, unit.moveAgentTeam));
        army.SetDynamic(AttributeType.Hp, unit.hp);
        army.view.RefreshHp();

        // The authority gives a unit no new order before the end of its march.
        if (!Players.IsMainPlayer && heldAt == null && unit.beginTime < unit.destTime && serverTime < unit.destTime)
            BattleNet.inst.SimulateSyncMove(unit.moveAgentTeam, unit.WriteMove());
        return army;
    }
}
