namespace Arvenhold.LocalServer;

/// <summary>Keeps the latest copy of each account's local store, for whoever has to help that player.</summary>
[Module("main.logic_cookie")]
public sealed class StoreBackupModule
{
    private readonly Database _db;

    public StoreBackupModule(Database db)
    {
        _db = db;
        db.Migrate("local_stores", "CREATE TABLE local_stores (uid TEXT PRIMARY KEY, json TEXT NOT NULL)");
    }

    public string? LatestOf(string uid) => _db.Scalar<string>($"SELECT json FROM local_stores WHERE uid = {uid}");

    [Route("on_logCookies")]
    public void Keep(Call call) =>
        _db.Execute($"INSERT OR REPLACE INTO local_stores VALUES ({call.Uid}, {MessageJson.Write(call.Data.AsMap())})");
}
