using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>
/// Spares a software renderer the choice between a texture's halved copies, a sixth of each pixel's cost, for quads that are
/// drawn so large that it would take the whole texture anyway.
/// </summary>
internal sealed class TopLevelSampler
{
    /// <summary>From here on the next copy would be taken; a little less than that, as renderers only estimate it.</summary>
    private static readonly float MostTexelsPerPixel = 0.93f * MathF.Pow(2, 0.5f - GpuTexture.MipBias);

    private readonly Gpu _gpu;
    private readonly uint _sampler;
    private bool _isUsed;

    public TopLevelSampler(Gpu gpu)
    {
        _gpu = gpu;
        _sampler = gpu.Gl.GenSampler();
        gpu.Gl.SamplerParameter(_sampler, SamplerParameterI.MinFilter, (int)GLEnum.Linear);
        gpu.Gl.SamplerParameter(_sampler, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gpu.Gl.SamplerParameter(_sampler, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
    }

    /// <summary>Comes after the texture was bound.</summary>
    public void UseIfEnough(Texture? texture, ReadOnlySpan<UIVertex> quads, in Matrix4x4 viewProjection)
    {
        var isEnough = _gpu.IsSoftware && texture is { MipLevels: > 0, Repeats: false }
            && IsEnough(texture, quads, viewProjection);
        if (isEnough == _isUsed)
            return;
        _isUsed = isEnough;
        _gpu.Gl.BindSampler(0, isEnough ? _sampler : 0);
    }

    public void Release()
    {
        if (_isUsed)
            _gpu.Gl.BindSampler(0, 0);
        _isUsed = false;
    }

    private bool IsEnough(Texture texture, ReadOnlySpan<UIVertex> quads, in Matrix4x4 viewProjection)
    {
        var texels = _gpu.CopyOf(texture).Size / MostTexelsPerPixel;
        for (var i = 0; i < quads.Length; i += 4)
        {
            var (a, b, c) = (quads[i], quads[i + 1], quads[i + 2]);
            var (seenA, seenB, seenC) = (See(a, viewProjection), See(b, viewProjection), See(c, viewProjection));
            // Of a quad that leans away from the viewer, the far end is drawn smaller than the near one.
            if (seenA.Z != seenB.Z || seenB.Z != seenC.Z)
                return false;
            if (IsShrunk((a.UV - b.UV) * texels, seenA - seenB) || IsShrunk((b.UV - c.UV) * texels, seenB - seenC))
                return false;
        }
        return true;
    }

    /// <summary>The place in pixels, with the depth.</summary>
    private Vector3 See(in UIVertex vertex, in Matrix4x4 viewProjection)
    {
        var seen = Vector4.Transform(vertex.Position, viewProjection);
        return new Vector3(seen.AsVector2() / seen.W * _gpu.TargetSize / 2, seen.W);
    }

    /// <summary>A side without length belongs to a quad that is not to be seen, such as the empty middle of a frame.</summary>
    private static bool IsShrunk(Vector2 texels, Vector3 pixels) =>
        pixels.LengthSquared() is > 0.01f and var length && texels.LengthSquared() > length;
}
