namespace Arvenhold.Art;

/// <summary>Chance that is the same on every run: all of it comes from a <see cref="Random"/> with a fixed seed.</summary>
public static class Dice
{
    /// <summary>Dice of a thing's own, so that adding or changing one thing leaves all others as they were.</summary>
    public static Random For(string name) => new(name.Sum(letter => letter));

    public static double Between(this Random dice, double low, double high) => low + dice.NextDouble() * (high - low);
}
