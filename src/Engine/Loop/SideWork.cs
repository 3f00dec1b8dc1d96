namespace Arvenhold.Engine;

/// <summary>
/// Work on another thread for a task to wait for, as the writing of files, which a busy disk can hold up for many frames.
/// It must not touch the world.
/// </summary>
public sealed class SideWork : Waitable
{
    private readonly Task _work;
    private bool _isDone;

    public SideWork(Action work)
    {
        var (world, hold) = (World.Current, World.Current.Hold());
        _work = Task.Run(work);
        _work.ContinueWith(_ => world.Post(() =>
        {
            hold.Dispose();
            _isDone = true;
        }));
    }

    public override bool keepWaiting => !_isDone;

    /// <summary>What the work has thrown.</summary>
    public Exception? Failure => _work.Exception?.InnerException;
}
