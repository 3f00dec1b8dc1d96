namespace Arvenhold.Engine;

public sealed class World
{
    public static event Action? Ended;

    public void Dispose() => Ended?.Invoke();
}
