namespace BattleLogic;

/// <summary>
/// The one palette that tells whose a thing is: own blue, the second of two allies green, other red, neutral gold,
/// whatever its asset is called.
/// </summary>
public static class SideColors
{
    public static Color Of(CardFaction faction) => Theme.Color(faction switch
    {
        CardFaction.Opponent or CardFaction.OpponentTeammate => "other",
        CardFaction.Teammate => "ally",
        CardFaction.Neutral => "neutral",
        _ => "own",
    });
}
