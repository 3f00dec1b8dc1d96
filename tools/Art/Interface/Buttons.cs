/*
 * Draws buttons, tabs and selection edges and adds them to the caller's atlas. AddTo supplies the
 * common set, while AddPairTo, AddDullTo and AddLeatherTo put keys under a screen's own names.
 * Key, Knob, ChosenEdge and Tab build the shapes, and for keys and knobs a Material gives the
 * colours, so one shape serves several kinds of button.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Interface;

/// <summary>Whatever is pressed.</summary>
internal static class Buttons
{
    private static readonly Material Main = new(Hex(0x80480F), Brass, Hex(0xFFE9A3)) { Shine = 0.5f, Fall = 0.5f };
    private static readonly Material Blue = new(Hex(0x162240), Second, Hex(0x7F9FD6)) { Shine = 0.25f, Fall = 0.42f };
    private static readonly Material Red = new(Hex(0x4E1212), Hex(0xB83C34), Hex(0xF58E78)) { Shine = 0.3f, Fall = 0.42f };
    private static readonly Material Green = new(Hex(0x123A20), Hex(0x3F8F52), Hex(0x9BE0A0)) { Shine = 0.3f, Fall = 0.42f };
    private static readonly Material Leather = new(Hex(0x140C08), Hex(0x33231A), Hex(0x6E5444)) { Shine = 0.2f, Fall = 0.42f };
    private static readonly Material Steel = Material.Metal(Hex(0x1A2338), Hex(0x7286AD), Hex(0xD3DFF5));

    public static void AddTo(Atlas atlas)
    {
        // The keys share one shape and so the same four border numbers, here and in the methods
        // below; check them if Key's corners, of radius 10, change.
        atlas.Add("button", Key(Main, Material.Gold), 24, 20, 24, 24);
        atlas.Add("button_second", Key(Blue, Steel), 24, 20, 24, 24);
        atlas.Add("button_danger", Key(Red, Material.Bronze), 24, 20, 24, 24);
        atlas.Add("button_good", Key(Green, Material.Brass), 24, 20, 24, 24);
        atlas.Add("button_round", Knob(Blue));
        atlas.Add("button_round_main", Knob(Main));
        atlas.Add("button_round_danger", Knob(Red));
        // This edge and the round one leave 10 pixels outside their outline, which gives the glow
        // room to spread.
        atlas.Add("chosen", ChosenEdge(Box(10, 10, 60, 60, 11), 80), 32);
        atlas.Add("chosen_round", ChosenEdge(Circle(56, 56, 46), 112));
        atlas.Add("tab", Tab(chosen: false), 20);
        atlas.Add("tab_chosen", Tab(chosen: true), 20);
    }

    /// <summary>The main button under names of a screen's own: lit, and dull for when it is barred.</summary>
    public static void AddPairTo(Atlas atlas, string lit, string dull)
    {
        atlas.Add(lit, Key(Main, Material.Gold), 24, 20, 24, 24);
        AddDullTo(atlas, dull);
    }

    public static void AddDullTo(Atlas atlas, string name) =>
        atlas.Add(name, Key(Material.Paint(Hex(0x3A4356)), Material.Iron), 24, 20, 24, 24);

    /// <summary>Dark, for a pale brown label.</summary>
    public static void AddLeatherTo(Atlas atlas, string name) => atlas.Add(name, Key(Leather, Material.Brass), 24, 20, 24, 24);

    /// <summary>
    /// Layers run from the outside in: silhouette, rim, face and a pale gloss on the upper half.
    /// The raised rim ends at 67 of the 72 pixels, so the layers under it can show below as the
    /// key's thickness, and the face sits 3.5 inside it on each side.
    /// </summary>
    private static Picture Key(Material face, Material rim)
    {
        var p = new Picture(200, 72);
        var top = Box(4.5f, 4.5f, 191, 59, 7);
        return p.Fill(p.Area(0, 11), Outline).Fill(p.Area(1, 10), rim.At(0.1f))
            .Emboss(Box(1, 1, 198, 66, 10), rim, 2)
            .Stroke(top, face.Dark.Darker(0.3f), 1.6f).Emboss(top, face, 3)
            .Fill(Box(7, 7, 186, 26, 5), Ink.Down(White.Fade(0.14f), White.Fade(0.03f)));
    }

    /// <summary>
    /// The brass stays visible as a ring 7 wide, from radius 44.5 to 37.5; the centre lies 1.5
    /// above the picture's middle, leaving more room below than above.
    /// </summary>
    private static Picture Knob(Material face) => new Picture(96, 96)
        .Solid(Circle(48, 46.5f, 44.5f), Material.Brass, 3.5f)
        .Stroke(Circle(48, 46.5f, 37.5f), Outline, 2).Emboss(Circle(48, 46.5f, 37.5f), face, 5)
        .Fill(Oval(48, 29, 26, 16), Ink.Down(White.Fade(0.16f), White.Fade(0)));

    /// <summary>
    /// Strokes the outline without filling it, so that whatever lies beneath stays visible; the
    /// wider glow goes down before the gold line.
    /// </summary>
    private static Picture ChosenEdge(Shape outline, float size) => new Picture(size, size)
        .Glow(outline.Stroke(6), Hex(0xFFC04A).Fade(0.85f), 3.2f)
        .Emboss(outline.Stroke(3.5f), Material.Gold with { Face = Hex(0xFFD36B) }, 1.7f);

    private static Picture Tab(bool chosen)
    {
        var p = new Picture(200, 72);
        var face = chosen ? Blue : new Material(Night, Hex(0x1E2A42), Hex(0x44587F));
        p.Fill(p.Area(0, 11), Outline).Emboss(p.Area(1, 10), face, 2.5f);
        if (!chosen)
            return p;
        // The light is centred just below the picture, so it wells up from the foot to about y 30;
        // Inside clips it to the tab, which the 240-wide oval would overrun.
        return p.Inside(p.Area(1, 10), () => p.Fill(Oval(100, 74, 120, 44), Ink.Light(Lantern.Fade(0.45f))))
            .Stroke(p.Area(4, 7), Outline.Fade(0.7f), 1.2f).Emboss(p.Area(1, 10).Rim(3), Material.Gold, 1.5f);
    }
}
