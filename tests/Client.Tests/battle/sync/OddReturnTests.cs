/*
 * Kills, returns and spectators are thrown into seeded odd battles, and the views of two clients
 * are then compared. Two of the tests set up a battle for Ann and Bo and hand it to
 * KillAgainAndAgain, which calls ExpectTheSame before each departure and after each return. The
 * spectator test uses ExpectTheSame directly, while the robot test has no second client and
 * compares Ann's view before and after her absence. One Random per test draws every choice in a
 * fixed order, so an added or moved draw changes what a seed plays.
 */
using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Clients that are killed at any moment of an odd battle, and come back. See docs/steps.md for the long hunt.</summary>
public sealed class OddReturnTests
{
    /// <summary>
    /// How many departures, or looks of a spectator, one battle is put through at most.
    /// </summary>
    private const int Returns = 3;
    /// <summary>
    /// Seconds of battle time that a return may take, and that two views may go on differing before
    /// the test fails.
    /// </summary>
    private const double Patience = 20;

    /// <summary>The start record of three seats would be too long a message with more.</summary>
    private const int MostCards = 60;

    /// <summary>
    /// Without seeds from BATTLE_SEEDS a single battle with seed 2 is played.
    /// </summary>
    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [2]];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whoever_comes_back_soon_sees_the_same_as_the_other(int seed)
    {
        var dice = new Random(seed);
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f, Cards = OddDecks.Of(seed, isOurs: true) };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        KillAgainAndAgain(table, table.Match(ann, Table.Peoples[dice.Next(5)], bo, Table.Peoples[dice.Next(5)]), dice, ann, bo);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whoever_comes_back_to_an_ally_in_the_hall_sees_the_same_as_they_do(int seed)
    {
        var dice = new Random(seed);
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f };
        var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
        table.Start(ann, bo);
        // The whole set-up runs inside the server, since it changes saved players and opens the
        // battle without the usual match.
        var room = table.Server.Run(() =>
        {
            var legends = table.Server.Get<Legends>().All.Where(legend => legend.IsForTwo).ToList();
            var legend = legends[dice.Next(legends.Count)];
            string[] allies = [ann.Player.Id, bo.Player.Id];
            var players = table.Server.Get<LocalServer.Players>();
            // Both allies are lifted or lowered to the level of the legend before the plan is made
            // from them.
            foreach (string pid in allies)
                players.Save(players.Find(pid)! with { Level = legend.Level });
            var plan = table.Server.Get<HallBattles>().Plan(legend, allies, LocalServer.Language.en);
            // Seats of team One get odd decks, different for the main seat and the other; the
            // opposing seats keep what the plan gave them.
            return table.Server.Get<Battles>().Open(plan with
            {
                Seats = [.. plan.Seats.Select(seat => seat.Team != BattleTeam.One ? seat : seat with
                {
                    Deck = seat.Deck with
                    {
                        Cards = [.. OddDecks.Of(seed, seat.IsTeamMain).Take(MostCards)
                            .Select(table.Server.Get<CardCatalogue>().Get)],
                    },
                })],
            });
        });
        table.RunUntil(() => ann.IsFighting && bo.IsFighting, 60);
        KillAgainAndAgain(table, room, dice, ann, bo);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whoever_watches_from_the_middle_sees_the_same_as_the_players(int seed)
    {
        var dice = new Random(seed);
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f, Cards = OddDecks.Of(seed, isOurs: true) };
        var (ann, bo, cy) = (table.Invite("Ann"), table.Invite("Bo"), table.Invite("Cy"));
        table.Start(ann, bo);
        var room = table.Match(ann, Table.Peoples[dice.Next(5)], bo, Table.Peoples[dice.Next(5)]);
        table.Run(dice.Next(20, 150));
        // A battle that ended before anyone could join leaves nothing to compare, so such a seed
        // passes.
        if (room.IsOver || ann.HasCompleted)
            return;

        table.Start(cy);
        table.Watch(cy, room);
        // Waiting stops on Ann's end as well, or a battle that finishes while Cy is joining would
        // run into the time limit.
        table.RunUntil(() => ann.HasCompleted || cy.IsFighting, Patience);
        for (int looks = 1; looks <= Returns && !ann.HasCompleted; looks++)
        {
            ExpectTheSame(table, ann, cy, $"at look {looks}");
            table.Run(15);
        }

        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whoever_comes_back_to_a_robot_holds_the_same_as_before(int seed)
    {
        var dice = new Random(seed);
        using var table = new Table(seed) { Cards = OddDecks.Of(seed, isOurs: true) };
        var ann = table.Invite("Ann");
        table.Start(ann);
        // With null for the second player the seat goes to a robot, so no other client can tell
        // what Ann ought to see.
        var room = table.Match(ann, Table.Peoples[dice.Next(5)], null, default);
        for (int i = 1; i <= Returns; i++)
        {
            table.Run(dice.Next(15, 60));
            if (room.IsOver || ann.HasCompleted)
                break;
            // Must be read before the kill, as the client's own view goes with it.
            var before = ann.Look();
            table.Kill(ann);
            table.Run(dice.Next(1, 20));
            table.Start(ann);
            table.Rejoin(ann);
            table.RunUntil(() => ann.IsFighting, Patience);
            // Of the differences that follow, those in energy always count, and those in a hand
            // count unless one of its last two distinct states before the kill explains the new
            // one by draws alone. Differences of any other subject are passed over, since the
            // battle went on while Ann was away.
            var after = ann.LookBack();

            // A play of the last moment may have died with its client, unsent. Then the card is in the hand still.
            var lost = before.Differences(after).Where(difference => difference.Subject.Split(' ') switch
            {
                ["hand", var pid] =>
                    !before.Hands[pid].Distinct().TakeLast(2).Any(hand => HasOnlyDrawn(hand, after.Hands[pid].Last())),
                ["energy", _] => true,
                _ => false,
            }).Select(difference => difference.What).ToList();
            Assert.True(lost.Count == 0, string.Join('\n', lost));
        }

        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));

        // Cards that were on their way have arrived, and show their prices. After the pile comes what lies beside the field.
        static bool HasOnlyDrawn(string before, string after)
        {
            // Take "a(3) b(2) of c d e" before and "a(3) b(2) c(4) of d e" after: nothing has left
            // the hand, c has arrived, and the old pile without its last two entries is just c,
            // while those two equal the new pile. Had a(3) vanished, the first condition would
            // fail.
            var (hand, pile) = Read(before);
            var (fuller, rest) = Read(after);
            var arrived = fuller.Except(hand).Select(card => card.Split('(')[0]);
            return !hand.Except(fuller).Any() && pile.SkipLast(rest.Length).Order().SequenceEqual(arrived.Order())
                && pile.TakeLast(rest.Length).SequenceEqual(rest);
        }

        static (string[] Hand, string[] Pile) Read(string cards)
        {
            // The text is the hand, then " of ", then the pile, with blanks between cards; an
            // empty hand gives an empty array.
            string[] parts = cards.Split(" of ");
            return (parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries), parts[1].Split(' '));
        }
    }

    /// <summary>
    /// Up to three times, lets a random one of the two drop out for 1 to 19 seconds and return. It
    /// gives up quietly as soon as the battle is over, but errors gathered at the table are still
    /// checked.
    /// </summary>
    private static void KillAgainAndAgain(Table table, BattleRoom room, Random dice, Puppet ann, Puppet bo)
    {
        for (int i = 0; i < Returns && !room.IsOver; i++)
        {
            var (killed, other) = dice.Next(2) == 0 ? (ann, bo) : (bo, ann);
            table.Run(dice.Next(5, 50));
            if (room.IsOver || other.HasCompleted)
                break;
            // While both are present, the client that the room names as its main one sets the
            // measure, whichever of them is about to be killed.
            var (authority, follower) = room.MainPid == ann.Player.Id ? (ann, bo) : (bo, ann);
            ExpectTheSame(table, authority, follower, $"before departure {i + 1}");
            // Asked again because ExpectTheSame lets battle time pass and returns early when a
            // client has completed.
            if (room.IsOver || other.HasCompleted)
                break;
            table.Kill(killed);
            table.Run(dice.Next(1, 20));
            if (room.IsOver || other.HasCompleted)
                break;
            table.Start(killed);
            table.Rejoin(killed);
            table.RunUntil(() => other.HasCompleted || killed.IsFighting, Patience);
            // Now the one who stayed sets the measure, whoever leads the room, for that view was
            // not interrupted.
            ExpectTheSame(table, other, killed, $"after return {i + 1}");
        }

        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));
    }

    /// <summary>
    /// Whatever the two see otherwise must be but on its way. Under fire a boss never has the same life on both at one moment, so
    /// the other one only has to see what the authority has seen within the last second.
    /// </summary>
    private static void ExpectTheSame(Table table, Puppet authority, Puppet other, string when)
    {
        // All in seconds: the pause between looks, the least time to watch, how long a difference
        // may last without harm, and how far back the authority's looks are kept.
        const double glance = 0.1, settling = 3, underWay = 2, way = 1;
        Dictionary<string, (double Since, string What)> differences = [];
        List<Sight> lately = [];
        double now = 0;
        // Goes on for at least three seconds, and beyond that while some difference has lasted
        // more than two; at twenty the assertion below ends it.
        for (; now < settling || Lasting().Any(); now += glance)
        {
            Assert.True(now < Patience, $"For {Patience} s {when}:\n{string.Join('\n', Lasting())}");
            table.Run(glance);
            if (authority.HasCompleted || other.HasCompleted)
                return;
            // The newest look comes first and ten older ones follow, so eleven looks cover the
            // last second.
            lately = [authority.Look(), .. lately.Take((int)(way / glance))];
            var seen = other.Look();
            // A subject stays when the other's view disagrees with every recent look of the
            // authority. If a boss had 90, 80 and 70 life in these looks and the other shows 80,
            // the middle look agrees and the subject drops out.
            var lasting = lately.Select(sight => sight.Differences(seen)).Aggregate(SharedBy);
            // The old dictionary is still read while the new one is built, which keeps the time at
            // which a subject began to differ. One that agrees for a single look is dropped, and
            // its time starts afresh if it differs again. DistinctBy is needed for the first look,
            // when there is nothing to intersect with and a repeated subject would make
            // ToDictionary throw.
            differences = lasting.DistinctBy(difference => difference.Subject).ToDictionary(
                difference => difference.Subject,
                difference => (differences.TryGetValue(difference.Subject, out var old) ? old.Since : now, difference.What));
        }

        // Evaluated anew at each call with the current time and dictionary, so the loop condition
        // and the failure message see the latest state.
        IEnumerable<string> Lasting() =>
            differences.Values.Where(difference => now - difference.Since > underWay).Select(difference => difference.What);

        // Compares subjects and not texts, since the text changes with the numbers in it; the text
        // kept is that of the newer look.
        static IEnumerable<(string Subject, string What)> SharedBy(
            IEnumerable<(string Subject, string What)> some, IEnumerable<(string Subject, string What)> others) =>
            some.IntersectBy(others.Select(difference => difference.Subject), difference => difference.Subject);
    }
}
