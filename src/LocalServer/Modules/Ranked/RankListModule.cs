namespace Arvenhold.LocalServer;

/// <summary>What the ranked screen and its rankings show.</summary>
[Module("main.logic_rank_list")]
public sealed class RankListModule(
    Players players, Standings standings, Seasons seasons, LadderRules rules, Progression progression,
    SeasonChests seasonChests, ListedPlayers listed, PastPlaces past, DeckChoiceModule deckChoice)
{
    [Route("on_getRankListData")]
    public MessageMap Overview(Call call)
    {
        var own = Own(call);
        return new()
        {
            ["challengerUpdateTime"] = seasons.NextUpdate.ToUnixTimeSeconds(),
            ["seasonUpdateTime"] = seasons.End.ToUnixTimeSeconds(),
            ["seasonName"] = seasons.Name,
            ["isLastDay"] = seasons.NextUpdate == seasons.End,
            ["seasonRule"] = string.Join('#', rules.File["rules"].Items.Select(text => text.AsLocalText()[call.Language])),
            ["awardInfo"] = seasonChests.AwardInfo(call.Language),
            ["boxDetail"] = seasonChests.Details(),
            ["corpsSimple"] = deckChoice.Choices([own.Id], call.Language),
            ["returnBattleZoneInfo"] = new MessageMap
            {
                ["battleZoneName"] = progression[own.Rank]!.League[call.Language], ["winCount"] = own.Wins,
                ["battleCount"] = own.Battles,
            },
            ["rankState"] = (int)own.State,
            ["returnPlacementInfo"] = new MessageMap { ["riseBattleCount"] = own.Series.Length },
            ["masterLevel"] = (int)PlayerRankLevel.Master,
        };
    }

    /// <summary>Empty during the placement.</summary>
    [Route("on_GetPlayerBattleZoneData")]
    public MessageMap OwnLeague(Call call) =>
        League(Own(call).Rank, "localBattleList", "returnBattleZoneData", "oldBattleZonePid", call);

    [Route("on_getMasterAndChallengerData")]
    public MessageMap MastersAndKings(Call call)
    {
        seasons.CatchUp();
        return new(League(PlayerRankLevel.King, "challengerBattle", "challengerPlayer", "oldChallengerPid", call)
            .Concat(League(PlayerRankLevel.Master, "masterBattle", "masterPlayer", "oldMasterPid", call)));
    }

    [Route("on_getLastSeasonChallenger")]
    public MessageMap LastKings(Call call)
    {
        seasons.CatchUp();
        return Rows(seasons.LastKings(), "lastSeasonChallenger", "playerInfoList", call);
    }

    private static string ListName(PlayerRankLevel rank) => $"league {(int)rank}";

    private static object? BattleEntry(Standing it) => new MessageMap
    {
        ["playerId"] = it.Id, ["trophyCount"] = it.Trophies, ["winCount"] = it.Wins, ["battleCount"] = it.Battles,
        ["winStreakCount"] = it.Streak, ["updateTime"] = it.UpdatedAt.ToUnixTimeSeconds(), ["rankLevel"] = (int)it.Rank,
        ["battleZoneBattleCount"] = it.LeagueBattles, ["playerState"] = (int)it.State, ["riseRankInfo"] = it.SeriesText,
    };

    private Standing Own(Call call)
    {
        seasons.CatchUp();
        return standings.Of(players.Of(call).Id);
    }

    private MessageMap League(PlayerRankLevel rank, string battlesKey, string playersKey, string pastKey, Call call) =>
        new(Rows(standings.League(rank), battlesKey, playersKey, call)) { [pastKey] = past.Of(ListName(rank)).ToList<object?>() };

    private MessageMap Rows(List<Standing> standings, string battlesKey, string playersKey, Call call) => new()
    {
        [battlesKey] = standings.ConvertAll(BattleEntry),
        [playersKey] = standings.ConvertAll<object?>(each => listed.Of(each.Id, call.Language)),
    };

    [On]
    private void Hear(LadderDayEnds _)
    {
        foreach (var league in Standings.InOrder(standings.All().Where(each => each.IsListed)).GroupBy(each => each.Rank))
            past.Note(ListName(league.Key), league.Select(each => each.Id));
    }
}
