/*
 * Returns a player's record by "pid": the full one if the account owns that player, otherwise the
 * one cut down for others.
 */
namespace Arvenhold.LocalServer;

[Module("main.logic_player_information")]
public sealed class PlayerInformationModule(Players players, RoleData roleData)
{
    [Route("on_updatePlayerInfo")]
    public MessageMap UpdatePlayerInfo(Call call)
    {
        var player = players.Find(call.Data.Text("pid")) ?? throw new Refusal(Players.NoSuchPlayer);
        return player.Uid == call.Uid ? roleData.Of(player, call.Language) : roleData.ForOthers(player, call.Language);
    }
}
