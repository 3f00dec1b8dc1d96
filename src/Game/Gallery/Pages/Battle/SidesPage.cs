/*
 * Shows each collectible, non-foil unit on both sides of the field at once, one people and at most
 * sixteen cards to a step, the two camps being mirror images of each other.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>Every unit on both sides at once: whose each of them is must be plain at a glance.</summary>
public sealed class SidesPage : ParadePage
{
    private const int Columns = 4, MostAtOnce = 16;

    protected override void Build()
    {
        // Sorting by race and then by id lets a step's caption give its first and last card as the
        // range it covers.
        var units =
            new CardCatalogue().All.Where(card => card is { IsCollectible: true, IsFoil: false, Type: not CardType.Skill })
            .Select(card => (card.Race, card.Id)).Order().ToList();
        OpenParade(new Sparring { Ours = [.. units.Select(unit => unit.Id)], Theirs = [units[0].Id] });
        foreach (var people in units.GroupBy(unit => unit.Race, unit => unit.Id))
        {
            foreach (int[] some in people.Chunk(MostAtOnce))
                Step($"{people.Key}, {some[0]} to {some[^1]}", () => DrawUp(some));
        }
    }

    private void DrawUp(IEnumerable<int> cards)
    {
        Sparring.ClearField();
        foreach (var (i, card) in cards.Index())
        {
            // Four to a row: the card at index 5 stands at x = 20, z = 45 for us and z = -45 for
            // them.
            var place = new Vector3(60 - i % Columns * 40, 0, 20 + i / Columns * 25);
            Sparring.Stand(Sparring.Us, card, place);
            Sparring.Stand(Sparring.Them, card, place.WithZ(-place.Z));
        }
        Pilot.Wait(3);
    }
}
