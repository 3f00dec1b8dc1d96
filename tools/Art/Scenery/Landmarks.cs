/*
 * Three tall towers are carved while the class is initialised, and each is then kept as one shared
 * Unit with its people. A private method builds each: it starts a Figure with the same gait,
 * strike and numbers, then carves the fixed masonry straight on the Rig. What belongs to a joint
 * is carved through Attach, in coordinates that count from the joint, so moving a joint's position
 * moves its part along.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Scenery;

/// <summary>The tall towers of three countries. What players build in a battle is lower, and carved in <see cref="Roster"/>.</summary>
public static class Landmarks
{
    public static Unit Belfry { get; } = new(0, People.Ghosts, CarveBelfry());

    public static Unit Spire { get; } = new(0, People.Demons, CarveSpire());

    public static Unit Pagoda { get; } = new(0, People.Cranes, CarvePagoda());

    private static Figure CarveBelfry()
    {
        var tower = new Figure("belfry", Gait.Stand, Strike.Pulse, 1, 1.1);
        tower.Rig.Lathe(Slate, 4, (1.05, 0), (.85, .4), (.68, 1.6), (.92, 1.8)).Spot(Spirit, (0, .95, .57), .11, .3)
            .Lathe(Team, 8, (1.15, 2.75), (.74, 3.05), (.46, 3.5), (.3, 3.85))
            .Tube(TeamDark, 5, (0, 3.75, 0, .34), (.08, 4.08, 0, .2), (.42, 4.32, 0, 0))
            .Around(4).Rod(Bone, (.5, 1.8, .5), (.56, 2.85, .56), .07, 4).At(.66, .25, .66).Size(1.3).Candle(Spirit, .3);
        tower.Rig.At(0, 1.35, .44).Size(.5).Skull(Spirit);
        // The bell hangs beneath its joint, so its heights are negative: with the joint at 2.8 the
        // lip is at 2.05 and the clapper's centre at 2, clear of the ledge at 1.8.
        tower.Rig.Attach(Joint.Lever, (0, 2.8, 0)).Lathe(Verdigris, 9, (.45, -.75), (.32, -.58), (.25, -.2), (.08, -.06))
            .Ball(Spirit, (0, -.8, 0), .13);
        return tower;
    }

    private static Figure CarveSpire()
    {
        var tower = new Figure("spire", Gait.Stand, Strike.Pulse, 1, 1.1);
        tower.Rig.Lathe(Basalt * 1.5, 5, (.9, 0), (.55, .7), (.36, 2.1), (.45, 2.3)).Lathe(Team, 5, (.5, 1.6), (.46, 1.95))
            .Lathe(Lava, 5, (.59, .68), (.55, .76)).Around(5).Spike(Basalt, (0, .1, .6), (0, 1.1, .95), .22)
            .At(0, 0, .46).Turn(-6, 0, 0).Blade(Lava, (0, .75, .04), (.07, 1.05, .04), (-.04, 1.3, .03), (.02, 1.6, 0));
        var head = tower.Rig.Attach(Joint.Head, (0, 2.2, 0));
        head.Size(1.6, 1.4, 1.6).Blank(Basalt * 2.2).Glare(Flame, (.135, .42, .314), .08).Fangs().Horns(Bone, .7)
            .Spot(Lava, (0, .135, .321), .07, .035);
        head.At(0, .75, 0).Size(1.2, 1, 1.2).Fire(Lava, Flame);
        return tower;
    }

    private static Figure CarvePagoda()
    {
        var tower = new Figure("pagoda", Gait.Stand, Strike.Pulse, 1, 1.1);
        tower.Rig.Lathe(Stone, 4, (1.05, 0), (.95, .25)).Lathe(Gold, 5, (.08, 2.9), (.13, 3.1), (.04, 3.2), (0, 3.8));
        // A roof ends 1.2 times the storey's size above its foot, a little higher than the next
        // foot, so no gap shows: .25 + 1.2 = 1.45 against 1.25, then 2.258 against 2.1. The third
        // ends at 2.916, just over the foot of the gold finial at 2.9.
        foreach (var (y, size) in new[] { (.25, 1), (1.25, .84), (2.1, .68) })
        {
            tower.Rig.At(0, y, 0).Size(size).Lathe(Paper, 4, (.7, 0), (.7, .75)).Lathe(Team, 4, (1.3, .68), (.8, .85), (.35, 1.2))
                .Around(4).Rod(Lacquer, (.5, 0, .5), (.5, .72, .5), .06, 4).Box(Flame * .7, (0, .36, .5), (.3, .42, .02))
                .Tube(Gold, 3, (.72, .76, .72, .05), (.95, .72, .95, .05), (1.06, .92, 1.06, 0));
        }
        tower.Rig.Attach(Joint.Spinner, (0, 3.4, 0)).Rod(Paper, (0, 0, 0), (.65, .3, 0), .008, 3).At(.65, .3, 0).Turn(0, 0, -25)
            .Plate(Lacquer, .01, .04, (0, .26), (-.19, .06), (0, -.3), (.19, .06))
            .Blade(Paper, (0, -.3, .02), (.1, -.45, .035), (.05, -.7, 0));
        return tower;
    }
}
