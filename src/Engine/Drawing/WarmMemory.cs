using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// Memory for one picture, which another thread uses first, so that the system has found its pages. Virtual time waits for it, as
/// it does for the picture.
/// </summary>
internal sealed unsafe class WarmMemory
{
    private const int PageBytes = 4096;

    /// <summary>As the renderer asks for it, so that the C library chooses the same place for both.</summary>
    private const int Alignment = 64;

    /// <summary>For what else the renderer notes about a picture. It would bite that off the picture's own memory.</summary>
    private const int CrumbBytes = 1 << 15;

    private readonly Task _warming;
    private byte* _start;

    public WarmMemory(nuint bytes)
    {
        using (LibraryHeap.UseFreedPagesFirst())
            _start = (byte*)NativeMemory.AlignedAlloc(bytes + CrumbBytes, Alignment);
        var start = _start;
        var hold = World.Current.Hold();
        _warming = Task.Run(() =>
        {
            for (nuint at = 0; at < bytes; at += PageBytes)
                start[at] = 0;
            hold.Dispose();
        });
    }

    ~WarmMemory() => Free();

    public bool IsReady => _warming.IsCompleted;

    /// <summary>Frees it, so that whoever asks for as much next gets it. May be called again.</summary>
    public void Free()
    {
        _warming.Wait();
        NativeMemory.AlignedFree(_start);
        _start = null;
    }
}
