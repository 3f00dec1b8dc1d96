namespace Arvenhold.Engine;

public readonly record struct Resolution(int Width, int Height);

/// <summary>
/// The one logical screen of 1920 x 1080, origin at the bottom left, and the window that shows it. The window scales
/// the picture and adds bars; nothing but the settings screen needs to know its true size.
/// </summary>
public static class Screen
{
    public const int Width = 1920;
    public const int Height = 1080;

    private static readonly Resolution[] CommonResolutions =
        [new(1024, 576), new(1280, 720), new(1366, 768), new(1600, 900), new(1920, 1080), new(2560, 1440), new(3840, 2160)];

    static Screen() => World.Ended += () =>
    {
        Resolution = DisplayResolution = new Resolution(Width, Height);
        IsFullScreen = false;
        Request = null;
        Dpi = 0;
        RefreshRate = 0;
        MayRest = false;
    };

    public static Vector2 Size => new(Width, Height);

    /// <summary>True pixels to a logical unit: 2 on a full 4K screen.</summary>
    public static float PixelScale => Letterbox.Fit(Resolution).Scale;

    /// <summary>The window's size in pixels.</summary>
    public static Resolution Resolution { get; internal set; } = new(Width, Height);

    /// <summary>The size in pixels of the display that the window is on.</summary>
    public static Resolution DisplayResolution { get; internal set; } = new(Width, Height);

    /// <summary>The display's pixels to an inch, as the system's scaling implies them; 0 without a display.</summary>
    public static float Dpi { get; internal set; }

    /// <summary>The display's refreshes a second; 0 when unknown.</summary>
    public static int RefreshRate { get; internal set; }

    public static bool IsFullScreen { get; internal set; }

    /// <summary>Says that nothing on screen needs every frame while the player does nothing, as in a menu.</summary>
    public static bool MayRest { get; set; }

    /// <summary>The sizes to offer, ascending; the last is the display's own.</summary>
    public static IReadOnlyList<Resolution> Resolutions =>
    [
        .. CommonResolutions.Where(size =>
            size != DisplayResolution && size.Width <= DisplayResolution.Width && size.Height <= DisplayResolution.Height),
        DisplayResolution,
    ];

    /// <summary>The change that the window has yet to make.</summary>
    internal static (Resolution Size, bool IsFullScreen)? Request { get; set; }

    /// <summary>Changes the window from the next frame on. Full screen always uses the display's own resolution.</summary>
    public static void SetResolution(int width, int height, bool fullScreen)
    {
        var size = new Resolution(Math.Max(width, 1), Math.Max(height, 1));
        if (Graphics.Device != null)
            Request = (size, fullScreen);
        else
            World.Current.Post(() => (Resolution, IsFullScreen) = (size, fullScreen));
    }
}
