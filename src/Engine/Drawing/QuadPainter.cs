/*
 * Gathers quads, four vertices each, in one fixed array and divides them into runs that share a
 * texture and a look. Add fills the array; Flush uploads it once, draws the runs in the order they
 * were added and empties both. LookThrough comes before the quads it is meant for, because it
 * flushes those still waiting under the old view. The last quads stay undrawn until Flush is
 * called.
 */
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>Draws unlit quads: controls, text, particles, lines. Neighbours that look alike go out in one call.</summary>
internal sealed unsafe class QuadPainter
{
    /// <summary>
    /// Counted in quads: 8192 of them have 32,768 vertices, so the highest index, 32,767, fits the
    /// 16-bit indices. Above 16,384 quads the indices would wrap.
    /// </summary>
    private const int Capacity = 8192;
    private const int NoiseUnit = 3;

    /// <summary>
    /// Up to 1,024 indices of known vertices a software renderer takes as they are, and knows rectangles among them. From more it
    /// picks the vertices one by one, and splits them in the middle of a quad.
    /// </summary>
    private const int MostQuadsInCall = 1024 / 6;

    private readonly Gpu _gpu;
    private readonly ShaderProgram _plain;
    private readonly ShaderProgram _gray;
    private readonly TopLevelSampler _topLevel;
    private readonly uint _vertexArray;
    private readonly uint _vertexBuffer;
    private readonly UIVertex[] _vertices = new UIVertex[Capacity * 4];
    private readonly List<Run> _runs = [];
    private ShaderProgram? _distortedPicture, _distortedText;
    /// <summary>
    /// Counts vertices, not quads; dividing it by four gives the number of the next quad.
    /// </summary>
    private int _count;
    private Matrix4x4 _viewProjection;
    private Vector2 _screenSize;
    private bool _testsDepth;

