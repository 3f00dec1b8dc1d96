namespace BattleLogic;

// What the server says when the battle is over, and the way out when the connection is lost.
public sealed partial class BattleNet
{
    /// <summary>The settlement, one entry a player. Null until it arrives.</summary>
    public object? originalData { get; private set; }

    /// <summary>What the battle earned of achievements and missions. Null until it arrives.</summary>
    public object? BattleAchieveInfo { get; private set; }

    /// <summary>What the player did is on its way to the server, which counts it only before the end is settled.</summary>
    public bool IsTellingDeeds { get; private set; }

    /// <summary>The player has been told that the way into this battle is lost, and can only leave.</summary>
    internal bool IsLost => _disconnected;

    /// <summary>The server compares it with what it has relayed, so the last commands go first.</summary>
    public void GetBattleAchieveInfo(MessageMap achieveParamDic)
    {
        SendQueued();
        IsTellingDeeds = true;
        TellDeeds(achieveParamDic);
    }

    public void SendBattleBulletScreen(string info) => RpcClient.inst.RpcWithoutBack(
        "battle.logic_live.on_sendBulletScreen", new MessageMap { ["info"] = info, ["battleId"] = Field.battleId });

    /// <summary>
    /// Tells the player, once, and leaves as soon as there is a line. The way back into the battle is
    /// <see cref="ReEnterBattleHelper"/>'s.
    /// </summary>
    public void ProcessExit(string code)
    {
        // With the settlement at hand there is nothing left to lose, and whoever stood still is led back without being asked.
        if (IsWatching || _disconnected || BattleFieldController.inst is { IsOutdated: true }
            || (originalData != null && BattleFieldController.inst is { IsBattleCompleted: true }))
            return;
        _disconnected = true;
        Log.Warning("Leaving the battle: " + code);

        // The notice may stand until the next battle has begun.
        var field = BattleFieldController.inst;
        AlertManager.ShowModalWithOnlyOk(LangDicBattlefield.battleServerDisconnectTip.Format(code), () =>
        {
            ReEnterBattleHelper.needCheckReEnter = true;
            GameSession.inst.WhenReady(() => field.OrNull()?.ReturnWithError("", ""));
        });
    }

    /// <summary>Again and again, until the server has answered and the disk has taken it.</summary>
    private void TellDeeds(MessageMap deeds)
    {
        RpcClient.For(this).Rpc("main.logic_handle_battleFinishinfo.on_getBattleFinishAchieveInfo",
            new MessageMap { ["paramData"] = deeds }, OnTaken, OnFailed);

        void OnTaken(object? reply)
        {
            BattleAchieveInfo = reply;
            IsTellingDeeds = false;
        }

        void OnFailed(string error)
        {
            bool isDiskFull = BattleFieldController.inst?.TellOfFullDisk(error) == true;
            IsTellingDeeds = isDiskFull || RpcClient.IsLineFailure(error);
            if (IsTellingDeeds)
                StartTask(Retry());
            else
                AlertManager.ShowMini(error);
        }

        IEnumerator Retry()
        {
            yield return TaskWaits.Seconds(1);
            TellDeeds(deeds);
        }
    }

    // A battle that has been decided only waits for its result.
    private void OnLineLost()
    {
        if (!IsFoughtAlone && BattleFieldController.inst is not { IsBattleCompleted: true })
            ProcessExit("NETWORK_ERROR");
    }

    private void OnReceiveSettlement(object? rst)
    {
        if (rst is List<object?> { Count: > 0 })
            originalData = rst;
        else if (rst != null || !IsWatching)
            AlertManager.ShowMini(LangDicBattlefield.settlementFail.value);
    }
}
