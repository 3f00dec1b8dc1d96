namespace Arvenhold.Engine;

/// <param name="Index">Where the character stands in the typed string.</param>
/// <param name="CodePoint">What is drawn for it.</param>
/// <param name="IsReversed">It is read from right to left, so the caret in front of it stands at its right.</param>
public readonly record struct ShapedLetter(int Index, int CodePoint, bool IsReversed);

/// <summary>
/// Labels are given their strings ready to draw, but an input field holds what was typed, in reading order. A game with a
/// script that joins or runs from the right derives one class from this; it is found by itself and serves every field.
/// </summary>
public abstract class TypingShaper
{
    internal static TypingShaper? Current => World.Single<Found>().Shaper;

    /// <summary>Whether the caret of an empty field waits at its right.</summary>
    public virtual bool BeginsAtRight => false;

    /// <summary>
    /// The letters of each paragraph from left to right, or none to have the text drawn as it is. A letter that is left out,
    /// such as the second of a ligature, takes no room.
    /// </summary>
    public abstract IReadOnlyList<ShapedLetter> Shape(string typed);

    private sealed class Found
    {
        public TypingShaper? Shaper { get; } =
            (TypingShaper?)GameTypes.DerivedFrom<TypingShaper>().Select(Activator.CreateInstance).FirstOrDefault();
    }
}
