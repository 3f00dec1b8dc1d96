namespace Arvenhold.Engine.Drawing;

/// <summary>
/// A software renderer takes its pictures' memory from the C library, on the frames' thread. What was never used before, or was
/// handed back to the system, has to be found page by page, which takes many times as long as the clearing. So it is found ahead,
/// and kept while the next frame or screen may need it. In the benchmark "openings", that saves the frames' thread a third of its
/// processor time in the longest frames: on the way to the map the longest takes 50 ms of it, not 160. For other renderers and
/// libraries all this does nothing.
/// </summary>
internal sealed class RendererMemory
{
    /// <summary>A smaller picture's memory is found within a millisecond.</summary>
    private const int LeastBytes = 1 << 18;

    /// <summary>Enough for a screen grab.</summary>
    private const int UnannouncedBytes = 9 << 20, LeastUnannouncedBytes = 1 << 20;

    /// <summary>When so many are given up at once, a screen or a battle has ended.</summary>
    private const int ResourcesOfAScreen = 10;

    /// <summary>
    /// What a screen or a battle leaves is where the next one finds its memory soonest, so it is kept until that one is there.
    /// </summary>
    private const double SecondsToSettle = 5;

    private readonly bool _isOfUse;
    private WarmMemory? _unannounced;
    private bool _hasFreePages;
    private double _lastLoad;

    public RendererMemory(bool isSoftware)
    {
        _isOfUse = isSoftware && LibraryHeap.IsTunable;
        if (_isOfUse)
            LibraryHeap.KeepFreedPages();

        // The game's start leaves some, as a closed screen does.
        _hasFreePages = _isOfUse;
    }

    /// <summary>Begins to find the memory of a picture that will come, which gets it if it is freed just before.</summary>
    public WarmMemory? Find(long bytes) => _isOfUse && bytes >= LeastBytes ? new WarmMemory((nuint)bytes) : null;

    /// <summary>
    /// Until the result is disposed, even a big picture gets memory that was used before, as far as there is any: for what nobody
    /// has announced, some is kept here.
    /// </summary>
    public LibraryHeap.UsedFirst MakeRoomFor(long bytes)
    {
        if (!_isOfUse)
            return default;
        if (bytes >= LeastUnannouncedBytes && _unannounced is { IsReady: true })
        {
            _unannounced.Free();
            _unannounced = null;
        }
        return LibraryHeap.UseFreedPagesFirst();
    }

    /// <summary>
    /// Comes once a frame. After a screen or a battle far more is free than a frame needs, as every thread that has decoded a
    /// picture keeps a few megabytes: that goes back to the system, on another thread.
    /// </summary>
    public void KeepHouse(int freedResources, bool isLoading)
    {
        if (!_isOfUse)
            return;
        _unannounced ??= Find(UnannouncedBytes);
        _hasFreePages |= freedResources >= ResourcesOfAScreen;
        if (isLoading)
            _lastLoad = Clock.RealTime;
        if (!_hasFreePages || Clock.RealTime < _lastLoad + SecondsToSettle)
            return;
        _hasFreePages = false;
        Task.Run(LibraryHeap.GiveFreePagesBack);
    }
}
