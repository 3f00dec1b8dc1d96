namespace BattleLogic;

// Every playing client that sees the end says so to the others and to the server; the first word that it runs counts.
public sealed partial class BattleFieldController
{
    private const float SecondsBeforeResult = 3;

    private object? _completeData;
    private bool _hasToldOfDisk;

    /// <summary>The viewer's boss has fallen, and the battle goes on because a person at their side still fights.</summary>
    public bool WaitsForAlly => !CanPlayCard(Players.ViewPlayer) && Ally is { IsRobotFromStart: false };

    /// <summary>Without the viewer the battle would go on.</summary>
    public bool HasAllyInFight => Ally is { IsRobotFromStart: false } ally && CanPlayCard(ally.Pid);

    private static BattlePlayerModel? Ally => Players.GetAllBattlePlayerModels().Values
        .FirstOrDefault(player => player.Team == Players.SelfTeam && player.Pid != Players.ViewPlayer);

    /// <summary>
    /// Gives up: the viewer's own boss dies on every client, and its death ends the battle. A robot ally gives up too, so that
    /// nobody has to watch it lose; a person fights on, and so does a robot that stands in for one.
    /// </summary>
    public void ThrowInTheTowel()
    {
        var caster = new NetCasterData(Players.ViewPlayer, "", 0);
        caster.SetCustomData(CasterExtParamType.ThrowInTheTowel, "1");
        if (Ally is { IsRobotFromStart: true } robot)
            Fell(robot.Pid, caster);
        Fell(Players.ViewPlayer, caster);
    }

    /// <summary>Ends the battle as won, whatever still stands: a story has come to its end.</summary>
    public void ForceBattleVictory() => OnBattleCompleted(BattleResult.Victory);

    /// <summary>The player's boss dies, and so does whoever would keep the player in the battle without it.</summary>
    private static void Fell(string pid, NetCasterData caster)
    {
        var keepers = Players.GetModelByPid(pid)?.ArmiesLeadToCannotBeDefeated ?? [];
        foreach (var unit in keepers.Select(bid => ArmyManager.inst.GetArmyWithBid(bid, true))
            .Prepend(ArmyHelper.GetBossByPid(pid)).ToList())
        {
            if (unit is { IsDead: false })
                unit.StatusManager.RequestAddStatus(ArmyStatus.CreateSetAttriStatus(caster, AttributeType.Hp, 0, unit.Hp), false);
        }
    }

    /// <summary>This client has seen the end, with that result for its own team.</summary>
    public void OnBattleCompleted(BattleResult result)
    {
        if (IsWatched || IsBattleCompleted)
            return;
        string results = ProcessResultParam(result, out var victor);
        RecordEndFigures(victor);
        int score = _battleEvaluateCtrl?.GetEvaluateScoreOnBattleComplete(result) ?? 0;
        BattleNet.inst!.SendToOtherAndRunLocal(SyncCommand.BattleCompleted, [results, score]);
    }

    /// <summary>Ends the battle on this client with the result of one team.</summary>
    public void OnSyncBattleCompleted(BattleTeam team, BattleResult result)
    {
        if (IsBattleCompleted)
            return;
        Phase = BattlePhase.Completed;
        if (team != Players.SelfTeam && result is BattleResult.Victory or BattleResult.Fail)
            result = Opposite(result);

        // First, so that nothing that fails below keeps the player from the result.
        BattleTimeScaleManager.inst.Init();
        StartTask(WaiteDeadShow(new SyncFinalData { result = result }));

        BattleNet.inst!.SendMonitorToServer();
        _uiCtrl.CloseBoxes();
        _uiCtrl.SendPingStatistics(Players.CurBattleMode, _battleId);
        BattleFieldEventController.inst!.RaiseOnBattleStop(result, [.. ArmyFrameBuffer.GetAllAliveArmies()], SiegeEnable);
        ArmyManager.inst.StopBattle(result);
        BattleFieldGestureBehaviour.StopService();
        BattleStatistics.inst.playCardMonitor?.FinishMonitor(
            (result == BattleResult.Fail ? Players.MainOpponentPlayerId : Players.MainLocalPlayerId)!);
        if (!IsWatched)
            CheckAchievementAndDailyMission(result);
    }

