/*
 * Turns asset files into clips and animator graphs. ClipReader takes a clip from its own text file
 * or, by way of FindInside, from the model named like its folder; AnimatorGraphReader parses both
 * of its endings the same way.
 */
namespace Arvenhold.Engine;

/// <summary>"knight/attack.anim" is that text file, or else the animation "attack" of the model "knight/knight.glb".</summary>
internal sealed class ClipReader : AssetReader
{
    private const string Ending = ".anim";

    public override Type AssetType => typeof(AnimationClip);

    public override string[] Endings { get; } = [Ending];

    public override AssetFile? FindInside(string path) =>
        path.EndsWith(Ending) && ModelBeside(path) is { File: { } file } model && model.GetClip(NameOf(path)) != null
            ? file with { Path = path }
            : null;

    /// <summary>
    /// FindInside replaces only Path, so FullPath still tells a text file from a model. The copy
    /// keeps events added to the result away from the model's own clip.
    /// </summary>
    public override Asset Read(AssetFile file) => file.FullPath.EndsWith(Ending)
        ? ClipText.Parse(NameOf(file.Path), file.ReadText())
        : ModelBeside(file.Path)!.GetClip(NameOf(file.Path))!.Copy();

    private static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);

    /// <summary>
    /// "units/knight/attack.anim" leads to "units/knight/knight"; a path without a folder gives
    /// null.
    /// </summary>
    private static Model? ModelBeside(string path) =>
        path.Split('/') is [.. var above, var folder, _]
            ? Assets.Load<Model>(string.Join('/', [.. above, folder, folder]))
            : null;
}

internal sealed class AnimatorGraphReader : AssetReader
{
    public override Type AssetType => typeof(AnimatorGraph);

    public override string[] Endings { get; } = [".controller", ".overrideController"];

    public override Asset Read(AssetFile file) =>
        AnimatorGraph.Parse(Path.GetFileNameWithoutExtension(file.Path), file.ReadText());
}
