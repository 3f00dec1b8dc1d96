namespace Arvenhold.LocalServer;

/// <summary>Lays out the battles against legends, takes their fees and pays their prizes.</summary>
[Module]
public sealed class HallBattles
{
    private readonly Legends _legends;
    private readonly Players _players;
    private readonly Robots _robots;
    private readonly Commanders _commanders;
    private readonly BattleContent _content;
    private readonly Arenas _arenas;
    private readonly Rewards _rewards;
    private readonly Refusals _refusals;
    private readonly Dice _dice;

    public HallBattles(
        Legends legends, Players players, Robots robots, Commanders commanders, BattleContent content, Arenas arenas,
        Rewards rewards, Refusals refusals, Timers timers, Dice dice)
    {
        _legends = legends;
        _players = players;
        _robots = robots;
        _commanders = commanders;
        _content = content;
        _arenas = arenas;
        _rewards = rewards;
        _refusals = refusals;
        _dice = dice;

        // These battles were lost with the last server.
        var charged = legends.Charged();
        timers.After(TimeSpan.Zero, () => charged.ForEach(pid => legends.EndCharge(pid, hasResult: false)));
    }

    private MessageMap Rules => _content.Rules(Encounter.PlayersRules);

    /// <summary>A person or a robot with the selected deck. Refuses one who may not fight that legend as things stand.</summary>
    public Seat SeatOf(string pid, Legend legend, Language language)
    {
        if (_robots.Find(pid) is { } robot)
            return Seat.Of(robot, Rules);

        var (player, deck) = (_players.Find(pid)!, _commanders.SelectedDeckOf(pid));
        _legends.Admit(player, legend, language);
        return deck.IsComplete && deck.Rule.Allows(deck.Race, deck.Cards)
            ? Seat.Of(player, deck, Rules)
            : throw new Refusal(string.Format(_refusals["hallDeckUnfit"][language], player.NickName, deck.Rule.FewestCards));
    }

    /// <summary>Charges each person. People sit before robots, so that a lone player always leads the side.</summary>
    /// <param name="pids">One or two, as the legend asks.</param>
    public BattlePlan Plan(Legend legend, IEnumerable<string> pids, Language language)
    {
        var seats = pids.Select(pid => SeatOf(pid, legend, language)).OrderBy(seat => seat.Uid == null).ToList();
        foreach (var person in seats.Where(seat => seat.Uid != null))
            _legends.Charge(person.Pid, legend);
        if (!legend.IsForTwo)
            return legend.Encounter.PlanFor(seats[0], BattleMode.Stage) with { PaysLike = BattleMode.FB2V1 };

        return new(BattleMode.FB2V1, legend.Id, legend.Encounter.Arena,
        [
            .. seats.Select((seat, place) => seat with { IsTeamMain = place == 0, CampPlaces = _arenas.CampsOfTwo[place] }),
            legend.Encounter.Foe with { Team = BattleTeam.Two },
        ]);
    }

    private void EndCharges(BattleRoom battle, bool hasResult)
    {
        if (_legends.Find(battle.Plan.StageBattleId) == null)
            return;
        foreach (var person in battle.Plan.Seats.Where(seat => seat.Uid != null))
            _legends.EndCharge(person.Pid, hasResult);
    }

    [On]
    private void PayPrizes(BattleSettled battle)
    {
        if (battle.Winner != BattleTeam.One || _legends.Find(battle.Room.Plan.StageBattleId) is not { } legend)
            return;

        var prizes = battle.Room.Plan.Seats.Where(seat => seat.Team == BattleTeam.One)
            .ToDictionary(seat => seat.Pid, List<Reward> (_) => [.. legend.Prize, _dice.OneOf(legend.Encounter.Spoils)]);
        foreach (var outcome in battle.Outcomes)
        {
            string pid = outcome.Seat.Pid;
            outcome.Add(legend.IsForTwo ? "otherRes" : "output", _rewards.Grant(pid, prizes[pid], outcome.Language));
            outcome.OfAllies.AddRange(prizes.Where(ally => ally.Key != pid).Select(ally =>
                new MessageMap { ["pid"] = ally.Key, ["otherRes"] = _rewards.Describe("", ally.Value, outcome.Language) }));
        }
    }

    [On]
    private void Hear(BattleSettled settled) => EndCharges(settled.Room, hasResult: true);

    [On]
    private void Hear(BattleCalledOff calledOff) => EndCharges(calledOff.Room, hasResult: false);
}
