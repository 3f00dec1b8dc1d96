using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary><see cref="NotSignin"/> is the state of today and of the days to come.</summary>
public enum SigninItemState { OutOfDate, HadSignin, NotSignin }

/// <summary>One day of the series.</summary>
/// <param name="Day">Counted from 0.</param>
public sealed record SigninItemData(int Day, ResData Data)
{
    public SigninItemState ItemState { get; set; }
}
