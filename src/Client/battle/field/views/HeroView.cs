namespace BattleLogic;

/// <summary>A hero is heard when it is hit; a troop only when it is thrown back. And a hero's fall is told.</summary>
public sealed class HeroView : ArmyBaseView
{
    public const string HeroGraveEffect = "BuildOut/Art/Effect/Unit/HeroGrave";

    public override void OnAttacked(SceneObject? attacker, Vector3 hitPoint)
    {
        base.OnAttacked(attacker, hitPoint);
        PlayRepelSound(hitPoint);
    }

    /// <summary>Those who go down with their crystal take no attention from it.</summary>
    protected override void ShowGrave()
    {
        ShowGrave(HeroGraveEffect);
        if (_model.Faction != CardFaction.Neutral && ArmyHelper.GetBossByPid(_model.Pid) is { IsDead: false })
            KillInfoQueueCtrl.inst?.TellFall(_model.Faction, _model.Name);
    }
}
