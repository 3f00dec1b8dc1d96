using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who ride out with the queen, and those who follow the camp.
public static partial class Humans
{
    public static Figure Arbalester()
    {
        Paint hair = 0xB06A32;
        var man = new Biped("arbalester", Strike.Shoot, girth: 1.12).Torso(Straw, Leather).Skirt(Team).Collar(Team)
            .Arms(Team, Leather, .1, .115).Legs(Bark, Ink);
        man.Head.Face(Fair, hair).Beard(hair, .3).Lathe(Team, 10, (.42, .44), (.72, .5), (.7, .56), (.4, .62))
            .Lathe(Straw, 10, (.43, .6), (.36, .8), (0, .86));
        man.Body.At(0, .35, -.34).Size(1.1).Turn(0, 180, 0).KiteShield(Team, Iron);
        var stock = man.Left.At(-.12, .08, .1).Size(1.4).Box(Wood, (0, .1, .05), (.11, .12, .9)).At(0, .14, .42);
        stock.Paired.Tube(Steel, 4, (0, 0, .04, .055), (.3, .02, -.03, .05), (.54, .04, -.2, .025))
            .Rod(Ivory, (.52, .04, -.19), (0, .03, -.45), .012, 3);
        stock.At(0, .04, -.4).Facing.Size(.8).Arrow(Steel);
        return man;
    }

    public static Figure Outrider()
    {
        Paint hair = 0xE8C060;
        var rider = new Biped("outrider", Strike.Slash, .94, .9, Gait.Trot, 1.22, .9).Torso(Leather, Brass).Collar(Team, .05)
            .Arms(Ivory, Leather).Cape(Team, .1);
        rider.Head.Face(Fair, Wood).Hair(hair, -.05).Lathe(TeamDark, 8, (.46, .52), (.42, .7), (.2, .8))
            .At(.3, .66, .2).Turn(-20, 0, -30).Blade(Paper, (0, 0, .03), (0, .3, .11), (.1, .7, 0));
        rider.Right.Sabre(Steel, 1.15);
        Horse(rider.Rig, 0x8A4F2A, Team);
        return rider;
    }

    public static Figure Bertrand()
    {
        var knight = new Biped("bertrand", Strike.Thrust, 1.14, 1.2, Gait.Trot, 1.22, .88).Torso(Iron, Gold).Arms(Iron, Steel)
            .Pauldrons(Gold, 1.5).Cape(Team);
        knight.Head.Loft(Steel, (0, .34, .32, 0), (.5, .37, .34, 0), (.72, .2, .2, 0))
            .Spike(Steel, (0, .22, .2), (0, .18, .72), .27, 6)
            .Paired.Box(Soot, (.16, .44, .33), (.22, .05, .06))
            .Tube(Paper, 4, (.03, .06, .42, .04), (.26, -.02, .44, .07), (.5, .14, .36, 0));
        knight.Head.At(0, .66, 0).Fan(3, 32).Tube(Team, 4, (0, 0, 0, .04), (0, .35, -.05, .14), (0, .55, -.3, 0));
        knight.Right.Lathe(Gold, 6, (.04, -.4), (.04, .1), (.24, .12), (.1, .4)).Lathe(Paper, 6, (.1, .4), (.04, 1.6))
            .Spike(Steel, (0, 1.6, 0), (0, 1.95, 0), .08).At(0, .85, 0).Row(2, (0, .45, 0)).Lathe(Team, 6, (.092, -.1), (.08, .1));
        knight.Left.Size(1.2).KiteShield(Team, Gold);
        Horse(knight.Rig, 0x3A3440, Team);
        return knight;
    }

    public static Figure Hale()
    {
        Paint hair = 0xB8BCC4;
        var captain = new Biped("hale", Strike.Slash, 1.18, 1.1).Torso(Steel, Crimson).Skirt(Team).Arms(Team, Leather, .12, .13)
            .Pauldrons(Steel, 1.1).Legs(Ink, Bark).Cape(TeamDark);
        captain.Head.Face(Tan, hair).Beard(hair, .14).Spot(Soot, (.135, .3, .345), .1, .095)
            .Rod(Soot, (-.3, .5, .32), (.34, .22, .33), .014, 3);
        captain.Head.At(0, .54, 0).Turn(-8, 0, -10).Lathe(Team, 10, (.7, 0), (.38, .08), (.33, .3))
            .Lathe(Gold, 8, (.39, .08), (.38, .15))
            .Tube(Paper, 5, (-.3, .1, .25, .04), (-.42, .42, .05, .14), (-.2, .6, -.3, .13), (.2, .45, -.55, 0));
        captain.Trunk.At(0, .34, .24).Turn(0, 0, 40).Box(Gold, (0, 0, 0), (.66, .12, .03));
        captain.Right.Sword(Steel, Gold, 1.2, .06).Ball(Gold, (0, .14, 0), (.16, .08, .16), 6);
        return captain;
    }

