namespace Arvenhold.Server.Tests;

public sealed class MessageJsonTests
{
    [Theory]
    [InlineData("""{"z":1,"a":[true,false,null,{}],"m":"x"}""")]
    [InlineData("[9223372036854775807,-9007199254740993,3.0,0.1,1E+20,1E-05]")]
    [InlineData("""["中文<&>😀","quote\" slash\\ line\n\u0001"]""")]
    [InlineData("""{"nick\udc00":"cut \ud83d"}""")]
    public void A_message_comes_back_as_it_was_written(string json) =>
        Assert.Equal(json, MessageJson.Write(MessageJson.Read(json)));

    [Fact]
    public void The_point_decides_between_whole_and_real() =>
        Assert.Equal<object?>([3L, 3.0, 300.0], (List<object?>)MessageJson.Read("[3,3.0,3e2]")!);

    [Fact]
    public void Other_values_are_written_as_servers_expect_them() => Assert.Equal(
        """[0.3,0.1,0.0,"NaN","Monday","(120.0, -35.5, 0.0)",{"7":[1,2]}]""",
        MessageJson.Write(new object[]
        {
            0.1 + 0.2, 0.1f, -0.0, double.NaN, DayOfWeek.Monday, new Vector3(120, -35.5f, -0f),
            new Dictionary<int, int[]> { [7] = [1, 2] },
        }));

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("{} {}")]
    [InlineData("<html>")]
    public void Anything_but_one_value_is_not_read(string? text) => Assert.False(MessageJson.TryRead(text, out _));

    [Theory]
    [InlineData(0.1 + 0.2, "0.3")]
    [InlineData(29f / 3, "9.666667")]
    [InlineData(-0f, "0")]
    [InlineData(12000000f, "1.2E+07")]
    [InlineData(true, "True")]
    [InlineData(null, "")]
    public void Values_have_one_text_form(object? value, string text) => Assert.Equal(text, ValueText.Of(value));
}
