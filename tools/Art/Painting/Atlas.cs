using System.Text;

namespace Arvenhold.Art.Painting;

/// <summary>A folder of pictures.</summary>
/// <param name="compact">Whether to save with <see cref="Picture.ToCompactPng"/>.</param>
public sealed class Atlas(AssetFolder assets, string folder, bool compact = false)
{
    private readonly StringBuilder _borders = new();

    public void Add(string name, Picture picture) =>
        assets.Write($"{folder}/{name}.png", () => compact ? picture.ToCompactPng() : picture.ToPng());

    public void Add(string name, Picture picture, float border) => Add(name, picture, border, border, border, border);

    /// <summary>Adds a sprite whose middle stretches. The borders are in logical units.</summary>
    public void Add(string name, Picture picture, float left, float top, float right, float bottom)
    {
        Add(name, picture);
        float density = picture.Density;
        _borders.Append($"{name} {left * density} {top * density} {right * density} {bottom * density}\n");
    }

    /// <summary>Call it last, if any sprite stretches.</summary>
    public void WriteBorders() => assets.Write($"{folder}/borders.txt", _borders.ToString());
}
