/*
 * Builds icons by adding, cutting and intersecting simple shapes in a square of 64 units, with its
 * centre at (32, 32) and y running downwards. Named looks up a factory in All and runs it, so an
 * outline is built when it is asked for; Heraldry gets its emblems this way. Parts that several
 * icons need, such as Bust or Sword, are properties that build their shape anew at each read. Over
 * clears 3 units around the front part, so that two parts stay distinct in a single colour.
 */
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Painting;

/// <summary>The outlines of the icons, in a field of 64. They also serve as emblems on shields, medals and banners.</summary>
public static class Glyphs
{
    /// <summary>
    /// Stroke widths in field units. Heavy signs are set relative to Pen, such as the chevrons at 8
    /// and the plus at 10, so a change to it moves them together. Strokes with a literal width,
    /// such as the 5 in the clock's neighbours "sound" and "share", do not follow.
    /// </summary>
    private const float Pen = 7, Fine = 3.6f;

    /// <summary>
    /// The name must match a key exactly, including case: "Tower" or an unknown name throws
    /// KeyNotFoundException. A Heraldry with a wrong glyph therefore fails only when its emblem is
    /// drawn.
    /// </summary>
    public static Shape Named(string name) => All[name]();

    /// <summary>
    /// Points right, and the other three directions are derived from it. FlipX(32) takes the tip
    /// from x = 44 to 20; a turn by -90 about the centre takes it from (44, 32) to (32, 20), which
    /// is up, because y runs downwards. Editing these points changes all four icons.
    /// </summary>
    private static Shape Chevron => Line("M25 13 L44 32 L25 51", Pen + 1);
    /// <summary>
    /// The solid ground of "info", "help", "coin" and "smile", whose signs are cut out of it. It
    /// reaches from 7 to 57, and a sign has to stay inside that to keep a closed rim.
    /// </summary>
    private static Shape Disc => Circle(32, 32, 25);
    /// <summary>
    /// Both halves are written out, so a point moved on one side needs its partner at 64 - x: 54
    /// goes with 10, and 56 with 8. The "shield" icon reads this twice, once for the body and once
    /// shrunk by 5 to cut a groove that follows the edge.
    /// </summary>
    private static Shape Shield => Svg("M32 6 Q42 13 54 13 Q56 44 32 59 Q8 44 10 13 Q22 13 32 6Z");
    /// <summary>
    /// Head and shoulders do not touch. The head ends at y = 32 and the collar dips to 37 in the
    /// middle, as its curve runs from 35 towards a control point at 39 and back. That gap of 5
    /// separates them without a second colour, and it shrinks along with the figure in "friends".
    /// </summary>
    private static Shape Bust => Circle(32, 20, 12) + Svg("M10 56 Q10 36 26 35 Q32 39 38 35 Q54 36 54 56Z");
    /// <summary>
    /// Upright, with its middle at about (32.5, 31), so that turns about (32, 32) leave it nearly
    /// in place. In "cards" the front copy is turned by 12 and moved by (8, 2), which brings its
    /// middle close to (40, 33), where the star is cut. Move or turn that copy and the star has to
    /// follow.
    /// </summary>
    private static Shape Card => Box(18, 10, 29, 42, 4);
    /// <summary>
    /// Grown by 1.5, it ends at x = 32.5. The right half stays free for the waves of "sound", which
    /// start at 40, and for the cross of "mute", which starts at 42.
    /// </summary>
    private static Shape Speaker => Svg("M8 25 H18 L31 13 V51 L18 39 H8Z").Grow(1.5f);
    /// <summary>
    /// The control points at y = -2 and 66 lie outside the field, but a curve passes only halfway
    /// to its control point: the lids reach 15 and 49. Cutting a ring instead of a disc leaves the
    /// pupil standing.
    /// </summary>
    private static Shape Eye => Svg("M4 32 Q32 -2 60 32 Q32 66 4 32Z") - Ring(32, 32, 9.5f, 5);
    /// <summary>
    /// The keyhole is a round hole that runs into a slot. It is cut here, before the shackle is
    /// added, so it touches only the body. The body starts at y = 28 and both shackles come down to
    /// 29, which joins them; raise its top edge or lower it together with them.
    /// </summary>
    private static Shape LockBody => Box(12, 28, 40, 29, 5) - Circle(32, 39, 4.5f) - Box(30, 40, 4, 10, 2);
    /// <summary>
    /// Drawn upright and longer than the field, from y = -3 to 64.4, because the icons use it
    /// turned by 45 degrees, where the diagonal has room: the tip then lands near (56.7, 7.3). Used
    /// unturned, it would stick out. The groove is cut from the blade before the hilt is added. The
    /// guard, 5 thick around y = 44, starts at 41.5 and so overlaps the blade, which ends at 42.
    /// </summary>
    private static Shape Sword =>
        (Svg("M32 -3 L37.5 5 V42 H26.5 V5Z") - Line("M32 9 V38", 1.6f)) + Line("M22 44 H42", 5) + Box(29.5f, 44, 5, 14)
            + Circle(32, 60, 4.4f);

