using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;

namespace Arvenhold.Engine;

public enum NetworkKind { None, Mobile, Local }

/// <summary>The running program as the operating system sees it.</summary>
public static class Application
{
    static Application() => World.Ended += () =>
    {
        IsQuitting = IsPaused = false;
        HasFocus = RunsInBackground = true;
        KeepsScreenAwake = false;
        PauseChanged = null;
        FocusChanged = null;
        AddressOpened = null;
        SystemLanguage = null!;
    };

    /// <summary>Raised after the components' <c>OnPause</c>: true when minimised, false when restored.</summary>
    public static event Action<bool>? PauseChanged;

    /// <summary>Raised after the components' <c>OnFocus</c>.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>Raised for every address that is accepted; a headless game does nothing else with it.</summary>
    public static event Action<string>? AddressOpened;

    /// <summary>The application's own, read-only files. Read them as plain files.</summary>
    public static string Folder => Path.GetFullPath(World.Current.Options.AssetFolder);

    /// <summary>Whoever runs the frames ends the game when this is set.</summary>
    public static bool IsQuitting { get; private set; }

    public static bool IsPaused { get; private set; }

    public static bool HasFocus { get; private set; } = true;

    /// <summary>Whether frames go on while the window has no focus.</summary>
    public static bool RunsInBackground { get; set; } = true;

    /// <summary>Whether the window keeps the screen saver away.</summary>
    public static bool KeepsScreenAwake { get; set; }

    /// <summary>
    /// The user's language by its English name: "English", "ChineseSimplified", "Persian", or "Unknown". A headless game
    /// speaks English unless told otherwise, so that it behaves alike on every machine.
    /// </summary>
    public static string SystemLanguage
    {
        get => field ??= World.Current.Options.IsHeadless ? "English" : SystemLanguages.NameOf(Windowing.SdlLocale.Preferred());
        set;
    }

    /// <summary>Asks the system, which takes a moment: not for every frame.</summary>
    public static NetworkKind Network
    {
        get
        {
            var kinds = NetworkInterface.GetAllNetworkInterfaces()
                .Where(adapter => adapter.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown)
                .Select(adapter => adapter.NetworkInterfaceType switch
                {
                    NetworkInterfaceType.Loopback => NetworkKind.None,
                    NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2 or NetworkInterfaceType.Wman =>
                        NetworkKind.Mobile,
                    _ => NetworkKind.Local,
                });
            return kinds.DefaultIfEmpty().Max();
        }
    }

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Opens an absolute http or https address in the system's browser; anything else is logged and ignored.</summary>
    public static bool OpenAddress(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"Not a web address, so not opened: \"{address}\"");
            return false;
        }

        Listeners.Raise(AddressOpened, uri.AbsoluteUri);
        return World.Current.Options.IsHeadless || StartBrowser(uri);
    }

    /// <summary>The window tells that it was minimised or restored. Tests may play the window.</summary>
    public static void FeedPause(bool isPaused)
    {
        if (IsPaused == isPaused)
            return;

        IsPaused = isPaused;
        World.Current.NotifyPause(isPaused);
        Listeners.Raise(PauseChanged, isPaused);
        if (isPaused)
            Preferences.Save();
    }

    /// <summary>The window tells that it gained or lost the keyboard.</summary>
    public static void FeedFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;

        HasFocus = hasFocus;
        World.Current.NotifyFocus(hasFocus);
        Listeners.Raise(FocusChanged, hasFocus);
    }

    private static bool StartBrowser(Uri address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"No browser could be started: {exception.Message}");
            return false;
        }
    }
}
