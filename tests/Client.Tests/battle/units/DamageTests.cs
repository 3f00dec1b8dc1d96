/*
 * Pins down the arithmetic of damage and healing, from hit rolls to shields, thrown-back damage,
 * stolen life and battle statistics. Some tests ask the victim's controller what a hit or a cure
 * would amount to, through OnProcessDamageBeforeRequest and OnProcessRecoverBeforeRequest; others
 * carry it out with Hit or Kill and read the attributes afterwards. Attributes are given as text
 * when a unit is placed, and the attacker is passed on as caster data.
 */
using static BattleLogic.DamageType;

namespace Arvenhold.Client.Tests;

public sealed class DamageTests : UnitTest
{
    /// <summary>
    /// Round life and no armour let a result be read as plain damage; a test's own attributes
    /// follow this text and override it.
    /// </summary>
    private const string Plain = "Hp=1000 MaxHp=1000 Armor=0 ";

    public DamageTests() => Truce();

    /// <summary>
    /// A critical attack multiplies by 2.5, and armour or resistance divides by 1 + value/100, so
    /// 300 against 100 resistance with 50 penetrated gives 300/1.5 = 200. Penetration beyond the
    /// armour adds nothing. With AppendDamageHpRatio, 0.125 of 1000 life joins the raw 100 before
    /// armour halves it to 112.5; ExtraRealDamage then adds 7 unreduced, and 119.5 rounds to 120.
    /// Skill damage ignores dodging, armour and ExtraRealDamage.
    /// </summary>
    [Fact]
    public void A_hit_passes_through_rolls_bonuses_and_defences_in_order()
    {
        (DamageType Type, float Raw, string Attacker, string Victim, int Taken)[] cases =
        [
            (AttackDamage, 100, "", "", 100),
            (AttackDamage, 100, "", "DodgeRate=100", 0),
            (AttackDamage, 100, "IsIgnoreDodge=1", "DodgeRate=100", 100),
            (SkillDamage, 100, "CriticalRate=100", "DodgeRate=100", 100),
            (AttackDamage, 10, "CriticalRate=100", "", 25),
            (AttackDamage, 10, "CriticalRate=100", "Tenacity=100", 10),
            (AttackDamage, 10, "CriticalRate=100 IsIgnoreTenacity=1", "Tenacity=100", 25),
            (AttackDamage, 200, "", "Armor=100", 100),
            (AttackDamage, 200, "ArmorPenetration=60", "Armor=50", 200),
            (AttackDamage, 200, "IsIgnoreArmor=1", "Armor=100", 200),
            (AttackDamage, 100, "AppendDamageHpRatio=0.125 ExtraRealDamage=7", "Armor=100", 120),
            (AttackDamage, 100, "", "InjuriesRatio=50", 150),
            (SkillDamage, 100, "", "InjuriesRatio=0.5 Armor=100", 150),
            (SkillDamage, 300, "MagicPenetration=50 ExtraRealDamage=7", "MagicResist=100", 200),
            (AttackDamage, 100, "", "ImmuneRatioForAttack=60 ImmuneRatioForAny=60", 0),
            (SkillDamage, 100, "", "ImmuneRatioForAttack=60 ImmuneRatioForSkill=25", 75),
            (Bleeding, 100, "", "Armor=100 MagicResist=100 ImmuneRatioForAny=100", 100),
            (AttackDamage, 45, "", "Hp=30", 30),
            (AttackDamage, 10.5f, "", "ShieldValue=10", 1),
            (AttackDamage, 9.5f, "", "ShieldValue=10", 0),
        ];

        // InjuriesRatio accepts 50 and 0.5 for the same half more. Immunities that fit the damage
        // type are summed and stop at full, so 60 and 60 leave nothing, while bleeding passes
        // every defence listed. Shields come off before rounding: 10.5 against 10 leaves 0.5,
        // which counts as 1. The result never exceeds the life left, as 45 against 30 shows.
        Assert.All(cases, c =>
        {
            // Each case gets a fresh victim, so no life, shield or roll carries over from the one
            // before.
            var victim = Stand(Them, Footmen, attributes: Plain + c.Victim);
            var caster = Stand(Us, Footmen, attributes: c.Attacker).ConvertToCasterData();
            Assert.Equal(c.Taken, victim.ctrl.OnProcessDamageBeforeRequest(caster, c.Raw, c.Type, []));
        });
    }

    [Fact]
    public void Hits_land_exactly_as_often_as_the_rates_say()
    {
        var victim = Stand(Them, Footmen, attributes: Plain + "DodgeRate=10");
        var caster = Stand(Us, Footmen, attributes: "HitRate=95").ConvertToCasterData();

        // Every hit deals 1, so the sum counts the hits: 95 minus 10 leaves 85 in 100. Independent
        // random rolls would miss that exact number in most runs, so the rates have to be spread
        // evenly over the attacks.
        Assert.Equal(
            85, Enumerable.Range(0, 100).Sum(_ => victim.ctrl.OnProcessDamageBeforeRequest(caster, 1, AttackDamage, [])));
    }

