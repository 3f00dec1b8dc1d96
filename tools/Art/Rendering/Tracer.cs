/*
 * Answers ray queries against a fixed set of facets. The constructor copies them into triangles,
 * and Build sorts these in place into a binary tree whose nodes lie in one array; after that the
 * queries only read. Nearest and IsOpen both use Walk, which skips boxes that the ray misses or
 * enters beyond its reach. Nearest lets the reach shrink with each hit, while IsOpen stops at the
 * first.
 */
using System.Runtime.CompilerServices;
using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Rendering;

/// <summary>Finds what rays hit, through a tree of boxes around the facets.</summary>
internal sealed class Tracer
{
    private const int LeafSize = 4, Bins = 12;

    private readonly Triangle[] _triangles;
    /// <summary>
    /// Splits leave at least one triangle on both sides, so n triangles need at most 2n - 1 nodes.
    /// </summary>
    private readonly Node[] _nodes;
    private int _nodeCount = 1;

    public Tracer(IReadOnlyList<Facet> facets)
    {
        // The facet's own number is stored because Build reorders the triangles.
        _triangles = [.. facets.Select((f, i) => new Triangle(f.A, f.B - f.A, f.C - f.A, i, f.Paint.Finish == Finish.Glow))];
        _nodes = new Node[_triangles.Length * 2 + 1];
        Build(0, 0, _triangles.Length);
    }

    /// <summary>The number of the nearest facet, or -1.</summary>
    public int Nearest(Vector3 from, Vector3 direction, out float distance)
    {
        distance = float.MaxValue;
        return Walk(from, direction, ref distance, isShadow: false);
    }

    /// <summary>Whether light gets through; what glows casts no shadow.</summary>
    public bool IsOpen(Vector3 from, Vector3 direction, float reach) => Walk(from, direction, ref reach, isShadow: true) < 0;

    private int Walk(Vector3 from, Vector3 direction, ref float reach, bool isShadow)
    {
        // The tiny addend keeps a zero component from giving an infinite inverse, which times a
        // zero offset in Entry would be NaN.
        var inverse = Vector3.One / (direction + new Vector3(1e-12f));
        Span<int> stack = stackalloc int[64];
        int depth = 0, found = -1;
        stack[depth++] = 0;
        while (depth > 0)
        {
            ref var node = ref _nodes[stack[--depth]];
            for (int i = node.First; i < node.First + node.Count; i++)
            {
                ref var triangle = ref _triangles[i];
                if ((isShadow && triangle.Glows) || !triangle.Meets(from, direction, ref reach))
                    continue;
                found = triangle.Facet;
                if (isShadow)
                    return found;
            }
            if (node.Count > 0)
                continue;

            int near = node.First, far = near + 1;
            float toNear = _nodes[near].Box.Entry(from, inverse), toFar = _nodes[far].Box.Entry(from, inverse);
            if (toFar < toNear)
                (near, far, toNear, toFar) = (far, near, toFar, toNear);
            // The nearer child is pushed last and so visited first; a hit there shortens the reach
            // and rules out more of the farther one. A missed box enters at float.MaxValue, which
            // is never below the reach.
            if (toFar < reach)
                stack[depth++] = far;
            if (toNear < reach)
                stack[depth++] = near;
        }
        return found;
    }

    private void Build(int index, int first, int count)
    {
        var triangles = _triangles.AsSpan(first, count);
        Bounds box = Bounds.Empty, centres = Bounds.Empty;
        foreach (var triangle in triangles)
        {
            box = box.With(triangle.Box);
            centres = centres.With(new Bounds(triangle.Centre, triangle.Centre));
        }
        if (count <= LeafSize)
        {
            _nodes[index] = new Node(box, first, count);
            return;
        }

        // Both children's slots are claimed before either is built, since Walk expects the second
        // right after the first.
        int split = Split(triangles, centres), children = _nodeCount;
        _nodeCount += 2;
        _nodes[index] = new Node(box, children, 0);
        Build(children, first, split);
        Build(children + 1, first + split, count - split);
    }

