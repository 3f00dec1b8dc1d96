using static Arvenhold.Client.Modes.ConstructionCrystalLayerCtrl;

namespace Arvenhold.Client.Modes;

/// <summary>
/// Cuts the mesh of the draft's crystal. Its texture is light below the middle and dark above, and is laid on by height alone,
/// so that the texture's offset is the level of the fill.
/// </summary>
public sealed class CrystalShape : Component
{
    private const float LevelInTexture = 0.5f, OwnLight = 0.35f;

    public int Sides = 6;
    public float Height = 540, Radius = 150;

    /// <summary>From the lower tip to the upper, as shares of the radius and of the height.</summary>
    private static readonly Vector2[] Profile = [new(0, 0), new(0.72f, 0.2f), new(1, 0.68f), new(0.55f, 0.88f), new(0, 1)];

    private Mesh? _mesh;

    protected override void OnAwake()
    {
        List<MeshVertex> vertices = [];
        for (int ring = 1; ring < Profile.Length; ring++)
        {
            for (int side = 0; side < Sides; side++)
            {
                // Each ring is turned by half a side against the one below.
                float turn = side + ring / 2f;
                AddFacet(vertices, Corner(ring - 1, turn - 0.5f), Corner(ring, turn), Corner(ring - 1, turn + 0.5f));
                AddFacet(vertices, Corner(ring - 1, turn + 0.5f), Corner(ring, turn), Corner(ring, turn + 1));
            }
        }
        SceneObject.Get<MeshRenderer>()!.Mesh = _mesh = new Mesh([.. vertices], [[.. Enumerable.Range(0, vertices.Count)]]);
    }

    protected override void OnDestroyed() => _mesh?.Destroy();

    private Vector3 Corner(int ring, float side)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * side / Sides);
        return new Vector3(cos * Profile[ring].X * Radius, (Profile[ring].Y - 0.5f) * Height, sin * Profile[ring].X * Radius);
    }

    private void AddFacet(List<MeshVertex> vertices, params Vector3[] corners)
    {
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]);
        if (normal == Vector3.Zero)
            return;
        foreach (var corner in corners)
        {
            float v = LevelInTexture - _crystalHeightMax - _crystalHeightRange * (0.5f - corner.Y / Height);
            vertices.Add(new(corner, Vector3.Normalize(normal), new Vector2(0.5f, v), Color.White, Glow: OwnLight));
        }
    }
}
