namespace Arvenhold.Server.Tests;

public sealed class RobotTests : ServerTest
{
    private Robots Robots => Server.Get<Robots>();

    [Fact]
    public void The_cast_is_the_same_after_a_restart_and_everyone_has_a_name_and_a_lawful_deck_of_his_own()
    {
        var before = Robots.All.Select(Describe).ToList();
        Restart();

        Assert.Equal(before, Robots.All.Select(Describe));
        Assert.All(Enum.GetValues<Language>(), language => Assert.Distinct(Robots.All.Select(robot => robot.Name[language])));
        Assert.All(Robots.All, robot => Assert.True(robot.Deck.IsComplete && robot.Deck.Rule.Allows(robot.Deck.Race, robot.Deck.Cards)));

        static string Describe(Robot robot) =>
            $"{robot.Id} {robot.Name[Language.en]} {robot.Trophies} {string.Join(',', robot.Deck.Cards.Select(card => card.Id))}";
    }

    [Fact]
    public void Every_grade_has_every_people_and_the_cast_plays_every_card()
    {
        Assert.All(Robots.All.GroupBy(robot => robot.Grade), grade => Assert.Equal(5, grade.DistinctBy(robot => robot.Deck.Race).Count()));
        var collectible = Server.Get<CardCatalogue>().All.Where(card => card.IsCollectible && !card.IsFoil);
        Assert.Empty(collectible.Except(Robots.All.SelectMany(robot => robot.Deck.Cards)));
    }

    [Theory]
    [InlineData(0, RobotGrade.Careless)]
    [InlineData(800, RobotGrade.Fair)]
    [InlineData(9000, RobotGrade.Sharp)]
    public void The_ladder_gets_harder_towards_the_top(int trophies, RobotGrade grade) =>
        Assert.All(Enumerable.Range(0, 30), _ => Assert.Equal(grade, Robots.PickNear(trophies).Grade));
}
