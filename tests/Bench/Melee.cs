/*
 * Sets up a battle in which both sides have the same cards, and fills the field with units too
 * tough to die soon. Open starts the battle and must come before Muster, which puts units down in
 * mirrored pairs of places until each side has its half.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

/// <summary>A fight on the real field that never thins out: swords, bows, riders, flyers, poison and splash.</summary>
internal static class Melee
{
    private const int Life = 1_000_000;

    private static readonly int[] Cards = [101, 102, 401, 302, 104, 502, 403, 501];

    /// <summary>
    /// Each reading makes a new instance. Calls such as Sparring.Put still reach the type, because
    /// the property bears its name.
    /// </summary>
    public static Sparring Sparring => new() { Ours = Cards, Theirs = Cards };

    public static void Open(Pilot pilot, Sparring sparring)
    {
        GameScene.Open(ZrLanguage.Language.en, pilot);
        DemoPlayer.LogIn(pilot);
        sparring.Start(DemoPlayer.Server, pilot);
    }

    /// <summary>Half of the units for each side.</summary>
    public static void Muster(int count, Pilot pilot)
    {
        for (int i = 0, mustered = 0; mustered < count / 2; i++)
        {
            // Five places to a row, with x in the order -60, 30, -30, 60, 0; z goes 20, 30, 40 and
            // begins again at i = 15.
            var place = new Vector3((i * 3 % 5 - 2) * 30, 0, 20 + i / 5 % 3 * 10);
            int wanted = count / 2 - mustered;
            Keep(Sparring.Put(Sparring.Us, Cards[i % Cards.Length], place, pilot), wanted);
            mustered += Keep(Sparring.Put(Sparring.Them, Cards[i % Cards.Length], place.WithZ(-place.Z), pilot), wanted);
        }
    }

    /// <summary>
    /// Toughens up to the wanted number and destroys the rest: with 2 wanted, a card that brings 3
    /// units keeps 2, and 2 is returned.
    /// </summary>
    private static int Keep(List<ArmyBaseModel> units, int most)
    {
        foreach (var unit in units.Take(most))
        {
            unit.InitAttribute(AttributeType.MaxHp, Life);
            unit.InitAttribute(AttributeType.Hp, Life);
        }

        foreach (var unit in units.Skip(most))
            unit.ctrl.OnSyncForceDestroyArmy();
        return Math.Min(units.Count, most);
    }
}
