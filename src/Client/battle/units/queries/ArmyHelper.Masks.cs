namespace BattleLogic;

// Factions and card types are chosen by masks, in which bit n stands for the value n.
public static partial class ArmyHelper
{
    public const int kMaskAll = 0xFFFF;

    private const int OwnSide = 1 << (int)CardFaction.Local | 1 << (int)CardFaction.Teammate;
    private const int OtherSide = 1 << (int)CardFaction.Opponent | 1 << (int)CardFaction.OpponentTeammate;
    private const int Neutrals = 1 << (int)CardFaction.Neutral;

    public static int GetTypeMask(IEnumerable<int> types) => types.Aggregate(0, (mask, type) => mask | 1 << type);

    public static int GetCardTypeMask(params ReadOnlySpan<CardType> types)
    {
        int mask = 0;
        foreach (var type in types)
            mask |= 1 << (int)type;
        return mask;
    }

    public static int GetCardFactionMask(params ReadOnlySpan<CardFaction> factions)
    {
        int mask = 0;
        foreach (var faction in factions)
            mask |= GetOneTeammateFactionMask(faction);
        return mask;
    }

    /// <summary>The values in the mask, out of that many. For scripts only.</summary>
    public static List<int> GetMaskBits(int mask, int maxBits) =>
        [.. Enumerable.Range(0, Math.Max(0, maxBits)).Where(bit => (mask & 1 << bit) != 0)];

    public static bool IsPassMask(int factionMask, CardFaction faction) => (factionMask & 1 << (int)faction) != 0;

    public static bool IsPassMask(int cardTypeMask, CardType type) => (cardTypeMask & 1 << (int)type) != 0;

    public static int GetOpponentFactionMask(CardFaction faction, bool includeNeutral) => faction switch
    {
        CardFaction.Local or CardFaction.Teammate => OtherSide | (includeNeutral ? Neutrals : 0),
        CardFaction.Opponent or CardFaction.OpponentTeammate => OwnSide | (includeNeutral ? Neutrals : 0),
        CardFaction.Neutral => OwnSide | OtherSide,
        _ => 0,
    };

    /// <summary>The faction and its teammate. Neutral units have no friends, not even each other.</summary>
    public static int GetTeammateFactionMask(CardFaction faction) =>
        IsOwnSide(faction) ? OwnSide : IsPassMask(OtherSide, faction) ? OtherSide : 0;

    public static int GetOneTeammateFactionMask(CardFaction faction) => 1 << (int)faction;

    /// <summary>Whether the faction fights for this client's player.</summary>
    public static bool IsOwnSide(CardFaction faction) => IsPassMask(OwnSide, faction);

    /// <summary>The same faction, or two that fight side by side.</summary>
    public static bool AreAllies(CardFaction one, CardFaction other) =>
        one == other || IsPassMask(GetTeammateFactionMask(one), other);
}
