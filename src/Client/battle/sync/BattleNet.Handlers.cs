namespace BattleLogic;

// What each command does, alike for the sender, the other clients and a recording.
public sealed partial class BattleNet
{
    /// <summary>The count comes from another client, which must not be able to freeze this one.</summary>
    private const int MostRepetitions = 100;

    private static readonly Dictionary<SyncCommand, Action<BattleTeam, string[]>> Handlers = new()
    {
        [SyncCommand.PlayCard] = (team, msgs) => onSyncPlayCard(team, SyncPlayData.CreateData(msgs), isReEnter: false),
        [SyncCommand.MoveToPosition] = onSyncMoveToPosition,
        [SyncCommand.Attack] = onSyncAttack,
        [SyncCommand.Idle] = onSyncIdle,
        [SyncCommand.IssueSkill] = onSyncIssueSkill,
        [SyncCommand.BattleChat] = (_, msgs) => BattleChatCtrl.GetInstance()?.DoReciveInfo(msgs),
        [SyncCommand.BossSkill] = onSyncBossSkill,
        [SyncCommand.BossDropBlood] = onSyncBossDropBlood,
        [SyncCommand.AddStatus] = onSyncAddStatus,
        [SyncCommand.RemoveStatus] = onSyncRemoveStatus,
        [SyncCommand.ChangeAttributeByStatus] = onSyncChangeAttributeByStatus,
        [SyncCommand.OblationCard] = onSyncOblationCard,
        [SyncCommand.BattleCompleted] = onSyncBattleCompleted,
        [SyncCommand.AddCard2Player] = onSyncAddCard2Player,
        [SyncCommand.CantPlayCard] = onSyncCantPlayCard,
        [SyncCommand.StackCardsOrder] = onSyncStackCardsOrder,
    };

    /// <summary>Puts a unit of the start data, or of a battle that is taken up again, on the field as a play would.</summary>
    public void SimulateSyncPlayCard(BattleTeam senderTeam, SyncPlayData data, bool isReEnter) =>
        onSyncPlayCard(senderTeam, data, isReEnter);

    public void SimulateSyncMove(BattleTeam senderTeam, string[] msgs) => onSyncMoveToPosition(senderTeam, msgs);

    /// <summary>Makes again a card that was made before this client joined the battle.</summary>
    public void SimulateSyncAddCard(string[] msgs) => onSyncAddCard2Player(SelfTeam, msgs);

    private static void onSyncPlayCard(BattleTeam senderTeam, SyncPlayData data, bool isReEnter)
    {
        if (!isReEnter)
            inst.LastPlay = Math.Max(inst.LastPlay, data.bid);
        if (PlayerOf(data.playPid) is not { } player)
            return;
        if (data.bid == BidOfServer)
        {
            player.TakeBackRefused(data.prId, data.isHandCard);
            return;
        }
        if (data.isHandCard && BattleCardManager.inst.GetModelByPrId(data.prId) is { } card)
        {
            BattleStatistics.inst.playCardMonitor.PlayCard(data.playPid, card.CardId, unchecked((int)ZrUtils.GetTimeStamp(false)),
                data.bornPos, player.GetBattleSituation().GetBattleSituationWhenPlayCard(card.CardId));
        }
        player.OnSyncPlayCard(senderTeam, data, isReEnter);
    }

    private static void onSyncMoveToPosition(BattleTeam senderTeam, string[] msgs)
    {
        if (msgs is not [var bid, var from, var begin, var to, var end])
            throw new FormatException($"A march of {msgs.Length} fields.");
        if (UnitOf(bid, onlyAlive: false, "【可能是因为目标已经死亡】移动同步失败！收到移动同步消息，但是本机的此卡牌为null，bid：") is { IsDead: false } unit)
        {
            unit.ctrl.ExcuteMoveToPosition(
                Mirrored(from, senderTeam), Mirrored(to, senderTeam), long.Parse(begin), long.Parse(end));
        }
    }

    private static void onSyncAttack(BattleTeam senderTeam, string[] msgs)
    {
        if (UnitOf(msgs[0], onlyAlive: true, "【可能是因为攻击者已经死亡】攻击同步失败！收到攻击同步消息，但是本机的攻击者为null，攻击者bid：") is not { } unit)
            return;
        if (string.IsNullOrEmpty(msgs[1]))
            Log.Error("error! sTargetBids==null");
        else
            unit.ctrl.ExcuteSyncAttack(msgs[1].Split(';'), Mirrored(msgs[2], senderTeam));
    }

    private static void onSyncIdle(BattleTeam senderTeam, string[] msgs) =>
        UnitOf(msgs[0], onlyAlive: true, "【可能因为目标已经死亡】同步idle失败！收到idle同步消息，但是本机此卡牌为null，bid：")
            ?.ctrl.ExcuteSyncIdle(Mirrored(msgs[1], senderTeam));

