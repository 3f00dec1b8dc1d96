namespace BattleLogic;

/// <summary>A behaviour that walks up to an ally, who may be walking too, and so orders its move again and again.</summary>
public abstract class ExAIApproach(float period) : BaseAI
{
    private float _untilNextOrder;

    protected void Approach(ArmyBaseModel ally)
    {
        GotoStateMoving(ally);
        _untilNextOrder -= Clock.Step;
        if (_untilNextOrder > 0)
            return;
        _untilNextOrder = period;
        MoveTo(ally);
    }
}

/// <summary>Answers a call to gather, past all enemies, and gets its own mind back on arrival.</summary>
public sealed class ExAIGather() : ExAIApproach(period: 1)
{
    private const float GatherRange = 5;

    protected override void InitAI() => _moveTarget = ArmyManager.inst.GetArmyWithBid(_model.GatherTargetId, true);

    protected override void ProcessUpdate()
    {
        if (IsTargetValide(_moveTarget) && !IsInGatherRange(_moveTarget, GatherRange))
            Approach(_moveTarget);
        else
            _model.ctrl.RestartAI();
    }
}

/// <summary>
/// Hurries to the strongest ancestor on its side, takes on its strength, and from then on fights whom it fights.
/// </summary>
public sealed class ExAIFollowAncestor() : ExAIApproach(period: 0.5f)
{
    private const string FollowEffect = "BuildOut/Art/Effect_Q38/ef_rail_xiaojingling";

    private ArmyBaseModel? _target;
    private bool _followFinished;

    protected override void ProcessUpdate()
    {
        if (!IsFollowable(_target))
            ChooseAncestor();

        if (_target == null)
            base.ProcessUpdate();
        else if (_followFinished)
            FightBeside(_target);
        else if (Vector3.Distance(_model.Position, _target.Position) >= Math.Max(_target.AttackRange, _target.BodyRange))
            Approach(_target);
        else
            Join(_target);
    }

    protected override void OnDestroyed()
    {
        if (_model != null && BattleFieldController.inst is { IsFighting: true })
            StopHurrying();
    }

    private static bool IsFollowable(ArmyBaseModel? unit) =>
        unit is { IsDestroyed: false, IsDead: false, IsImmuneSkill: false, IsImmuneSkillWithOutDispel: false };

    private void ChooseAncestor()
    {
        StopHurrying();
        using var friends = Sightings.Friends(_model);
        friends.Items.Keep(_model, static (me, friend) =>
            friend != me && friend.SubTypeList.Contains(CardSubType.Ancestor) && IsFollowable(friend));
        if (_target is not null && !_followFinished)
            GotoStateSearchTarget(needSyncIdle: true);
        _target = ArmyHelper.FindMaxAtkArmy(friends.Items);
        _followFinished = false;
        if (_target == null)
            return;

        // It skips its birth and deploy wait, and must still be open to a reset afterwards.
        _model.Reach(Arrival.Announced);
        _model.Reach(Arrival.Deployed);
        _model.view.ShowEffect(FollowEffect, true, BuffAnchor.Foot);
        var haste = ArmyStatus.CreateAttriStatus(
            _model.ConvertToCasterData(), AttributeType.MoveSpeed, DamageType.None, AttributeChangeType.AddRatio, 100, 0);
        haste.duration = (int)SkillDurationType.UntilRestore;
        _model.StatusManager.RequestAddStatus(haste, true);
    }

    /// <summary>The haste may have been given on another client, which had the authority before.</summary>
    private void StopHurrying()
    {
        using var hastes = new Scratch<ArmyStatusItemForRemove>();
        foreach (var item in _model.StatusManager.LstStatusItems)
        {
            if (IsHaste(item.status))
                hastes.Items.Add(new ArmyStatusItemForRemove(item.status.globalId));
        }
        if (hastes.Items.Count == 0)
            return;
        _model.view.ShowEffect(FollowEffect, false, BuffAnchor.Foot);
        _model.StatusManager.RequestRemoveStatus(hastes.Items);
    }

    private bool IsHaste(ArmyStatus status) => status is
        { attriType: AttributeType.MoveSpeed, durationType: SkillDurationType.UntilRestore, skillId: 0 }
        && status.casterData.bid == _model.Bid;

    private void Join(ArmyBaseModel ancestor)
    {
        StopHurrying();
        _model.StatusManager.RequestAddStatus(
            ArmyStatus.CreateSetAttriStatus(_model.ConvertToCasterData(), AttributeType.Strength, ancestor.Strength, 0), true);
        _followFinished = true;
        _moveTarget = null;
    }

    private void FightBeside(ArmyBaseModel ancestor)
    {
        if (FoeOf(ancestor) is { } foe && foe != _moveTarget)
        {
            _moveTarget = foe;
            if (foe != _model.FirstAttackTarget)
                GotoStateMoving(foe);
        }
        base.ProcessUpdate();
    }
}

/// <summary>Shadows an enemy: walks up to it and watches it, but never strikes.</summary>
public sealed class ExAIFollowTargetAndDontAtk : BaseAI
{
    /// <summary>How far it lets its target walk out of reach. Without it, it would halt and start at its every step.</summary>
    private const float Slack = 8;

    protected override void OnTargetReached(ArmyBaseModel target)
    {
        _moveTarget = target;
        GotoStateIdle();
    }

    protected override void AIIdle()
    {
        if (JudgeNeedRetreat())
            GotoStateRetreat();
        else if (IsTargetValide(_moveTarget) && IsStillNear(_moveTarget))
            _model.view.RotateToPosition(_model.Position, _moveTarget.Position);
        else
            GotoStateSearchTarget(needSyncIdle: true);
    }

    private bool IsStillNear(ArmyBaseModel target) =>
        ArmyFilter.IsInCircle(target, _model.Position, _model.AttackRange + Slack, true);
}
