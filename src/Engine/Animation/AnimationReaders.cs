namespace Arvenhold.Engine;

internal sealed class ClipTextReader : AssetReader
{
    public override Type AssetType => typeof(AnimationClip);

    public override string[] Endings { get; } = [".anim"];

    public override Asset Read(AssetFile file) => ClipText.Parse(Path.GetFileNameWithoutExtension(file.Path), file.ReadText());
}

internal sealed class AnimatorGraphReader : AssetReader
{
    public override Type AssetType => typeof(AnimatorGraph);

    public override string[] Endings { get; } = [".controller", ".overrideController"];

    public override Asset Read(AssetFile file) =>
        AnimatorGraph.Parse(Path.GetFileNameWithoutExtension(file.Path), file.ReadText());
}
