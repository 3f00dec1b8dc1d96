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
/// <param name="Tall">The numbers of the country's tall things that line the far edge; the first stands at the ends too.</param>
internal sealed record ArenaStyle(
    string Name, People People, Paint Turf, Paint Lane, Paint Paving, Paint? Stream, Paint Flowers, string Motes, int[] Tall)
{
    /// <summary>The near camp has a crystal behind each tower, for two allies.</summary>
    public bool IsForTwo { get; init; }

    /// <summary>A garrison has its gatehouse and its archers' target at the far edge.</summary>
    public bool HasGarrison { get; init; }

    /// <summary>Snow lies on whatever looks up.</summary>
    public bool IsSnowed { get; init; }

    public static readonly ArenaStyle[] All =
    [
        new("meadow", People.Humans, 0x6A8E4A, 0xB49C68, 0xA8AAB0, 0x4A8CB4, 0xF0E8C0, "lantern", [2]) { HasGarrison = true },
        new("sunfield", People.Golden, 0x94784A, 0xC4AC7C, 0xB8A888, 0x3C9CA4, 0xF8D870, "golden", [1, 3, 0, 2, 4]),
        new("barrows", People.Ghosts, 0x526C62, 0x94927C, 0x8A969A, 0x3C8C74, 0xB8E0C8, "ghosts", [1, 2, 3]),
        new("cinders", People.Demons, 0x665856, 0x9A7C66, 0x8A808A, Paint.Glow(0x6C3422), Paint.Glow(0xE06828), "#FF8A40",
            [1, 2, 3, 7]),
        new("garden", People.Cranes, 0x5E628A, 0xA89CA8, 0xA4A0B4, 0x5880B8, 0xF5A9C8, "#F5A9C8", [1, 2, 3, 5, 4]),
        new("wildwood", People.Neutral, 0x5C7A3C, 0x98784E, 0xA0A898, null, 0xE8D070, "#E8F070", [3, 1, 2, 4, 9, 6]),
        new("snowfield", People.Humans, 0xB0CCEC, 0xA89888, 0x9098A4, 0x7CB4D8, 0xFFFFFF, "#F4F8FC", [2, 2, 1]) { IsSnowed = true },
        new("hall", People.Golden, 0x66708C, 0xA87468, 0xC0B498, 0x3C8CB4, 0x9CA8C4, "golden", [1, 3, 0, 2, 4]) { IsForTwo = true },
    ];
}
