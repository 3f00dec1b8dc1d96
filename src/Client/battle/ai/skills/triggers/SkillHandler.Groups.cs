namespace BattleLogic;

// A summon group is a summoner and the units that carry its sign.
public sealed partial class SkillHandler
{
    private static string SignOf(ArmyBaseModel summoner) =>
        SkillController.SummonSignOf(summoner.Pid, summoner.PrId, summoner.Bid);

    private bool IsSummonedByMe(ArmyBaseModel unit) => unit.IsSummonUnit && unit.SummonSign == SignOf(_armyModel);

    private bool IsInSummonGroup(ArmyBaseModel unit) => _armyModel.IsSummonUnit
        ? _armyModel.SummonSign == SignOf(unit) || _armyModel.SummonSign == unit.SummonSign
        : IsSummonedByMe(unit);

    private int CountMySummons() => ArmyFrameBuffer.GetAllAliveArmies().Count(unit => !unit.IsDead && IsSummonedByMe(unit));

    /// <summary>
    /// Issues the skill on the group that it lists, this unit included. Once a member is missing, the skill is lost.
    /// </summary>
    private void IssueOnPawnGroup(SkillInfo skill)
    {
        var cardIds = LogicUtils.ExplodeStringToInt(skill.Base.SkillTargets.GetValueOrDefault(SkillTargets.PawnGroup), ",");
        var group = new List<ArmyBaseModel>();
        foreach (int cardId in cardIds)
        {
            var units = ArmyManager.inst.GetArmiesByCardId(cardId, _armyModel.Faction);
            if (units.FirstOrDefault(unit => !unit.IsDead && (IsInSummonGroup(unit) || IsSummonedByMe(unit))) is { } member)
                group.Add(member);
        }

        if (group.Count < cardIds.Count)
            _SkillInfos.Remove(skill);
        else
            SkillCtrl.TriggerIssueSkill(skill, originalTargets: [.. group, _armyModel]);
    }
}