    public QuadPainter(Gpu gpu)
    {
        _gpu = gpu;
        var gl = gpu.Gl;
        _plain = new ShaderProgram(gl, "quad.vert", "quad.frag");
        _gray = new ShaderProgram(gl, "quad.vert", "quad.frag", "GRAY");
        _topLevel = new TopLevelSampler(gpu);
        gl.BindVertexArray(_vertexArray = gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer = gl.GenBuffer());
        Gpu.DescribeVertex(gl, 3, 2, 4);

        int[] corners = [0, 1, 2, 0, 2, 3];
        // Six indices make two triangles of four corners: quad 1 gets 4, 5, 6, 4, 6, 7.
        var indices = Enumerable.Range(0, Capacity * 6).Select(i => (ushort)(i / 6 * 4 + corners[i % 6])).ToArray();
        // The vertex array remembers this binding, so it must be bound here; Flush then binds no
        // index buffer itself.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    /// <summary>
    /// Sets how the following quads are seen. Clip rectangles are in the units of <paramref name="screenSize"/>.
    /// </summary>
    public void LookThrough(in View view, Vector2 screenSize, bool testsDepth)
    {
        if (view.ViewProjection == _viewProjection && screenSize == _screenSize && testsDepth == _testsDepth)
            return;
        // Must precede the assignments, as Flush draws with the old values in these fields.
        Flush();
        _viewProjection = view.ViewProjection;
        _screenSize = screenSize;
        _testsDepth = testsDepth;
    }

    public void Add(ReadOnlySpan<UIVertex> quads, Texture? texture, in Surface surface, Rect? clip)
    {
        // A distorting material is kept by reference and read only in Flush, so changing it before
        // then also changes quads already waiting.
        var look = new Look(surface.Shader, surface.Tint, surface.Tiling, clip, surface.Distorting);
        // Goes round again when the quads don't fit, filling the array and flushing it each time.
        // The length must be a multiple of four, or later runs would start inside a quad.
        while (!quads.IsEmpty)
        {
            if (_count == _vertices.Length)
                Flush();
            // Checked after the flush above, which clears the runs, so what remains of a split
            // batch starts a new one.
            if (_runs.Count == 0 || !ReferenceEquals(_runs[^1].Texture, texture) || _runs[^1].Look != look)
                _runs.Add(new Run(_count / 4, texture, look));

            var taken = Math.Min(quads.Length, _vertices.Length - _count);
            quads[..taken].CopyTo(_vertices.AsSpan(_count));
            quads = quads[taken..];
            _count += taken;
        }
    }

    /// <summary>Sends all waiting quads at once; a change of texture between them then costs no more than a call.</summary>
    public void Flush()
    {
        if (_count == 0)
            return;
        var gl = _gpu.Gl;
        gl.BindVertexArray(_vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertexBuffer);
        gl.BufferData<UIVertex>(BufferTargetARB.ArrayBuffer, _vertices.AsSpan(0, _count), BufferUsageARB.StreamDraw);
        _gpu.SetState(blends: true, _testsDepth, writesDepth: false, Culling.None);

        var program = _plain;
        for (var i = 0; i < _runs.Count; i++)
        {
            var (first, texture, look) = _runs[i];
            // A run ends where the next begins, and the last at the end of the array: with runs
            // starting at 0 and 10 and 60 vertices, they hold 10 and 5 quads.
            var count = (i + 1 < _runs.Count ? _runs[i + 1].FirstQuad : _count / 4) - first;
            // Two runs that differ only in texture keep the program, its uniforms and the clip
            // rectangle.
            if (i == 0 || look != _runs[i - 1].Look)
                program = Use(look);
            _gpu.Bind(texture, program);
            _topLevel.UseIfEnough(texture, _vertices.AsSpan(first * 4, count * 4), _viewProjection);
            Draw(first, count);
            _gpu.Count(count * 2);
        }
        _topLevel.Release();
        _gpu.Clip(null, _screenSize);
        _runs.Clear();
        _count = 0;
    }

    private void Draw(int first, int count)
    {
        // For a software renderer this is 170 quads, or 1,020 indices.
        var most = _gpu.IsSoftware ? MostQuadsInCall : Capacity;
        for (var end = first + count; first < end; first += most)
        {
            var taken = Math.Min(most, end - first);
            // The second call for 300 quads from 0 has first at 170 and takes 130: vertices 680 to
            // 1199, and 780 indices from number 1020. The null pointer plus an index is a byte
            // offset into the index buffer, not an address.
            _gpu.Gl.DrawRangeElements(PrimitiveType.Triangles, (uint)first * 4, (uint)(first + taken) * 4 - 1, (uint)taken * 6,
                DrawElementsType.UnsignedShort, (ushort*)null + first * 6);
        }
    }

    private ShaderProgram Use(in Look look)
    {
        var program = look.Distorting is { } material ? UseDistortion(material) : (look.Shader.IsGray ? _gray : _plain).Use();
        // Uniforms belong to a program, so they are set anew at each switch; the view may have
        // changed since this one was last used.
        program.Set("uViewProjection", _viewProjection);
        program.Set("uTint", look.Tint);
        program.Set("uTiling", look.Tiling);
        program.Set("uCoverage", look.Shader.Blending == Blending.Additive ? 0f : 1f);
        _gpu.Clip(look.Clip, _screenSize);
        return program;
    }

    /// <summary>Its programs are linked at first use: most runs of the game never need them.</summary>
    private ShaderProgram UseDistortion(Material material)
    {
        var program = material.HasKeyword(Distortion.TextKeyword)
            ? (_distortedText ??= new ShaderProgram(_gpu.Gl, "quad.vert", "quad.frag", "DISTORTED_TEXT")).Use()
            : (_distortedPicture ??= new ShaderProgram(_gpu.Gl, "quad.vert", "quad.frag", "DISTORTED_PICTURE")).Use();
        var noise = material.GetTexture(Distortion.Noise);
        _gpu.Gl.ActiveTexture(TextureUnit.Texture0 + NoiseUnit);
        _gpu.Bind(noise, program);
        // Back to the first unit, or Flush would bind the run's own texture in place of the noise.
        _gpu.Gl.ActiveTexture(TextureUnit.Texture0);
        program.Set("uNoise", NoiseUnit);
        program.Set("uNoiseShift", Distortion.NoiseShiftOf(material));
        // Without a noise texture the strength is 0, whatever the material says.
        program.Set("uStrength", noise == null ? 0 : material.GetFloat(Distortion.Strength));
        program.Set("uArea", material.Properties.GetVector(Distortion.Area) ?? new Vector4(0, 0, 1, 1));
        return program;
    }

    /// <summary>
    /// Compared by value to decide where a run ends, so whatever Use sets for each run must be part
    /// of it.
    /// </summary>
    private readonly record struct Look(Shader Shader, Vector4 Tint, Vector4 Tiling, Rect? Clip, Material? Distorting);

    private readonly record struct Run(int FirstQuad, Texture? Texture, Look Look);
}
