namespace Arvenhold.Server.Tests;

public sealed class TournamentSeasonTests : ServerTest
{
    private const string Cup = "main.logic_knockoutGame.", Mail = "main.logic_mailBox.";
    private const int Fee = 1000;

    private static readonly MessageMap Raise = new() { ["nums"] = Fee };

    private readonly Person _ann;

    public TournamentSeasonTests() => _ann = Equipped("Ann");

    private TournamentSeason Season => Server.Run(() => Server.Get<TournamentSeasons>().Current);

    [Fact]
    public void A_whole_tournament_with_a_restart_in_every_stage_has_one_champion_and_its_gold_adds_up()
    {
        Person[] people = [_ann, Equipped("Bob"), Equipped("Cat")];
        var (bob, cat, season) = (people[1], people[2], Season.Id);
        Server.Run(() => Server.Get<Rewards>().Grant(_ann.Pid, [new Reward(ResType.Gold, Fee)], Language.en));
        var before = people.ToDictionary(person => person, Gold);
        Array.ForEach(people, SignUp);
        Assert.Equal(42, _ann.Call("on_getPayRankData")["rankData"].Items.Count);
        foreach (var person in (Person[])[_ann, _ann, _ann, _ann, bob, bob])
            person.Call("on_addPrice", Raise);
        int pool = _ann.Call("on_getPayRankData").Int("poolTotal");

        // Ann wins every match, Bob loses his first, and Cat has bid too little for a seat. All bet wherever they may.
        for (var stage = SeasonStage.SignUp; stage <= SeasonStage.SeasonWaiting; stage++)
        {
            Restart();
            Assert.Equal((int)stage, _ann.Call("on_getIndexData")["stageData"].Int("stageId"));
            if (stage.IsWait())
                Array.ForEach(people, BetOnTheOthers);
            if (stage.IsFight())
            {
                Pass(20);
                Restart();
                Assert.Equal([stage.Round(), stage.Round() == 1 ? 1 : 0, 0],
                    people.Select(person => person.Call("on_getIndexData").Int("playerStatus")));
                Play(bob, isWon: false);
                Play(_ann, isWon: true);
            }
            PassStage(stage);
        }

        var entrants = Server.Run(() => Server.Get<Entrants>().Of(season));
        Assert.Equal(
            Enumerable.Range(1, 32), entrants.Select(each => each.Place).Where(place => place != Entrant.NoSeat).Order());
        var (seated, bets) = (entrants.FindAll(each => each.Place > 0), Server.Run(() => Server.Get<Bets>().Of(season)));
        Assert.Equal(pool, seated.Sum(each => each.Payout));
        Assert.InRange(pool, 6 * Fee, (SeasonStages.Seats + 6) * Fee);
        Assert.All(entrants.Except(seated), each => Assert.Equal(each.Bid, each.Payout));
        Assert.Equal(bets.Sum(bet => bet.Stake), bets.Sum(bet => bet.Winnings + bet.Prize));
        var (champion, loser, outbid) = (Of(_ann), Of(bob), Of(cat));

        // Half of the people's six raises go to the champion, and nothing of the robots'.
        Assert.Equal((1, 3 * Fee + 3 * Fee), (champion.Place, champion.Payout));
        Assert.Equal((300, Entrant.NoSeat, Fee), (loser.Payout, outbid.Place, outbid.Payout));
        Assert.All(people, person =>
        {
            var own = bets.FindAll(bet => bet.Pid == person.Pid);
            Assert.Equal(1 + own.Count(bet => bet.Winnings > 0) + own.Count(bet => bet.Prize > 0), TakeLetters(person));
            TakeLetters(person);
            Assert.Equal(Of(person).Payout - Of(person).Bid + own.Sum(bet => bet.Winnings + bet.Prize - bet.Stake),
                Gold(person) - before[person]);
        });
        Assert.Equal(8 + 4 + 2 + 1 + 1, bets.Count(bet => bet.Pid == cat.Pid));
        Assert.Equal((season + 1, -1), (Season.Id, _ann.Call("on_getIndexData").Int("signUpStatus")));

        Entrant Of(Person person) => entrants.Single(each => each.Pid == person.Pid);
    }

    [Fact]
    public void The_tournament_waits_for_a_first_person_and_for_every_match_of_hers()
    {
        _ann.Call("on_getIndexData");
        Skip(TimeSpan.FromDays(3));
        Assert.Equal(SeasonStage.SignUp, Season.Stage);

        SignUp(_ann);
        Skip(TimeSpan.FromDays(3));
        Assert.Equal(SeasonStage.Wait_N1, Season.Stage);
        for (int day = 0; day < 3; day++)
            Skip(TimeSpan.FromDays(1));

        Assert.Equal(SeasonStage.Fight_N1, Season.Stage);
        Assert.Equal($"{RoomOf(_ann)!.Id}",
            _ann.Client.Call("main.logic_main_scene.on_mainSceneCheck", new() { ["isShowNotice"] = 0 }).Text("hadKG"));
        Assert.Single(Server.Run(() => Server.Get<Pairings>().Of(Season.Id)), room => !room.IsDecided);

        // Without her the robots play it out in a few minutes.
        Play(_ann, isWon: false);
        Pass(4 * (90 + 40) + 10);
        Assert.Equal(SeasonStage.SeasonWaiting, Season.Stage);
    }

