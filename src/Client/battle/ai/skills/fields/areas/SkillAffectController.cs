namespace BattleLogic;

/// <summary>An area that stands still and, after a warm-up, affects whoever is in it: once, or again in every cycle.</summary>
public class SkillAffectController : SummonSkillController
{
    private int _maxAffectTimes, _affectTimes;
    private SceneObject? _warning;

    protected override void Begin(NetCasterData issue)
    {
        CoverRadius();
        Transform.Rotation = Quaternion.LookRotation(CasterPlayer?.IsOnLocalSide == true ? Vector3.UnitZ : -Vector3.UnitZ);
        if (Skill.AffectCycle > 0)
        {
            int done = Age <= Skill.PreDuration ? 0 : 1 + (int)((Age - Skill.PreDuration) / Skill.AffectCycle);
            _maxAffectTimes = (int)(Skill.Duration / Skill.AffectCycle);
            _affectTimes = _maxAffectTimes - done;
            CallEvery(nameof(ProcessAffectCycle), Skill.PreDuration + done * Skill.AffectCycle - Age, Skill.AffectCycle);
        }
        else if (Age <= Skill.PreDuration)
        {
            CallAfter(nameof(ProcessSingleAffect), Skill.PreDuration - Age);
        }

        if (Skill.AffectCycle > 0 || Age <= Skill.PreDuration)
            Warn();
        StartTask(DestroyThis(Skill.PreDuration + Skill.Duration - Age));
    }

    protected override void ProcessContactAffect()
    {
        using var targets = FindTargets(caster: null);
        foreach (var target in targets.Items)
            RequestAffectSkill(target);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        RemoveWarning();
    }

    /// <summary>From its second cycle on a spell no longer gets its player's flat bonus.</summary>
    protected void ProcessAffectCycle()
    {
        if (_affectTimes < 1)
        {
            CancelCalls(nameof(ProcessAffectCycle));
            return;
        }

        if (_affectTimes != _maxAffectTimes)
            _casterData.SetCustomData(CasterExtParamType.ForNoFirstCycle, "1");
        ProcessContactAffect();
        _affectTimes--;
    }

    /// <summary>The ring only warns: the rest of the duration is the effect's afterglow.</summary>
    protected void ProcessSingleAffect()
    {
        RemoveWarning();
        ProcessContactAffect();
    }

    private void RemoveWarning()
    {
        ObjectPoolManager.DestroyPooled(_warning);
        _warning = null;
    }

    /// <summary>Of what a player casts, by a card or through the crystal. Units strike too often for that.</summary>
    private void Warn()
    {
        bool isPlayers = _casterModel?.TypeOfArmy == CardType.Crystal
            || BattleCardManager.inst.GetModelByPrId(_casterData.prid)?.Type == CardType.Skill;
        if (isPlayers && Skill.Radius > 0 && CasterPlayer is { } player)
            _warning = StrikeZone.Show(Position, Skill.Radius, SideColors.Of(player.Faction), Skill.PreDuration - Age);
    }

    private IEnumerator DestroyThis(float lifeTime)
    {
        yield return Wait.Seconds(lifeTime);
        End(0);
    }
}

/// <summary>An unseen area that strikes one of its targets, by chance, in each cycle.</summary>
public sealed class AtkRandomTargetAtManyTimes : SkillAffectController
{
    protected override void OnEnabled() => Show(false);

    // The pooled object may serve another skill next.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Show(true);
    }

    protected override void ProcessContactAffect()
    {
        using var targets = FindTargets(caster: null);
        if (targets.Items.Count > 0 && targets.Items[Chance.Range(0, targets.Items.Count)] is { IsDead: false } target)
            RequestAffectSkill(target);
    }

    private void Show(bool isShown) =>
        SceneObject.GetAllInChildren<Renderer>(includeInactive: true).ForEach(renderer => renderer.Enabled = isShown);
}

/// <summary>An area that also marks the units on it, and ends with its caster.</summary>
public sealed class RoadOfDoom : SkillAffectController
{
    protected override void ProcessContactAffect()
    {
        base.ProcessContactAffect();
        ProcessStatus();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unmark();
    }

    private void ProcessStatus()
    {
        Unmark();
        if (_casterModel == null || _casterModel.IsDead)
        {
            End();
            return;
        }

        using var targets = FindTargets(_casterModel);
        _nearbyTargets.AddRange(targets.Items);
        _nearbyTargets.ForEach(unit => unit.IsInRoadOfDoom = true);
    }

    private void Unmark()
    {
        _nearbyTargets.ForEach(unit => unit.IsInRoadOfDoom = false);
        _nearbyTargets.Clear();
    }
}
