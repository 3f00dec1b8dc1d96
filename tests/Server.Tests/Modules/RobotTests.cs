/*
 * Checks the cast of robot opponents: that it is the same after a restart, has lawful decks and
 * usable names, and gets harder as trophies rise. The last test sends reports of played cards and
 * reads the statistics back, with OpenFight providing a running duel and Play the records. The
 * Robots property asks the server at each use, so after Restart the tests see the cast of the
 * restarted server.
 */
namespace Arvenhold.Server.Tests;

public sealed class RobotTests : ServerTest
{
    private const string Upload = "battle.logic_monitor.on_uploadPlayCardMonitor";

    private Robots Robots => Server.Get<Robots>();

    [Fact]
    public void The_cast_is_the_same_after_a_restart_and_everyone_has_a_name_and_a_lawful_deck_of_his_own()
    {
        // ToList fixes the descriptions before the restart. A lazy query would be evaluated only
        // in the comparison.
        var before = Robots.All.Select(Describe).ToList();
        Restart();

        Assert.Equal(before, Robots.All.Select(Describe));
        Assert.All(Enum.GetValues<Language>(), language => Assert.Distinct(Robots.All.Select(robot => robot.Name[language])));
        Assert.All(Robots.All, robot =>
            Assert.True(robot.Deck.IsComplete && robot.Deck.Rule.Allows(robot.Deck.Race, robot.Deck.Cards)));

        static string Describe(Robot robot) =>
            $"{robot.Id} {robot.Name[Language.en]} {robot.Trophies} {string.Join(',', robot.Deck.Cards.Select(card => card.Id))}";
    }

    [Fact]
    public void Whoever_is_met_one_after_another_is_no_relative_and_everybody_has_a_name_that_a_person_could_take()
    {
        // The last word of the English name serves as the family name, in the order in which
        // trophies rank the robots.
        var ladder = Robots.All.OrderBy(robot => robot.Trophies).Select(robot => robot.Name[Language.en].Split(' ')[^1]).ToList();

        // A window of 20 slides along the ladder, so two robots fewer than 20 places apart in it
        // may not share a family name. With fewer than 20 robots, Range would throw.
        Assert.All(Enumerable.Range(0, ladder.Count - 20), first => Assert.Distinct(ladder.Skip(first).Take(20)));
        Assert.All(Enum.GetValues<Language>(), language =>
            Assert.All(Robots.All, robot => Assert.True(Nicknames.IsAllowed(robot.Name[language]), robot.Name[language])));
    }

    [Fact]
    public void Every_grade_has_every_people_and_the_cast_plays_every_card()
    {
        Assert.All(Robots.All.GroupBy(robot => robot.Grade), grade =>
            Assert.Equal(5, grade.DistinctBy(robot => robot.Deck.Race).Count()));
        var collectible = Server.Get<CardCatalogue>().All.Where(card => card.IsCollectible && !card.IsFoil);
        // Except leaves the collectible plain cards that no robot's deck holds, and names them if
        // the assertion fails.
        Assert.Empty(collectible.Except(Robots.All.SelectMany(robot => robot.Deck.Cards)));
    }

    /// <summary>
    /// The first opponent is there to be beaten. Soon after, even a beginner meets somebody who makes him doubt.
    /// </summary>
    [Theory]
    [InlineData(0, RobotGrade.Careless)]
    [InlineData(30, RobotGrade.Careless, RobotGrade.Fair)]
    [InlineData(160, RobotGrade.Fair)]
    [InlineData(800, RobotGrade.Fair, RobotGrade.Sharp)]
    [InlineData(9000, RobotGrade.Sharp)]
    public void The_ladder_gets_harder_towards_the_top_also_after_days_of_play(int trophies, params RobotGrade[] grades)
    {
        Server.Run(() => Server.Get<Seasons>().CatchUp());
        // The opponent is drawn at random, so 60 draws are reduced to the distinct grades, sorted
        // in enum order. The expected grades must be listed in that order too, and two listed
        // grades must both turn up.
        Assert.Equal(
            grades, Enumerable.Range(0, 60).Select(_ => Server.Run(() => Server.Get<Standings>().RobotNear(trophies)).Grade)
            .Distinct().Order());
    }

    [Fact]
    public void The_winners_plays_of_ones_own_battle_are_counted_once_and_served_under_either_edition()
    {
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        var room = Server.Run(() => OpenFight("ann"));
        string winner = room.Commanders[0].Pid;
        // The rest of a statistics key after the card id. The 77 is the value that Play gives each
        // factor, and 302 is the card the robot plays just before the winner's.
        string[] rows = ["0,0", "6,77", "51,302"];
        int[] before = Counts();

        // The winner's id is only known at run time, so it is put into the JSON as a key. The
        // robot's two plays belong to the loser.
        MessageMap Report(string battleId) => new()
        {
            ["battleId"] = battleId,
            ["battleResult"] = MessageJson.Read($$$"""{"robot": {"result": -1}, "{{{winner}}}": {"result": 1}}"""),
            ["playRecords"] = new List<object?> { Play("robot", 101), Play("robot", 302), Play(winner, 8000101) },
        };
        // Neither a stranger's report on Ann's battle nor Ann's report on an unknown battle may
        // change the counts.
        bob.Call(Upload, Report(room.Id));
        ann.Call(Upload, Report("another"));
        Assert.Equal(before, Counts());

        // The same report is sent twice and must add one, not two. The restart shows that the
        // count was stored.
        ann.Call(Upload, Report(room.Id));
        ann.Call(Upload, Report(room.Id));
        Restart();
        Assert.Equal(before.Select(count => count + 1), Counts());

        int[] Counts()
        {
            var reply = ann.Call("battle.logic_statistic.on_getPlayCardCountForAI", new() { ["cardIds"] = "8000101;5" });
            // The first three numbers of a row form its key and the fourth is the count.
            // ToDictionary throws if a key comes twice.
            var counts = reply["compCountDatas"].Items.Select(row => row.AsInts())
                .ToDictionary(row => $"{row[0]},{row[1]},{row[2]}", row => row[3]);
            // A row missing from the reply counts as 0, as before the first report.
            return [.. rows.Select(row => counts.GetValueOrDefault("8000101," + row))];
        }
    }

    private static MessageMap Play(string pid, int card) => new()
    {
        ["pid"] = pid,
        ["cardId"] = card,
        ["battleSituation"] = new MessageMap(PlayFactors.Numbers.Keys.Select(factor => KeyValuePair.Create(factor, (object?)77))),
    };

    private BattleRoom OpenFight(string uid)
    {
        // Ann borrows the robot's deck, so no deck has to be built for her. Callers wrap this in
        // Server.Run.
        var (robot, rules) = (Robots.All[0], Server.Get<BattleContent>().Rules("1"));
        var person = Seat.Of(Server.Get<Players>().Create(uid, uid, uid, faceId: 1), robot.Deck, rules);
        var room = Server.Get<Battles>().Open(
            BattlePlan.Duel(BattleMode.Train, "1", Server.Get<Arenas>().Find("meadow")!, person, Seat.Of(robot, rules)));
        // Confirming the Fighting phase for the first commander takes the place of the client's
        // own confirmations.
        room.Confirm(room.Commanders[0], BattlePhase.Fighting);
        return room;
    }
}
