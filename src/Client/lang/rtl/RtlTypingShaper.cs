namespace Arvenhold.Client.Lang;

/// <summary>Joins and orders the Persian and Arabic in every input field as it is typed, whatever the game's language.</summary>
public sealed class RtlTypingShaper : TypingShaper
{
    public override bool BeginsAtRight => ZrLanguage.isRightToLeft;

    public override IReadOnlyList<ShapedLetter> Shape(string typed) => !typed.Any(ArabicLetters.IsArabicScript) ? [] :
    [
        .. from paragraph in RtlShaper.Paragraphs(ArabicLetters.Join(Glyph.Split(typed, readTags: false)))
           from glyph in DisplayOrder.Arrange(paragraph, DisplayOrder.RunsFromRight(paragraph))
           from letter in LettersOf(glyph)
           select letter,
    ];

    // A glyph is one character, but for a placeholder such as {0}.
    private static IEnumerable<ShapedLetter> LettersOf(Glyph glyph) =>
        glyph.Text.EnumerateRunes().Select((rune, i) => new ShapedLetter(glyph.Index + i, rune.Value, glyph.IsReversed));
}
