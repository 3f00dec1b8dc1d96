/*
 * Each search passes over units that are outside the camp, already taken or still being moved by
 * an effect, and takes the rest through AffectOnce.
 */
namespace BattleLogic;

/// <summary>Takes the targets that stand in its caster's camp, and takes one again that has been revived since.</summary>
public sealed class BlackHole : ShelterAuraSkillController
{
    private readonly HashSet<int> _takenInFirstLife = [];

    protected override void Begin(NetCasterData issue) => BeginUnscaled();

    protected override void ProcessContactAffect()
    {
        if (_casterModel == null)
        {
            Log.Error("ERROR!没有找到施法者的模型：" + _casterData.pid);
            StopSkill();
            return;
        }

        using var targets = FindTargets(_casterModel);
        foreach (var target in targets.Items)
        {
            if (!ArmyHelper.IsTargetInCampArea(target, _casterModel.Faction))
                continue;
            // Remove succeeds only for a bid noted in the first life, and a revived unit's bid is
            // not noted again, so its entry in _nearbyTargets is cleared once and not on each
            // search.
            if (target.IsRevived && _takenInFirstLife.Remove(target.Bid))
                _nearbyTargets.Remove(target);
            if (_nearbyTargets.Contains(target) || target.view.IsInEffectMove)
                continue;
            if (!target.IsRevived)
                _takenInFirstLife.Add(target.Bid);
            AffectOnce(target);
        }
    }
}
