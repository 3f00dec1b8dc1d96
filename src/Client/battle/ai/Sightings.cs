namespace BattleLogic;

/// <summary>
/// The living, visible units around one unit, in the registry's order. They come in borrowed lists, because the AI and the
/// flights ask every step: <c>using var enemies = Sightings.Enemies(unit);</c>
/// </summary>
internal static class Sightings
{
    public static Scratch<ArmyBaseModel> Enemies(ArmyBaseModel of, bool includeNeutral = true) =>
        Of(ArmyHelper.GetOpponentFactionMask(of.Faction, includeNeutral));

    /// <summary>Its own side, itself included.</summary>
    public static Scratch<ArmyBaseModel> Friends(ArmyBaseModel of) => Of(ArmyHelper.GetTeammateFactionMask(of.Faction));

    public static Scratch<ArmyBaseModel> EnemiesWithin(ArmyBaseModel of, Vector3 center, float radius, bool includeNeutral = true) =>
        Enemies(of, includeNeutral).Within(center, radius);

    public static bool IsStructure(ArmyBaseModel unit) => unit.TypeOfArmy is CardType.Prop or CardType.Crystal or CardType.Tower;

    /// <summary>Keeps the units whose bodies reach into the circle.</summary>
    public static Scratch<ArmyBaseModel> Within(this Scratch<ArmyBaseModel> units, Vector3 center, float radius)
    {
        units.Items.Keep((center, radius), static (circle, unit) => ArmyFilter.IsInCircle(unit, circle.center, circle.radius, true));
        return units;
    }

    /// <summary>Drops the units that fail the test. What the test needs is handed in, so that it captures nothing.</summary>
    public static void Keep<T>(this List<ArmyBaseModel> units, T subject, Func<T, ArmyBaseModel, bool> test)
    {
        int kept = 0;
        for (int i = 0; i < units.Count; i++)
        {
            if (test(subject, units[i]))
                units[kept++] = units[i];
        }
        units.RemoveRange(kept, units.Count - kept);
    }

    /// <summary>Keeps the units that pass the test, or all of them when none does.</summary>
    public static void Prefer<T>(this List<ArmyBaseModel> units, T subject, Func<T, ArmyBaseModel, bool> test)
    {
        foreach (var unit in units)
        {
            if (!test(subject, unit))
                continue;
            units.Keep(subject, test);
            return;
        }
    }

    private static Scratch<ArmyBaseModel> Of(int factionMask)
    {
        var found = new Scratch<ArmyBaseModel>();
        for (var faction = CardFaction.Local; faction < CardFaction.End; faction++)
        {
            if (!ArmyHelper.IsPassMask(factionMask, faction))
                continue;
            var units = ArmyFrameBuffer.GetAllAliveArmies(faction);
            for (int i = 0; i < units.Count; i++)
            {
                if (units[i] is { IsDestroyed: false, IsDead: false, IsInvisible: false } unit)
                    found.Items.Add(unit);
            }
        }
        return found;
    }
}
