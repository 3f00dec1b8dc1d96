/*
 * Puts cards into running battles and compares what their units do with fixed numbers or with the
 * card's own data. The constructor subscribes to the damage event and collects the hits in _hits,
 * from which BlowsOf takes plain attacks and SkillDamageTo the first damage of another type. Tests
 * place our unit with Play or Put, set victims up with Dummy, let the world run, and then read the
 * hits or the units' attributes. Has compares such attributes, and RunUntil waits for a state
 * within a limit of time.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>Every card that puts a unit on the field, played in a real battle, does what its texts say.</summary>
public sealed class UnitCardTests : UnitTest
{
    /// <summary>
    /// Large enough for a victim to outlast the measurements; Dummy gives it to its units as life
    /// and maximum.
    /// </summary>
    private const int Life = 100_000;
    private const int Imps = 401, Rattlebones = 301, Flock = 502;

    private readonly List<(ArmyBaseModel Victim, int Striker, int Amount, DamageType Type)> _hits = [];

    /// <summary>
    /// The cast cuts off fractions, so the amounts expected below are whole numbers rounded down.
    /// </summary>
    public UnitCardTests() =>
        ArmyBaseController.ArmyDamaged += (victim, caster, damage, type) => _hits.Add((victim, caster.bid, (int)damage, type));

    [Theory]
    [InlineData(100)]
    [InlineData(200)]
    [InlineData(300)]
    [InlineData(400)]
    [InlineData(500)]
    [InlineData(600)]
    public void Each_card_brings_its_units_and_they_strike_whom_they_can_as_hard_and_as_often_as_it_says(int people)
    {
        // For 100 these are the cards 101 to 109.
        int[] cards = [.. Enumerable.Range(people + 1, 9)];
        Truce(cards);

        // Pairs every card with a building, a ground unit and a flyer, 27 rounds within the same
        // battle. That is why the field is cleared and the crystal refilled at the start of each
        // round.
        Assert.All(cards.SelectMany(_ => (int[])[Palisade, Golem, Owl], (card, target) => (card, target)), pair =>
        {
            ClearField();
            Set(TheirCrystal, $"Hp={Life} MaxHp={Life}");
            var card = (ArmyCardModel)CardOf(Us, pair.card);
            // The path "0" stands for no asset and passes; other paths need a file in the asset
            // folder.
            Assert.All(
                [card.AttackEffect, card.HitEffect, card.BornEffect, card.BornSound, card.SoundAttack, card.SoundDead], path =>
                Assert.True(path == "0" || IsShipped(path), $"{card.Name} has a stand-in for {path}"));
            var dummy = Dummy(pair.target, 0, -20, "IgnoreAffectMoveSkill=1");
            var units = Put(Us, pair.card, 0, 10);
            units.ForEach(unit => Set(unit, $"Hp={Life} MaxHp={Life}"));
            Assert.Equal(card.Amount, units.Count);
            // Arrival and the walk to the target take place here, uncounted; the list is then
            // emptied and ten seconds of steady fighting are measured.
            World.RunSeconds(6);

            _hits.Clear();
            World.RunSeconds(10);

            // Blows on the crystal or others would spoil the rate, so the dummy's hits alone
            // remain.
            _hits.RemoveAll(hit => hit.Victim != dummy);
            var blows = BlowsOf(units).ToList();
            // The card must attack at all, its list must contain the dummy's service, and a card
            // that goes for props and bosses strikes the dummy only if that is a prop.
            bool strikes = card.ModeOfAttack is not (AttackMode.NoAtk or AttackMode.Recover)
                && card.AttackTargetService.Contains((int)dummy.armyServices)
                && (card.TypeOfAI != AiType.ExAISearchPropAndBoss || dummy is PropModel);
            // Ten seconds times attacks per second times units. Three units with Agile 1 give 30,
            // and a Cyclotron doubles it.
            float expected = strikes ? 10 * card.Agile * card.Amount * (card.Ballistic == AttackBallistic.Cyclotron ? 2 : 1) : 0;
            // Weaker hits by the same units, such as reduced ones, are not counted as attacks.
            int own = blows.Count(amount => amount >= card.Attack);
            // For 30 expected blows of three units, 20 to 36 pass, which allows for walking and
            // for attacks at the edges of the measured time. A card that cannot strike must have
            // no full blow.
            Assert.True(strikes ? own >= expected * 0.7f - 1 && own <= expected + 2 * card.Amount : own == 0,
                $"{card.Name} struck {own} times, not {expected}: {string.Join(' ', blows)}");
        });
    }

    [Theory]
    [InlineData(Palisade, 20)]
    [InlineData(408, 35)]
    [InlineData(Watchtower, 40)]
    public void A_building_falls_when_its_time_is_up(int cardId, int seconds)
    {
        var building = Play(cardId, z: 130);
        // Keeps the enemy crystal standing, so the battle does not end before the building's time
        // does.
        Set(TheirCrystal, $"Hp={Life} MaxHp={Life}");

        World.RunSeconds(seconds);
        // Checked just before the end: the building must live for the full number of seconds and
        // then fall within five more.
        Assert.False(building.IsDead);
        RunUntil(() => building.IsDead, 5);
    }

    /// <summary>The skill damage on a victim in front, and on a bystander right behind it.</summary>
    [Theory]
    [InlineData(103, Lancers, 42, 0)]
    [InlineData(103, Golem, 28, 0)]
    [InlineData(103, Footmen, 0, 0)]
    [InlineData(Lancers, Footmen, 128, 0)]
    [InlineData(202, Footmen, 55, 55)]
    [InlineData(207, Footmen, 200, 200)]
    [InlineData(302, Footmen, 16, 0)]
    [InlineData(403, Footmen, 8, 8)]
    [InlineData(406, Palisade, 68, 0)]
    [InlineData(406, Footmen, 0, 0)]
    [InlineData(407, Footmen, 15, 15)]
    [InlineData(507, Footmen, 180, 180)]
    public void A_skill_deals_what_it_says(int cardId, int victimId, int toVictim, int toBystander)
    {
        Play(cardId);
        // The bystander stands 6 behind the victim, so a 0 in the last column means the skill does
        // not spread that far.
        var (victim, bystander) = (Dummy(victimId, 0, -20), Dummy(Footmen, 0, -26, "Strength=0"));

        World.RunSeconds(12);

        // Twelve seconds may hold several uses of the skill, but SkillDamageTo reads the first
        // hit, so the amounts do not add up.
        Assert.Equal((toVictim, toBystander), (SkillDamageTo(victim), SkillDamageTo(bystander)));
    }

    /// <summary>The blows on four that stand close together.</summary>
    [Theory]
    [InlineData(106, "95 57 57 57")]
    [InlineData(108, "150 105 105 105")]
    [InlineData(306, "130 78 78 78")]
    [InlineData(309, "63 63 63 63")]
    [InlineData(403, "70 42 42 42")]
    [InlineData(405, "62 62 62")]
    [InlineData(407, "170 119 119 119")]
    [InlineData(409, "70 49 49 49")]
    [InlineData(506, "62 62")]
    [InlineData(605, "95 72 72 72")]
    public void One_attack_hits_a_group(int cardId, string blows)
    {
        var attacker = Play(cardId);
        // One victim in front and three within 8 behind it. For 106 the first takes 95 and the
        // others 57, which is 60 percent; fewer numbers than four mean that the attack leaves some
        // out.
        foreach (var (x, z) in ((int, int)[])[(0, -22), (-6, -26), (6, -26), (0, -30)])
            Dummy(Footmen, x, z);

        RunUntil(() => BlowsOf([attacker]).Any());
        // Gives the remaining blows of the same attack time to land. A longer wait could let in a
        // second attack and lengthen the list.
        World.RunSeconds(0.8);

        // Sorted, so the order in which the blows land does not matter.
        Assert.Equal(blows, string.Join(' ', BlowsOf([attacker]).OrderDescending()));
    }

    [Theory]
    [InlineData(106, "MoveSpeed=8.4")]
    [InlineData(207, "MoveSpeed=7")]
    [InlineData(305, "Strength=18.2 IsMute=1")]
    [InlineData(309, "MoveSpeed=9.8")]
    public void A_skill_weakens_an_enemy_for_a_while(int cardId, string attributes)
    {
        var caster = Play(cardId);
        var enemy = Dummy(Footmen, 0, -20);

        RunUntil(() => Has(enemy, attributes));
        // Removed as soon as the effect shows, so it cannot be renewed and has to wear off by
        // itself.
        caster.ctrl.OnSyncForceDestroyArmy();

        // The footman's normal values, against which the rows read as shares: 8.4 of 14 is 60
        // percent, 18.2 of 26 is 70 percent.
        RunUntil(() => Has(enemy, "MoveSpeed=14 Strength=26 IsMute=0"), 5);
    }

    [Theory]
    [InlineData(Lancers, AffectMoveType.AffectMoveDizziness)]
    [InlineData(206, AffectMoveType.AffectMoveDizziness)]
    [InlineData(606, AffectMoveType.AffectMoveKnocked)]
    [InlineData(607, AffectMoveType.AffectMoveImprisoned)]
    public void A_skill_holds_or_moves_an_enemy(int cardId, AffectMoveType move)
    {
        Play(cardId);
        var enemy = Dummy(Footmen, 0, -20);

        // Both waits are needed: the first proves that the effect comes, the second that it does
        // not last for good.
        RunUntil(() => enemy.StatusManager.IsInAffectMove(move), 15);
        RunUntil(() => !enemy.StatusManager.IsInAffectMove(move), 3);
    }

    [Theory]
    [InlineData(Maren, "Hp=160")]
    [InlineData(Aldith, "Armor=55 Strength=31.2")]
    [InlineData(205, "ShieldValue=110")]
    [InlineData(208, "Hp=155")]
    [InlineData(508, "Agile=1.45")]
    [InlineData(607, "Hp=135")]
    public void A_skill_helps_a_friend_nearby_but_neither_an_enemy_nor_a_friend_far_away(int cardId, string attributes)
    {
        Play(cardId);
        // Both friends start alike, so distance alone tells them apart. From 100 life, Hp=160
        // means 60 healed; Strength=31.2 is 26 raised by a fifth.
        var (near, far) = (Stand(Us, Footmen, 15, 0, "Hp=100"), Stand(Us, Footmen, 80, 100, "Hp=100"));
        var enemy = Stand(Them, Footmen, -15, 0, "Hp=100 ImmuneRatioForAttack=100");

        RunUntil(() => Has(near, attributes), 12);

        // Read at the moment the near friend has the effect, so a skill that reached the others at
        // the same time fails here.
        Assert.False(Has(far, attributes) || Has(enemy, attributes));
    }

    [Theory]
    [InlineData(201, "", "ShieldValue=100")]
    [InlineData(306, "", "VampireRatio=25")]
    [InlineData(509, "", "SubdueAirmanRadio=1")]
    [InlineData(606, "Hp=100", "Hp=160")]
    public void A_skill_helps_its_own_unit(int cardId, string before, string after)
    {
        var unit = Set(Play(cardId), before);

        RunUntil(() => Has(unit, after), 8);
    }

    [Theory]
    [InlineData(307, Rattlebones, 3)]
    [InlineData(308, Rattlebones, 2)]
    [InlineData(408, Imps, 3)]
    [InlineData(505, Flock, 2)]
    public void A_summoner_brings_its_followers_again_and_again(int cardId, int followerId, int amount)
    {
        // Far back and unable to walk, the summoner stays away from the fighting while its
        // followers are counted.
        Set(Play(cardId, z: 130), "MoveSpeed=0");

        RunUntil(() => Ours(followerId) > 0, 12);
        // Checked as soon as the first follower is there, so the group has to arrive together. The
        // next wait also needs the first group to be alive still.
        Assert.Equal(amount, Ours(followerId));
        RunUntil(() => Ours(followerId) == 2 * amount, 12);
    }

    [Fact]
    public void Poison_goes_on_working_under_a_hail_of_poisoned_arrows()
    {
        Truce(302);
        var victim = Dummy(Golem, 0, -30);
        // Two archer cards shoot at one victim, so the poison is laid on again while it is still
        // working.
        Put(Us, 302, -20, 0);
        Put(Us, 302, 20, 20);
        RunUntil(() => SkillDamageTo(victim) > 0);

        World.RunSeconds(10);

        // About one tick a second over ten seconds. Ticks that piled up would go beyond 13, and a
        // clock restarted by each arrow would stay below 9.
        Assert.InRange(_hits.Count(hit => hit.Type == DamageType.Bleeding), 9, 13);
    }

    [Fact]
    public void A_rooted_enemy_fights_on_where_it_stands_and_is_free_in_time()
    {
        var tree = Play(607);
        var archer = Set(Put(Them, Archers, 0, -30)[0], $"Hp={Life} MaxHp={Life}");
        RunUntil(() => archer.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveImprisoned));
        World.RunSeconds(1.2);

        var place = archer.Position;
        // Gone, the tree cannot root the archer anew. The archer must still be in place 2.4
        // seconds after it was first caught, and be free and moving by 3.4.
        tree.ctrl.OnSyncForceDestroyArmy();
        World.RunSeconds(1.2);
        Assert.Equal(place, archer.Position);

        World.RunSeconds(1);
        Assert.False(archer.StatusManager.HaveAnyStatus());
        Assert.NotEqual(place, archer.Position);
    }

    [Fact]
    public void The_warden_leaves_his_lodgers_and_a_bat_bursts()
    {
        // The bat's card is named here as well, because it is played from our hand later in the
        // same battle.
        var warden = Play(304, z: 100, others: 404);
        var (bat, enemy) = (Put(Us, 404, 0, 0)[0], Dummy(Footmen, 0, -5));
        // Both must be past their entry before they are killed, since it is their deaths that are
        // tested.
        RunUntil(() => bat.IsFinishWait && warden.IsFinishWait);

        Kill(warden, enemy);
        Kill(bat, enemy);

        RunUntil(() => Ours(Rattlebones) == 3 && SkillDamageTo(enemy) == 60, 5);
    }

    [Fact]
    public void Gorrak_grows_angrier_with_every_quarter_of_his_life()
    {
        var gorrak = Play(406, z: 100);
        RunUntil(() => gorrak.IsFinishWait);

        // Life falls to 80, 75 and 50 percent. The first hit crosses no quarter and changes
        // nothing; each of the others adds a fifth of the card's attack, measured from the
        // original value and not compounded.
        foreach (var (percent, factor) in ((int, float)[])[(20, 1), (5, 1.2f), (25, 1.4f)])
        {
            Hit(gorrak, TheirCrystal.ConvertToCasterData(), gorrak.MaxHp * percent / 100);
            World.RunSeconds(1);
            Assert.Equal(gorrak.CardModel.Attack * factor, gorrak.Strength, 0.01);
        }
    }

    [Fact]
    public void The_palisade_draws_attackers_off_their_prey_and_pricks_them()
    {
        var palisade = Play(Palisade);
        // The golem stands 15 from the attacker and the palisade 25, so the nearer prey has to be
        // given up.
        Stand(Us, Golem, 15, -25);
        var attacker = Put(Them, Aldith, 0, -25)[0];

        RunUntil(() => attacker.FirstAttackTarget == palisade && SkillDamageTo(attacker) > 0, 10);

        // Put leaves the attacker its own defences, unlike Dummy. Multiplying first gives 1200 /
        // 120 = 10; in whole numbers 100 / 120 would be 0.
        Assert.Equal(12 * 100 / 120, SkillDamageTo(attacker));
    }

    [Fact]
    public void The_fox_turns_the_strongest_enemy_on_its_friends()
    {
        // With Strength=0 the fox does not wear the queen down before she is turned.
        Set(Play(506), "Strength=0 ImmuneRatioForAny=100");
        var (queen, friend) = (Put(Them, Aldith, 0, -35)[0], Dummy(Footmen, 12, -35));

        // Both units belong to the other side, so the queen can aim at this footman only once she
        // has been turned.
        RunUntil(() => queen.FirstAttackTarget == friend, 15);
    }

    [Fact]
    public void One_who_is_cornered_by_a_flyer_marches_on_in_place_of_waiting_for_its_end()
    {
        var hart = Set(Play(614, z: 50), $"Hp={Life / 2} MaxHp={Life}");
        Set(Put(Them, Owl, 0, 30)[0], $"Hp={Life} MaxHp={Life} AttackRange=200 SightRange=200");

        // Starting at 50, the hart has to pass the owl at 30 and cross the middle, though it is in
        // the owl's reach all the way.
        RunUntil(() => hart.Position.Z < 0, 30);
    }

    [Fact]
    public void One_who_is_shot_at_where_it_fled_to_turns_on_the_archer()
    {
        var hart = Set(Play(614, z: 50), $"Hp={Life / 2} MaxHp={Life} SightRange=200");
        var archer = Set(Put(Them, Watchtower, 0, 20)[0], $"Hp={Life} MaxHp={Life} AttackRange=200 SightRange=200");

        // Choosing the archer is not enough: its life must have dropped too, so the hart has to
        // get within reach and strike.
        RunUntil(() => hart.FirstAttackTarget == archer && archer.Hp < Life, 30);
    }

    [Fact]
    public void One_whom_a_tower_outranges_hovers_at_the_edge_of_its_reach_only_for_a_while()
    {
        // Fight is used in place of Truce because this test needs the enemy's towers, which are
        // read from the field below.
        Fight(new Sparring { Ours = [512] });
        var archers = Put(Us, 512, 42, -25);
        Set(archers[0], $"Hp={Life} MaxHp={Life}");
        archers[1].ctrl.OnSyncForceDestroyArmy();
        List<ArmyBaseModel> towers = [.. ArmyManager.inst.GetAliveArmies(CardFaction.Opponent, CardType.Tower)];

        // A scratch on one tower is proof that the archer gave up waiting out of reach and went
        // in.
        RunUntil(() => towers.Exists(tower => tower.Hp < tower.MaxHp), 30);
    }

    /// <summary>Another enemy stands nearer.</summary>
    [Theory]
    [InlineData(402, Footmen, "Hp=1000")]
    [InlineData(504, Archers, "")]
    [InlineData(602, Maren, "")]
    [InlineData(Golem, Watchtower, "")]
    public void A_hunter_passes_by_others_to_get_at_its_prey(int cardId, int preyId, string attributes)
    {
        var hunter = Play(cardId);
        // The decoy is about 32 from the hunter and the prey about 51, so a choice by distance
        // would take the decoy.
        Dummy(Footmen, 20, -25);
        // Extra attributes come after those of Dummy and override them. For 402 both are footmen,
        // and what marks the prey is 1000 life against 100000.
        var prey = Dummy(preyId, -10, -50, attributes);

        // Stops at the first target taken, so a hunter that began with the decoy and changed its
        // mind would fail.
        RunUntil(() => hunter.FirstAttackTarget != null);

        Assert.Same(prey, hunter.FirstAttackTarget);
    }

    [Theory]
    [InlineData("swarms bury giants", new[] { Rattlebones, Rattlebones, Rattlebones }, new[] { 406 })]
    [InlineData("splash scatters swarms", new[] { 306 }, new[] { Rattlebones, Rattlebones, Rattlebones })]
    [InlineData("bows bring flyers down", new[] { Archers }, new[] { Flock })]
    [InlineData("riders reach the archers", new[] { Lancers }, new[] { Archers, Archers })]
    [InlineData("pikes stop riders", new[] { 103, 103, 103 }, new[] { Lancers })]
    [InlineData("swords cannot answer flyers", new[] { Flock }, new[] { Footmen })]
    public void Every_threat_has_a_cheap_answer(string rule, int[] answer, int[] threat)
    {
        Truce([.. answer, .. threat]);
        // The sides mirror each other: the first cards are 80 apart and further ones line up 10
        // behind, so neither gains from its place.
        var ours = answer.SelectMany((card, i) => Put(Us, card, 0, 40 + i * 10)).ToList();
        var theirs = threat.SelectMany((card, i) => Put(Them, card, 0, -40 - i * 10)).ToList();

        RunUntil(() => ours.TrueForAll(unit => unit.IsDead) || theirs.TrueForAll(unit => unit.IsDead), 60);

        // The wait ends when either side is wiped out, and only the death of the whole threat
        // counts. The rule's text serves for the message alone.
        Assert.True(theirs.TrueForAll(unit => unit.IsDead),
            $"Not true: {rule}. Left: {string.Join(' ', theirs.Select(unit => unit.Hp))}");
    }

    /// <summary>
    /// The small tolerance is needed because values such as 18.2 have no exact float form.
    /// </summary>
    private static bool Has(ArmyBaseModel unit, string attributes) =>
        Attributes(attributes).All(pair => Math.Abs(unit.GetDynamic(pair.Type) - pair.Value) < 0.01f);

    private static int Ours(int cardId) => ArmyManager.inst.GetArmiesByCardId(cardId, CardFaction.Local).Count;

    private static void ClearField()
    {
        // Copied to a list first, because destroying units changes the collection being walked
        // through. Units with another sign, such as bosses, stay.
        foreach (var unit in ArmyFrameBuffer.GetAllArmies().Where(unit => unit.SignType == ArmySignType.Nomal).ToList())
            unit.ctrl.OnSyncForceDestroyArmy();
    }

    /// <summary>Starts the battle and plays the card. Of a troop, only one stays.</summary>
    private ArmyBaseModel Play(int cardId, float z = 0, params int[] others)
    {
        // The further cards are those a test will play itself later. The unit comes back without
        // waiting for its entry to end, so tests that depend on that wait for IsFinishWait
        // themselves.
        Truce([cardId, .. others]);
        var units = Put(Us, cardId, 0, z);
        units.Skip(1).ToList().ForEach(unit => unit.ctrl.OnSyncForceDestroyArmy());
        return units[0];
    }

    /// <summary>An enemy that only stands there, without defences.</summary>
    private ArmyBaseModel Dummy(int cardId, float x, float z, string attributes = "") =>
        Stand(Them, cardId, x, z, $"Hp={Life} MaxHp={Life} Armor=0 MagicResist=0 {attributes}");

    /// <summary>
    /// Evaluated anew whenever it is read, so inside a RunUntil it sees blows that land later.
    /// Strikers are matched by Bid, which leaves out the blows of followers they summon.
    /// </summary>
    private IEnumerable<int> BlowsOf(List<ArmyBaseModel> units) => _hits
        .Where(hit => hit.Type == DamageType.AttackDamage && units.Exists(unit => unit.Bid == hit.Striker))
        .Select(hit => hit.Amount);

    private bool IsShipped(string path) =>
        ((string[])[".xml", ".asset"]).Any(ending => File.Exists(Path.Combine(World.Options.AssetFolder, path + ending)));

    /// <summary>
    /// Find returns an empty entry when nothing matches, so a victim never hit by a skill gives 0
    /// and not an error.
    /// </summary>
    private int SkillDamageTo(ArmyBaseModel victim) =>
        _hits.Find(hit => hit.Victim == victim && hit.Type != DamageType.AttackDamage).Amount;
}
