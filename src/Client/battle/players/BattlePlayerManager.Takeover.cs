namespace BattleLogic;

// The server gives the side of a player who drops out to a robot, gives it back, and moves the authority between clients.
public sealed partial class BattlePlayerManager
{
    private const string NoRobotsInReplay = "录像模式不需要切换机器人！代码也不应该执行到这里才对！";

    public void OnChangeToRobot(object? rst)
    {
        var message = new RecordReader(rst);
        var away = GetModelByPid(ValueText.Of(message["disconnectedPid"]));
        if ((_isVideo ? NoRobotsInReplay : Refusal(message, "disconnectedPid", "mainPid")) is { } refusal)
        {
            Log.Error(refusal);
            return;
        }

        away!.IsRobot = true;
        ShowOnLine(away, isOnLine: false);
        MoveAuthority(message.Text("mainPid"));
        if (IsMainPlayer)
            Spells.AskAgain();
    }

    /// <returns>Null, or why the side was not given back.</returns>
    public string? OnChangeToPlayer(object? rst)
    {
        var message = new RecordReader(rst);
        if ((_isVideo ? NoRobotsInReplay : Refusal(message, "connectedPid")) is { } refusal)
            return refusal;

        var back = _dicPlayerModels[message.Text("connectedPid")];
        ShowOnLine(back, isOnLine: true);
        if (back.Pid == MainPid)
            return "断言失败！忽略此次机器人切换为真实玩家！ 玩家重连上线前在本地不应该认为他是主选手！";
        if (!back.IsRobot)
            return "断言失败！忽略此次机器人切换为真实玩家！ 玩家重连上线前在本地应该认为他是机器人才对";

        back.IsRobot = false;
        if (IsMainPlayer)
            ArmyManager.inst.GetArmiesByPid(back.Pid, true).ForEach(unit => unit.ctrl.DestroyAI());
        return null;
    }

    public void OnChangeMainPlayer(object? rst)
    {
        var message = new RecordReader(rst);
        if (Refusal(message, "newMainPid") is { } refusal)
        {
            Log.Error(refusal);
            return;
        }

        MoveAuthority(message.Text("newMainPid"));
    }

    /// <summary>After this client has re-entered: who holds the authority now, and which sides robots play.</summary>
    public void OnChangeAgentedRobotsByReEnter(string mainPid, IEnumerable<string> robotIds)
    {
        if (_isVideo)
        {
            Log.Error("录像模式不需要切换代理！代码也不应该执行到这里才对！");
            return;
        }

        MainPid = mainPid;
        foreach (var model in _dicPlayerModels.Values)
            model.IsRobot = false;
        foreach (string pid in robotIds)
        {
            GetModelByPid(pid)?.IsRobot = true;
            if (pid == ViewPlayer)
            {
                Log.Error("重连的角色不应该是机器人！");
                return;
            }
        }

        ReAssignAI(ViewPlayer, mainPid);
    }

    /// <summary>
    /// Units think on the authority's client alone; those of an absent player stand still unless he is taken over.
    /// </summary>
    public void ReAssignAI(string selfPid, string newMainPid)
    {
        foreach (var model in _dicPlayerModels.Values)
        {
            bool isAbandoned = model.IsDisconnectedRealPlayer && !BattleFieldController.inst!.NeedTakeOver;
            foreach (var unit in ArmyManager.inst.GetArmiesByPid(model.Pid, true))
            {
                if (newMainPid != selfPid)
                {
                    unit.ctrl.DestroyAI();
                }
                else if (isAbandoned)
                {
                    BattleNet.RequestIdle(unit);
                    unit.ctrl.DestroyAI();
                }
                else if (unit.baseAI == null)
                {
                    unit.IsProcessAgent = unit.HasArrived;
                    unit.ctrl.ResumeAI();
                    unit.view.EndOverdueEffectMove();
                }
            }
        }
    }

    private static void ShowOnLine(BattlePlayerModel player, bool isOnLine)
    {
        // One cut may have parted both from the server, and it is the reader who has to come back.
        if (BattleNet.inst.IsLost)
            return;
        var tip = isOnLine ? LangDicBattlefield.playerReconnectSuccess : LangDicBattlefield.playerAwayFromBattleField;
        AlertManager.ShowMini(tip.Format(player.Nickname));
    }

    private void MoveAuthority(string mainPid)
    {
        MainPid = mainPid;
        ReAssignAI(ViewPlayer, mainPid);
    }

    /// <summary>Why a message is not for this battle or its players; null when it is.</summary>
    private string? Refusal(RecordReader message, params string[] pidKeys)
    {
        string? current = BattleFieldController.inst?.battleId;
        string received = ValueText.Of(message["battleId"]);
        if (received != current)
            return $"断言失败，不是本场战斗的ID：{current} # {received}";

        string? stranger = pidKeys.Select(key => ValueText.Of(message[key])).FirstOrDefault(pid => GetModelByPid(pid) is null);
        return stranger == null ? null : "没有找到此pid:" + stranger;
    }
}
