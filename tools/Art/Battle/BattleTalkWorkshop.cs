/*
 * Draws coin-like faces for the battle's chat and a round badge for each people in Heraldry. The
 * faces go into the same UIBattleAtlas that BattleScreenWorkshop fills, so sprite names must
 * differ between the two. Make joins eyes, brows and mouth into one Shape, Face stamps that on a
 * coin, and details of another material, such as teeth or tears, are painted over the finished
 * face.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Battle;

/// <summary>The faces that players send each other, struck like coins, and the peoples' badges of a battle report.</summary>
public sealed class BattleTalkWorkshop : Workshop
{
    private const float Size = 80, Middle = Size / 2;

    public override string Name => "battle-talk";

    public override string Summary => "the faces of the battle's chat; the peoples' badges in reports";

    public override void Make(AssetFolder assets)
    {
        var atlas = new Atlas(assets, "BuildOut/Sprite/UIBattleAtlas", compact: true);
        // Eyes are drawn for the left half and doubled by Mirrored: x 28 gives a second eye at 52.
        // The smile runs from 25 to 55 and is already centred on 40.
        var (eye, shutEye, smile) = (Oval(28, 33, 3.6f, 5), Line("M22 35 Q28 26 34 35", 3.6f), Line("M25 48 Q40 64 55 48", 4));
        atlas.Add("emoji_smile", Face(eye.Mirrored(Middle) + smile));
        atlas.Add("emoji_laugh", Face(shutEye.Mirrored(Middle) + Svg("M22 44 H58 Q56 66 40 66 Q24 66 22 44Z"))
            .Fill(Svg("M26 46 H54 L53 51 H27Z"), White));
        // FlipX moves the shut eye to the right instead of doubling it, so the left eye stays
        // open.
        atlas.Add("emoji_wink", Face(eye + shutEye.FlipX(Middle) + Line("M27 52 Q44 62 56 46", 4)));
        atlas.Add("emoji_wonder", Face((eye + Line("M21 23 Q27 17 33 21", 3)).Mirrored(Middle) + Oval(Middle, 55, 7, 9)));
        atlas.Add("emoji_tears", Face((eye + Line("M20 26 L32 21", 3)).Mirrored(Middle) + Line("M29 59 Q40 48 51 59", 4))
            .Solid(Svg("M21 38 Q28 50 21 54 Q14 50 21 38Z").Mirrored(Middle), Material.Gem(Own), 1.5f));
        // The brows slope down towards the nose, and the eyes move down by 3 to make room for
        // them.
        atlas.Add("emoji_anger",
            Face((eye.Move(0, 3) + Line("M19 24 L35 31", 4.4f)).Mirrored(Middle) + Line("M27 58 Q40 49 53 58", 4.4f),
            Material.Enamel(Bad)));

        var badges = new Atlas(assets, "BuildOut/Textures/OtherTextures", compact: true);
        foreach (var people in Heraldry.All)
        {
            badges.Add($"race_report_{people.Race}", new Picture(56, 56)
                .Plaque(Circle(28, 27, 25), Material.Brass, Material.Enamel(people.Color.Darker(0.25f)))
                .Solid(people.Emblem(28, 27, 30), Material.Ivory, 1.2f));
        }
    }

    /// <summary>
    /// A null skin means gold. The coin sits one unit above the middle, leaving 4 above it and 6
    /// below.
    /// </summary>
    private static Picture Face(Shape features, Material? skin = null) =>
        new Picture(Size, Size).Solid(Circle(Middle, Middle - 1, 35), skin ?? Material.Gold, 5).Fill(features, PaperInk);
}
