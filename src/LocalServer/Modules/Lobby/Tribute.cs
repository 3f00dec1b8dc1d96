using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>
/// The gold that a player's lands pay at midnight (UTC), and more for each star of the story that no robber holds.
/// A new player finds the first day's waiting.
/// </summary>
[Table("tribute", "CREATE TABLE tribute (pid TEXT PRIMARY KEY, next_day INTEGER NOT NULL)")]
[Module("main.logic_pve_mainscene")]
public sealed class Tribute(
    Database db, TimeProvider time, Players players, Rewards rewards, LobbyContent lobby, StageStars stars)
{
    private int Today => time.Today();

    public MessageMap StateOf(PlayerRecord player) => new()
    {
        ["canGet"] = WaitingDays(player).Count > 0,
        ["nextTime"] = Days.StartOf(Today + 1).ToUnixTimeSeconds(),
    };

    public int DailyGold(string pid) => lobby.TributeGold + stars.DailyGold(pid);

    [Route("on_showStarGlodsIcome")]
    public MessageMap Waiting(Call call)
    {
        var player = players.Of(call);
        int gold = DailyGold(player.Id);
        return new()
        {
            ["hasMissions"] = "True",
            ["sendData"] = WaitingDays(player).Select(day => new MessageMap
            {
                ["date"] = Days.StartOf(day).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
                ["income"] = gold,
            }).ToList<object?>(),
            ["days"] = lobby.TributeDays,
            ["tomorrowGolds"] = gold,
        };
    }

    /// <summary>The client names the sum that it has shown; any other than the one that is waiting collects nothing.</summary>
    [Route("on_getStarGlodsIcome")]
    public string Collect(Call call)
    {
        var player = players.Of(call);
        int gold = WaitingDays(player).Count * DailyGold(player.Id);
        if (gold == 0 || gold != call.Data.Int("num"))
            return "changed";
        rewards.Grant(player.Id, [new Reward(ResType.Gold, gold)], call.Language);
        SetNextDay(player, Today + 1);
        return "ok";
    }

    private List<int> WaitingDays(PlayerRecord player)
    {
        int count = Math.Clamp(Today + 1 - NextDay(player), 0, lobby.TributeDays);
        return [.. Enumerable.Range(Today + 1 - count, count)];
    }

    /// <summary>The first day that waits. One that is due in place of a later one is noted, and from it on the days gather.</summary>
    private int NextDay(PlayerRecord player)
    {
        int set = db.Scalar<int>($"SELECT next_day FROM tribute WHERE pid = {player.Id}");
        if (set == 0)
            set = Days.Of(player.CreatedAt);
        int due = time.DueDay(set);
        if (due != set)
            SetNextDay(player, due);
        return due;
    }

    private void SetNextDay(PlayerRecord player, int day) =>
        db.Execute($"INSERT OR REPLACE INTO tribute VALUES ({player.Id}, {day})");
}

[Module("main.util_main")]
public sealed class TributeClockModule(Players players, Tribute tribute)
{
    [Route("on_refreshRobber")]
    public MessageMap State(Call call) => tribute.StateOf(players.Of(call));
}
