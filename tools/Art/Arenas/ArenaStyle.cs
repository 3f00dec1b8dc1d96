using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Arenas;

/// <summary>One arena: the colours of its ground, and the people from whose country its trees and stones come.</summary>
/// <param name="Name">As the server's arenas name their scenery.</param>
/// <param name="People">Picks the <see cref="Scenery.Homeland"/>.</param>
/// <param name="Turf">The lighter squares.</param>
/// <param name="Lane">The roads.</param>
/// <param name="Paving">What the crystals and towers stand on.</param>
/// <param name="Stream">The shallow brook across the middle; without one there are three dens instead.</param>
/// <param name="Flowers">Specks in the turf.</param>
/// <param name="Motes">The colour of what drifts in the air, as a template writes it.</param>
internal sealed record ArenaStyle(string Name, People People, Paint Turf, Paint Lane, Paint Paving, Paint? Stream, Paint Flowers, string Motes)
{
    public static readonly ArenaStyle[] All =
    [
        new("meadow", People.Humans, 0x66884A, 0xB09662, 0x8E9096, 0x4A8CB4, 0xF0E8C0, "lantern"),
        new("sunfield", People.Golden, 0xA48A50, 0xC8B488, 0xB8A888, 0x3C9CA4, 0xF8D870, "golden"),
        new("barrows", People.Ghosts, 0x4A6058, 0x858470, 0x68747A, 0x3C8C74, 0xB8E0C8, "ghosts"),
        new("cinders", People.Demons, 0x584A4A, 0x84685A, 0x625A66, Paint.Glow(0x8A3416), Paint.Glow(0xE06828), "#FF8A40"),
        new("garden", People.Cranes, 0x5E628A, 0xA89CA8, 0x868298, 0x5880B8, 0xF5A9C8, "#F5A9C8"),
        new("wildwood", People.Neutral, 0x5C7A3C, 0x98784E, 0x7E8678, null, 0xE8D070, "#E8F070"),
    ];
}
