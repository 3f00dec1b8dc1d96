/*
 * Holds a square depth texture with its framebuffer, and fits an orthographic view from the light
 * to it. Aim comes first: it sets the side, the view and the texel size. BeginDrawing then makes
 * the map the target, using that side. The texture has to stay bound to its unit, because Resize
 * writes to whatever is bound there.
 */
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>The depth of the shadow casters as the light sees them. It stays bound to a texture unit of its own.</summary>
internal sealed unsafe class ShadowMap
{
    /// <summary>The covered area grows in steps of this factor, so that edges do not crawl while figures move.</summary>
    private const float AreaStep = 1.2f;

    private readonly Gpu _gpu;
    private readonly TextureUnit _unit;
    private readonly uint _framebuffer;
    private int _side;

    public ShadowMap(Gpu gpu, TextureUnit unit)
    {
        _gpu = gpu;
        _unit = unit;
        var gl = gpu.Gl;
        var texture = gl.GenTexture();
        gl.ActiveTexture(unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToBorder);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToBorder);
        // Sampling then returns the result of a depth comparison instead of the depth itself.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        // Outside the map the border gives depth 1, the farthest there is, so the default
        // less-or-equal comparison finds no shadow there.
        var unshadowed = Vector4.One;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBorderColor, (float*)&unshadowed);
        Resize(1);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _framebuffer = gl.GenFramebuffer());
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        // There is no colour attachment, and a framebuffer that still named one to draw to or read
        // from would be incomplete.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    public View View { get; private set; }

    /// <summary>The width of a texel in world units.</summary>
    public float TexelSize { get; private set; }

    /// <summary>Spends the map on those parts of the casters whose shadows the camera can see.</summary>
    public void Aim(Quaternion light, Box casters, Camera camera)
    {
        Resize((int)Lighting.Current.ShadowResolution);
        var worldToLight = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(light));
        var inLight = casters.Transformed(worldToLight);
        var (seenMin, seenMax) = SeenBy(camera, casters.Min.Y, casters.Max.Y, worldToLight);
        // Only X and Y are cut down to what the camera sees. The depth range below spans all
        // casters, as one outside the picture may still throw a shadow into it.
        var min = Vector2.Max(inLight.Min.XY, seenMin);
        var max = Vector2.Min(inLight.Max.XY, seenMax);

        // Where casters and view do not overlap, the differences are negative. The lower bound
        // keeps the logarithm finite.
        var needed = Math.Max(Math.Max(max.X - min.X, max.Y - min.Y), 0.01f) * 1.01f;
        // Rounds up to a power of the step: 10 needs an exponent of 12.63, so 13, which gives
        // 10.70. Everything above 8.92 up to there shares that width.
        var width = MathF.Pow(AreaStep, MathF.Ceiling(MathF.Log(needed, AreaStep)));
        TexelSize = width / _side;
        // The centre moves only by whole texels, so shadow edges do not shimmer while the camera
        // glides. The eye stands one unit before the nearest caster, and the range ends one unit
        // behind the farthest.
        var eye = new Vector3(Vector2.Round((min + max) / 2 / TexelSize) * TexelSize, inLight.Min.Z - 1);
        View = View.Orthographic(Vector3.Transform(eye, light), light, new Vector2(width / 2), 0, inLight.Size.Z + 2);
    }

    public void BeginDrawing()
    {
        _gpu.DrawInto(_framebuffer, _side, _side);
        _gpu.Clear(null);
    }

    /// <summary>The light's view of what the camera sees between two heights.</summary>
    private static (Vector2 Min, Vector2 Max) SeenBy(Camera camera, float bottom, float top, in Matrix4x4 worldToLight)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var reach = Math.Min(Lighting.Current.ShadowDistance, camera.Far);
        for (var i = 0; i < 8; i++)
        {
            var ray = camera.ScreenPointToRay(new Vector2(i & 1, i >> 1 & 1) * camera.ScreenSize);
            var isFar = i >= 4;
            // The first four rays stop at the top height, the last four at the bottom. From a
            // height of 10 with a downward slope of 0.5, a top of 2 is met at 16 and a bottom of 0
            // at 20. A ray that does not descend counts from the camera to the full reach. The
            // clamp below catches heights behind the camera or too far off.
            var distance = ray.Direction.Y < 0 ? ((isFar ? bottom : top) - ray.Origin.Y) / ray.Direction.Y : isFar ? reach : 0;
            var point = Vector3.Transform(ray.PointAt(Math.Clamp(distance, 0, reach)), worldToLight);
            min = Vector2.Min(min, point.XY);
            max = Vector2.Max(max, point.XY);
        }
        return (min, max);
    }

    private void Resize(int side)
    {
        if (side == _side)
            return;
        _side = side;
        _gpu.Gl.ActiveTexture(_unit);
        _gpu.Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)side, (uint)side, 0,
            PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        _gpu.Gl.ActiveTexture(TextureUnit.Texture0);
    }
}
