namespace Arvenhold.Game.Gallery;

/// <summary>All the units of one people against all those of the next, on the real field.</summary>
public sealed class ArmiesPage : GalleryPage
{
    private const int UnitCards = 9;
    private const int FoilQueen = 8000107;

    private static readonly (string Name, int First)[] Peoples =
        [("humans", 101), ("demons", 401), ("golden", 201), ("ghosts", 301), ("cranes", 501), ("wild things", 601)];

    protected override void Build()
    {
        int[] deck = [.. Peoples.SelectMany(people => Enumerable.Range(people.First, UnitCards))];
        OpenBattle(new Sparring { Ours = [.. deck, FoilQueen], Theirs = deck });
        Step("a foil hero", () => Sparring.Put(Sparring.Us, FoilQueen, new Vector3(-60, 0, 40), Pilot));
        foreach (var pair in Peoples.Chunk(2))
        {
            Step($"{pair[0].Name} and {pair[1].Name} draw up", () => DrawUp(pair[0].First, pair[1].First));
            Step("they clash", () => Pilot.Wait(4));
            Step("the fight goes on", () => Pilot.Wait(4));
        }
    }

    private void DrawUp(int ours, int theirs)
    {
        Sparring.ClearField();

        // Buildings come last in a set and take longest to stand, so they go first, in the back row.
        for (int i = UnitCards - 1; i >= 0; i--)
        {
            var place = new Vector3((i % 3 - 1) * (i < 6 ? 45 : 70), 0, 35 + i / 3 * 20);
            Sparring.Put(Sparring.Us, ours + i, place, Pilot);
            Sparring.Put(Sparring.Them, theirs + i, -place, Pilot);
        }
    }
}
