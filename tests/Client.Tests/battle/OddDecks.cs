using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Decks that nobody would build, the same ones for the same seed.</summary>
internal static class OddDecks
{
    private static readonly int[] Cards =
        [.. new CardCatalogue().All.Where(card => card is { IsCollectible: true, IsFoil: false }).Select(card => card.Id).Order()];

    /// <summary>One card against one card, a few against a few, thirty of all peoples, or all that there are, dealt to both.</summary>
    public static int[] Of(int seed, bool isOurs)
    {
        // A prime number of steps from one pairing to the next leads through all of them.
        int pairing = (int)(seed / 4 * 7919L % (Cards.Length * Cards.Length)), half = Cards.Length / 2;
        int[] shuffled = [.. Cards];
        new Random(seed * 2 + (isOurs ? 1 : 0)).Shuffle(shuffled);
        return (seed % 4) switch
        {
            0 => [.. Enumerable.Repeat(Cards[isOurs ? pairing / Cards.Length : pairing % Cards.Length], 30)],
            1 => [.. Enumerable.Repeat(shuffled[..5], 6).SelectMany(few => few)],
            2 => shuffled[..30],
            _ => isOurs ? Cards[..half] : Cards[half..],
        };
    }
}
