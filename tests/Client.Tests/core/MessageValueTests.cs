/*
 * Covers the conversion of loosely typed message values and the parsing and printing of vectors,
 * colours, lists and names. Conversion tests go through Read, which puts a JSON fragment under the
 * key k and asks TryGetValue for a type. A failed conversion shows up as a zero value plus a log
 * entry, not as an exception. The text helpers are called directly.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class MessageValueTests : WorldTest
{
    /// <summary>
    /// Quoted numbers with spaces and whole numbers with a decimal point are accepted. The fallback
    /// is 99, so the 0 for null shows that a present null does not use it.
    /// </summary>
    [Theory]
    [InlineData("12", 12)]
    [InlineData("\" -12 \"", -12)]
    [InlineData("3.0", 3)]
    [InlineData("null", 0)]
    public void An_integer_is_read_from_any_form_of_it(string json, int expected) => Assert.Equal(expected, Read<int>(json, 99));

    /// <summary>
    /// 4294967296 is 2 to the power 32, beyond the range of an int; it is refused and not cut down
    /// to its low bits.
    /// </summary>
    [Theory]
    [InlineData("3.5", "3.5")]
    [InlineData("true", "True")]
    [InlineData("4294967296", "4294967296")]
    [InlineData("\"\"", "")]
    public void What_is_no_integer_reads_as_zero_with_a_log(string json, string shown)
    {
        Assert.Equal(0, Read<int>(json, 99));
        AssertLogged($"类型转换失败，键：k，值：{shown}，错误堆栈：");
    }

    [Fact]
    public void The_default_stands_in_for_a_missing_key_but_not_for_null()
    {
        Assert.Equal(5L, LogicUtils.TryGetValue<long>(null, "k", 5));
        Assert.Equal(2f, LogicUtils.TryGetValue<float>(new MessageMap(), "k", 2));
        Assert.Equal("", LogicUtils.TryGetValue<string>(new MessageMap(), "k"));
        Assert.Equal("", Read<string>("null", "default"));
        Assert.False(Read<bool>("null", true));
    }

    [Fact]
    public void Other_types_convert_through_the_text_form()
    {
        Assert.Equal("1E+20", Read<string>("1e20"));
        Assert.Equal(1.5f, Read<float>("\"1.5\""));
        Assert.True(Read<bool>("\" TRUE\""));
        Assert.False(Read<bool>("1"));
        // A quoted number is refused for long although int accepts one, so the two conversions are
        // not interchangeable.
        Assert.Equal(0, Read<long>("\"7\""));
        AssertLogged("类型转换失败，键：k，值：1，");
        AssertLogged("类型转换失败，键：k，值：7，");
    }

    [Fact]
    public void A_missing_container_is_a_new_one_and_a_wrong_one_is_null()
    {
        // Each read of null builds a separate list: the item added here must not appear in the
        // next one.
        Read<List<object?>>("null").Add(1);
        Assert.Empty(Read<List<object?>>("null"));
        Assert.Empty(LogicUtils.TryGetValue<MessageMap>(null, "k"));
        Assert.Null(Read<List<object?>>("{}"));
    }

    [Fact]
    public void The_two_vector_texts_round_differently()
    {
        // The value 2.5 tells the two apart: this helper rounds halves to the even number and
        // gives 2, while the other rounds them away from zero and gives 3. Neither leaves a minus
        // sign on the zero from -0.4.
        Assert.Equal("2;2;0", ZrUtils.Vector3ToString(new(1.5f, 2.5f, -0.4f)));
        Assert.Equal("2;3;0", LogicUtils.Vector3ToString(new(1.5f, 2.5f, -0.4f), 0));
        Assert.Equal("1.26;-2;0.13", LogicUtils.Vector3ToString(new(1.256f, -2, 0.125f), 2));
    }

    [Fact]
    public void Vectors_and_colours_are_read_from_texts()
    {
        Assert.Equal(new Vector3(1, 2, 3), LogicUtils.StringToVector3(" 1, 2,3 ", ",;"));
        Assert.Equal(new Vector2(-1.5f, 2), LogicUtils.StringToVector2("-1.5;2"));
        Assert.Equal(new Vector3(1, 2.5f, -3), LogicUtils.Vector3FromOriginString("(1.0, 2.5, -3.0)"));
        Assert.Equal(new Color(1, 128 / 255f, 0, 1), LogicUtils.StringToColor("255;128;0;255"));
        // The last pair of digits is alpha: hexadecimal 80 is 128, divided by 255.
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), ZrUtilColor.HexStringToColorRGBA("#FF000080"));
        Assert.Equal(new Color(0, 1, 0, 1), ZrUtilColor.GetColorFromHexWithoutAlpha("#00ff00"));
        // With five digits instead of six the text is not a colour, and the result is black with
        // zero alpha.
        Assert.Equal(new Color(0, 0, 0, 0), ZrUtilColor.GetColorFromHexWithoutAlpha("#00FF0"));
    }

    [Theory]
    [InlineData("1;2", "3个部分，当前坐标:1;2")]
    [InlineData("1;x;3", "3个部分，当前坐标:1;x;3")]
    [InlineData("", "err!")]
    public void A_bad_vector_text_gives_zero(string text, string logged)
    {
        Assert.Equal(Vector3.Zero, LogicUtils.StringToVector3(text));
        AssertLogged(logged);
    }

    [Fact]
    public void Only_the_exact_mark_means_no_position()
    {
        // The one-argument constructor fills all three components. Two matching components are not
        // enough.
        Assert.True(LogicUtils.IsInvalidVector3(new(2147483648f)));
        Assert.False(LogicUtils.IsInvalidVector3(new(2147483648f, 2147483648f, 0)));
    }

    [Fact]
    public void Separated_texts_and_card_ids_are_taken_apart()
    {
        // Empty pieces between or after separators are skipped and do not become zeros.
        Assert.Equal([1, 2, 3], LogicUtils.ExplodeStringToInt("1,,2;3,", ",;"));
        Assert.Equal((3, 0), (LogicUtils.GetParameterByIndex("1.5;2;3", 2), LogicUtils.GetParameterByIndex("1.5", 1)));
        Assert.Equal(1002, LogicUtils.ConvertFlashCardIdToNormalCardId("80001002"));
        Assert.Equal((5097, 5103), (DataDef.ShengDanCard[1002], DataDef.ShengDanCard[80005074]));
    }

    /// <summary>
    /// Anything else weighs two per UTF-16 unit. The space and the underscore count two each, and
    /// the emoji, a surrogate pair, counts four.
    /// </summary>
    [Theory]
    [InlineData("Ab1", 3)]
    [InlineData("中 _", 6)]
    [InlineData("😀", 4)]
    public void Only_ascii_letters_and_digits_weigh_one(string name, int weight) =>
        Assert.Equal(weight, LogicUtils.GetStringWeight(name));

    /// <summary>
    /// The fragment is inserted as it stands, so a text value must bring its own JSON quotes.
    /// </summary>
    private static T Read<T>(string json, object? fallback = null) =>
        LogicUtils.TryGetValue<T>((MessageMap?)MessageJson.Read($$"""{"k":{{json}}}"""), "k", fallback);
}
