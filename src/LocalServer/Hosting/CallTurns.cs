namespace Arvenhold.LocalServer;

/// <summary>
/// Lets the connections take turns: whoever sends thousands of calls waits behind everybody else after each of them. Calls that
/// hash a password have turns of their own, a few at a time, so that no crowd of them takes all processors. So does whatever a
/// stranger has packed.
/// </summary>
internal sealed class CallTurns
{
    // Whoever waits here is served in the order of coming, unlike at a lock.
    private readonly SemaphoreSlim _quick = new(1), _slow = new(Math.Max(Environment.ProcessorCount / 4, 1));

    public async ValueTask<Turn> Take(bool isSlow)
    {
        var turns = isSlow ? _slow : _quick;
        await turns.WaitAsync();
        return new Turn(turns);
    }

    /// <summary>The default is no turn at all.</summary>
    public readonly struct Turn(SemaphoreSlim? turns) : IDisposable
    {
        public void Dispose() => turns?.Release();
    }
}
