namespace Arvenhold.Engine;

/// <summary>Advances a world's animators and clip players in the order in which they were enabled, seen or not.</summary>
internal sealed class ClipRunner
{
    /// <summary>Null where one was disabled since the last frame: events disable others in the middle of the walk.</summary>
    private readonly List<ClipDriver?> _drivers = [];

    private ClipRunner() => World.Current.On(FrameStage.Animators, Advance);

    public static ClipRunner Current => World.Single<ClipRunner>();

    public void Add(ClipDriver driver) => _drivers.Add(driver);

    public void Remove(ClipDriver driver)
    {
        for (int i = 0; i < _drivers.Count; i++)
        {
            if (ReferenceEquals(_drivers[i], driver))
                _drivers[i] = null;
        }
    }

    private void Advance()
    {
        for (int i = 0, count = _drivers.Count; i < count; i++)
        {
            if (_drivers[i] is not { } driver)
                continue;

            try
            {
                float seconds = (driver.IsUnscaled ? Clock.UnscaledDelta : Clock.Delta) * driver.Speed;
                if (seconds > 0)
                    driver.Advance(seconds);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, driver);
            }
        }

        _drivers.RemoveAll(static driver => driver is null);
    }
}
