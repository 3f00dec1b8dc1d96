using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>The bar that every unit of a battle carries. "Red" in its name means the own side, whose bars are green.</summary>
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

    public override void SetFactionAndRarity(ArmyBaseModel model) => hpFactionObj.Color = model.Faction switch
    {
        CardFaction.Neutral => Color.FromBytes(255, 235, 4),
        CardFaction.Opponent or CardFaction.OpponentTeammate => Color.Red,
        _ => Color.Green,
    };
}
