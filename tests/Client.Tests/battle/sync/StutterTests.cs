using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Two real clients, of which one stutters or draws hardly any frames. See docs/steps.md for the long hunt.</summary>
public sealed class StutterTests
{
    private const int Cheap = 203;

    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [1]];

    [Fact]
    public void The_newest_card_can_be_played_beside_a_leader_who_stutters()
    {
        using var table = new Table();
        var (ann, bo) = FightByHand(table);
        PlayNewest(table, bo, 3);
        for (int i = 0; i < 6; i++)
            Stutter(table, ann, 2.6);
        int newest = NewestUnit();
        PlayNewest(table, bo, 1);
        table.Run(3);
        Assert.True(NewestUnit() > newest);

        int NewestUnit() => bo.Look().Units.Max(unit => unit.Bid);
    }

    [Fact]
    public void Whoever_has_a_slow_machine_gets_as_many_cards()
    {
        using var table = new Table();
        var (ann, bo) = FightByHand(table);
        PlayNewest(table, bo, 4);
        bo.FramesPerSecond = 2;
        table.Run(13);
        bo.FramesPerSecond = 60;
        table.Run(3);
        Assert.Equal(ann.Look().Hands[bo.Player.Id].Last(), bo.Look().Hands[bo.Player.Id].Last());
    }

    /// <summary>With an even seed it has two frames a second.</summary>
    [Theory]
    [MemberData(nameof(Seeds))]
    public void Two_who_fight_while_one_stutters_see_the_same_hands_as_soon_as_that_is_over(int seed)
    {
        var dice = new Random(seed);
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        table.Match(ann, Table.Peoples[dice.Next(5)], bo, Table.Peoples[dice.Next(5)]);
        var slow = dice.Next(2) == 0 ? ann : bo;
        slow.FramesPerSecond = seed % 2 == 0 ? 2 : 60;
        for (int i = 0; i < 15 && !HasEnded(); i++)
        {
            if (seed % 2 != 0)
                Stutter(table, slow, 0.3 + 2.6 * dice.NextDouble());
            table.Run(2 * dice.NextDouble());
        }

        slow.FramesPerSecond = 60;
        table.RunUntil(() => HasEnded()
            || !ann.Look().Differences(bo.Look()).Any(difference => difference.Subject.StartsWith("hand")), limit: 4);
        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));

        bool HasEnded() => ann.HasCompleted || bo.HasCompleted;
    }

    /// <summary>The first leads.</summary>
    private static (Puppet Ann, Puppet Bo) FightByHand(Table table)
    {
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Cards = [.. Enumerable.Repeat(Cheap, 30)];
        table.Start(ann, bo);
        table.Rest(ann, bo);
        table.Match(ann, CardRace.Terrans, bo, CardRace.Terrans);
        table.Run(0.5);
        return (ann, bo);
    }

    private static void PlayNewest(Table table, Puppet puppet, int times)
    {
        for (; times > 0; times--)
        {
            table.PlayNewest(puppet);
            table.Run(1.2);
        }
    }

    private static void Stutter(Table table, Puppet puppet, double still)
    {
        table.Sleep(puppet, still);
        table.Run(0.3);
    }
}
