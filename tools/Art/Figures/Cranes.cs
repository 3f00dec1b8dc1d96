using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>The Thousand Cranes, in violet and ink: folded paper, feathers, ribbons.</summary>
public static partial class Cranes
{
    private static readonly Paint Porcelain = 0xF8D8BE;

    public static Figure PaperBlade()
    {
        var man = new Biped("paperblade", Strike.Slash, girth: .92).Torso(Paper, Lacquer).Robe(TeamDark, Ink)
            .Arms(Paper, Porcelain, .15);
        man.Trunk.Paired.Sheet(Team, (.04, .14, .23), (.2, .14, .22), (.52, .62, .08), (.14, .6, .2))
            .Sheet(Team, (.52, .62, .08), (.14, .6, .2), (.2, .2, -.24));
        man.Head.Face(Porcelain, Soot).Drape(Ink, 230, .08, (.4, .1), (.39, .52)).At(0, .52, 0).Turn(-10, 0, 0)
            .Lathe(Straw, 12, (.74, -.04), (.3, .22), (0, .4)).Lathe(Team, 12, (.5, .115), (.4, .18));
        man.Right.Sabre(Steel, 1.25);
        return man;
    }

    public static Figure Crane()
    {
        var crane = new Figure("crane", Gait.Fly, Strike.Bite);
        var body = crane.Rig.Attach(Joint.Body, (0, 1.5, 0));
        body.Size(1, 1, 1.5).Turn(0, 45, 0).Lathe(Paper, 4, (.1, -.25), (.27, -.03), (0, .26));
        body.Size(.55, 1, 1).Spike(Paper, (0, -.15, -.2), (0, .65, -.85), .17)
            .Tube(Paper, 4, (0, -.15, .2, .19), (0, .62, .58, .07));
        body.At(0, .12, .36).Turn(28, 0, 0).Size(.62, 1, 1).Ring(Lacquer, .17, .03, 6);
        body.Rod(Lacquer, (0, -.2, 0), (0, -.46, 0), .014, 3).Ball(Gold, (0, -.52, 0), .085)
            .Spike(Team, (0, -.86, 0), (0, -.56, 0), .07, 5);
        body.Attach(Joint.Head, (0, .62, .58)).Tube(Lacquer, 4, (0, .03, -.07, .02), (0, 0, .03, .1), (0, -.2, .38, 0))
            .Paired.Ball(Ink, (.06, .01, .07), .032, 4);
        body.Attach(Joint.Tail, (0, .6, -.8)).Paired
            .Sheet(Team, (0, 0, 0), (.1, -.2, -.3), (.24, -.62, -.42), (.2, -.22, -.22));
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.12, 0, 0), wing =>
        {
            var fold = wing.Turn(0, 0, -10).Turn(32, 0, 0).Size(.9, .9, 1.15);
            fold.PaperWing(Paper, Team);
            for (int i = 0; i < 3; i++)
            {
                var (x, y) = (.12 + i * .24, .08 + i * .18);
                fold.Sheet(Paper, (x + .22, y + .2, -.56 + i * .02), (x, y, -.28), (x + .12, y + .04, -.28),
                    (x + .24, y + .16, -.26));
            }
        });
        return crane;
    }

    public static Figure Dancer()
    {
        var dancer = new Biped("dancer", Strike.Throw, girth: .82).Torso(Team, Gold).Robe(Team, Blossom)
            .Arms(Blossom, Porcelain, .2);
        dancer.Head.Face(Porcelain, Soot, Mood.Serene).Hair(Ink, -.08).Ball(Ink, (0, .82, -.08), .2)
            .Ball(Blossom, (.3, .62, .24), .11, 5)
            .Paired.Rod(Gold, (-.1, .74, -.02), (.48, 1.02, -.02), .018, 3).Ball(Lacquer, (.48, 1.02, -.02), .05, 4)
            .Spot(Blossom, (.18, .19, .313), .045, .028);
        dancer.Right.FoldingFan(Paper, Lacquer);
        dancer.Left.FoldingFan(Paper, Lacquer);
        return dancer;
    }

    public static Figure Shadow()
    {
        var thief = new Biped("shadow", Strike.Slash, girth: .85).Torso(Ink * 1.6, Team).Tabard(Team).Arms(Ink * 1.6, Paper)
            .Legs(Ink, Slate);
        thief.Head.Blank(Ink * 1.6).Box(Porcelain, (0, .31, .27), (.46, .19, .084)).Eyes(Soot, Mood.Stern)
            .Loft(Team, (.43, .36, .33, 0), (.53, .34, .31, 0)).Box(Steel, (0, .48, .33), (.24, .09, .03))
            .Tube(Paper, 4, (0, .6, -.05, .07), (.05, .85, -.12, .13), (.3, .92, -.3, 0));
        thief.Trunk.At(0, .58, 0).Ring(Team, .3, .11, 7);
        thief.Body.Attach(Joint.Cape, (0, .6, -.25)).Turn(0, 30, 0)
            .Blade(Team, (0, 0, .08), (.45, .16, .12), (.8, .06, .12), (1.25, .35, 0))
            .Blade(TeamDark, (0, 0, .08), (.4, -.1, .1), (.7, -.25, .1), (1.05, -.15, 0));
        thief.Right.Sabre(Steel, .75);
        thief.Left.Size(-1, 1, 1).Turn(0, 0, 25).Sabre(Steel, .7);
        return thief;
    }

    public static Figure Quill()
    {
        var sage = new Biped("quill", Strike.Cast, 1.12).Torso(Paper, Ink).Robe(Paper, Ink).Tabard(Team)
            .Arms(Team, Porcelain, .2).Cape(Team);
        sage.Head.Face(Porcelain, Paper, Mood.Serene).Beard(Paper, .38)
            .Loft(Ink, (.52, .33, .3, 0), (.7, .27, .25, -.02), (1, .17, .14, -.1))
            .Spot(Gold, (0, .62, .285), .06, .06, 4).Paired.Blade(Ink, (.2, .68, .03), (.5, .72, .08), (.68, .68, .03))
            .Tube(Paper, 3, (.14, .41, .34, .035), (.32, .42, .32, .04), (.44, .2, .3, 0));
        sage.Right.Rod(Lacquer, (0, -.6, 0), (0, .7, 0), .055).At(0, .68, 0).Lathe(Gold, 6, (.07, -.04), (.11, .1))
            .Lathe(Paper, 7, (.1, .1), (.2, .32)).Tube(Ink, 7, (0, .32, 0, .2), (0, .5, 0, .15), (-.08, .68, 0, .06),
                (-.2, .78, 0, 0)).Ball(Charm, (-.24, .62, 0), .045, 4);
        sage.Left.At(0, .02, .12).Rod(Wood, (-.2, 0, 0), (.2, 0, 0), .04, 4).Box(Ivory, (0, -.26, 0), (.3, .5, .015))
            .Spot(Lacquer, (0, -.42, .01), .045, .045).At(0, -.2, .01).Row(3, (0, .075, 0)).Box(Ink, (0, 0, 0), (.18, .025, .01));
        return sage;
    }

    public static Figure Fox()
    {
        Paint coat = 0xF08A3C;
        var fox = new Beast("fox", coat, Ink, 1.2, .75);
        fox.Muzzle(coat, Paper, Charm, .48);
        fox.Head.Spot(Paper, (0, .19, .275), .04, .08, 4);
        fox.Body.Ball(Paper, (0, -.02, .48), (.22, .26, .2), 6);
        fox.Body.At(0, .18, .42).Turn(40, 0, 0).Ring(Team, .3, .06, 7).Ball(Gold, (0, -.04, .38), .09, 5);
        fox.Tail.Turn(-18, 0, 0).Fan(9, 21).Tube(Paper, 4, (0, 0, 0, .04), (0, .6, -.1, .16), (0, .9, -.06, .17))
            .Spike(Team, (0, .9, -.06), (0, 1.35, .08), .17);
        return fox;
    }

    public static Figure Tsuru()
    {
        var lady = new Biped("tsuru", Strike.Slash, 1.28, .9).Torso(Team, Gold).Skirt(Team).Tabard(Paper).Arms(Paper, Ink)
            .Legs(Paper, Ink)
            .Wings(wing => wing.Size(1.05).FeatherWing(Paper, Ink));
        lady.ForEachArm(arm => arm.At(.14, -.02, 0).Turn(0, 0, -50).Box(Team, (0, 0, 0), (.34, .05, .32))
            .Box(Gold, (.17, 0, 0), (.04, .06, .33)));
        lady.Head.Face(Porcelain, Soot).Helm(BlackIron, .8).Drape(Team, 240, 0, (.58, .1), (.42, .5))
            .Drape(Ink, 220, .1, (.4, -.2), (.38, .4))
            .At(0, .56, .43).Spot(Lacquer, (0, 0, .03), .09, .09, 8)
            .Paired.Blade(Gold, (0, 0, .07), (.25, .12, .07), (.4, .36, .045), (.38, .62, 0));
        lady.Right.Staff(Lacquer, .75).Size(1, .8, 1).Sabre(Steel, .95)
            .Blade(Paper, (0, .05, .02), (-.2, -.1, .05), (-.28, -.4, 0));
        return lady;
    }

    public static Figure Shrine()
    {
        var gate = new Figure("shrine", Gait.Stand, Strike.Pulse, 1, 1.1);
        gate.Rig.Box(Stone, (0, .07, 0), (1.7, .14, .9)).Box(Ink, (0, 1.75, 0), (1.8, .14, .12))
            .Box(Gold, (0, 1.97, .04), (.24, .34, .12))
            .Paired.Rod(Team, (.66, 0, 0), (.58, 2.15, 0), .11, 7).Rod(Ink, (.66, 0, 0), (.65, .4, 0), .14, 7)
            .Tube(Ink, 4, (0, 2.14, 0, .12), (.6, 2.17, 0, .12), (1, 2.28, 0, .1))
            .Tube(Team, 4, (0, 2.3, 0, .17), (.65, 2.34, 0, .17), (1.18, 2.54, 0, .09))
            .At(.38, 1.68, .08).Blade(Paper, (0, 0, .03), (.05, -.15, .06), (-.03, -.25, .05), (.05, -.42, .06), (0, -.55, 0))
            .At(.45, 0, 0).Blade(Team, (0, 0, .05), (.1, -.4, .07), (.04, -.7, .06), (.2, -1, 0));
        gate.Rig.Attach(Joint.Lever, (0, 1.7, 0)).At(0, -.75, 0).PaperLantern(Charm * .8, .66);
        return gate;
    }

    public static Figure Pagoda()
    {
        var tower = new Figure("pagoda", Gait.Stand, Strike.Pulse, 1, 1.1);
        tower.Rig.Lathe(Stone, 4, (1.05, 0), (.95, .25)).Lathe(Gold, 5, (.08, 2.9), (.13, 3.1), (.04, 3.2), (0, 3.8));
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
