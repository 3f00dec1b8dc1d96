namespace Arvenhold.LocalServer;

/// <summary>Thrown by a route to answer with an "errmsg". What the route wrote to the database is undone.</summary>
/// <param name="errmsg">The code or text that the client's error callback gets.</param>
public sealed class Refusal(string errmsg) : Exception(errmsg)
{
    public const string SessionExpired = "SESSION_EXPIRED";
    public const string SignError = "SIGN_ERROR";
    public const string Repeated = "ERROR_REPEATED_CALL";
    public const string DiskFull = "ERROR_DISK_FULL";
    public const string SavesDamaged = "ERROR_SAVES_DAMAGED";

    /// <summary>These three are followed by a colon and what was wrong.</summary>
    public const string BadRequest = "ERROR_BAD_REQUEST", UnknownRoute = "ERROR_UNKNOWN_ROUTE", ServerFault = "ERROR_SERVER";
}
