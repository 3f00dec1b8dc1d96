using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>What each side defends: its people's crystal, and the flag that stands beside it.</summary>
public static class Strongholds
{
    public static Figure Crystal(People people)
    {
        var crystal = new Figure($"crystal_{people.Race}", Gait.Stand, Strike.Pulse, 1, 1.5);
        var plinth = crystal.Rig.Attach("RZT", (0, 0, 0));
        plinth.Lathe(people.Masonry * .7, 8, (1.3, 0), (1.22, .25)).Lathe(people.Masonry, 8, (1, .25), (.72, .75), (.85, .9))
            .Lathe(Team, 8, (.93, .42), (.82, .64)).Lathe(LightOf(people) * .6, 8, (.55, .88), (.5, .94));
        Corner(people, plinth.Turn(0, 45, 0).Around(4).At(0, .2, 1.05));
        var stone = crystal.Rig.Attach(Joint.Spinner, (0, 2.2, 0));
        stone.Attach("crystal02", (0, 0, 0)).Lathe(Team, 6, (0, -1.15), (.6, -.3), (.52, .55), (0, 1.35))
            .Lathe(LightOf(people), 6, (.612, -.31), (.61, -.22));
        stone.Around(3).At(0, 0, .92).Lathe(LightOf(people), 4, (0, -.24), (.12, 0), (0, .3));
        return crystal;
    }

    /// <summary>
    /// Each guards the crystal with a shard of it on top, and no card that players build has one. So nobody takes theirs for a camp's.
    /// </summary>
    public static Figure Tower(People people)
    {
        var tower = new Figure($"tower_{people.Race}", Gait.Stand, Strike.Pulse, 1, 1.25);
        tower.Rig.Lathe(people.Masonry * .7, 8, (1.15, 0), (1.05, .25)).Lathe(people.Masonry, 8, (.86, .25), (.6, 1.7), (.82, 1.95), (.82, 2.15))
            .Lathe(Team, 8, (.85, .62), (.78, 1)).Lathe(LightOf(people) * .6, 8, (.62, 2.12), (.5, 2.2));
        tower.Rig.Around(4).Turn(0, 45, 0).Spot(LightOf(people), (0, 1.42, .66), .09, .2);
        Corner(people, tower.Rig.Turn(0, 45, 0).Around(4).At(0, 1.75, .72).Size(.62));
        tower.Rig.Attach(Joint.Spinner, (0, 3.3, 0)).Lathe(Team, 6, (0, -.95), (.62, -.2), (.54, .4), (0, 1.2))
            .Lathe(LightOf(people), 6, (.632, -.21), (.63, -.12));
        return tower;
    }

    /// <summary>
    /// Carved at the size of the battle field. The game hangs the deck's own banner on it, and would paint a part named "Flag_staff".
    /// </summary>
    public static Figure FlagStaff(People people)
    {
        var flag = new Figure($"Staff_{people.Race}", Gait.Stand, Strike.Pulse, 8, 0);
        flag.Rig.Attach("Staff_wood", (0, 0, 0)).Lathe(people.Masonry, 6, (.45, -.07), (.3, .3))
            .Rod(Bark, (0, 0, 0), (0, 3.6, 0), .06)
            .Lathe(people.Light, 4, (0, 3.55), (.15, 3.75), (0, 4.05));
        return flag;
    }

    /// <summary>The blue of the Humans' own light would be a side's, on the other one's walls.</summary>
    private static Paint LightOf(People people) => people == People.Humans ? Flame : people.Light;

    private static void Corner(People people, Carver at)
    {
        if (people == People.Humans)
            at.Lathe(Stone, 6, (.25, 0), (.2, .9), (.28, 1)).Lathe(Team, 6, (.33, 1), (0, 1.55));
        else if (people == People.Golden)
            at.Lathe(Ivory, 6, (.22, 0), (.15, 1)).Lathe(Gold, 7, (.17, 1), (.28, 1.16), (.18, 1.36), (0, 1.6));
        else if (people == People.Ghosts)
            at.Tube(Bone, 4, (0, 0, 0, .18), (0, .8, .2, .13), (0, 1.6, -.05, 0)).At(.3, 0, 0).Size(1.6).Candle(Spirit, .3);
        else if (people == People.Demons)
            at.Tube(Basalt, 5, (0, 0, 0, .3), (0, .8, .22, .19), (0, 1.7, 0, 0)).Spike(Lava, (0, .2, .2), (0, .6, .55), .1);
        else if (people == People.Cranes)
            at.Rod(Crimson, (0, 0, 0), (0, .9, 0), .09).Lathe(Ink, 4, (.42, 1.3), (0, 1.56)).At(0, .85, 0)
                .PaperLantern(Flame, .5);
        else
            at.Rock(Stone, (0, .5, 0), (.27, .7, .24), 6).Rock(Moss, (0, 1.02, 0), (.24, .16, .22), 2);
    }
}
