namespace BattleLogic;

/// <summary>Finds units. Everything comes in the register's order, and among equals the first one wins.</summary>
public static partial class ArmyHelper
{
    public static ArmySequence GetAliveArmies(params ArmyFilterDelegate?[]? filters) => ArmySequence.Alive.Without(filters);

    public static ArmySequence Filter(ArmySequence armies, params ArmyFilterDelegate?[]? filters) => armies.Without(filters);

    /// <summary>Living and visible ones.</summary>
    public static ArmySequence GetEnemies(CardFaction friend, bool includeNeutral, params ArmyFilterDelegate?[]? filters) =>
        GetAliveArmies(filters).OfFactions(GetOpponentFactionMask(friend, includeNeutral)).Visible().Living();

    public static ArmySequence GetEnemyInRange(
        CardFaction friend, Vector3 center, float radius, bool includeNeutral, params ArmyFilterDelegate?[]? filters) =>
        GetEnemies(friend, includeNeutral, filters).Within(center, radius);

    /// <summary>Visible ones, the teammate's too. Without <paramref name="onlyAlive"/>, also the fallen that will rise.</summary>
    public static ArmySequence GetFriends(CardFaction friend, bool onlyAlive, params ArmyFilterDelegate?[]? filters) =>
        GetAliveArmies(filters).OfFactions(GetTeammateFactionMask(friend)).Visible().Living(onlyAlive);

    /// <summary>Without the teammate's.</summary>
    public static ArmySequence GetOneFriends(CardFaction friend, bool onlyAlive, params ArmyFilterDelegate?[]? filters) =>
        GetAliveArmies(filters).OfFactions(GetOneTeammateFactionMask(friend)).Visible().Living(onlyAlive);

    public static ArmySequence GetFriendInRange(
        CardFaction friend, Vector3 center, float radius, bool onlyAlive, params ArmyFilterDelegate?[]? filters) =>
        GetFriends(friend, onlyAlive, filters).Within(center, radius);

    /// <summary>For scripts only.</summary>
    public static ArmySequence GetFriendsBySubType(CardFaction friend, CardSubType subType) =>
        GetFriends(friend, onlyAlive: true, ArmyFilter.SelectCardsBySubType([(int)subType]));

    /// <summary>For scripts only.</summary>
    public static ArmyBaseModel? GetClosestFriend(ArmyBaseModel target) =>
        FindClosestArmy(target, GetFriends(target.Faction, onlyAlive: true).Except(target));

    public static List<ArmyBaseModel> GetArmiesWithStatus(CardFaction faction) =>
        ToList(GetFriends(faction, onlyAlive: true, static army => !army.StatusManager.HaveAnyStatus()));

    public static List<ArmyBaseModel> GetArmiesWithOutImmuneRatioForAny(CardFaction faction) =>
        ToList(GetFriends(faction, onlyAlive: true, static army => army.ImmuneRatioForAny >= 100));

    public static List<ArmyBaseModel> GetArmiesWithShieldForAny(CardFaction faction) =>
        ToList(GetFriends(faction, onlyAlive: true, static army => army.ShieldValue <= 0));

    /// <summary>The heroes of every faction, and the pawns that were not summoned. For scripts only.</summary>
    public static ArmySequence GetArmiesNotSummonUnit() =>
        GetAliveArmies(static army => army.TypeOfArmy == CardType.Pawn && army.IsSummonUnit)
            .OfTypes(GetCardTypeMask(CardType.Hero, CardType.Pawn)).Visible().Living();

    // A boss may be dead: the dead come after the living.

    /// <summary>For a neutral <paramref name="friend"/>, the first boss of any player.</summary>
    public static ArmyBaseModel? GetEnemyBoss(CardFaction friend) =>
        FirstBoss(~(GetTeammateFactionMask(friend) | GetOneTeammateFactionMask(friend)));

    public static ArmyBaseModel? GetFriendBoss(CardFaction friend) => FirstBoss(GetOneTeammateFactionMask(friend));

    public static ArmyBaseModel? GetBossByPid(string? pid)
    {
        foreach (var boss in (ArmySequence)ArmyFrameBuffer.GetAllBoss())
        {
            if (boss.Pid == pid)
                return boss;
        }

        return null;
    }

    public static bool IsAnyEnemyAttackMe(ArmyBaseModel victim, bool includeNeutral) =>
        AnyEnemy(victim, includeNeutral, IsTargetAttackingMe);

    /// <summary>Whether an enemy aims at the unit and is near enough to strike.</summary>
    public static bool IsAnyEnemyThreatenMe(ArmyBaseModel? me, bool includeNeutral) =>
        me != null && AnyEnemy(me, includeNeutral, ArmyFilter.Threatens);

    public static bool IsAnySummonExist() => Any(GetAliveArmies(ArmyFilter.SelectSummonUnit()));

    public static bool IsAllDead(CardFaction faction) => !Any(GetFriends(faction, onlyAlive: true));

    /// <summary>For scripts only.</summary>
    public static int GetFriendsHealthSum(CardFaction firend) => GetFriends(firend, onlyAlive: true).Sum(army => army.Hp);

    /// <summary>The greatest strength on the side, bosses apart; 0 while it has fewer than two units.</summary>
    public static float GetMaxAttack(CardFaction faction)
    {
        var friends = GetFriends(faction, onlyAlive: true);
        return Count(friends) < 2
            ? 0
            : FindMaxAtkArmy(Filter(friends, static army => army.SignType == ArmySignType.Boss))?.Strength ?? 0;
    }

    /// <summary>Adds the heroes and pawns in each lane to its counter: the player's friends for true, else the enemies.</summary>
    public static void GetArmiesCountAtEachRoad(
        BattlePlayerCtrl player, bool enmiesOrFriends, ref int leftCount, ref int middleCount, ref int rightCount)
    {
        var armies = enmiesOrFriends
            ? GetFriends(player.Faction, onlyAlive: true)
            : GetEnemies(player.Faction, includeNeutral: false);
        foreach (var army in armies.OfTypes(GetCardTypeMask(CardType.Hero, CardType.Pawn)))
        {
            var road = army.Road;
            (road == RoadState.LeftRoad ? ref leftCount : ref road == RoadState.RightRoad ? ref rightCount : ref middleCount)++;
        }
    }

    private static ArmyBaseModel? FirstBoss(int factionMask) =>
        FirstOne(((ArmySequence)ArmyFrameBuffer.GetAllBoss()).OfFactions(factionMask));

    private static bool AnyEnemy(ArmyBaseModel me, bool includeNeutral, Func<ArmyBaseModel, ArmyBaseModel, bool> relation)
    {
        foreach (var enemy in GetEnemies(me.Faction, includeNeutral))
        {
            if (relation(enemy, me))
                return true;
        }

        return false;
    }
}
