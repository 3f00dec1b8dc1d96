/*
 * Produces the deck screens' art in three ways. The two tables are painted flat with Picture,
 * where Cloth lays a cloth and Lit adds light and dark corners last, over everything. The plates
 * and the diorama of each entry in Hosts are staged scenes, taken by Exposure with a lens and a
 * light. The filter and race icons are seals added to two atlases, from Heraldry and from a short
 * list of glyphs.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Lobby;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;
using Arvenhold.Art.Regalia;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;
using Material = Arvenhold.Art.Painting.Material;

namespace Arvenhold.Art.Pictures;

/// <summary>The tables are painted for the places where their templates lay the cards.</summary>
public sealed class DeckWorkshop : Workshop
{
    private const string Pictures = "BuildOut/Textures/OtherTextures/";

    /// <summary>
    /// LeaderSize evens out the leaders and is multiplied again in each scene: .95 becomes 1.064 on
    /// the plates and 1.159 in the diorama.
    /// </summary>
    private static readonly Host[] Hosts =
    [
        new(People.Humans, 0x5E9444, "aldith", 1, "footman", "archer", "watchtower"),
        new(People.Golden, 0xC8A468, "aurex", .95, "hoplite", "acolyte", "obelisk"),
        new(People.Ghosts, 0x3E5A52, "ossian", .85, "rattlebones", "bowman", "belfry"),
        new(People.Demons, 0x4A3230, "vessa", 1, "imp", "hurler", "spire"),
        new(People.Cranes, 0x6E9A70, "tsuru", 1, "paperblade", "dancer", "pagoda"),
    ];

    public override string Name => "decks";

    public override string Summary => "the tables of the deck screens, the peoples' plates and dioramas, the filter's icons";

    public override void Make(AssetFolder assets)
    {
        // For a painted Picture the number is a JPEG quality, while the photos below are given a
        // limit in kilobytes.
        assets.Write("BuildOut/Textures/Decks/Table.jpg", () => Table().ToJpeg(86));
        assets.Write("BuildOut/Textures/Decks/Editor.jpg", () => EditorTable().ToJpeg(86));
        foreach (var host in Hosts)
        {
            assets.Write($"{Pictures}race_btn_{host.People.Race}.jpg", () => TallPlate(host).ToJpeg(mostKilobytes: 60));
            assets.Write($"{Pictures}race_btn_{host.People.Race}_b.jpg", () => ShortPlate(host).ToJpeg(mostKilobytes: 20));
            assets.Write($"{Pictures}RaceBuild_{host.People.Race}.png", () => Diorama(host).ToPng());
        }

        var filter = new Atlas(assets, "BuildOut/Sprite/Filter", compact: true);
        var peoples = new Atlas(assets, "BuildOut/Sprite/Race", compact: true);
        foreach (var people in Heraldry.All)
        {
            // One outline serves both atlases; only the ground colour and the metal of the seal
            // differ.
            var emblem = people.Emblem(40, 39, 44);
            filter.Add($"race_icon_{people.Race}x", SageBookWorkshop.Seal(emblem, people.Color.Deeper(0.5f), Material.Brass));
            peoples.Add($"race_icon_{people.Race}",
                SageBookWorkshop.Seal(emblem, people.Color.Mix(Night, 0.55f), Material.Silver));
        }
        // Fit centres each glyph on (40, 39) and scales its longer side to 46, so glyphs of
        // different proportions fill the seal alike.
        foreach (var (kind, glyph) in new[] { ("hero", "crown"), ("soldier", "helmet"), ("item", "tower"), ("skill", "magic") })
            filter.Add($"group_icon_{kind}", SageBookWorkshop.Seal(Glyphs.Named(glyph).Fit(40, 39, 46), Sunk, Material.Brass));
    }

    private static Picture Table() => Lit(Cloth(SageBookWorkshop.Planks(), Box(406, 116, 1220, 944, 14), 0x223655), 1780, 340);

    private static Picture EditorTable()
    {
        var picture = SageBookWorkshop.Planks().Fill(Box(0, 0, 1920, 1080), Night.Fade(0.35f));
        // Strokes change the picture itself, so the result need not be kept. The cloth that
        // follows is 8 units smaller on each side and leaves that much brass showing as a frame.
        picture.Solid(Box(52, 144, 1816, 320, 18), Material.Brass, 5);
        Cloth(picture, Box(60, 152, 1800, 304, 12), 0x223655);
        // A huge circle gives the lower cloth a gently curved upper edge: its top is at 4036 -
        // 3362 = 674 in the middle and falls to about 814 at the sides of the sheet.
        return Lit(Cloth(picture, Circle(960, 836 + 3200, 3200 + 162), 0x24503F), 960, 300);
    }

    /// <summary>
    /// The shadow has to come before the fill, which covers the part of it that lies under the
    /// cloth.
    /// </summary>
    internal static Picture Cloth(Picture table, Shape cloth, uint color) => table.Shadow(cloth, 5).Fill(cloth, Hex(color))
        .InnerGlow(cloth, Black.Fade(0.5f), 30).Stroke(cloth.Grow(-10), Edge.Fade(0.6f), 2);

    /// <summary>
    /// The oval is fixed to a sheet of 1920 by 1080. Its radii reach past the corners, which lie at
    /// about 0.88 of the way out, so its own edge never shows; the clear inner stops leave the
    /// middle untouched.
    /// </summary>
    internal static Picture Lit(Picture table, float x, float y) => table.Fill(Circle(x, y, 900), Ink.Light(Lantern.Fade(0.22f)))
        .Fill(Oval(960, 540, 1500, 900), Ink.Outward(Night.Fade(0), Night.Fade(0), Night.Fade(0.25f), Night.Fade(0.85f)));

    /// <summary>The sky is left free for the deck's name, and the ground for its skill.</summary>
    private static Photo TallPlate(Host host) => Exposure.Take(
        InItsCountry(host), Lens.Toward((0, 1.75, 0), 0, 6, 10, 5.4) with { Blur = .012f }, Daylight(host), 507, 699);

    private static Photo ShortPlate(Host host)
    {
        // The copy made by "with" dims the sky most and the key light least, so the leader still
        // stands out from the dusk.
        var light = Daylight(host);
        var dusk = light with
        {
            Zenith = light.Zenith * .4, Horizon = light.Horizon * .3, Halo = light.Halo * .2, Key = light.Key * .6,
        };
        // Aiming at x = -2.3 while the leader stands at the origin puts the leader right of the
        // centre and leaves the left of the strip open.
        return Exposure.Take(InItsCountry(host, isAlone: true), Lens.Toward((-2.3, 2, 0), 0, 0, 12, 2.2) with { Blur = .015f },
            dusk, 507, 186);
    }

    private static Lighting Daylight(Host host) => Homeland.Of(host.People).Light with { Haze = 22, Pool = 8 };

    /// <summary>
    /// Both plates share this scene. Alone, the leader is turned the other way and the method
    /// returns before the two companions are placed behind.
    /// </summary>
    private static Stage InItsCountry(Host host, bool isAlone = false)
    {
        var stage = new Stage();
        Homeland.Of(host.People).Spread(stage, host.People.Race + 40, 3.5, -3);
        stage.Turn(0, isAlone ? -18 : 8, 0).Size(host.LeaderSize * 1.12).Place(host.Leader);
        if (isAlone)
            return stage;
        stage.At(-1.5, 0, -1.5).Turn(0, 14, 0).Place(host.Left, Stances.Rest);
        stage.At(1.55, 0, -1.7).Turn(0, -14, 0).Place(host.Right, Stances.Rest);
        return stage;
    }

    private static Photo Diorama(Host host)
    {
        var stage = new Stage();
        stage.Plinth(host.Ground).Strewn(host.Ground * 1.5, host.People.Race);
        // The tower and the standard form the back row at negative z, the figures the front row;
        // those at the sides are turned in towards the middle, by positive angles on the left and
        // negative ones on the right.
        stage.At(-.9, 0, -1.6).Turn(0, 14, 0).Size(1.15).Place(host.Tower);
        stage.At(1.6, 0, -1.5).Turn(0, -16, 0).Size(1.15).Standard(host.People.Cloth);
        stage.At(0, 0, 1.1).Turn(0, 6, 0).Size(host.LeaderSize * 1.22).Place(host.Leader);
        stage.At(-1.9, 0, 1).Turn(0, 28, 0).Place(host.Left);
        stage.At(1.9, 0, 1).Turn(0, -24, 0).Place(host.Right);
        return Exposure.Take(stage, Lens.Toward((0, 1.85, 0), 0, 24, 34, 8), LobbyWorkshop.OnTheTable, 720, 720);
    }

    private sealed record Host(People People, Paint Ground, string Leader, double LeaderSize, string Left, string Right,
        string Tower);
}