    [Theory]
    [InlineData(SeasonStage.SignUp, SeasonStage.Wait_N1)]
    [InlineData(SeasonStage.Wait_N1, SeasonStage.Fight_N1)]
    [InlineData(SeasonStage.Fight_N1, SeasonStage.Fight_N1)]
    public void A_tournament_goes_on_when_a_clock_that_was_ahead_is_put_right(SeasonStage begun, SeasonStage next)
    {
        Skip(TimeSpan.FromDays(40));
        SignUp(_ann);
        while (Season.Stage < begun)
            Type("tournament next");

        Skip(TimeSpan.FromDays(-40));
        Assert.Equal(next, Season.Stage);
        Assert.InRange(Season.EndsAt - Time.Now.ToUnixTimeSeconds(), 0, 600);
        Assert.All((long[])[RoomOf(_ann)!.OpensAt, .. Season.Beginnings],
            time => Assert.InRange(time, 0, Time.Now.ToUnixTimeSeconds() + 90));
    }

    [Fact]
    public void Robots_raise_their_bids_but_never_take_a_persons_seat()
    {
        SignUp(_ann);
        Server.Run(() => Server.Get<TournamentSchedule>().EndAt(Season.EndsAt + 1500));
        Pass(1500);

        var bids = _ann.Call("on_getPayRankData")["rankData"].Items.ToList();
        Assert.Equal(31, bids.FindIndex(bid => bid.Text("playerId") == _ann.Pid));
    }

    [Fact]
    public void The_highest_bid_begins_against_the_lowest_and_goes_on_at_a_level_score()
    {
        SignUp(_ann);
        for (int raises = 0; raises < 4; raises++)
            _ann.Call("on_addPrice", Raise);
        Type("tournament next");
        var (room, seated) = (RoomOf(_ann)!, Server.Run(() => Server.Get<Entrants>().Seated(Season.Id)));
        Assert.Equal(("A", _ann.Pid, seated[^1].Pid), (room.Group, room.Main, room.Friend));

        foreach (string? winner in (string?[])[room.Friend, null, room.Main, room.Friend])
            room = Server.Run(() => Server.Get<Bracket>().RecordBattle(room.Id, winner, "battle"));
        Assert.Equal((_ann.Pid, 4, 1, 3),
            (room.Winner, room.PointsOf(room.Main), room.PointsOf(room.Friend), room.BattleIds.Count));
    }

