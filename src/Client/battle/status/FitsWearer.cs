namespace BattleLogic;

/// <summary>On the look of a status that is drawn for a foot soldier and grows with a bigger wearer.</summary>
public sealed class FitsWearer : Component
{
    private const float SoldierRadius = 4.8f;

    /// <summary>Big figures are wider rather than taller, so it grows more slowly than their bodies.</summary>
    public void Fit(ArmyBaseModel wearer) =>
        Transform.LocalScale = new Vector3(MathF.Pow(Math.Max(1, wearer.BodyRadius / SoldierRadius), 0.65f));
}
