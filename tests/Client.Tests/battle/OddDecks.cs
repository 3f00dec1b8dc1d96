using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Decks that nobody would build, the same ones for the same seed.</summary>
internal static class OddDecks
{
    private static readonly int[] Cards =
        [.. new CardCatalogue().All.Where(card => card is { IsCollectible: true, IsFoil: false }).Select(card => card.Id)
            .Order()];

    /// <summary>
    /// Summoners, auras, hidden ones and second lives, and the spells that make them change sides, shape or mind.
    /// </summary>
    private static readonly int[] Mischief =
    [
        107, 115, 117, 120, 122, 123, 124, 127, 217, 224, 225, 304, 315, 316, 318, 320, 321, 322, 323, 324, 325, 326, 328,
        405, 420, 422, 424, 428, 506, 507, 513, 516, 520, 522, 523, 524, 525, 526, 527, 528, 614, 615,
    ];

    /// <summary>
    /// One card against one card, a few against a few, thirty of all peoples, all that there are, dealt to both, or mischief.
    /// </summary>
    public static int[] Of(int seed, bool isOurs)
    {
        // A prime number of steps from one pairing to the next leads through all of them.
        int pairing = (int)(seed / 5 * 7919L % (Cards.Length * Cards.Length)), half = Cards.Length / 2;
        int[] shuffled = [.. Cards];
        new Random(seed * 2 + (isOurs ? 1 : 0)).Shuffle(shuffled);
        return (seed % 5) switch
        {
            0 => [.. Enumerable.Repeat(Cards[isOurs ? pairing / Cards.Length : pairing % Cards.Length], 30)],
            1 => [.. Enumerable.Repeat(shuffled[..5], 6).SelectMany(few => few)],
            2 => shuffled[..30],
            3 => isOurs ? Cards[..half] : Cards[half..],
            _ => [.. Enumerable.Repeat(shuffled.Where(Mischief.Contains).Take(30), 2).SelectMany(few => few)],
        };
    }
}
