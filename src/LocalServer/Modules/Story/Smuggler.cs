namespace Arvenhold.LocalServer;

/// <summary>
/// Each day he waits in another of the places where a player has handed a mission in. Finding him restocks the mystery shop for
/// free.
/// </summary>
[Table("smuggler", "CREATE TABLE smuggler_met (pid TEXT PRIMARY KEY, day INTEGER NOT NULL)")]
[Module("main.logic_mystery_shop")]
public sealed class Smuggler(
    Database db, TimeProvider time, Campaign campaign, StoryProgress progress, MysteryMerchant merchant, Players players)
{
    /// <summary>Null once he has been found today.</summary>
    public Location? WaitsAt(string pid)
    {
        var journey = progress.Of(pid);
        var haunts = campaign.Missions.Where(journey.HasFinished).Select(mission => mission.Taker.Where).Distinct().ToList();
        return haunts.Count < 2 || WasMetToday(pid) ? null : haunts[time.Today() % haunts.Count];
    }

    [Route("on_clickBlackmarketeer")]
    public string Meet(Call call)
    {
        string pid = players.Of(call).Id;
        if (WaitsAt(pid)?.Id != call.Data.Text("playerStageId"))
            return WasMetToday(pid) ? "hadBlack" : "failed";
        db.Execute($"REPLACE INTO smuggler_met VALUES ({pid}, {time.Today()})");
        merchant.Summon(pid);
        return "success";
    }

    private bool WasMetToday(string pid) => db.Scalar<int>($"SELECT day FROM smuggler_met WHERE pid = {pid}") == time.Today();
}
