/*
 * Numbers kinds of award from None = 0 in written order, so inserting or moving one shifts the
 * values after it.
 */
namespace Arvenhold.Client.Shop;

public enum LuckyPoolAwardsType
{
    None,
    GetRes,
    RankScore,
    NextArenaTicktsHalf,
    NextArenaStartPoint,
    ArenaGoldImprovePersent,
    ArenaEssenceImprovePersent,
    TriggerBusinessman,
    WishingChance,
    ExtraDailyMission,
    DailyMissionAwardImprovePersent,
    DailyMissionFreeChance,
    LegendHallFreeChance,
    RechargeGetDouble,
}
