namespace Arvenhold.LocalServer;

/// <summary>Keeps the latest copy of each account's local store, for whoever has to help that player.</summary>
[Table("local_stores", "CREATE TABLE local_stores (uid TEXT PRIMARY KEY, json TEXT NOT NULL)")]
[Module("main.logic_cookie")]
public sealed class StoreBackupModule(Database db)
{
    public string? LatestOf(string uid) => db.Scalar<string>($"SELECT json FROM local_stores WHERE uid = {uid}");

    [Route("on_logCookies")]
    public void Keep(Call call) =>
        db.Execute($"INSERT OR REPLACE INTO local_stores VALUES ({call.Uid}, {MessageJson.Write(call.Data.AsMap())})");
}
