/*
 * Fells one tower of the given side and checks that the notice, worded from our point of view, is
 * on screen a second later and gone after ten more, while a single ruin still stands on the
 * tower's spot.
 */
namespace Arvenhold.Client.Tests;

public sealed class TowerFallTests : UnitViewTest
{
    [Theory]
    [InlineData(CardFaction.Local, "Your side has lost a tower!")]
    [InlineData(CardFaction.Opponent, "The enemy has lost a tower!")]
    public void A_towers_fall_is_told_and_its_ruin_stays_until_the_battle_is_over(CardFaction side, string notice)
    {
        var tower = ArmyFrameBuffer.GetAllAliveArmies(side).ToList().Find(unit => unit.TypeOfArmy == CardType.Tower)!;
        var place = tower.Position;
        Hurt(tower, 100_000);
        Pilot.Until("the fall", () => tower.IsDead);
        World.RunSeconds(1);
        Assert.Contains(notice, Pilot.Texts);

        World.RunSeconds(10);
        Assert.DoesNotContain(notice, Pilot.Texts);
        var ruin = Assert.Single(Field.Transform.Children, child => child.SceneObject.Name.StartsWith("Ruin", StringComparison.Ordinal));
        Assert.Equal(place, ruin.Position);
    }
}
