/*
 * Draws the small award pictures and gathers them in two atlases, one for the level badges and one
 * for the hall's emblems and tabs. Make is the way in: it calls Badge and Tab for the shapes that
 * differ only in material or mark, and composes the two one-off emblems in place.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Lobby;

public sealed class HallAwardWorkshop : Workshop
{
    private const int Levels = 7;

    private static readonly SKColor Blue = Hex(0x2FA8FF);

    public override string Name => "hall-awards";

    public override string Summary => "the blue members' badges, and the buttons and tabs of the hall's awards";

    public override void Make(AssetFolder assets)
    {
        var badges = new Atlas(assets, "BuildOut/Sprite/QQLevel", compact: true);
        // Each level gives a silver A_ and a gold B_ badge, so the names run from A_1 and B_1 to
        // A_7 and B_7 and follow Levels if it changes.
        for (int level = 1; level <= Levels; level++)
        {
            badges.Add($"A_{level}", Badge(Material.Silver, Text($"{level}", 32, 31, 34).Fit(32, 31, 25)));
            badges.Add($"B_{level}", Badge(Material.Gold, Text($"{level}", 32, 31, 34).Fit(32, 31, 25)));
        }
        badges.Add("Year", Badge(Material.Gold, Glyphs.Named("sun").Fit(32, 31, 32)));

        var own = new Atlas(assets, "BuildOut/Sprite/QQAward", compact: true);
        own.Add("member", new Picture(160, 160).Glow(Circle(80, 80, 52), Blue.Fade(0.6f), 10)
            .Plaque(Regular(80, 78, 72, 6), Material.Silver, Material.Enamel(Blue.Darker(0.55f)), 8)
            .Solid(Glyphs.Named("gem").Fit(80, 82, 84), Material.Gem(Blue), 6));
        own.Add("hall", new Picture(72, 72).Solid(Glyphs.Named("gift").Fit(36, 35, 60), Material.Enamel(Blue), 3));
        own.Add("btn1", Tab(Material.Parchment), 20);
        own.Add("btn2", Tab(Material.Paint(Hex(0x334B89))), 20);
        own.WriteBorders();
    }

    /// <summary>
    /// The mark is drawn where it already lies, so callers have to fit it round (32, 31), the
    /// centre of the plaque.
    /// </summary>
    private static Picture Badge(Material rim, Shape mark) => new Picture(64, 64)
        .Plaque(Regular(32, 31, 30, 6), rim, Material.Enamel(Blue.Darker(0.3f)), 4).Solid(mark, Material.Ivory, 1);

    private static Picture Tab(Material face) => new Picture(96, 72).Plaque(Box(2, 2, 92, 66, 12), Material.Brass, face, 3);
}
