namespace Arvenhold.LocalServer;

[Module("main.logic_player_achievement")]
public sealed class AchievementModule(Players players, Achievements achievements, Rewards rewards)
{
    /// <summary>Opens the book, in which nothing is to be shown as reached but not earned.</summary>
    [Route("on_getAchieveSimpleInfo")]
    public List<object?> Summary(Call call)
    {
        achievements.Review(players.Of(call).Id, call.Language);
        return [.. Achievements.All.Select(level => new List<object?> { level.Id, level.Series, (int)level.Sort })];
    }

    /// <summary>
    /// Every level of some series. An award is written as "kind_id_count" and described once, under its kind and id.
    /// </summary>
    [Route("on_getAchieveData")]
    public MessageMap Page(Call call)
    {
        var (pid, series) = (players.Of(call).Id, call.Data["idList"].AsInts().ToHashSet());
        var levels = Achievements.All.Where(level => series.Contains(level.Series)).ToList();
        var awards = rewards.Describe(
            pid, levels.SelectMany(level => level.Awards).DistinctBy(award => (award.Type, award.Id)), call.Language);
        return new()
        {
            ["dataList"] = levels.ConvertAll<object?>(level => new MessageMap(achievements.Describe(pid, level, call.Language))
            {
                ["award"] = string.Join(';', level.Awards.Select(award => $"{(int)award.Type}_{award.Id}_{award.Count}")),
            }),
            ["dataDic"] = By("resType", awards.Cast<MessageMap>(), ofKind => By("id", ofKind, same => same.First())),
        };

        static MessageMap By(string key, IEnumerable<MessageMap> entries, Func<IEnumerable<MessageMap>, object?> value) =>
            new(entries.GroupBy(entry => ValueText.Of(entry[key])).Select(group => KeyValuePair.Create(group.Key, value(group))));
    }

    /// <summary>Any player's, for those who click on one that was shared.</summary>
    [Route("on_getPlayerOneAchieveInfo")]
    public MessageMap One(Call call)
    {
        var player = players.Find(call.Data.Text("findPlayerId")) ?? throw new Refusal(Players.NoSuchPlayer);
        var achievement = Achievements.Find(call.Data.Int("achieveUniqueId")) ?? throw new Refusal("ERROR_NO_SUCH_ACHIEVEMENT");
        return achievements.Describe(player.Id, achievement, call.Language);
    }
}
