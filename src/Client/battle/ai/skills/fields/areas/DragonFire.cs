namespace BattleLogic;

/// <summary>A breath that lasts while its caster plays the issue clip, and burns each unit once.</summary>
public sealed class DragonFire : SummonSkillController
{
    private const float LongestBreath = 5;

    protected override void Begin(NetCasterData issue)
    {
        ObjectPoolManager.DestroyPooled(SceneObject, LongestBreath);
        _isReady = true;
    }

    protected override void ProcessUpdate()
    {
        if (_casterModel == null || _casterModel.IsDead || _casterModel.GetAction() != ActionState.Issue)
        {
            End(0);
            return;
        }

        Position = _casterModel.view.AttackAnchor.Position;
        Transform.Rotation = _casterModel.Transform.Rotation;
        ProcessContactAffect();
    }
}
