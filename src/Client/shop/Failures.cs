namespace Arvenhold.Client.Shop;

internal static class Failures
{
    /// <summary>The error callback of a call whose failure the player should hear of.</summary>
    public static void TellAndLog(string error)
    {
        AlertManager.ShowMini(error);
        Log.Error(error);
    }
}
