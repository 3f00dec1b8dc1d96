/*
 * Paints the icons for a card's properties and skills, and a scroll for each people on which
 * spells are shown. The tables at the top drive the work: Make walks through them, fits the named
 * glyph into a picture and adds it to an atlas under the table's name. Some skill icons are added
 * a second time under the name found in SharedNames. Scroll layers its picture from back to front
 * and is written as a JPEG of its own, outside the atlases.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;

namespace Arvenhold.Art.CardInfo;

public sealed class CardInfoWorkshop : Workshop
{
    /// <summary>
    /// The name becomes the sprite's name after "detail_", and the glyph must be one that Glyphs
    /// knows. Material alone sets the look, as these icons have no plaque behind them.
    /// </summary>
    private static readonly (string Name, string Glyph, Material Material)[] Properties =
    [
        ("life", "heart", Material.Enamel(Bad)), ("attack", "sword", Material.Silver), ("distance", "bow", Material.Bronze),
        ("atksp", "hourglass", Material.Gold), ("speed", "boot", Material.Enamel(Hex(0x6CC37A))),
        ("amount", "friends", Material.Ivory), ("time", "clock", Material.Ivory), ("range", "target", Material.Gold),
    ];

    /// <summary>By the "icon" of the local server's affects.</summary>
    private static readonly (string Name, string Glyph, uint Color)[] Skills =
    [
        ("magic", "magic", 0x6A4AB8), ("damage", "bolt", 0xB5452F), ("blow", "sword", 0xA8343A), ("burn", "flame", 0xC85A1E),
        ("poison", "skull", 0x4E8436), ("heal", "heart", 0x3A9A5C), ("shield", "shield", 0x3470BE), ("raise", "flag", 0xB8842A),
        ("lower", "down", 0x6A4A86), ("slow", "hourglass", 0x2E86A8), ("stun", "star", 0xB8842A), ("root", "leaf", 0x5E7A34),
        ("freeze", "gem", 0x3A94C4), ("push", "wing", 0x3E8C94), ("confuse", "help", 0x9A4AA0), ("silence", "mute", 0x56608A),
        ("cards", "cards", 0x8A6238),

        // The race skills, in their peoples' colours.
        ("guard", "helmet", 0x2F62A6), ("volley", "bow", 0x2F62A6), ("renewal", "sun", 0xB8842A), ("dome", "shield", 0xB8842A),
        ("souls", "skull", 0x3E7E62), ("toll", "bell", 0x3E7E62), ("brand", "target", 0xA8341F), ("price", "horns", 0xA8341F),
        ("wingbeat", "wing", 0x6A4AB8), ("paper", "crane", 0x6A4AB8),
    ];

    /// <summary>A deck that is shared in the chat knows its skill's icon by another name.</summary>
    private static readonly Dictionary<string, string> SharedNames = new()
    {
        ["brand"] = "skill_mdgp", ["price"] = "skill_flpq", ["renewal"] = "skill_mnzs", ["guard"] = "skill_fshd",
        ["souls"] = "skill_lhcj", ["toll"] = "skill_wldj", ["volley"] = "skill_xkts", ["paper"] = "skill_xwkj",
        ["dome"] = "skill_fksz", ["wingbeat"] = "skill_zrwm",
    };

    public override string Name => "card-info";

    public override string Summary => "the icons of a card's numbers and skills, and each people's scroll for spells";

    public override void Make(AssetFolder assets)
    {
        var numbers = new Atlas(assets, "BuildOut/Sprite/CardsInfo", compact: true);
        foreach (var (name, glyph, material) in Properties)
            numbers.Add("detail_" + name, new Picture(40, 40).Solid(Glyphs.Named(glyph).Fit(20, 19, 32), material, 1.6f));

        var skills = new Atlas(assets, "BuildOut/Textures/SkillIcons", compact: true);
        // Several skills share a glyph and are told apart by the plaque's colour: "shield" is blue
        // and "dome" golden, though both show a shield.
        foreach (var (name, glyph, color) in Skills)
        {
            var icon = new Picture(96, 96, 1.25f)
                .Plaque(Shape.Circle(48, 47, 44), Material.Brass, Material.Enamel(Hex(color)))
                .Solid(Glyphs.Named(glyph).Fit(48, 46, 52), Material.Ivory);
            skills.Add(name, icon);
            // The same picture goes in under both names, so the two cannot drift apart. A key in
            // SharedNames takes effect only if it equals a name in Skills; otherwise it is never
            // looked up and its icon is not added.
            if (SharedNames.TryGetValue(name, out string? shared))
                skills.Add(shared, icon);
        }

        foreach (var people in Heraldry.All)
            assets.Write($"BuildOut/Textures/CardInfoScengBG/JuanZhou/juanz{people.Race}.jpg", Scroll(people).ToJpeg(82));
    }

    /// <summary>Paper mounted on the people's cloth, with a dark round window before which the spell floats.</summary>
    private static Picture Scroll(Heraldry people)
    {
        // Drawn from back to front: cloth, gold line, paper, window, light, and last the ring. The
        // cloth's area reaches 8 beyond the picture, which puts its embossed edge out of sight.
        // The rays extend to 230 but the window only to 160, so Inside must clip them or they
        // would cross the paper. The gold ring covers 157.5 to 164.5 and hides the window's edge.
        var picture = new Picture(400, 480, 1);
        var (paper, window) = (picture.Area(26, 4), Shape.Circle(200, 240, 160));
        picture.Emboss(picture.Area(-8), Material.Paint(people.Color.Darker(0.3f)))
            .Stroke(picture.Area(12), Material.Gold.Face, 2)
            .Solid(paper, Material.Parchment).InnerGlow(paper, Material.Parchment.Dark, 14)
            .Fill(window, people.Color.Darker(0.82f))
            .Inside(window, () => picture.Rays(200, 240, 230, 14, people.Color.Fade(0.55f))
                .Glow(Shape.Circle(200, 240, 70), people.Color.Fade(0.6f), 40))
            .Solid(Shape.Ring(200, 240, 161, 7), Material.Gold);
        // The corners mirror each other about the centre, as 400 - 64 is 336 and 480 - 68 is 412.
        // Each emblem's middle is about 219 from the centre, well clear of the ring.
        foreach (var (x, y) in new[] { (64, 68), (336, 68), (64, 412), (336, 412) })
            picture.Fill(people.Emblem(x, y, 40), people.Color.Darker(0.5f));
        return picture;
    }
}