    /// <summary>One shape in front of another, with a gap between them.</summary>
    private static Shape Over(Shape front, Shape back) => back - front.Grow(3) + front;

    /// <summary>
    /// Operators work from left to right, so a part added after a cut is left whole: "calendar"
    /// cuts its page out and then puts the tick into the hole. Brackets limit a cut to one part, as
    /// with the window in "shop". They are also needed around &amp;, which binds more loosely than
    /// + and -: without them "potion" would keep only the band from y = 20 to 38. Mirrored(32)
    /// keeps the original beside its reflection, so "more" gets dots at 14 and 50. A key entered
    /// twice silently replaces the earlier icon.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Shape>> All { get; } = new Dictionary<string, Func<Shape>>
    {
        ["close"] = () => Line("M16 16 L48 48 M48 16 L16 48", Pen + 2),
        ["back"] = () => Svg("M7 28 L27 10 V21 Q56 21 56 53 Q47 35 27 36 V46Z").Grow(1),
        ["right"] = () => Chevron,
        ["left"] = () => Chevron.FlipX(32),
        ["up"] = () => Chevron.Rotate(-90, 32, 32),
        ["down"] = () => Chevron.Rotate(90, 32, 32),
        ["arrow"] = () => Svg("M9 26 H33 V13 L56 32 L33 51 V38 H9Z").Grow(1),
        ["plus"] = () => Line("M32 13 V51 M13 32 H51", Pen + 3),
        ["minus"] = () => Line("M13 32 H51", Pen + 3),
        ["check"] = () => Line("M12 34 L26 48 L52 17", Pen + 2),
        ["menu"] = () => Line("M13 17 H51 M13 32 H51 M13 47 H51", Pen),
        ["more"] = () => Circle(14, 32, 6).Mirrored(32) + Circle(32, 32, 6),
        ["lock"] = () => Line("M21 29 V21 A11 11 0 0 1 43 21 V29", 6) + LockBody,
        ["unlock"] = () => Line("M21 29 V18 A11 11 0 0 1 42.5 15", 6) + LockBody,
        ["settings"] = () => Svg("M27.5 6 H36.5 L39 18 H25Z").Wheel(8, 32, 32) + Circle(32, 32, 19) - Circle(32, 32, 8.5f),
        ["mail"] = () => Box(6, 13, 52, 38, 5) - Line("M6 16 L32 36 L58 16", Fine),
        ["chat"] = () => Box(6, 10, 52, 36, 11) + Svg("M17 44 L14 58 L33 44Z")
            - Circle(20, 28, 3.6f).Mirrored(32) - Circle(32, 28, 3.6f),
        ["user"] = () => Bust,
        ["friends"] = () => Over(Bust.Fit(24, 35, 42), Bust.Fit(43, 29, 37)),
        ["add_friend"] = () => Over(Line("M49 34 V54 M39 44 H59", 6), Bust.Move(-6, 0)),
        ["shop"] = () =>
            Svg("M13 9 H51 L58 24 A6.5 6.5 0 0 1 45 24 A6.5 6.5 0 0 1 32 24 A6.5 6.5 0 0 1 19 24 A6.5 6.5 0 0 1 6 24Z")
            + (Box(11, 34, 42, 22, 2) - Box(17, 39, 11, 20, 2) - Box(34, 39, 13, 9, 2)),
        ["cards"] = () => Over(Card.Rotate(12, 32, 32).Move(8, 2), Card.Rotate(-14, 32, 32).Move(-9, 0))
            - Star(40, 33, 11, 4.5f, 4).Rotate(12, 40, 33),
        ["decks"] = () => Svg("M32 8 L57 21 L32 34 L7 21Z").Grow(1) + Line("M8 33 L32 45 L56 33 M8 44 L32 56 L56 44", 4.6f),
        ["book"] = () => (Svg("M30 17 Q20 9 6 12 V49 Q20 47 30 55Z") - Line("M12 21 Q19 21 24 24 M12 30 Q19 30 24 33", 2.6f))
            .Mirrored(32),
        ["trophy"] = () => Svg("M17 8 H47 V22 Q47 36 36 39 V47 L45 51 V57 H19 V51 L28 47 V39 Q17 36 17 22Z")
            + Line("M18 14 H8 Q7 30 22 32", 4).Mirrored(32) - Star(32, 22, 8, 3.5f),
        ["ranking"] = () => Box(24, 28, 16, 28, 2) + Box(6, 37, 15, 19, 2) + Box(43, 43, 15, 13, 2) + Star(32, 15, 11, 5),
        ["missions"] = () => Box(12, 7, 40, 50, 5)
            - Line("M18 20 l3 3 l6 -7 M33 20 H45 M18 33 l3 3 l6 -7 M33 33 H45 M19 46 H45", 3.2f),
        ["gift"] = () => Box(8, 21, 48, 11, 2) + Box(12, 35, 40, 22, 2) - Box(29.5f, 20, 5, 40)
            + Line("M32 19 C24 2 10 14 24 19Z", 4).Mirrored(32),
        ["calendar"] = () => Over(Line("M21 8 V16 M43 8 V16", 5), Box(8, 12, 48, 44, 5)) - Box(13, 26, 38, 25, 2)
            + Line("M23 38 l6 6 l12 -12", 5),
        ["globe"] = () => Ring(32, 32, 23, 5) + Oval(32, 32, 10.5f, 22.5f).Stroke(Fine) + Line("M12 24 H52 M12 40 H52", Fine),
        ["dice"] = () => (Box(11, 11, 42, 42, 8) - Circle(22, 22, 4.2f).Wheel(4, 32, 32) - Circle(32, 32, 4.2f))
            .Rotate(12, 32, 32),
        ["key"] = () => (Ring(32, 13, 9.5f, 7) + Line("M32 24 V59 M32 57 H42 M32 47 H40", 6.5f)).Rotate(45, 32, 32),
        ["eye"] = () => Eye,
        ["eye_off"] = () => Over(Line("M13 53 L51 11", 5), Eye),
        ["sound"] = () => Speaker + Line("M40 24 Q46 32 40 40 M48 16 Q61 32 48 48", 5),
        ["mute"] = () => Speaker + Line("M42 25 L56 39 M56 25 L42 39", 5),
        ["music"] = () => Oval(17, 48, 9, 7.5f) + Oval(45, 43, 9, 7.5f) + Svg("M21 13 L54 7 V43 H49 V19 L26 23 V48 H21Z"),
        ["microphone"] = () => Box(23, 6, 18, 32, 9) + Line("M16 29 A16 16 0 0 0 48 29 M32 46 V56 M23 56 H41", 4.5f),
        ["info"] = () => Disc - Circle(32, 19, 4.2f) - Line("M32 30 V46", Pen),
        ["help"] = () => Disc - Line("M23.5 25 C24 13 42 14 40.5 25 C40 31 32 30 32 37", 5.6f) - Circle(32, 46.5f, 3.6f),
        ["warning"] = () => Svg("M32 11 L56 52 H8Z").Grow(3.5f) - Line("M32 23 V37", 6) - Circle(32, 46, 3.5f),
        ["ban"] = () => Ring(32, 32, 22, Pen) + Line("M17 17 L47 47", Pen),
        ["sword"] = () => Sword.Rotate(45, 32, 32),
        ["swords"] = () => Over(Sword.Rotate(45, 32, 32), Sword.Rotate(-45, 32, 32)),
        ["shield"] = () => Shield - Shield.Grow(-5).Rim(2.4f),
        ["heart"] = () => Svg("M32 56 C-8 30 10 -2 32 19 C54 -2 72 30 32 56Z"),
        ["star"] = () => Star(32, 34, 26, 12).Grow(1.5f),
        ["map"] = () => Svg("M6 15 L21 9 V49 L6 55Z M24.5 9 L39.5 15 V55 L24.5 49Z M43 15 L58 9 V49 L43 55Z"),
        ["pin"] = () => Svg("M32 59 Q13 36 13 25 A19 19 0 0 1 51 25 Q51 36 32 59Z") - Circle(32, 25, 7.5f),
        ["hourglass"] = () => Line("M15 9 H49 M15 55 H49", 5.5f) + Line("M20 10 Q19 25 29 32 Q19 39 20 54", Fine).Mirrored(32)
            + Svg("M25 20 H39 L32 30Z M32 40 L42 53 H22Z"),
        ["clock"] = () => Ring(32, 32, 22.5f, 6) + Line("M32 19 V33 L41 39", 5.5f),
        ["crown"] = () => Svg("M12 45 L7 19 L21 31 L32 12 L43 31 L57 19 L52 45Z") + Box(12, 48, 40, 7, 2)
            + Circle(8, 18, 4).Mirrored(32) + Circle(32, 12, 4.4f),
        ["exit"] = () => Line("M33 10 H12 V54 H33", 6) + Svg("M24 27 H40 V17 L58 32 L40 47 V37 H24Z"),
        ["home"] = () => Svg("M32 7 L59 32 H51 V56 H38 V40 H26 V56 H13 V32 H5Z"),
        ["search"] = () => Ring(27, 27, 16, 6.5f) + Line("M40 40 L53 53", 9),
        ["filter"] = () => Svg("M9 11 H55 L37 33 V54 L27 48 V33Z").Grow(1.5f),
        ["sort"] = () => Line("M20 12 V52 M10 42 L20 52 L30 42 M44 52 V12 M34 22 L44 12 L54 22", 6),
        ["edit"] = () => (Svg("M25 13 H39 V49 L32 63 L25 49Z") + Box(25, 1, 14, 9, 3)).Rotate(45, 32, 32),
        ["trash"] = () => Svg("M14 22 H50 L47 57 H17Z") - Line("M26 29 V49 M38 29 V49", Fine) + Line("M12 16 H52", 5)
            + Box(25, 7, 14, 8, 3),
        ["copy"] = () => Over(Box(22, 20, 32, 37, 4), Box(10, 7, 32, 37, 4)),
        ["share"] = () => Circle(46, 14, 8.5f) + Circle(46, 50, 8.5f) + Circle(16, 32, 8.5f) + Line("M46 14 L16 32 L46 50", 5),
        ["refresh"] = () => (Line("M12 28 A20 20 0 0 1 46 18", 6.5f) + Svg("M56 9 V28 H37Z")).Wheel(2, 32, 32),
        ["send"] = () => Svg("M5 29 L58 8 L47 55 L31 44 L24 54 L21 37Z") - Line("M24 40 L46 19", 2.6f),
        ["play"] = () => Svg("M20 13 L52 32 L20 51Z").Grow(3),
        ["pause"] = () => Box(15, 11, 12, 42, 3).Mirrored(32),
        ["fast"] = () => Svg("M9 17 L31 32 L9 47Z M34 17 L56 32 L34 47Z").Grow(2),
        ["skip"] = () => Svg("M13 15 L40 32 L13 49Z").Grow(2) + Box(44, 12, 9, 40, 3),
        ["flag"] = () => Line("M13 8 V57", 5) + Svg("M18 11 Q28 6 37 11 T56 11 L50 24 L56 36 Q46 41 37 36 T18 36Z"),
        ["tower"] = () => Svg("M13 7 H21 V13 H28 V7 H36 V13 H43 V7 H51 V21 L45 26 L49 57 H15 L19 26 L13 21Z")
            - Box(26.5f, 40, 11, 24, 5.5f) - Box(30, 24, 4, 9, 2),
        ["helmet"] = () =>
            Svg("M32 5 Q53 12 53 32 V50 L38 59 V37 L47 33 V27 L35 30 V44 H29 V30 L17 27 V33 L26 37 V59 L11 50 V32 Q11 12 32 5Z"),
        ["bow"] = () => (Line("M3 38 Q10 36 14 30 Q32 8 50 30 Q54 36 61 38", 5.5f) + Line("M7 38 L32 48 L57 38", 2)
            + Line("M32 8 V58", Fine) + Svg("M32 -3 L39 11 H25Z")).Rotate(45, 32, 32),
        ["horse"] = () => Svg("M17 57 Q16 44 30 33 Q24 32 17 39 L8 33 L21 15 L22 5 L30 11 Q58 14 52 57Z") - Circle(25, 21, 2.4f),
        ["wing"] = () => Svg("M9 54 Q2 22 59 8 Q57 20 44 24 L53 25 Q49 35 36 36 L44 39 Q38 47 27 45 L31 50 Q18 50 9 54Z"),
        ["boot"] = () => Svg("M15 8 H39 L37 33 Q44 40 54 43 Q58 47 57 55 H30 L25 52 V55 H13 L17 34Z") - Line("M14 17 H40", 2.6f),
        ["target"] = () => Ring(32, 32, 18, 5.5f) + Circle(32, 32, 6) + Line("M32 6 V16", 5).Wheel(4, 32, 32),
        ["bolt"] = () => Svg("M38 5 L13 36 H29 L25 59 L51 26 H34Z").Grow(1),
        ["flame"] = () => Svg("M31 4 Q44 15 42 29 Q47 27 48 20 C62 44 46 59 32 59 C14 59 4 42 19 23 Q20 30 24 31 Q21 16 31 4Z")
            - Svg("M32 36 C44 48 38 54 32 54 C26 54 21 48 32 36Z"),
        ["skull"] = () => Oval(32, 27, 23, 21) + Box(19, 38, 26, 19, 4) - Oval(22.5f, 30, 6, 6.6f).Mirrored(32)
            - Svg("M32 37 L36 44 H28Z") - Line("M27.5 51 V58 M36.5 51 V58", 2.4f),
        ["potion"] = () => Circle(32, 40, 18) + Box(26, 12, 12, 16) + Box(22, 6, 20, 7, 3)
            - (Circle(32, 40, 13) & Box(0, 20, 64, 18)),
        ["magic"] = () => Star(27, 35, 24, 7.5f, 4) + Star(49, 15, 11, 3.5f, 4) + Star(50, 50, 8, 2.6f, 4),
        ["hammer"] = () => (Box(14, 4, 36, 18, 3) + Line("M32 28 V60", 7.5f)).Rotate(40, 32, 32),
        ["piece"] = () => Box(10, 19, 36, 36, 3) + Circle(28, 14, 7.5f) + Circle(51, 37, 7.5f) - Circle(14, 37, 6.5f)
            - Circle(28, 51, 6.5f),
        ["chest"] = () => Over(Box(27, 25, 10, 14, 3), Svg("M7 29 Q7 11 19 11 H45 Q57 11 57 29Z") + Box(7, 32, 50, 22, 2)),
        ["coin"] = () => Disc - Ring(32, 32, 19, 2.4f) - Star(32, 32, 13, 5, 4),
        ["gem"] = () => Svg("M18 11 H46 L59 26 L32 57 L5 26Z") - Line("M5 26 H59 M27 11 L21 26 L32 55 L43 26 L37 11", 2.2f),
        ["medal"] = () => Over(Circle(32, 41, 17), Svg("M12 6 H26 L36 28 H24Z").Mirrored(32)) - Star(32, 41.5f, 10.5f, 4.6f),
        ["bell"] = () => Svg("M32 7 Q48 9 48 28 Q48 40 55 47 H9 Q16 40 16 28 Q16 9 32 7Z") + Svg("M25 50 A7 7 0 0 0 39 50Z"),
        ["horn"] = () => Svg("M7 25 H20 Q36 23 49 10 V52 Q36 39 26 38 L29 54 H20 L16 37 H7Z") + Line("M55 25 V37", 5),
        ["smile"] = () => Disc - Oval(23, 26, 3.4f, 4.6f).Mirrored(32) - Line("M20 38 Q32 52 44 38", 4),
        ["thumb"] = () => Box(7, 28, 10, 27, 2) + Svg("M21 29 Q30 20 31 7 Q43 7 39 25 H52 Q58 26 57 33 L53 50 Q52 55 46 55 H21Z"),
        ["signal"] = () => Box(7, 42, 10, 13, 2) + Box(20.5f, 32, 10, 23, 2) + Box(34, 21, 10, 34, 2) + Box(47.5f, 9, 10, 46, 2),
        ["camera"] = () => Box(6, 17, 52, 36, 6) + Svg("M20 18 L25 10 H39 L44 18Z") - Ring(32, 35, 10, 4),
        ["phone"] = () => Box(17, 5, 30, 54, 6) - Box(21, 11, 22, 36, 1) - Circle(32, 53, 2.4f),
        ["screen"] = () => Box(6, 10, 52, 36, 4) - Box(11, 15, 42, 26, 1) + Line("M32 47 V54 M21 54 H43", 5),
        ["download"] = () => Svg("M26 7 H38 V24 H49 L32 43 L15 24 H26Z") + Line("M10 43 V54 H54 V43", 6),
        ["sun"] = () => Circle(32, 32, 13) + Svg("M32 2 L37 16 H27Z").Wheel(10, 32, 32),
        ["candle"] = () => Svg("M32 3 C44 17 38 23 32 23 C26 23 20 17 32 3Z") + Line("M15 56 H49", 5.5f)
            + (Box(23, 26, 18, 28, 2) - Line("M23 33 Q28 33 28 39 Q32 43 34 35 Q37 32 41 34", 2)),
        ["horns"] = () => Svg("M32.5 25 L22 24 Q14 19 17 4 Q0 18 12 34 L17 37 L20 48 L32.5 61Z").Mirrored(32)
            - Svg("M20 35 L29 40 L23 44Z").Mirrored(32),
        ["crane"] = () =>
            Svg("M22 52 L10 25 L3 28 L12 16 L25 38Z M25 53 L28 38 L23 6 L42 35 L43 53 L34 57Z M45 52 L44 36 L61 13Z"),
        ["leaf"] = () => Svg("M14 49 C2 22 28 10 56 8 C56 38 42 58 14 49Z") - Line("M14 50 L42 22 M25 39 V27 M31 33 H42", 2.6f)
            + Line("M15 49 L8 56", 4),
    };
}
