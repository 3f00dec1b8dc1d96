namespace BattleLogic;

/// <summary>Infects the units around a caster for as long as that caster has the plague itself.</summary>
public sealed class PlagueAuraSkillController : ShelterAuraSkillController
{
    private const float OnItsWay = 1;

    private bool _isInPhagued;

    /// <summary>Of all who would infect it at the same time, one does, before its statuses have come.</summary>
    internal static bool CatchesPlague(ArmyBaseModel unit)
    {
        if (!CanCatchPlague(unit) || Clock.SceneTime < unit.PlagueComesUntil)
            return false;
        unit.PlagueComesUntil = Clock.SceneTime + OnItsWay;
        return true;
    }

    private static bool CanCatchPlague(ArmyBaseModel unit) =>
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
            if (!_nearbyTargets.Contains(target) && CatchesPlague(target))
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
            if (BattleStatistics.inst.CountHits(unit, _casterModel) >= HitsThatInfect && !_nearbyTargets.Contains(unit)
                && PlagueAuraSkillController.CatchesPlague(unit))
                AffectOnce(unit);
        }
    }
}
