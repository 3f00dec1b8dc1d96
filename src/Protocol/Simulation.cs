using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.Protocol;

/// <summary>What the channels' simulated services and a local server that was started for them have in common.</summary>
public static class Simulation
{
    /// <summary>Begins the id of every simulated account. No account with a password can have such a name.</summary>
    public const string AccountPrefix = "sim:";

    /// <summary>Stands for a service that tells the game server of a payment.</summary>
    public const string Module = "order.simulated_services";

    /// <summary>Stands for the game server that begins a purchase at Steam.</summary>
    public const string SteamPurchasePush = "BROADCAST_SIMULATED_STEAM_PURCHASE";

    /// <summary>The two editions that log in at the maker's own servers need none.</summary>
    public static bool Serves(string? channel) => channel is not (null or "origin" or "zrsdk");

    /// <summary>Anybody can make one. It only shows that a token has travelled unharmed.</summary>
    public static string TokenOf(string subject) => Md5("simulated " + subject);

    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
