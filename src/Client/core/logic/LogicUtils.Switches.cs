using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Core;

// The server's switches. They are read anew on every call, and each has its own meaning for a missing key.
public static partial class LogicUtils
{
    private const int DefaultMaxCardCountInCorps = 30;

    private static readonly Dictionary<CardRace, string> _summonEffects = [];

    static LogicUtils() => World.Ended += _summonEffects.Clear;

    /// <summary>Whether this version is under store review.</summary>
    public static bool IsOpenIOSVerifying() => ListsThisVersion(Switch("IOSVerifying"));

    public static bool IsCloseShareBtn() => ListsThisVersion(Switch("CloseShare"));

    /// <summary>Real-money purchases stay closed unless the server says which versions are closed.</summary>
    public static bool IsOpenRecharge() => Switch("CloseRecharge") is { } versions && !ListsThisVersion(versions);

    /// <summary>For scripts only.</summary>
    public static bool CN_IsOpenUWPIap() => Switch("CN_IsOpenUWPIap") is null or "1";

    public static bool Moxi_IsOpenSteamIap() => Switch("Moxi_IsOpenSteamIap") is null or "1";

    /// <summary>Whether the play-time limits for minors apply to this product.</summary>
    public static bool IsOpenFatigue() =>
        Switch("IsOpenFatigueSys") is { } products and not "0" && products.Split(';').Contains(AppBuildInfo.productId);

    public static int GetMaxCardCountInCorps() =>
        int.TryParse(Switch("MaxCardCountInCorps"), out var count) ? count : DefaultMaxCardCountInCorps;

    /// <summary>The effect of a summoning skill that names none; the empty effect for a race that the server left out.</summary>
    public static string GetSummonSkillEffectPath(CardRace race)
    {
        if (_summonEffects.Count == 0)
        {
            foreach (var entry in Explode(Switch("SummonSkillEffectForRace"), ";"))
            {
                if (entry.Split(',') is [var raceText, var path, ..] && int.TryParse(raceText, out var number))
                    _summonEffects.TryAdd((CardRace)number, path);
            }
        }

        return _summonEffects.GetValueOrDefault(race, DataDef.kNullEffect);
    }

    private static string? Switch(string key) => ConfigSystem.GetInstance().GetValueByKey(key);

    private static bool ListsThisVersion(string? versions) => Explode(versions, ";").Contains(AppBuildInfo.version);
}
