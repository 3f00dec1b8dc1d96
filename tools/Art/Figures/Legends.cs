using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>Those who wait in the Hall of Legends.</summary>
public static class Legends
{
    /// <summary>A veiled abbess whose gown is a bell, with a smaller one in each hand and candles for a crown.</summary>
    public static Figure Vesper()
    {
        var abbess = new Biped("vesper", Strike.Cast, 1.3, .9, Gait.Glide, baseRadius: .72).Torso(Shroud, Gold).Collar(Team, .14)
            .Arms(Shroud, Pallor, .17);
        abbess.Trunk.Lathe(Verdigris, 10, (.74, -.48), (.62, -.34), (.46, -.14), (.4, .06), (.26, .14))
            .Lathe(Gold, 10, (.78, -.5), (.72, -.42)).Lathe(Team, 10, (.56, -.25), (.48, -.15));
        abbess.Head.Blank(Pallor).Glare(Spirit, (.135, .31, .314), .08).Spot(Shroud, (0, .13, .314), .05, .02)
            .Drape(Ivory, 240, .16, (.62, -.32), (.42, .55)).Lathe(Ivory, 8, (.42, .5), (.36, .68), (0, .74))
            .Lathe(Gold, 8, (.44, .52), (.44, .62)).At(0, .05, 0).Fan(5, 21).At(0, .6, .1).Candle(Spirit, .26);
        foreach (var hand in new[] { abbess.Left, abbess.Right })
        {
            hand.Rod(Bark, (0, -.1, 0), (0, .22, 0), .035, 4).At(0, .2, 0)
                .Lathe(Gold, 7, (.05, 0), (.13, .06), (.16, .24), (.25, .36)).Ball(Spirit, (0, .38, 0), .09, 5);
        }
        return abbess;
    }

    /// <summary>A duellist under a wide hat, whose blade is longer than she is.</summary>
    public static Figure Kiri()
    {
        var duellist = new Biped("kiri", Strike.Slash, 1.2, .82, baseRadius: .66).Torso(Paper, Lacquer).Skirt(Ink, .1).Tabard(Team)
            .Arms(Paper, Fair, .17).Legs(Ink, Paper).Cape(Team, .3).Collar(Lacquer, .1);
        duellist.Head.Face(Fair, Ink).Hair(Paper, .5).At(0, .6, -.04).Turn(-16, 0, 6)
            .Lathe(Straw, 10, (.86, 0), (.3, .2), (0, .36)).Lathe(Lacquer, 10, (.56, .115), (.42, .165))
            .Paired.At(.74, -.3, .1).Box(Paper, (0, .14, 0), (.09, .3, .015)).Spot(Charm, (0, .08, .012), .03, .05, 4);
        duellist.Right.Sabre(Steel, 1.75).At(0, 0, .03).Blade(Charm, (.03, .3, .01), (0, 1, .025), (-.1, 1.6, 0));
        duellist.Body.Rod(Lacquer, (.3, .12, .3), (.5, -.2, -.8), .05, 4);
        return duellist;
    }

    /// <summary>A walking fortress of gold, with the sun at its back.</summary>
    public static Figure Orichal()
    {
        var warlord = new Biped("orichal", Strike.Smash, 1.35, 1.55, baseRadius: .78).Torso(Gold, Lapis).Skirt(Team).Tabard(Ivory)
            .Arms(Brass, Gold, .14).Pauldrons(Gold, 1.55, Ivory).Legs(Brass, Gold);
        warlord.Head.Size(.86).Blank(Brass).Glare(Frost, (.135, .32, .314), .09).Helm(Gold, .95)
            .Drape(Gold, 250, 0, (.46, -.05), (.42, .47)).Box(Gold, (0, .1, .3), (.42, .2, .1))
            .Box(Gold, (0, .36, .34), (.07, .36, .06));
        warlord.Body.At(0, .9, -.42).Size(.95).Sun(Lapis, Gold);
        warlord.Body.At(0, .36, .37).Size(.2).Sun(Frost, Ivory, 6);
        warlord.Right.Staff(Bark, .75).Box(Gold, (0, .08, 0), (.58, .36, .36)).Box(Lapis, (0, .08, 0), (.2, .4, .4));
        warlord.Left.At(0, 0, .18).Plate(Gold, .08, .06, (-.32, .42), (-.32, -.36), (0, -.54), (.32, -.36), (.32, .42))
            .At(0, 0, .1).Size(.26).Sun(Team, Ivory, 8);
        return warlord;
    }

    /// <summary>A stooping old giant with a furnace for a belly and a beard of ash.</summary>
    public static Figure Cinder()
    {
        Paint skin = 0x6A3A38, ash = 0xC4BCB8;
        var king = new Biped("cinder", Strike.Smash, 1.4, 1.5, baseRadius: .78).Torso(Basalt * 1.6, BlackIron).Skirt(Team, .14)
            .Arms(skin, BlackIron, .13).Pauldrons(BlackIron, 1.3, Lava).Legs(Basalt, Soot).Cape(TeamDark, .3);
        king.Head.Size(.95).Blank(skin).Glare(Flame, (.135, .34, .314), .085).Beard(ash, .12).Horns(Basalt, 1)
            .Crown(Gold, Lava).At(0, .62, 0).Size(.95, .8, .95).Fire(Lava, Flame);
        king.Body.At(0, .17, .34).Box(Lava, (0, 0, 0), (.4, .22, .08)).Row(4, (.11, 0, 0))
            .Box(BlackIron, (0, 0, .04), (.035, .26, .04));
        king.Body.Paired.At(.34, .5, -.36).Lathe(Iron, 5, (.11, 0), (.1, .62), (.16, .7)).At(0, .68, 0).Size(.4).Fire(Lava, Flame);
        king.Right.Staff(BlackIron, .95).Box(Iron, (0, .05, 0), (.62, .32, .32)).Box(Lava, (0, .05, 0), (.66, .12, .2));
        return king;
    }
}
