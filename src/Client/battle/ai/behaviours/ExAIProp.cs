/*
 * Before each target search, a structure checks whether a status tells it to re-aim a skill, then
 * searches as a standing unit does. AISearchTarget keeps the parsed status, KeepWatch remembers
 * one living unit of the listed cards, and Retarget rewrites the skill when that unit is found or
 * lost.
 */
namespace BattleLogic;

/// <summary>A structure. A status can make it aim one of its skills differently while a unit of certain cards lives.</summary>
public sealed class ExAIProp : ExAIDefendWithStand
{
    private ArmyStatus? _status;
    private Watch? _watch;
    private ArmyBaseModel? _eyeMonster;

    protected override void AISearchTarget()
    {
        var status = _model.GetStatusByEvent(AffectEventType.AttackCrystalOrBoss);
        // Parsing runs only when the status object changes, so a malformed text is logged once per
        // status and leaves no watch.
        if (status != _status)
        {
            _status = status;
            _watch = status == null ? null : Watch.Parse(status.affectParam);
        }
        if (_watch != null)
            KeepWatch(_watch);
        base.AISearchTarget();
    }

    private void KeepWatch(Watch watch)
    {
        // Losing the unit takes up the whole pass. A successor is looked for on the next one, and
        // finding it brings back the WhileItLives aim.
        if (_eyeMonster is { IsDestroyed: true } or { IsDead: true })
        {
            _eyeMonster = null;
            Retarget(watch.SkillId, watch.AfterItsDeath);
        }
        else if (_eyeMonster is null && (_eyeMonster = FirstLiving(watch.CardIds)) != null)
        {
            Retarget(watch.SkillId, watch.WhileItLives);
        }
    }

    private ArmyBaseModel? FirstLiving(List<int> cardIds)
    {
        foreach (int cardId in cardIds)
        {
            if (ArmyManager.inst.GetFirstArmyByCardId(cardId, _model.Faction, true) is { } unit)
                return unit;
        }
        return null;
    }

    private void Retarget(int skillId, Aim aim)
    {
        _model.skillHandler?.GetSkill(skillId)?.SetAffectParam(0, aim.AffectParam);
        _model.skillHandler?.SetSkillTargets(skillId, aim.Kinds.Split('.'), aim.Parameters.Split('.'));
    }

    private sealed record Aim(string Kinds, string Parameters, string AffectParam);

    private sealed record Watch(List<int> CardIds, int SkillId, Aim WhileItLives, Aim AfterItsDeath)
    {
        /// <summary>"cards#skill", then "kinds#parameters#affect" twice.</summary>
        public static Watch? Parse(string text)
        {
            // For example, "12,15#301#a#1#x#b#2#y" watches cards 12 and 15 for skill 301, with a,
            // 1, x while the unit lives and b, 2, y after its death.
            if (text.Split('#') is { Length: >= 8 } fields && int.TryParse(fields[1], out int skillId))
                return new Watch(LogicUtils.ExplodeStringToInt(fields[0], ","), skillId, AimAt(2), AimAt(5));
            Log.Error($"A structure's watch needs eight fields: \"{text}\"");
            return null;

            Aim AimAt(int first) => new(fields[first], fields[first + 1], fields[first + 2]);
        }
    }
}
