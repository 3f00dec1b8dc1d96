/*
 * Leaves a battle at an awkward moment, comes back and checks that nothing is lost, repeated or
 * started over. A typical test sets up a Sparring, plays and strikes until the moment is reached,
 * notes what matters, calls LeaveAndComeBack and compares. Tests that meddle with the way back, by
 * a delay or a changed answer, use AskToComeBack and do their own waiting. The return builds the
 * field anew, so units are remembered by their Bid and looked up again, not kept as objects. Short
 * runs before leaving give the server time to hear of the latest events.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>A battle that is taken up again stands as it was left, on the screen too.</summary>
public sealed class ReturnTests : BattleTest
{
    /// <summary>
    /// Ids of cards that several tests play.
    /// </summary>
    private const int Footmen = 101, Berserker = 406;

    [Fact]
    public void Whoever_comes_back_finds_the_crystals_the_figures_and_what_each_unit_has_been_through()
    {
        const int scribe = 222;
        Fight(new Sparring { Ours = [Footmen, Berserker, scribe], Theirs = [Footmen, Berserker] });
        var hero = Put(Us, Berserker, 0, 60)[0];
        // One card puts several footmen on the field, and each is struck for all the life it has.
        foreach (var victim in Put(Them, Footmen, 0, 40))
            Strike(victim, hero, victim.Hp);
        Strike(Put(Us, scribe, 40, 60)[0], by: Put(Them, Berserker, 40, -60)[0], damage: 5);
        var tower = ArmyManager.inst.GetArmiesByPid(Them.Pid, onlyAlive: true).First(unit => unit.TypeOfArmy == CardType.Tower);
        Strike(tower, hero, tower.Hp);
        // The hero is wounded by the enemy's boss, so that it has suffered something as well as
        // dealt it.
        Strike(hero, ArmyHelper.GetFriendBoss(Them.Faction)!, hero.MaxHp * 0.3f);
        World.RunSeconds(3);
        var left = Account();
        // This and the next check guard the comparison: the hero must stand in our own player's
        // note, and some unit must have a hit counted against it. Two accounts with nothing in
        // them would be equal too.
        Assert.Contains(hero.PrId, left[0]);
        Assert.Contains(left, line => line.EndsWith(":1}"));

        LeaveAndComeBack();

        Assert.Equal(left, Account());
    }

    [Fact]
    public void A_spell_that_burns_as_the_battle_is_left_burns_on_when_it_is_taken_up_again()
    {
        const int candle = 311;
        Fight(new Sparring { Ours = [Footmen, candle], Theirs = [Berserker] });
        int bid = Put(Them, Berserker, 0, -30)[0].Bid;
        World.RunSeconds(3);
        var place = Victim().Position;
        // Held in place, or the victim would walk out of the flames and the two spells could not
        // be compared.
        Sparring.Set(Victim(), AttributeType.MoveSpeed, 0);
        World.RunSeconds(1);

        int whole = Victim().Hp;
        // The first candle burns out undisturbed and shows what a whole one costs.
        Put(Us, candle, place.X, place.Z);
        World.RunSeconds(7);
        int left = Victim().Hp;
        Put(Us, candle, place.X, place.Z);
        // The second candle has to be burning before the battle is left.
        RunUntil(() => Victim().Hp < left);
        World.RunSeconds(0.3f); // Until the server has heard of it.
        LeaveAndComeBack();
        World.RunSeconds(6);

        // If the first candle took the victim from 1000 to 900, the second must end at 800: less
        // would mean that ticks were repeated, more that the fire went out.
        Assert.Equal(whole - left, left - Victim().Hp);

        // Looked up at each call, because the unit from before the return is no longer the one on
        // the field.
        ArmyBaseModel Victim() => ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)!;
    }

    [Fact]
    public void Who_is_being_digested_as_the_battle_is_left_does_not_get_away()
    {
        const int baron = 316;
        Fight(new Sparring { Ours = [baron], Theirs = [Footmen] });
        Put(Us, baron, 0, 20);
        int bid = Put(Them, Footmen, 0, 0)[0].Bid;
        RunUntil(() => ArmyFrameBuffer.GetAllAliveArmies().Exists(unit => unit.SwallowedAt != null));
        // Any of the footmen may have been the one swallowed, so the bid of the first is replaced
        // by that of the actual victim.
        bid = ArmyFrameBuffer.GetAllAliveArmies().Find(unit => unit.SwallowedAt != null)!.Bid;
        World.RunSeconds(1);

        LeaveAndComeBack();
        World.RunSeconds(0.5f);
        // Still held after the return; the check at the end alone would not tell digestion from a
        // unit that went missing on the way.
        Assert.NotNull(ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)?.SwallowedAt);
        World.RunSeconds(5);

        Assert.Null(ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true));
    }

    [Fact]
    public void A_carpet_of_fire_burns_on_where_it_was_laid()
    {
        const int bride = 416;
        Fight(new Sparring { Ours = [bride], Theirs = [Berserker] });
        int bid = Put(Them, Berserker, 0, -10)[0].Bid;
        World.RunSeconds(3);
        Sparring.Set(Victim(), AttributeType.MoveSpeed, 0);
        var place = Victim().Position;
        // Without strength the bride does no harm herself, and what the victim loses is the fire's
        // doing.
        Sparring.Set(Put(Us, bride, place.X, place.Z + 15)[0], AttributeType.Strength, 0);
        RunUntil(() => Victim().Hp < Victim().MaxHp);
        World.RunSeconds(0.3f);
        // One burn is the life lost at the first tick, and serves as the unit for the range below.
        int left = Victim().Hp, burn = Victim().MaxHp - left;

        LeaveAndComeBack();
        World.RunSeconds(4);

        Assert.InRange(Victim().Hp, left - 7 * burn, left - 6 * burn); // One may fall due as the player is let back in.

        ArmyBaseModel Victim() => ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)!;
    }

    [Fact]
    public void The_fire_that_ends_a_long_battle_comes_no_later_for_whoever_has_been_away()
    {
        // Camps that are not plain give both sides the fire that this test is about.
        Fight(new Sparring { Change = plan =>
            plan with { Seats = [.. plan.Seats.Select(seat => seat with { HasPlainCamp = false })] } });
        World.RunSeconds(30);
        float left = Fires().First().CooldownTimer;

        LeaveAndComeBack();

        Assert.Equal(2, Fires().Count());
        // A timer that began anew on the return would stand about 30 above the one noted, far
        // outside this range.
        Assert.All(Fires(), fire => Assert.InRange(fire.CooldownTimer, left - 10, left + 1));

        static IEnumerable<SkillInfo> Fires() => ArmyFrameBuffer.GetAllAliveArmies().Select(Sparring.FireOf).OfType<SkillInfo>();
    }

    [Fact]
    public void Who_was_hurrying_to_an_ally_as_the_battle_was_left_slows_down_on_arrival()
    {
        const int sunmote = 212, colossus = 207;
        Fight(new Sparring { Ours = [sunmote, colossus] });
        Put(Us, colossus, 0, -20);
        var mote = Put(Us, sunmote, 0, 80)[0];
        // The plain speed has to be read before the mote starts to hurry.
        var (bid, speed) = (mote.Bid, mote.MoveSpeed);
        RunUntil(() => mote.MoveSpeed > speed);
        World.RunSeconds(0.3f);

        LeaveAndComeBack();
        World.RunSeconds(0.5f);
        // The doubled speed must outlive the return, or the slowing down below would prove
        // nothing.
        Assert.Equal(2 * speed, Mote().MoveSpeed);
        // Taking on the strength of the colossus is the sign that the mote has arrived.
        RunUntil(() => Mote().Strength == ArmyFrameBuffer.GetAllAliveArmies().Find(unit => unit.CardID == colossus)!.Strength);

        Assert.Equal(speed, Mote().MoveSpeed);

        ArmyBaseModel Mote() => ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)!;
    }

    [Fact]
    public void Who_was_arriving_as_the_battle_was_left_begins_its_aura_once()
    {
        const int gate = 508;
        Fight(new Sparring { Ours = [gate] });
        Put(Us, gate, 0, 60);
        World.RunSeconds(0.3f);

        LeaveAndComeBack();
        RunUntil(() => Auras().Count > 0);
        // Time for a second aura to appear, should the arrival be played once more.
        World.RunSeconds(4);

        Assert.Single(Auras());

        static List<ShelterAuraSkillController> Auras() => SceneObject.FindAll<ShelterAuraSkillController>();
    }

    [Fact]
    public void Life_that_a_skill_took_or_gave_as_the_battle_was_left_is_taken_and_given_once()
    {
        Fight();
        // The boss is wounded first, so that the life given to it has room to show.
        Strike(Boss(Us), by: Boss(Them), Boss(Us).MaxHp * 0.3f);
        // Eight rounds of 0.15 s span 1.2 s, longer than the second between two notes, so some of
        // them fall after a note whenever that comes.
        for (int i = 0; i < 8; i++) // The battle is noted once a second, and what comes later is run again.
        {
            Boss(Them).StatusManager.RequestAddStatus(new ArmyStatus
            {
                casterData = Boss(Us).ConvertToCasterData(), eventType = AffectEventType.DamageArmyAndRecoverBoss, affectParam = "7",
            }, true);
            World.RunSeconds(0.15f);
        }
        World.RunSeconds(0.3f); // Until the server has heard of it.
        var left = (Boss(Us).Hp, Boss(Them).Hp);

        LeaveAndComeBack();

        Assert.Equal(left, (Boss(Us).Hp, Boss(Them).Hp));

        static ArmyBaseModel Boss(BattlePlayerCtrl player) => ArmyHelper.GetFriendBoss(player.Faction)!;
    }

    [Fact]
    public void Cards_that_were_given_as_the_battle_was_left_are_given_once()
    {
        const int givings = 8;
        Fight(new Sparring { Ours = [Footmen] });
        for (int i = 0; i < givings; i++) // The battle is noted once a second, and what comes later is run again.
        {
            // Each round gives cards in two ways, by a status and by a direct call, as both must
            // survive the return without being doubled.
            Us.Model.StatusManager.RequestAddStatus(new ArmyStatus
            {
                casterData = ArmyHelper.GetFriendBoss(Us.Faction)!.ConvertToCasterData(),
                eventType = AffectEventType.ForceGetSomeCards, affectParam = "101",
            }, true);
            Us.AddNewCardToHandCardsOrStackCards(AddCardType.StackCard, Footmen, 0);
            World.RunSeconds(0.15f);
        }
        World.RunSeconds(0.3f); // Until the server has heard of it.
        var held = Held();
        // At least one card for each giving, 2 × 8 = 16; otherwise equal lists could mean that
        // none had been given.
        Assert.True(held.Count >= 2 * givings);

        LeaveAndComeBack();

        Assert.Equal(held, Held());

        // Sorted by PrId, so the order of hand and pile does not matter, but a lost or doubled
        // card does.
        static List<string> Held() => [.. Us.GetAllCard().Select(card => card.PrId).Order()];
    }

    [Theory]
    [InlineData(1, "\"note\":\"", "\"note\":\"x")]
    [InlineData(2, "\"field\":\"", "\"field\":\"x")]
    [InlineData(2, "\"status\":{", "\"status\":{\"nobody\":5,")]
    public void A_note_that_cannot_be_read_keeps_nobody_out_of_the_battle(int part, string text, string flaw)
    {
        Fight(new Sparring { Ours = [Footmen] });
        Put(Us, Footmen, 0, 60);
        World.RunSeconds(0.3f); // The play has brought a note, and the next is still to come.
        object?[] note = Field.Note();
        // Spoils one piece of an otherwise real note, by a stray x in front of a text or a status
        // for the unknown "nobody". Should the text to replace not occur, the note stays whole and
        // the log check below fails.
        note[part] = ((string)note[part]!).Replace(text, flaw);
        BattleNet.inst.SendToBridge(SyncCommand.Note, SyncType.SendToServer, note);
        World.RunSeconds(0.3f); // Until the server has it.

        LeaveAndComeBack();

        AssertLogged("last note is left out");
        Assert.NotNull(ArmyHelper.GetFriendBoss(Us.Faction));
    }

    [Fact]
    public void A_structure_whose_time_runs_out_on_the_way_back_does_not_stand_for_ever()
    {
        const int palisade = 608;
        Fight(new Sparring { Ours = [palisade] });
        var wall = Put(Us, palisade, 0, 60)[0];
        int bid = wall.Bid;
        // Less time is left than the slow way back takes.
        RunUntil(() => wall.ctrl.SecondsLeft is > 0 and < 2.5f);
        AskToComeBack();
        // Set after the request has been confirmed, so it slows the rest of the return.
        RpcClient.inst.TestDelay = 2;
        RunUntil(() => BattleFieldController.inst is { IsReEnter: true, IsFighting: true });
        // The field has to be complete with both bosses before the wall is looked for, or its
        // absence would mean nothing.
        Assert.Equal(2, ArmyFrameBuffer.GetAllAliveArmies().Count(unit => unit.SignType == ArmySignType.Boss));

        World.RunSeconds(1);

        Assert.Null(ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true));
        // The bosses stay, so it was the wall's own time that ran out and not the field that was
        // cleared.
        Assert.Equal(2, ArmyFrameBuffer.GetAllAliveArmies().Count(unit => unit.SignType == ArmySignType.Boss));
    }

    [Fact]
    public void Units_soon_walk_to_their_places_again_though_the_server_never_says_who_leads_after_a_return()
    {
        const string confirm = "battle.logic_before_battle.on_confirmOk";
        Fight(new Sparring { Ours = [Footmen] });
        int bid = Put(Us, Footmen, 0, 80)[0].Bid;
        World.RunSeconds(2);
        // The confirmation gets an empty answer, and so the client is not told who leads.
        AnswerWith(confirm, _ => null);
        AskToComeBack();
        World.RunSeconds(5);
        // A timer record is pushed by hand, since the fight has to start without that answer.
        Push("BROADCAST_TIMER", new List<object?> { BattleNet.inst.ServerTime, 1, 1, 9, "" });
        RunUntil(() => Field.IsFighting);
        World.RunSeconds(3.5);

        var unit = ArmyManager.inst.GetArmyWithBid(bid, onlyAlive: true)!;
        var place = unit.Position + new Vector3(0, 0, 20);
        unit.ctrl.ExcuteSyncIdle(place);

        // A unit that is merely set down would stand at the place at once; one that walks is still
        // on its way in the same moment.
        Assert.NotEqual(place, unit.Position);
    }

    /// <summary>As from a server that keeps no notes of the leading client.</summary>
    [Fact]
    public void Without_a_note_whoever_comes_back_holds_what_the_time_has_brought()
    {
        const string state = "battle.logic_reEnter.on_waitReEnterStatus";
        // Nine different cards fill both hand and pile, and the recovery rules are fixed here so
        // that the energy at the end does not hang on the usual settings.
        Fight(new Sparring
        {
            Ours = [101, 102, 103, 104, 105, 106, 107, 108, 109],
            Rules = new() { ["cost_recover_rule"] = "1", ["cost_recovery_cycle"] = 10, ["cost_recovery_cycle_m"] = 10 },
        });
        World.RunSeconds(2);
        var (hand, pile) = (PrIds(Us.HandCards), PrIds(Us.StackCards));
        // Takes the server's real answer and strips it of the two entries that stem from the
        // notes, then sets the start of the fight 25 seconds back and tells which cards were
        // played.
        AnswerWith(state, call =>
        {
            var told = Server.Get<ReEnterModule>().Return(call);
            foreach (string key in (string[])["players", "commands"])
                told.Remove(key);
            told["beginFightTime"] = Server.Get<TimeProvider>().GetUtcNow().ToUnixTimeMilliseconds() - 25_000;
            told["playerPlayedCard"] = new List<object?> { hand[0], pile[1] };
            told["playerCardsOrderAndHandCard"] =
                MessageJson.Write(new MessageMap { ["StackOrder"] = pile, ["HandCards"] = hand });
            return told;
        });

        LeaveAndComeBack();

        // Playing hand[0] takes it out and draws pile[0] to the end of the hand. The other card
        // told as played, pile[1], was not in the hand and remains at the top of the pile.
        Assert.Equal([.. hand[1..], pile[0]], PrIds(Us.HandCards));
        Assert.Equal(pile[1..], PrIds(Us.StackCards));
        Assert.Equal(3, Us.CurrentCostNum);

        static List<string> PrIds(List<Cards.CardBaseModel> cards) => cards.ConvertAll(card => card.PrId);
    }

    [Fact]
    public void On_a_slow_line_nobody_fights_on_before_the_server_has_taken_them_back_in()
    {
        Fight();
        AskToComeBack();
        RpcClient.inst.TestDelay = 2.5f;
        // The server counts the player as present from here on, but its answer needs 2.5 seconds,
        // so during the next two the client cannot know.
        RunUntil(() => Server.Run(() => Server.Get<Battles>().All.Single().Present.Any()));

        World.RunSeconds(2); // Records of the time come in that were sent before.
        Assert.False(Field.IsFighting);

        RunUntil(() => Field.IsFighting);
    }

    private void LeaveAndComeBack()
    {
        AskToComeBack();
        // IsReEnter tells the new field from the one that was left, which was fighting too.
        RunUntil(() => BattleFieldController.inst is { IsReEnter: true, IsFighting: true });
    }

    /// <summary>
    /// Returns as soon as the offer is accepted, before the new field stands, so a caller can set a
    /// delay or push messages in between.
    /// </summary>
    private void AskToComeBack()
    {
        AllowError("ForceGetLocalPlayer"); // A player asks from the lobby, not from the battle itself.
        ReEnterBattleHelper.RequestIsInBattle((_, _) => { });
        Pilot.Click("\"OK\"");
    }

    /// <summary>
    /// Lands the blow as a skill attack of the given unit, which is how it enters the records that
    /// Account reads. The status carries twice the number given, so a strike for the victim's whole
    /// Hp asks for 2 × Hp.
    /// </summary>
    private static void Strike(ArmyBaseModel victim, ArmyBaseModel by, float damage) => victim.StatusManager.RequestAddStatus(
        ArmyStatus.CreateAttackStatus(by.ConvertToCasterData(), DamageType.SkillDamage, damage * 2, victim.Hp), true);

    /// <summary>
    /// Writes down the state of the battle as texts that can be compared: a note for each player,
    /// ours first, then a line for each living unit, and last the crystals as the screen shows
    /// them. Four fields of the notes are copied, so a change in any other does not fail the
    /// comparison. Units are ordered by Bid, since their order in the buffer may differ after a
    /// return.
    /// </summary>
    private static string[] Account()
    {
        var hud = BattleFieldUIController.inst!;
        return
        [
            .. new[] { Us, Them }.Select(player => player.Note()).Select(held => new PlayerNote
            {
                deeds = held.deeds, kills = held.kills, mostDeaths = held.mostDeaths, mostDamage = held.mostDamage,
            }.Serialize()),
            .. ArmyFrameBuffer.GetAllAliveArmies().OrderBy(unit => unit.Bid).Select(unit =>
                $"{unit.Bid} {string.Join(',', unit.Past)} {MessageJson.Write(HitsOn(unit))}"),
            $"{hud.LocalPlayer.TextCrystalHealth.Value} against {hud.OpponentPlayer.TextCrystalHealth.Value}",
        ];

        // Sorted by key, because the same hits in another order would give another text; a unit
        // that bears no grudges gets an empty map.
        static MessageMap HitsOn(ArmyBaseModel unit) => !unit.BearsGrudges ? [] : new(BattleStatistics.inst.HitsOn(unit)
            .OrderBy(hits => hits.Key).Select(hits => KeyValuePair.Create(ValueText.Of(hits.Key), (object?)hits.Value)));
    }
}
