namespace BattleLogic;

/// <summary>An area that stands still and, after a warm-up, affects whoever is in it: once, or again in every cycle.</summary>
public class SkillAffectController : SummonSkillController
{
    private const string RangeIndicator = "BuildOut/BattlePrefabs/Indicator/SelectIndicator2.prefab";

    private int _maxAffectTimes, _affectTimes;
    private SceneObject? _indicator;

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
            CallAfter(nameof(ProcessContactAffect), Skill.PreDuration - Age);
        }

        CreateIndiCator();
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
        ObjectPoolManager.DestroyPooled(_indicator);
        _indicator = null;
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

    /// <summary>Under the area of a card that was played. Units strike too often for that.</summary>
    private void CreateIndiCator()
    {
        if (BattleCardManager.inst.GetModelByPrId(_casterData.prid)?.Type != CardType.Skill)
            return;
        _indicator = ZrResourcesHelper.LoadAndInstantiate(RangeIndicator, pooled: true, logFail: false);
        _indicator?.Transform.Position = Position.WithY(0.5f);
        _indicator?.Transform.Rotation = Quaternion.Euler(90, 0, 0);
        _indicator?.Transform.LocalScale = new Vector3(2 * Skill.Radius, 2 * Skill.Radius, 1);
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
