namespace Arvenhold.Client.Lang;

/// <summary>Joins and orders the Persian and Arabic in every label and input field, whatever the game's language.</summary>
public sealed class RtlTextShaper : TextShaper
{
    public override bool BeginsAtRight => ZrLanguage.isRightToLeft;

    public override IReadOnlyList<ShapedLetter> Shape(string text) =>
    [
        .. from paragraph in RtlShaper.Paragraphs(ArabicLetters.Join(Glyph.Split(text, readTags: false)))
           from glyph in DisplayOrder.Arrange(paragraph, DisplayOrder.RunsFromRight(paragraph))
           from letter in LettersOf(glyph)
           select letter,
    ];

    // A glyph is one character, but for a placeholder such as {0}.
    private static IEnumerable<ShapedLetter> LettersOf(Glyph glyph) =>
        glyph.Text.EnumerateRunes().Select((rune, i) => new ShapedLetter(glyph.Index + i, rune.Value, glyph.IsReversed));
}
