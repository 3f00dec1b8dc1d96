namespace Arvenhold.Client.Modes;

/// <summary>Whether tribute is waiting, and when the next arrives, in server seconds.</summary>
public readonly record struct StarState(bool CanGet, long NextTime)
{
    public long SecondsLeft => NextTime - RpcClient.inst.MainServerTime;

    public string Countdown => LangDicPveMainScene.incomeCountdown.Format(SecondsLeft / 3600, (SecondsLeft % 3600 + 59) / 60);

    public static StarState Of(MessageMap starDic) =>
        new(LogicUtils.TryGetValue<bool>(starDic, "canGet"), LogicUtils.TryGetValue<int>(starDic, "nextTime", int.MaxValue));
}
