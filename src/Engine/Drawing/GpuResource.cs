using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// Memory on the graphics card. Whether it is disposed or collected, it is freed at the start of a frame on the main
/// thread, the only one that may call OpenGL.
/// </summary>
internal abstract class GpuResource : IDisposable
{
    private readonly ConcurrentQueue<GpuResource> _garbage;
    private bool _isGivenUp;

    protected GpuResource(Gpu gpu)
    {
        Gl = gpu.Gl;
        _garbage = gpu.Garbage;
        gpu.LiveResources++;
    }

    ~GpuResource() => GiveUp();

    protected GL Gl { get; }

    public void Dispose()
    {
        GiveUp();
        GC.SuppressFinalize(this);
    }

    public abstract void Free();

    private void GiveUp()
    {
        if (!_isGivenUp)
            _garbage.Enqueue(this);
        _isGivenUp = true;
    }
}
