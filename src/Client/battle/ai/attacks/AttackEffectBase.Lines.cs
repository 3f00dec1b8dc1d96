namespace BattleLogic;

// The flights that are drawn as a line from the attacker. The object itself rides on the line's far end.
public sealed partial class AttackEffectBase
{
    private LineRenderer? _lineRender;
    private SceneObject? _hitEffect;
    private List<ArmyBaseModel>? _links;
    private int _strikes;

    private bool IsTargetDown => _target is { IsDestroyed: true } or { IsDead: true };

    /// <summary>"angle;radius": the ray's end sweeps over the ground within one attack.</summary>
    private void ProcessRaySweepAttack()
    {
        float share = Time * _attackerModel.Agile;
        if (_lineRender == null)
            Log.Error("Error: 攻击特效上没有找到LineRenderer，请检查模型预置或者重新配置数据表中的ballistic字段! 攻击者对象名称：" + _attackerModel.Name);
        if (EndsLine(_lineRender == null || share is <= 0 or >= 1))
            return;

        var towardsTarget = (GetTargetPos() - _attackerModel.Position).Normalized;
        var turned = Quaternion.Euler(0, _b0 * (share - 0.5f), 0).Rotate(towardsTarget);
        DrawRayTo((_attackerModel.Position + turned * _originalDistance).WithY(0));
        if (_steps == 1 && SkillController.LoadEffect(_attackerModel.HitEffectPath) is { } scorch)
            _hitEffect = ObjectPoolManager.CreatePooled(scorch, Transform.Position, Quaternion.Identity);
        _hitEffect?.Transform.Position = Transform.Position;

        // The sweep keeps to the unit that it was aimed at, whomever it hits on the way.
        var aimedAt = _target;
        HitFirstFreshFoe(_b1);
        _target = aimedAt;
    }

    /// <summary>The ray stays on its target while that is within range, and hits it once an attack interval.</summary>
    private void ProcessTraceRayAttack()
    {
        float agile = _attackerModel.Agile;
        if (EndsLine(LacksLine() || agile <= 0 || IsTargetDown || !IsTargetHeld() || _attackerModel.view.IsInEffectMove))
            return;

        DrawRayTo(GetNearestTargetHitAnchorPos());
        if ((Time - Clock.Step) * agile < _strikes)
            return;
        _strikes++;
        _hasAttackedTargets.Clear();
        Arrive();
    }

    /// <summary>"speed;seconds": the beam grows towards its target, and is lost when it takes too long.</summary>
    private void ProcessLaserAttack()
    {
        if (EndsLine(LacksLine() || IsTargetDown || Time >= _b1))
            return;

        var aim = GetNearestTargetHitAnchorPos();
        var tip = Muzzle.MovedTowards(aim, _b0 * Time);
        DrawRayTo(tip);
        if (tip == aim)
            Land();
    }

    /// <summary>"radius;links": within one attack it jumps from the target to those around it.</summary>
    private void ProcessChainAttack()
    {
        float share = (Time - Clock.Step) * _attackerModel.Agile;
        _links ??= FindLinks();
        if (EndsLine(_lineRender == null || _attackerModel.Agile <= 0 || share >= 1 || _links.Count == 0))
            return;

        if (_strikes == 0)
            _lineRender!.PointCount = 1;
        _lineRender!.SetPoint(0, Muzzle);
        if (_strikes >= _links.Count || share * _links.Count < _strikes || _links[_strikes++].OrNull() is not { } link)
            return;

        _target = link;
        Transform.Position = GetNearestTargetHitAnchorPos();
        _lineRender.SetPoint(_lineRender.PointCount++, Transform.Position);
        Arrive();
    }

    private List<ArmyBaseModel> FindLinks()
    {
        using var foes = CheckExAIChaos(GetTargetPos(), _b0);
        if (_target != null && foes.Items.Remove(_target))
            foes.Items.Insert(0, _target);
        return foes.Items.GetRange(0, Math.Clamp((int)_b1, 0, foes.Items.Count));
    }

    /// <summary>To the body's edge, as the AI measures, or the ray would fail at the very range that it was fired from.</summary>
    private bool IsTargetHeld() => _target != null
        ? ArmyFilter.IsInCircle(_target, _attackerModel.Position, _attackerModel.AttackRange, true)
        : Vector3.Distance(_attackerModel.Position, GetTargetPos()) <= _attackerModel.AttackRange;

    private bool LacksLine()
    {
        if (_lineRender == null)
            Log.Error("Error: Not a line render effect!");
        return _lineRender == null;
    }

    /// <summary>Every line also ends with its attacker.</summary>
    private bool EndsLine(bool isOver)
    {
        if (isOver || _attackerModel.IsDead)
            destroyThis();
        return !_isFlying;
    }

    private void DrawRayTo(Vector3 tip)
    {
        Transform.Position = tip;
        _lineRender!.PointCount = 2;
        _lineRender.SetPoint(0, Muzzle);
        _lineRender.SetPoint(1, Transform.Position);
    }

    private void EndLine()
    {
        _lineRender?.PointCount = 0;
        ObjectPoolManager.DestroyPooled(_hitEffect);
        _hitEffect = null;
    }
}
