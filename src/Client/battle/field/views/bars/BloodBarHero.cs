using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The bar that every unit of a battle carries, in its side's colour. "Red" in a bar's name means the own side, which is blue.
/// </summary>
public sealed class BloodBarHero : BaseBloodBar
{
    public static BloodBarHero ShowBar(ArmyBaseModel armyModel, Transform parent)
    {
        string name = armyModel.Faction == CardFaction.Local ? "Bar_Red_Hero" : "Bar_Blue_Hero_" + armyModel.Name;
        var bar = Take<BloodBarHero>(name, App.inst.defaultHeroBloodBarsPanel, worldScale: 0.23f, flatScale: 0.7f);
        bar.init(armyModel, parent, 0);
        return bar;
    }

    public override void init(ArmyBaseModel model, Transform parent, float preVal)
    {
        base.init(model, parent, 0);
        SetFactionAndRarity(model);
    }

    public override void SetFactionAndRarity(ArmyBaseModel model) => hpFactionObj.Color = SideColors.Of(model.Faction);
}
