namespace Arvenhold.LocalServer;

/// <summary>Writes contestants and rooms as the tournament's pages read them.</summary>
public sealed class TournamentRecords(
    TournamentSeasons seasons, Entrants entrants, Pairings pairings, Bouts bouts, Commanders commanders, Standings standings,
    Progression progression, RoleData roleData)
{
    /// <summary>A room that is undecided has no end, but clients want one.</summary>
    private const int OpenEnded = 24 * 3600;

    public MessageMap Looks(string pid, Language language)
    {
        var (player, rank) = (commanders.Get(pid, language), standings.Of(pid).Rank);
        return new()
        {
            ["playerId"] = pid, ["playerNickName"] = player.NickName, ["faceId"] = player.FaceId,
            ["faceFrameId"] = player.FaceFrameId,
            ["rankLevel"] = (int)rank, ["rankName"] = progression[rank]!.Name[language], ["trophyCount"] = player.Trophies,
            ["nationalFlag"] = ValueText.Of(player.FlagId), ["topCount"] = roleData.TopCount(pid),
            ["title"] = roleData.TitleInfo(player.TitleId, language),
        };
    }

    /// <summary>Everybody who has signed up, and once the seats are given those who hold one.</summary>
    public List<MessageMap> Contestants(TournamentSeason season, Language language)
    {
        var rooms = pairings.Of(season.Id);
        return (season.Stage == SeasonStage.SignUp ? entrants.Bidders(season.Id) : entrants.Seated(season.Id))
            .ConvertAll(entrant => Contestant(entrant, rooms, language));
    }

    /// <summary>Those of one round, each beside their opponent.</summary>
    public List<MessageMap> Contestants(int season, int round, Language language)
    {
        var (rooms, seated) = (pairings.Of(season), entrants.Seated(season).ToDictionary(entrant => entrant.Pid));
        return [.. from room in rooms where room.Round == round from pid in room.Pids
            select Contestant(seated[pid], rooms, language)];
    }

    public MessageMap Room(Pairing pairing, Language language)
    {
        var room = bouts.Postponed(pairing);
        return new()
        {
            ["roomId"] = ValueText.Of(room.Id), ["seasonId"] = room.Season, ["status"] = room.Round, ["group"] = room.Group,
            ["open_time"] = room.OpensAt, ["end_time"] = room.IsDecided ? room.EndedAt : seasons.Now + OpenEnded,
            ["isEnd"] = room.IsDecided ? 1 : 0, ["battleId"] = room.BattleIds.ToList(),
            ["battleInfoArr"] = room.Pids.Select(pid => new MessageMap(Looks(pid, language))
            {
                ["pid"] = pid, ["winCount"] = room.WinsOf(pid), ["giveUp"] = room.IsForfeited && pid != room.Winner ? 1 : 0,
            }).ToList(),
        };
    }

    private MessageMap Contestant(Entrant entrant, List<Pairing> rooms, Language language)
    {
        var record = new MessageMap(Looks(entrant.Pid, language))
        {
            ["seasonId"] = entrant.Season, ["status"] = entrant.Place, ["worship"] = 0,
            ["price"] = entrant.Bid, ["signTime"] = entrant.SignedAt,
        };
        for (int round = 1; round <= SeasonStages.Rounds; round++)
        {
            var room = rooms.Find(each => each.Round == round && each.Seats(entrant.Pid));
            record[$"n{round}"] = room?.Group ?? "";
            record[$"n{round}point"] = room?.PointsOf(entrant.Pid) ?? 0;
            record[$"n{round}time"] = room?.EndedAt ?? 0;
        }
        return record;
    }
}