    /// <summary>Sorts along the longest side and says where a cut leaves the least surface for rays to hit.</summary>
    private static int Split(Span<Triangle> triangles, Bounds centres)
    {
        var size = centres.High - centres.Low;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        triangles.Sort((a, b) => a.Centre[axis].CompareTo(b.Centre[axis]));

        // costs[i] prices a cut with i triangles on the left, as each side's area times its count.
        // One pass fills in both sides: of 10 triangles, i = 3 adds the first three to costs[3]
        // and the last three to costs[7].
        var costs = new float[triangles.Length];
        Bounds before = Bounds.Empty, after = Bounds.Empty;
        for (int i = 1; i < triangles.Length; i++)
        {
            before = before.With(triangles[i - 1].Box);
            after = after.With(triangles[^i].Box);
            costs[i] += before.Area * i;
            costs[^i] += after.Area * i;
        }
        // Leaves about a twelfth of the triangles, and at least one, on either side, so that the
        // recursion shrinks: 100 triangles allow cuts from 8 to 92.
        int margin = Math.Max(1, triangles.Length / Bins);
        return Enumerable.Range(margin, triangles.Length - 2 * margin + 1).MinBy(i => costs[i]);
    }

    private readonly record struct Node(Bounds Box, int First, int Count);

    private readonly record struct Bounds(Vector3 Low, Vector3 High)
    {
        public static Bounds Empty => new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

        public float Area => High - Low is var size ? size.X * size.Y + size.Y * size.Z + size.Z * size.X : 0;

        public Bounds With(Bounds other) => new(Vector3.MinNative(Low, other.Low), Vector3.MaxNative(High, other.High));

        /// <summary>
        /// Gives the distance at which a ray enters the box, 0 if it starts inside and
        /// float.MaxValue if it misses. The slack in the comparison keeps rounding from losing flat
        /// boxes.
        /// </summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Entry(Vector3 from, Vector3 inverse)
        {
            Vector3 a = (Low - from) * inverse, b = (High - from) * inverse;
            Vector3 near = Vector3.MinNative(a, b), far = Vector3.MaxNative(a, b);
            float enter = float.MaxNative(float.MaxNative(near.X, near.Y), float.MaxNative(near.Z, 0));
            return enter <= float.MinNative(float.MinNative(far.X, far.Y), far.Z) * 1.00001f ? enter : float.MaxValue;
        }
    }

    private readonly record struct Triangle(Vector3 Corner, Vector3 Side1, Vector3 Side2, int Facet, bool Glows)
    {
        public Vector3 Centre => Corner + (Side1 + Side2) / 3;

        public Bounds Box => new(Corner + Vector3.MinNative(Vector3.Zero, Vector3.MinNative(Side1, Side2)),
            Corner + Vector3.MaxNative(Vector3.Zero, Vector3.MaxNative(Side1, Side2)));

        /// <summary>
        /// Solves for the hit as Corner + u * Side1 + v * Side2, from either face of the triangle,
        /// and shortens the reach only on a hit. A ray exactly parallel to the triangle makes u
        /// infinite or NaN, which the negated pattern rejects. The small tolerance closes cracks
        /// between neighbours.
        /// </summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool Meets(Vector3 from, Vector3 direction, ref float reach)
        {
            Vector3 p = Vector3.Cross(direction, Side2), offset = from - Corner;
            float scale = 1 / Vector3.Dot(Side1, p), u = Vector3.Dot(offset, p) * scale;
            if (u is not (>= -1e-5f and <= 1.00001f))
                return false;
            var q = Vector3.Cross(offset, Side1);
            float v = Vector3.Dot(direction, q) * scale, distance = Vector3.Dot(Side2, q) * scale;
            if (v < -1e-5f || u + v > 1.00001f || distance <= 0 || distance >= reach)
                return false;
            reach = distance;
            return true;
        }
    }
}
