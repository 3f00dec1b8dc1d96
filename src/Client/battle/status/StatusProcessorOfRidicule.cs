namespace BattleLogic;

/// <summary>A unit's taunt: marks the enemies within its range so that they attack it, and lets go of those who leave.</summary>
public sealed class StatusProcessorOfRidicule : Component
{
    private ArmyBaseModel _model = null!;

    public static StatusProcessorOfRidicule Attach(ArmyBaseModel model)
    {
        var taunt = model.SceneObject.GetOrAdd<StatusProcessorOfRidicule>();
        taunt.Init(model);
        return taunt;
    }

    public void Init(ArmyBaseModel model)
    {
        _model = model;
        Enabled = true;
    }

    /// <summary>The marks that were given stay until the unit dies.</summary>
    public void Detach() => Enabled = false;

    public void AffectIt(ArmyBaseModel target)
    {
        var mark = ArmyStatus.CreateSetAttriStatus(_model.ConvertToCasterData(), AttributeType.RidiculedTargetId, _model.Bid, 0);
        mark.duration = (int)SkillDurationType.UntilCasterDead;
        mark.conflictResolution = AttributeConflictResolution.CoverWithMaintainAndOverlay;
        target.StatusManager.RequestAddStatus(mark, true);
    }

    // The authority alone says who is taunted. Who has left is seen by each client for itself.
    protected override void OnFixedStep()
    {
        // A taunt that was given for good is not undone by its bearer's death.
        if (_model.IsDead)
            return;

        using var enemies = ArmyHelper.GetEnemyInRange(_model.Faction, _model.Position, _model.RidiculeRange, false).Borrow();
        enemies.Items.RemoveAll(static enemy => !enemy.IsBorn || enemy.IsStructure);
        foreach (var enemy in enemies.Items)
        {
            // A healer has no other answer to a taunt than to heal whoever taunts it.
            if (BattlePlayerManager.inst.IsMainPlayer
                && enemy is { IsFinishWait: true, SignType: ArmySignType.Nomal, GatherTargetId: 0 }
                && enemy.ModeOfAttack is not (AttackMode.Recover or AttackMode.RecoverRange)
                && ArmyManager.inst.GetArmyWithBid(enemy.RidiculedTargetId, true) == null)
                AffectIt(enemy);
        }

        using var leavers = new Scratch<ArmyBaseModel>();
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies())
        {
            if (unit.RidiculedTargetId == _model.Bid && !enemies.Items.Contains(unit))
                leavers.Items.Add(unit);
        }
        leavers.Items.ForEach(unit => unit.StatusManager.OnSyncRemoveStatusByCondition(IsOwnMark));
    }

    private bool IsOwnMark(ArmyStatusItem item) =>
        item.status.attriType == AttributeType.RidiculedTargetId && item.status.casterData.bid == _model.Bid;
}
