namespace Arvenhold.LocalServer;

/// <summary>Keeps how good each player's line was in their latest battle.</summary>
[Module("main.logic_battle_ping_Statistics")]
public sealed class PingStatisticsModule
{
    private readonly Database _db;

    public PingStatisticsModule(Database db)
    {
        _db = db;
        db.Migrate("pings", "CREATE TABLE pings (uid TEXT PRIMARY KEY, least INTEGER, most INTEGER, mean INTEGER, variance INTEGER)");
    }

    [Route("on_battlePingStatistics")]
    public void Keep(Call call) => _db.Execute($"""
        INSERT OR REPLACE INTO pings
        VALUES ({call.Uid}, {call.Data.Int("min")}, {call.Data.Int("max")}, {call.Data.Int("avg")}, {call.Data.Long("variance")})
        """);
}
