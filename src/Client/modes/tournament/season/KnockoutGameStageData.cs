namespace Arvenhold.Client.Modes;

/// <summary>Where a tournament stands. Times are Unix seconds.</summary>
/// <param name="NextTime">When the next stage begins.</param>
/// <param name="ExpireTime">When the sign-up closes.</param>
public sealed record KnockoutGameStageData(int SeasonID, SeasonStage SeasonStageID, int SwitchTime, int NextTime, int ExpireTime);

/// <summary>One of the player's bets.</summary>
/// <param name="StageId">The wait in which it was placed.</param>
/// <param name="Price">The gold that it has won.</param>
/// <param name="PassPidTwo">"-" in the final.</param>
/// <param name="Status1">1 when the bet was won.</param>
/// <param name="Status2">1 when its lottery code was drawn.</param>
public sealed record KGGuessData(
    int SeaSonID, SeasonStage StageId, string PlayerID, string GroupName, int Price, string PassPidOne, string PassPidTwo,
    string Code, int Status1, int Status2)
{
    /// <exception cref="FormatException">The record is malformed.</exception>
    public static KGGuessData InitGuessItemData(object? rst)
    {
        var bet = RecordReader.Of(rst, "bet");
        return new(
            bet.Int("seasonId"), (SeasonStage)bet.Int("stageId"), bet.Text("playerId"), bet.Text("group"), bet.Int("price"),
            bet.Text("pass1Pid"), bet.Text("pass2Pid"), bet.Text("code"), bet.Int("status1"), bet.Int("status2"));
    }
}
