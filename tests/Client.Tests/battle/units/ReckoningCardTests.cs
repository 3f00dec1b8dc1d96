/*
 * Plays single cards in a simulated battle and checks the exact life or strength they cost or
 * give. The usual course is that Truce receives our card, Put or Play brings it in, a Hit or
 * passing time sets its skill off, RunUntil waits for the effect, and Lost reads the damage as
 * MaxHp less Hp. Tough gives a unit equal life and maximum and no defences, so Lost starts at 0
 * and shows unreduced damage.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The Golden who take the blows, keep count and pay them back.</summary>
public sealed class ReckoningCardTests : UnitTest
{
    private const int Urns = 221, Scribe = 222, Tortoise = 223, Khenmu = 224, Ankhara = 225, Parasol = 226, CrownTax = 227;
    private const string Tough = "Hp=5000 MaxHp=5000 Armor=0 MagicResist=0";

    [Fact]
    public void An_urn_that_is_healed_burns_whoever_is_near()
    {
        // With Strength=0 no plain blow adds to the loss, so the 35 expected of the near enemy is
        // the burn alone.
        var urn = Set(Play(Urns), "Strength=0");
        var (near, far) = (Enemy(0, -12), Enemy(0, -45));
        // Takes life off the urn first, since an urn at full life has nothing to be healed.
        Hit(urn, TheirCrystal.ConvertToCasterData(), 200);

        RunUntil(() => Lost(near) > 0, 6);

        Assert.Equal((35, 0), (Lost(near), Lost(far)));
    }

    [Fact]
    public void The_scribe_reaches_everyone_who_has_hurt_him_and_nobody_else()
    {
        var scribe = Set(Play(Scribe), Tough);
        // The innocent stands about 134 from the scribe and the culprit about 139, so a skill that
        // simply took the nearest would fail here.
        var (culprit, innocent) = (Enemy(70, -120), Enemy(60, -120));
        Hit(scribe, culprit.ConvertToCasterData(), 10, DamageType.AttackDamage);

        RunUntil(() => Lost(culprit) > 0, 9);

        Assert.Equal((60, 0), (Lost(culprit), Lost(innocent)));
    }

    [Fact]
    public void The_tortoise_pays_back_more_with_every_round_of_blows()
    {
        var tortoise = Set(Play(Tortoise), Tough + " Strength=0");
        var enemy = Enemy(0, -14);
        AwaitBirths();

        // Select is lazy: the two rounds are fought one after the other when ToArray runs inside
        // the assertion, not on this line.
        var paid = Enumerable.Range(0, 2).Select(_ =>
        {
            int before = enemy.Hp;
            for (int blow = 0; blow < 8; blow++)
                Hit(tortoise, TheirCrystal.ConvertToCasterData(), 1);
            World.RunSeconds(0.3);
            return before - enemy.Hp;
        });

        // The sums fit 3 for each blow so far plus one: 1 + 8 = 9 after the first round, 1 + 16 =
        // 17 after the second. The count therefore has to carry over between rounds.
        Assert.Equal([3 * 9, 3 * 17], paid.ToArray());
    }

    [Theory]
    [InlineData("Strength=90", "Strength=80", true)]
    [InlineData("Strength=70", "Strength=80", false)]
    public void The_judge_takes_the_strongest_of_the_wounded_for_good_or_ill(string enemyHas, string friendHas, bool isEnemy)
    {
        Set(Play(Khenmu), "Strength=0 MoveSpeed=0 " + Tough);
        // By far the strongest, but at full life, so choosing by strength without looking for
        // wounds would kill this one.
        var unhurt = Stand(Them, Golem, 20, 0, "Strength=300");
        var enemy = Enemy(10, -15, "Hp=900 " + enemyHas);
        // Hp stands twice in this text, and the later 900 has to win over the 5000 in Tough, or
        // the friend would not count as wounded.
        var friend = Stand(Us, Footmen, -10, 5, Tough + " Hp=900 " + friendHas);

        // Either outcome ends the wait; the short run after it lets a wrong second effect show up
        // before the checks.
        RunUntil(() => enemy.IsDead || friend.Hp > 900, 16);
        World.RunSeconds(0.3);

        Assert.Equal((isEnemy, false), (enemy.IsDead, unhurt.IsDead));
        // Against an enemy of 90 the friend keeps 900 life and strength 80. Against one of 70 the
        // friend is chosen, is healed to 5000 and gains 30 strength.
        Assert.Equal(isEnemy ? (900, 80) : (5000, 110), (friend.Hp, friend.Strength));
    }

    [Fact]
    public void The_parasol_stands_in_midfield_and_halves_what_spells_do_under_it()
    {
        Truce(Parasol);
        var skills = LogicUtils.GetSkills(CardOf(Us, Parasol), needClone: false);
        var place = Field.GridManager.GetLegalBornPos(Us, CardOf(Us, Parasol), skills, Vector3.Zero);
        Assert.InRange(place.Z, -20, 20);

        Put(Us, Parasol, 0, 0);
        // The second footman is 100 away from the parasol (80 and 60 along the axes), the first
        // only 12.
        var (shaded, sunny) = (Stand(Us, Footmen, 12, 0, Tough), Stand(Us, Footmen, 80, 60, Tough));
        RunUntil(() => shaded.ImmuneRatioForSkill == 50);
        foreach (var unit in (ArmyBaseModel[])[shaded, sunny])
            Hit(unit, TheirCrystal.ConvertToCasterData(), 100, DamageType.SkillDamage);

        Assert.Equal((50, 100), (Lost(shaded), Lost(sunny)));
    }

    [Fact]
    public void Only_the_mighty_pay_the_tax_and_the_crystal_gains_it()
    {
        Truce(CrownTax);
        Set(OurCrystal, "Hp=1000");
        // The pair marks the limit: strength 61 pays, 60 does not.
        var (rich, poor) = (Enemy(5, 0, "Strength=61"), Enemy(-5, 0, "Strength=60"));
        AwaitBirths();

        Put(Us, CrownTax, 0, 0);
        World.RunSeconds(2);

        // The crystal gains exactly what the rich one loses: 1000 + 180 = 1180.
        Assert.Equal((180, 0, 1180), (Lost(rich), Lost(poor), OurCrystal.Hp));
    }

    /// <summary>An enemy who has broken the crystal goes for her, and the battle ends with one of them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void With_her_crystal_gone_Ankhara_fights_on_until_she_falls_or_wins(bool wins)
    {
        // Strength, reach and speed are set so lopsidedly that the duel can go one way only: she
        // strikes with 3000, or stands still with 1 against an enemy of 500.
        var queen = Set(Play(Ankhara), "Hp=900 MaxHp=9000 " + (wins ? "Strength=3000 AttackRange=70" : "Strength=1 MoveSpeed=0"));
        var result = BattleResult.None;
        // Subscribed before the crystal dies, so that a battle ending too early is caught by the
        // check one second later.
        BattleFieldEventController.BattleStop += (outcome, _, _) => result = outcome;
        var breaker = Put(Them, Aldith, 0, 100)[0];
        Set(breaker, wins ? "Strength=1" : "Hp=9000 MaxHp=9000 Strength=500");
        Kill(OurCrystal, breaker);
        World.RunSeconds(1);
        Assert.Equal((BattleResult.None, false), (result, queen.IsDead));

        RunUntil(() => result != BattleResult.None, 60);

        Assert.Equal(wins ? BattleResult.Victory : BattleResult.Fail, result);
    }

    private static int Lost(ArmyBaseModel unit) => unit.MaxHp - unit.Hp;

    private ArmyBaseModel Enemy(float x, float z, string attributes = "") => Stand(Them, Footmen, x, z, $"{Tough} {attributes}");

    /// <summary>Starts the battle and plays the card. Of a troop, only one stays.</summary>
    private ArmyBaseModel Play(int cardId)
    {
        Truce(cardId);
        var units = Put(Us, cardId, 0, 0);
        units.Skip(1).ToList().ForEach(unit => unit.ctrl.OnSyncForceDestroyArmy());
        // Callers get a unit that is past its entry, so they can strike it or start timing at
        // once.
        RunUntil(() => units[0].IsFinishWait);
        return units[0];
    }
}
