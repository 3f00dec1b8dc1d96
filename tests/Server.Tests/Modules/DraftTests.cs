namespace Arvenhold.Server.Tests;

public sealed class DraftTests : ServerTest
{
    private const string Draft = "main.logic_constructionMatch.", Pick = "main.logic_gouzhu_card.on_getGouzhuRandomCard";
    private const string Claim = "main.logic_res_box.on_openConstrucionBox", BeginMatch = "main.logic_match.on_beginMatch";

    private readonly TestClient _ann;
    private readonly string _pid;
    private int _runId;

    public DraftTests()
    {
        _ann = LogIn("ann");
        _pid = Server.Run(() => Server.Get<Players>().Create("ann", "1", "Ann", faceId: 1).Id);
    }

    private static MessageMap Battle => new() { ["mode"] = 4, ["stageBattleId"] = "4" };

    private Node Hub => _ann.Call(Draft + "on_enterConstructionMatch");

    private int Gold => Server.Run(() => Server.Get<Wallet>().Total(_pid, ResType.Gold));

    [Fact]
    public void The_fee_is_taken_once_and_only_from_who_has_it()
    {
        int before = Gold;
        Assert.Equal("needRes", _ann.Refused(Draft + "on_gameCost", Fee(ResType.Ticket)));
        _ann.Refused(Draft + "on_gameCost", Fee(ResType.Diamond));
        Pay();
        _ann.Refused(Draft + "on_gameCost", Fee(ResType.Gold));

        Assert.Equal((before - 200, 1), (Gold, Hub.Int("currentStep")));
    }

    [Fact]
    public void The_top_prize_is_shown_with_its_own_chest_until_the_battles_begin()
    {
        Assert.Equal("Marshal's chest", Hub["currentAward"]["curInfo"]["defaultBoxInfo"].Text("name"));
        Pay();
        Server.Run(() => Server.Get<DraftRuns>().Save(Server.Get<DraftRuns>().Current(_pid)! with { Step = DraftStep.InGame }));
        Assert.Equal("Wooden chest", Hub["currentAward"]["curInfo"]["defaultBoxInfo"].Text("name"));
    }

    [Fact]
    public void An_offer_outlasts_a_restart_and_only_two_of_its_cards_can_be_taken()
    {
        Pay();
        var offer = IdsOf(Offer(null));
        Restart();
        Assert.Equal(offer, IdsOf(Offer(null)));

        int[][] cheats = [[offer[0]], [offer[0], offer[0]], [offer[0], 900], [offer[0], offer[1], offer[2]]];
        Assert.All(cheats, picks => _ann.Refused(Pick, Picks(picks)));
        _ann.Refused(Claim, new() { ["cmId"] = _runId });
        Assert.Equal("Wrong Construction Step", _ann.Refused(BeginMatch, Battle));
        Assert.Equal(offer[..2], Offer(offer[..2])["cardIds"].AsInts());
    }

    [Fact]
    public void A_run_offers_no_card_twice_and_leans_towards_the_people_that_the_player_takes()
    {
        Pay();
        List<int> seen = [], picked = [];
        for (var offer = IdsOf(Offer(null)); picked.Count < 20; offer = IdsOf(Offer([.. picked[^2..]])))
        {
            Assert.Empty(offer.Intersect(seen));
            seen.AddRange(offer);
            picked.AddRange(offer.OrderBy(id => RaceOf(id) != CardRace.Undeads).Take(2));
        }

        Assert.InRange(seen[^25..].Count(id => RaceOf(id) == CardRace.Undeads), 5, 25);

        CardRace RaceOf(int id) => Server.Get<CardCatalogue>().Find(id)!.Race;
    }

    [Theory]
    [InlineData(RobotGrade.Careless)]
    [InlineData(RobotGrade.Sharp)]
    public void Drafted_decks_keep_to_the_limits_of_copies_and_have_a_curve(RobotGrade grade)
    {
        var rule = Server.Get<DraftRules>().DeckRule;
        for (int i = 0; i < 20; i++)
        {
            var deck = Server.Get<DraftOffers>().DraftFor(grade);
            Assert.Equal(30, deck.Count);
            Assert.All(deck.CountBy(card => card), copies => Assert.InRange(copies.Value, 1, rule.MostCopies(copies.Key)));
            Assert.InRange(deck.Average(card => card.Cost), 2.5, 5);
        }
    }

    [Theory]
    [InlineData(DraftLeague.Standard, "LDLL", 0, 3, 20)]
    [InlineData(DraftLeague.Standard, "WWLWLWWL", 5, 3, 200)]
    [InlineData(DraftLeague.Standard, "WWWWWWWWWWWWW", 13, 0, 600)]
    [InlineData(DraftLeague.Expert, "WWL", 2, 3, 150)]
    public void A_run_ends_at_its_limit_and_pays_once(DraftLeague league, string results, int wins, int losses, int gold)
    {
        DraftDeck(league);
        foreach (char result in results)
        {
            Assert.Equal(4, Hub.Int("currentStep"));
            Begin();
            End(result);
        }
        Assert.Equal((5, wins, losses), (Hub.Int("currentStep"), Hub.Int("winCount"), Hub.Int("failedCount")));
        Assert.Equal(losses, _ann.Pushes.Last(push => push.Name == "BROADCAST_SETTLEMENT").Data.Items[0].Int("failedCount"));

        var prize = _ann.Call(Claim, new() { ["cmId"] = _runId })["boxRes"].Items[0];
        _ann.Refused(Claim, new() { ["cmId"] = _runId });
        Assert.Equal(((int)ResType.Gold, gold, 0), (prize.Int("resType"), prize.Int("resNum"), Hub.Int("currentStep")));
    }

