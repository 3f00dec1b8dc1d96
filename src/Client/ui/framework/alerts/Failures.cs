namespace Arvenhold.Client.UI;

/// <summary>For a call whose failure the player should hear of.</summary>
internal static class Failures
{
    public static void TellAndLog(string error) => TellAndLog("", error);

    /// <param name="what">Stands before the error in the log.</param>
    public static void TellAndLog(string what, string error)
    {
        AlertManager.ShowMini(error);
        Log.Error(what + error);
    }
}
