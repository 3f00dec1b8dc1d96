namespace Arvenhold.LocalServer;

/// <summary>The server's one source of chance, which repeats itself under a seed. Secrets never come from here.</summary>
public sealed class Dice(ServerOptions options) : Random(options.Seed ?? Shared.Next())
{
    public T OneOf<T>(IReadOnlyList<T> choices) => choices[Next(choices.Count)];

    public T[] Shuffled<T>(IEnumerable<T> items)
    {
        T[] order = [.. items];
        Shuffle(order);
        return order;
    }
}
