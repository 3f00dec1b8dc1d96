namespace BattleLogic;

/// <summary>Infects the units around a caster for as long as that caster has the plague itself.</summary>
public sealed class PlagueAuraSkillController : ShelterAuraSkillController
{
    private bool _isInPhagued;

    internal static bool CanCatchPlague(ArmyBaseModel unit) =>
        unit is { Race: not CardRace.Undeads, IsImmunePhague: false, IsInPhague: false } &&
        !unit.SubTypeList.Contains(CardSubType.Dragon) && !unit.SubTypeList.Contains(CardSubType.Golem);

    protected override void ProcessContactAffect()
    {
        bool hasPlague = _casterModel != null && _casterModel.IsInPhague;
        if (_isInPhagued && !hasPlague)
        {
            StopSkill();
            return;
        }

        _isInPhagued = hasPlague;
        using var targets = FindTargets(_casterModel);
        foreach (var target in targets.Items)
        {
            if (CanCatchPlague(target))
                AffectOnce(target);
        }
    }
}

/// <summary>Infects whoever has struck its caster three times, wherever they stand.</summary>
public sealed class ShieldAuraSkillController : ShelterAuraSkillController
{
    private const int HitsThatInfect = 3;

    protected override void ProcessContactAffect()
    {
        if (_casterModel == null)
            return;
        foreach (var unit in ArmyHelper.GetAliveArmies())
        {
            if (BattleStatistics.inst.CountHits(unit, _casterModel) >= HitsThatInfect
                && PlagueAuraSkillController.CanCatchPlague(unit))
                AffectOnce(unit);
        }
    }
}
