namespace Arvenhold.Server.Tests;

public sealed class MoveOrderTests
{
    /// <summary>A unit that is still on the stretch before would leap over the rest of it.</summary>
    [Theory]
    [InlineData("7*0;0;0*1000*0;0;9*1900", "7*0;0;0*1250*0;0;9*2150")]
    [InlineData("7*0;0;0*1000*0;0;1*1004", "7*0;0;0*1004*0;0;1*1254")]
    [InlineData("7*no march", "7*no march")]
    public void A_march_that_is_shown_later_has_at_least_that_time(string move, string shown) =>
        Assert.Equal(shown, MoveOrder.Earlier(move, -250, least: 250));
}
