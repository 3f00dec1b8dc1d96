namespace Arvenhold.LocalServer;

/// <summary>Drives the tournament by hand: from the console, and from the buttons in the lobby of a debug build.</summary>
[Module("main.logic_knockoutGame")]
public sealed class TournamentTestModule(
    TournamentSeasons seasons, TournamentSchedule schedule, TournamentRules rules, SignUps signUps, Entrants entrants,
    Pairings pairings, Players players, Peoples peoples, Decks decks, Rewards rewards, StageBattles battles,
    ServerOptions options)
{
    public const string OnlyForDebugging = "ERROR_DEBUG_ONLY";

    private const int TenMinutes = 600, FeesInPurse = 5;

    [Route("on_testNextStage")]
    public void NextStage() => WhileDebugging(schedule.Advance);

    /// <summary>Plays the tournament out by dice, so that every bid and bet is settled, and opens the next sign-up.</summary>
    [Route("on_testResetStage")]
    public void Reset() => WhileDebugging(() =>
    {
        do
            schedule.Advance();
        while (!signUps.IsOpen);
    });

    /// <summary>Signs the caller up with last season's peoples and cards.</summary>
    [Route("on_testUseOldData")]
    public void RepeatSignUp(Call call) => WhileDebugging(() =>
    {
        if (entrants.Find(seasons.Current.Id - 1, players.Of(call).Id) is not { IsSignedUp: true } before)
            throw new Refusal("The player did not take part in the last tournament.");
        SignUp(before.Pid, entrants.DecksOf(before.Season, before.Pid), before.Cards);
    });

    [Route("on_testSetRoomOpenTime")]
    public void OpenRoomsLater() => WhileDebugging(() =>
    {
        var (season, time) = (seasons.Current, seasons.Now + TenMinutes);
        foreach (var room in pairings.Of(season.Id, season.Round).Where(room => !room.IsDecided))
            pairings.Save(room with { OpensAt = time });
        schedule.EndAt(time + (season.Stage.IsFight() ? rules.SecondsOf(season.Stage) : 0));
    });

    [ConsoleCommand("tournament [next|equip PLAYER|join PLAYER]",
        "tells its stage, or ends that; gives a player the level, peoples and gold for it, or signs one up as well")]
    public string Command(string arguments)
    {
        switch (arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            case ["next"]: schedule.Advance(); break;
            case ["equip", .. var who]: Equip(who); break;
            case ["join", .. var who]: Join(Equip(who)); break;
            case not []: throw new Refusal("Say \"next\", \"equip\" or \"join\".");
        }

        var season = seasons.Current;
        return $"Tournament {season.Id} is in {season.Stage} for {season.EndsAt - seasons.Now} s more, "
            + $"with {entrants.Bidders(season.Id).Count} bidders.";
    }

    private void WhileDebugging(Action work)
    {
        if (!options.IsDebugBuild())
            throw new Refusal(OnlyForDebugging);
        work();
    }

    /// <summary>Without a name, the newest player.</summary>
    private string Equip(string[] name)
    {
        string who = string.Join(' ', name);
        var player = (who == "" ? players.All().LastOrDefault() : players.Find(who) ?? players.FindByName(who))
            ?? throw new Refusal($"There is no player {who}.");
        players.Save(player with { Level = Math.Max(player.Level, battles.Find(TournamentRules.BattleId)!.Level) });
        foreach (var people in peoples.All.Take(TournamentRules.PeoplesToBring))
            decks.Unlock(player.Id, people.Race);
        rewards.Grant(player.Id, [new Reward(ResType.Gold, FeesInPurse * rules.Fee)], Language.en);
        return player.Id;
    }

    private void Join(string pid)
    {
        var own = decks.Of(pid).DistinctBy(deck => deck.Race).Take(TournamentRules.PeoplesToBring).ToList();
        SignUp(pid, own, Entrant.CardsFor(own));
    }

    private void SignUp(string pid, List<Deck> brought, IReadOnlyList<CardDefinition> cards)
    {
        if (!signUps.IsOpen)
            throw new Refusal("The sign-up is closed.");
        var entrant = signUps.Pay(pid);
        signUps.Choose(entrant, brought.Select(deck => (peoples.Find(deck.Race)!, deck.SkillId)));
        signUps.Register(entrant, cards);
    }
}
