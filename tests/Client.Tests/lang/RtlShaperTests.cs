namespace Arvenhold.Client.Tests.Lang;

/// <summary>The expected texts are in drawing order, from the left, and so are written as escapes.</summary>
public class RtlShaperTests
{
    private const string Beh = "\u0628";
    private const string Dal = "\u062F";
    private const string B = "\uFE8F";
    private const string D = "\uFEA9";

    [Theory]
    [InlineData(Beh + Beh + Beh, "\uFE90\uFE92\uFE91")] // end, middle, start
    [InlineData(Beh + Dal + Beh, "\uFE8F\uFEAA\uFE91")] // dal never joins onward
    [InlineData("\u0633\u0644\u0627\u0645", "\uFEE1\uFEFC\uFEB3")] // lam and alef become one
    [InlineData("\u0644\u064B\u0627" + Beh, "\uFE8F\u064B\uFEFB")] // with a vowel sign between them too
    [InlineData("\u067E\u06CC\u06A9", "\uFB8F\uFBFF\uFB58")] // Persian letters
    [InlineData("\u063A\u064A", "\uFEF2\uFECF")] // the last letters of both runs of the alphabet
    [InlineData(Beh + "\u200C" + Beh, B + B)] // the Persian half space
    [InlineData(Beh + "\u064E" + Beh, "\uFE90\u064E\uFE91")] // a vowel sign breaks no join
    public void LettersJoin(string text, string drawn) => Assert.Equal(drawn, new RtlShaper().Shape(text));

    [Theory]
    [InlineData("Level 12 (new)!", "Level 12 (new)!")]
    [InlineData(Beh + " Sir Odo 2 " + Dal + "!", "!" + D + " Sir Odo 2 " + B)]
    [InlineData(Beh + " 3/12 (25.0%)", "(25.0%) 3/12 " + B)]
    [InlineData(Beh + " (ab) " + Dal, D + " (ab) " + B)]
    [InlineData(Beh + " 1 2 +5", "+5 2 1 " + B)]
    [InlineData(Beh + " {0} 😀", "😀 {0} " + B)]
    [InlineData("You challenged " + Beh + " " + Dal + " today.", "You challenged " + D + " " + B + " today.")]
    [InlineData(Beh + "\r\n" + Dal, B + "\n" + D)]
    public void NumbersAndLatinWordsKeepTheirDirection(string text, string drawn) =>
        Assert.Equal(drawn, new RtlShaper().Shape(text));

    [Theory]
    [InlineData(DigitForm.Persian, "12 ×5", "\u06F1\u06F2 ×\u06F5")]
    [InlineData(DigitForm.Arabic, Beh + " ×5 12%", "\u0661\u0662\u066A \u0665× " + B)]
    [InlineData(DigitForm.AsWritten, "12 ×5", "12 ×5")]
    [InlineData(DigitForm.Arabic, Beh + " 2v1", "2v1 " + B)]
    public void OnlyNumbersGetNativeDigits(DigitForm digits, string text, string drawn) =>
        Assert.Equal(drawn, new RtlShaper(digits).Shape(text));

    [Fact]
    public void TagsStayAroundTheirWords() => Assert.Equal($"<color=#FF0000>12 {D}</color> {B}",
        new RtlShaper(DigitForm.AsWritten, ReadTags: true).Shape($"{Beh} <color=#FF0000>{Dal} 12</color>"));

    [Theory]
    [InlineData(Beh + " " + Dal + " 1 2", D + " " + B + "\n2 1")]
    [InlineData(Dal + Dal + Dal + Dal, D + D + D + "\n" + D)]
    [InlineData(Dal + " 1 " + Beh, D + "\n" + B + " 1")] // a unit is not torn from its number
    public void TheFirstWordsAreOnTheFirstLine(string text, string drawn) =>
        Assert.Equal(drawn, new RtlShaper().Shape(text, 3, line => line.Length));

    [Fact]
    public void WhateverPlayersTypeIsShapedWithinTheWidth()
    {
        string[] pieces = [Beh, Dal, "\u0644", "\u0627", "\u064E", "\u200C", " ", "\n", "a", "1", "(", ")", "{", "<", "\uD83D"];
        var random = new Random(1);
        for (var round = 0; round < 500; round++)
        {
            var text = string.Concat(random.GetItems(pieces, random.Next(20)));

            var drawn = new RtlShaper(DigitForm.Persian, ReadTags: true).Shape(text, 4, line => line.Length);

            Assert.All(drawn.Split('\n'), line => Assert.InRange(line.Length, 0, 4));
        }
    }
}
