using System.Text.RegularExpressions;

namespace Arvenhold.Art.Pictures;

/// <summary>
/// A workshop of rendered pictures. They take seconds each, so while working on a few, set ART_ONLY to a pattern for their paths.
/// </summary>
public abstract class PictureWorkshop : Workshop
{
    public override void Make(AssetFolder assets)
    {
        string only = Environment.GetEnvironmentVariable("ART_ONLY") ?? "";
        foreach (var (path, render) in Pictures().Where(picture => Regex.IsMatch(picture.Path, only)))
            assets.Write(path, render());
    }

    protected abstract IEnumerable<(string Path, Func<byte[]> Render)> Pictures();
}
