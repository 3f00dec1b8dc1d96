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
    [InlineData("\u0644\u064B\u0627" + Beh, "\uFE8F\uFEFB\u064B")] // with a vowel sign between them too
    [InlineData("\u067E\u06CC\u06A9", "\uFB8F\uFBFF\uFB58")] // Persian letters
    [InlineData("\u063A\u064A", "\uFEF2\uFECF")] // the last letters of both runs of the alphabet
    [InlineData(Beh + "\u200C" + Beh, B + B)] // the Persian half space
    [InlineData(Beh + "\u064E" + Beh, "\uFE90\uFE91\u064E")] // a vowel sign breaks no join
    public void LettersJoin(string text, string drawn) => Assert.Equal(drawn, RtlShaper.Shape(text));

    [Theory]
    [InlineData("Level 12 (new)!", "Level 12 (new)!")]
    [InlineData(Beh + " Sir Odo 2 " + Dal + "!", "!" + D + " Sir Odo 2 " + B)]
    [InlineData(Beh + " 3/12 (25.0%)", "(25.0%) 3/12 " + B)]
    [InlineData(Beh + " (ab) " + Dal, D + " (ab) " + B)]
    [InlineData(Beh + " 1 2 +5", "+5 2 1 " + B)]
    [InlineData(Beh + " 138****12 " + Dal, D + " 138****12 " + B)]
    [InlineData(Beh + " \u06F4\u06F0\u066A", "\u06F4\u06F0\u066A " + B)]
    [InlineData(Beh + " +\u0665 \u0664\u0660\u066A", "\u066A\u0664\u0660 \u0665+ " + B)]
    [InlineData("\u06F7+", "+\u06F7")]
    [InlineData("\u0661-\u0668 \u0663/\u0665", "\u0663/\u0665 \u0668-\u0661")]
    [InlineData("\u0667 / \u0669", "\u0667 / \u0669")]
    [InlineData("\u0667 / " + Beh, B + " / \u0667")]
    [InlineData(Beh + " \u0667\u00D7\u0669 \u00D7\u0668", "\u0668\u00D7 \u0667\u00D7\u0669 " + B)]
    [InlineData("\u00A5\u0668 \u00A5 \u0669", "\u00A5 \u0669 \u00A5\u0668")]
    [InlineData("/\u06F3\u06F0", "/\u06F3\u06F0")]
    [InlineData("7+ 1-8", "7+ 1-8")]
    [InlineData(Beh + " \u06F1-\u06F8 -\u06F2", "-\u06F2 \u06F8-\u06F1 " + B)]
    [InlineData("\u06F1-\u06F8 \u06F9:\u06F5", "\u06F9:\u06F5 \u06F1-\u06F8")]
    [InlineData(Beh + " {0} 😀", "😀 {0} " + B)]
    [InlineData("You challenged " + Beh + " " + Dal + " today.", "You challenged " + D + " " + B + " today.")]
    [InlineData(Beh + "\n" + Dal, B + "\n" + D)]
    public void NumbersAndLatinWordsKeepTheirDirection(string text, string drawn) =>
        Assert.Equal(drawn, RtlShaper.Shape(text));

    [Fact]
    public void TagsStayAroundTheirWords() => Assert.Equal($"<color=#FF0000>12 {D}</color> {B}",
        RtlShaper.Shape($"{Beh} <color=#FF0000>{Dal} 12</color>", readTags: true));

    [Fact]
    public void TheFirstWordsAreOnTheFirstLine() =>
        Assert.Equal(D + " " + B + "\n2 1", RtlShaper.Shape(Beh + " " + Dal + " 1 2", lineStarts: [0, 4]));
}
