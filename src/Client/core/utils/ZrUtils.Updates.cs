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
}
