namespace Arvenhold.Client.Res;

/// <summary>Measures a download's speed, at most once a second.</summary>
internal sealed class DownloadSpeed
{
    private const int SampleMilliseconds = 1000;
    private const float Kilo = 1024;

    private int? _lastTick;
    private float _bytesSinceSample;
    private float? _kilobytesPerSecond;

    /// <summary>Counts bytes that have just arrived.</summary>
    /// <returns>"512.0 KB/S" or "2.5 MB/S"; the empty text during the first second.</returns>
    public string Add(float bytes)
    {
        int now = ZrUtils.Tick;
        int elapsed = now - (_lastTick ??= now);
        _bytesSinceSample += bytes;
        if (elapsed > SampleMilliseconds)
        {
            _kilobytesPerSecond = _bytesSinceSample / Kilo / (elapsed / 1000f);
            _bytesSinceSample = 0;
            _lastTick = now;
        }

        return _kilobytesPerSecond switch
        {
            null => "",
            > Kilo and var speed => $"{speed / Kilo:#0.0} MB/S",
            var speed => $"{speed:#0.0} KB/S",
        };
    }
}
