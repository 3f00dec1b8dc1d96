namespace BattleLogic;

/// <summary>
/// Lets the AI and the flights narrow a search step by step. They ask in every fixed step, so the lists are borrowed:
/// <c>using var enemies = Sightings.Enemies(unit);</c>
/// </summary>
internal static class Sightings
{
    public static Scratch<ArmyBaseModel> Enemies(ArmyBaseModel of, bool includeNeutral = true) =>
        ArmyHelper.GetEnemies(of.Faction, includeNeutral).Borrow();

    /// <summary>All enemies within reach, and a few that are not, or that cannot be attacked.</summary>
    public static Scratch<ArmyBaseModel> EnemiesAboutReach(ArmyBaseModel of)
    {
        var enemies = new Scratch<ArmyBaseModel>();
        int factions = ArmyHelper.GetOpponentFactionMask(of.Faction, includeNeutral: true);
        World.Single<ArmySpots>().FindAround(of.Position, of.AttackRange, factions, enemies.Items);
        return enemies;
    }

    /// <summary>Those about reach who may be picked before the target that it holds. In a melee that is hardly anybody.</summary>
    public static Scratch<ArmyBaseModel> RivalsAboutReach(ArmyBaseModel of, ArmyBaseModel held)
    {
        var rivals = new Scratch<ArmyBaseModel>();
        int factions = ArmyHelper.GetOpponentFactionMask(of.Faction, includeNeutral: true);
        World.Single<ArmySpots>().FindRivals(
            of.Position, of.AttackRange, factions, held.Strength / held.Hp, of.Strength, rivals.Items);
        return rivals;
    }

    /// <summary>Its own side, itself included.</summary>
    public static Scratch<ArmyBaseModel> Friends(ArmyBaseModel of) => ArmyHelper.GetFriends(of.Faction, onlyAlive: true).Borrow();

    public static Scratch<ArmyBaseModel> Borrow(this ArmySequence units)
    {
        var list = new Scratch<ArmyBaseModel>();
        ArmyHelper.ToList(units, list.Items);
        return list;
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
}
