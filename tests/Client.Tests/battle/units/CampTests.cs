using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class CampTests : BattleTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_crystal_that_has_lost_half_of_its_life_throws_its_besiegers_back_unless_it_burns(bool isBurning)
    {
        Fight(new Sparring
        {
            Ours = [604],
            Change = plan => plan with { Seats = [.. plan.Seats.Select(seat => seat with { HasPlainCamp = false })] },
        });
        var crystal = ArmyHelper.GetFriendBoss(CardFaction.Opponent)!;
        var giant = Sparring.Stand(Us, 604, crystal.Position + (Vector3.UnitZ * 25));
        if (isBurning)
            crystal.skillHandler.SkillInfos.First(LastFire.IsFire).RefreshCooldown(1);
        Pilot.Wait(3);
        Sparring.Set(crystal, AttributeType.Armor, 0);

        Assert.Equal(0, ThrownBy(lifeLeft: 0.55f), tolerance: 1f);
        Assert.Equal(!isBurning, ThrownBy(lifeLeft: 0.45f) > 30);

        float ThrownBy(float lifeLeft)
        {
            var before = giant.Position;
            Sparring.Set(crystal, AttributeType.Hp, crystal.MaxHp * lifeLeft, DamageType.AttackDamage);
            Pilot.Wait(1.2);
            return Vector3.Distance(before, giant.Position);
        }
    }
}
