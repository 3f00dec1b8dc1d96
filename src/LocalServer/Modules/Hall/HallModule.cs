namespace Arvenhold.LocalServer;

[Module("main.logic_legendHall")]
public sealed class HallModule(Players players, Legends legends, Rewards rewards)
{
    [Route("on_getLegendHallInfo")]
    public MessageMap Describe(Call call)
    {
        var (player, language) = (players.Of(call), call.Language);
        return new()
        {
            ["legendHallBattleCount"] = legends.FreeBattlesOf(player.Id),
            ["legendHallHelpInfo"] = string.Format(legends.File.LocalText("help")[language], legends.File.Int("freeBattles")),
            ["legendInfos"] = legends.All.Select(object? (legend, place) => new MessageMap
            {
                ["id"] = legend.Id, ["sortId"] = place, ["battleId"] = legend.Id, ["name"] = legend.Encounter.Name[language],
                ["icon"] = legend.Icon, ["costCoin"] = legend.Fee,
                ["isUnlocked"] = player.Level >= legend.Level, ["unlockTip"] = legends.LockedTip(legend, language),
                ["outPutAwardList"] = rewards.Describe(player.Id, legend.Prize.Concat(legend.Encounter.Spoils), language),
            }).ToList(),
        };
    }
}
