namespace BattleLogic;

/// <summary>On an effect that is so large that it would hide the side's colour, and so wears it too.</summary>
public sealed class InSideColor : Component
{
    public ParticleSystem[] Parts = [];

    /// <summary>As thinly as its own colour.</summary>
    public void Dye(CardFaction side)
    {
        foreach (var system in Parts)
            system.StartColor = SideColors.Of(side).WithAlpha(system.StartColor.A);
    }
}
