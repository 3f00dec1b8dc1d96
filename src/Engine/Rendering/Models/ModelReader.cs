/*
 * Reads a .glb file into a Model: a tree of parts with meshes and skeletons, and a list of
 * animation clips. Read walks the scene's nodes through ReadPart, with one GltfMeshes for the
 * whole file, then turns each animation into a clip. Bones and clip tracks refer to nodes by the
 * path from PathOf, which must match the part names that NameOf gives. Positions, turns and bone
 * matrices are all mirrored in x, and a change to one must be made to the others.
 */
using System.Text.Json.Nodes;
using Gltf = SharpGLTF.Schema2;

namespace Arvenhold.Engine;

/// <summary>Reads .glb files. They are right-handed and the engine is not, so x is mirrored: a figure still faces +Z.</summary>
internal sealed class ModelReader : AssetReader
{
    public override Type AssetType => typeof(Model);
    public override string[] Endings { get; } = [".glb"];
    public override string[] Aliases { get; } = [".prefab", ".template"];

    public static Vector3 Mirror(Vector3 vector) => vector with { X = -vector.X };

    public override bool ReadsAnywhere => true;

    public override Asset Read(AssetFile file) => Read(file.ReadBytes());

    public override void Welcome(Asset asset) => ((Model)asset).Announce();

    public static Model Read(byte[] file)
    {
        var root = Gltf.ModelRoot.ParseGLB(file);
        var meshes = new GltfMeshes();
        // A file with any animation counts as a figure, whose parts are body unless ReadPart finds
        // a weapon.
        var isFigure = root.LogicalAnimations.Count > 0;
        var scene = root.DefaultScene ?? root.LogicalScenes[0];
        var parts = scene.VisualChildren.Select(node => ReadPart(node, meshes, isFigure));
        return new Model([.. parts], [.. root.LogicalAnimations.Select(ReadClip)]);
    }

    /// <summary>
    /// Mirroring x flips the axis's x and the direction of the turn, which together negate only Y
    /// and Z. A quarter turn about Y that took +Z to +X now takes it to -X.
    /// </summary>
    private static Quaternion Mirror(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    private static string NameOf(Gltf.Node node) => node.Name ?? $"Node{node.LogicalIndex}";

    /// <summary>
    /// Runs from the scene's top node down, as in "Hips/Spine", because Model.Fill looks bones up
    /// from the instance's root. Siblings of the same name get the same path.
    /// </summary>
    private static string PathOf(Gltf.Node node) =>
        node.VisualParent is { } parent ? $"{PathOf(parent)}/{NameOf(node)}" : NameOf(node);

    private static Model.Part ReadPart(Gltf.Node node, GltfMeshes meshes, bool isBody)
    {
        // The flag is handed down, so everything below a weapon node is no body either. A part
        // with a skeleton still counts as body, since Skin needs a BodyRenderer beside it.
        isBody &= !NameOf(node).StartsWith("weapon", StringComparison.OrdinalIgnoreCase);
        var placement = node.LocalTransform.GetDecomposed();
        var look = node.Mesh == null ? null : meshes.Read(node.Mesh);
        var skeleton = look != null && node.Skin != null ? ReadSkeleton(node.Skin, look) : null;
        return new Model.Part(
            NameOf(node),
            (Mirror(placement.Translation), Mirror(placement.Rotation), placement.Scale),
            look,
            skeleton,
            isBody || skeleton != null,
            [.. node.VisualChildren.Select(child => ReadPart(child, meshes, isBody))]);
    }

    /// <summary>
    /// The joints' order must be kept for matrices and paths alike, because the vertices name bones
    /// by their number in it.
    /// </summary>
    private static Model.Skeleton ReadSkeleton(Gltf.Skin skin, GltfMesh look)
    {
        var mirror = Matrix4x4.CreateScale(-1, 1, 1);
        var joints = Enumerable.Range(0, skin.JointsCount).Select(skin.GetJoint).ToList();
        // The mesh is already mirrored, so each matrix undoes that, applies the file's own bind
        // matrix and mirrors again.
        var meshToBone = joints.Select(joint => mirror * joint.InverseBindMatrix * mirror);
        var binding = new SkinBinding(look.Mesh, [.. meshToBone], look.Weights);
        return new Model.Skeleton(binding, [.. joints.Select(joint => PathOf(joint.Joint))]);
    }

    /// <summary>
    /// glTF does not know of loops: "idle" loops, and so does any animation with the extra <c>"loop": true</c>.
    /// </summary>
    private static AnimationClip ReadClip(Gltf.Animation animation)
    {
        // A channel without a target node has no path to play on.
        var channels = animation.Channels.Where(channel => channel.TargetNode != null);
        var tracks = channels.Select(channel => channel.TargetNodePath switch
        {
            Gltf.PropertyPath.translation =>
                ReadTrack(channel, ClipProperty.Position, channel.GetTranslationSampler(), at => new Vector4(Mirror(at), 0)),
            Gltf.PropertyPath.rotation =>
                ReadTrack(channel, ClipProperty.Rotation, channel.GetRotationSampler(), value => Mirror(value).AsVector4()),
            Gltf.PropertyPath.scale =>
                ReadTrack(channel, ClipProperty.Scale, channel.GetScaleSampler(), value => new Vector4(value, 0)),
            _ => null,
        });
        // OfType drops the nulls left by channels that move something else. The name "idle" must
        // match exactly, in lower case.
        return new AnimationClip(animation.Name ?? $"Clip{animation.LogicalIndex}", tracks.OfType<ClipTrack>())
        {
            IsLooping = animation.Name == "idle" || (animation.Extras as JsonObject)?["loop"]?.ToString() == "true",
        };
    }

    private static ClipTrack ReadTrack<T>(
        Gltf.AnimationChannel channel, ClipProperty property, Gltf.IAnimationSampler<T> sampler, Func<T, Vector4> convert)
    {
        // Cubic keys give up their tangents and keep only their values. Stepped keys come through
        // the linear branch, and only isStepped tells them apart.
        var keys = sampler.InterpolationMode == Gltf.AnimationInterpolationMode.CUBICSPLINE
            ? sampler.GetCubicKeys().Select(key => new ClipKey(key.Key, convert(key.Value.Value)))
            : sampler.GetLinearKeys().Select(key => new ClipKey(key.Key, convert(key.Value)));
        var isStepped = sampler.InterpolationMode == Gltf.AnimationInterpolationMode.STEP;
        return new ClipTrack(PathOf(channel.TargetNode), property, keys, isStepped);
    }
}
