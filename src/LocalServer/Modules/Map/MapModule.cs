namespace Arvenhold.LocalServer;

/// <summary>The locations of the local map as a player has left them, and the battles of each.</summary>
[Module("main.logic_pve_mainscene")]
public sealed class MapModule(
    Campaign campaign, StoryProgress story, StageStars stars, Robbers robbers, Tribute tribute, Players players)
{
    /// <summary>The buttons of a location's panel: people, history, and where there are any, battles.</summary>
    private const string Buttons = "2;3", ButtonsWithBattles = "2;3;5";

    private const int MainPlace = 0, SidePlace = 1;

    private readonly string _size = Content.Load("story/map.json").Text("locationSize");

    [Route("on_pveEnter")]
    public MessageMap Enter(Call call)
    {
        string pid = players.Of(call).Id;
        var (journey, passes) = (story.Of(pid), stars.Of(pid));
        return new()
        {
            ["simpleStageInfo"] = campaign.Locations.Select(location => new MessageMap
            {
                ["id"] = location.Id,
                ["name"] = location.Name[call.Language],
                ["icon"] = location.Picture,
                ["pic"] = location.Picture,
                ["type"] = campaign.Missions.Any(mission => mission.Line == MissionType.MainLine && mission.Giver.Where == location)
                    ? MainPlace
                    : SidePlace,
                ["pos"] = FormattableString.Invariant($"{location.X};{location.Y}"),
                ["size"] = _size,
                ["battleMode"] = "",
                ["infoBtn"] = BattlesAt(location.Id).Any() ? ButtonsWithBattles : Buttons,
                ["stationLevel"] = 0,
                ["starNum"] = StageStars.Together(BattlesAt(location.Id), passes),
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
        var (journey, passes, robbed) = (story.Of(pid), stars.Of(pid), robbers.At(pid));
        return
        [
            .. from mission in BattlesAt(call.Data.Text("stageLocationId"))
               where journey.StateOf(mission) != MissionState.None
               let pass = passes.GetValueOrDefault(mission.BattleId!)
               select new MessageMap
               {
                   ["stageBattleId"] = mission.BattleId,
                   ["missionId"] = mission.Id,
                   ["paragraphTitle"] = mission.Chapter.Order[call.Language] + " ·",
                   ["title"] = mission.Title[call.Language],
                   ["missionIcon"] = (robbed.Contains(mission.BattleId!) ? robbers.Who : mission.Giver.Who).Id,
                   ["useTime"] = pass?.Seconds ?? 0,
                   ["starNum"] = pass?.Stars ?? 0,
                   ["finishTime"] = pass == null ? "" : ValueText.Of(pass.WonAt.ToUnixTimeSeconds()),
                   ["hasRobber"] = robbed.Contains(mission.BattleId!),
                   ["state"] = pass == null ? "0" : "1",
               },
        ];
    }

    private IEnumerable<Mission> BattlesAt(string locationId) =>
        campaign.Battles.Where(mission => mission.Giver.Where.Id == locationId);
}
