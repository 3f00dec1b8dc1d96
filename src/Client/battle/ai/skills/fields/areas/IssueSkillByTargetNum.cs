namespace BattleLogic;

/// <summary>Counts its targets and issues one of three skills: "n,skill for more#skill for as many#skill for fewer".</summary>
public sealed class IssueSkillByTargetNum : SummonSkillController
{
    protected override void Begin(NetCasterData issue)
    {
        End();
        ProcessAffect();
    }

    private void ProcessAffect()
    {
        if (Skill.TargetsAffectsParma == "0")
        {
            Log.Error("IssueSkillByTargetNum技能的base_dps_target参数没有配置");
            return;
        }

        var rule = new ParameterFields(Skill.TargetsAffectsParma);
        using var targets = FindTargets(caster: null);
        int skillId = rule.Split(1, '#').Whole(1 - Math.Sign(targets.Items.Count - rule.Whole(0)));
        if (BattleCardManager.inst.GetSkillInfo(skillId, 1) is { } skill)
            SkillController.IssueSkill(null, _casterData, skill, Vector3.Zero, null);
    }
}
