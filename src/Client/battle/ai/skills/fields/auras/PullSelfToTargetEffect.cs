namespace BattleLogic;

/// <summary>
/// A rope from the caster to where its target stood, until the caster is near enough to attack. It affects nobody.
/// </summary>
public sealed class PullSelfToTargetEffect : ShelterAuraSkillController
{
    private LineRenderer? _lineRender;

    protected override void ProcessContactAffect()
    {
        if (_casterModel == null)
            return;
        var weapon = _casterModel.view.AttackAnchor;
        var hand = weapon.Position;
        using var targets = FindTargets(_casterModel);
        foreach (var target in targets.Items)
        {
            var hook =
                ArmyBaseView.MinDistanceAnchor(target.view.HitAnchors, _casterModel.Transform)?.Position ?? target.Position;
            SetLineEffect(weapon.Position, hook);
            if (Vector3.Distance(hand, hook) < _casterModel.AttackRange)
            {
                End(0);
                return;
            }
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _lineRender?.PointCount = 0;
    }

    /// <summary>The far end stays where it was first hooked.</summary>
    private void SetLineEffect(Vector3 hand, Vector3 hook)
    {
        if (_lineRender == null && (_lineRender = SceneObject.Get<LineRenderer>()) != null)
            _lineRender.Points = [hand, hook];
        _lineRender?.SetPoint(0, hand);
    }
}
