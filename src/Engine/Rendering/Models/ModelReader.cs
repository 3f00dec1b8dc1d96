using Gltf = SharpGLTF.Schema2;

namespace Arvenhold.Engine;

/// <summary>Reads .glb files. They are right-handed and the engine is not, so x is mirrored: a figure still faces +Z.</summary>
internal sealed class ModelReader : AssetReader
{
    public override Type AssetType => typeof(Model);
    public override string[] Endings { get; } = [".glb"];
    public override string[] Aliases { get; } = [".prefab", ".template"];

    public static Vector3 Mirror(Vector3 vector) => vector with { X = -vector.X };

    public override Asset Read(AssetFile file)
    {
        var root = Gltf.ModelRoot.ParseGLB(file.ReadBytes());
        var meshes = new GltfMeshes();
        var isFigure = root.LogicalAnimations.Count > 0;
        var scene = root.DefaultScene ?? root.LogicalScenes[0];
        return new Model(
            [.. scene.VisualChildren.Select(node => ReadPart(node, meshes, isFigure))], [.. root.LogicalAnimations.Select(ReadClip)]);
    }

    private static Quaternion Mirror(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    private static string NameOf(Gltf.Node node) => node.Name ?? $"Node{node.LogicalIndex}";

    private static string PathOf(Gltf.Node node) => node.VisualParent is { } parent ? $"{PathOf(parent)}/{NameOf(node)}" : NameOf(node);

    private static Model.Part ReadPart(Gltf.Node node, GltfMeshes meshes, bool isBody)
    {
        isBody &= !NameOf(node).StartsWith("weapon", StringComparison.OrdinalIgnoreCase);
        var placement = node.LocalTransform.GetDecomposed();
        return new Model.Part(
            NameOf(node),
            (Mirror(placement.Translation), Mirror(placement.Rotation), placement.Scale),
            node.Mesh == null ? null : meshes.Read(node.Mesh),
            isBody,
            [.. node.VisualChildren.Select(child => ReadPart(child, meshes, isBody))]);
    }

    /// <summary>glTF does not know of loops: "idle" loops, and so does any animation with the extra <c>"loop": true</c>.</summary>
    private static AnimationClip ReadClip(Gltf.Animation animation)
    {
        var tracks = animation.Channels.Where(channel => channel.TargetNode != null).Select(channel => channel.TargetNodePath switch
        {
            Gltf.PropertyPath.translation =>
                ReadTrack(channel, ClipProperty.Position, channel.GetTranslationSampler(), value => new Vector4(Mirror(value), 0)),
            Gltf.PropertyPath.rotation =>
                ReadTrack(channel, ClipProperty.Rotation, channel.GetRotationSampler(), value => Mirror(value).AsVector4()),
            Gltf.PropertyPath.scale =>
                ReadTrack(channel, ClipProperty.Scale, channel.GetScaleSampler(), value => new Vector4(value, 0)),
            _ => null,
        });
        return new AnimationClip(animation.Name ?? $"Clip{animation.LogicalIndex}", tracks.OfType<ClipTrack>())
        {
            IsLooping = animation.Name == "idle" || (animation.Extras as System.Text.Json.Nodes.JsonObject)?["loop"]?.ToString() == "true",
        };
    }

    private static ClipTrack ReadTrack<T>(
        Gltf.AnimationChannel channel, ClipProperty property, Gltf.IAnimationSampler<T> sampler, Func<T, Vector4> convert)
    {
        var keys = sampler.InterpolationMode == Gltf.AnimationInterpolationMode.CUBICSPLINE
            ? sampler.GetCubicKeys().Select(key => new ClipKey(key.Key, convert(key.Value.Value)))
            : sampler.GetLinearKeys().Select(key => new ClipKey(key.Key, convert(key.Value)));
        return new ClipTrack(PathOf(channel.TargetNode), property, keys, sampler.InterpolationMode == Gltf.AnimationInterpolationMode.STEP);
    }
}