    // The skill of a unit that has just died still runs.
    private static void onSyncIssueSkill(BattleTeam senderTeam, string[] msgs)
    {
        var casterData = ZrStringBasedSerialize.Deserialize<NetCasterData>(msgs[0]);
        if (UnitOf(casterData.bid, onlyAlive: false, "【可能是因为施法者已经死亡】技能同步失败！收到技能同步消息，但是本机的施法者卡牌为null，bid：") is not { } caster)
            return;
        if (BattleCardManager.inst.GetSkillInfo(int.Parse(msgs[1]), int.Parse(msgs[2])) is not { ID: not 0 } skill)
        {
            Log.Error("严重同步错误！没有技能信息或技能ID为0，请检查代码！");
            return;
        }

        if (skill.Base.SkillTrigger == SkillTrigger.OnStartBattle && !BattlePlayerManager.inst.IsMainPlayer)
            caster.Reach(Arrival.Announced);
        if (inst.SecondsAgo > 0)
        {
            var place = Mirrored(casterData.GetCustomData(CasterExtParamType.ForCasterPosition), senderTeam);
            SkillController.ResumeSummonSkill(casterData, skill, place, inst.SecondsAgo);
            return;
        }
        List<ArmyBaseModel> targets =
        [
            .. msgs[3].Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(bid => ArmyManager.inst.GetArmyWithBid(int.Parse(bid), onlyAlive: false)).OfType<ArmyBaseModel>(),
        ];
        caster.ctrl.ExcuteSyncIssue(casterData, skill, targets,
            Mirrored(casterData.GetCustomData(CasterExtParamType.ForCasterPosition), senderTeam),
            Mirrored(casterData.GetCustomData(CasterExtParamType.ForSummonPos), senderTeam));
    }

    private static void onSyncBossSkill(BattleTeam senderTeam, string[] msgs)
    {
        if (BossOf(msgs[0]) is not { } boss)
            return;
        if (boss.skillHandler == null)
            Log.Error("ERROR! bossModel.skillHandler==null");
        else
            boss.skillHandler.ForceTrigger(int.Parse(msgs[1]), int.Parse(msgs[2]));
    }

    private static void onSyncBossDropBlood(BattleTeam senderTeam, string[] msgs)
    {
        if (BossOf(msgs[0]) is { } boss)
            BattlePlayerCtrl.DropBlood(boss);
    }

    private static void onSyncAddStatus(BattleTeam senderTeam, string[] msgs)
    {
        if (string.IsNullOrEmpty(msgs[2]))
        {
            Log.Error("ERROR! status == null!");
            return;
        }

        var status = ZrStringBasedSerialize.Deserialize<ArmyStatus>(msgs[2]);
        BattlePlayerManager.inst.Spells.Answer(status.casterData.bid);
        if (status.damageType == DamageType.Revive)
            Field.BringBackFallen(int.Parse(msgs[1]));
        StatusesOf(msgs)?.OnSyncAddStatus(status);
    }

    private static void onSyncRemoveStatus(BattleTeam senderTeam, string[] msgs) => StatusesOf(msgs)?.OnSyncRemoveStatus(msgs[2]);

    private static void onSyncChangeAttributeByStatus(BattleTeam senderTeam, string[] msgs)
    {
        var statuses = StatusesOf(msgs);
        for (int count = Math.Min(int.Parse(msgs[3]), MostRepetitions); count > 0; count--)
            statuses?.OnSyncChangeAttributeById(int.Parse(msgs[2]));
    }

    private static void onSyncOblationCard(BattleTeam senderTeam, string[] msgs) =>
        BattleCardManager.inst.OnSyncShowOblationCard(msgs[0], msgs[1], msgs[2]);

    private static void onSyncBattleCompleted(BattleTeam senderTeam, string[] msgs)
    {
        foreach (string[] pair in msgs[0].Split(',').Chunk(2))
            Field.OnSyncBattleCompleted((BattleTeam)int.Parse(pair[0]), (BattleResult)int.Parse(pair[1]));
    }

    private static void onSyncAddCard2Player(BattleTeam senderTeam, string[] msgs) =>
        PlayerOf(msgs[0])?.OnSyncAddCard(senderTeam, msgs);

    private static void onSyncCantPlayCard(BattleTeam senderTeam, string[] msgs) => Field.AddCantPlayCardPlayer(msgs[0]);

    private static void onSyncStackCardsOrder(BattleTeam senderTeam, string[] msgs) =>
        PlayerOf(msgs[0])?.OnSyncStackCardsOrder(senderTeam, msgs);

    private static Vector3 Mirrored(string? position, BattleTeam senderTeam) =>
        LogicUtils.TransformVector3ByTeam(LogicUtils.StringToVector3(position), senderTeam);

    private static BattlePlayerCtrl? PlayerOf(string pid) => BattlePlayerManager.inst.GetCtrlByPid(pid);

    private static ArmyStatusManager? StatusesOf(string[] msgs) =>
        ArmyStatusBaseModel.GetStatusManagerByTargetId((StatusModelType)int.Parse(msgs[0]), msgs[1]);

    private static ArmyBaseModel? UnitOf(string bid, bool onlyAlive, string warning) =>
        UnitOf(int.Parse(bid), onlyAlive, warning);

    private static ArmyBaseModel? UnitOf(int bid, bool onlyAlive, string warning)
    {
        var unit = ArmyManager.inst.GetArmyWithBid(bid, onlyAlive).OrNull();
        if (unit == null)
            Log.Warning(warning + bid);
        return unit;
    }

    private static ArmyBaseModel? BossOf(string bid)
    {
        var boss = ArmyManager.inst.GetArmyWithBid(int.Parse(bid), onlyAlive: true).OrNull();
        if (boss == null)
            Log.Error("ERROR! 没有找到BOSS，bid：" + bid);
        return boss;
    }
}
