/*
 * Checks how units are listed, filtered and chosen, without playing a card: the constructor opens
 * a truce and Stand places the units. The tests go from ArmyManager's ordered lists, through
 * ArmyHelper's queries by side and the filters of ArmyFilter, to the picks of a single best unit.
 * A filter answers true for a unit to be dropped, so the tests negate it to learn whether a unit
 * is kept. Expected lists are compared in order, which makes the order of placing units part of
 * each such test.
 */
using static BattleLogic.ArmyFilter;

namespace Arvenhold.Client.Tests;

public sealed class SearchTests : UnitTest
{
    /// <summary>
    /// Leaves the crystals out of the lists, so that expected results name just the units a test
    /// has placed.
    /// </summary>
    private static readonly int Troops = ArmyHelper.GetCardTypeMask(CardType.Hero, CardType.Pawn);

    public SearchTests() => Truce();

    [Fact]
    public void Units_come_by_faction_then_type_then_arrival_and_a_turncoat_is_filed_anew()
    {
        // Placed out of order on purpose of the test: heroes and pawns of both sides are mixed, so
        // arrival alone cannot give the expected list.
        ArmyBaseModel[] units =
            [Stand(Them, Footmen), Stand(Us, Footmen), Stand(Us, Aldith), Stand(Us, Archers), Stand(Them, Aldith)];
        // The same variable is compared again after the change of faction without a new query, so
        // it has to act as a live view and not as a snapshot.
        var all = ArmyManager.inst.GetAliveArmies(ArmyHelper.kMaskAll, Troops);
        Assert.Equal([units[2], units[1], units[3], units[4], units[0]], all);

        // The turncoat leaves our pawns and goes behind the enemy footman: 2, 1, 3, 4, 0 becomes
        // 2, 3, 4, 0, 1.
        ArmyManager.inst.ChangeArmyFaction(units[1], CardFaction.Opponent);
        Assert.Equal([units[2], units[3], units[4], units[0], units[1]], all);

        // Registering a unit whose Bid is already known must log the message and change nothing,
        // so the count stays at 5.
        ArmyManager.inst.ProcessCreateArmy(units[0]);
        AssertLogged($"已经有此BID：{units[0].Bid}");
        Assert.Equal(5, ArmyHelper.Count(all));
    }

    [Fact]
    public void Enemies_are_the_living_and_visible_of_the_other_side_and_neutrals_only_when_asked_for()
    {
        // All three are placed as opponents; two change sides below. The invisible unit has no
        // variable because it must not turn up in any result.
        var (plain, neutral, ally) = (Stand(Them, Footmen), Stand(Them, Footmen), Stand(Them, Footmen));
        Stand(Them, Footmen, attributes: "IsInvisible=1");
        // Killed with IsWithRevice=1, this unit is missing among the living but still listed among
        // friends when onlyAlive is false.
        var rising = Stand(Them, Footmen, attributes: "IsWithRevice=1");
        Kill(rising, OurCrystal);
        ArmyManager.inst.ChangeArmyFaction(neutral, CardFaction.Neutral);
        ArmyManager.inst.ChangeArmyFaction(ally, CardFaction.OpponentTeammate);

        Assert.Equal([plain, ally], ArmyHelper.GetEnemies(CardFaction.Teammate, includeNeutral: false).OfTypes(Troops));
        Assert.Equal([plain, neutral, ally], ArmyHelper.GetEnemies(CardFaction.Local, includeNeutral: true).OfTypes(Troops));
        Assert.Equal([plain, rising, ally], ArmyHelper.GetFriends(CardFaction.Opponent, onlyAlive: false).OfTypes(Troops));
        // GetOneFriends stays within the one faction, so the ally in OpponentTeammate, whom
        // GetFriends returns, is missing here.
        Assert.Equal([plain], ArmyHelper.GetOneFriends(CardFaction.Opponent, onlyAlive: true).OfTypes(Troops));
        // Being neutral makes no friends: the neutral footman is on the field, yet the list is
        // empty.
        Assert.Empty(ArmyHelper.GetFriends(CardFaction.Neutral, onlyAlive: true));
        // For a neutral asker the enemy boss is our crystal, the same as for the opponent's
        // teammate.
        Assert.Equal([TheirCrystal, OurCrystal, OurCrystal],
            new[] { CardFaction.Teammate, CardFaction.OpponentTeammate, CardFaction.Neutral }.Select(ArmyHelper.GetEnemyBoss));
    }

