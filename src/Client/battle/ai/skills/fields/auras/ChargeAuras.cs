namespace BattleLogic;

/// <summary>
/// Travels with a charging caster and affects whom it runs over, until one of them brings the charge to a halt.
/// </summary>
public abstract class ChargeAura : ShelterAuraSkillController
{
    protected bool IsFinish { get; private set; }

    /// <summary>Whoever is under the hooves of a charge that is taken up again has felt them already.</summary>
    protected override void Begin(NetCasterData issue)
    {
        base.Begin(issue);
        if (Age <= 0)
            return;
        IsFinish = _casterModel?.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveInCharge) != true;
        using var targets = FindTargets(_casterModel);
        _nearbyTargets.AddRange(targets.Items);
    }

    /// <summary>The authority says where it ends: other clients may see somebody else, or nobody, in its way.</summary>
    protected void StopCharge()
    {
        if (_casterModel == null)
            return;
        IsFinish = true;
        var statuses = _casterModel.StatusManager;
        statuses.RequestRemoveStatus(
        [
            .. statuses.LstStatusItems.Where(item => item.status.statusMoveType == AffectMoveType.AffectMoveInCharge)
                .Select(item => new ArmyStatusItemForRemove(item.status.globalId)),
        ]);
    }
}

/// <summary>Only a crystal or a boss stops this charge.</summary>
public sealed class Charge2OpponentBossAndAffectArmy : ChargeAura
{
    protected override void ProcessContactAffect()
    {
        if (IsFinish)
            return;
        using var targets = FindTargets(_casterModel);
        foreach (var target in targets.Items)
        {
            AffectOnce(target);
            if (target.TypeOfArmy == CardType.Crystal || target.MonsterType == MonsterCardType.Boss)
                StopCharge();
        }
    }
}

public sealed class Charge2OpponentBossAndStopWhenAffectFirstArmy : ChargeAura
{
    protected override void ProcessContactAffect()
    {
        if (IsFinish || _nearbyTargets.Count > 0)
            return;
        using var targets = FindTargets(_casterModel);
        if (targets.Items is not [var first, ..])
            return;
        AffectOnce(first);
        StopCharge();
    }
}
