using Arvenhold.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Windowing;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    /// <summary>Without one, the window is as the game last set it, or else takes a comfortable part of the display.</summary>
    public Resolution? Size { get; init; }

    /// <summary>The asset path of the window's icon.</summary>
    public string? Icon { get; init; }

    /// <summary>Draws off screen even where there is a display.</summary>
    public bool IsOffScreen { get; init; }
}

/// <summary>This machine cannot give the game a window or the graphics it needs; the message says why.</summary>
public sealed class WindowException(string message) : Exception(message);

/// <summary>
/// Shows the running world and feeds it with the player's input. Open it before anything is loaded, and dispose it after
/// the world. Where there is no display it draws off screen, and then only the frames that somebody asks to see.
/// </summary>
public sealed class GameWindow : IDisposable
{
    private const double SecondsUntilRest = 2;
    private const int FramesPerRestingPicture = 3;

    private readonly SdlWindow _window;
    private readonly EventPump _events;
    private readonly FramePainter _painter;
    private readonly FrameLimiter _limiter = new();
    private bool _isSoftware;
    private double _lastInput;

    /// <exception cref="WindowException"/>
    public GameWindow(WindowOptions options)
    {
        _window = new SdlWindow(options);
        if (options.Size == null && !IsOffScreen && WindowMemory.Recall() is var (size, fullScreen))
            _window.Change(size, fullScreen);
        _events = new EventPump(_window);
        Gpu = new Gpu(GL.GetApi(SdlWindow.FindFunction));
        _painter = new FramePainter(Gpu);
        if (!IsOffScreen && Assets.Load<Texture>(options.Icon) is { } icon)
            _window.SetIcon(icon);
        JoinWorld();
    }

    public bool IsOffScreen => _window.IsOffScreen;

    /// <summary>Draws also the frames that nobody sees; for measuring.</summary>
    public bool DrawsUnseenFrames { get; set; }

    internal Gpu Gpu { get; }

    /// <summary>
    /// Without a graphics card, a screen that is left alone is not worth several cores; its game runs on as ever.
    /// </summary>
    private bool IsResting => _isSoftware && Screen.MayRest && Clock.RealTime - _lastInput > SecondsUntilRest;

    /// <summary>Shows the world that runs now. Needed only when another has taken the place of the first.</summary>
    public void JoinWorld()
    {
        Graphics.Device = _painter;
        Device.Graphics = Gpu.Describe();
        _isSoftware = Device.Graphics.IsSoftware;
        _lastInput = 0;
        _events.OfferClipboard();
        ReadSize();
        World.Current.On(FrameStage.Drawing, Draw);
    }

    /// <summary>Waits until the next frame is due, takes the input, and runs the frame on real time.</summary>
    public void RunFrame(double speed = 1)
    {
        // Without a picture to show there is no refresh to wait for, so an unlimited game would spin.
        var isUnseen = IsOffScreen || _window.IsHidden;
        var seconds = _limiter.Wait(Clock.TargetFrameRate <= 0 && isUnseen ? 60 : Clock.TargetFrameRate);
        TakeInput();
        if (!Application.HasFocus && !Application.RunsInBackground)
            return;

        // Servers and other threads do not hurry along, and on a busy machine every wait for them would time out.
        seconds *= World.Current.IsHeld ? Math.Min(speed, 1) : speed;

        // A machine that cannot keep up hurries less: no clock of the game may run ahead of its battles.
        World.Current.RunFrame(speed > 1 ? Math.Min(seconds, Clock.LongestScaledFrame) : seconds);
    }

    /// <summary>
    /// Hands the window's events to the game. Whoever runs the world's frames by other means calls this before each.
    /// </summary>
    public void TakeInput()
    {
        if (Screen.Request is var (size, fullScreen))
        {
            Screen.Request = null;
            _window.Change(size, fullScreen);
            WindowMemory.Keep(size, fullScreen);
        }
        _window.KeepScreenAwake(Application.KeepsScreenAwake);
        if (_events.Pump())
            _lastInput = Clock.RealTime;
        ReadSize();
    }

    /// <summary>The last frame at the window's scale, without the bars. It is drawn now if it was skipped.</summary>
    public Texture TakePicture() => _painter.Picture;

    public void SavePicture(string path) => TakePicture().SavePng(path);

    public void Dispose() => _window.Dispose();

    private void ReadSize()
    {
        Screen.Resolution = _window.Size;
        Screen.IsFullScreen = _window.IsFullScreen;
        if (!IsOffScreen)
        {
            Screen.DisplayResolution = _window.DisplaySize;
            Screen.Dpi = _window.Dpi;
            Screen.RefreshRate = _window.RefreshRate;
        }
    }

    private void Draw()
    {
        _painter.BeginFrame();
        var isSeen = DrawsUnseenFrames || !(IsOffScreen || _window.IsHidden);
        if (isSeen && (!IsResting || Clock.Frame % FramesPerRestingPicture == 0))
        {
            _painter.Present();
            _window.Swap(Clock.VSyncCount);
        }
        Stage.Current.NoticeDrawn();
    }
}
