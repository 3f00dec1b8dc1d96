namespace Arvenhold.Client.Modes;

/// <summary>Whether tribute is waiting, and when the next arrives, in server seconds.</summary>
public readonly record struct StarState(bool CanGet, long NextTime)
{
    public long SecondsLeft => NextTime - RpcClient.inst.MainServerTime;

    /// <summary>A minute that has begun counts whole.</summary>
    public long MinutesLeft => (SecondsLeft + 59) / 60;

    public string Countdown => LangDicPveMainScene.incomeCountdown.Format(MinutesLeft / 60, MinutesLeft % 60);

    public static StarState Of(MessageMap starDic) =>
        new(starDic.TryGetValue<bool>("canGet"), starDic.TryGetValue<int>("nextTime", int.MaxValue));
}
