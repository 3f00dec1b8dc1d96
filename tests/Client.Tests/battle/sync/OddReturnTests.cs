using Arvenhold.Engine;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Clients that are killed at any moment of an odd battle, and come back. See docs/steps.md for the long hunt.</summary>
public sealed class OddReturnTests
{
    private const int Returns = 3;

    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [2]];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whoever_comes_back_soon_sees_the_same_as_the_other(int seed)
    {
        var dice = new Random(seed);
        var peoples = new[] { CardRace.Terrans, CardRace.Protoss, CardRace.Undeads, CardRace.Demons, CardRace.Thousands };
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f, Cards = OddDecks.Of(seed, isOurs: true) };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        var room = table.Match(ann, peoples[dice.Next(5)], bo, peoples[dice.Next(5)]);

        for (int i = 0; i < Returns && !room.IsOver; i++)
        {
            var (killed, other) = dice.Next(2) == 0 ? (ann, bo) : (bo, ann);
            table.Run(dice.Next(5, 50));
            if (room.IsOver || other.HasCompleted)
                break;
            table.Kill(killed);
            table.Run(dice.Next(1, 20));
            if (room.IsOver || other.HasCompleted)
                break;
            table.Start(killed);
            table.Rejoin(killed);
            string? difference = "nothing of the fight is there";
            try
            {
                table.RunUntil(() => other.HasCompleted || (killed.IsFighting
                    && (difference = other.Look().FirstDifference(killed.Look())) == null), 20);
            }
            catch (TimeoutException)
            {
                Assert.Fail($"After return {i + 1}: {difference}");
            }
        }

        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));
    }
}
