using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// A bar that opens by showing the change from an earlier share of life.
/// For scripts only.
/// </summary>
public sealed class BloodBarPawn : BaseBloodBar
{
    public static BloodBarPawn ShowBar(ArmyBaseModel data, float preVal, Transform parent)
    {
        string name = ArmyHelper.IsOwnSide(data.Faction) ? "Bar_Red_Pawn" : "Bar_Blue_Pawn";
        var bar = Take<BloodBarPawn>(name, App.inst.defaultPawnBloodBarsPanel, worldScale: 0.25f, flatScale: 1);
        bar.init(data, parent, preVal);
        return bar;
    }

    public override void init(ArmyBaseModel model, Transform parent, float preVal)
    {
        base.init(model, parent, 0);
        string fill = ArmyHelper.IsOwnSide(model.Faction) ? "hpbar_bar" : "hpbar_bar2";
        hpFactionObj.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", fill);
        hpBar.Value = shadowBar.Value = preVal;
        RefreshHp();
    }
}
