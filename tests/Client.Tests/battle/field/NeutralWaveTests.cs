/*
 * Checks the neutral monsters of the wildwood arena: when they return, in which order, who sends
 * them and what a kill pays. The constructor starts the same fight for each test. MonsterAt finds
 * the monster of a den by where it was born, with the centre at 0 and the sides at 60 and -60, and
 * Kill fells it in the name of one side. Only the client that leads sends new waves, so several
 * tests pass the lead to and fro with GiveAuthorityTo.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class NeutralWaveTests : BattleTest
{
    private const int Troll = 926, Warden = 922, Elder = 923, Wolf = 924, Capling = 925, Footmen = 101;

    /// <summary>
    /// The test framework makes a new object for each test, so no kill or wave carries over. The
    /// deck holds nothing but Footmen, which lets a troop from the pile be recognised by that one
    /// card.
    /// </summary>
    public NeutralWaveTests() => Fight(new Sparring
    {
        Arena = "wildwood", Ours = [.. Enumerable.Repeat(Footmen, 20)],
        Rules = new() { ["draw_card_cycle"] = 50, ["draw_card_cycle_m"] = 50, ["maxHandCardsCount"] = 9 },
    });

    [Fact]
    public void The_centre_is_manned_again_a_minute_after_each_kill_by_ever_stronger_monsters()
    {
        // The order ends with Elder, which then comes again for every further kill.
        foreach (int next in (int[])[Troll, Warden, Elder, Elder])
        {
            Kill(MonsterAt(0)!, Us);
            Pilot.WaitFor("\"Blue has slain the neutral monster!\"");
            // The den is still empty at 57 seconds and manned at 63, which brackets the minute.
            Pilot.Wait(57);
            Assert.Null(MonsterAt(0));
            // One den is waiting, so one dial may show.
            Assert.Single(SceneObject.FindAll<BattleNeutralCDCtrl>(), dial => dial.SceneObject.IsActiveInTree);

            Pilot.Wait(6);
            Assert.Equal(next, MonsterAt(0)?.CardID);
        }
    }

    [Fact]
    public void A_side_comes_back_alone_and_nobody_is_told_of_a_kill_there()
    {
        var other = MonsterAt(-60);

        Kill(MonsterAt(60)!, Them);
        Pilot.Wait(1);
        Assert.DoesNotContain(Pilot.Texts, text => text.Contains("slain the neutral monster"));
        // A side den takes less than a minute: 49 seconds after the kill its monster is back.
        Pilot.Wait(48);

        Assert.Contains(MonsterAt(60)!.CardID, (int[])[Wolf, Capling]);
        // The same object must still stand there, so the other side was not manned anew.
        Assert.Same(other, MonsterAt(-60));
    }

    [Fact]
    public void A_wave_that_fell_due_while_nobody_led_comes_with_the_next_who_does()
    {
        Kill(MonsterAt(0)!, Us);
        Kill(MonsterAt(60)!, Us);
        GiveAuthorityTo(Them);
        // Long enough for both waves to fall due. The assertion holds only if neither den has a
        // monster.
        Pilot.Wait(65);
        Assert.Null(MonsterAt(0) ?? MonsterAt(60));

        GiveAuthorityTo(Us);
        Pilot.Wait(3);

        Assert.Equal(Troll, MonsterAt(0)?.CardID);
        Assert.NotNull(MonsterAt(60));
    }

    [Fact]
    public void A_wave_that_another_client_has_sent_is_not_sent_again_and_the_next_is_stronger()
    {
        Kill(MonsterAt(0)!, Us);
        GiveAuthorityTo(Them);
        Pilot.Wait(62);
        var players = BattlePlayerManager.inst;
        // The order 2 is used here and for the card below, so the command describes the centre's
        // second wave as another client would send it.
        var wave = new NetNeutralParam(2, NeutralRoadType.Center, false);
        var play = new SyncPlayData(900_000, 1, "", false, players.GetMainPlayerByTeam(BattleTeam.Neutral)!.Pid,
            players.GetNeutralCardByWaveOrder(2)![0].Prid, Vector3.Zero, ArmySignType.Nomal,
            new() { [SyncPlayExtParamType.ForNeutral] = wave.Serialize() }, 500, false);
        BattleNet.inst.ProcessReceiveCmd(false, SyncCommand.PlayCard, BattleTeam.One, string.Join('*', play.getNetMsgs()));
        GiveAuthorityTo(Us);
        Pilot.Wait(3);
        // If our client sent the wave again on taking the lead, two monsters would share the den
        // and MonsterAt would throw.
        Assert.Equal(Troll, MonsterAt(0)?.CardID);

        Kill(MonsterAt(0)!, Us);
        Pilot.Wait(63);
        // The next wave builds on the one that came from outside; a client that counted only its
        // own would send Troll again.
        Assert.Equal(Warden, MonsterAt(0)?.CardID);
    }

    [Fact]
    public void A_spectator_who_comes_late_reads_how_long_the_next_one_takes()
    {
        Pilot.Wait(20);
        Kill(MonsterAt(0)!, Us);
        Pilot.Wait(20);

        // Nobody may watch their own battle, but here the player is the only one at hand.
        var room = Server.Get<LocalServer.Battles>().All.Single();
        AnswerWith("battle.logic_reEnter.on_audienceEnterStatus", call => room.Admit(call.Uid));
        // The start data is written to text on the server's side and read back, so the client
        // works on a copy of its own.
        BattleLiveCtrl.Watch(MessageJson.Read(Server.Run(() => MessageJson.Write(
            Server.Get<LocalServer.StartData>().Whole(room, LocalServer.Language.en)))), null);
        RunUntil(() => Field is { IsFighting: true, IsLive: true });
        Pilot.Wait(2);

        var dial = SceneObject.FindAll<BattleNeutralCDCtrl>().Single(dial => dial.SceneObject.IsActiveInTree);
        // Of the 60 seconds, 20 passed before the spectator came and about 2 after. A dial that
        // started anew on joining would read close to 60.
        Assert.InRange(int.Parse(dial.CD.Value), 35, 40);
    }

    [Fact]
    public void Whoever_clicks_a_beast_reads_what_it_pays()
    {
        Pilot.Wait(1);
        var bear = MonsterAt(0)!;
        // Aims 8 above the ground position, at the body of the beast.
        Pilot.Click(Field.MainCamera!.WorldToScreen(bear.Transform.Position + new Vector3(0, 8, 0)).XY);
        Pilot.WaitFor("\"Whoever slays it gains 3 energy.\"");
    }

    [Fact]
    public void The_bounty_goes_to_whoever_struck_last()
    {
        // Both sides start from nothing, so what is read at the end comes from the bounty. The
        // casts below drop any fraction gathered since.
        Us.BattleCostCtrl.SetCost(0);
        Them.BattleCostCtrl.SetCost(0);

        Kill(MonsterAt(0)!, Them);
        Pilot.WaitFor("\"Red has slain the neutral monster!\"");
        Pilot.Wait(2);

        Assert.Equal((0, 3), ((int)Us.BattleCostCtrl.currentCostNum, (int)Them.BattleCostCtrl.currentCostNum));
    }

    [Fact]
    public void The_centres_later_monsters_pay_a_free_card_a_troop_from_the_pile_and_the_others_race_skill()
    {
        Pilot.Wait(1);
        Kill(MonsterAt(0)!, Us);

        Await(Troll);
        Kill(MonsterAt(0)!, Us);
        // Counted after the kill, so both further cards have to arrive from here on, and exactly
        // one card in the hand must then cost nothing.
        int held = Us.HandCards.Count;
        RunUntil(() => Us.HandCards.Count == held + 2, 60);
        Assert.Single(Us.HandCards, card => Us.GetCardRealCost(card) == 0);

        Await(Warden);
        // No Footmen may stand on the field yet, or the troop that the kill pays could not be told
        // from them.
        Assert.Empty(OurTroops());
        Kill(MonsterAt(0)!, Us);
        Pilot.Until("a troop", () => OurTroops().Count > 0);
        Assert.All(OurTroops(), unit => Assert.InRange(unit.BornPosition.Length(), 0, 15));
        // The card behind the troop must have gone to the end of the pile.
        Assert.Equal(OurTroops()[0].PrId, Us.StackCards[^1].PrId);

        Await(Elder);
        // Both skills are noted before the kill, since afterwards each has to be found with the
        // other player.
        var (ours, theirs) = (Us.Model.GetRaceSkillInfos()!.ID, Them.Model.GetRaceSkillInfos()!.ID);
        Kill(MonsterAt(0)!, Them);
        Pilot.Until("the exchange", () => Us.Model.GetRaceSkillInfos()!.ID == theirs);
        Assert.Equal(ours, Them.Model.GetRaceSkillInfos()!.ID);
        Pilot.WaitFor($"RaceSkill_{theirs}");

        // The limit leaves a few seconds beyond the minute that the centre needs.
        void Await(int monster) => RunUntil(() => MonsterAt(0)?.CardID == monster, 65);

        static List<ArmyBaseModel> OurTroops() =>
            ArmyFrameBuffer.GetAllAliveArmies(Us.Faction).FindAll(unit => unit.CardID == Footmen);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(-30)]
    public void Units_find_their_way_round_the_crags(float x)
    {
        // All three dens are emptied first, so that no monster stops the footmen on their way from
        // 50 to -30.
        foreach (float den in (float[])[-60, 0, 60])
            MonsterAt(den)!.ctrl.OnSyncForceDestroyArmy();
        var footmen = Put(Us, Footmen, x, 50);
        Assert.NotEmpty(Field.Obstacles);

        Pilot.Until("the other half", () =>
        {
            // This runs at each look and not just on arrival, so a unit passing through a crag is
            // caught on the way. Its height is set to the middle of the crag, which leaves only
            // the ground plan to decide.
            foreach (var crag in Field.Obstacles.Select(obstacle => obstacle.Bounds))
                Assert.DoesNotContain(footmen, unit => crag.Contains(unit.Position.WithY(crag.Center.Y)));
            return footmen.TrueForAll(unit => unit.Position.Z < -30);
        });
    }

    /// <summary>
    /// Gives null for an empty den and throws if two monsters were born there. The place of birth
    /// is used because a monster may have walked away; 57 still counts as the den at 60.
    /// </summary>
    private static ArmyBaseModel? MonsterAt(float x) => ArmyFrameBuffer.GetAllAliveArmies()
        .SingleOrDefault(unit => unit.Faction == CardFaction.Neutral && Math.Abs(unit.BornPosition.X - x) < 5);

    /// <summary>
    /// Takes the monster's whole health in the name of the side's crystal, so the kill is credited
    /// to that side, and returns only once the monster is dead.
    /// </summary>
    private void Kill(ArmyBaseModel monster, BattlePlayerCtrl side)
    {
        var killer = ArmyHelper.GetBossByPid(side.Pid)!.ConvertToCasterData();
        monster.StatusManager.RequestAddStatus(ArmyStatus.CreateSetAttriStatus(killer, AttributeType.Hp, 0, monster.Hp), true);
        RunUntil(() => monster.IsDead);
    }
}
