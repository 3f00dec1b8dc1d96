namespace Arvenhold.Client.Modes;

/// <summary>The season and the player's part in it, as the ranked screen is told. Times are the server's, in seconds.</summary>
/// <param name="YearMonth">"2030#3".</param>
/// <param name="Rule">Two texts joined by '#'; null leaves the rules as they were.</param>
internal sealed record RankedOverview(
    PlayerBattleZoneState State, long SeasonUpdateTime, long ChallengerUpdateTime, string YearMonth, bool IsLastDay, string? Rule,
    string AwardInfo, object? BoxDetail, string LeagueName, string WinCount, string BattleCount,
    string PlacementBattles, int MasterLevel)
{
    public bool IsPlacing => State == PlayerBattleZoneState.InPlacement;

    /// <exception cref="FormatException">The reply is malformed.</exception>
    public static RankedOverview Read(RecordReader reply)
    {
        var (state, league) = ((PlayerBattleZoneState)reply.Int("rankState"), reply.Record("returnBattleZoneInfo"));
        bool isPlacing = state == PlayerBattleZoneState.InPlacement;
        return new(state, reply.Long("seasonUpdateTime"), reply.Long("challengerUpdateTime"), reply.Text("seasonName"),
            reply.Bool("isLastDay"), reply.Has("seasonRule") ? reply.Text("seasonRule") : null,
            reply.Text("awardInfo"), reply["boxDetail"],
            league.Text("battleZoneName"), league.Text("winCount"), league.Text("battleCount"),
            isPlacing ? reply.Record("returnPlacementInfo").Text("riseBattleCount") : "",
            isPlacing ? (int)PlayerRankLevel.Master : reply.Int("masterLevel"));
    }
}
