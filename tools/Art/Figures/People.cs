using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>One of the game's races, by its number in card records, with the colours that are its own.</summary>
public sealed record People(int Race, Paint Cloth, Paint Light, Paint Masonry)
{
    public static readonly People Humans = new(0, 0x3474D0, Frost, Stone);
    public static readonly People Golden = new(1, 0x1E93A8, Sunlight, Ivory);
    public static readonly People Ghosts = new(2, 0x4FAE88, Spirit, Slate);
    public static readonly People Demons = new(3, 0xE0622C, Lava, Basalt * 1.6);
    public static readonly People Cranes = new(4, 0x8560D8, Charm, Paper * .8);
    public static readonly People Neutral = new(99, 0x7FA548, Flame, Wood);

    public static IReadOnlyList<People> All { get; } = [Humans, Golden, Ghosts, Demons, Cranes, Neutral];
}
