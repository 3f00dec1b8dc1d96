namespace Arvenhold.Engine;

/// <param name="Index">Where the character stands in the text.</param>
/// <param name="CodePoint">What is drawn for it.</param>
/// <param name="IsReversed">It is read from right to left, so the caret in front of it stands at its right.</param>
public readonly record struct ShapedLetter(int Index, int CodePoint, bool IsReversed);

/// <summary>
/// Every label and input field holds its string in reading order. A game with a script that joins or runs from the right
/// derives one class from this; it is found by itself and serves them all while they are laid out.
/// </summary>
public abstract class TextShaper
{
    internal static TextShaper? Current => World.Single<Found>().Shaper;

    /// <summary>Whether the caret of an empty field waits at its right, and a grid begins there.</summary>
    public virtual bool BeginsAtRight => false;

    /// <summary>
    /// The letters of each paragraph from left to right. A letter that is left out, such as the second of a ligature, takes
    /// no room.
    /// </summary>
    /// <param name="text">A text without tags that holds letters of such a script.</param>
    public abstract IReadOnlyList<ShapedLetter> Shape(string text);

    private sealed class Found
    {
        public TextShaper? Shaper { get; } =
            (TextShaper?)GameTypes.DerivedFrom<TextShaper>().Select(Activator.CreateInstance).FirstOrDefault();
    }
}