    public static Figure Wren()
    {
        var poacher = new Biped("wren", Strike.Shoot, 1.15, .85).Torso(Leaf, Leather).Skirt(Leaf * .6, .1).Collar(Team, .08)
            .Arms(Leather, Umber).Legs(Ink, Leather).Cape(TeamDark, .2);
        poacher.Head.Face(Umber, Soot).Hair(Ink, .1)
            .Tube(Ink, 5, (-.33, .15, .15, .1), (-.32, -.1, .26, .085), (-.26, -.4, .3, 0));
        poacher.Head.At(0, .58, 0).Turn(-6, 0, 8).Loft(Team, (0, .46, .52, .08), (.14, .36, .38, 0), (.42, .04, .14, -.2))
            .At(.34, .08, .15).Turn(0, 0, -28).Fan(2, 18).Blade(Paper, (0, 0, .02), (0, .35, .09), (.08, .75, 0));
        poacher.Left.Size(1.25).Bow(Gold, Frost);
        poacher.Trunk.Quiver();
        return poacher;
    }

    public static Figure Tobin()
    {
        var boy = new Biped("tobin", Strike.Thrust, 1.08, .88) { Framing = new(Height: 3) }
            .Torso(Team, Leather).Skirt(Ivory).Tabard(Team).Arms(Ivory, Fair).Legs(Ivory, Bark);
        boy.Head.Face(Fair, 0xB85A28, Mood.Calm).Hair(0xD8742E, -.22).Paired.Spot(Blossom, (.2, .18, .313), .05, .028);
        boy.Head.At(0, .12, -.02).Turn(-14, 0, 12).Helm(Steel).Lathe(Steel, 10, (.56, .44), (.4, .54));
        var pole = boy.Right.Staff(PaleWood, 1.55).Lathe(Gold, 5, (.03, 0), (.1, .12), (0, .36));
        pole.At(0, -.05, -.04).Turn(0, 14, 0).Size(1.5, 1.35, 1).Pennant(Team).At(.3, -.26, .12).Size(.13, .15, .1).Sun(Gold, Gold, 8);
        boy.Left.At(0, -.1, .12).Turn(20, 0, 0).Lathe(Team, 8, (.2, -.14), (.2, .14)).Lathe(Ivory, 8, (.22, .12), (.22, .17));
        return boy;
    }

    public static Figure Kitchen()
    {
        var stall = new Figure("kitchen", Gait.Stand, Strike.Pulse, 1, 1.1);
        stall.Rig.Paired.Rod(Wood, (.8, 0, -.3), (.8, 1.95, -.3), .06).Rod(Wood, (.8, 0, .4), (.8, 1.65, .4), .05)
            .At(.4, 0, .3).Rock(Stone, (0, .08, .2), (.18, .14, .16), 2);
        for (int i = -2; i <= 2; i++)
        {
            stall.Rig.At(i * .38, 1.88, .05).Turn(22, 0, 0).Box(i % 2 == 0 ? Team : Paper, (0, 0, 0), (.38, .05, 1.15))
                .At(0, 0, .58).Turn(-22, 0, 0).Plate(i % 2 == 0 ? Team : Paper, .03, 0, (-.19, 0), (-.12, -.2), (.12, -.2), (.19, 0));
        }
        stall.Rig.At(0, 0, .42).Size(.8, .45, .6).Fire(Lava, Flame);
        stall.Rig.At(0, .3, .2).Lathe(BlackIron, 10, (.28, 0), (.54, .2), (.56, .45), (.48, .62)).At(0, .62, 0).Ring(Iron, .5, .05, 10)
            .Lathe(Flame * .5, 10, (.46, 0), (.46, .02));
        stall.Rig.Attach(Joint.Lever, (0, .9, .2)).Rod(PaleWood, (.1, 0, 0), (.4, .6, .1), .04);
        stall.Rig.At(-.72, 0, .62).Size(.6).Barrel();
        stall.Rig.At(-.3, 1.55, -.3).Row(3, (.2, 0, 0)).Ball(Ember, (0, 0, 0), (.07, .2, .07), 5);
        return stall;
    }
}
