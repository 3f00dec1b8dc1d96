namespace BattleLogic;

/// <summary>A battle that this client joins while it runs. It is restored from what the leading client has noted last.</summary>
internal sealed partial class RunningBattle(ReEnterInfo state)
{
    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    public ReEnterInfo State => state;

    public bool HasBegun => state.beginFightTime != -1;

    /// <summary>False where the fight has not begun, or only just now. Then all is as the start record has it.</summary>
    public bool IsNoted => state.dicArmieStatus.Count > 0;

    private static float SecondsSince(long time) => Math.Max(0, BattleNet.inst.ServerTime - time) / 1000f;

    /// <summary>Puts the units where they stand at that time.</summary>
    public void RebuildUnits(long serverTime)
    {
        BattleNet.inst.LastPlay = state.field.lastPlay;
        state.field.madeCards?.ForEach(card => Try(() => BattleNet.inst.SimulateSyncAddCard(card)));
        foreach (var (pid, units) in state.dicArmieStatus)
            units.ForEach(unit => Try(() => Rebuild(pid, unit, serverTime)));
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

    /// <summary>Only once the fight runs on this client, since all that may send commands.</summary>
    public void Restore()
    {
        float secondsAgo = SecondsSince(state.curTime);
        ArmyStatusManager.OnSyncGlobalId(state.field.lastStatusId);
        RestoreUnits(secondsAgo);
        foreach (var (pid, player) in Players.GetAllBattlePlayerCtrls())
        {
            if (player.Team != BattleTeam.Neutral)
                Try(() => Restore(player, state.players.GetValueOrDefault(pid), secondsAgo));
        }

        // The state does not say who of two allies is out, but that one's crystal has no life.
        foreach (var ally in Players.GetAllBattlePlayerCtrls().Values)
        {
            if (ally is { SharesItsCamp: true, Model.IsCannotBeDefeatedForCrystal: false }
                && ArmyHelper.GetBossByPid(ally.Pid) is not { Hp: > 0 })
                BattleFieldController.inst!.AddCantPlayCardPlayer(ally.Pid);
        }
    }

    /// <summary>Runs what the server has relayed since the note.</summary>
    public void CatchUp() =>
        state.commands.ForEach(command => BattleNet.inst.CatchUp(BaseBattleCmd.Parse(command, bridgeStart: 0)!));

    /// <summary>
    /// The note comes from another client. What of it cannot be read or restored is logged, and takes nothing else with it.
    /// </summary>
    internal static void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception flaw)
        {
            Log.Error("A part of the battle's last note is left out: " + flaw.Message, flaw);
        }
    }

    private static Vector3 PositionOf(ReEnterArmieStatu unit, long serverTime) => unit.beginTime < unit.destTime
        ? Maths.Lerp(unit.beginPos, unit.destPos, (float)(serverTime - unit.beginTime) / (unit.destTime - unit.beginTime))
        : unit.destPos;

    private void RestoreUnits(float secondsAgo)
    {
        var units = (state.field.units ?? [])
            .Select(note => (Note: note, Unit: ArmyManager.inst.GetArmyWithBid(note.bid, onlyAlive: true)!))
            .Where(pair => pair.Unit != null).ToList();
        foreach (var (note, unit) in units)
        {
            if (unit.CommanderPid != note.commander && Players.GetCtrlByPid(note.commander) is { } master)
                ArmyManager.inst.ChangeArmyFaction(unit, master.Faction);
        }
        if (units.Count > 0
            && state.players.Any(player => player.Value.raceSkill != Players.GetModelByPid(player.Key)?.RaceSkillId))
            Happen(units[0].Unit, AffectEventType.ExchangeCrystalSkill, "");
        units.ForEach(pair => Try(() => Restore(pair.Unit, pair.Note)));

        // Who is still arriving will begin its auras by itself.
        units.FindAll(pair => pair.Unit.IsProcessReEnter).ForEach(pair => pair.Unit.skillHandler.RestoreAuras());
        state.field.casts?.ForEach(cast => Try(() => Resume(cast)));
        foreach (int bid in Players.IsMainPlayer ? state.rising.Keys.ToArray() : [])
            BringBackFallen(bid)?.ctrl.Rise();

        void Restore(ArmyBaseModel unit, UnitNote note)
        {
            unit.StatusManager.Restore(note.statuses ?? new(), secondsAgo);
            unit.skillHandler.Restore(note.cooldowns ?? [], note.spentSkills ?? [], secondsAgo);
            unit.Past = note.past!;
            BattleStatistics.inst.Restore(unit, note.hits ?? []);
            if (note.secondsToLive > 0)
                Happen(unit, AffectEventType.AfterTimeDestroySelf,
                    ArmyStatus.AmountText(Math.Max(note.secondsToLive - secondsAgo, 0.1f)));
        }

        void Resume(CastNote cast)
        {
            var place = LogicUtils.TransformVector3ByTeam(LogicUtils.StringToVector3(cast.place), BattleTeam.One);
            if (BattleCardManager.inst.GetSkillInfo(cast.skill, cast.level) is { } skill)
                SkillController.ResumeSummonSkill(cast.caster!, skill, place, cast.seconds + secondsAgo);
        }

        static void Happen(ArmyBaseModel unit, AffectEventType what, string parameter) => unit.StatusManager.Resume(
            new ArmyStatus { casterData = unit.ConvertToCasterData(), eventType = what, affectParam = parameter });
    }

    private void Restore(BattlePlayerCtrl player, PlayerNote? note, float secondsAgo)
    {
        player.ChangeCardCostByEvent_SubCostByArmyCount();
        bool isTold = player.Pid == Players.ViewPlayer && state.handCards.Count + state.cardsOrder.Count > 0;
        if (note == null && !isTold)
        {
            player.TakeChangedCards();
            player.RefreshHand();
            return;
        }

        var (cost, hand, pile) = Reckon(player);
        if (note != null)
            (cost, hand, pile) = ((int)note.energy, note.hand ?? hand, note.pile ?? pile);
        int bossSkillSeconds = state.beginBossSkillTime == 0 ? 0 : (int)MathF.Ceiling(SecondsSince(state.beginBossSkillTime));
        if (BattleFieldController.inst!.IsLive)
            player.OnAudienceEnterSet(cost, state.beginFightTime, bossSkillSeconds, hand, pile);
        else
            player.OnReEnterSet(cost, state.beginFightTime, bossSkillSeconds, hand, pile);
        if (note == null)
            return;
        player.Model.StatusManager.Restore(note.statuses ?? new(), secondsAgo);
        player.Restore(note, secondsAgo);
    }

    /// <summary>
    /// What the player can be thought to hold where nobody has noted it: each cycle since the fight began has brought a point of
    /// energy, and a card while there was room.
    /// </summary>
    private (int Cost, List<string> Hand, List<string> Pile) Reckon(BattlePlayerCtrl player)
    {
        List<string> hand = [.. state.handCards.Except(state.playedCards)], pile = [.. state.cardsOrder];
        if (!HasBegun)
            return (player.Rules.InitCost, hand, pile);

        int seconds = (int)MathF.Ceiling(SecondsSince(state.beginFightTime));
        int cycles = seconds / Math.Max((int)player.Rules.CostCycle.Start, 1);
        foreach (string prId in state.cardsOrder.Take(cycles).Except(state.playedCards))
        {
            if (hand.Count < player.MaxHandCardsCount)
                hand.Add(prId);
            pile.Remove(prId);
        }
        return (Math.Min(cycles + 1, (int)player.MaxCostNum), hand, pile);
    }

    private ArmyBaseModel? Rebuild(string pid, ReEnterArmieStatu unit, long serverTime)
    {
        var play = new SyncPlayData(unit.bid, 1, unit.ext, false, pid, unit.prid, PositionOf(unit, serverTime), unit.signType,
            unit.extParams, unit.firstHp, false);
        BattleNet.inst.SimulateSyncPlayCard(unit.moveAgentTeam, play, true);
        if (ArmyManager.inst.GetArmyWithBid(unit.bid, onlyAlive: true) is not { } army)
            return null;
        army.IsRevived = unit.isRevived;
        army.IsProcessReEnter = !unit.IsArriving;
        army.SetBornPos(LogicUtils.TransformVector3ByTeam(unit.bornPos, unit.moveAgentTeam));
        army.SetDynamic(AttributeType.Hp, unit.hp);
        army.view.RefreshHp();

        // The authority gives a unit no new order before the end of its march.
        if (!Players.IsMainPlayer && unit.beginTime < unit.destTime && serverTime < unit.destTime)
            BattleNet.inst.SimulateSyncMove(unit.moveAgentTeam, unit.WriteMove());
        return army;
    }
}
