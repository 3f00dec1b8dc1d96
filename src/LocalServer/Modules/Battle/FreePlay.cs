namespace Arvenhold.LocalServer;

/// <summary>The two modes with nothing at stake: training against a robot of the player's level, and casual matches.</summary>
[Module]
public sealed class FreePlay
{
    public FreePlay(MatchMaking matches, OwnDecks ownDecks, Robots robots, Standings standings, BattleContent content)
    {
        var grades = content.File["trainingGrades"].Entries.Select(grade =>
            (Grade: Enum.Parse<RobotGrade>(grade.Key), From: grade.AsInt())).ToList();
        int trophiesOfALevel = content.File.Int("trophiesOfALevel");
        matches.Offer(BattleMode.Train, new MatchMode(ownDecks.SeatOf, Trainer) { MeetsPeople = false });
        matches.Offer(BattleMode.MatchOneVsOne,
            new MatchMode(ownDecks.SeatOf, seat => Seat.Of(standings.RobotNear(StrengthOf(seat)), seat.Rules)));

        int StrengthOf(Seat seat) => Math.Max(seat.Trophies, (seat.Level - 1) * trophiesOfALevel);
        Seat Trainer(Seat seat) => Seat.Of(robots.Pick(grades.Last(step => step.From <= seat.Level).Grade), seat.Rules);
    }
}
