namespace Arvenhold.Engine;

/// <summary>
/// A glTF file as a template: an object for each node, a renderer for each mesh, and on the root a
/// <see cref="ClipPlayer"/> that holds the animations.
/// </summary>
public sealed class Model : Template
{
    private readonly Part[] _parts;

    internal Model(Part[] parts, AnimationClip[] clips)
    {
        _parts = parts;
        Clips = clips;
    }

    /// <summary>Their tracks start at an instance's root.</summary>
    public IReadOnlyList<AnimationClip> Clips { get; }

    /// <summary>The model in the bytes of a .glb file, read on any thread.</summary>
    public static Model FromBytes(byte[] file) => ModelReader.Read(file);

    public AnimationClip? GetClip(string name) => Clips.FirstOrDefault(clip => clip.Name == name);

    /// <summary>Lets the graphics card have meshes and pictures before they are seen.</summary>
    internal void Announce()
    {
        if (Graphics.Device is not { } device)
            return;
        foreach (var part in _parts)
            Announce(part, device);
    }

    protected override void Fill(SceneObject root)
    {
        var skinned = new List<(SceneObject Part, Skeleton Skeleton)>();
        foreach (var part in _parts)
            Make(part, root, skinned);
        foreach (var (part, skeleton) in skinned)
        {
            var skin = part.Add<Skin>();
            skin.Binding = skeleton.Binding;
            skin.Bones = [.. skeleton.BonePaths.Select(path => root.Transform.Find(path)!)];
        }
        if (Clips.Count > 0)
            root.Add<ClipPlayer>().Clips = [.. Clips];
    }

    protected override void OnDestroyed()
    {
        foreach (var part in _parts)
            Free(part);
    }

    private static void Make(Part part, SceneObject parent, List<(SceneObject, Skeleton)> skinned)
    {
        var made = new SceneObject(part.Name, parent.Transform) { Layer = parent.Layer };
        var (position, rotation, scale) = part.Placement;
        made.Transform.LocalPosition = position;
        made.Transform.LocalRotation = rotation;
        made.Transform.LocalScale = scale;
        if (part.Look is { } look)
        {
            var renderer = part.IsBody ? made.Add<BodyRenderer>() : made.Add<MeshRenderer>();
            renderer.Mesh = look.Mesh;
            renderer.SharedMaterials = look.Materials;
        }
        if (part.Skeleton != null)
            skinned.Add((made, part.Skeleton));
        foreach (var child in part.Children)
            Make(child, made, skinned);
    }

    private static void Announce(Part part, IGraphicsDevice device)
    {
        if (part.Look is { } look)
        {
            device.Preload(look.Mesh);
            foreach (var material in look.Materials)
                material.MainTexture?.LoadAhead();
        }
        foreach (var child in part.Children)
            Announce(child, device);
    }

    private static void Free(Part part)
    {
        part.Look?.Mesh.Destroy();
        foreach (var child in part.Children)
            Free(child);
    }

    internal sealed record Part(
        string Name, (Vector3, Quaternion, Vector3) Placement, GltfMesh? Look, Skeleton? Skeleton, bool IsBody, Part[] Children);

    internal sealed record Skeleton(SkinBinding Binding, string[] BonePaths);
}
