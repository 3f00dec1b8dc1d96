namespace Arvenhold.LocalServer;

/// <summary>Where the tournament stands, for the lobby and for its own first page.</summary>
[Module("main.logic_knockoutGame")]
public sealed class TournamentModule(
    TournamentSeasons seasons, TournamentRules rules, Entrants entrants, Pairings pairings, RivalBidders rivals,
    Players players, Presence presence, StageBattles battles, LobbyContent lobby)
{
    private readonly Node _ruleTexts = Content.Load("tournament/rules.json");

    [Route("on_getNowStageInfo")]
    public MessageMap Stage(Call call) =>
        new() { ["stageId"] = (int)seasons.Current.Stage, ["nextTime"] = seasons.Current.EndsAt };

    /// <summary>
    /// The id of the room in which the player is expected now; empty for none, and for whoever is in a battle or may go back into
    /// one. Clients tell of each text once, so every further battle has one of its own.
    /// </summary>
    public string RoomAwaiting(string pid) => seasons.Current is var season && season.Stage.IsFight() && !presence.IsFighting(pid)
        && pairings.Of(season.Id, season.Round).Find(room => room.Seats(pid) && !room.IsDecided) is { } open
        ? string.Join('/', open.BattleIds.Prepend(ValueText.Of(open.Id)))
        : "";

    [Route("on_enterSystem")]
    public MessageMap Enter(Call call)
    {
        var battle = battles.Find(TournamentRules.BattleId)!;
        return new()
        {
            ["state"] = battle.IsOpenTo(players.Of(call)) ? "1" : "0",
            ["param"] = lobby.LockedTip(battle.Level, call.Language),
        };
    }

    [Route("on_getAllRules")]
    public object? Rules(Call call) => _ruleTexts.ToMessage(call.Language);

    [Route("on_getIndexData")]
    public MessageMap Index(Call call)
    {
        var season = seasons.Current;
        rivals.SendEarlyOnes(season);
        var entrant = entrants.Find(season.Id, players.Of(call).Id);
        return new()
        {
            ["stageData"] = new MessageMap
            {
                ["seasonId"] = season.Id, ["stageId"] = (int)season.Stage,
                ["switch_time"] = season.Beginnings[^1], ["next_time"] = season.EndsAt,
                ["expire_time"] = season.SignUpEndsAt,
            },
            ["playerStatus"] = (int)StatusOf(entrant, season),
            ["signUpStatus"] = (int)(entrant switch
            {
                { IsSignedUp: true } => PlyerSignUpStatus.CreatedCorps,
                not null when entrants.DecksOf(season.Id, entrant.Pid).Count > 0 => PlyerSignUpStatus.CreatingCorps,
                _ => PlyerSignUpStatus.NoSignUp,
            }),
            ["stagesTimeDic"] = Timetable(season),
        };
    }

    private static PlyerBattleStatus StatusOf(Entrant? entrant, TournamentSeason season) => entrant switch
    {
        not { IsSignedUp: true } => PlyerBattleStatus.NoSignUpOk,
        { Place: 0 or 1 } => (PlyerBattleStatus)season.Round,
        _ => PlyerBattleStatus.SignUped,
    };

    /// <summary>The stages to come stand where they are expected.</summary>
    private MessageMap Timetable(TournamentSeason season)
    {
        List<long> times = [.. season.Beginnings, season.EndsAt];
        for (var stage = season.Stage + 1; stage <= SeasonStage.SeasonWaiting; stage++)
            times.Add(times[^1] + rules.SecondsOf(stage));
        return new(times.Zip(times.Skip(1)).Select((span, stage) => KeyValuePair.Create(
            ValueText.Of(stage), (object?)new MessageMap { ["stTime"] = span.First, ["ntTime"] = span.Second })));
    }
}
