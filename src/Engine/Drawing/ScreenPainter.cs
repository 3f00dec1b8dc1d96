/*
 * Fills a render target by drawing a single triangle without vertex data. The four programs come
 * from the same two shader files and differ only in their define. Blit and PaintSky choose a
 * program and fill in its values, then Cover sets the state and draws. Blit binds its own target,
 * while PaintSky paints into the one that is current.
 */
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>Covers a whole target: with a texture, with a pass of the blur, or with the sky.</summary>
internal sealed class ScreenPainter(Gpu gpu)
{
    private readonly ShaderProgram _copy = new(gpu.Gl, "screen.vert", "screen.frag");
    private readonly ShaderProgram _reduce = new(gpu.Gl, "screen.vert", "screen.frag", "REDUCE");
    private readonly ShaderProgram _blur = new(gpu.Gl, "screen.vert", "screen.frag", "BLUR");
    private readonly ShaderProgram _sky = new(gpu.Gl, "screen.vert", "screen.frag", "SKY");
    /// <summary>
    /// A core profile context does not draw without a bound vertex array, even where no attributes
    /// are read.
    /// </summary>
    private readonly uint _noVertices = gpu.Gl.GenVertexArray();

    public void Blit(Texture source, RenderTexture target, Material? material = null, int pass = 0)
    {
        gpu.DrawInto(target, needsDepth: false);
        var program = material is { Shader.IsBlur: true } ? UseBlur(source, material, pass) : UseCopy(material);
        gpu.Bind(source, program);
        Cover();
    }

    /// <summary>
    /// The rays of an orthographic view are parallel, so right and up become zero and only the
    /// forward direction counts.
    /// </summary>
    public void PaintSky(in View view, Vector2 halfExtent)
    {
        MeshPainter.SetAmbient(_sky.Use());
        _sky.Set("uForward", view.Forward);
        _sky.Set("uRight", view.IsOrthographic ? Vector3.Zero : view.Right * halfExtent.X);
        _sky.Set("uUp", view.IsOrthographic ? Vector3.Zero : view.Up * halfExtent.Y);
        Cover();
    }

    /// <summary>
    /// A program keeps its values between draws, so both are set each time. Otherwise the last
    /// material's tint or gray would carry over to a blit without a material.
    /// </summary>
    private ShaderProgram UseCopy(Material? material)
    {
        _copy.Use().Set("uTint", (material?.Color ?? Color.White).ToVector());
        _copy.Set("uGray", material is { Shader.IsGray: true } ? 1f : 0f);
        return _copy;
    }

    /// <summary>
    /// Pass 0 reduces, pass 1 blurs vertically and any other pass horizontally. Dividing by the
    /// source's size turns texels into texture coordinates: with a spread of 2 and a source of 256
    /// x 128, pass 1 steps by (0, 0.015625) and pass 2 by (0.0078125, 0).
    /// </summary>
    private ShaderProgram UseBlur(Texture source, Material material, int pass)
    {
        var spread = material.GetVector("_Parameter").X;
        var program = pass == 0 ? _reduce : _blur;
        var texels = pass switch
        {
            0 => Vector2.One,
            1 => new Vector2(0, spread),
            _ => new Vector2(spread, 0),
        };
        program.Use().Set("uStep", texels / source.Size);
        return program;
    }

    private void Cover()
    {
        gpu.SetState(blends: false, testsDepth: false, writesDepth: false, Culling.None);
        gpu.Gl.BindVertexArray(_noVertices);
        gpu.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gpu.Count(1);
    }
}
