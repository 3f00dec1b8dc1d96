namespace BattleLogic;

/// <summary>
/// An aura: it travels with its caster, affects the units that come into it, and takes back what lasts only within it.
/// It stands still while the battle is not being fought.
/// </summary>
public class ShelterAuraSkillController : SummonSkillController
{
    /// <summary>A spell begins everywhere at once, so its last word comes as much after its end as commands take.</summary>
    private const float LastWordOfSpellLands = 0.5f;

    private ArmyStatusManager.DelegateNeedToRemove? _lastsOnlyInRange;
    private bool _isChangingSides;

    protected virtual bool FollowsCaster => true;

    // What the authority has given before the end may still be on its way to this client, the more so if it has joined since: then
    // its timed auras end with the authority's, not as much later as commands take. Must be over before the afterglow.
    private float LastStatusesLand => Age > 0 ? 0.25f : 0.1f;

    private ArmyStatusManager.DelegateNeedToRemove LastsOnlyInRange => _lastsOnlyInRange ??= item =>
        item.status.durationType == SkillDurationType.UntilOffTheCasterSkillRange && IsMine(item.status);

    protected override void Begin(NetCasterData issue)
    {
        CoverRadius();
        BeginAmongWearers();
    }

    protected override void OnEnabled()
    {
        ArmyBaseController.ArmyForceDestroy += OnArmyForceDestroy;
        ArmyBaseController.ArmyChangedSides += OnArmyChangedSides;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ArmyBaseController.ArmyForceDestroy -= OnArmyForceDestroy;
        ArmyBaseController.ArmyChangedSides -= OnArmyChangedSides;
    }

    /// <summary>
    /// Not whom it has let go meanwhile, because somebody has changed sides. And an aura that is over gives nothing that is felt
    /// only within it: another client, which has taken everything back already, would keep that for good.
    /// </summary>
    protected override bool StillAffects(ArmyBaseModel target) =>
        _nearbyTargets.Contains(target) && ((_isReady && !_isChangingSides && !IsNeedStopSkill()) || !IsFeltOnlyWithin());

    protected sealed override void ProcessUpdate()
    {
        if (BattleFieldController.inst.OrNull()?.IsFighting != true || _isChangingSides)
            return;
        if (IsOver())
        {
            StopSkill();
            return;
        }

        if (FollowsCaster && _casterModel != null)
            Position = _casterModel.Position;
        ProcessContactAffect();
    }

    protected override void ProcessContactAffect()
    {
        ReleaseLeavers();
        using var targets = FindTargets(_casterModel);
        foreach (var target in targets.Items)
            AffectOnce(target);
    }

    protected virtual void StopSkill()
    {
        ClearAllAffectedArmiesByMe();
        CallAfter(nameof(ClearAllAffectedArmiesByMe), LastStatusesLand);
        if (_casterModel == null)
            Tween.After(LastWordOfSpellLands, ClearAllAffectedArmiesByMe).WithTarget(BattleFieldController.inst!);
        End();
    }

    /// <summary>Only a plain circle is ever left; in any other shape a unit keeps its statuses until the aura ends.</summary>
    protected virtual bool HasLeft(ArmyBaseModel unit) =>
        Skill.SkillTargets.GetValueOrDefault(SkillTargets.SkillRange) == "0" &&
        !ArmyFilter.IsInCircle(unit, Position, Skill.Radius, true);

    // By skill too: a caster may have two auras of different sizes.
    protected bool IsMine(ArmyStatus status) => status.casterData.bid == _casterData.bid && status.skillId == _skillInfo.ID;

    /// <summary>A unit that loses a status by leaving is affected again when it comes back.</summary>
    protected void ReleaseLeavers()
    {
        for (int i = _nearbyTargets.Count - 1; i >= 0; i--)
        {
            var unit = _nearbyTargets[i];
            if (unit == null || (HasLeft(unit) && Loses(unit)))
                _nearbyTargets.RemoveAt(i);
        }

        // Whoever turns skills back on their casters does so with this one for as long as he is in it.
        if (_casterModel != null && !_nearbyTargets.Contains(_casterModel)
            && !_nearbyTargets.Exists(static unit => unit.IsReboundSkill))
            Loses(_casterModel);
    }

    /// <summary>Who wears its statuses already, in a battle that this client has joined late, needs no others.</summary>
    protected void BeginAmongWearers()
    {
        _nearbyTargets.AddRange(ArmyFrameBuffer.GetAllAliveArmies().Where(HasStatusOfMine));
        _isReady = true;
    }

    /// <summary>For an effect of its own size, turned away from the field's centre.</summary>
    protected void BeginUnscaled()
    {
        if (_casterModel != null)
            Transform.Rotation = Quaternion.LookRotation(_casterModel.Position);
        _isReady = true;
    }

    /// <summary>The authority says who has left: a unit near the edge may stand a step aside on another client.</summary>
    private bool Loses(ArmyBaseModel unit)
    {
        if (!BattlePlayerManager.inst.IsMainPlayer)
            return !HasStatusOfMine(unit) && IsFeltOnlyWithin();

        using var lost = new Scratch<ArmyStatusItemForRemove>();
        foreach (var item in unit.StatusManager.LstStatusItems)
        {
            if (LastsOnlyInRange(item))
                lost.Items.Add(new ArmyStatusItemForRemove(item.status.globalId));
        }
        unit.StatusManager.RequestRemoveStatus(lost.Items);
        return lost.Items.Count > 0 || (unit.IsReboundSkill && IsFeltOnlyWithin());
    }

    private bool IsFeltOnlyWithin() => _skillInfo.SkillAffects.Any(static affect =>
        SkillInfo.GetSkillDurationType(affect.duration) == SkillDurationType.UntilOffTheCasterSkillRange);

    private bool HasStatusOfMine(ArmyBaseModel unit)
    {
        foreach (var item in unit.StatusManager.LstStatusItems)
        {
            if (LastsOnlyInRange(item))
                return true;
        }
        return false;
    }

    /// <summary>The authority may have found some in it whom this client has never seen there.</summary>
    protected void ClearAllAffectedArmiesByMe() =>
        _nearbyTargets.Union(ArmyFrameBuffer.GetAllAliveArmies()).ToList().ForEach(Clear);

    private void Clear(ArmyBaseModel unit) =>
        unit.OrNull()?.StatusManager.OnSyncRemoveStatusByCondition(item => IsMine(item.status) && item.status.durationType
            is not (SkillDurationType.Permanent or SkillDurationType.Normal or SkillDurationType.UntilRestore));

    private void StartAnew()
    {
        ClearAllAffectedArmiesByMe();
        _nearbyTargets.Clear();
        _isChangingSides = false;
    }

    /// <summary>A friend of the aura may have become its enemy, or all of them when it is the caster who has gone over.</summary>
    private void OnArmyChangedSides(ArmyBaseModel unit)
    {
        if (!_isReady)
            return;
        if (unit.Bid == _casterData.bid)
        {
            _isChangingSides = true;
            CancelCalls(nameof(StartAnew));
            CallAfter(nameof(StartAnew), LastStatusesLand);
        }
        else if (_nearbyTargets.Remove(unit))
        {
            Clear(unit);
        }
    }

    private void OnArmyForceDestroy(ArmyBaseModel unit)
    {
        if (_isReady && unit.Bid == _casterData.bid)
            OnCasterForcedOff();
    }

    protected virtual void OnCasterForcedOff() => StopSkill();
}
