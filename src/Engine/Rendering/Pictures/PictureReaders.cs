namespace Arvenhold.Engine;

/// <summary>Reads a picture below a folder "Sprite" as a sprite of the atlas that its own folder makes.</summary>
internal sealed class SpriteReader : AssetReader
{
    /// <summary>The controls' own sprites, which no screen shows much larger than they are meant to be.</summary>
    private const string ControlsFolder = "BuildIn/Sprite/";

    /// <summary>An atlas lives as long as one of its sprites does.</summary>
    private readonly Dictionary<string, WeakReference<Atlas>> _atlases = [];

    public override Type AssetType => typeof(Sprite);
    public override string[] Endings { get; } = [".png"];
    public override string[] Aliases { get; } = [".asset"];

    public override bool Accepts(string path) => path.Contains("Sprite/");

    public override Asset Read(AssetFile file)
    {
        var (folder, name) = (Path.GetDirectoryName(file.FullPath)!, Path.GetFileNameWithoutExtension(file.Path));
        if (_atlases.TryGetValue(folder, out var known) && known.TryGetTarget(out var atlas) && atlas.Cut(name) is { } sprite)
            return sprite;

        _atlases[folder] = new WeakReference<Atlas>(atlas = new Atlas(folder, file.Path.StartsWith(ControlsFolder)));
        return atlas.Cut(name) ?? throw new InvalidDataException("It is not a picture.");
    }
}

internal sealed class TextureReader : AssetReader
{
    public override Type AssetType => typeof(Texture);
    public override string[] Endings { get; } = [".png", ".jpg", ".webp"];

    public override Asset Read(AssetFile file) =>
        Texture.FromFile(file.FullPath) ?? throw new InvalidDataException("It is not a picture.");
}
