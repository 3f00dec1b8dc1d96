namespace Arvenhold.Client.Shell;

/// <summary>What a closed mode asks of the player.</summary>
public sealed record BattleModeOpenNeedData(int playerLevel, int cardLevel, int cardCount);

/// <param name="info">The server's words for why the mode is closed.</param>
/// <param name="openNeed">Only a closed mode has one.</param>
public sealed record BattleModeOpenData(BattleMode mode, bool isOpen, string info, BattleModeOpenNeedData? openNeed);

/// <summary>Knows which battle modes the server has opened to the player. A mode that it does not name is locked.</summary>
public sealed class BattleModeOpenManager
{
    private List<BattleModeOpenData>? _dicData;

    public static BattleModeOpenManager GetInstance() => GameSession.Single<BattleModeOpenManager>();

    public void InitBattleModeOpendata() => getBattleModeOpenData(null);

    /// <summary>
    /// Fetches the rules anew. A refusal sends the player back to the login screen. When no answer came, the next look asks
    /// again.
    /// </summary>
    public void getBattleModeOpenData(ZrCallBackVoid? callback) =>
        RpcClient.For(this).RpcWait("main.logic_open_battle.on_getOpenInfo", null, reply =>
        {
            _dicData = RecordList.Read(reply, "opening rule", Read);
            callback?.Invoke();
        }, error =>
        {
            if (RpcClient.IsLineFailure(error))
            {
                _dicData = null;
                AlertManager.ShowMini(error);
                return;
            }
            App.inst.BackToLogonScene(false);
            AlertManager.ShowMini(LangDicCommon.dataGetErrorLogonAgainTip.value);
        });

    /// <summary>Runs the callback if the mode is open, and else tells the player why it is not.</summary>
    public void CheckIsOpen(BattleMode mode, ZrCallBackVoid? callback)
    {
        var rule = _dicData?.Find(each => each.mode == mode);
        if (LogicOptions.instance.ignoreLock || rule is { isOpen: true })
        {
            callback?.Invoke();
        }
        else if (_dicData == null)
        {
            _dicData = [];
            getBattleModeOpenData(() => CheckIsOpen(mode, callback));
        }
        else
        {
            AlertManager.ShowMini(rule?.info ?? LangDicCommon.locked.value);
        }
    }

    private static BattleModeOpenData Read(RecordReader rule)
    {
        var mode = (BattleMode)rule.Int("model");
        if (rule.IsOne("isOpen"))
            return new BattleModeOpenData(mode, true, "", null);
        var need = rule.Record("needData");
        return new BattleModeOpenData(mode, false, rule.Text("info"),
            new BattleModeOpenNeedData(need.Int("playerLevel"), need.Int("cardLevel"), need.Int("cardCount")));
    }
}
