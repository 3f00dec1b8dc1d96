using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Real client processes on one server, with a robot at each hand.</summary>
public sealed class TwoPlayerTests : IDisposable
{
    private readonly Table _table = new();
    private readonly Puppet _ann, _bo;

    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [1]];

    public TwoPlayerTests()
    {
        _ann = _table.Invite("Ann");
        _bo = _table.Invite("Bo");
    }

    public void Dispose()
    {
        _table.Dispose();
        Assert.True(!_table.Errors.Any(), string.Join('\n', _table.Errors.Take(5)));
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Both_players_a_spectator_and_the_replay_see_the_same_battle(int seed)
    {
        using var table = new Table(seed) { Delay = 0.1f };
        var (ann, bo, cy) = (table.Invite("Ann"), table.Invite("Bo"), table.Invite("Cy"));
        table.Start(ann, bo, cy);
        var room = table.Match(ann, CardRace.Undeads, bo, CardRace.Terrans);
        table.Run(50);
        table.Watch(cy, room);
        table.RunUntil(() => room.IsOver && ann.HasCompleted && bo.HasCompleted && cy.HasCompleted);

        var truth = ann.Look();
        ExpectTheSame(bo);
        ExpectTheSame(cy);

        ann.Kill();
        bo.Kill();
        table.Start(cy);
        table.Replay(cy, room, seenBy: bo);
        table.RunUntil(() => cy.HasCompleted);
        ExpectTheSame(cy);
        Assert.Equal(truth.Seconds, cy.Look().Seconds, 1f);
        Assert.True(!table.Errors.Any(), string.Join('\n', table.Errors.Take(5)));

        void ExpectTheSame(Puppet other)
        {
            string? difference = truth.FirstDifference(other.Look());
            Assert.True(difference == null, $"{other.Player.NickName}: {difference}");
        }
    }

    [Fact]
    public void Whoever_watches_from_before_the_first_blow_sees_both_players_cards_as_they_are_also_after_a_hitch()
    {
        var cy = _table.Invite("Cy");
        _table.Start(_ann, _bo, cy);
        var room = _table.Open(_ann, CardRace.Undeads, _bo, CardRace.Terrans);
        _table.RunUntil(() => room.Phase == LocalServer.BattlePhase.Entered);
        _table.Watch(cy, room);
        _table.RunUntil(() => _ann.IsFighting && _bo.IsFighting && cy.IsFighting, limit: 120);
        _table.Run(15);
        _table.Sleep(cy, 6);
        _table.Run(1);
        Assert.Equal(_ann.Look().Seconds, cy.Look().Seconds, 1f);
        Assert.DoesNotContain(_ann.Look().Differences(cy.Look()), difference => difference.Subject.StartsWith("hand"));
    }

    /// <summary>Else no fault that one of the hunts finds could be looked at again.</summary>
    [Fact]
    public void A_seed_gives_the_same_battle_on_any_machine()
    {
        var (once, again) = (Fight(), Fight());
        Assert.Empty(once.Differences(again));
        Assert.Equal(once.Units.Select(unit => unit.Place), again.Units.Select(unit => unit.Place));

        static Sight Fight()
        {
            using var table = new Table(seed: 5);
            var (ann, bo) = (table.Invite("Ann"), table.Invite("Bo"));
            table.Start(ann, bo);
            table.Match(ann, CardRace.Undeads, bo, CardRace.Demons);
            table.Run(25);
            return bo.Look();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_client_that_is_killed_is_back_within_ten_seconds_and_the_battle_ends_alike(bool killsAuthority)
    {
        var (killed, other) = killsAuthority ? (_ann, _bo) : (_bo, _ann);
        _table.Start(_ann, _bo);
        var room = _table.Match(_ann, CardRace.Protoss, _bo, CardRace.Demons);
        _table.Run(45);
        _table.Kill(killed);
        int newest = other.Look().Units.Max(unit => unit.Bid);
        _table.Run(25);
        Assert.Equal(other.Player.Id, room.MainPid);
        Assert.True(other.Look().Units.Max(unit => unit.Bid) > newest);

        _table.Start(killed);
        _table.Rejoin(killed);
        _table.RunUntil(() => killed.IsFighting, limit: 10);
        var (back, stayed) = (killed.Look(), other.Look());
        Assert.True(stayed.Units.Select(unit => unit.Bid).Except(back.Units.Select(unit => unit.Bid)).Count() <= 1);

        // Where the battle was followed, a drawn card is still on its way into the hand.
        _table.Run(1.2);
        stayed = other.Look();
        var held = (killed.Player.Id, back.Hands[killed.Player.Id].Last());
        Assert.Equal(stayed.Energy[held].LastOrDefault(-1), back.Energy[held].Last(), 1f);

        _table.RunUntil(() => room.IsOver && killed.HasCompleted && other.HasCompleted);
        Assert.Null(other.Look().FirstDifference(killed.Look()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_surrender_is_seen_by_both_whoever_leads(bool doesAuthority)
    {
        _table.Start(_ann, _bo);
        _table.Match(_ann, CardRace.Protoss, _bo, CardRace.Demons);
        _table.Run(20);
        var (loser, winner) = doesAuthority ? (_ann, _bo) : (_bo, _ann);

        _table.GiveUp(loser);
        _table.WaitFor(winner, "\"Your opponent has surrendered.\"");
        _table.WaitFor(winner, "\"Victory\"");
        _table.WaitFor(loser, "\"Defeat\"");
    }

    [Fact]
    public void When_both_give_up_at_once_they_read_the_same_result()
    {
        _table.Start(_ann, _bo);
        _table.Match(_ann, CardRace.Protoss, _bo, CardRace.Demons);
        _table.Run(20);

        _table.GiveUp(_ann, _bo);
        Assert.Contains($"{VerdictOf(_ann)} {VerdictOf(_bo)}", (string[])["Victory Defeat", "Defeat Victory", "Draw Draw"]);

        string VerdictOf(Puppet player)
        {
            string? verdict = null;
            _table.RunUntil(() =>
                (verdict = ((string[])["Victory", "Defeat", "Draw"]).FirstOrDefault(text => _table.Sees(player, $"\"{text}\"")))
                != null, limit: 10);
            return verdict!;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_camps_begin_behind_their_shields_though_the_leading_client_has_died_before_the_fight(bool isAlone)
    {
        _table.Start(isAlone ? [_ann] : [_ann, _bo]);
        var room = _table.Open(_ann, CardRace.Protoss, isAlone ? null : _bo, CardRace.Demons);
        _table.RunUntil(() => room.Phase == LocalServer.BattlePhase.Entered);
        _table.Run(2);
        Assert.False(_ann.IsFighting);

        _table.Kill(_ann);
        if (isAlone)
        {
            _table.Start(_ann);
            _table.Rejoin(_ann);
        }
        var witness = isAlone ? _ann : _bo;
        _table.RunUntil(() => witness.IsFighting, limit: 60);
        _table.Run(3);
        Assert.All(witness.Look().Units.Where(unit => unit.Bid <= 6),
            unit => Assert.True(unit.Traits.ContainsKey("Armor"), $"{unit.Bid}"));
    }

    [Fact]
    public void Whoever_comes_back_as_the_fight_begins_holds_the_cards_that_the_other_sees()
    {
        _table.Start(_ann, _bo);
        var room = _table.Open(_ann, CardRace.Protoss, _bo, CardRace.Demons);
        _table.RunUntil(() => room.Phase == LocalServer.BattlePhase.Entered);
        _table.Kill(_ann);
        _table.Start(_ann);
        _table.Rejoin(_ann);
        _table.RunUntil(() => _table.IsReturning(_ann), limit: 10);
        _ann.Hangs = true;
        _table.RunUntil(() => _bo.IsFighting, limit: 60);
        _table.Run(8); // Bo's client has a robot play Ann's cards.
        _ann.Hangs = false;
        _table.RunUntil(() => _ann.IsFighting, limit: 10);

        for (int looks = 0; looks < 3; looks++)
        {
            _table.Run(looks * 20 + 1);
            var (hand, pile) = CardsOfAnn(_ann);
            var (seenHand, seenPile) = CardsOfAnn(_bo);
            Assert.Equal(pile.Except(seenHand), seenPile.Except(hand)); // One may have drawn a little sooner.
        }

        (string[] Hand, string[] Pile) CardsOfAnn(Puppet witness) =>
            witness.Look().Hands[_ann.Player.Id].Last().Split(" beside ")[0].Split(" of ") is [var hand, var pile]
                ? (hand.Split(' '), pile.Split(' ')) : default;
    }

    [Fact]
    public void However_long_somebody_loads_everybody_is_in_place_when_they_are_back()
    {
        _table.Start(_ann, _bo);
        _table.Match(_ann, CardRace.Undeads, _bo, CardRace.Terrans);
        _table.Run(45);
        _table.Kill(_bo);
        _table.Start(_bo);
        _table.Rejoin(_bo);
        _table.RunUntil(() => _table.IsReturning(_bo), limit: 10);
        _bo.Hangs = true;
        _table.Run(8);
        _bo.Hangs = false;
        _table.RunUntil(() => _bo.IsFighting, limit: 10);
        _table.Run(0.1);

        // A blow may be on its way.
        Assert.DoesNotContain(_ann.Look().Differences(_bo.Look()), difference => difference.Subject.StartsWith("place"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whose_machine_has_slept_no_longer_leads_and_takes_the_battle_up_as_the_other_has_it(bool hasLostLine)
    {
        _table.Start(_ann, _bo);
        var room = _table.Match(_ann, CardRace.Undeads, _bo, CardRace.Terrans);
        _table.Run(20);

        if (hasLostLine)
            _table.Server.Run(() => ((Connection)_table.Server.Get<Sessions>().Find(_ann.Player.Uid)!.Peer!).Drop());
        _table.Sleep(_ann, 20);
        Assert.Equal(_bo.Player.Id, room.MainPid);
        _table.RunUntil(() => _table.IsReturning(_ann), limit: 10);
        _table.RunUntil(() => _ann.IsFighting, limit: 10);
        Assert.False(_table.Sees(_ann, "AlertBox"));
        if (hasLostLine)
            _ann.Errors.Clear();

        // Blows that are on their way part the two for a moment.
        _table.RunUntil(() => !_bo.Look().Differences(_ann.Look())
            .Any(difference => difference.Subject.Split(' ')[0] is "hand" or "unit"), limit: 3);
    }

    /// <summary>The first leads. Whoever leads and is silent for long counts as gone.</summary>
    [Theory]
    [InlineData(true, 0, 3.5)]
    [InlineData(true, 0, 12)]
    [InlineData(true, 7, 5)]
    [InlineData(false, 0, 12)]
    public void Whose_machine_has_slept_over_the_end_sees_the_result(bool hasLed, double before, double after)
    {
        _table.Start(_ann, _bo);
        var room = _table.Match(_ann, CardRace.Undeads, _bo, CardRace.Terrans);
        _table.Run(20);

        var (sleeper, other) = hasLed ? (_ann, _bo) : (_bo, _ann);
        sleeper.Hangs = true;
        _table.Run(before);
        _table.GiveUp(other);
        _table.Sleep(sleeper, after);
        Assert.True(room.IsOver);
        _table.WaitFor(sleeper, "\"Victory\"");
    }

    [Theory]
    [InlineData(false, "robot")]
    [InlineData(true, "TIME OUT")]
    public void A_battle_begins_without_a_client_that_hangs_which_is_led_through_the_lobby_back_into_it(
        bool hasLoaded, string error)
    {
        _table.Start(_ann, _bo);
        var room = _table.Open(_ann, CardRace.Protoss, _bo, CardRace.Demons);
        _table.RunUntil(() => !hasLoaded || room.Phase == LocalServer.BattlePhase.Entered);
        _ann.Hangs = true;
        _table.RunUntil(() => _bo.IsFighting, limit: 120);
        int newest = _bo.Look().Units.Max(unit => unit.Bid);
        for (int looks = 1; !HasNewUnits(); looks++)
            Assert.InRange(looks, 1, 4);
        Assert.Equal(_bo.Player.Id, room.MainPid);

        _ann.Hangs = false;
        _table.RunUntil(() => _ann.Errors.Count > 0, limit: 60);
        Assert.Contains(error, Assert.Single(_ann.Errors));
        _ann.Errors.Clear();
        if (!hasLoaded)
            _table.Press(_ann, "Box/Ok");
        _table.WaitFor(_ann, "\"Your battle is still going on. Back to the field!\"");
        _table.Press(_ann, "Box/Ok");
        _table.RunUntil(() => _ann.IsFighting, limit: 10);
        string hand = _ann.Look().Hands[_ann.Player.Id].Last();
        _table.Run(1.2);
        Assert.Contains(hand, _bo.Look().Hands[_ann.Player.Id]);

        _table.RunUntil(() => room.IsOver && _ann.HasCompleted && _bo.HasCompleted);
        Assert.Null(_bo.Look().FirstDifference(_ann.Look()));

        // Some seconds at a time, since what is played first may soon have fallen.
        bool HasNewUnits()
        {
            _table.Run(8);
            return _bo.Look().Units.Max(unit => unit.Bid) > newest;
        }
    }

    [Fact]
    public void A_monster_that_fell_before_its_battle_was_left_is_followed_by_another()
    {
        const float apart = 30;
        _table.Start(_ann);
        _table.Match(_ann, CardRace.Terrans, null, default, arena: "wildwood");
        var first = Monsters();
        _table.RunUntil(() => Monsters().Count < first.Count);
        var fallen = first.First(monster => Monsters().TrueForAll(other => other.Bid != monster.Bid));

        _table.Kill(_ann);
        _table.Start(_ann);
        _table.Rejoin(_ann);
        _table.RunUntil(() => _ann.IsFighting, limit: 10);

        _table.RunUntil(() => Monsters().Exists(next =>
            next.Bid > first.Max(monster => monster.Bid) && Vector2.Distance(next.Place, fallen.Place) < apart), limit: 70);

        List<SeenUnit> Monsters() => [.. _ann.Look().Units.Where(unit => unit is { Card: > 920 and < 930, Life: > 0 })];
    }

    [Fact]
    public void A_battle_against_a_robot_stands_still_until_its_player_is_back_and_its_replay_has_no_gap()
    {
        _table.Start(_ann);
        var room = _table.Match(_ann, CardRace.Thousands, null, default);
        _table.Run(60);
        var before = _ann.Look();
        _table.Kill(_ann);
        _table.Run(100);

        _table.Start(_ann);
        _table.Rejoin(_ann);
        _table.RunUntil(() => _ann.IsFighting, limit: 10);
        var after = _ann.Look();
        Assert.InRange(after.Seconds, before.Seconds, before.Seconds + 10);
        Assert.Equal(before.Units.Where(unit => unit.Bid < 100).Select(unit => unit.Bid).Order(),
            after.Units.Where(unit => unit.Bid < 100).Select(unit => unit.Bid).Order());
        _table.RunUntil(() => room.IsOver && _ann.HasCompleted);

        var truth = _ann.Look();
        _table.Start(_ann);
        _table.Replay(_ann, room, seenBy: _ann);
        double lasted = _table.RunUntil(() => _ann.HasCompleted);
        Assert.Null(truth.FirstDifference(_ann.Look(), withHands: false));
        Assert.InRange(lasted, truth.Seconds, truth.Seconds + 20);
    }
}
