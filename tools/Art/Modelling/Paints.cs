/*
 * Names the shared paints, each converted to linear light once, when the class is initialised.
 * Bare numbers become matte paints through Paint's implicit conversion, while Metal and Glow set
 * the finish.
 */
namespace Arvenhold.Art.Modelling;

/// <summary>The pots that every figure and every piece of scenery is painted from.</summary>
public static class Paints
{
    /// <summary>
    /// White leaves the side's colour unchanged when Figure.Posed multiplies the two, and TeamDark
    /// keeps 45% of it. Team must stay ahead of TeamDark, since static fields are set in written
    /// order.
    /// </summary>
    public static readonly Paint Team = new(Vector3.One, Finish.Team), TeamDark = Team * .45;

    public static readonly Paint Steel = Paint.Metal(0xC2CCDA), Iron = Paint.Metal(0x636E82), BlackIron = Paint.Metal(0x3A3848);
    public static readonly Paint Gold = Paint.Metal(0xF2BC45), Brass = Paint.Metal(0xC98F3A), Verdigris = Paint.Metal(0x5E8F80);

    public static readonly Paint Wood = 0x96623A, PaleWood = 0xCFA068, Bark = 0x5C3D28, Leather = 0x744629, Straw = 0xDDB866;
    public static readonly Paint Stone = 0xA3A7B0, Slate = 0x5F6878, Basalt = 0x3B3238, Sandstone = 0xE0C088;
    public static readonly Paint Ivory = 0xF6EBD0, Paper = 0xF7F2EA, Bone = 0xE6DFC2, Ink = 0x262139, Soot = 0x14111A;
    public static readonly Paint Fair = 0xF4BC96, Tan = 0xD39462, Umber = 0x96603E, Cream = 0xEEDDB8, Lacquer = 0xC23B45;
    public static readonly Paint Banner = 0x3D78C2, Ember = 0xD2452F, Violet = 0x8A6BD1, Moss = 0x7C9A45, Leaf = 0x4F8A3E;
    public static readonly Paint Shroud = 0x35484C, Pallor = 0xBFE3CC, Crimson = 0xB8303A, Blossom = 0xF5A9C8, Lapis = 0x2A7FA0;

    /// <summary>
    /// Each differing glow colour adds a material to the models that use it.
    /// </summary>
    public static readonly Paint Flame = Paint.Glow(0xFFB648), Lava = Paint.Glow(0xFF6420), Sunlight = Paint.Glow(0xFFDC82);
    public static readonly Paint Spirit = Paint.Glow(0x6CF5B0), Frost = Paint.Glow(0x6CC8FF), Charm = Paint.Glow(0xC48CFF);
}
