/*
 * Copies the build file's values into static fields that other code reads directly, and sets the
 * engine's cache and background behaviour. Startup calls Init once the resource loader is in
 * place, and reads buildType right after it to decide whether logging is on. When the world ends,
 * the fields return to their initial values.
 */
namespace Arvenhold.Client.Shell;

public enum ZrBuildType { Debug, Release }

/// <summary>What this build is. Written at start-up and by the loading screen, then only read.</summary>
public sealed class AppBuildInfo
{
    /// <summary>
    /// The product is computed as int, 838,860,800, and only then widened; a factor that takes it
    /// past 2,147,483,647 needs a long operand to compile.
    /// </summary>
    private const long BundleCacheLimit = 800 * 1024 * 1024;
    private const string DefaultAccountAppId = "4814";

    public static string[]? versionAddresses;
    public static string version = "";
    public static string bundleVersion = "";
    public static string productId = "";
    public static string accountService = "";
    public static string accountAppId = "";
    public static string approvalText = "";
    public static bool isHotFixed;
    public static ZrBuildType buildType = ZrBuildType.Release;

    static AppBuildInfo() => World.Ended += () =>
    {
        versionAddresses = null;
        version = bundleVersion = productId = accountService = accountAppId = approvalText = "";
        isHotFixed = false;
        buildType = ZrBuildType.Release;
    };

    public static AppBuildInfo inst => World.Single<AppBuildInfo>();

    public void Init()
    {
        InitBuildInfo();
        InitSettings();
    }

    public void InitBuildInfo()
    {
        Log.Info("初始化编译信息");
        var config = ZrBuildConfig.GetProductConfig();
        // Stays null if the build file could not be read. The strings below turn null into empty
        // text instead, so readers need a null check only here.
        versionAddresses = config.versionAddresses;
        buildType = config.buildType;
        version = config.version ?? "";
        productId = config.productId ?? "";
        accountService = config.accountService ?? "";
        approvalText = config.approvalText ?? "";
        accountAppId = config.accountAppId ?? DefaultAccountAppId;
    }

    public void InitSettings()
    {
        BundleCache.Current.Limit = BundleCacheLimit;
        Application.RunsInBackground = true;
        Application.KeepsScreenAwake = true;
    }
}
