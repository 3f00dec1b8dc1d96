namespace Arvenhold.LocalServer;

[Module("main.logic_player_achievement")]
public sealed class AchievementModule(Players players, Achievements achievements)
{
    /// <summary>Any player's, for those who click on one that was shared.</summary>
    [Route("on_getPlayerOneAchieveInfo")]
    public MessageMap One(Call call)
    {
        var player = players.Find(call.Data.Text("findPlayerId")) ?? throw new Refusal(Players.NoSuchPlayer);
        var achievement = achievements.Find(call.Data.Int("achieveUniqueId")) ?? throw new Refusal("ERROR_NO_SUCH_ACHIEVEMENT");
        return achievements.Describe(player.Id, achievement, call.Language);
    }
}
