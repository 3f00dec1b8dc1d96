namespace BattleLogic;

/// <summary>
/// Swallows the first units that it meets. When its time is up they die and feed the caster; if the caster dies first, they
/// come back at half their life and strength.
/// </summary>
public sealed class DevourSkillController : ShelterAuraSkillController
{
    private const string Feeding = "BuildOut/Art/Effect_Q38/ef_buff_qianhhf.prefab";

    private readonly List<ArmyBaseModel> _swallowed = [];

    protected override void Begin(NetCasterData issue) => BeginUnscaled();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ArmyBaseController.ArmyDead += OnArmyDead;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ArmyBaseController.ArmyDead -= OnArmyDead;
    }

    // Each client's search may find other units. Who is swallowed is told by the status, which all get from the authority.
    protected override void ProcessContactAffect()
    {
        // An aura whose caster changes sides looks for targets anew, but the mouth is still full. And a meal that is taken up
        // again goes on with whom it has begun with, even if that is told only now.
        if (Age <= 0 && _nearbyTargets.Count + _swallowed.Count == 0)
        {
            using var targets = FindTargets(_casterModel);
            targets.Items.ForEach(AffectOnce);
        }

        foreach (var unit in ArmyHelper.GetAliveArmies())
        {
            if (unit.Transform.LocalScale != Vector3.Zero && IsDevoured(unit))
                SetArmyPosAndScale(unit);
        }
    }

    protected override void StopSkill()
    {
        float nourishment = LogicUtils.GetParameterByIndex(Skill.TargetsAffectsParma, 0);
        foreach (var unit in RevertArmyPosAndScale())
        {
            unit.ctrl.StartTask(ArmyBaseController.AskOnceLeading(() => IsDoomed(unit), () => Digest(unit, nourishment)));
            if (_casterModel.OrNull() is { IsDead: false } caster)
                SkillController.ShowEffect(Feeding, caster.view.BuffFootAnchor.Position, 3);
        }
    }

    /// <summary>Not if the leading client has let it go, because there the devourer fell just in time.</summary>
    private bool IsDoomed(ArmyBaseModel unit) =>
        !unit.IsDead && (BattlePlayerManager.inst.IsMainPlayer || IsDevoured(unit));

    private void Digest(ArmyBaseModel unit, float nourishment)
    {
        Set(unit, AttributeType.Hp, 0);
        if (_casterModel.OrNull() is { IsDead: false } caster)
            Set(caster, AttributeType.Hp, caster.Hp + nourishment);
    }

    /// <summary>The meal goes on to its end.</summary>
    protected override void OnCasterForcedOff() { }

    private void OnArmyDead(ArmyBaseModel victim, NetCasterData killer, DamageType damageType)
    {
        if (_isReady && victim.Bid == _casterData.bid)
            Release();
    }

    private bool IsDevoured(ArmyBaseModel unit)
    {
        foreach (var item in unit.StatusManager.LstStatusItems)
        {
            if (item.status.statusMoveType == AffectMoveType.AffectMoveDevour && IsMine(item.status))
                return true;
        }

        return false;
    }

    private void SetArmyPosAndScale(ArmyBaseModel unit)
    {
        _swallowed.Add(unit);
        unit.SetAction(ActionState.Idle);
        unit.Vanish();
        unit.view.bloodBar.OrNull()?.SetBloodBarInVisible(true);
    }

    private void Release()
    {
        foreach (var unit in RevertArmyPosAndScale())
        {
            Set(unit, AttributeType.Hp, unit.Hp / 2);
            Set(unit, AttributeType.Strength, (int)(unit.Strength / 2));
            unit.view.bloodBar.OrNull()?.SetBloodBarInVisible(false);
        }
    }

    /// <summary>Ends the devour, and gives the units that it has put back where they stood. The dead are back already.</summary>
    private List<ArmyBaseModel> RevertArmyPosAndScale()
    {
        End();
        var units = _swallowed.FindAll(unit => unit != null && unit.SwallowedAt != null);
        units.ForEach(unit => unit.Reappear());
        _swallowed.Clear();
        return units;
    }

    private void Set(ArmyBaseModel unit, AttributeType attribute, float value) =>
        unit.StatusManager.RequestAddStatus(ArmyStatus.CreateSetAttriStatus(_casterData, attribute, value, unit.Hp), true);
}
