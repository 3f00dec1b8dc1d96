namespace BattleLogic;

/// <summary>On the look of a status that is drawn for a foot soldier and grows with a bigger wearer.</summary>
public sealed class FitsWearer : Component
{
    /// <summary>What is so large that it would hide the side's colour, and so wears it too, as thinly as its own.</summary>
    public ParticleSystem[] InSideColor = [];

    /// <summary>Big figures are wider rather than taller, so it grows more slowly than their bodies.</summary>
    public void Fit(ArmyBaseModel wearer)
    {
        float breadth = Math.Max(1, wearer.BodyRadius / ArmyBaseView.SoldierRadius);
        Transform.LocalScale = new Vector3(wearer.view.Size * MathF.Pow(breadth, 0.65f));
        Dye(wearer.Faction);
    }

    public void Dye(CardFaction side)
    {
        foreach (var system in InSideColor)
            system.StartColor = SideColors.Of(side).WithAlpha(system.StartColor.A);
    }
}
