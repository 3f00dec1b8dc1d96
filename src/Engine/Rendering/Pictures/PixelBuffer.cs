using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>
/// Cleared memory for pixels, outside the collected heap. Pictures are decoded by the dozen and given up a moment later, and the
/// collector would keep a hundred megabytes of them for as long as a menu is open.
/// </summary>
internal sealed unsafe class PixelBuffer(int length) : IDisposable
{
    private byte* _start = (byte*)NativeMemory.AllocZeroed((nuint)length);

    ~PixelBuffer() => Free();

    /// <summary>Good for as long as the buffer is referred to.</summary>
    public Span<byte> Bytes =>
        _start != null ? new Span<byte>(_start, length) : throw new ObjectDisposedException(nameof(PixelBuffer));

    /// <summary>The same, a pixel each.</summary>
    public Span<uint> Words => MemoryMarshal.Cast<byte, uint>(Bytes);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(_start);
        _start = null;
    }
}
