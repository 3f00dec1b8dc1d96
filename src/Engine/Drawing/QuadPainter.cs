using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>Draws unlit quads: controls, text, particles, lines. Neighbours that look alike go out in one call.</summary>
internal sealed unsafe class QuadPainter
{
    private const int Capacity = 8192;

    private readonly Gpu _gpu;
    private readonly ShaderProgram _plain;
    private readonly ShaderProgram _gray;
    private readonly uint _vertexArray;
    private readonly uint _vertexBuffer;
    private readonly UIVertex[] _vertices = new UIVertex[Capacity * 4];
    private int _count;
    private Look _look;
    private Matrix4x4 _viewProjection;
    private Vector2 _screenSize;
    private bool _testsDepth;

    public QuadPainter(Gpu gpu)
    {
        _gpu = gpu;
        var gl = gpu.Gl;
        _plain = new ShaderProgram(gl, "quad.vert", "quad.frag");
        _gray = new ShaderProgram(gl, "quad.vert", "quad.frag", "GRAY");
        gl.BindVertexArray(_vertexArray = gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer = gl.GenBuffer());
        Gpu.DescribeVertex(gl, 3, 2, 4);

        int[] corners = [0, 1, 2, 0, 2, 3];
        var indices = Enumerable.Range(0, Capacity * 6).Select(i => (ushort)(i / 6 * 4 + corners[i % 6])).ToArray();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    /// <summary>Sets how the following quads are seen. Clip rectangles are in the units of <paramref name="screenSize"/>.</summary>
    public void LookThrough(in View view, Vector2 screenSize, bool testsDepth)
    {
        if (view.ViewProjection == _viewProjection && screenSize == _screenSize && testsDepth == _testsDepth) return;
        Flush();
        (_viewProjection, _screenSize, _testsDepth) = (view.ViewProjection, screenSize, testsDepth);
    }

    public void Add(ReadOnlySpan<UIVertex> quads, Texture? texture, in Surface surface, Rect? clip)
    {
        if (quads.IsEmpty) return;
        var look = new Look(texture, surface.Shader, surface.Tint, surface.Tiling, clip);
        if (look != _look) Flush();

        while (!quads.IsEmpty)
        {
            if (_count == _vertices.Length) Flush();
            var taken = Math.Min(quads.Length, _vertices.Length - _count);
            quads[..taken].CopyTo(_vertices.AsSpan(_count));
            quads = quads[taken..];
            (_count, _look) = (_count + taken, look);
        }
    }

    public void Flush()
    {
        if (_count == 0) return;
        var gl = _gpu.Gl;
        var program = (_look.Shader.IsGray ? _gray : _plain).Use();
        program.Set("uViewProjection", _viewProjection);
        program.Set("uTint", _look.Tint);
        program.Set("uTiling", _look.Tiling);
        program.Set("uCoverage", _look.Shader.Blending == Blending.Additive ? 0f : 1f);
        _gpu.Bind(_look.Texture, program);
        _gpu.Clip(_look.Clip, _screenSize);
        _gpu.SetState(blends: true, _testsDepth, writesDepth: false, Culling.None);

        gl.BindVertexArray(_vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        gl.BufferData<UIVertex>(BufferTargetARB.ArrayBuffer, _vertices.AsSpan(0, _count), BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Triangles, (uint)(_count / 4 * 6), DrawElementsType.UnsignedShort, null);
        _gpu.Count(_count / 2);
        (_count, _look) = (0, default);
    }

    private readonly record struct Look(Texture? Texture, Shader Shader, Vector4 Tint, Vector4 Tiling, Rect? Clip);
}
