using Arvenhold.Client.Cards;

namespace BattleLogic;

// What the server's timer record, one a second, does to the battle.
public sealed partial class BattleFieldController
{
    private readonly BattleFieldNeutralHelper _neutralHelper = new();
    private BattleTimerData? _timerData;
    private bool _haveEnableSurrender, _isDisconnectTipShown;

    /// <summary>Seconds of the fight; it stays readable until the next battle begins.</summary>
    public static float DurationTime { get; private set; }

    /// <summary>Who killed the centre's monster last.</summary>
    public NetCasterData? NeutralKiller => _neutralHelper.NeutralKiller;

    /// <summary>Takes a record of the server, a replay or a live view.</summary>
    public void ProcessBattleTimer(BattleTimerData record)
    {
        _timerData = record;
        if (IsBattleCompleted || (IsReEnter && _joined == null))
            return;

        if (!IsVideo)
            FollowPhases(record);
        if (_isCleared || IsBattleCompleted)
            return;
        WarnOfDisconnection(!IsWatched && (!IsReEnter || IsBattleStarted) && record.inActivePids.Contains(Players.ViewPlayer));
        if (!BattleNet.IsPVE || !IsBattleStarted)
            Count(SecondsFought(record));
    }

    private void OnBattleTimer(object? data)
    {
        if (ReadTimer(data) is { } record)
            ProcessBattleTimer(record);
    }

    private static BattleTimerData? ReadTimer(object? data)
    {
        if (data is List<object?> and [var time, var entered, var fighting, var seconds, var inactive]
            && long.TryParse(ValueText.Of(time), out long serverTime) && int.TryParse(ValueText.Of(seconds), out int elapsed))
        {
            return new BattleTimerData(BattleVideoRecordType.NONE, serverTime,
                ValueText.Of(entered) == "1", ValueText.Of(fighting) == "1", elapsed, ValueText.Of(inactive));
        }
        Log.Error("The battle's timer record cannot be read.");
        return null;
    }

    // Whoever comes back into a battle finds both flags set long ago, and follows them only as far as it has confirmed.
    private void FollowPhases(BattleTimerData record)
    {
        if (record.isAllEnterBattle && !haveAllEnter && (!IsReEnter || Phase == BattlePhase.ConfirmedEnter))
            OnAllEnterBattle();
        if (record.isAllBeginFight && !IsBattleStarted && !_isCleared && (!IsReEnter || IsTakenBackIn(record)))
            OnAllBeginFight(record.serverTime);
    }

    // A record that was on its way when the confirmation left starts no fight: the server has yet to tell who leads by now.
    private bool IsTakenBackIn(BattleTimerData record) =>
        Phase == BattlePhase.ConfirmedFight && !record.inActivePids.Contains(Players.ViewPlayer);

    // Records and pauses are not in step: a halted clock must not tremble, nor a running one go back.
    private int SecondsFought(BattleTimerData record) =>
        IsWatched || !IsBattleStarted ? record.timeElapsed
        : BattleTimeScaleManager.inst.IsPause ? (int)DurationTime
        : Math.Max((int)DurationTime, (record.timeElapsed * 1000 - BattleClock.inst.StoodStill) / 1000);

    private void WarnOfDisconnection(bool isDisconnected)
    {
        if (isDisconnected && !_isDisconnectTipShown)
            AlertManager.Show(LangDicBattlefield.battleDisconnectTip.value);
        _isDisconnectTipShown = isDisconnected;
    }

    /// <summary>The clock of a battle that its client fights or replays alone. All others go by the server's records.</summary>
    private IEnumerator RunPVEVideoTimer()
    {
        int began = BattleClock.inst.Now;
        for (int shown = -1; BattleNet.IsPVE && IsFighting;)
        {
            int seconds = (BattleClock.inst.Now - began) / 1000;
            if (seconds > shown)
                Count(seconds);
            shown = seconds;
            yield return null;
        }
    }

    private void Count(int seconds)
    {
        DurationTime = seconds;
        _robotChatHelper.checkRobotRandomSendMsg(IsBattleStarted, seconds);
        if (!_haveEnableSurrender && seconds > FieldSwitches.Whole("surrenderEnableTime"))
        {
            _haveEnableSurrender = true;
            _uiCtrl.SetFunctionButtonActive(FuncType.Return, true);
        }
        ModelOfBattleField.TimeCountDown = seconds;
        if (IsFighting)
            _neutralHelper.RefreshNeutral(seconds, _uiCtrl);
    }

    private void OnCardUsed(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (NetNeutralParam.Of(card.PlayData?.extParams) is { } wave)
            _neutralHelper.OnWaveArrived(wave);
    }

    private void OnArmyDead(ArmyBaseModel model, NetCasterData casterData, DamageType damageType)
    {
        if (model.Faction == CardFaction.Neutral)
            _neutralHelper.OnNeutralDead(model, casterData, DurationTime);
    }
}
