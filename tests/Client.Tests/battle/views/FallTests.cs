using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class FallTests : UnitViewTest
{
    private IEnumerable<SceneObject> LeftOnTheField(string name) => Field.Transform.Children.Select(child => child.SceneObject)
        .Where(left => left.Active && left.Name.StartsWith(name, StringComparison.Ordinal));

    [Theory]
    [InlineData(CardFaction.Local, "Your side has lost a tower!")]
    [InlineData(CardFaction.Opponent, "The enemy has lost a tower: that road is open!")]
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
        Assert.Equal(place, Assert.Single(LeftOnTheField("Ruin")).Transform.Position);
    }

    [Theory]
    [InlineData(Aldith, "HeroGrave", "The enemy has lost Queen Aldith!")]
    [InlineData(Footmen, "Grave", null)]
    public void Where_a_unit_fell_a_mark_in_its_sides_colour_stays_for_a_while_and_a_heros_fall_is_told(
        int card, string mark, string? notice)
    {
        var unit = Dummy(Them, card);
        var place = unit.Transform.SeenPosition;
        Hurt(unit, 100_000);
        Pilot.Until("the fall", () => unit.IsDead);
        World.RunSeconds(2.5f);

        var grave = Assert.Single(LeftOnTheField(mark));
        Assert.Equal(place, grave.Transform.Position);
        Assert.Equal(SideColors.Of(CardFaction.Opponent), grave.Child("Disc")!.Get<ParticleSystem>()!.StartColor);
        Assert.Equal(notice, Pilot.Texts.FirstOrDefault(text => text.StartsWith("The enemy has lost", StringComparison.Ordinal)));

        World.RunSeconds(1);
        Assert.Empty(LeftOnTheField(mark));
        Assert.DoesNotContain(notice, Pilot.Texts);
    }

    [Theory]
    [InlineData(Aldith)]
    [InlineData(Footmen)]
    public void Who_has_fallen_is_off_the_board_before_anybody_counts_it(int card)
    {
        var unit = Dummy(Them, card);
        Hurt(unit, 100_000);
        Pilot.Until("the fall", () => unit.IsDead);
        World.RunSeconds(0.4f);

        Assert.Equal(Vector3.Zero, unit.Transform.LocalScale);
    }

    [Fact]
    public void A_grave_is_not_hidden_by_those_who_stand_where_the_unit_fell()
    {
        var unit = Dummy(Them, Footmen);
        var killer = Sparring.Stand(Us, Footmen, unit.Position - new Vector3(3, 0, 0));
        World.RunSeconds(2);
        Hurt(unit, 100_000);
        Pilot.Until("the fall", () => unit.IsDead);
        World.RunSeconds(1);

        var way = Assert.Single(LeftOnTheField("Grave")).Transform.Position - killer.Transform.SeenPosition;
        Assert.True(way.X < 0 || Math.Abs(way.Z) > killer.BodyRange);
    }

    [Theory]
    [InlineData(0.9f, false, null)]
    [InlineData(0.5f, true, null)]
    [InlineData(0.2f, true, "The enemy's crystal is about to break!")]
    public void A_crystal_shows_how_much_life_it_has_left(float share, bool isCracked, string? notice)
    {
        var crystal = ArmyHelper.GetBossByPid(Them.Pid)!;
        Sparring.Set(crystal, AttributeType.Hp, crystal.MaxHp * share);
        World.RunSeconds(0.5f);

        Assert.Equal(isCracked, crystal.view.Anchor.Children.Any(effect => effect.SceneObject.Name.StartsWith("Cracked", StringComparison.Ordinal)));
        Assert.Equal(notice, Pilot.Texts.FirstOrDefault(text => text.StartsWith("The enemy's crystal", StringComparison.Ordinal)));
        Assert.Contains(SceneObject.FindAll<BloodBarCrystal>(), bar => bar.TxtHp.Value == crystal.Hp);

        Hurt(crystal, 100_000);
        Pilot.Until("the fall", () => crystal.IsDead);
        World.RunFrames();
        Assert.DoesNotContain(notice, Pilot.Texts);
    }
}
