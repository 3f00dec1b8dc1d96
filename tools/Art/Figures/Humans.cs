using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>Banner blue and steel: straight lines, shields, towers.</summary>
public static partial class Humans
{
    public static Figure Footman()
    {
        var man = new Biped("footman", Strike.Slash).Torso(Team, Leather).Skirt(Team).Arms(Iron, Leather).Legs(Ink, Leather);
        man.Head.Face(Fair, Bark).Lathe(Steel, 8, (.43, .45), (.4, .64), (.24, .92), (0, 1.22)).Lathe(Team, 8, (.47, .4), (.45, .6))
            .Box(Steel, (0, .35, .4), (.08, .3, .07)).Drape(Iron, 240, 0, (.42, -.02), (.4, .46));
        man.Right.Sword(Steel, Gold, 1.05);
        man.Left.At(0, .04, .08).Size(1.35).KiteShield(Team, Steel);
        return man;
    }

    public static Figure Archer()
    {
        var archer = new Biped("archer", Strike.Shoot, girth: .9).Torso(Leather, Bark).Skirt(TeamDark).Collar(Team, .06)
            .Arms(Ivory, Leather).Legs(Slate, Leather);
        archer.Head.Face(Fair, 0x9A4A1E).Hood(Team).Paired.At(0, 0, .33)
            .Blade(0xC8642A, (0, .62, .07), (.18, .53, .1), (.31, .3, 0));
        archer.Left.At(0, .06, .12).Size(1.35).Bow(PaleWood, Steel);
        archer.Trunk.Quiver();
        return archer;
    }

    public static Figure Pikeman()
    {
        var man = new Biped("pikeman", Strike.Thrust, girth: .95).Torso(Steel, Leather).Skirt(Team).Arms(Team, Tan, .09, .125)
            .Legs(Ivory, Bark);
        man.Head.Face(Tan, Soot).Lathe(Paper, 8, (.43, .42), (.44, .6)).Lathe(Team, 8, (.41, .6), (.45, 1.14), (.37, 1.28), (0, 1.3))
            .Ball(Paper, (0, 1.36, 0), .13, 5).Paired.Tube(Soot, 4, (0, .17, .33, .03), (.14, .14, .35, .045), (.3, .24, .33, 0));
        man.Right.Spear(Wood, Steel, 1.9).At(0, -.12, 0).Turn(0, 180, 0).Size(.85).Pennant(Team);
        return man;
    }

    public static Figure Lancer()
    {
        var knight = new Biped("lancer", Strike.Thrust, gait: Gait.Trot, hips: 1.22, baseRadius: .9).Torso(Steel, Leather)
            .Arms(Iron, Steel).Pauldrons(Steel, 1.15).Cape(TeamDark);
        knight.Head.Loft(Steel, (0, .33, .32, .02), (.55, .36, .34, 0), (.7, .24, .22, 0))
            .Box(Soot, (0, .36, .3), (.52, .075, .1))
            .Box(Gold, (0, .3, .335), (.07, .58, .05)).Box(Gold, (0, .44, .31), (.56, .05, .1))
            .Tube(Team, 5, (0, .68, 0, .05), (0, .95, -.1, .16), (0, .95, -.45, .14), (0, .55, -.68, 0));
        knight.Right.Lathe(Ivory, 6, (.04, -.4), (.04, .1), (.17, .12), (.08, .35), (.035, 1.5))
            .Spike(Steel, (0, 1.5, 0), (0, 1.85, 0), .07)
            .At(0, 1.45, 0).Turn(0, 180, 0).Size(.5).Pennant(Team);
        knight.Left.KiteShield(Team, Gold);
        Horse(knight.Rig, 0xEDE6DA, Team);
        return knight;
    }

    public static Figure Maren()
    {
        var nun = new Biped("maren", Strike.Cast, 1.15, .9).Torso(Paper, Straw).Robe(Paper, Team).Tabard(Team).Collar(Team)
            .Arms(Paper, Fair, .16);
        nun.Head.Face(Fair, Wood, Mood.Calm).Hood(Team, 0).Box(Paper, (0, .54, .3), (.56, .12, .1))
            .Spot(Gold, (0, .55, .355), .06, .07, 4)
            .Paired.Sheet(Paper, (.1, .8, .25), (.78, .92, .1), (.5, .45, .3), (.3, .6, -.3));
        var crook = nun.Right.Staff(PaleWood, 1.15)
            .Tube(PaleWood, 4, (0, 0, 0, .04), (-.05, .2, 0, .04), (-.22, .26, 0, .04), (-.3, .12, 0, .02));
        crook.At(-.28, -.4, 0).Size(.52).Lantern(Brass, Flame);
        nun.Left.At(0, .1, .08).Turn(-15, 0, 0).Box(Crimson, (0, 0, 0), (.26, .34, .09)).Spot(Gold, (0, 0, .05), .07, .09, 4);
        return nun;
    }

