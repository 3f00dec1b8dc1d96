/*
 * Decides whether the robot's boss casts its race skill now, in the second half of a turn, after
 * the card. PlayRaceSkill finds the living boss and a skill that its handler has, checks the
 * cooldown, refreshes the situation and asks IsWorthCasting; only then is the command sent. The
 * rules are chosen by skill ID, and two of them lean on helpers that count targets or payable
 * cards.
 */
namespace BattleLogic;

// Each race skill has a rule of its own for when it is worth its cooldown.
public sealed partial class RobotCardsPlayCtrl
{
    /// <summary>The skill by which the boss spends its flags.</summary>
    private const int FlagSkill = 14;

    public static int SortByCardCostAsc(RobotPlayData a, RobotPlayData b) => a.Model.Cost.CompareTo(b.Model.Cost);

    /// <summary>At least four to strike, and either flags for all of them or an attacker at the boss.</summary>
    private static bool HasUseForFlags(ArmyBaseModel boss, bool isAttacked)
    {
        if (boss.Flag < 1 || BattleCardManager.inst.GetSkillInfo(FlagSkill, 1)?.skBase is not { } skill)
            return false;
        int targets = ArmyHelper.GetSkillTargets(boss, boss.Position, skill).Count;
        // With 5 targets, 5 flags are enough, but 3 flags only if the boss is under attack; with 3
        // targets the answer is no, however many flags there are.
        return targets >= 4 && (boss.Flag >= targets || isAttacked);
    }

    private static void RequestPlayRaceSkill(ArmyBaseModel boss, SkillInfo raceSkill) =>
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.BossSkill, boss.Bid, raceSkill.ID, raceSkill.Lv, boss.Pid);

    private void PlayRaceSkill()
    {
        if (_bpCtrl.Model.GetRaceSkillInfos() is not { } raceSkill
            || ArmyHelper.GetFriendBoss(_bpCtrl.Faction) is not { IsDead: false } boss)
            return;

        var (caster, handler) = (boss.SceneObject.Get<SkillController>(), boss.SceneObject.Get<SkillHandler>());
        if (caster == null || handler == null)
        {
            Log.Error(caster == null ? "ERROR! skCtrl == null" : "ERROR! handler == null");
            return;
        }

        // The handler may lack the skill that the model names; its first skill then takes over,
        // and the ID of that one selects the rule. The cooldown is tested before the worth, so the
        // situation is measured only for a skill that is ready.
        var skill = handler.GetSkill(raceSkill.ID) != null ? raceSkill : handler.GetFirstSkill();
        if (skill != null && caster.CheckCD(skill)
            && IsWorthCasting(skill, boss, RobotHelper.GetCurBattleSituation(_bpCtrl, _bs)))
            RequestPlayRaceSkill(boss, skill);
    }

    private bool IsWorthCasting(SkillInfo skill, ArmyBaseModel boss, BattleSituation bs)
    {
        bool isAttacked = ArmyHelper.IsAnyEnemyAttackMe(boss, true);
        switch (skill.ID)
        {
            case 1:
                return (boss.Hp < boss.MaxHp / 1.5f && bs.Enemies > 0)
                    || (bs.OpponentMaxAttackExcludeBoss > 6 && bs.Enemies < 3)
                    || (ArmyHelper.GetEnemyBoss(_bpCtrl.Faction) is { } other && other.Hp < other.MaxHp / 3);
            case 2:
                return !BattleSkillItemCtrl.WouldKill(skill, boss) && CardsAffordableNext(bs) >= 3;
            case 3:
                return boss.MaxHp - boss.Hp >= 50;
            case 4:
                return isAttacked && bs.Defenders < bs.Intruders;
            case 5:
                return HasUseForFlags(boss, isAttacked);
            case 6 or 18 or 21:
                return isAttacked;
            case 7:
                return bs.Intruders >= 3;
            case 8:
                return !isAttacked && bs.Intruders <= 2 && bs.Local_HandCardsCount_Hero + bs.Local_HandCardsCount_Pawn >= 3
                    && bs.NextMaxCost >= 5;
            default:
                Log.Error("没有这个技能， ID = " + skill.ID);
                return false;
        }
    }

    /// <summary>How many hand cards, cheapest first, the next refill would pay for with something left.</summary>
    private int CardsAffordableNext(BattleSituation bs)
    {
        // Cards too dear for now are included, since the refill is to pay for them. With 7 energy
        // and costs of 3, 2 and 2, the rest falls to 5, 3 and 0, so 2 cards count: the one that
        // leaves nothing does not.
        float left = _bpCtrl.NextRecoveredAllCost();
        var cards = RobotHelper.GetMeetCards(_bpCtrl, bs, ignoreCost: true);
        cards.Sort(SortByCardCostAsc);
        return cards.Count(card => (left -= _bpCtrl.GetCardRealCost(card.Model)) > 0);
    }
}
