/*
 * Plays whole battles to check how the crystals behave once plain camps are switched off for every
 * seat: at about half life a crystal throws back a unit near it, and fire harms both alike. Each
 * test calls Fight with a changed plan, sets attributes through Sparring, lets Pilot.Wait pass the
 * time and then compares positions or life.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class CampTests : BattleTest
{
    [Fact]
    public void A_crystal_that_has_lost_half_of_its_life_throws_its_besiegers_back()
    {
        Fight(new Sparring
        {
            Ours = [604],
            Change = plan => plan with { Seats = [.. plan.Seats.Select(seat => seat with { HasPlainCamp = false })] },
        });
        var crystal = ArmyHelper.GetFriendBoss(CardFaction.Opponent)!;
        var giant = Sparring.Stand(Us, 604, crystal.Position + (Vector3.UnitZ * 25));
        Pilot.Wait(3);
        Sparring.Set(crystal, AttributeType.Armor, 0);

        // Both calls share one crystal and one giant, so their order counts: 0.55 stays above
        // half, then 0.45 crosses it.
        Assert.Equal(0, ThrownBy(lifeLeft: 0.55f), tolerance: 1f);
        Assert.True(ThrownBy(lifeLeft: 0.45f) > 30);

        float ThrownBy(float lifeLeft)
        {
            var before = giant.Position;
            Sparring.Set(crystal, AttributeType.Hp, crystal.MaxHp * lifeLeft, DamageType.AttackDamage);
            Pilot.Wait(1.2);
            return Vector3.Distance(before, giant.Position);
        }
    }

    [Fact]
    public void A_fire_eats_at_both_crystals_alike_even_if_it_breaks_out_under_a_shield()
    {
        Fight(new Sparring { Change = plan =>
            plan with { Seats = [.. plan.Seats.Select(seat => seat with { HasPlainCamp = false })] } });
        var crystals = ArmyFrameBuffer.GetAllAliveArmies().FindAll(unit => unit.TypeOfArmy == CardType.Crystal);
        // One crystal alone gets a shield, so equal life at the end shows that it absorbed none of
        // the fire.
        Sparring.Set(crystals[0], AttributeType.ShieldValue, 450);
        crystals.ForEach(crystal => Sparring.FireOf(crystal)!.RefreshCooldown(1));
        Pilot.Wait(4);
        Assert.All(crystals, crystal => Assert.InRange(crystal.Hp, 1, crystal.MaxHp - 1));
        Assert.Equal(crystals[0].Hp, crystals[1].Hp);
    }
}
