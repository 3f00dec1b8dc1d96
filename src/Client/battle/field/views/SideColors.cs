namespace BattleLogic;

/// <summary>
/// The one palette that tells whose a thing is: own blue, other red, neutral gold, whatever its asset is called.
/// </summary>
public static class SideColors
{
    public static Color Of(CardFaction faction) => Theme.Color(faction switch
    {
        CardFaction.Opponent or CardFaction.OpponentTeammate => "other",
        CardFaction.Neutral => "neutral",
        _ => "own",
    });
}
