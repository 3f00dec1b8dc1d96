using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// A bar with a fixed value that belongs to no unit. The player's own is shown for a moment only. For scripts only.
/// </summary>
public sealed class BloodBarCrystal : BaseBloodBar
{
    public Vector3 Offeset;

    public static BloodBarCrystal ShowBar(CardFaction faction, float value, Transform parent)
    {
        bool isOwn = faction == CardFaction.Local;
        var bar = Take<BloodBarCrystal>(
            isOwn ? "Bar_Red_Crystal" : "Bar_Blue_Crystal", App.inst.defaultHeroBloodBarsPanel, worldScale: 0.4f,
                flatScale: null);
        bar.Transform.Position = new Vector3(0, -100, 0);
        bar.hpFactionObj.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", isOwn ? "fight_tb_b" : "fight_tb_r");
        bar.hpBar.Value = bar.shadowBar.Value = value;
        bar.TxtAtk.SceneObject.Active = false;
        bar.ParentTrans = parent;
        if (isOwn)
            ObjectPoolManager.DestroyPooled(bar.SceneObject, 1.5f);
        return bar;
    }

    protected override void OnFixedStep()
    {
        if (ParentTrans != null)
            PlaceInWorld(ParentTrans.Position + Offeset);
    }
}
