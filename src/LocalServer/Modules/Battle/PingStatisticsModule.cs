namespace Arvenhold.LocalServer;

/// <summary>Keeps how good each player's line was in their latest battle.</summary>
[Table("pings", "CREATE TABLE pings (uid TEXT PRIMARY KEY, least INTEGER, most INTEGER, mean INTEGER, variance INTEGER)")]
[Module("main.logic_battle_ping_Statistics")]
public sealed class PingStatisticsModule(Database db)
{
    [Route("on_battlePingStatistics")]
    public void Keep(Call call) => db.Execute($"""
        INSERT OR REPLACE INTO pings
        VALUES ({call.Uid}, {call.Data.Int("min")}, {call.Data.Int("max")}, {call.Data.Int("avg")}, {call.Data.Long("variance")})
        """);
}
