using Arvenhold.Art.Painting;

namespace Arvenhold.Art.Interface;

/// <summary>Icons are ivory, so that a tint gives them any colour, and outlined, so that they read on any ground.</summary>
public sealed class IconWorkshop : Workshop
{
    public override string Name => "icons";

    public override string Summary => "the theme's icons";

    public override void Make(AssetFolder assets)
    {
        using var atlas = new Atlas(assets, "BuildIn/Sprite/Icons");
        foreach (var (name, glyph) in Glyphs.All)
            atlas.Add(name, new Picture(64, 64).Solid(glyph().Scale(0.96f, 32, 30), Material.Ivory, 1.8f, line: 1.2f));
    }
}
