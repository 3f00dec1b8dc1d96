namespace Arvenhold.Engine;

/// <summary>
/// A glTF file as a template: an object for each node, a renderer for each mesh, and on the root a
/// <see cref="ClipPlayer"/> that holds the animations.
/// </summary>
public sealed class Model : Template
{
    private readonly Part[] _parts;

    internal Model(Part[] parts, AnimationClip[] clips) => (_parts, Clips) = (parts, clips);

    /// <summary>Their tracks start at an instance's root.</summary>
    public IReadOnlyList<AnimationClip> Clips { get; }

    public AnimationClip? GetClip(string name) => Clips.FirstOrDefault(clip => clip.Name == name);

    protected override void Fill(SceneObject root)
    {
        foreach (var part in _parts) Make(part, root);
        if (Clips.Count > 0) root.Add<ClipPlayer>().Clips = [.. Clips];
    }

    protected override void OnDestroyed()
    {
        foreach (var part in _parts) Free(part);
    }

    private static void Make(Part part, SceneObject parent)
    {
        var made = new SceneObject(part.Name, parent.Transform) { Layer = parent.Layer };
        (made.Transform.LocalPosition, made.Transform.LocalRotation, made.Transform.LocalScale) = part.Placement;
        if (part.Look is var (mesh, materials))
        {
            var renderer = part.IsBody ? made.Add<BodyRenderer>() : made.Add<MeshRenderer>();
            (renderer.Mesh, renderer.SharedMaterials) = (mesh, materials);
        }
        foreach (var child in part.Children) Make(child, made);
    }

    private static void Free(Part part)
    {
        part.Look?.Mesh.Destroy();
        foreach (var child in part.Children) Free(child);
    }

    internal sealed record Part(
        string Name, (Vector3, Quaternion, Vector3) Placement, (Mesh Mesh, Material[] Materials)? Look, bool IsBody, Part[] Children);
}
