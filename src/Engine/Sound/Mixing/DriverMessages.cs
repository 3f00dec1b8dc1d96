using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>On a Linux machine without a sound card, ALSA and JACK print a page of complaints at every search for one.</summary>
internal static unsafe class DriverMessages
{
    public static void Silence()
    {
        if (!OperatingSystem.IsLinux())
            return;
        SetHandler("libasound.so.2", "snd_lib_error_set_handler");
        SetHandler("libjack.so.0", "jack_set_error_function");
    }

    private static void SetHandler(string library, string setter)
    {
        if (NativeLibrary.TryLoad(library, out nint handle) && NativeLibrary.TryGetExport(handle, setter, out nint function))
            ((delegate* unmanaged<delegate* unmanaged<void>, void>)function)(&Ignore);
    }

    [UnmanagedCallersOnly]
    private static void Ignore() { }
}