    [Fact]
    public void A_wish_lowers_one_fee_and_raises_one_prize()
    {
        foreach (var boon in (BoonKind[])[BoonKind.CheaperDraft, BoonKind.RicherDraft])
            Server.Run(() => Server.Get<Boons>().Bestow(_pid, boon, percent: 25, TimeSpan.FromDays(1)));
        var (before, bonuses) = (Gold, Hub["buffDic"]);
        DraftDeck();

        Assert.Equal((75, 25, before - 150), (bonuses.Int("3"), bonuses.Int("5"), Gold));
        Assert.Equal(25, _ann.Call(Claim, new() { ["cmId"] = _runId })["boxRes"].Items[0].Int("resNum"));
        Assert.Empty(Hub["buffDic"].Entries);
    }

    [Fact]
    public void Two_people_meet_and_each_run_books_its_own_result()
    {
        var (bo, runs) = (LogIn("bo"), Server.Get<DraftRuns>());
        DraftDeck();
        string boId = Server.Run(() => Server.Get<Players>().Create("bo", "2", "Bo", faceId: 1).Id);
        Server.Run(() => runs.Save(runs.Current(_pid)! with { Id = runs.Begin(boId, DraftLeague.Standard).Id }));
        Array.ForEach([_ann, bo], each => each.Call(BeginMatch, Battle));
        foreach (string step in (string[])["on_confirmEnter", "on_confirmOk"])
            Array.ForEach([_ann, bo], each => each.Call("battle.logic_before_battle." + step));
        End('W');

        var other = bo.Call(Draft + "on_enterConstructionMatch");
        Assert.Equal(
            (1, 0, 0, 1), (Hub.Int("winCount"), Hub.Int("failedCount"), other.Int("winCount"), other.Int("failedCount")));
    }

    [Fact]
    public void Kills_pay_both_sides_alike()
    {
        DraftDeck();
        Begin();

        Assert.All(Server.Run(() => Server.Get<Battles>().All.Last().Plan.Seats), seat =>
            Assert.Equal(("1", 0.25), (seat.Rules["isKillObtainCost"], seat.Rules["ObtainCostRatio"])));
    }

    [Fact]
    public void A_deserted_battle_is_lost()
    {
        DraftDeck();
        Begin();
        Pass(20);
        _ann.HangUp();
        Pass(240);

        Assert.Equal(1, Hub.Int("failedCount"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_a_battle_by_closing_the_game_has_lost_it_though_its_server_ends_too(bool leaves)
    {
        DraftDeck();
        Begin();
        Pass(20);
        if (leaves)
            _ann.HangUp();
        Restart();

        Assert.Equal(leaves ? 1 : 0, Hub.Int("failedCount"));
        Assert.Equal(leaves, _ann.Letters().Exists(letter => letter.Contains("counts as a defeat")));
    }

    [Fact]
    public void A_battle_does_not_count_for_a_later_run()
    {
        DraftDeck();
        Begin();
        _ann.Call(Claim, new() { ["cmId"] = _runId });
        DraftDeck();
        End('W');

        Assert.Equal(0, Hub.Int("winCount"));
    }

    private static MessageMap Fee(ResType type, DraftLeague league = DraftLeague.Standard) =>
        new() { ["costType"] = (int)type, ["matchMode"] = (int)league };

    private static int[] IdsOf(Node reply) => [.. reply["randCards"].Items.Select(card => card["cardInfo"].Int("id"))];

    private MessageMap Picks(int[]? ids) => new() { ["gouZhuId"] = _runId, ["cards"] = ids?.Cast<object?>().ToList() };

    private Node Offer(int[]? picks) => _ann.Call(Pick, Picks(picks));

    private void Pay(DraftLeague league = DraftLeague.Standard) =>
        _runId = _ann.Call(Draft + "on_gameCost", Fee(ResType.Gold, league)).Int("matchId");

    private void DraftDeck(DraftLeague league = DraftLeague.Standard)
    {
        Pay(league);
        for (var reply = Offer(null); reply.Text("finish") != "1";)
            reply = Offer(IdsOf(reply)[..2]);

        var people = _ann.Call("main.logic_gouzhu_raceflag.on_enterConsRaceFlag")["raceDataList"].Items[3].Items;
        var choice = new MessageMap { ["currentRace"] = people[5].AsInt(), ["currentFlag"] = "80002", ["currentStep"] = 3 };
        _ann.Refused(Draft + "on_updateStep", new() { ["step"] = 4 });
        _ann.Refused(Draft + "on_updateRaceAndFlag", new(choice) { ["currentRaceSkill"] = "999_1" });
        _ann.Call(Draft + "on_updateRaceAndFlag", new(choice) { ["currentRaceSkill"] = people[1].AsText().Split(';')[1] });
        _ann.Refused(Draft + "on_updateStep", new() { ["step"] = 5 });
        _ann.Call(Draft + "on_updateStep", new() { ["step"] = 4 });
    }

    private void Begin()
    {
        _ann.Call(BeginMatch, Battle);
        Pass(3);
        _ann.Call("battle.logic_before_battle.on_confirmEnter");
        _ann.Call("battle.logic_before_battle.on_confirmOk");
    }

    private void End(char result) =>
        EndBattle(_ann, $"1,{"LWD".IndexOf(result)}*10");
}