    public static Figure Odo()
    {
        var mage = new Biped("odo", Strike.Cast, 1.12).Torso(Team, Leather).Robe(Team, Gold).Arms(Team, Fair, .17).Cape(TeamDark);
        mage.Head.Face(Fair, Paper).Beard(Paper, .5).Drape(Paper, 230, .08, (.42, 0), (.38, .5));
        var hat = mage.Head.At(0, .5, 0).Turn(-10, 0, 0).Lathe(TeamDark, 10, (.7, -.02), (.38, .08))
            .Lathe(Gold, 8, (.4, .06), (.36, .16))
            .Tube(Team, 7, (0, .1, 0, .36), (0, .42, -.02, .21), (.1, .66, -.05, .11), (.36, .7, -.05, 0));
        hat.Spot(Sunlight, (0, .28, .29), .06, .07, 4);
        var head = mage.Right.Staff(Bark, 1).Lathe(Frost, 5, (0, .04), (.14, .24), (0, .56));
        head.Paired.Tube(Gold, 4, (0, -.04, 0, .05), (.2, .14, 0, .04), (.19, .42, 0, 0));
        mage.Left.Ball(Frost, (0, .26, .02), .09, 4);
        return mage;
    }

    public static Figure Aldith()
    {
        Paint hair = 0xC85A28;
        var queen = new Biped("aldith", Strike.Slash, 1.28).Torso(Steel, Gold).Skirt(Team).Tabard(Ivory).Arms(Iron, Steel)
            .Pauldrons(Gold, 1.25).Legs(Iron, Steel).Cape(Team);
        queen.Head.Face(Fair, hair * .6).Hair(hair, .05).Crown(Gold, Frost)
            .Tube(hair, 5, (.33, .15, .15, .1), (.3, -.08, .28, .09), (.24, -.26, .3, .075), (.22, -.42, .3, 0));
        queen.Trunk.Spot(Gold, (0, .36, .245), .1, .12).Spot(Frost, (0, .36, .262), .05, .06);
        queen.Right.Size(1.15).Sword(Steel, Gold, 1.25, .115).At(0, 0, .03).Blade(Frost, (0, .22, .025), (0, .95, 0));
        return queen;
    }

    public static Figure Catapult()
    {
        var engine = new Figure("catapult", Gait.Stand, Strike.Pulse, 1, 1.1) { Framing = new(Turn: -62, Elevation: 7) };
        engine.Rig.Row(2, (0, 0, 1.2)).Box(Wood, (0, .36, 0), (1.1, .15, .16));
        var side = engine.Rig.Paired.Box(Wood, (.45, .36, 0), (.17, .2, 1.7)).Rod(Wood, (.45, .4, .2), (.45, 1.4, .2), .1, 4)
            .Rod(PaleWood, (.45, .4, .8), (.45, 1.2, .22), .07, 4);
        side.At(.62, .32, 0).Row(2, (0, 0, 1.1)).Turn(0, 0, -90).Lathe(Iron, 10, (.33, -.05), (.33, .05))
            .Lathe(PaleWood, 10, (.27, 0), (.26, .07), (.08, .08)).Lathe(Iron, 5, (.08, 0), (.05, .16));
        engine.Rig.Rod(Team, (-.56, 1.3, .2), (.56, 1.3, .2), .13, 6).At(0, .62, .86).Size(.9).KiteShield(Team, Steel);
        engine.Rig.Attach(Joint.Lever, (0, .45, .05)).Rod(Straw, (-.4, 0, 0), (.4, 0, 0), .13, 6).Turn(-45, 0, 0)
            .Rod(PaleWood, (0, 0, 0), (0, 1.4, 0), .085, 4).At(0, 1.5, 0).Rock(Stone, (0, 0, .2), (.25, .25, .25), 3)
            .Facing.Lathe(Iron, 7, (.14, -.1), (.31, .12));
        engine.Rig.At(-.45, 1.4, .2).Rod(Bark, (0, 0, 0), (0, .65, 0), .025).At(0, .65, 0).Turn(0, 160, 0).Size(.55)
            .Pennant(Team);
        return engine;
    }

    public static Figure Watchtower()
    {
        var tower = new Figure("watchtower", Gait.Stand, Strike.Pulse, 1, 1.1);
        tower.Rig.Around(4).Rod(Wood, (.78, 0, .78), (.5, 1.5, .5), .085, 4).Rod(PaleWood, (-.7, .25, .72), (.55, 1.25, .56), .045, 4)
            .Rod(Wood, (.5, 1.5, .5), (.5, 2.35, .5), .06, 4).Box(Team, (0, 1.78, .66), (1.36, .4, .06));
        tower.Rig.Box(PaleWood, (0, 1.5, 0), (1.4, .12, 1.4)).Lathe(Straw, 4, (1.2, 2.2), (1.14, 2.32), (0, 3))
            .At(0, 0, 1).Turn(-13, 0, 0).Row(5, (0, .3, 0)).Box(PaleWood, (0, .78, 0), (.36, .05, .05));
        tower.Rig.At(0, 0, 1).Turn(-13, 0, 0).Paired.Rod(Wood, (.18, 0, 0), (.18, 1.6, 0), .035, 4);
        tower.Rig.At(0, 1.5, 0).Ball(Fair, (0, .42, 0), .2, 6).Lathe(Team, 8, (.24, .46), (.2, .6), (0, .78))
            .Loft(Leather, (0, .2, .16, 0), (.26, .22, .15, 0));
        tower.Rig.Rod(Gold, (0, 2.9, 0), (0, 3.4, 0), .03, 4).At(0, 3.4, 0).Size(.6).Pennant(Team);
        return tower;
    }

