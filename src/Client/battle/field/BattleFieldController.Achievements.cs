using Arvenhold.Client.Players;
using static BattleLogic.BattleStatisticsType;

namespace BattleLogic;

// Tells the server what the player did in a battle, for achievements and daily missions.
public sealed partial class BattleFieldController
{
    private void CheckAchievementAndDailyMission(BattleResult result)
    {
        if (Players.CurBattleMode == BattleMode.GuideTrain || Players.GetLocalPlayerModel() is not { } player
            || player.Pid != Player.ForceGetLocalPlayer().PlayerID)
            return;

        var report = new MessageMap { ["battleMode"] = (int)Players.CurBattleMode, ["result"] = (int)result };
        if (result == BattleResult.Victory)
            report["bossHp"] = ArmyHelper.GetBossByPid(player.Pid)?.Hp ?? 0;
        Add(report, nameof(DamageCausedByLocalCard), MergeNormalCardAndFlashCardData(Counts(DamageCausedByLocalCard)));
        Add(report, nameof(NumberOfUnitsKilledByLocalCard),
            MergeNormalCardAndFlashCardData(Counts(NumberOfUnitsKilledByLocalCard)));

        // Measured here, since a client that only heard of the end from another has recorded no end figures.
        if (ArmyHelper.GetEnemyBoss(CardFaction.Local) is { } enemyBoss
            && enemyBoss.OriginMaxHp - enemyBoss.Hp is > 0 and var lost)
            report["opponentBossReducedHp"] = lost;
        AddSkills(report, player);
        AddKills(report);
        report["race"] = (int)player.CorpsRace;
        AddCards(report, player.Pid);
        if (BattleClock.inst.StoodStill is > 0 and var still)
            report["stoodStill"] = still;
        BattleNet.inst!.GetBattleAchieveInfo(report);
    }

    /// <summary>Counts a foil card under the card that it copies.</summary>
    private static Dictionary<int, int> MergeNormalCardAndFlashCardData(Dictionary<int, int> counts)
    {
        var cards = BattleCardManager.inst.DicAllCards.Values;
        var merged = new Dictionary<int, int>();
        foreach (var (cardId, count) in counts)
        {
            var card = cards.FirstOrDefault(card => card.CardId == cardId);
            int id = card is { IsFlashCard: true } && int.TryParse(card.SameCardId.Split(';')[0], out int plain) ? plain : cardId;
            merged[id] = merged.GetValueOrDefault(id) + count;
        }
        return merged;
    }

    private static void AddSkills(MessageMap report, BattlePlayerModel player)
    {
        var uses = Counts(SkillUesdTimes);
        if (uses.Count > 0 && player.GetRaceSkillInfos() is { } raceSkill)
        {
            report["skillId"] = raceSkill.ID;
            if (uses.GetValueOrDefault(raceSkill.ID) is > 0 and var count)
                report["useRaceSkillCount"] = count;
        }
        Add(report, "useSkillCount", uses);
    }

    private static void AddKills(MessageMap report)
    {
        var kills = Counts(ArmyKilledTimesByLocalCard);
        if (kills.Count > 0)
            report["enemyCards"] = kills.Keys.Cast<object?>().ToList();
        Add(report, "killedEnemyCount", kills);
    }

    private static void AddCards(MessageMap report, string pid)
    {
        var uses = Counts(CardUsedTimes);
        report["allCards"] = (BattleCardManager.inst.DicAllStackCards.GetValueOrDefault(pid) ?? [])
            .Select(card => card.CardId).Where(uses.ContainsKey).Distinct().Select(object? (id) => ValueText.Of(id)).ToList();
        Add(report, "cardUsedTimes", uses);
    }

    private static Dictionary<int, int> Counts(BattleStatisticsType type) =>
        BattleStatistics.inst.GetDynamic<Dictionary<int, int>>(type) ?? [];

    private static void Add(MessageMap report, string key, Dictionary<int, int> counts)
    {
        if (counts.Count == 0)
            return;
        var map = new MessageMap();
        foreach (var (id, count) in counts)
            map[ValueText.Of(id)] = count;
        report[key] = map;
    }
}
