namespace BattleLogic;

// Counts the commands of a fight, for the debug panel and for the server.
public sealed partial class BattleNet
{
    private readonly OrderedDictionary<SyncCommand, (int Sent, int Received)> _dicMonitor = [];
    private readonly OrderedDictionary<string, (int Commands, int Batches, int Largest)> _dicMonitorBatch = [];

    private static bool IsCounting => BattleFieldController.inst is { IsFighting: true };

    public void SendMonitorToServer()
    {
        if (!BattlePlayerManager.inst.IsMainPlayer || IsWatching)
            return;

        var cmds = new MessageMap();
        foreach (var (side, count) in _dicMonitorBatch)
            (cmds[side + "_count"], cmds[side + "_batchs"], cmds[side + "_maxCount"]) = count;
        foreach (var (cmd, count) in _dicMonitor)
            (cmds[$"{cmd}_send"], cmds[$"{cmd}_recv"]) = count;

        var player = BattlePlayerManager.inst.GetLocalPlayerModel()!;
        RpcClient.inst.RpcWithoutBack("main.logic_battle_help.on_monitor", new MessageMap
        {
            ["battleId"] = Field.battleId,
            ["mode"] = (int)BattleCardManager.inst.battleMode,
            ["nick"] = player.Nickname,
            ["selfCorpsid"] = player.CorpsId,
            ["cmds"] = cmds,
        });
    }

    /// <summary>The debug panel, when it is switched on.</summary>
    private static BattleMonitor? Panel()
    {
        if (!BattleOptions.instance.needShowBattleMonitor)
            return null;
        if (BattleMonitor.inst == null)
            Log.Error("ERROR! 监控脚本为null！");
        return BattleMonitor.inst.OrNull();
    }

    private void monitorNet(bool isSend, SyncCommand cmd)
    {
        if (!IsCounting)
        {
            Log.Info("提示：战斗未开始或已结束，不能进行统计，因为战前不应该有桥接请求，战斗结束后依赖组件已经被销毁！cmd:" + cmd);
            return;
        }
        var (sent, received) = _dicMonitor.GetValueOrDefault(cmd);
        _dicMonitor[cmd] = isSend ? (sent + 1, received) : (sent, received + 1);
        Panel()?.MonitorBattleNet(
            string.Concat(_dicMonitor.Select(each => $"{each.Key,-12}: 发送:{each.Value.Sent}, 接收:{each.Value.Received}\n")));
    }

    private void monitorBatch(bool isSend, int countAll, int countBatch)
    {
        if (!IsCounting)
            return;
        _dicMonitorBatch.TryAdd("send", default);
        _dicMonitorBatch.TryAdd("recv", default);
        string side = isSend ? "send" : "recv";
        var (commands, batches, largest) = _dicMonitorBatch[side];
        _dicMonitorBatch[side] = (commands + countAll, batches + countBatch, Math.Max(largest, countAll));
        Panel()?.MonitorBattleBatchNet(string.Concat(_dicMonitorBatch.Select(
            each => $"{each.Key}: 个数:{each.Value.Commands}，批次:{each.Value.Batches}，单个批次最大个数：{each.Value.Largest}\n")));
    }
}
