namespace Arvenhold.LocalServer;

/// <summary>The record of one battle that is over.</summary>
/// <param name="ViewPid">From whose side strangers watch it: the winner's.</param>
/// <param name="Sides">For each commander the "player" as each language shows them, and the deck's "race", "skill" and
/// "cards".</param>
public sealed record Report(
    string BattleId, BattleMode Mode, int Seconds, DateTimeOffset Finished, int Views, int Praises, string ViewPid,
    IReadOnlyList<Node> Sides);
