/*
 * Hurts units far beyond their life, waits for the death to register, and then looks at what the
 * fall leaves among the field's children: a mark, its colour and how long it lasts. Crystals are
 * checked for cracks and for the life shown on their bar. The waits after a death are part of what
 * is tested, since marks come and go by the clock.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class FallTests : UnitViewTest
{
    /// <summary>
    /// Matching by prefix keeps the two marks apart, as "HeroGrave" does not start with "Grave".
    /// </summary>
    private IEnumerable<SceneObject> LeftOnTheField(string name) => Field.Transform.Children.Select(child => child.SceneObject)
        .Where(left => left.Active && left.Name.StartsWith(name, StringComparison.Ordinal));

    [Theory]
    [InlineData(Aldith, "HeroGrave")]
    [InlineData(Footmen, "Grave")]
    public void Where_a_unit_fell_a_mark_in_its_sides_colour_stays_for_a_while(int card, string mark)
    {
        var unit = Dummy(Them, card);
        var place = unit.Transform.SeenPosition;
        Hurt(unit, 100_000);
        Pilot.Until("the fall", () => unit.IsDead);
        World.RunSeconds(2.5f);

        var grave = Assert.Single(LeftOnTheField(mark));
        Assert.Equal(place, grave.Transform.Position);
        Assert.Equal(SideColors.Of(CardFaction.Opponent), grave.Child("Disc")!.Get<ParticleSystem>()!.StartColor);

        // The mark is there after 2.5 seconds and must be gone by 3.5.
        World.RunSeconds(1);
        Assert.Empty(LeftOnTheField(mark));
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
        // The grave must lie at a lower X than the killer or clear its body sideways. A grave left
        // at an offset of (3, 0, 0) would fail both.
        Assert.True(way.X < 0 || Math.Abs(way.Z) > killer.BodyRange);
    }

    [Theory]
    [InlineData(0.9f, false)]
    [InlineData(0.5f, true)]
    public void A_crystal_shows_how_much_life_it_has_left(float share, bool isCracked)
    {
        var crystal = ArmyHelper.GetBossByPid(Them.Pid)!;
        Sparring.Set(crystal, AttributeType.Hp, crystal.MaxHp * share);
        World.RunSeconds(0.5f);

        Assert.Equal(isCracked, crystal.view.Anchor.Children.Any(effect => effect.SceneObject.Name.StartsWith("Cracked", StringComparison.Ordinal)));
        Assert.Contains(SceneObject.FindAll<BloodBarCrystal>(), bar => bar.TxtHp.Value == crystal.Hp);
    }
}
