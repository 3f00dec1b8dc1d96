/*
 * Carries one player's values in memory, starting from the defaults that a new account is saved
 * with, and also describes robots, which Commanders builds without a row.
 */
namespace Arvenhold.LocalServer;

/// <summary>A player's row. Change it with <c>players.Save(player with { ... })</c>; goods are in the wallet.</summary>
public sealed record PlayerRecord(string Id, string Uid, string VsId, string NickName, DateTimeOffset CreatedAt)
{
    public const int NoDeck = -1;
    /// <summary>
    /// The flag column defaults to the same 181, so keep the two equal.
    /// </summary>
    public const int DefaultFlag = 181;

    public int FaceId { get; init; }

    public int FaceFrameId { get; init; } = 1;

    /// <summary>0 is no title.</summary>
    public int TitleId { get; init; }

    public int CardBackId { get; init; } = 1;

    public int FlagId { get; init; } = DefaultFlag;

    public int NameEffectId { get; init; }

    public int TextEffectId { get; init; }

    public string Signature { get; init; } = "";

    public int Renames { get; init; }

    public int Level { get; init; } = 1;

    public int Experience { get; init; }

    public int Trophies { get; init; }

    /// <summary>
    /// May lag behind Trophies in a copy; Players.Save stores the higher one.
    /// </summary>
    public int MostTrophies { get; init; }

    public int Wins { get; init; }

    public int SelectedDeckId { get; init; } = NoDeck;
}