    [Fact]
    public void The_fee_is_taken_once_and_comes_back_when_the_sign_up_is_never_completed()
    {
        int before = Gold(_ann);
        _ann.Refused("on_createKnockoutgameCorps", Choice());
        _ann.Call("on_signUpUseGolds");
        _ann.Call("on_signUpUseGolds");
        _ann.Refused("on_addPrice", Raise);
        Assert.Equal((before - Fee, true), (Gold(_ann), _ann.Call("on_chooseRaceAndFlag").Bool("isFeePaid")));

        Type("tournament next");
        _ann.Refused("on_createKnockoutgameCorps", Choice());
        TakeLetters(_ann);
        Assert.Equal(before, Gold(_ann));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 1, 1)]
    [InlineData(0, 1, 3)]
    [InlineData(0, 1, 2, 4)]
    public void A_sign_up_takes_three_different_peoples_that_are_unlocked(params int[] races)
    {
        _ann.Call("on_signUpUseGolds");
        _ann.Refused("on_createKnockoutgameCorps", Choice(races));
        _ann.Refused("on_createKnockoutgameCorps", new(Choice()) { ["races"] = "1,0,2" });
        Assert.Equal(-1, _ann.Call("on_getIndexData").Int("signUpStatus"));
    }

    [Fact]
    public void Only_owned_cards_that_give_each_people_a_deck_are_registered_and_only_those_go_into_decks()
    {
        const string register = "on_saveMasterKnockoutgameCorps", save = "on_saveOneKnockoutgameCorp";
        _ann.Call("on_signUpUseGolds");
        _ann.Call("on_createKnockoutgameCorps", Choice());
        var (cards, all) = (CardsOf(_ann), Server.Get<CardCatalogue>().All.Where(card => card.IsCollectible).ToList());
        var (unowned, stranger) = (all.First(card => card is { Race: CardRace.Terrans, IsFoil: true, Type: CardType.Skill }),
            all.First(card => card.Race == CardRace.Thousands));

        Assert.Contains("Ghosts", _ann.Refused(register, Deck(cards.Where(card => card.Race != CardRace.Undeads))));
        Assert.Equal(InWords(Decks.Unlawful), _ann.Refused(register, Deck([.. cards.Skip(1), stranger])));
        Assert.Equal(InWords(Decks.NotOwned),
            _ann.Refused(register, Deck([.. cards.Where(card => card.PlainId != unowned.PlainId).Skip(1), unowned])));
        Assert.Equal("1", _ann.Call(register, Deck(cards)).AsText());
        _ann.Refused(register, Deck(cards));

        Assert.Equal([30, 30, 30], Totals());
        Assert.Equal(InWords(Decks.NotOwned), _ann.Refused(save, Deck([unowned])));
        Assert.Equal(InWords(Decks.Unlawful), _ann.Refused(save, Deck([cards.First(card => card.Race == CardRace.Undeads)])));
        _ann.Call(save, Deck(cards.Take(2)));
        _ann.Call("on_removeCardInCorp", new() { ["corpsId"] = 3 });
        Assert.Equal([2, 30, 0], Totals());

        IEnumerable<int> Totals() => _ann.Call("on_loadCorps")["corpsInfo"].Items.Select(deck => deck.Int("totalCount"));
    }

    [Theory]
    [InlineData("on_testNextStage")]
    [InlineData("on_testResetStage")]
    [InlineData("on_testUseOldData")]
    [InlineData("on_testSetRoomOpenTime")]
    public void The_test_buttons_are_refused_outside_a_debug_build(string route) =>
        Assert.Equal(TournamentTestModule.OnlyForDebugging, _ann.Refused(route));

    private void Type(string line) => Server.Get<ServerConsole>().Execute(line);

    private Person Equipped(string name)
    {
        var person = new Person(LogIn(name), Server.Run(() => Server.Get<Players>().Create(name, "1", name, faceId: 1).Id));
        Type($"tournament equip {name}");
        return person;
    }

    private int Gold(Person person) => Server.Run(() => Server.Get<Wallet>().Total(person.Pid, ResType.Gold));

    private MessageMap Choice(params int[] races) => races is [] ? Choice(0, 1, 2) : new()
    {
        ["races"] = string.Join(',', races),
        ["skills"] = string.Join(';', races.Select(race => RaceSkills.IdAndLevel(new RaceSkills().Of((CardRace)race)[0].Id))),
    };

    private List<CardDefinition> CardsOf(Person person) => Server.Run(() =>
        Entrant.CardsFor(Server.Get<Decks>().Of(person.Pid).Where(deck => deck.Race <= CardRace.Undeads)).Take(80).ToList());

    private MessageMap Deck(IEnumerable<CardDefinition> cards, Person? owner = null) => new()
    {
        ["corpsId"] = 1,
        ["cardList"] = string.Join(',', cards.Select(card => CardRecords.InstanceId((owner ?? _ann).Pid, card.Id))),
    };

    private void SignUp(Person person)
    {
        person.Call("on_signUpUseGolds");
        person.Call("on_createKnockoutgameCorps", Choice());
        person.Call("on_saveMasterKnockoutgameCorps", Deck(CardsOf(person), person));
        Pass(2);
    }

    private Pairing? RoomOf(Person person) =>
        Server.Run(() => Server.Get<Pairings>().Of(Season.Id).Find(room => room.Seats(person.Pid) && !room.IsDecided));

    private void BetOnTheOthers(Person person)
    {
        var season = Season;
        var groups = Server.Run(() => Server.Get<Pairings>().Of(season.Id, season.Round)).GroupBy(room => room.Group);
        foreach (var rooms in groups.Where(rooms => !rooms.Any(room => room.Seats(person.Pid))))
        {
            person.Call("on_guessOneGroup", new()
            {
                ["stageId"] = (int)season.Stage, ["group"] = rooms.Key, ["pidOne"] = rooms.First().Main,
                ["pidTwo"] = rooms.ElementAtOrDefault(1)?.Main ?? Bet.NoPick,
            });
        }
    }

    private void Play(Person person, bool isWon)
    {
        while (RoomOf(person) is { } room)
            Server.Run(() => Server.Get<Bracket>()
                .RecordBattle(room.Id, isWon ? person.Pid : room.OpponentOf(person.Pid), "battle"));
    }

    private void PassStage(SeasonStage stage)
    {
        for (int seconds = 0; seconds < 300 && Season.Stage == stage; seconds += 5)
            Pass(5);
    }

    private void Skip(TimeSpan span)
    {
        Time.Now += span;
        Restart();
        Pass(1);
    }

    /// <returns>How many there are.</returns>
    private static int TakeLetters(Person person)
    {
        var ids = person.Client.Call(Mail + "on_getPlayerMails", new() { ["mailType"] = "System" })["mailDatas"].Items
            .Select(object? (letter) => letter.Int("mailId")).ToList();
        person.Client.Call(Mail + "on_openAllMails", new() { ["mailIds"] = ids });
        return ids.Count;
    }

    private sealed record Person(TestClient Client, string Pid)
    {
        public Node Call(string handler, MessageMap? data = null) => Client.Call(Cup + handler, data);

        public string Refused(string handler, MessageMap? data = null) => Client.Refused(Cup + handler, data);
    }
}
