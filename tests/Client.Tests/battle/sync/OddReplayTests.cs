/*
 * Plays a seeded duel to its end, then has Bo watch its replay from a side drawn by the dice and
 * compares his final view with the one he had in the battle.
 */
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Odd duels with players who drop out, watched again from either side. See docs/steps.md for the long hunt.</summary>
public sealed class OddReplayTests
{
    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [3]];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_replay_ends_as_the_battle_did_whoever_has_led_it(int seed)
    {
        var dice = new Random(seed);
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f, Cards = OddDecks.Of(seed, isOurs: true) };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        var room = table.Match(ann, Table.Peoples[dice.Next(5)], bo, Table.Peoples[dice.Next(5)]);
        table.Run(dice.Next(20, 90));
        // An even seed takes Ann out in mid-battle and brings her back if there is still time; the
        // default seed 3 plays through undisturbed.
        if (!room.IsOver && seed % 2 == 0)
        {
            table.Kill(ann);
            table.Run(dice.Next(1, 20));
            if (!room.IsOver)
            {
                table.Start(ann);
                table.Rejoin(ann);
            }
        }
        table.RunUntil(() => room.IsOver && bo.HasCompleted);
        // Has to be taken before Bo is killed below, for it is what the replay is measured
        // against.
        var truth = bo.Look();

        var seenBy = dice.Next(2) == 0 ? ann : bo;
        ann.Kill();
        bo.Kill();
        table.Start(bo);
        table.Replay(bo, room, seenBy);
        table.RunUntil(() => bo.HasCompleted);

        string? difference = truth.FirstDifference(bo.Look());
        Assert.True(difference == null, difference);
        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));
    }
}
