/*
 * Builds the stages that the shop's pictures are taken of: a stall, a vault, a pool, a merchant,
 * piles of riches and advertisements. Each public method returns a new Stage, and Advertisement
 * adds the light that suits its country. The stall and the vault both start from Room, which gives
 * the back wall and two lit lanterns, and the stall fills its shelves through Ware. Random numbers
 * come from fixed seeds, so a scene looks the same each time it is built.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Shop;

/// <summary>The rooms of the shop, its keeper, and the scenes that advertise its goods.</summary>
internal static class ShopScenes
{
    /// <summary>
    /// Ware picks by position with the stall's dice, so changing the order or the number of paints
    /// recolours the stall.
    /// </summary>
    private static readonly Paint[] Glazes = [Crimson, Lapis, Moss, Violet, Straw, Ember];

    /// <summary>Shelves of wares under a striped awning, behind a counter.</summary>
    public static Stage Stall()
    {
        // One set of dice serves the spacing, the turns and the wares. A throw added anywhere
        // changes what comes after it on the shelves.
        var (stage, dice) = (Room(), new Random(4));
        for (int shelf = 0; shelf < 3; shelf++)
        {
            // The board is .2 thick and hangs .1 below its place, so its top is at zero there and
            // the wares stand on it without an offset. The shelves are at 1.4, 3.9 and 6.4.
            var board = stage.At(0, 1.4 + shelf * 2.5, -5).Box(Wood * .8, (0, -.1, 0), (30, .2, 1.8));
            for (double x = -12.5; x < 13; x += dice.Between(1.3, 2))
                Ware(board.At(x, 0, .1).Turn(0, dice.Between(-25, 25), 0), dice);
        }
        // Stripes as wide as their spacing close up into one cloth. The disc at the foot of each
        // has half a stripe's width as its radius, which gives the awning its scalloped edge.
        for (int stripe = -9; stripe <= 9; stripe++)
        {
            Paint cloth = stripe % 2 == 0 ? 0x9C2A30 : 0xD8C098;
            stage.At(stripe * 1.3, 8.6, 1.5).Box(cloth, (0, 1, 0), (1.3, 2, .1)).Facing.Lathe(cloth, 14, (.65, -.05), (.65, .05));
        }
        // The counter's top is -.9 plus half of .3, or -.75, which is why the goods below are
        // placed at that height.
        stage.Box(Wood, (0, -.9, 3), (30, .3, 4.4)).Box(Brass, (0, -.85, 5.2), (30, .24, .12)).Box(Bark, (0, -3, 4.8), (30, 4, .3));
        stage.At(9, -.75, 3.4).Heap(isGold: true, .9, 1);
        stage.At(-3, -.75, 3.8).Turn(0, 15, 0).Scroll(2).At(2, 0, .4).Size(.6).Coins(4);
        return stage;
    }

    /// <summary>A cellar with room for one chest in its middle.</summary>
    public static Stage Vault()
    {
        var stage = Room();
        // Twenty boards make the floor, with their tops at -.75, so that is the ground for the
        // things in this room.
        stage.At(0, -.75, 0).Row(20, (0, 0, 1.3)).Box(Wood * .55, (0, -.1, 0), (34, .2, 1.26));
        stage.At(0, 0, -5).Row(5, (6.4, 0, 0)).Box(Slate, (0, 5, 0), (1.1, 12, 1.1));
        stage.At(9.4, -.75, -2.4).Turn(0, -25, 0).Chest(3, 100).At(0, 1, 0).Heap(isGold: true, 1, 2);
        stage.At(7, -.75, -.4).Heap(isGold: true, 1.3, 3);
        stage.At(-1.2, -.75, -3.6).Size(2.4).Barrel().At(-.85, 0, .2).Barrel();
        stage.At(-7, -.75, -2.5).Turn(0, 18, 0).Chest(2).At(-3, 0, .5).Sack(Straw * .7);
        stage.At(5.6, -.75, -4).Size(1.7).Standard(Crimson);
        return stage;
    }

    /// <summary>A round basin in a clearing at night.</summary>
    public static Stage Pool()
    {
        var stage = new Stage();
        stage.Ground(0x24483C, 0x1E3E38, 26, 2.4, 5);
        stage.Lathe(Slate, 18, (5.6, 0), (5.5, .2)).Lathe(Paint.Glow(0x1C86B0) * .75, 18, (4.1, 0), (4.1, .62));
        stage.Around(18).Box(Stone, (0, .5, 4.3), (1.5, .8, .6)).Box(Ivory * .7, (0, .96, 4.3), (1.62, .16, .8));
        // The rings lie at the water's level of .62 and are pressed flat. Dividing by the radius
        // lets them fade outwards, from about .76 of the paint to .39.
        foreach (double radius in (double[])[1.7, 2.4, 3.3])
            stage.At(0, .62, 0).Size(1, .2, 1).Ring(Frost * (1.3 / radius), radius, .04, 28);
        stage.Lathe(Stone, 10, (1, .5), (.45, 1), (.35, 2.1), (1.5, 2.6), (1.55, 2.8), (.3, 2.8), (.25, 3.5), (.6, 3.8))
            .Lathe(Frost * .7, 10, (1.35, 2.7), (1.35, 2.83)).At(0, 4.5, 0).Lathe(Frost, 6, (0, -.65), (.42, 0), (0, .8));
        // The eight streams end at .6, just under the water's surface, so their tips don't show.
        stage.Around(8).Tube(Frost * .6, 4, (0, 2.8, 1.4, .05), (0, 2.4, 1.9, .05), (0, 1.5, 2.25, .04), (0, .6, 2.4, .03));
        // Thirteen trees stand in a half circle behind the basin, in three depths: i = 4 is turned
        // 60 degrees, 12.8 away and 2.3 in size. Every third is a leafy tree. Their seeds run 3,
        // 6, 9, 12, 15, and as a Tree uses three seeds in a row, no two share one.
        for (int i = -6; i <= 6; i++)
        {
            var spot = stage.Turn(0, i * 15, 0).At(0, 0, -11 - Math.Abs(i) % 3 * 1.8).Size(2 + i * i % 3 * .3);
            _ = i % 3 == 0 ? spot.Tree(0xB06898, i + 9) : spot.Pine(0x24504A);
        }
        stage.Paired.At(6.2, 0, -3).Size(1.5).Brazier(Flame);
        stage.Paired.At(5.6, 0, 3.4).Size(.8).Mushroom(Charm * .6).At(1, 0, .4).Size(.6).Mushroom(Charm * .6);
        stage.At(0, 3.5, -2).Motes(Sunlight, 60, (12, 3, 6), .045, 3);
        return stage;
    }

    public static Stage Merchant()
    {
        var man = new Biped("merchant", Strike.Cast, girth: 1.3).Torso(0x2F7F5B, Lacquer).Robe(0x2F7F5B, Gold).Arms(Ivory, Tan)
            .Collar(Lacquer);
        man.Head.Face(Tan, Bark, Mood.Calm).Beard(Bark, .22)
            .Lathe(Ivory, 9, (.38, .46), (.5, .6), (.46, .78), (.2, .88)).Lathe(Lacquer, 8, (.26, .8), (.16, 1.05))
            .Spot(Frost, (0, .64, .48), .07, .09);
        man.Right.At(0, .1, .05).Size(.22).Sack(Leather);
        man.Left.At(0, .12, 0).Size(.3).Coins(4);
        var stage = new Stage();
        // Posing comes last, when the hat, the beard and what the hands hold are on the body, and
        // its result is what the stage receives.
        stage.Turn(0, 22, 0).Add(man.Posed(Stances.Rest, Brass));
        return stage;
    }

    /// <summary>A handful, a sack, a barrel or a chest of it.</summary>
    public static Stage Riches(bool isGold, int size)
    {
        var stage = new Stage();
        // The last arm takes 4 and any other number. In the third, sizing by 1 / 2.7 undoes the
        // barrel's scale, so that the step of 2.4 and the heap are measured in the stage's units
        // again.
        _ = size switch
        {
            1 => stage.At(0, .4, 0).Size(1.35).Heap(isGold, .95, 1),
            2 => stage.At(-.2, 0, -.3).Size(1.15).Sack(isGold ? 0x9C3A34 : 0x3A4E9C).At(0, 1.8, 0).Heap(isGold, .65, 2),
            3 => stage.At(-.2, 0, -.3).Size(2.7).Barrel().Size(1 / 2.7).At(0, 2.4, 0).Heap(isGold, .85, 3),
            _ => stage.At(-.1, 0, -.2).Turn(0, -14, 0).Size(.82).Chest(isGold ? 3 : 4, 105).At(0, 1.2, 0).Size(1.3, 1.1, .85)
                .Heap(isGold, 1, 4),
        };
        // A second, smaller heap lies in front of a container and grows with it, from .61 for the
        // sack to .77 for the chest. Size 1 is already a bare heap.
        if (size > 1)
            stage.At(.9, 0, 1.1).Heap(isGold, .45 + size * .08, 5);
        return stage;
    }

    /// <summary>Two figures with their treasure, in the country of the first one's people.</summary>
    public static (Stage Stage, Lighting Light) Advertisement(string left, string right, int chest)
    {
        var (stage, home) = (new Stage(), Homeland.Of(Roster.Named(left).People));
        home.Spread(stage, chest, clearing: 4.5, landmarkX: 5);
        // The chest's number chooses the model and also varies the heap and the motes, so
        // advertisements with different chests don't share one scatter.
        stage.At(0, 0, .3).Turn(0, -10, 0).Size(.8).Chest(chest, 100).At(0, 1.15, 0).Size(1.3, 1.1, .85).Heap(isGold: true, 1, chest);
        stage.At(0, 2, .4).Motes(Sunlight, 22, (1.3, .9, .6), .035, chest);
        stage.At(1, 0, 1.7).Size(.7).Heap(isGold: true, .9, 7).At(-2.6, 0, .2).Heap(isGold: false, .55, 8);
        stage.At(-2.6, 0, .3).Turn(0, 24, 0).Place(left);
        stage.At(2.6, 0, .3).Turn(0, -24, 0).Place(right);
        return (stage, home.Light);
    }

    private static Stage Room()
    {
        var stage = new Stage();
        // The absolute value keeps the remainder from going negative, so shades stay between .8
        // and 1.1 and mirror about the middle: planks 1 and -1 both get 1.1.
        for (int plank = -11; plank <= 11; plank++)
            stage.Box((Paint)0x2A3450 * (.8 + Math.Abs(plank) * 7 % 4 * .1), (plank * 1.5, 4, -6), (1.46, 16, .3));
        foreach (int side in (int[])[-1, 1])
        {
            WarTable.Lantern(stage.At(side * 10.2, 4.2, -1).Size(2.6));
            // The rod starts at 6.6, just inside the lantern's cap, which ends near 6.7, so it
            // appears to hang from it.
            stage.Rod(Iron, (side * 10.2, 6.6, -1), (side * 10.2, 12, -1), .04);
            stage.AddLamp((side * 9, 5, 1), (Paint)0xFFB060 * 16, .6);
        }
        return stage;
    }

    private static void Ware(Carver at, Random dice)
    {
        // The glaze is thrown before the kind, even for wares that don't use it. The last arm
        // takes both 5 and 6, so a vase is twice as likely as any other ware.
        var glaze = Glazes[dice.Next(Glazes.Length)];
        _ = dice.Next(7) switch
        {
            0 => at.Size(.42).Chest(dice.Next(1, 6)),
            1 => at.Size(1.4).Barrel(),
            2 => at.Size(.6).Sack(glaze),
            3 => at.Size(.7).Book(glaze, .4).At(0, .4, 0).Turn(0, 30, 0).Book(Banner, .35),
            4 => at.Size(.45).Cup(),
            _ => at.Lathe(glaze, 8, (.25, 0), (.5, .4), (.45, .85), (.14, 1.1), (.2, 1.45)),
        };
    }
}
