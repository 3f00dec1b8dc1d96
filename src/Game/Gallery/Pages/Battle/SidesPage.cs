namespace Arvenhold.Game.Gallery;

/// <summary>Every unit on both sides at once: whose each of them is must be plain at a glance.</summary>
public sealed class SidesPage : ParadePage
{
    private const int Columns = 4;

    private static readonly (string Name, int First)[] Peoples =
        [("humans", 101), ("golden", 201), ("ghosts", 301), ("demons", 401), ("cranes", 501), ("wild things", 601)];

    protected override void Build()
    {
        int[] units = [.. Peoples.SelectMany(people => UnitsOf(people.First))];
        OpenParade(new Sparring { Ours = units, Theirs = units });
        foreach (var (name, first) in Peoples)
            Step(name, () => DrawUp(UnitsOf(first)));
    }

    /// <summary>Numbers 10 and 11 are spells.</summary>
    private static IEnumerable<int> UnitsOf(int first) => Enumerable.Range(first, 18).Where(card => card % 100 is not (10 or 11));

    private void DrawUp(IEnumerable<int> cards)
    {
        Sparring.ClearField();
        foreach (var (i, card) in cards.Index())
        {
            var place = new Vector3(60 - i % Columns * 40, 0, 20 + i / Columns * 25);
            Sparring.Stand(Sparring.Us, card, place);
            Sparring.Stand(Sparring.Them, card, place.WithZ(-place.Z));
        }
        Pilot.Wait(3);
    }
}
