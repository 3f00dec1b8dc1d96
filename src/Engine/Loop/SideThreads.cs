namespace Arvenhold.Engine;

/// <summary>
/// For what is read and decoded before its use. It takes half of the processor at most: the game's frames, and a renderer without
/// a graphics card, need the rest.
/// </summary>
internal static class SideThreads
{
    private static readonly TaskFactory Factory = new(new ConcurrentExclusiveSchedulerPair(
        TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    public static Task<T> Run<T>(Func<T> work) => Factory.StartNew(work);
}
