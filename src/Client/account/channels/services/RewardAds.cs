using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

public enum AdResult { Failed, Skipped, Finished }

/// <summary>Video ads that are watched for a reward.</summary>
public sealed class RewardAds : Component
{
    private const string Placement = "rewardedVideo";

    private ZrCallBackVoid? callbackOk;

    /// <summary>None before <see cref="Init"/>.</summary>
    public static RewardAds? inst => ZrBaseApp.inst?.SceneObject.Get<RewardAds>();

    /// <summary>The edition has an ads service, and that has accepted the game.</summary>
    public bool IsInitialized { get; private set; }

    public static void Init() => App.inst.SceneObject.GetOrAdd<RewardAds>();

    /// <param name="callbackOk">Runs for an ad that was watched to its end, once the server can be told.</param>
    public void ShowAd(ZrCallBackVoid? callbackOk)
    {
        if (!IsInitialized)
        {
            AlertManager.ShowMini(LangDicAds.notStarted.value);
            return;
        }

        this.callbackOk = callbackOk;
        if (Service("IsReady", Placement) && Service("Show", Placement, new Action<AdResult>(HandleShowResult)))
            return;
        Log.Error("No ad is ready.");
        AlertManager.Show(LangDicAds.noneReady.value);
    }

    public void HandleShowResult(AdResult result)
    {
        if (result == AdResult.Finished)
            StartTask(RewardWhenConnected());
        else if (result == AdResult.Skipped)
            Log.Info("The ad was skipped.");
        else
            Log.Error($"The ad ended as {result}.");
    }

    protected override void OnStart() => IsInitialized = Service("Initialize", ChannelSettings.Current.AdsGameId);

    private static bool Service(string method, params object?[] args) =>
        ZrUtils.Native.Call(NativeService.Ads, method, args) is true;

    // While an ad has the screen, a phone may cut the game's connection.
    private IEnumerator RewardWhenConnected()
    {
        yield return Wait.Seconds(0.5f);
        GameSession.inst.WhenReady(() => callbackOk?.Invoke());
    }
}
