/*
 * Crowds units together and compares their logical Position, which must stay put, with
 * SeenPosition, where they are drawn. Crowd puts the units up, Aside gives the shift between the
 * two positions, and Ring gives the body size by which shifts are judged. The view is taken to run
 * along X, so figures make room for one another along Z. Each test lets the world run first,
 * because the shifts build up over time.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>Figures that hide one another are drawn apart, and only drawn.</summary>
public sealed class StandingRoomTests : UnitViewTest
{
    private static List<ArmyBaseModel> Crowd(int count, BattlePlayerCtrl side, Func<int, Vector3> place) =>
        [.. Enumerable.Range(0, count).Select(i => Sparring.Stand(side, Footmen, place(i)))];

    /// <summary>
    /// The body range is scaled by how much larger the figure is drawn than its own scale says: a
    /// range of 2 drawn at 1.5 times the local scale gives 3.
    /// </summary>
    private static float Ring(ArmyBaseModel unit) => unit.BodyRange * unit.Transform.SeenToWorld.M22 / unit.Transform.LocalScale.Y;

    private static Vector3 Aside(ArmyBaseModel unit) => unit.Transform.SeenPosition - unit.Position;

    [Fact]
    public void A_row_along_the_line_of_sight_staggers_and_comes_to_rest_while_its_places_stay()
    {
        // The five places have X from -19.2 to 19.2 in steps of 9.6 and share one Z, so any
        // sideways gap seen later comes from the drawing alone.
        var places = Enumerable.Range(-2, 5).Select(i => new Vector3(i * 9.6f, 0, 30)).ToList();
        var row = Crowd(5, Us, i => places[i]);
        World.RunSeconds(4);

        Assert.Equal(places, row.ConvertAll(unit => unit.Position));
        foreach (var (near, far) in row.Zip(row.Skip(1)))
        {
            float sideways = Math.Abs(near.Transform.SeenPosition.Z - far.Transform.SeenPosition.Z);
            Assert.InRange(sideways, Ring(near) / 3, Ring(near) * 2);
        }

        var seen = row.ConvertAll(unit => unit.Transform.SeenPosition);
        World.RunSeconds(1);
        // Exact equality is meant: after four seconds the row must not even tremble.
        Assert.Equal(seen, row.ConvertAll(unit => unit.Transform.SeenPosition));
    }

    [Fact]
    public void Those_who_share_a_place_are_seen_side_by_side_each_on_its_own_side()
    {
        var (ours, theirs) = (Crowd(1, Us, _ => default)[0], Crowd(1, Them, _ => default)[0]);
        World.RunSeconds(3);

        Assert.Equal((Vector3.Zero, Vector3.Zero), (ours.Position, theirs.Position));
        // The difference is signed, so ours must be drawn at the higher Z and not merely apart.
        Assert.InRange(Aside(ours).Z - Aside(theirs).Z, Ring(ours) * 2 / 3, Ring(ours) * 1.3f);
        Assert.Equal(ours.Transform.SeenPosition.Z, ours.view.Anchor.Position.Z, 0.01f);
        Assert.Equal(ours.Transform.SeenPosition.Z, ours.view.bloodBar!.Transform.Position.Z, 0.01f);
    }

    [Fact]
    public void Where_many_fall_at_once_one_skull_lies_for_each_side()
    {
        var fighters = Crowd(5, Us, i => new Vector3(i * 4, 0, 6)).Concat(Crowd(5, Them, i => new Vector3(i * 4, 0, -6))).ToList();
        // This unit falls with the others but too far off to share their mark.
        var farAway = Crowd(1, Us, _ => new Vector3(0, 0, 80))[0];
        World.RunSeconds(1);

        foreach (var unit in fighters.Append(farAway))
            Hurt(unit, 99999);
        World.RunSeconds(0.2);

        // Eleven units fall and leave three marks: one for our five, one for their five and one
        // for the unit far away.
        Assert.Equal(3, SceneObject.FindAll<FitsWearer>().Count(mark => mark.SceneObject.Name.StartsWith("Grave")));
    }

    [Fact]
    public void A_throng_at_a_tower_spreads_until_it_can_be_counted_and_has_neither_bars_nor_numbers()
    {
        var tower = ArmyFrameBuffer.GetAllAliveArmies(CardFaction.Local).ToList().Find(unit => unit.TypeOfArmy == CardType.Tower)!;
        // The sine and cosine give a direction, and i % 3 sets the distance from the tower to 10,
        // 13 or 16.
        var throng = Crowd(20, Us, i => tower.Position + new Vector3(MathF.Sin(i), 0, MathF.Cos(i)) * (10 + i % 3 * 3));
        throng.ForEach(unit => Sparring.Set(unit, AttributeType.Hp, unit.MaxHp / 2));
        World.RunSeconds(5);

        Assert.Equal(Vector3.Zero, Aside(tower));
        Assert.All(throng, unit => Assert.InRange(Aside(unit).Length(), 0, 4.5f * unit.BodyRange));
        // Skipping the first i + 1 units compares each pair once and never a unit with itself.
        foreach (var (unit, i) in throng.Select((unit, i) => (unit, i)))
            Assert.All(throng.Skip(i + 1), other => Assert.True(
                Vector3.Distance(unit.Transform.SeenPosition, other.Transform.SeenPosition) > Ring(unit) / 3));
        // The gauges stay hidden although the whole throng is down to half its life.
        Assert.All(throng, unit => Assert.False(unit.view.bloodBar!.Gauges.SceneObject.Active));
        Hurt(throng[0], 10);
        Assert.Equal(0, TipsQueue.GetInstance()!.QueueCount);

        // Once the throng is gone, a newcomer with nobody near it must be drawn exactly where it
        // stands.
        throng.ForEach(unit => unit.ctrl.OnSyncForceDestroyArmy());
        var alone = Crowd(1, Us, _ => new Vector3(-30, 0, 50))[0];
        World.RunSeconds(1);
        Assert.Equal(Vector3.Zero, Aside(alone));
    }

    [Fact]
    public void In_a_melee_a_front_shows_between_the_sides()
    {
        var (ours, theirs) = (Crowd(8, Us, Place), Crowd(8, Them, i => Place(i) + new Vector3(3, 0, 0)));
        World.RunSeconds(5);

        // Only pairs at nearly the same X are compared, as those are the ones seen side by side.
        var rows = from unit in ours
                   from foe in theirs
                   let way = unit.Transform.SeenPosition - foe.Transform.SeenPosition
                   where Math.Abs(way.X) < Ring(foe) / 2
                   select way.Z > 0;
        // In at least nine pairs of ten ours must be drawn at the higher Z. Average throws on an
        // empty sequence, so the test also fails if no pair is close enough to compare.
        Assert.InRange(rows.Average(isHomeward => isHomeward ? 1 : 0), 0.9, 1);

        // Integer division makes columns at X = -10, -2 and 6 with Z = 0, 6 and 12 in each. Unit 7
        // stands at (6, 0, 6).
        static Vector3 Place(int i) => new(i / 3 * 8 - 10, 0, i % 3 * 6);
    }

    [Fact]
    public void Nobody_stays_behind_a_tower()
    {
        var tower = ArmyFrameBuffer.GetAllAliveArmies(CardFaction.Local).ToList().Find(unit => unit is { TypeOfArmy: CardType.Tower, Position.X: < 0 })!;
        // Both stand beyond the tower in X, 12 and 17 away, and only 1 off its centre line, so
        // they can only come into view by moving sideways.
        var hidden = Crowd(2, Us, i => tower.Position + new Vector3(12 + i * 5, 0, i * 2 - 1));
        World.RunSeconds(3);

        Assert.All(hidden, unit => Assert.True(Math.Abs(unit.Transform.SeenPosition.Z - tower.Position.Z) > tower.BodyRange / 2));
        Assert.Equal(Vector3.Zero, Aside(tower));
    }
}
