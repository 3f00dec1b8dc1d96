namespace BattleLogic;

/// <summary>
/// What is true of a unit that shows in its figure, and the look that follows from all of it. So the end of one thing never
/// takes away the mark of another.
/// </summary>
internal sealed class UnitLook
{
    private static readonly Color GhostTint = Color.FromBytes(16, 70, 103), SpiritGlow = Color.FromBytes(24, 74, 940);

    /// <summary>The look when nothing is the matter.</summary>
    public (ShaderType Shader, Color Color) Usual = (ShaderType.BattleUnitStandard, Color.White);

    public CardFaction Side;
    public bool IsInvisible, IsArriving;

    /// <summary>A card that the player holds would hit it.</summary>
    public bool IsChosen;

    /// <summary>The colour of a skill that is being aimed at it.</summary>
    public Color? Aim;

    /// <summary>What is left of the blue spirit as which a unit dies whose death sets off a skill; null for any other.</summary>
    public float? Spirit;

    /// <summary>An invisible enemy, of which nothing may show.</summary>
    public bool IsHidden => IsInvisible && Side is (CardFaction.Opponent or CardFaction.OpponentTeammate);

    /// <summary>A look that weapon and mount share.</summary>
    public (ShaderType Shader, Color Color)? Whole =>
        Spirit is { } alpha ? (ShaderType.EffectAdditive, SpiritGlow.WithAlpha(alpha))
        : IsHidden ? (ShaderType.EffectAdditive, GhostTint.WithAlpha(0))
        : IsArriving || (IsInvisible && Side != CardFaction.Neutral) ? (ShaderType.EffectAdditive, GhostTint)
        : null;

    public (ShaderType Shader, Color Color) Body =>
        Spirit != null || IsHidden ? Whole!.Value
        : IsChosen ? (ShaderType.BattleUnitStandardWithOutLine, Color.Green)
        : Aim is { } color ? (ShaderType.OutLine, color)
        : Whole ?? Usual;
}
