namespace Arvenhold.LocalServer;

public enum RobotGrade { Careless, Fair, Sharp }

/// <summary>A commander of the cast. His battles are played by the client of the person who meets him.</summary>
/// <param name="PlayRule">His "robot_play_rule": 0 chooses from the whole hand, 1 plays it in order.</param>
/// <param name="PlaysByStatistics">The client is to fetch the play statistics for him.</param>
public sealed record Robot(
    string Id, LocalText Name, RobotGrade Grade, int Level, int Trophies, int FaceId, int FaceFrameId, int CardBackId, Deck Deck,
    int PlayRule, bool PlaysByStatistics)
{
    public const int BattlesPerWin = 2;

    /// <summary>Of his battles before this ladder, so many were won for each of his levels.</summary>
    private const int WinsPerLevel = 7;

    private const int Banners = 23;

    public int FlagId => 1 + (Trophies + FaceId) % Banners;

    public int PastWins => Level * WinsPerLevel;

    public int PastBattles => PastWins * BattlesPerWin;
}
