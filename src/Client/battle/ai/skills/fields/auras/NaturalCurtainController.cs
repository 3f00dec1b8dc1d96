namespace BattleLogic;

/// <summary>
/// An aura over the caster's half of the field. Besides the skill's affects, the caster's side gains strength there.
/// </summary>
public sealed class NaturalCurtainController : ShelterAuraSkillController
{
    private bool _isBlue;
    private int _strengthBonus;

    protected override bool FollowsCaster => false;

    protected override void Begin(NetCasterData issue)
    {
        _strengthBonus = new ParameterFields(Skill.SkillExtParams, ';').Split(1, '#').Whole(1);
        _isBlue = CasterPlayer?.Team == BattlePlayerManager.inst.SelfTeam;
        SetPosition();
        BeginAmongWearers();
    }

    private void SetPosition() => Position = new Vector3(0, 0, BattleFieldModel.kFieldMaxZ * (_isBlue ? 0.5f : -0.5f));

    protected override bool HasLeft(ArmyBaseModel unit) => !IsInSkillArea(unit);

    protected override void ProcessContactAffect()
    {
        ReleaseLeavers();
        using var targets = FindTargets(_casterModel);
        foreach (var target in targets.Items)
        {
            if (!IsInSkillArea(target) || _nearbyTargets.Contains(target))
                continue;
            if (_casterModel != null && target.Faction == _casterModel.Faction)
                AddAtk(target);
            AffectOnce(target);
        }
    }

    private bool IsInSkillArea(ArmyBaseModel unit) => _isBlue ? unit.Position.Z >= 0 : unit.Position.Z <= 0;

    private void AddAtk(ArmyBaseModel unit)
    {
        var status =
            ArmyStatus.CreateSetAttriStatus(_casterData, AttributeType.Strength, unit.Strength + _strengthBonus, unit.Hp);
        status.duration = (int)SkillDurationType.UntilOffTheCasterSkillRange;
        status.skillId = _skillInfo.ID;
        unit.StatusManager.RequestAddStatus(status, true);
    }
}
