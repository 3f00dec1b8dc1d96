namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    /// <summary>Stops an outdated client: every OK opens the address in the browser and brings the alert back.</summary>
    public static void ShowVersionNotMatch(string downloadUrl, string versionTip) =>
        LoadingAlert.ShowModalWithOnlyOk(versionTip, () =>
        {
            Application.OpenAddress(downloadUrl);
            ShowVersionNotMatch(downloadUrl, versionTip);
        });

    public static void DebugCachingInfo(string tag)
    {
        var cache = BundleCache.Current;
        Log.Info($"[{tag}]cache信息：空闲：{Megabytes(cache.FreeBytes)}，占用：{Megabytes(cache.UsedBytes)}，上限：{Megabytes(cache.Limit)}");

        static string Megabytes(long bytes) => $"{bytes / 1024f / 1024f:0.00}MB";
    }
}
