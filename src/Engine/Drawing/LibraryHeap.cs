using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>How the C library keeps the memory that it gives out. Only one library has these settings.</summary>
internal static unsafe class LibraryHeap
{
    private const int TrimThreshold = -1, MapThreshold = -3, MostMaps = -4;

    /// <summary>Larger than what a frame takes and frees, smaller than a big picture.</summary>
    private const int PictureBytes = 1 << 20;

    /// <summary>As the library sets it itself.</summary>
    private const int UsualMaps = 1 << 16;

    private static readonly delegate* unmanaged<int, int, int> SetOption = (delegate* unmanaged<int, int, int>)Find("mallopt");
    private static readonly delegate* unmanaged<nuint, int> Trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");

    public static bool IsTunable => SetOption != null && Trim != null;

    /// <summary>Lets the process keep what it has freed, but for big pictures: they come and go with the screens.</summary>
    public static void KeepFreedPages()
    {
        SetOption(TrimThreshold, 1 << 30);
        SetOption(MapThreshold, PictureBytes);
    }

    /// <summary>Until the result is disposed, even a big picture gets memory that was used before, if there is any.</summary>
    public static UsedFirst UseFreedPagesFirst()
    {
        SetOption(MostMaps, 0);
        return new UsedFirst(isSet: true);
    }

    /// <summary>Hands back all that is free now.</summary>
    public static void GiveFreePagesBack() => Trim(0);

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, function, out nint address) ? address : 0;

    public readonly ref struct UsedFirst(bool isSet)
    {
        public void Dispose()
        {
            if (isSet)
                SetOption(MostMaps, UsualMaps);
        }
    }
}
