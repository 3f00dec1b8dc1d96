namespace Arvenhold.LocalServer;

/// <summary>What anybody may read of the rounds: who plays whom and with which cards, how it went, and what it pays.</summary>
[Module("main.logic_knockoutGame")]
public sealed class TournamentRoundsModule(
    TournamentSeasons seasons, Entrants entrants, Pairings pairings, TournamentRecords records, TournamentDecks decks,
    TournamentAwards awards, RivalBidders rivals, Bets bets, Players players, Peoples peoples, RaceSkills skills,
    Refusals refusals)
{
    private const int RankAward = 0, StageAward = 1;

    [Route("on_getDetailData")]
    public MessageMap Detail(Call call)
    {
        var season = seasons.Current;
        rivals.SendEarlyOnes(season);
        return new()
        {
            ["stageId"] = (int)season.Stage,
            ["playerStatus"] = records.Contestants(season, call.Language),
            ["guessData"] = bets.Of(season.Id, players.Of(call).Id).ConvertAll(bet => bet.ToMessage()),
        };
    }

    [Route("on_getStageGroupBattleRooms")]
    public List<MessageMap> RoomsOfGroup(Call call) => pairings.Of(seasons.Current.Id, call.Data.Int("stageIndex") + 1)
        .FindAll(room => room.Group == call.Data.Text("groupName")).ConvertAll(room => records.Room(room, call.Language));

    /// <summary>The newest first.</summary>
    [Route("on_selfBattleRooms")]
    public List<MessageMap> OwnRooms(Call call)
    {
        string pid = players.Of(call).Id;
        return [.. pairings.Of(seasons.Current.Id).Where(room => room.Seats(pid)).Reverse()
            .Select(room => records.Room(room, call.Language))];
    }

    [Route("on_getOneRoomData")]
    public MessageMap OneRoom(Call call) =>
        records.Room(pairings.Find(call.Data.Int("roomId")) ?? throw refusals.Refuse(call, "noSuchMatch"), call.Language);

    [Route("on_getPlayerCorpsInfo")]
    public MessageMap CardsOf(Call call)
    {
        if (entrants.Find(call.Data.Int("seasonId"), call.Data.Text("playerId")) is not { IsSignedUp: true } entrant)
            throw new Refusal(Players.NoSuchPlayer);
        return new()
        {
            ["raceData"] = new MessageMap(entrants.DecksOf(entrant.Season, entrant.Pid).Select(deck => KeyValuePair.Create(
                ValueText.Of((int)deck.Race), (object?)new MessageMap
                {
                    ["name"] = peoples.Find(deck.Race)!.Name[call.Language], ["icon"] = skills.Find(deck.SkillId)?.Icon ?? "",
                }))),
            ["cardData"] = decks.CardRecords(entrant.Pid, entrant.Cards, call.Language),
        };
    }

    /// <summary>Clients show the list from its end, so the best comes last.</summary>
    [Route("on_getAwardsDetail")]
    public List<MessageMap> Awards(Call call) =>
        [.. Rows(StageAward, awards.ByStep), .. Rows(RankAward, awards.ByRank(seasons.Current.Id)).Reverse()];

    private static IEnumerable<MessageMap> Rows(int type, IEnumerable<int> gold) =>
        gold.Select((price, index) => new MessageMap { ["type"] = type, ["status"] = index + 1, ["price"] = price });
}
