namespace Arvenhold.LocalServer;

/// <summary>
/// Each day he waits in another of the places where a player has handed a mission in. Finding him restocks the mystery shop for
/// free.
/// </summary>
[Module("main.logic_mystery_shop")]
public sealed class Smuggler
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Campaign _campaign;
    private readonly StoryProgress _progress;
    private readonly MysteryMerchant _merchant;
    private readonly Players _players;

    public Smuggler(
        Database db, TimeProvider time, Campaign campaign, StoryProgress progress, MysteryMerchant merchant, Players players)
    {
        (_db, _time, _campaign, _progress, _merchant, _players) = (db, time, campaign, progress, merchant, players);
        db.Migrate("smuggler", "CREATE TABLE smuggler_met (pid TEXT PRIMARY KEY, day INTEGER NOT NULL)");
    }

    /// <summary>Null once he has been found today.</summary>
    public Location? WaitsAt(string pid)
    {
        var journey = _progress.Of(pid);
        var haunts = _campaign.Missions.Where(journey.HasFinished).Select(mission => mission.Taker.Where).Distinct().ToList();
        return haunts.Count < 2 || WasMetToday(pid) ? null : haunts[_time.Today() % haunts.Count];
    }

    [Route("on_clickBlackmarketeer")]
    public string Meet(Call call)
    {
        string pid = _players.Of(call).Id;
        if (WaitsAt(pid)?.Id != call.Data.Text("playerStageId"))
            return WasMetToday(pid) ? "hadBlack" : "failed";
        _db.Execute($"REPLACE INTO smuggler_met VALUES ({pid}, {_time.Today()})");
        _merchant.Summon(pid);
        return "success";
    }

    private bool WasMetToday(string pid) => _db.Scalar<int>($"SELECT day FROM smuggler_met WHERE pid = {pid}") == _time.Today();
}
