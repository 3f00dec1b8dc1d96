/*
 * Lists the battles a player has won, grouped by the location of each mission's giver. The
 * player's passes decide which campaign battles appear, and the robbers present for that player
 * mark both single rows and whole places.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_pve_mainscene")]
public sealed class PassedStarsModule(
    Campaign campaign, StageStars stars, Robbers robbers, Tribute tribute, Players players)
{
    /// <summary>Every battle that the player has won, by location.</summary>
    [Route("on_getPassedStarsInfo")]
    public MessageMap Overview(Call call)
    {
        string pid = players.Of(call).Id;
        var (passes, robbed) = (stars.Of(pid), robbers.At(pid));
        // Only battles with a pass go on, so the lookups in passes below cannot miss.
        var won = campaign.Battles.Where(mission => passes.ContainsKey(mission.BattleId!));
        // The rank counts from 1; FindIndex gives -1 for a player who is not in the ranking, which
        // goes out as 0.
        return new()
        {
            ["rankPos"] = stars.Ranking().ToList().FindIndex(entry => entry.Pid == pid) + 1,
            ["isRobber"] = robbed.Count > 0,
            ["golds"] = tribute.DailyGold(pid),
            ["dataArr"] = won.GroupBy(mission => mission.Giver.Where).Select(place => new MessageMap
            {
                ["locationId"] = place.Key.Id,
                ["locationName"] = place.Key.Name[call.Language],
                ["locationHasRobber"] = place.Any(mission => robbed.Contains(mission.BattleId!)),
                ["stageBattleInfo"] = place.Select(mission => Row(mission, passes[mission.BattleId!])).ToList<object?>(),
            }).ToList<object?>(),
        };

        // Starts from the row that StageStars builds and adds this screen's own fields to it.
        MessageMap Row(Mission mission, StagePass pass)
        {
            bool isRobbed = robbed.Contains(pass.BattleId);
            return new(stars.RowOf(mission, pass, isRobbed, call.Language))
            {
                ["battleName"] = mission.Title[call.Language],
                ["userTime"] = pass.Seconds,
                ["finishTime"] = pass.WonAt.ToUnixTimeSeconds(),
                ["robberId"] = isRobbed ? robbers.Who.NpcId : "",
            };
        }
    }
}
