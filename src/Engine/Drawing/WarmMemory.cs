using System.Runtime.InteropServices;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// A software renderer clears a new picture's memory on the frames' thread. Where that memory was never used before, the system
/// has to find it page by page, which takes many times as long as the clearing. So another thread uses it first.
/// </summary>
internal sealed unsafe class WarmMemory
{
    /// <summary>A smaller picture's memory is found within a millisecond.</summary>
    private const int LeastBytes = 1 << 18;

    private const int PageBytes = 4096;

    /// <summary>As the renderer asks for it, so that the C library chooses the same place for both.</summary>
    private const int Alignment = 64;

    /// <summary>For what else the renderer notes about a picture. It would bite that off the picture's own memory.</summary>
    private const int CrumbBytes = 1 << 15;

    private readonly Task _warming;
    private byte* _start;

    private WarmMemory(nuint bytes)
    {
        using (RendererMemory.KeepInHeap()) _start = (byte*)NativeMemory.AlignedAlloc(bytes + CrumbBytes, Alignment);
        var start = _start;
        _warming = Task.Run(() =>
        {
            for (nuint at = 0; at < bytes; at += PageBytes) start[at] = 0;
        });
    }

    ~WarmMemory() => Free();

    public bool IsReady => _warming.IsCompleted;

    public static WarmMemory? Take(long bytes) =>
        bytes >= LeastBytes && RendererMemory.IsTunable ? new WarmMemory((nuint)bytes) : null;

    /// <summary>Frees it, so that whoever asks for as much next gets it. May be called again.</summary>
    public void Free()
    {
        _warming.Wait();
        NativeMemory.AlignedFree(_start);
        _start = null;
    }
}