    [Fact]
    public void Shapes_keep_what_lies_inside_them()
    {
        var unit = Stand(Them, Footmen);
        // The cases are laid out from the unit's own radius, so they hold if the footman's size
        // changes.
        float body = unit.BodyRadius;
        // An angle of 90 means 45 to either side of positive z, so at z = 20 the edge lies at x =
        // 20: 19.9 is inside, -20.1 is outside.
        var sector = SelectInSector(Vector3.Zero, 50, 90, Quaternion.Identity);
        // The direction vectors are 3 and 2 long, yet the lane must still measure 50 by 20. It
        // runs from z = 0 to 50 and x = -10 to 10, edges included.
        var lane = SelectInFrontRect(Vector3.Zero, 50, 20, Vector3.UnitZ * 3, Vector3.UnitX * 2);
        // Without the body the near edge at 0 belongs to the field and the far edge at 10 does
        // not. With it the corners are round: 0.8 of a radius both ways is about 1.13 radii from
        // the corner, hence outside.
        var field = new Rect(0, 0, 10, 10);
        (ArmyFilterDelegate Filter, float X, float Z, bool IsInside)[] cases =
        [
            (SelectInCircle(Vector3.Zero, 10, calcCollider: true), 0, 9.9f + body, true),
            (SelectInCircle(Vector3.Zero, 10, calcCollider: true), 0, 10.1f + body, false),
            (SelectInCircle(Vector3.Zero, 10, calcCollider: false), 0, 10.1f, false),
            (SelectInCircle(Vector3.Zero, 0, calcCollider: true), 1, 0, true),
            (sector, 19.9f, 20, true), (sector, -20.1f, 20, false), (sector, 0, 55, false), (sector, 0, -5, false),
            (lane, 0, 0, true), (lane, 0, -0.1f, false), (lane, -10, 50, true), (lane, 10.1f, 20, false), (lane, 0, 50.1f, false),
            (SelectInRect(field, calcCollider: false), 0, 5, true), (SelectInRect(field, calcCollider: false), 10, 5, false),
            (SelectInRect(field, calcCollider: true), 9.9f + body, 5, true),
            (SelectInRect(field, calcCollider: true), 10 + body * 0.8f, 10 + body * 0.8f, false),
        ];

        Assert.All(cases, c =>
        {
            unit.Position = new Vector3(c.X, 0, c.Z);
            Assert.Equal(c.IsInside, !c.Filter(unit));
        });
    }

    [Fact]
    public void What_only_scripts_sift_by_keeps_whom_it_names()
    {
        // Near and far differ in life, distance, visibility and action, so the filters that look
        // at one of these split the pair. Both aim at the same archer, which leaves the action to
        // tell an attacker from a chaser.
        var me = Stand(Us, Archers);
        var (near, far) = (Stand(Them, Footmen, 0, 12), Stand(Them, Lancers, 0, 300));
        AwaitBirths();
        Set(near, "Hp=1");
        Set(far, "Hp=9000 IsInvisible=1");
        near.AttackTargets = far.AttackTargets = [me];
        near.SetAction(ActionState.Attack);
        far.SetAction(ActionState.Move);

        (ArmyFilterDelegate Filter, bool KeepsNear, bool KeepsFar)[] cases =
        [
            (SelectDamaged(), true, false), (FilterStrongEnemy(me), true, false), (SelectSubdue(me), true, false),
            (SelectAttacker(), true, false), (SelectAttackMe(me), true, false), (SelectChaseMe(me), false, true),
            (SelectThreatenMe(me), true, false), (SelectInMyAttackRange(me), true, false),
            (SelectInMySightRange(me), true, false), (FilterInvisible(true), true, false),
            (FilterInvisible(false), false, true), (SelectBid(near.Bid), true, false),
            (SelectEnemy(CardFaction.Local, includeNeutral: false), true, true), (SelectFriend(CardFaction.Local), false, false),
            (SelectValide(), true, true), (FilterDead(), true, true), (FilterAlive(), false, false),
            (FilterProbs(), true, true), (GetProbs(), false, false), (Reverse(GetProbs()), true, true),
        ];

        // Collects the numbers of the rows that fail, so one run names all wrong filters and does
        // not stop at the first.
        var wrong = cases.Index().Where(c => (!c.Item.Filter(near), !c.Item.Filter(far)) != (c.Item.KeepsNear, c.Item.KeepsFar));
        Assert.Empty(wrong.Select(c => c.Index));
    }