    /// <summary>Reports the end once, and goes on trying each second until the server has taken it.</summary>
    public void SendCompleteToServer(object? data)
    {
        if (_completeData != null)
            return;
        _completeData = data;
        StartTask(ReportAfterDeeds());

        IEnumerator ReportAfterDeeds()
        {
            while (BattleNet.inst is { IsTellingDeeds: true })
                yield return null;
            ReportEnd();
        }
    }

    /// <summary>The player hears once that the end waits for room on the disk, however many calls it keeps back.</summary>
    /// <returns>Whether that is what the error says.</returns>
    public bool TellOfFullDisk(string error)
    {
        if (error != ZrNetDefine.ERROR_DISK_FULL)
            return false;
        if (!_hasToldOfDisk)
            AlertManager.Show(RpcCommon.BuiltinText(error));
        return _hasToldOfDisk = true;
    }

    /// <summary>"team,result" for every player but the neutral one, as in "1,1,2,0".</summary>
    private static string ProcessResultParam(BattleResult result, out BattlePlayerCtrl? victor)
    {
        var players = Players.GetAllBattlePlayerCtrls().Values.Where(player => player.Faction != CardFaction.Neutral).ToList();
        victor = players.FindLast(player => GetBattleBattleResult(result, player.Team) == BattleResult.Victory);
        return string.Join(',', players.Select(player =>
            $"{(int)player.Team},{ValueText.Of((int)GetBattleBattleResult(result, player.Team))}"));
    }

    /// <summary>A team's result, when that is the viewer's.</summary>
    private static BattleResult GetBattleBattleResult(BattleResult result, BattleTeam team) =>
        team == Players.SelfTeam ? result : Opposite(result);

    private static BattleResult Opposite(BattleResult result) => result switch
    {
        BattleResult.Victory => BattleResult.Fail,
        BattleResult.Fail => BattleResult.Victory,
        _ => BattleResult.Draw,
    };

    private static void RecordEndFigures(BattlePlayerCtrl? victor)
    {
        var statistics = BattleStatistics.inst;
        var victorsBoss = victor == null ? null : ArmyHelper.GetFriendBoss(victor.Faction);
        var enemyBoss = ArmyHelper.GetEnemyBoss(CardFaction.Local);
        statistics.UpdateAttribute(BattleStatisticsType.VictorPlayerHp, victorsBoss?.Hp ?? 0);
        statistics.UpdateAttribute(BattleStatisticsType.PlayerMaxDamagedHp, statistics.GetMaxPlayerDamagedValue());
        statistics.UpdateAttribute(BattleStatisticsType.ArmyMaxDeadCount, statistics.GetMaxArmyDeadCountRangeTime());
        statistics.UpdateAttribute(BattleStatisticsType.VictorStackCardCount, victor?.StackCards.Count ?? 0);
        statistics.UpdateAttribute(BattleStatisticsType.VictorBoomCount, victor?.BoomCount ?? 0);
        statistics.UpdateAttribute(BattleStatisticsType.OpponentBossReducedHp, enemyBoss?.OriginMaxHp - enemyBoss?.Hp ?? 0);
    }

    private IEnumerator WaiteDeadShow(SyncFinalData data)
    {
        yield return Wait.Seconds(SecondsBeforeResult);
        PlayBGMCtrl.inst.Stop();
        _uiCtrl.ShowBattleUI(BFUIStatues.Finally, null);
        SetRenderQuality(isRecover: true);
        FinallyDialogManager.ShowFinallyManager(data);
    }

    private void ReportEnd()
    {
        RpcClient.For(this).Rpc("battle.logic_bridge.on_battlecomplete", _completeData, OnTaken, OnFailed);

        void OnTaken(object? reply)
        {
            if (_hasToldOfDisk)
                AlertManager.TakeBack(RpcCommon.BuiltinText(ZrNetDefine.ERROR_DISK_FULL));
            Log.Info(reply == null ? "发送战斗结束信息成功" : "发送战斗结束信息成功:" + ValueText.Of(reply));
            if (reply is not "ignore")
                return;

            // It may be going on without this client, which can then go back into it.
            ReEnterBattleHelper.needCheckReEnter = true;
            AlertManager.Show(LangDicBattlefield.leftBattleTip.value);
        }

        void OnFailed(string error)
        {
            Log.Error("发送战斗结束信息失败,开始重试：" + error);
            TellOfFullDisk(error);
            StartTask(Retry());
        }

        IEnumerator Retry()
        {
            yield return TaskWaits.Seconds(1);
            ReportEnd();
        }
    }
}