    [Fact]
    public void A_sigil_and_a_bane_of_flyers_work_only_for_and_against_whom_they_name()
    {
        var (marker, other) = (Stand(Us, Archers), Stand(Us, Archers, attributes: "SubdueAirmanRadio=1"));
        string marked = Plain + $"IsWithMagicSigil=1 MagicSigilCasterBid={marker.Bid} MagicSigilRatio=0.5";
        var (walker, flyer) = (Stand(Them, Footmen, attributes: marked), Stand(Them, Owl, attributes: Plain));

        // The sigil adds half for the archers whose bid it names and nothing for others.
        // SubdueAirmanRadio=1 doubles damage against the owl and leaves the walker at 100.
        Assert.Equal([150, 100, 100, 200], new[] { (marker, walker), (other, walker), (marker, flyer), (other, flyer) }
            .Select(pair =>
                pair.Item2.ctrl.OnProcessDamageBeforeRequest(pair.Item1.ConvertToCasterData(), 100, AttackDamage, [])));
    }

    [Fact]
    public void A_players_bonuses_raise_spells_and_attacks_on_a_people()
    {
        var player = BattlePlayerManager.inst.GetModelByPid(Us.Pid)!;
        foreach (var (type, value) in Attributes(
            "SkillCardIncreasingAtkRatio=50 SkillCardIncreasingAtk=10 AddArmyDemageToTerransRace=3 "
            + "SkillCardIncreasingHealingRatio=50 SkillCardIncreasingHealing=10"))
            player.SetDynamic(type, value);
        // Life of 500 out of 1000 leaves room for the cures below, which would otherwise be capped
        // at full life.
        var victim = Stand(Them, Footmen, attributes: Plain + "Hp=500").ctrl;
        var spell = new NetCasterData(Us.Pid, CardOf(Us, ArrowStorm).PrId, 0);

        Assert.Equal(103, victim.OnProcessDamageBeforeRequest(Stand(Us, Footmen).ConvertToCasterData(), 100, AttackDamage, []));
        // The flat bonus enters at different points: spell damage is 100 * 1.5 + 10 = 160, but
        // healing is (100 + 10) * 1.5 = 165. With ForNoFirstCycle set, both lose the flat 10 and
        // keep the ratio, which gives 150.
        Assert.Equal((160, 165), Amounts());
        spell.SetCustomData(CasterExtParamType.ForNoFirstCycle, "1");
        Assert.Equal((150, 150), Amounts());

        (float, float) Amounts() =>
            (victim.OnProcessDamageBeforeRequest(spell, 100, SkillDamage, []), victim.OnProcessRecoverBeforeRequest(spell, 100));
    }

    [Fact]
    public void Shields_wear_down_and_a_thrown_back_hit_is_not_thrown_again()
    {
        var attacker = Stand(Us, Footmen, attributes: Plain + "BeatBackShield=1");
        var victim = Stand(Them, Footmen, attributes: Plain + "BeatBackShield=2 ShieldValue=150");

        // The first hit is thrown back and uses up the attacker's own charge, without returning
        // again. The second is thrown back and costs the attacker 100. The third takes 100 of the
        // shield, and the fourth its last 50 plus 50 life.
        for (int i = 0; i < 4; i++)
            Hit(victim, attacker.ConvertToCasterData(), 100, AttackDamage);

        Assert.Equal((900, 0), (attacker.Hp, attacker.BeatBackShield));
        Assert.Equal((950, 0, 0), (victim.Hp, victim.BeatBackShield, victim.ShieldValue));
    }

    /// <summary>The victim has 100 life and a shield of 50.</summary>
    [Theory]
    [InlineData(AttackDamage, 40, 16)]
    [InlineData(SkillDamage, 40, 8)]
    [InlineData(AttackDamage, 900, 60)]
    [InlineData(BeatBackDamage, 40, 0)]
    [InlineData(Bleeding, 40, 0)]
    public void Whoever_hurts_a_polished_unit_takes_a_share_of_what_it_lost(DamageType type, int damage, int returned)
    {
        var attacker = Stand(Us, Footmen, attributes: Plain + "ReboundDamageRatio=100 ReboundSkillDamageRatio=100");
        var victim = Stand(
            Them, Footmen, attributes: Plain + "Hp=100 ShieldValue=50 ReboundDamageRatio=40 ReboundSkillDamageRatio=20");

        // The share is taken from what was really lost, shield included: a hit of 900 costs 150,
        // and 40 percent of that is 60. Bleeding and damage already thrown back return nothing,
        // and the attacker's own ratios of 100 must not start the exchange anew.
        Hit(victim, attacker.ConvertToCasterData(), damage, type);

        Assert.Equal((1000 - returned, damage > 100), (attacker.Hp, victim.IsDead));
    }

