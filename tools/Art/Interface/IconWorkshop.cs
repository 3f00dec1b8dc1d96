/*
 * Draws glyphs as icons into two atlases by way of Icon, so both get the same look. The first
 * takes every key of Glyphs.All under its own name, so a new glyph there becomes an icon without a
 * change here. The second takes only the pairs listed for tabs.
 */
using Arvenhold.Art.Painting;

namespace Arvenhold.Art.Interface;

/// <summary>Icons are ivory, so that a tint gives them any colour, and outlined, so that they read on any ground.</summary>
public sealed class IconWorkshop : Workshop
{
    /// <summary>
    /// Sprite name first, then the glyph to draw; names must differ, but glyphs may repeat, as
    /// "swords" does.
    /// </summary>
    private static readonly (string Name, string Glyph)[] TabIcons =
    [
        ("info_icon", "user"), ("card_icon", "cards"), ("report_icon", "swords"), ("Video_3", "play"), ("label_vedios", "eye"),
        ("label_comments", "chat"), ("friend_list", "friends"), ("friend_apply_list", "bell"), ("friend_make_list", "add_friend"),
        ("friend_black_list", "ban"), ("mail_system", "horn"), ("mail_adventure", "map"), ("mail_other", "mail"),
        ("kg_index", "flag"), ("kg_detail", "swords"), ("kg_award", "trophy"),
    ];

    public override string Name => "icons";

    public override string Summary => "the theme's icons, and those of tabs";

    public override void Make(AssetFolder assets)
    {
        var icons = new Atlas(assets, "BuildIn/Sprite/Icons");
        foreach (string glyph in Glyphs.All.Keys)
            icons.Add(glyph, Icon(glyph));

        var tabs = new Atlas(assets, "BuildOut/Sprite/RankList", compact: true);
        foreach (var (name, glyph) in TabIcons)
            tabs.Add(name, Icon(glyph));
    }

    /// <summary>
    /// Shrinking about (32, 30) leaves room for the line: a glyph's edge at y 0 comes to 1.2.
    /// </summary>
    private static Picture Icon(string glyph) =>
        new Picture(64, 64).Solid(Glyphs.Named(glyph).Scale(0.96f, 32, 30), Material.Ivory, 1.8f, line: 1.2f);
}
