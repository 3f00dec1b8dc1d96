namespace BattleLogic;

// The flights of things that are swung, shot or thrown.
public sealed partial class AttackEffectBase
{
    private const float MeleeAfterglow = 0.1f;

    /// <summary>How far a bouncing shot may get from its attacker, in attack ranges.</summary>
    private const float BounceLeash = 1.5f;

    private List<ArmyBaseModel>? _bouncedTargets;
    private bool _hasStruck;
    private bool _isReturned;

    private float DistanceFromAttacker => Vector3.Distance(Transform.Position, _attackerModel.Position);

    /// <summary>A skill may reach further than its caster's weapon.</summary>
    private float Reach => Math.Max(_attackerModel.AttackRange, _skillInfo == null ? 0 : _originalDistance);

    /// <summary>"delay"</summary>
    private void ProcessMeleeAttack()
    {
        if (!_hasStruck && Time >= _b0)
        {
            _hasStruck = true;
            FlyTo(GetNearestTargetHitAnchorPos());
            Arrive();
        }
        else if (Time >= _b0 + MeleeAfterglow)
        {
            destroyThis();
        }
    }

    /// <summary>"speed"</summary>
    private void ProcessStraightLineAttack() => FlyStraight(deceleration: 0);

    /// <summary>"speed;deceleration"</summary>
    private void ProcessLaunchAttack() => FlyStraight(_b1);

    /// <summary>It ends at the target's distance, at the attacker's range, or when it has stopped.</summary>
    private void FlyStraight(float deceleration)
    {
        float targetDistance = Vector3.Distance(_attackerModel.Position, GetNearestTargetHitAnchorPos());
        FlyTo(_originalPosition + _originalDir * (_b0 - deceleration * Time / 2) * Time);
        if (_b0 <= deceleration * Time || DistanceFromAttacker >= Math.Min(Reach, targetDistance))
            Land();
    }

    /// <summary>"speed;gravity": an arc that comes down where the target stood at the throw.</summary>
    private void ProcessParabolaAttack()
    {
        float whole = _b0 > 0 ? _originalDistance / _b0 : 0;
        float time = Math.Min(Time, whole);
        FlyTo(_originalPosition + _originalDir * _b0 * time + Vector3.UnitY * _b1 * time * (whole - time) / 2);
        if (Time >= whole)
            Land();
    }

    /// <summary>"speed;acceleration": it follows its target.</summary>
    private void ProcessTraceAttack()
    {
        if (HomeIn(_b0 + _b1 * Time))
            Land();
    }

    /// <summary>"radius": out to the attacker's range and back within one attack, hitting on both ways.</summary>
    private void ProcessCyclotronAttack()
    {
        float share = Time * _attackerModel.Agile;
        if (share is <= 0 or >= 1)
        {
            destroyThis();
            return;
        }

        FlyTo(_originalPosition + _originalDir * _attackerModel.AttackRange * 4 * share * (1 - share));
        HitFirstFreshFoe(_b0);
        if (_isReturned || share < 0.5f)
            return;
        _isReturned = true;
        _hasAttackedTargets.Clear();
    }

    /// <summary>"speed;radius": it jumps at random among those not yet hit.</summary>
    private void ProcessBounceRangeAttack()
    {
        if (ReachesNext())
            BounceTo(_target == null ? null : AnyFoeNear(_target));
    }

    /// <summary>"speed;hits;longest jump": it jumps to the nearest.</summary>
    private void ProcessBounceTimesAttack()
    {
        if (ReachesNext())
            BounceTo(_target == null ? null : NearestFoeTo(_target));
    }

    private bool ReachesNext()
    {
        if (DistanceFromAttacker > BounceLeash * Reach)
        {
            destroyThis();
            return false;
        }
        if (!HomeIn(_b0))
            return false;

        Arrive();
        if (_target != null)
            (_bouncedTargets ??= []).Add(_target);
        return true;
    }

    private void BounceTo(ArmyBaseModel? next)
    {
        if (next == null)
            destroyThis();
        else
            _target = next;
    }

    private ArmyBaseModel? AnyFoeNear(ArmyBaseModel reached)
    {
        using var foes = CheckExAIChaos(reached.Position, _b1);
        foes.Items.Keep(_bouncedTargets!, static (bounced, foe) => !bounced.Contains(foe));
        return foes.Items.Count == 0 ? null : foes.Items[Chance.Range(0, foes.Items.Count)];
    }

    private ArmyBaseModel? NearestFoeTo(ArmyBaseModel reached)
    {
        if (_bouncedTargets!.Count >= _b1)
            return null;
        using var foes = CheckExAIChaos(_attackerModel.Position, _attackerModel.AttackRange + _attackerModel.BodyRadius);
        foes.Items.Remove(reached);
        var nearest = ArmyHelper.FindClosestArmy(reached, foes.Items);
        return nearest != null && Vector3.Distance(nearest.Position, Transform.Position) <= _b2 ? nearest : null;
    }

    /// <summary>One step towards the target. True when it is there.</summary>
    private bool HomeIn(float speed)
    {
        var aim = GetNearestTargetHitAnchorPos();
        bool isThere = BattleFieldModel.IsReachedPosition(Transform.Position, aim, false, speed);
        FlyTo(isThere ? aim : Transform.Position.MovedTowards(aim, speed * Clock.Step));
        return isThere;
    }

    private void Land()
    {
        Arrive();
        destroyThis();
    }
}