    [Fact]
    public void Stolen_life_heals_the_attacker_but_never_raises_a_fallen_one()
    {
        var (thief, victim) = (Stand(Us, Aldith, attributes: "Hp=100 VampireRatio=25"), Stand(Them, Footmen, attributes: Plain));

        Hit(victim, thief.ConvertToCasterData(), 200, AttackDamage);
        // A quarter of 200 damage is 50, on top of the 100 life it had.
        Assert.Equal(150, thief.Hp);

        Kill(thief, victim);
        // The blow of a dead attacker still lands and takes another 200, but its life stays at 0.
        Hit(victim, thief.ConvertToCasterData(), 200, AttackDamage);
        Assert.Equal((0, 600), (thief.Hp, victim.Hp));
    }

    [Fact]
    public void Only_full_immunity_to_everything_is_announced()
    {
        List<ArmyBaseModel> announced = [];
        ArmyBaseController.ArmyDestroyImmune += (_, victim, _, _) => announced.Add(victim);
        // The second unit reaches 120 against skill damage by adding two ratios, yet it is not
        // announced, because ImmuneRatioForAny alone stays below 100.
        var (whole, summed) = (Stand(Them, Footmen, attributes: "ImmuneRatioForAny=100"),
            Stand(Them, Footmen, attributes: "ImmuneRatioForAny=60 ImmuneRatioForSkill=60"));

        Kill(whole, OurCrystal);
        Kill(summed, OurCrystal);

        Assert.Equal([whole], announced);
    }

    [Fact]
    public void Healing_is_raised_by_ratios_capped_at_full_life_and_barred_by_a_curse()
    {
        var healer = Stand(Us, Maren).ConvertToCasterData();
        (string Patient, int Given)[] cases =
            [("Hp=10", 10), ("Hp=995", 5), ("Hp=10 IncHealedRatio=50", 15), ("Hp=10 IsForbidRecovered=1", 0)];
        Assert.All(cases, c =>
        {
            var patient = Stand(Us, Footmen, attributes: Plain + c.Patient);
            // IsTreated is set even where the curse lets no life through.
            Assert.Equal((c.Given, true), (patient.ctrl.OnProcessRecoverBeforeRequest(healer, 10), patient.IsTreated));
        });

        var favourite = Stand(Us, Footmen, attributes: "Hp=10");
        // An entry of 50 here turns 10 into 25, whereas IncHealedRatio=50 gives 15, so the two
        // numbers are not interchangeable.
        favourite.IncHealedRadioByCardId![$"{Maren}"] = 50;
        Assert.Equal(25, favourite.ctrl.OnProcessRecoverBeforeRequest(healer, 10));
    }

    [Fact]
    public void What_a_unit_loses_is_booked_under_its_own_side_and_what_it_gets_under_its_healers()
    {
        var (ours, theirs) = (Stand(Us, Footmen, attributes: Plain), Stand(Them, Footmen, attributes: Plain));
        Hit(ours, ours.ConvertToCasterData(), 30);
        Hit(theirs, theirs.ConvertToCasterData(), 20);
        Give(ours, theirs, 7);

        // The statistics are kept by card id, and an absent entry reads as 0. Our unit got the 7
        // life, but its healer is theirs, so the opponent's book holds it.
        Assert.Equal([30, 20, 0, 7], new[]
        {
            BattleStatisticsType.LocalCardGetDamage, BattleStatisticsType.OpponentCardGetDamage,
            BattleStatisticsType.LocalCardGetRecover, BattleStatisticsType.OpponentCardGetRecover,
        }.Select(type => BattleStatistics.inst.GetDynamic<Dictionary<int, int>>(type)!.GetValueOrDefault(Footmen)));

        static void Give(ArmyBaseModel patient, ArmyBaseModel healer, float amount) => patient.StatusManager.RequestAddStatus(
            ArmyStatus.CreateRecoverStatus(healer.ConvertToCasterData(), amount, patient.Hp), true);
    }

    /// <summary>A building whose time is up is its own killer.</summary>
    [Fact]
    public void What_a_side_does_to_itself_is_booked_as_no_deed()
    {
        var (ours, theirs) = (Stand(Us, Footmen, attributes: Plain), Stand(Them, Footmen, attributes: Plain));
        Kill(theirs, ours);
        Kill(ours, ours);

        // Had the self-inflicted death counted, the local side would show two kills, or the
        // opponent one.
        Assert.Equal([1, theirs.MaxHp, 0], new[]
        {
            BattleStatisticsType.NumberOfUnitsKilledByLocalCard, BattleStatisticsType.DamageCausedByLocalCard,
            BattleStatisticsType.NumberOfUnitsKilledByOpponentCard,
        }.Select(type => BattleStatistics.inst.GetDynamic<Dictionary<int, int>>(type)!.GetValueOrDefault(Footmen)));
    }
}
