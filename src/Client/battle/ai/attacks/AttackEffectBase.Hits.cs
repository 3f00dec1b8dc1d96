/*
 * Turns a flight's contact into damage, healing or skill requests. Arrive acts on _target
 * according to ModeOfAttack, while UpdateAffectTarget and HitFirstFreshFoe look for victims around
 * the moving object. They share _hasAttackedTargets, which TakeAsHit fills, so a unit met again in
 * a later step is passed over until the list is cleared, as the trace ray does before each strike.
 */
namespace BattleLogic;

// Who is hit, and with what.
public sealed partial class AttackEffectBase
{
    private const float SplashSeconds = 0.3f;

    /// <summary>Each unit counts once for an effect.</summary>
    private readonly List<ArmyBaseModel> _hasAttackedTargets = [];
    private float _hitRadius;
    /// <summary>
    /// In percent: at 40, a bystander takes 0.4 of the attacker's strength.
    /// </summary>
    private float _bystanderPercent;

    /// <summary>The flight has come to its target, or to where that should have been.</summary>
    private void Arrive()
    {
        // A destroyed unit becomes a real null here, because the property pattern below would not
        // notice it.
        var target = _target.OrNull();
        switch (ModeOfAttack)
        {
            case AttackMode.Single when target != null && TakeAsHit(target):
                Damage(target);
                break;
            case AttackMode.Spotter:
                Splash();
                break;
            // Healing skips TakeAsHit, so the same unit can be healed at each arrival.
            case AttackMode.Recover or AttackMode.RecoverRange when target is { IsDead: false }:
                var heal = ArmyStatus.CreateRecoverStatus(_casterData, _attackerModel.Strength, target.Hp);
                target.StatusManager.RequestAddStatus(heal, true);
                ShowHit(target);
                break;
            case AttackMode.SkillAffect when target != null && TakeAsHit(target):
                RequestAffectSkill(target);
                break;
        }
    }

    /// <summary>A piercing shot and a skill that is cast in a direction act all along their way.</summary>
    private void UpdateAffectTarget()
    {
        if (_attackerModel == null)
            return;
        if (ModeOfAttack == AttackMode.Puncture)
        {
            using var foes = CheckExAIChaos(Transform.Position, _hitRadius);
            foreach (var foe in foes.Items)
            {
                if (TakeAsHit(foe))
                    Damage(foe);
            }
        }
        else if (_skillInfo?.skBase is { type: SkillBaseType.Directive } skill)
        {
            ProcessDirectiveSkillAffect(skill);
        }
    }

    private void ProcessDirectiveSkillAffect(SkillBase skill)
    {
        using var passed = new Scratch<ArmyBaseModel>();
        foreach (var unit in ArmyHelper.GetSkillTargets(_attackerModel, Transform.Position.WithY(0), skill, passed.Items))
        {
            if (TakeAsHit(unit))
                RequestAffectSkill(unit);
        }
    }

    /// <summary>For the flights that find their own victims: one a step, among those not yet hit.</summary>
    private void HitFirstFreshFoe(float radius)
    {
        using var foes = CheckExAIChaos(Transform.Position, radius);
        foes.Items.Keep(_hasAttackedTargets, static (hit, foe) => !hit.Contains(foe));
        if (foes.Items is not [var first, ..])
            return;
        // The caller's target is replaced; ProcessRaySweepAttack saves its own and puts it back.
        _target = first;
        Arrive();
        // Marks the unit for modes whose branch in Arrive does not. Done before Arrive, it would
        // make the Single and SkillAffect branches refuse the unit.
        TakeAsHit(first);
    }

    /// <summary>Even a confused unit's splash falls on its true enemies.</summary>
    private void Splash()
    {
        var center = Transform.Position.WithY(0);
        if (BattleSetting.NeedShowEffect)
            SkillController.ShowEffect(_attackerModel.HitEffectPath, center, SplashSeconds);

        using var enemies = ArmyHelper.GetEnemyInRange(_attackerModel.Faction, center, _hitRadius, true).Borrow();
        foreach (var enemy in enemies.Items)
        {
            // IsBorn is tested first, so an unborn unit is not marked and can still be hit later.
            if (!enemy.IsBorn || !TakeAsHit(enemy))
                continue;
            // The attacker's first target takes full strength, wherever it stands in the circle.
            float share = enemy == _attackerModel.FirstAttackTarget ? 1 : _bystanderPercent / 100;
            ArmyHelper.OutputAttackDamage(_casterData, enemy, _attackerModel.Strength * share);
            enemy.view.OnAttacked(_attackerModel.SceneObject, HitPointOf(enemy));
        }
    }

    /// <summary>
    /// True only the first time a unit is offered; asking also records it, so call it last in a
    /// condition.
    /// </summary>
    private bool TakeAsHit(ArmyBaseModel unit)
    {
        bool isFresh = !_hasAttackedTargets.Contains(unit);
        if (isFresh)
            _hasAttackedTargets.Add(unit);
        return isFresh;
    }

    private void Damage(ArmyBaseModel victim)
    {
        ArmyHelper.OutputAttackDamage(_casterData, victim, null);
        ShowHit(victim);
    }

    private void ShowHit(ArmyBaseModel unit)
    {
        // Runs after the damage or healing, and shows nothing if either unit is gone by then.
        if (unit != null && _attackerModel != null)
            unit.view.OnAttacked(_attackerModel.SceneObject, HitPointOf(unit));
    }

    /// <summary>
    /// Needs _skillInfo to be set; a unit without a controller is passed over.
    /// </summary>
    private void RequestAffectSkill(ArmyBaseModel unit) =>
        SkillController.Of(unit)?.RequestSufferSkillStatus(_casterData, unit, _skillInfo!);
}
