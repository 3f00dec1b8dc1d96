using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>The buffs of the asked types that a reply's buff map holds, by the types' numbers.</summary>
    public static Dictionary<LuckyPoolAwardsType, int> GetLuckyPoolBuffImproveDataByType(
        object? rst, IEnumerable<LuckyPoolAwardsType> typeArr)
    {
        var found = new Dictionary<LuckyPoolAwardsType, int>();
        foreach (var type in typeArr)
        {
            var key = type.ToString("D");
            if (rst is MessageMap buffs && buffs.ContainsKey(key))
                found[type] = buffs.TryGetValue<int>(key);
        }

        return found;
    }
}
