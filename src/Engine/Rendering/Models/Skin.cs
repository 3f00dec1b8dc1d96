namespace Arvenhold.Engine;

/// <summary>How bones bend a mesh: up to four for each vertex, by number, with their shares.</summary>
/// <param name="MeshToBone">For each bone, from the mesh at rest into the bone's space.</param>
public sealed record SkinBinding(Mesh Rest, Matrix4x4[] MeshToBone, (Vector4 Bones, Vector4 Shares)[] Vertices);

/// <summary>
/// Bends the mesh of the <see cref="BodyRenderer"/> beside it by bones, on the processor. Our own figures are rigid parts
/// and need none; this is for the models of artists who work with skeletons.
/// </summary>
public sealed class Skin : Component
{
    public SkinBinding Binding = null!;
    public Transform[] Bones = [];

    private Mesh _pose = null!;
    private Matrix4x4[] _moves = [];

    protected override void OnAwake()
    {
        _pose ??= Binding.Rest.Copy();
        _moves = new Matrix4x4[Bones.Length];
        SceneObject.Get<BodyRenderer>()!.Mesh = _pose;
        Bend();
    }

    protected override void OnLateUpdate() => Bend();

    protected override void OnDestroyed() => _pose?.Destroy();

    private void Bend()
    {
        if (!Matrix4x4.Invert(Transform.LocalToWorld, out var worldToLocal))
            return;
        for (var i = 0; i < Bones.Length; i++)
            _moves[i] = Binding.MeshToBone[i] * Bones[i].LocalToWorld * worldToLocal;

        var rest = Binding.Rest.Vertices;
        var bent = _pose.WritableVertices;
        for (var i = 0; i < rest.Length; i++)
        {
            var (bones, shares) = Binding.Vertices[i];
            var move = default(Matrix4x4);
            for (var slot = 0; slot < 4; slot++)
                move += _moves[(int)bones[slot]] * shares[slot];
            bent[i].Position = Vector3.Transform(rest[i].Position, move);
            bent[i].Normal = Vector3.TransformNormal(rest[i].Normal, move).Normalized;
        }
        _pose.GeometryChanged();
    }
}
