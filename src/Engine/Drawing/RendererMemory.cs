using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// A software renderer takes and frees several megabytes in every frame. The C library may hand them back to the system each
/// time, which then has to clear new pages for the next frame: half of a frame's time, in some starts and not in others.
/// </summary>
internal static unsafe class RendererMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3, MostMaps = -4;

    /// <summary>Larger than what a frame takes and frees, smaller than a big picture.</summary>
    private const int PictureBytes = 1 << 20;

    /// <summary>As the C library sets it itself.</summary>
    private const int UsualMaps = 1 << 16;

    private static readonly delegate* unmanaged<int, int, int> SetOption = (delegate* unmanaged<int, int, int>)Find("mallopt");

    /// <summary>Other C libraries have no such settings.</summary>
    public static bool IsTunable => SetOption != null;

    /// <summary>Lets the process keep what it has freed. Comes before the first frame.</summary>
    public static void KeepFreedPages()
    {
        if (SetOption == null) return;
        SetOption(TrimThreshold, 1 << 30);
        // Pictures come and go with the screens, so what they took does go back to the system.
        SetOption(MapThreshold, PictureBytes);
    }

    /// <summary>Until the result is disposed, even a big picture gets memory that was used before, if there is any.</summary>
    public static HeapTime KeepInHeap()
    {
        if (SetOption != null) SetOption(MostMaps, 0);
        return default;
    }

    /// <summary>
    /// Hands back all that is free now, on another thread. After a screen or a battle that is far more than a frame needs: every
    /// thread that has decoded a picture keeps a few megabytes.
    /// </summary>
    public static void GiveFreePagesBack()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null) Task.Run(() => trim(0));
    }

    public readonly ref struct HeapTime
    {
        public void Dispose()
        {
            if (SetOption != null) SetOption(MostMaps, UsualMaps);
        }
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, function, out nint address) ? address : 0;
}