    [Fact]
    public void The_best_of_a_search_is_the_first_among_equals()
    {
        var me = Stand(Us, Footmen);
        // Holds ties on purpose of the check: the first two are both 30 away, the second and third
        // both have 3 life, the first and last both have strength 10.
        List<ArmyBaseModel> them =
        [
            Stand(Them, Footmen, 30, 0, "Hp=5 Strength=10"), Stand(Them, Footmen, -30, 0, "Hp=3 Strength=9"),
            Stand(Them, Footmen, 0, 60, "Hp=3 Strength=1"), Stand(Them, Golem, 0, -33, "Hp=50 Strength=10"),
        ];

        // The golem's centre is 33 away and the footmen's 30, yet the golem is closest, so the
        // measure is not from centre to centre.
        Assert.Same(them[3], ArmyHelper.FindClosestArmy(me, them));
        Assert.Same(them[0], ArmyHelper.FindClosestArmy(me, them[..3]));
        Assert.Same(them[2], ArmyHelper.FindFarestArmy(me, them));
        Assert.Same(them[1], ArmyHelper.FindMinHealthArmy(them));
        // Threat is more than strength: the chosen one has 9, while two others have 10.
        Assert.Same(them[1], ArmyHelper.FindBiggestThreat(me, them));
        Assert.Same(them[0], ArmyHelper.FindMaxAtkArmy(them));
    }

    /// <summary>
    /// Equal footmen count as a win for the host. An opponent with 300 life wins at distance 12 but
    /// loses at 100 to a host of that range, who strikes while the other walks. Speed 0 means never
    /// arriving, which even 9000 life does not make up for.
    /// </summary>
    [Fact]
    public void A_duel_is_judged_by_life_damage_and_the_walk_into_range()
    {
        (string Host, string Opponent, float Distance, bool Wins)[] cases =
        [
            ("", "", 12, true),
            ("", "Hp=400", 12, false),
            ("AttackRange=100", "Hp=300", 100, true),
            ("AttackRange=100", "Hp=300", 12, false),
            ("Hp=300", "AttackRange=100", 100, false),
            ("AttackRange=100", "Hp=9000 MoveSpeed=0", 100, true),
            ("Hp=9000 MoveSpeed=0", "AttackRange=100", 100, false),
        ];

        Assert.All(cases, c => Assert.Equal(
            c.Wins, ArmyHelper.IsEasyToSubdue(
                Stand(Us, Footmen, 0, 0, c.Host), Stand(Them, Footmen, 0, c.Distance, c.Opponent))));
    }

    [Fact]
    public void The_strongest_attack_of_a_side_of_bosses_is_nothing()
    {
        // The crystal is marked along with the rest, so no unit of the side is left to be counted
        // until the footman arrives.
        foreach (var unit in ArmyHelper.ToList(ArmyHelper.GetFriends(CardFaction.Local, onlyAlive: true)))
            unit.SetSignType(ArmySignType.Boss);

        Assert.Equal(0, ArmyHelper.GetMaxAttack(CardFaction.Local));
        Stand(Us, Footmen, attributes: "Strength=5");
        Assert.Equal(5, ArmyHelper.GetMaxAttack(CardFaction.Local));
    }

    [Fact]
    public void A_search_allocates_nothing()
    {
        var me = Stand(Us, Archers);
        Stand(Them, Footmen, 0, 30);
        // A first run outside the measurement, so that one-time costs such as compiling the
        // methods and filling buffers are not counted.
        Search();

        long before = GC.GetAllocatedBytesForCurrentThread();
        Search();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Search()
        {
            // Without this the second search could be answered from the buffer of the first and
            // would prove nothing about rebuilding it.
            ArmyFrameBuffer.MarkDirty();
            ArmyHelper.FindClosestArmy(me, ArmyHelper.GetEnemies(me.Faction, includeNeutral: true).Within(me, 70));
            ArmyHelper.IsAnyEnemyThreatenMe(me, includeNeutral: true);
            ArmyHelper.GetEnemyBoss(me.Faction);
        }
    }
}
