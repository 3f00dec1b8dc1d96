namespace BattleLogic;

// Who counters whom. Only scripts ask for the outcome of a duel; the game's own units choose by arm.
public static partial class ArmyHelper
{
    public static ArmyServices GetSubdueCardType(ArmyServices armyServices)
    {
        switch (armyServices)
        {
            case ArmyServices.Ranged: return ArmyServices.Footman;
            case ArmyServices.Footman: return ArmyServices.Knight;
            case ArmyServices.Knight: return ArmyServices.Ranged;
            default:
                Log.Error("Error type : " + armyServices);
                return armyServices;
        }
    }

    /// <summary>The factor that the battle's table gives this kind of attack against that kind of armour.</summary>
    public static float GetSubdueRalation(ArmyBaseModel? attacker, ArmyBaseModel target)
    {
        if (attacker == null || string.IsNullOrEmpty(attacker.AttackType))
            return 1;
        if (BattleCardManager.inst.DicRestrainData?.GetValueOrDefault(attacker.AttackType) is not MessageMap row)
        {
            Log.Info("克制关系数据配置错误1:" + attacker.AttackType);
            return 1;
        }

        if (row.TryGetValue("type_" + target.ArmorType, out var text) && float.TryParse(ValueText.Of(text), out float percent))
            return percent / 100 + 1;
        Log.Error("克制关系数据配置错误0:" + target.ArmorType);
        return 1;
    }

    /// <summary>Whether the host is expected to win a duel. The longer range strikes first; a draw goes to the host.</summary>
    public static bool IsEasyToSubdue(ArmyBaseModel host, ArmyBaseModel opponent)
    {
        float gap = MathF.Sqrt(DisSqToTargetCollider(host, opponent));
        bool areEngaged = gap <= Math.Min(host.AttackRange, opponent.AttackRange);
        bool hostIsFirst = areEngaged || host.AttackRange >= opponent.AttackRange;
        var (first, other) = hostIsFirst ? (host, opponent) : (opponent, host);

        float firstBlow = Blow(first, other, GetSubdueRalation(host, opponent));
        if (firstBlow <= 0 || first.Agile <= 0)
            return true;

        // One that cannot walk up never strikes back.
        float way = areEngaged ? 0 : Math.Min(gap, first.AttackRange) - other.AttackRange;
        if (way > 0 && other.MoveSpeed <= 0)
            return hostIsFirst;

        float lead = way > 0 ? way / other.MoveSpeed : 0;
        float killTime = other.Hp / (firstBlow * first.Agile);
        float otherBlow = Blow(other, first, GetSubdueRalation(opponent, host));
        float left = MathF.Truncate(first.Hp - (killTime - lead) * otherBlow * other.Agile);
        return hostIsFirst ? left >= 0 : left <= 0;

        static float Blow(ArmyBaseModel from, ArmyBaseModel to, float factor) =>
            from.Strength * factor * (from.HitRate - to.DodgeRate) / 100;
    }
}
