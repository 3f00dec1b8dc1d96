/*
 * Opens an SDL window with an OpenGL 3.3 core context and answers for its size, display and state.
 * The constructor's order matters: hints come before the video system starts, context attributes
 * before the window, and the context after it. SDL sizes windows in its own units while callers
 * here give and get pixels, and PixelDensity converts between them. Dispose takes everything down
 * in reverse.
 */
using SDL;
using static SDL.SDL3;

namespace Arvenhold.Engine.Windowing;

/// <summary>The system's window with its OpenGL context.</summary>
internal sealed unsafe class SdlWindow : IDisposable
{
    private const string OffScreenDriver = "offscreen";

    private readonly SDL_GLContextState* _context;
    /// <summary>
    /// Differs from any count of zero or more, so the first Swap sets the interval.
    /// </summary>
    private int _swapInterval = -1;

    public SdlWindow(WindowOptions options)
    {
        // Text that is being composed is shown in our own field; the system shows only its candidates.
        SDL_SetHint("SDL_IME_IMPLEMENTED_UI", "composition");
        // The click that brings the window to the front also reaches the game.
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
        // SDL would otherwise report a finger a second time as a mouse.
        SDL_SetHint("SDL_TOUCH_MOUSE_EVENTS", "0");
        // The override priority beats a driver named in the environment. Linux without a display
        // comes here too.
        if (options.IsOffScreen || !HasDisplay())
            SDL_SetHintWithPriority("SDL_VIDEO_DRIVER", OffScreenDriver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw Failure("The video system could not be started");
        // Asks the driver in use, as the fallback may have chosen it. ComfortableSize below
        // depends on this.
        IsOffScreen = SDL_GetCurrentVideoDriver() == OffScreenDriver;

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        const SDL_WindowFlags flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
                | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var size = options.Size ?? ComfortableSize();
        Handle = SDL_CreateWindow(options.Title, size.Width, size.Height, flags);
        if (Handle == null)
            throw Failure("No window could be opened");
        _context = SDL_GL_CreateContext(Handle);
        if (_context == null)
            throw Failure("The graphics driver offers no OpenGL 3.3");
        SDL_SetWindowMinimumSize(Handle, 320, 180);
    }

    public SDL_Window* Handle { get; }
    public bool IsOffScreen { get; }

    /// <summary>Pixels to one of the units in which the system reports the pointer and sizes windows.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(Handle);

    public bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    /// <summary>Minimised or wholly covered.</summary>
    public bool IsHidden => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    public Resolution Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return new Resolution(width, height);
        }
    }

    /// <summary>
    /// The pattern fails on null, so an unknown display gives the window's own size. A mode of 1512
    /// x 982 at density 2 gives 3024 x 1964.
    /// </summary>
    public Resolution DisplaySize => Display(SDL_GetDisplayForWindow(Handle)) is var (size, density)
        ? new Resolution((int)(size.Width * density), (int)(size.Height * density))
        : Size;

    /// <summary>
    /// A scale of 1.5 gives 144.
    /// </summary>
    public float Dpi => 96 * SDL_GetWindowDisplayScale(Handle);

    /// <summary>
    /// Zero when the display's mode is unknown; 59.94 rounds to 60.
    /// </summary>
    public int RefreshRate => SDL_GetDesktopDisplayMode(SDL_GetDisplayForWindow(Handle)) is var mode && mode != null
        ? (int)MathF.Round(mode->refresh_rate)
        : 0;

    public static nint FindFunction(string name) => SDL_GL_GetProcAddress(name);

    public void SetIcon(Texture icon)
    {
        fixed (byte* pixels = icon.GetPixels())
        {
            // The surface borrows the pixels without copying them, so they stay pinned until it is
            // destroyed. A row is four bytes per pixel.
            var surface = SDL_CreateSurfaceFrom(
                icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, icon.Width * 4);
            SDL_SetWindowIcon(Handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>A window is centred, and shrunk to what its display has room for.</summary>
    public void Change(Resolution pixels, bool fullScreen)
    {
        SDL_SetWindowFullscreen(Handle, fullScreen);
        // The system may change windows asynchronously; waiting lets the steps below see the new
        // state.
        SDL_SyncWindow(Handle);
        if (fullScreen)
            return;

        // A maximised window takes no size.
        if (Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) && SDL_RestoreWindow(Handle))
            SDL_SyncWindow(Handle);
        var display = SDL_GetDisplayForWindow(Handle);
        var size = new Vector2(pixels.Width, pixels.Height) / PixelDensity;
        // Shrinks both sides by one factor and never enlarges: 1600 x 900 in a room of 1280 x 680
        // is scaled by 0.756 to 1209 x 680.
        if (RoomOn(display) is { } room)
            size *= Math.Min(1, Math.Min(room.X / size.X, room.Y / size.Y));
        // SDL reads this as "centred on that display", the display's number being in the low bits.
        int centred = (int)(SDL_WINDOWPOS_CENTERED_MASK | (uint)display);
        SDL_SetWindowSize(Handle, (int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        SDL_SetWindowPosition(Handle, centred, centred);
        SDL_SyncWindow(Handle);
    }

    public void KeepScreenAwake(bool keepsAwake)
    {
        // An enabled screen saver means the screen may sleep, so differing values mean that the
        // wish is already met.
        if (keepsAwake != SDL_ScreenSaverEnabled())
            return;
        _ = keepsAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    public void Swap(int refreshesToWait)
    {
        // The interval is set only when it changes; zero swaps without waiting.
        if (refreshesToWait != _swapInterval)
            SDL_GL_SetSwapInterval(_swapInterval = refreshesToWait);
        SDL_GL_SwapWindow(Handle);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>
    /// An empty variable counts as unset. Systems other than Linux are taken to have a display.
    /// </summary>
    private static bool HasDisplay() => !OperatingSystem.IsLinux()
        || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
        || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };

    private static WindowException Failure(string what) => new($"{what}: {SDL_GetError()}");

    private static (Resolution Size, float Density)? Display(SDL_DisplayID display)
    {
        var mode = SDL_GetDesktopDisplayMode(display);
        return mode == null ? null : (new Resolution(mode->w, mode->h), mode->pixel_density);
    }

    /// <summary>Five sixths of the display: 1600 x 900 on a full HD one, and as large to the eye on any other.</summary>
    private Resolution ComfortableSize()
    {
        if (IsOffScreen || Display(SDL_GetPrimaryDisplay()) is not var (size, _))
            return new Resolution(Screen.Width, Screen.Height);
        var box = Letterbox.Fit(new Resolution(size.Width * 5 / 6, size.Height * 5 / 6));
        return new Resolution(box.Width, box.Height);
    }

    /// <summary>What task bars leave of a display, less the window's frame on either side.</summary>
    private Vector2? RoomOn(SDL_DisplayID display)
    {
        SDL_Rect usable;
        int top = 0, left = 0;
        // Null tells Change to leave the size unlimited.
        if (IsOffScreen || !SDL_GetDisplayUsableBounds(display, &usable))
            return null;
        SDL_GetWindowBordersSize(Handle, &top, &left, null, null);
        // The top border is taken off twice, leaving a centred window equal room below: 1920 x
        // 1040 with borders of 30 and 8 leaves 1904 x 980.
        return new Vector2(usable.w - 2 * left, usable.h - 2 * top);
    }

    /// <summary>
    /// True if any one of the flags is set, which IsHidden relies on.
    /// </summary>
    private bool Has(SDL_WindowFlags flags) => (SDL_GetWindowFlags(Handle) & flags) != 0;
}
