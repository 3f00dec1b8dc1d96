using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// A software renderer takes and frees several megabytes in every frame. The C library may hand them back to the system each
/// time, which then has to clear new pages for the next frame: half of a frame's time, in some starts and not in others.
/// </summary>
internal static unsafe class RendererMemory
{
    private const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3;

    /// <summary>Larger than what a frame takes and frees, smaller than a big picture.</summary>
    private const int PictureBytes = 1 << 20;

    /// <summary>Lets the process keep what it has freed. Comes before the first frame; other C libraries have no such setting.</summary>
    public static void KeepFreedPages()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out nint library)) return;
        if (!NativeLibrary.TryGetExport(library, "mallopt", out nint function)) return;
        var mallopt = (delegate* unmanaged<int, int, int>)function;
        mallopt(TrimThreshold, 1 << 30);
        // Pictures come and go with the screens, so what they took does go back to the system.
        mallopt(MapThreshold, PictureBytes);
    }
}
