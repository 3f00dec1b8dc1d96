using System.Runtime.CompilerServices;

namespace Arvenhold.Client.Account;

/// <summary>An ad network's banners, interstitials and videos. For scripts only.</summary>
public sealed class AdadPlugin : Component
{
    private const string Activity = NativeService.Activity;

    /// <summary>The one object of the plug-in's class, on which everything is called.</summary>
    private object? _plugin;

    public static AdadPlugin inst
    {
        get
        {
            var plugin = Resident.Of<AdadPlugin>();
            plugin.Initinalize();
            return plugin;
        }
    }

    public bool adadInitialized { get; private set; }

    /// <summary>Without the network's plug-in, the next call tries again.</summary>
    public void Initinalize()
    {
        if (adadInitialized)
            return;
        Log.Info("初始化 Adad SDK ");
        _plugin = ZrUtils.Native.Call(ChannelSettings.Current.AdadPluginClass, "getInstance");
        adadInitialized = _plugin != null && ZrUtils.Native.CallOn(_plugin, "initializeAdad", Activity) != null;
    }

    public void CreateBannerAds() => Call("createBannerAds", [Activity, "center", "top", new AdListener("Banner")]);

    public void DisableBannerAds() => Call("disableBannerAds", []);

    public void EnableBannerAds() => Call("enableBannerAds", []);

    public void PrepareInterstitial() => Call("prepareInterstitial", [new AdListener("Interstitial")]);

    public void ShowInterstitial() => Call("showInterstitial", [Activity]);

    public void PrepareVideo() => Call("prepareVideo", [new AdListener("Video")]);

    public void ShowVideo() => Call("showVideo", [Activity]);

    private void Call(string method, object?[] args, [CallerMemberName] string operation = "")
    {
        Log.Info(operation);
        if (adadInitialized)
            ZrUtils.Native.CallOn(_plugin!, method, args);
    }
}

/// <summary>What the Android side presents to the network as its "ir.adad.client.AdListener". It only logs.</summary>
public sealed class AdListener(string kind)
{
    public void onAdLoaded() => Log.Info($"{kind} ad loaded");

    public void onAdFailedToLoad() => Log.Info($"{kind} ad failed to load");

    public void onMessageReceive(string message) => Log.Info("Message recived: " + message);

    public void onRemoveAdsRequested() => Log.Info($"{kind} Ad, remove ads requested");
}
