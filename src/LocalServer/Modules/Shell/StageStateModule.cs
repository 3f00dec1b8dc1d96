/*
 * Keeps one row for each uid with the stage last reported, since REPLACE overwrites the row
 * before. The constructor creates the table, so it is there before Update writes.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_stageSave")]
public sealed class StageStateModule
{
    private readonly Database _db;

    public StageStateModule(Database db)
    {
        _db = db;
        db.Migrate("stage_states", "CREATE TABLE stage_states (uid TEXT PRIMARY KEY, stage_id TEXT NOT NULL)");
    }

    /// <summary>Notes where in the story the player is.</summary>
    [Route("on_UpdatePlayerStageState")]
    public void Update(Call call) => _db.Execute($"REPLACE INTO stage_states VALUES ({call.Uid}, {call.Data.Text("stageId")})");
}
