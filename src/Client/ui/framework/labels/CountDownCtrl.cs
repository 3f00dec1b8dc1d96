namespace Arvenhold.Client.UI;

/// <summary>
/// Shows the time left until a moment on the server's clock, so a wrong clock on the device changes nothing.
/// For scripts only.
/// </summary>
public sealed class CountDownCtrl : Component
{
    public Text ShowText = null!;

    private ZrCallBackVoid? _finishCallBack;
    private long _finishTime;

    /// <param name="finishTime">In whole seconds of server time.</param>
    /// <param name="finishCallBack">Called once, at the tick that shows zero.</param>
    public void Init(long finishTime, ZrCallBackVoid? finishCallBack = null)
    {
        _finishTime = finishTime;
        _finishCallBack = finishCallBack;
        CancelCalls();
        CallEvery(nameof(ShowCountDown), 0, 1);
    }

    public void ShowCountDown()
    {
        if (ShowTimeUntil(_finishTime))
            return;
        CancelCalls();
        _finishCallBack?.Invoke();
    }

    /// <summary>The same count as a task, towards a moment of its own.</summary>
    public IEnumerator ShowCountDown(long finishTime)
    {
        while (ShowTimeUntil(finishTime))
            yield return Wait.Seconds(1);
        _finishCallBack?.Invoke();
    }

    /// <returns>Whether any time is left.</returns>
    private bool ShowTimeUntil(long finishTime)
    {
        int left = (int)Math.Clamp(finishTime - RpcClient.inst.MainServerTime, 0, int.MaxValue);
        ShowText.SetText(ZrUtilTime.CovertToNumberTime(left));
        return left > 0;
    }
}
