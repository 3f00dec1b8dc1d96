/*
 * Answers the local map's two requests: one for the campaign's locations, with panel buttons,
 * stars and totals, and one for the battles of a single location. Both find the player from the
 * call first, then lay that player's journey and passes over the fixed campaign. The services hold
 * that state; the module itself keeps only the location size read from the content.
 */
namespace Arvenhold.LocalServer;

/// <summary>The locations of the local map as a player has left them, and the battles of each.</summary>
[Module("main.logic_pve_mainscene")]
public sealed class MapModule(
    Campaign campaign, StoryProgress story, StageStars stars, Robbers robbers, Tribute tribute, Players players)
{
    /// <summary>The buttons of a location's panel: people, history, and where there are any, battles.</summary>
    private const string Buttons = "2;3", ButtonsWithBattles = "2;3;5";

    /// <summary>
    /// A location counts as main as soon as one main-line mission is given there, whatever other
    /// missions it has.
    /// </summary>
    private const int MainPlace = 0, SidePlace = 1;

    private readonly string _size = Content.Load("story/map.json").Text("locationSize");

    [Route("on_pveEnter")]
    public MessageMap Enter(Call call)
    {
        string pid = players.Of(call).Id;
        var (journey, passes) = (story.Of(pid), stars.Of(pid));
        // Positions are formatted invariantly, so that the host's culture cannot change the sign
        // or the decimal point that the client parses.
        return new()
        {
            ["simpleStageInfo"] = campaign.Locations.Select(location => new MessageMap
            {
                ["id"] = location.Id,
                ["name"] = location.Name[call.Language],
                ["icon"] = location.Picture,
                ["pic"] = location.Picture,
                ["type"] = campaign.Missions.Any(mission =>
                    mission.Line == MissionType.MainLine && mission.Giver.Where == location) ? MainPlace : SidePlace,
                ["pos"] = FormattableString.Invariant($"{location.X};{location.Y}"),
                ["size"] = _size,
                ["battleMode"] = "",
                ["infoBtn"] = campaign.BattlesAt(location.Id).Any() ? ButtonsWithBattles : Buttons,
                ["stationLevel"] = 0,
                ["starNum"] = StageStars.OfPlace(campaign.BattlesAt(location.Id), passes),
                ["stageOver"] = journey.HasFinished(location),
            }).ToList<object?>(),
            ["paragraphStarsDic"] = new MessageMap
            {
                ["passedNumber"] = stars.Total(pid),
                ["totalNumber"] = campaign.Battles.Count() * StageStars.OfOneBattle,
                ["totalGold"] = tribute.DailyGold(pid),
                ["hasRobber"] = robbers.At(pid).Count > 0,
            },
        };
    }

    /// <summary>Battles that the story has not come to yet are not given away.</summary>
    [Route("on_getPassedStageBattleInfoEx")]
    public List<object?> Battles(Call call)
    {
        string pid = players.Of(call).Id;
        var journey = story.Of(pid);
        var passes = stars.Of(pid);
        var robbed = robbers.At(pid);
        // A mission in state None is dropped before its row is built. The pass is null for a
        // battle not yet won, and that null alone decides the last three values: time 0, an empty
        // finish time and state "0".
        return
        [
            .. from mission in campaign.BattlesAt(call.Data.Text("stageLocationId"))
               where journey.StateOf(mission) != MissionState.None
               let pass = passes.GetValueOrDefault(mission.BattleId!)
               select new MessageMap(stars.RowOf(mission, pass, robbed.Contains(mission.BattleId!), call.Language))
               {
                   // These keys are set after the shared row has been copied in, so they win over
                   // keys of the same name in it.
                   ["title"] = mission.Title[call.Language],
                   ["useTime"] = pass?.Seconds ?? 0,
                   ["finishTime"] = pass == null ? "" : ValueText.Of(pass.WonAt.ToUnixTimeSeconds()),
                   ["state"] = pass == null ? "0" : "1",
               },
        ];
    }
}
