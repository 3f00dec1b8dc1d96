using Arvenhold.Art.Rendering;
using SkiaSharp;

namespace Arvenhold.Art.Films.Opening;

/// <summary>
/// The stills that the film is put together from. Rendering them takes minutes, so while working on the cut, set ART_KEEP
/// to a folder that keeps them from one run to the next.
/// </summary>
public sealed class Plates(AssetFolder assets) : IDisposable
{
    private readonly string? _keep = Environment.GetEnvironmentVariable("ART_KEEP");
    private readonly Dictionary<string, SKImage> _plates = [];

    public SKImage Asset(string path) => Decoded(path, () => assets.Read(path));

    public SKImage Rendered(string name, Func<Photo> take) => Decoded(name, () =>
    {
        if (_keep == null)
            return take().ToPng();
        string file = Path.Combine(Directory.CreateDirectory(_keep).FullName, name + ".png");
        if (!File.Exists(file))
            File.WriteAllBytes(file, take().ToPng());
        return File.ReadAllBytes(file);
    });

    public void Dispose()
    {
        foreach (var plate in _plates.Values)
            plate.Dispose();
    }

    private SKImage Decoded(string name, Func<byte[]> read)
    {
        if (_plates.TryGetValue(name, out var plate))
            return plate;
        using var encoded = SKImage.FromEncodedData(read());
        return _plates[name] = encoded.ToRasterImage(ensurePixelData: true);
    }
}
