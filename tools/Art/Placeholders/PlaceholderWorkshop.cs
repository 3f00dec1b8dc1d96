/*
 * Draws placeholders for the pictures that WantedPicture reports missing and removes those no
 * longer needed. Two general ones, a picture and a token, are written on each run. UsesOtherWork
 * makes Program run this after the workshops that make real pictures, so theirs are already
 * counted.
 */
using Arvenhold.Art.Painting;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Placeholders;

/// <summary>Placeholders have a folder of their own, so the real picture takes over simply by being there.</summary>
public sealed class PlaceholderWorkshop : Workshop
{
    private const string Folder = "Placeholders";
    private const float LongestSide = 640;

    public override string Name => "placeholders";

    public override string Summary => "a named placeholder for each wanted picture that is not made yet";

    public override bool UsesOtherWork => true;

    public override void Make(AssetFolder assets)
    {
        // Keyed by the placeholder's path, which the cleanup below compares with. Two wanted names
        // that expand to one path make ToDictionary throw.
        var wanted = WantedPicture.Missing(assets).ToDictionary(picture => $"{Folder}/{picture.Path}.jpg");
        foreach (var (path, picture) in wanted)
            assets.Write(path, Sketch(picture.Width, picture.Height, Path.GetFileName(picture.Path)).ToJpeg());
        // Looks only under BuildOut, which leaves the two general files out of the cleanup.
        foreach (string replaced in assets.PathsIn($"{Folder}/BuildOut").Except(wanted.Keys))
            assets.Delete(replaced);

        assets.Write($"{Folder}/picture.jpg", Sketch(384, 384, name: null).ToJpeg());
        assets.Write($"{Folder}/token.png", new Picture(128, 128)
            .Plaque(Circle(64, 62, 54), Material.Brass, Material.Enamel(Second), 7)
            .Solid(Text("?", 64, 62, 80), Material.Ivory, 3).ToCompactPng());
    }

    private static Picture Sketch(float width, float height, string? name)
    {
        // Shrinks but never enlarges: 1920 x 1080 gets a scale of 1/3, 384 x 384 stays at 1.
        var p = new Picture(width, height, Math.Min(1, LongestSide / Math.Max(width, height)));
        float x = width / 2, y = height * 0.46f, unit = Math.Min(width, height) / 100;
        p.Fill(p.Area(), Ink.Down(Panel, Night)).Fill(Circle(x, y, 60 * unit), Ink.Light(Lantern.Fade(0.14f)))
            .Stroke(p.Area(4 * unit, 2 * unit), Edge.Fade(0.3f), 0.5f * unit)
            .Fill(Ring(x, y, 22 * unit, unit) + Star(x, y, 30 * unit, 6 * unit, 4), Edge.Fade(0.4f));
        if (name == null)
            return p;

        var lettering = Text(name, x, height * 0.86f, 9 * unit);
        // Long names shrink to 84% of the width; short ones keep their size.
        return p.Fill(lettering.Fit(x, height * 0.86f, Math.Min(lettering.Bounds.Width, width * 0.84f)), TextSecond);
    }
}
