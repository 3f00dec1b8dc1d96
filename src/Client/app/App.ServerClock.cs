namespace Arvenhold.Client.Shell;

public sealed partial class App
{
    private static readonly Wait BetweenPolls = Wait.RealSeconds(30);

    private bool _inUpdate;
    private double _uncountedMilliseconds;

    /// <summary>Starts asking the server for its time, once the player has entered the game. Later calls do nothing.</summary>
    public void StartUpdateServerTime()
    {
        if (_inUpdate)
            return;
        _inUpdate = true;
        StartTask(PollServerTime());
    }

    private static IEnumerator PollServerTime()
    {
        while (true)
        {
            Listeners.Raise(AskServerTime);
            yield return BetweenPolls;
        }
    }

    private static void AskServerTime()
    {
        if (GameSession.inst.State == SessionState.Ready)
        {
            RpcClient.inst.Rpc("main.logic_player.on_getServerTime", null,
                time => RpcClient.inst.MainServerTimeMS = long.Parse(ValueText.Of(time)),
                error => Log.Error($"获取服务器时间失败：{error}"));
        }
        else
        {
            Log.Info("当前还不能同步时间");
        }
    }

    // The fraction is carried over: whole milliseconds alone would lose 4 % at 60 frames a second.
    private void AdvanceServerTime()
    {
        if (!_inUpdate || RpcClient.inst.MainServerTimeMS == 0)
            return;

        _uncountedMilliseconds += Clock.UnscaledDelta * 1000.0;
        long whole = (long)_uncountedMilliseconds;
        _uncountedMilliseconds -= whole;
        RpcClient.inst.MainServerTimeMS += whole;
    }
}
