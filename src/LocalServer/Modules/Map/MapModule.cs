using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>The locations of the local map as a player has left them, and the battles of each.</summary>
[Module("main.logic_pve_mainscene")]
public sealed class MapModule(
    Campaign campaign, StoryProgress story, LobbyContent lobby, Players players)
{
    /// <summary>The buttons of a location's panel: people, history, and where there are any, battles.</summary>
    private const string Buttons = "2;3", ButtonsWithBattles = "2;3;5";

    private const int MainPlace = 0, SidePlace = 1;

    private readonly string _size = Content.Load("story/map.json").Text("locationSize");

    [Route("on_pveEnter")]
    public MessageMap Enter(Call call)
    {
        string pid = players.Of(call).Id;
        var journey = story.Of(pid);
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
                ["starNum"] = 0,
                ["stageOver"] = journey.HasFinished(location),
            }).ToList<object?>(),
            ["paragraphStarsDic"] = new MessageMap
            {
                ["passedNumber"] = 0,
                ["totalNumber"] = campaign.Missions.Count(mission => mission.BattleId != null) * 3,
                ["totalGold"] = lobby.TributeGold,
                ["hasRobber"] = false,
            },
        };
    }

    private IEnumerable<Mission> BattlesAt(string locationId) =>
        campaign.Missions.Where(mission => mission.BattleId != null && mission.Giver.Where.Id == locationId);
}
