/*
 * Prints the path and size of each wanted picture that has neither a PNG nor a JPG, then their
 * number.
 */
namespace Arvenhold.Art.Placeholders;

public sealed class MissingPictureList : Workshop
{
    public override string Name => "missing";

    public override string Summary => "lists the wanted pictures that are still placeholders";

    public override bool UsesOtherWork => true;

    public override void Make(AssetFolder assets)
    {
        // Listed once, so the loop and the count share one reading.
        var missing = WantedPicture.Missing(assets).ToList();
        foreach (var picture in missing)
            Console.WriteLine($"{picture.Path} ({picture.Width} x {picture.Height})");
        Console.WriteLine($"Still placeholders: {missing.Count}");
    }
}
