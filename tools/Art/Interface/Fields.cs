/*
 * Draws the controls that hold a value, with their marks, into the atlas it is given. AddTo pairs
 * each sprite name with its picture and, for sprites that stretch, the borders that must keep
 * their size. Socket paints the recess shared by the input, the checkbox, the radio button and,
 * through Switch, both states of the switch.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Interface;

/// <summary>Controls that hold or show a value, and small marks.</summary>
internal static class Fields
{
    /// <summary>
    /// Pure greys and white, so that a tint alone decides the hue of the fill and the tag.
    /// </summary>
    private static readonly Material Tintable = new(Hex(0x666666), Hex(0xD8D8D8), White) { Shine = 0.4f, Fall = 0.6f };

    public static void AddTo(Atlas atlas)
    {
        atlas.Add("input", Socket(64, 64, 10), 18);
        atlas.Add("checkbox", Socket(48, 48, 9));
        atlas.Add("checkmark", new Picture(48, 48).Solid(Line("M11 25 L20 35 L38 12", 7), Material.Gold, 3.5f));
        atlas.Add("radio", Socket(48, 48, 24));
        atlas.Add("radio_mark", new Picture(48, 48).Rivet(24, 24, 12, Material.Gold));
        atlas.Add("switch_off", Switch(on: false));
        atlas.Add("switch_on", Switch(on: true));
        atlas.Add("knob", new Picture(48, 48).Solid(Circle(24, 23, 21), Material.Brass, 5)
            .Emboss(Circle(24, 23, 11), Material.Gold, 5, Profile.Sunk));
        atlas.Add("track", Socket(48, 24, 12), 12, 11, 12, 11);
        // The corner of 9 is half the height, so both ends are half circles. Borders of 9 keep
        // them whole and leave 22 units between them to stretch.
        atlas.Add("fill", new Picture(40, 18).Emboss(Box(0, 0, 40, 18, 9), Tintable, 3), 9, 0, 9, 0);
        atlas.Add("scroll_track", new Picture(12, 32).Well(Box(0, 0, 12, 32, 6), Night.Fade(0.6f), 1.5f), 5, 8, 5, 8);
        atlas.Add("scroll_handle", new Picture(12, 40)
            .Emboss(Box(1, 1, 10, 38, 5), Material.Brass with { Fall = 0.1f }, 3), 5, 8, 5, 8);
        atlas.Add("dropdown_arrow", new Picture(32, 32).Solid(Svg("M6 10 H26 L16 23Z").Grow(1), Material.Brass, 3));
        atlas.Add("badge", new Picture(38, 36)
            .Plaque(Box(1, 1, 36, 33, 16.5f), Material.Ivory, Material.Enamel(Bad), 2), 18, 0, 18, 0);
        atlas.Add("red_dot", new Picture(28, 28).Solid(Circle(14, 13, 11), Material.Ivory, 1)
            .Emboss(Circle(14, 13, 9.4f), Material.Enamel(Bad), 8));
        atlas.Add("tag", new Picture(64, 36).Solid(Box(1, 1, 62, 32, 7), Tintable with { Fall = 0.3f }, 2), 12);
        atlas.Add("dot", new Picture(24, 24).Plaque(Regular(12, 11.5f, 9, 4), Material.Iron, Material.Paint(Sunk), 1.6f));
        atlas.Add("dot_chosen", new Picture(24, 24).Solid(Regular(12, 11.5f, 10, 4), Material.Gold, 8, Profile.Chisel));
        atlas.Add("star", new Picture(96, 96).Solid(Star(48, 50, 45, 22).Grow(1), Material.Gold, 24, Profile.Chisel, 1.6f));
        atlas.Add("star_empty", new Picture(96, 96)
            .Plaque(Star(48, 50, 45, 22).Grow(1), Material.Iron, Material.Paint(Sunk), 3.5f));
        atlas.Add("spinner", Spinner());
    }

    /// <summary>
    /// Area takes an inset and a corner radius, and the radius shrinks by as much as the inset
    /// grows, which keeps the edges parallel. A corner below 2 would give the well a negative
    /// radius. A corner of half the side, as for the radio button, makes a circle.
    /// </summary>
    private static Picture Socket(float width, float height, float corner)
    {
        var p = new Picture(width, height);
        return p.Fill(p.Area(0, corner), Outline).Well(p.Area(2, corner - 2), Hex(0x111928))
            .Fill(p.Area(0.8f, corner - 0.8f).Rim(1.6f), Ink.Down(Hex(0x3A4A6B), Hex(0x6A7FA8)));
    }

    /// <summary>
    /// The knob's centre is 26 from the left end when off and 78, which is 104 less 26, when on.
    /// The coloured well goes in before the knob, or it would cover it.
    /// </summary>
    private static Picture Switch(bool on)
    {
        var p = Socket(104, 52, 26);
        if (on)
            p.Well(p.Area(2.6f, 23.4f), Ink.Down(Good.Darker(0.4f), Good));
        return p.Solid(Circle(on ? 78 : 26, 25.5f, 20.5f), on ? Material.Gold : Material.Iron, 6);
    }

    private static Picture Spinner()
    {
        var p = new Picture(96, 96);
        var spoke = Svg("M48 3 L54 14 L48 29 L42 14Z");
        // Spokes stand 30 degrees apart, and the last, turned by 360, is back at the top. Opacity
        // climbs evenly from 0.12 to 1 while the lightening grows with the square of i, up to
        // about 0.6, so the brightness gathers in the last few spokes.
        for (int i = 0; i < 12; i++)
            p.Fill(spoke.Rotate(i * 30 + 30, 48, 48), Brass.Lighter(i * i / 200f).Fade(0.12f + i * 0.08f));
        return p;
    }
}
