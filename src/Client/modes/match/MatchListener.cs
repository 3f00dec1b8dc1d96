using Arvenhold.Client.Players;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Modes;

/// <summary>
/// Joins the two pushes that announce a match, which come in either order, and hands the result to the match screen. When
/// none is open, as for a duel that the other side has accepted, it opens one.
/// </summary>
public sealed class MatchListener : Component
{
    private const int DuelCountdown = 3;

    private MessageMap? _cardsPart, _resultPart;
    private TaskHandle? _countdown;
    private string? uuidMatchSuccess;

    /// <summary>Takes the results of matches, as the open match screen does. Without a taker the listener opens one.</summary>
    public static event ZrCallBackobject? handlerOnMatchSuccuss;

    public static MatchListener inst => GameSession.Single<MatchListener>();

    public void StartListen() => RpcClient.For(this).On("BROADCAST_MATCH_SUCCESS", OnGetMatchData);

    /// <summary>
    /// Drops half a match, which would otherwise be joined with a half of the next. What has waited at the server comes before
    /// the player counts as back.
    /// </summary>
    public void Forget() => _cardsPart = _resultPart = null;

    protected override void OnAwake() => GameSession.inst.WhenBack(this, _ => Forget());

    private void OnGetMatchData(object? rst)
    {
        var part = new RecordReader(rst);
        string id = ValueText.Of(part["id"]);
        if (part.HasText("errmsg") || id is not ("0" or "1"))
        {
            // One that cannot be read fails like one that was refused: nobody waits for its other half.
            OnMatchSuccuss(part.Map);
            return;
        }

        if (id == "0")
            _cardsPart = part.Map;
        else
            _resultPart = part.Map;
        if (_cardsPart == null || _resultPart == null)
            return;

        (_resultPart.GetValueOrDefault("battleInitData") as MessageMap)?["battleCards"] =
            _cardsPart.GetValueOrDefault("cardsInfo");
        OnMatchSuccuss(_resultPart);
    }

    private void OnMatchSuccuss(MessageMap rst)
    {
        Forget();
        if (handlerOnMatchSuccuss is { } taker)
        {
            taker(rst);
            return;
        }

        var match = MatchScene.Read(rst);
        if (!string.IsNullOrEmpty(match.errmsg))
        {
            Log.Error("匹配失败：" + match.errmsg);
            AlertManager.ShowMini(match.errmsg);
            return;
        }

        var data =
            new MatchSceneData(match.stageBattleId, match.battleMode, Player.ForceGetLocalPlayer().PlayerID, objFinishMatch: rst);
        ChatSystem.GetInstance().ForgetChallenge();
        StopTask(_countdown);
        AlertManager.HideWaitBox(uuidMatchSuccess);
        if (match.battleMode == BattleMode.Vs)
            _countdown = StartTask(ShowVSMatchSuccess(data));
        else
            MatchScene.CreateMatchSceneWithoutVerify(data);
    }

    // In real time: the other side may accept while the player's replay stands still, and the box covers its buttons.
    private IEnumerator ShowVSMatchSuccess(MatchSceneData data)
    {
        uuidMatchSuccess = AlertManager.ShowWaitBox("");
        for (int left = DuelCountdown; left > 0; left--)
        {
            AlertWaitBox.GetInstance()?.tipsWaitText.SetText(LangDicCommon.vsBegin.Format(left));
            yield return Wait.RealSeconds(1);
        }
        AlertManager.HideWaitBox(uuidMatchSuccess);
        yield return Wait.RealSeconds(1);
        ChatSystem.GetInstance().MakeWayForBattle();
        MatchScene.CreateMatchSceneWithoutVerify(data);
    }
}
