/*
 * Paints the particles, ground marks and signs of battle effects into one atlas. Make calls a
 * method for lights, one for solid matter and one for marks on the ground, then adds the interface
 * signs under their glyphs' names, so a new effect must not take one of those names. Thin lights
 * and marks go through Lit for a halo, while matter gets its form from greys that survive tinting.
 * Irregular outlines take their variation from Noise.Pick, keyed by the index of the point or
 * puff.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Battle;

/// <summary>
/// The pictures that battle effects are made of. They are white, to be tinted, and share one texture, so that a field full of
/// effects goes out in few calls. Whatever flies points to the right.
/// </summary>
public sealed class EffectWorkshop : Workshop
{
    /// <summary>
    /// The darkest grey of the shaded things; multiplied by a tint it becomes a darker tone of the
    /// same colour.
    /// </summary>
    private static readonly SKColor Shade = Hex(0x8C8C8C);

    /// <summary>Interface icons that also serve as signs over a unit.</summary>
    private static readonly string[] Signs =
        ["skull", "heart", "plus", "shield", "sword", "leaf", "crane", "wing", "sun", "star", "candle", "up", "down", "coin", "eye"];

    public override string Name => "effects";

    public override string Summary => "the particles and ground marks of battle effects";

    public override void Make(AssetFolder assets)
    {
        var atlas = new Atlas(assets, "BuildOut/Sprite/Effects", compact: true);
        AddLights(atlas);
        AddMatter(atlas);
        AddGroundMarks(atlas);
        foreach (string name in Signs)
        {
            // A sign of 23 in 32 leaves 4.5 on each side for the glow.
            var sign = Glyphs.Named(name).Fit(16, 16, 23);
            atlas.Add(name, new Picture(32, 32).Glow(sign, White.Fade(0.6f), 1.6f).Fill(sign, White));
        }
    }

    private static void AddLights(Atlas atlas)
    {
        // Of the 22 points, the even ones reach out to 22 and more or less beyond by their pick,
        // and the odd ones fall back to 8, which makes 11 uneven spikes.
        atlas.Add("flash", Lit(64, Polygon(Enumerable.Range(0, 22).Select(i =>
            Around(32, 32, i % 2 == 0 ? 22 + 8 * Noise.Pick(i) : 8, 360f * i / 22))), 1.5f)
            .Fill(Circle(32, 32, 24), Ink.Light(White)));
        atlas.Add("rays", new Picture(128, 128).Rays(64, 64, 64, 14, White).Fill(Circle(64, 64, 40), Ink.Light(White)));
        // The circle reaches x 58 and the oval cut from it x 51, so a crescent remains, 7 thick in
        // the middle and bulging to the right, the way it flies.
        atlas.Add("slash", Lit(64, Circle(30, 32, 28) - Oval(22, 32, 29, 31), 1.5f));
        atlas.Add("swirl", Lit(64, (Circle(32, 21, 18) - Circle(28, 23, 17)).Wheel(3, 32, 32), 1.2f));
        atlas.Add("bolt", Lit(64, Line("M3 32 L14 27 L20 37 L31 24 L37 38 L47 28 L52 35 L61 31 M31 24 L38 14 M37 38 L42 48", 2), 2));
        atlas.Add("flame", new Picture(48, 48)
            .Fill(Svg("M24 3 C27 13 38 19 38 31 A14 14 0 0 1 10 31 C10 25 13 21 16 17 C17 21 18 22 20 23 C19 15 20 9 24 3 Z"),
                Ink.Down(White.Fade(0.35f), White.Fade(0.85f), White), 1.3f));
        // The column is 24 wide in a picture of 48; the 12 on either side take up the blur, and
        // the top fades to nothing.
        atlas.Add("pillar", new Picture(48, 128)
            .Fill(Box(12, 4, 24, 112, 12), Ink.Down(White.Fade(0), White.Fade(0.4f), White), 4.5f));
        // The stops stay faint until the last, so the middle is nearly clear and the rim bright,
        // with one slanted highlight near the top left.
        atlas.Add("bubble", new Picture(64, 64)
            .Fill(Circle(32, 32, 30), Ink.Outward(White.Fade(0.04f), White.Fade(0.06f), White.Fade(0.12f), White.Fade(0.3f), White))
            .Fill(Oval(21, 16, 8, 3.5f).Rotate(-35, 21, 16), White.Fade(0.8f), 1.2f));
        atlas.Add("snowflake", Lit(32, Line("M16 16 V3 M16 9 L12 5.5 M16 9 L20 5.5", 1.5f).Wheel(6, 16, 16), 0.8f));
    }

    /// <summary>Shaded things that hide what is behind them: draw them with "Particles/Alpha Blended".</summary>
    private static void AddMatter(Atlas atlas)
    {
        atlas.Add("smoke", Smoke());
        // The dark silhouette goes down first and two lighter facets cover part of it; what stays
        // bare is the third, shaded face.
        atlas.Add("rock", new Picture(24, 24).Fill(Svg("M3 9 L10 2 L20 5 L22 15 L14 22 L4 19 Z"), Shade)
            .Fill(Svg("M3 9 L10 2 L20 5 L14 12 Z"), White).Fill(Svg("M3 9 L14 12 L14 22 L4 19 Z"), Hex(0xBEBEBE)));
        atlas.Add("shard", new Picture(32, 32).Fill(Svg("M1 17 L11 10 L31 16 L12 23 Z"), Hex(0xA8A8A8))
            .Fill(Svg("M1 17 L11 10 L31 16 Z"), White));
        atlas.Add("splinter", new Picture(24, 24).Fill(Svg("M1 11 L17 9 L23 12 L19 14 L3 15 L6 13 Z"), Ink.Down(White, Shade)));
        atlas.Add("feather", new Picture(32, 32).Fill(Svg("M5 16 Q17 5 31 15 Q19 25 5 16 Z"), Ink.Down(White, Hex(0xC8C8C8)))
            .Fill(Line("M1 16.5 Q14 15 27 15", 0.9f), Shade));
        atlas.Add("drop", new Picture(24, 24)
            .Fill(Svg("M2 12 Q10 10 16 6.5 A5.5 5.5 0 1 1 16 17.5 Q10 14 2 12 Z"), Ink.Down(White, Shade)));
        // Half a bone is drawn up to x 12 and mirrored there, so the halves meet in the middle
        // without a gap.
        atlas.Add("bone", new Picture(24, 24)
            .Fill((Line("M5 12 H12", 3.4f) + Circle(4.5f, 10, 2.6f) + Circle(4.5f, 14, 2.6f)).Mirrored(12), Ink.Down(White, Shade)));
        atlas.Add("arrow", new Picture(48, 12).Fill(Line("M4 6 H40", 1.6f), Hex(0xC8C8C8))
            .Fill(Svg("M47 6 L37 2 L39 6 L37 10 Z M1 2 H8 L12 6 L8 10 H1 L4 6 Z"), White));
    }

    /// <summary>Seen from above, for particles that lie flat.</summary>
    private static void AddGroundMarks(Atlas atlas)
    {
        // White without opacity, so that a gradient towards it changes the opacity alone and does
        // not darken on the way.
        var clear = White.Fade(0);
        // With ten evenly spaced stops the first five keep the middle empty to 4/9 of the radius.
        // The light peaks at 8/9, about 42 of 47.5, then drops to nothing at the edge, which gives
        // a sharp front and a soft trail.
        atlas.Add("shockwave", new Picture(96, 96).Fill(Circle(48, 48, 47.5f),
            Ink.Outward(clear, clear, clear, clear, clear, White.Fade(0.05f), White.Fade(0.14f), White.Fade(0.32f), White, clear)));
        atlas.Add("circle", Lit(128, Ring(64, 64, 60, 2.2f), 1.4f)
            .Fill(Circle(64, 64, 60), Ink.Outward(clear, clear, White.Fade(0.22f))));
        atlas.Add("runes", Lit(128, Ring(64, 64, 60, 1.8f) + Ring(64, 64, 45, 1.2f) + Runes()
            + Regular(64, 64, 44, 3).Stroke(1.1f) + Ring(64, 64, 21, 1.1f), 1.3f));
        atlas.Add("sunwheel", Lit(128, Ring(64, 64, 60, 1.8f) + Ring(64, 64, 26, 2) + Star(64, 64, 56, 34, 12).Stroke(1.4f), 1.3f));
        atlas.Add("cracks", Lit(96, Union(Enumerable.Range(0, 7).Select(Crack)), 1));
        // Thirty points 12 degrees apart close the circle, each with a radius of 21 plus its own
        // pick.
        atlas.Add("scorch", new Picture(64, 64).Fill(Polygon(Enumerable.Range(0, 30).Select(i =>
            Around(32, 32, 21 + 6 * Noise.Pick(i, 3), 12 * i))), White.Fade(0.9f), 2.2f));
    }

    /// <summary>
    /// The glow is made from the shape's outline and lies beneath the solid white shape, so the
    /// halo spreads outwards while the shape stays crisp.
    /// </summary>
    private static Picture Lit(float size, Shape shape, float halo) =>
        new Picture(size, size).Glow(shape.Stroke(halo), White.Fade(0.6f), halo).Fill(shape, White);

    private static Picture Smoke()
    {
        var picture = new Picture(64, 64);
        for (int i = 0; i < 9; i++)
        {
            // Puffs 0 to 6 form a ring, placed by turns on either side of 180 degrees: 180, 128.6,
            // 231.4, 77.2 and so on, as (i + 1) / 2 is whole-number division. Later puffs overlap
            // earlier ones, so the stacking looks alike on both sides. Puffs 7 and 8 lie 4 from
            // the centre and fill the hole.
            var centre = Around(32, 32, i < 7 ? 14 + 2 * Noise.Pick(i, 1) : 4, 180 + (i % 2 == 0 ? 1 : -1) * 51.4f * ((i + 1) / 2));
            picture.Fill(Circle(centre.X, centre.Y, 11.5f + 2 * Noise.Pick(i)), Ink.Down(White, Hex(0xB4B4B4)), 1.6f);
        }
        return picture;
    }

    private static Shape Runes()
    {
        // The strokes are centred on the origin, within 3 sideways and 4 up and down, so that Move
        // can place them by their middle.
        string[] runes =
        [
            "M0 -4 V4 M0 -4 L3 -1 L0 1", "M-3 4 L0 -4 L3 4", "M-2 -4 V4 M-2 -1 L3 -4 M-2 2 L3 -1", "M0 -4 L3 0 L0 4 L-3 0 Z",
            "M-3 -4 L3 4 M3 -4 L-3 4", "M0 4 V-4 M-3 -3 L0 0 L3 -3", "M2 -4 L-2 -1 L2 1 L-2 4",
        ];
        // Steps of 3 through 7 runes give 0, 3, 6, 2, 5, 1, 4 and thus use them all; a count
        // divisible by 3 would show just a third of them. Height 11.5 is 52.5 from the centre,
        // midway between the rings of 45 and 60, and 18 turns of 20 degrees close the circle.
        return Union(Enumerable.Range(0, 18)
            .Select(i => Line(runes[i * 3 % runes.Length], 1.3f).Move(64, 11.5f).Rotate(20 * i, 64, 64)));
    }

    /// <summary>One jagged line from the centre outwards, which thins to nothing.</summary>
    private static Shape Crack(int index)
    {
        const int bends = 6;
        // One edge point of the crack, with side -1 or 1. Both sides share the bend's pick, so
        // they jog together, and the half width shrinks from 1.9 at bend 0 to 0 at bend 6, where
        // they meet.
        SKPoint Side(int bend, int side) =>
            new(48 + 4 * Noise.Pick(index, bend) + side * 1.9f * (bends - bend) / bends, 48 - 7.2f * bend);
        var steps = Enumerable.Range(0, bends + 1).ToList();
        // Goes out along one side and back along the other, so the outline does not cross itself.
        // Seven cracks at 51.4 degrees fill the circle; key 9 lies outside the bends' 0 to 6,
        // which keeps the extra turn apart from their picks.
        return Polygon([.. steps.Select(bend => Side(bend, -1)), .. steps.Select(bend => Side(bends - bend, 1))])
            .Rotate(51.4f * index + 12 * Noise.Pick(index, 9), 48, 48);
    }
}
