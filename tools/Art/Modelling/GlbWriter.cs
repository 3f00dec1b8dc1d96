/*
 * Builds a glTF model from a tree of parts and returns its bytes. Each Write call makes its own
 * writer, whose AddPart walks the tree, creates nodes and meshes, and notes the jointed nodes in
 * _joints. For a figure, anchors and then clips follow; AddClip reads _joints, so the parts must
 * come first. The figure's scale is multiplied into vertices, pivots and shifts, which leaves the
 * nodes' own scale free for Stretch.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Arvenhold.Art.Modelling;

/// <summary>
/// Writes a figure as binary glTF: a node a part, colours on the vertices, no normals (which means flat shading).
/// </summary>
public sealed class GlbWriter
{
    private readonly ModelRoot _model = ModelRoot.CreateModel();
    /// <summary>
    /// Keyed by the name that MaterialOf makes, so parts share materials across the model.
    /// </summary>
    private readonly Dictionary<string, Material> _materials = [];
    private readonly List<(Part Part, Node Node)> _joints = [];
    private readonly float _scale;

    private GlbWriter(float scale) => _scale = scale;

    /// <summary>For scenery, which has neither clips nor anchors.</summary>
    public static byte[] Write(Part scenery)
    {
        var writer = new GlbWriter(1);
        writer.AddPart(writer._model.DefaultScene = writer._model.UseScene(0), scenery);
        return [.. writer._model.WriteGLB()];
    }

    public static byte[] Write(Figure figure, IEnumerable<Clip> clips)
    {
        var writer = new GlbWriter(figure.Scale);
        var scene = writer._model.DefaultScene = writer._model.UseScene(0);
        var root = writer.AddPart(scene, figure.Root);
        AddAnchors(root, figure);
        foreach (var clip in clips)
            writer.AddClip(clip);
        return [.. writer._model.WriteGLB()];
    }

    /// <summary>The places where the game hangs blood bars and effects.</summary>
    private static void AddAnchors(Node root, Figure figure)
    {
        // Posed has already applied the scale, so the heights below are at full size and are not
        // multiplied again.
        var body = figure.Posed(new Pose(), Paints.Team, onBase: false).SelectMany(facet => facet.Corners).ToList();
        // Only corners near the middle count for the top, so spread wings or a weapon held out to
        // the side do not raise the blood bar. At least one corner must lie in that band, since
        // Max throws on an empty sequence.
        float top = body.Where(p => Math.Abs(p.X) < .4f * figure.Scale).Max(p => p.Y), bottom = body.Min(p => p.Y);
        float middle = (top + bottom) / 2;
        // Anchors hang from the root, which has no joint, so they stay put while the rig moves.
        void Add(string name, float y, float z) => root.CreateNode(name).LocalTransform = new(null, null, new Vector3(0, y, z));
        Add("buff_foot", .08f, 0);
        Add("buff_head", top + .2f, 0);
        Add("hit_anchor", middle, 0);
        Add("attak_anchor", figure.Gait == Gait.Stand ? top * .78f : middle, .5f * figure.Scale);
    }

    private Node AddPart(IVisualNodeContainer parent, Part part)
    {
        var node = parent.CreateNode(part.Name);
        node.LocalTransform = new(null, null, part.Pivot * _scale);
        if (part.Facets.Count > 0)
        {
            node.Mesh = _model.CreateMesh(part.Name);
            // A primitive takes one material, so the facets are split by it first.
            foreach (var facets in part.Facets.GroupBy(facet => MaterialOf(facet.Paint)))
                AddPrimitive(node.Mesh, facets.Key, facets);
        }
        if (part.Joint != null)
            _joints.Add((part, node));
        foreach (var child in part.Children)
            AddPart(node, child);
        return node;
    }

    private Material MaterialOf(Paint paint)
    {
        // A glow's colour belongs to its material, so each packed colour gets a name of its own;
        // the other finishes carry colour on the vertices and share one. Pack puts red in the
        // lowest byte, so pure red becomes "Glow0000FF".
        var glow = Vector3.Min(paint.Color, Vector3.One);
        string name = paint.Finish switch
        {
            Finish.Team => "Team",
            Finish.Glow => $"Glow{Pack(glow) & 0xFFFFFF:X6}",
            Finish.Baked => "Baked",
            _ => "Paint",
        };
        if (_materials.TryGetValue(name, out var material))
            return material;

        material = _materials[name] = _model.CreateMaterial(name);
        if (paint.Finish == Finish.Baked)
        {
            material.InitializeUnlit();
            return material;
        }
        material.InitializePBRMetallicRoughness();
        // glTF takes a missing metallic factor as 1, which would turn plain paint to metal.
        material.FindChannel("MetallicRoughness")!.Value.SetFactor("MetallicFactor", 0);
        if (paint.Finish == Finish.Glow && material.FindChannel("Emissive") is { } emissive)
            emissive.Color = new Vector4(glow, 1);
        return material;
    }

    private void AddPrimitive(Mesh mesh, Material material, IEnumerable<Facet> facets)
    {
        // Corners merge only if both position and colour match. Insertion order is the vertex
        // order, so each stored value is its key's place in the buffer.
        var vertices = new OrderedDictionary<(Vector3 Position, uint Color), ushort>();
        var indices = new List<ushort>();
        foreach (var facet in facets)
        {
            foreach (var corner in facet.Corners)
            {
                var vertex = (corner * _scale, Pack(facet.Paint.Color));
                // An existing corner keeps its first index. Indices are 16 bits wide, so one
                // material of one part must stay under 65,536 distinct vertices.
                vertices.TryAdd(vertex, (ushort)vertices.Count);
                indices.Add(vertices[vertex]);
            }
        }

        var primitive = mesh.CreatePrimitive();
        primitive.Material = material;
        primitive.SetVertexAccessor("POSITION", Attribute(vertices.Keys.Select(v => v.Position), AttributeFormat.Float3));
        // The flag marks the bytes as normalised, so 255 is read as 1.
        primitive.SetVertexAccessor("COLOR_0",
            Attribute(vertices.Keys.Select(v => v.Color), new(DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true)));
        var order = _model.CreateAccessor();
        order.SetIndexData(View(indices, BufferMode.ELEMENT_ARRAY_BUFFER), 0, indices.Count, IndexEncodingType.UNSIGNED_SHORT);
        primitive.SetIndexAccessor(order);
    }

    private Accessor Attribute<T>(IEnumerable<T> source, AttributeFormat format) where T : struct
    {
        var values = source.ToList();
        var accessor = _model.CreateAccessor();
        accessor.SetVertexData(View(values, BufferMode.ARRAY_BUFFER), 0, values.Count, format);
        return accessor;
    }

    /// <summary>
    /// Copies the list's raw memory, so the layout of T must match the format given to the
    /// accessor: Vector3 as three floats, the packed uint as four bytes.
    /// </summary>
    private BufferView View<T>(List<T> values, BufferMode mode) where T : struct =>
        _model.UseBufferView(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(values)).ToArray(), target: mode);

    /// <summary>Every clip sets every joint, so that none keeps the pose in which another clip left it.</summary>
    private void AddClip(Clip clip)
    {
        var animation = _model.CreateAnimation(clip.Name);
        if (clip.IsLoop)
            animation.Extras = new JsonObject { ["loop"] = true };
        foreach (var (part, node) in _joints)
        {
            animation.CreateRotationChannel(node,
                Keys(clip, pose => Quaternion.Normalize(pose.LocalRotation(part.Joint!.Value))));
            // Only the rig takes Shift and Stretch, just as in Figure.Place.
            if (part.Joint != Joint.Rig)
                continue;
            // The channel replaces the node's translation, so the pivot is added again: pivot .07,
            // shift .22 and scale 2 give .58.
            animation.CreateTranslationChannel(node, Keys(clip, pose => (part.Pivot + Space.Vector(pose.Shift)) * _scale));
            animation.CreateScaleChannel(node, Keys(clip, pose => Space.Vector(pose.Stretch)));
        }
    }

    /// <summary>
    /// A value that never changes needs just the first and last key, which keep the clip's length.
    /// A clip needs two or more keys at distinct times, as ToDictionary throws on a repeated one.
    /// </summary>
    private static Dictionary<float, T> Keys<T>(Clip clip, Func<Pose, T> value)
    {
        bool isStill = clip.Keys.DistinctBy(key => value(key.Pose)).Count() == 1;
        return (isStill ? [clip.Keys[0], clip.Keys[^1]] : clip.Keys).ToDictionary(key => (float)key.Time, key => value(key.Pose));
    }

    /// <summary>
    /// Rounds first, because the cast alone would cut the fraction off. Red lies lowest and a full
    /// alpha highest, which gives R, G, B, A in little-endian memory.
    /// </summary>
    private static uint Pack(Vector3 color)
    {
        var bytes = Vector3.Round(Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | 0xFF000000;
    }
}
