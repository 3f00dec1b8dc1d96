using Arvenhold.Client.Modes;

namespace BattleLogic;

/// <summary>
/// A spectator's side of a running battle: it rebuilds the field from one state, then plays the server's stream.
/// </summary>
public sealed class BattleLiveCtrl : Component
{
    private const long NothingToRebuild = -1;

    private readonly Queue<BaseBattleCmd> _dataList = [];
    private string _audienceCount = "0";
    private long _currentFightTime = NothingToRebuild;
    private bool _isBeginTimer, _isInit;

    /// <summary>Leads a spectator into a running battle, which is seen from its main player's side.</summary>
    /// <exception cref="FormatException">The start data is malformed.</exception>
    public static void Watch(object? battleInitData, object? banCardInfo)
    {
        var result = FinishMatchData.simulateMatchData(battleInitData);
        var match = FinishMatchData.Parse(result);
        MatchScene.CreateReEnterMatchScene(new MatchSceneData(match.stageBattleId, match.battleMode, match.mainPid,
            IsLive: true, objFinishMatch: result, objBanInfo: banCardInfo));
    }

    public static BattleLiveCtrl GetLive(SceneObject battleFild) => battleFild.GetOrAdd<BattleLiveCtrl>();

    /// <param name="onSuccess">Gets the <see cref="ReEnterInfo"/>.</param>
    public void AudienceEnterBattle(string battleId, ZrCallBackobject onSuccess, ZrCallBackString onError) =>
        RpcClient.For(this).RpcWait("battle.logic_reEnter.on_audienceEnterStatus",
            new MessageMap { ["battleId"] = battleId, ["mainPid"] = BattlePlayerManager.inst.MainPid },
            reply => onSuccess(ReEnterInfo.Parse(reply)), onError);

    /// <summary>Starts the feed, once.</summary>
    /// <param name="currentFightTime">When the field is rebuilt; -1 when the fight has not begun.</param>
    public void Init(long currentFightTime)
    {
        if (!_isBeginTimer)
        {
            _isBeginTimer = true;
            _currentFightTime = currentFightTime;
            _isInit = currentFightTime == NothingToRebuild;
        }
    }

    public void AddLiveData(object? data)
    {
        if (BattleVideoData.Unpack(ValueText.Of(data), Frame.MaxTextBytes) is not MessageMap push
            || push.GetValueOrDefault("liveData") is not List<object?> texts)
        {
            Log.Error("A push of the live battle cannot be read and is left out.");
            return;
        }
        _audienceCount = ValueText.Of(push.GetValueOrDefault("count") ?? _audienceCount);
        foreach (var record in texts.Select(AnalysisData).OfType<BaseBattleCmd>())
            _dataList.Enqueue(record);
        ShowAudienceCount();
    }

    public BaseBattleCmd? AnalysisData(object? data)
    {
        try
        {
            return BaseBattleCmd.Parse(ValueText.Of(data), bridgeStart: 0);
        }
        catch (FormatException error)
        {
            Log.Error($"数据:{data}, 错误消息{error.Message}");
            return null;
        }
    }

    public void ShowAudienceCount() => BattleFieldUIController.inst.OrNull()?.ShowAudienceCount(_audienceCount);

    public void DoVideoCmd(BaseBattleCmd videoCmd) => videoCmd.Run();

    protected override void OnAwake() => GameSession.inst.WhenBack(this, isForgotten =>
    {
        if (isForgotten)
            BattleFieldController.inst?.ReturnWithError("", LangDicBattlefield.liveViewLost.value);
    });

    protected override void OnFixedStep()
    {
        if (!_isBeginTimer)
            return;
        if (_isInit)
        {
            // All that is due, or a hot fight would run away from its spectators.
            while (_dataList.TryPeek(out var next)
                && (!BattleNet.inst.HasServerTime || BattleNet.inst.ServerTime >= next.serverTime))
                DoVideoCmd(_dataList.Dequeue());
        }
        else if (BattleNet.inst.ServerTime >= _currentFightTime)
        {
            _isInit = true;
            BattleFieldController.inst?.CreateReEnterInitCards(BattleNet.inst.ServerTime);
        }
    }
}
