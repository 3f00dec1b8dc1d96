/*
 * Fills three sprite atlases with the parts a card is put together from. Make opens the atlases;
 * MakeFronts paints what is fixed for a card, such as its frame, rarity stone, type and service
 * marks and number plates, and MakeStates paints what is laid over, under or beside it. The large
 * shapes come from CardFrames, so frame, halo, slot and silhouette share one outline. Sprites are
 * told apart by name alone, and several names are built from a loop index or a race, which makes
 * list order part of the result.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

public sealed class CardFrameWorkshop : Workshop
{
    public override string Name => "card-frames";

    public override string Summary => "card frames, backs, plates, stones and marks";

    public override void Make(AssetFolder assets)
    {
        MakeFronts(new Atlas(assets, "BuildOut/Sprite/CardBaseAtlas", compact: true));
        MakeStates(new Atlas(assets, "BuildOut/Sprite/CardUIAtlas", compact: true));

        var backs = new Atlas(assets, "BuildOut/Textures/ResIcon/Res_256", compact: true);
        backs.Add("CardBack_1", CardFrames.Back(Hex(0x2C4678), Material.Brass));
        backs.Add("CardBack_2", CardFrames.Back(Hex(0x8A2628), Material.Gold));
        backs.Add("CardBack_3", CardFrames.Back(Hex(0x1F6654), Material.Silver));
    }

    private static void MakeFronts(Atlas atlas)
    {
        foreach (var people in Heraldry.All)
            atlas.Add($"newcardbg_{people.Race}", CardFrames.Front(people));

        // Each rarity has its own cut, so that they can be told apart without their colours.
        Shape[] cuts = [Circle(16, 15, 8.5f), Regular(16, 15, 11, 4), Regular(16, 15.5f, 11, 5), Regular(16, 15, 11.5f, 6)];
        // The index goes into both the sprite name and the palette name, so a fifth cut would also
        // need a colour called rarity-4. The brass is the same cut grown by 2.6, which leaves an
        // even setting round the gem.
        foreach (var (rarity, cut) in cuts.Index())
            atlas.Add($"card_rare_{rarity}", new Picture(32, 32).Solid(cut.Grow(2.6f), Material.Brass, 1.5f)
                .Gem(cut, Named($"rarity-{rarity}")));

        // The numbers are written out because they have gaps: 1 and 5 get no mark, and 2 and 6
        // share the tower.
        foreach (var (type, glyph) in ((int, string)[])[(0, "crown"), (2, "tower"), (3, "magic"), (4, "horn"), (6, "tower")])
            atlas.Add($"card_type_{type}", Mark(glyph));
        // Here the number is the position in the list, bow being 0 and tower 4, so new services
        // belong at the end.
        foreach (var (service, glyph) in ((string[])["bow", "sword", "horse", "wing", "tower"]).Index())
            atlas.Add($"card_service_{service}", Mark(glyph));

        atlas.Add("card_cost", new Picture(56, 56).Solid(Circle(28, 27, 25), Material.Gold, 3, line: 1.3f)
            .Emboss(Circle(28, 27, 20), Material.Gold with { Face = Hex(0xF7CF68), Shine = 0.2f }, 2, Profile.Sunk));
        // The swords go first and the plaque hides their crossing. At scale 0.44 a blade's tip
        // lies 80 × 0.44 = 35 from the centre, so about 14 shows beyond the disc's radius of 21.
        atlas.Add("card_attack", new Picture(56, 56).With(p => Honours.CrossedSwords(p, 28, 28, 0.44f, Material.Brass))
            .Plaque(Circle(28, 28, 21), Material.Silver, Material.Enamel(Hex(0x9A5414)), 3));
        atlas.Add("card_life", new Picture(56, 56)
            .Plaque(Svg("M28 53 C-14 28 4 -6 28 10 C52 -6 70 28 28 53Z"), Material.Silver, Material.Enamel(Hex(0xB02C2C)), 3));
    }

    private static void MakeStates(Atlas atlas)
    {
        // The halo's picture is 224 by 304, the card's 192 by 272 plus 16 on each side; this shift
        // puts the body in its middle and leaves the glow room to fade.
        var halo = CardFrames.Body.Move(16, 16);
        // Growing by 1.3 takes in the outer half of the 2.6 outline that CardFrames.Front strokes
        // round the body, so the silhouette is as large as the painted card.
        atlas.Add("card_shape", new Picture(CardFrames.Width, CardFrames.Height).Fill(CardFrames.Body.Grow(1.3f), White));
        // The inside is erased to 2 within the edge, leaving a ring that does not veil a card
        // shown with it.
        atlas.Add("card_halo", new Picture(224, 304).Glow(halo.Grow(4), White, 4.5f).Erase(halo.Grow(-2)));
        atlas.Add("card_slot", new Picture(CardFrames.Width, CardFrames.Height).Well(CardFrames.Body, Night.Fade(0.6f), 5)
            .Fill(CardFrames.Body.Rim(2) + Star(96, 136, 34, 10, 4), Second.Fade(0.7f)));
        // Both end stops are fully transparent, so the band has no hard edge at either side.
        atlas.Add("card_sheen", new Picture(96, 16).Fill(Box(0, 0, 96, 16), Ink.Across(
            Own.Fade(0), Hex(0x9FE8FF).Fade(0.3f), White.Fade(0.85f), Hex(0xFFD0F0).Fade(0.3f),
            Lantern.Fade(0.45f), Lantern.Fade(0))));
        atlas.Add("card_piece", new Picture(128, 128, 1).With(Goods.Piece));
        atlas.Add("card_count", new Picture(72, 36).Plaque(Box(2, 1, 68, 32, 16), Material.Brass, Material.Paint(Sunk), 2.5f));
        atlas.Add("card_new", new Picture(88, 36)
            .Plaque(Svg("M2 2 H86 L78 17 L86 32 H2 L10 17Z"), Material.Gold, Material.Enamel(Hex(0xB5352E)), 2));
        atlas.Add("card_lock", new Picture(72, 72).Solid(Glyphs.Named("lock").Fit(36, 35, 62), Material.Brass, 4, line: 1.5f));
        // The colour is chosen by name here, while the smaller Label_blue1 in the next loop is a
        // shield glyph and not a variant of Label_blue.
        foreach (var (name, color) in ((string, SKColor)[])[("red", Bad), ("blue", Own)])
            atlas.Add($"Label_{name}", new Picture(56, 56)
                .Plaque(Regular(28, 27, 26, 6), Material.Brass, Material.Enamel(color.Deeper(0.7f)), 3));
        foreach (var (name, glyph) in ((string, string)[])[("Boss", "skull"), ("Label_blue1", "shield")])
            atlas.Add(name, new Picture(32, 32)
                .Solid(Glyphs.Named(glyph).Fit(16, 15, 26), Material.Ivory, 1.5f, line: 0.8f));
    }

    /// <summary>
    /// The shared look of type and service marks: the glyph is fitted to 24 inside a disc 39
    /// across, so glyphs of different proportions keep clear of the rim.
    /// </summary>
    private static Picture Mark(string glyph) => new Picture(44, 44)
        .Plaque(Circle(22, 21, 19.5f), Material.Brass, Material.Paint(Panel), 2.5f)
        .Solid(Glyphs.Named(glyph).Fit(22, 21, 24), Material.Ivory, 1, line: 0.5f);
}