    public static Figure Granary()
    {
        var granary = new Figure("granary", Gait.Stand, Strike.Pulse, 1, 1.5);
        granary.Rig.Around(6).At(0, 0, .85).Lathe(Stone, 6, (.16, 0), (.09, .35), (.24, .4), (.2, .5));
        granary.Rig.Lathe(Wood, 12, (0, .48), (1.2, .48), (1.2, .6)).Lathe(PaleWood, 12, (1.05, .6), (1.12, 1.2), (1.05, 1.8))
            .Lathe(Team, 12, (1.14, 1.45), (1.1, 1.65)).Lathe(Straw, 12, (1.45, 1.72), (1.05, 2.2))
            .Lathe(Straw * .85, 12, (1.12, 2.15), (.5, 2.7), (0, 3.05)).Rod(Bark, (0, 3, 0), (0, 3.6, 0), .025)
            .At(0, 3.6, 0).Size(.55).Pennant(Team);
        granary.Rig.Around(6).Turn(0, 30, 0).Box(Bark, (0, 1.2, 1.1), (.1, 1.2, .1));
        granary.Rig.At(0, .6, 1.12).Plate(Bark, .1, 0, (-.28, 0), (.28, 0), (.28, .65), (0, .82), (-.28, .65));
        granary.Rig.Paired.Ball(Paper, (.7, .24, 1.15), .26, 5);
        return granary;
    }

    /// <summary>A small door in a piece of castle wall. Somebody has left it ajar, and a light on.</summary>
    public static Figure Postern()
    {
        var door = new Figure("postern", Gait.Stand, Strike.Pulse, 1, 1.4);
        door.Rig.Box(Slate, (0, .08, .25), (2.2, .16, 1.3)).Box(Slate * 1.25, (0, .22, .1), (1.5, .14, .9))
            .Box(Sunlight, (0, 1.2, -.16), (1, 1.9, .06)).Box(Stone, (0, 2.42, -.1), (2.5, .56, .7))
            .Plate(Team, .1, .3, (-.3, 1.95), (.3, 1.95), (.3, 2.75), (-.3, 2.75))
            .Paired.Box(Stone, (.87, 1.25, -.1), (.76, 2.5, .62)).Box(Team, (.87, 1.5, .23), (.3, 1.1, .03));
        door.Rig.At(0, 2.88, -.1).Row(3, (.9, 0, 0)).Box(Stone * 1.1, (0, 0, 0), (.5, .4, .7));
        door.Rig.At(-.5, 1.22, .22).Turn(0, -62, 0).Box(Wood, (.48, 0, 0), (.95, 1.85, .09)).Ball(Brass, (.82, 0, .09), .07)
            .Row(2, (0, 1.1, 0)).Box(Iron, (.44, 0, 0), (.84, .12, .12));
        return door;
    }

    private static void Horse(Part rig, Paint coat, Paint cloth)
    {
        rig.Tube(coat, 6, (0, .9, -.7, .2), (0, .9, -.4, .35), (0, .9, .4, .36), (0, 1.25, .68, .22), (0, 1.5, .78, .17))
            .Loft(cloth, (.5, .43, .76, -.02), (1, .38, .72, -.02), (1.22, .22, .5, -.05))
            .Loft(Gold, (.46, .44, .77, -.02), (.53, .44, .77, -.02))
            .Tube(coat, 6, (0, 1.56, .68, .16), (0, 1.48, .92, .2), (0, 1.24, 1.24, .12))
            .Tube(Steel, 4, (0, 1.68, .82, .1), (0, 1.56, 1.05, .12), (0, 1.34, 1.28, .04))
            .Tube(Slate, 4, (0, 1.05, -.72, .06), (0, .95, -.98, .13), (0, .4, -1, 0))
            .Paired.Spike(coat, (.1, 1.62, .74), (.15, 1.9, .7), .06, 3).Ball(Soot, (.17, 1.52, .98), .04, 4)
            .Tube(Steel, 4, (.2, 1.25, 0, .12), (.43, 1.05, .2, .11), (.46, .7, .14, .1));
        void Leg(Carver leg) => leg.Tube(coat, 4, (0, 0, 0, .13), (0, -.5, 0, .08)).Lathe(Ink, 5, (.13, -.62), (.09, -.48));
        rig.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.22, .62, .45), Leg);
        rig.AttachPair(Joint.LeftHind, Joint.RightHind, (.22, .62, -.48), Leg);
    }
}
