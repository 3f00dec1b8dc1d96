using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>Draws batches of meshes: lit and outlined for a camera, or as depth alone for the shadow map.</summary>
internal sealed class MeshPainter
{
    private const int ShadowUnit = 2;
    private const float SmallestOutlinedPixels = 20;

    /// <summary>Without a light of the scene's own, a warm one shines over the viewer's left shoulder.</summary>
    private static readonly Vector3 TowardsLantern = Vector3.Normalize(new Vector3(-0.45f, 0.65f, -0.6f));
    private static readonly Color LanternLight = new(0.7f, 0.65f, 0.56f, 1);

    private readonly Gpu _gpu;
    private readonly ShaderProgram _lit;
    private readonly ShaderProgram _cutout;
    private readonly Fast _clear;
    private readonly Fast _shadowed;
    private readonly Fast _inFog;
    private readonly ShaderProgram _outline;
    private readonly ShaderProgram _depth;
    private readonly uint _instanceBuffer;
    private Matrix4x4 _viewProjection;

    /// <summary>Those for the present weather; null in fog.</summary>
    private Fast? _fast;

    public MeshPainter(Gpu gpu)
    {
        _gpu = gpu;
        var gl = gpu.Gl;
        _lit = Link();
        _cutout = Link("CUTOUT");
        _outline = Link("OUTLINE");
        _depth = Link("SHADOW");
        _clear = new Fast(Link("PLAIN"), Link("PLAIN", "FLAT"), Link("BAKED"));
        _shadowed = new Fast(Link("PLAIN", "SHADOWED"), Link("PLAIN", "FLAT", "SHADOWED"), Link("BAKED", "SHADOWED"));
        _inFog = new Fast(_lit, _lit, Link("BAKED_IN_FOG"));
        gl.PolygonOffset(factor: 4, units: 8);
        _instanceBuffer = gl.GenBuffer();
        Shadows = new ShadowMap(gpu, TextureUnit.Texture0 + ShadowUnit);
    }

    public ShadowMap Shadows { get; }

    public static void SetAmbient(ShaderProgram program)
    {
        var lighting = Lighting.Current;
        program.Set("uSky", lighting.Sky, lighting.AmbientIntensity);
        program.Set("uEquator", lighting.Equator, lighting.AmbientIntensity);
        program.Set("uGround", lighting.Ground, lighting.AmbientIntensity);
    }

    /// <summary>Sets the view and the light for the following batches.</summary>
    public void LookThrough(in View view, Light? light, bool hasShadows, bool hasFog)
    {
        _viewProjection = view.ViewProjection;
        _fast = hasFog ? null : hasShadows ? _shadowed : _clear;
        var (plain, flat, baked) = _fast ?? _inFog;
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[_lit, plain, flat, _cutout, _outline, baked])
        {
            SetAmbient(program.Use());
            program.Set("uViewProjection", view.ViewProjection);
            program.Set("uTargetSize", _gpu.TargetSize);
            program.Set("uEye", view.IsOrthographic ? new Vector4(-view.Forward, 0) : new Vector4(view.Position, 1));
            program.Set("uLight", light?.Color ?? LanternLight, light?.Intensity ?? 1);
            program.Set("uTowardsLight", light == null
                ? Vector3.Transform(TowardsLantern, view.Rotation)
                : Vector3.Transform(-Vector3.UnitZ, light.Transform.Rotation));
            program.Set("uWorldToShadow", Shadows.View.ViewProjection);
            program.Set("uShadowTexel", hasShadows ? Shadows.TexelSize : 0);
            program.Set("uFogColor", Lighting.Current.FogColor, 1);
            program.Set("uFogDensity", hasFog ? Lighting.Current.FogDensity : 0);
        }
    }

    /// <summary>Draws the batch in its order and empties it.</summary>
    public void Paint(MeshBatch batch)
    {
        if (batch.Count == 0)
            return;
        Upload(batch);
        PaintGhostDepth(batch);
        for (int first = 0, count; first < batch.Count; first += count)
        {
            var look = batch.Looks[first];
            var isSolid = look.Blending is Blending.Opaque or Blending.Cutout;
            var program = ProgramFor(look).Use();
            program.Set("uBlending", (int)look.Blending);
            program.Set("uGray", look.IsGray ? 1f : 0f);
            _gpu.Bind(look.Texture, program);
            _gpu.SetState(blends: !isSolid, testsDepth: true, writesDepth: isSolid, look.Culling);
            Draw(program, look, first, count = RunLength(batch.Looks[first..]));
        }
        PaintOutlines(batch);
        batch.Clear();
    }

    /// <summary>Draws the batch into the shadow map, which must have been aimed, and empties it.</summary>
    public void PaintShadows(MeshBatch batch)
    {
        Upload(batch);
        Shadows.BeginDrawing();
        _depth.Use().Set("uViewProjection", Shadows.View.ViewProjection);
        _gpu.SetState(blends: false, testsDepth: true, writesDepth: true, Culling.None);
        for (int first = 0, count; first < batch.Count; first += count)
            Draw(_depth, batch.Looks[first], first, count = RunLength(batch.Looks[first..]));
        batch.Clear();
    }

    /// <summary>After all the meshes, since every change of program is dear to a software renderer.</summary>
    private void PaintOutlines(MeshBatch batch)
    {
        // Pushed back a little, or the back of a thin cloth would cover its front.
        _gpu.Gl.Enable(EnableCap.PolygonOffsetFill);
        _gpu.SetState(blends: false, testsDepth: true, writesDepth: true, Culling.Front);
        _outline.Use();
        for (int first = 0, count; first < batch.Count; first += count)
        {
            count = RunLength(batch.Looks[first..]);
            if (!batch.Looks[first].HasOutline)
                continue;
            var smallestPiece = SmallestOutlinedPixels / LargestScale(batch.Instances.Slice(first, count));
            Draw(_outline, batch.Looks[first], first, count, smallestPiece);
        }
        _gpu.Gl.Disable(EnableCap.PolygonOffsetFill);
    }

    private static int RunLength(ReadOnlySpan<MeshLook> looks)
    {
        var length = 1;
        while (length < looks.Length && looks[length] == looks[0])
            length++;
        return length;
    }

    private ShaderProgram ProgramFor(in MeshLook look) => look switch
    {
        { IsBaked: true } => (_fast ?? _inFog).Baked,
        { Blending: Blending.Cutout } => _cutout,
        { Blending: Blending.Opaque, Texture: null, IsGray: false } when _fast != null =>
            look.Mesh.IsFlat(look.SubMesh) ? _fast.Flat : _fast.Plain,
        _ => _lit,
    };

    /// <summary>A translucent figure shows its outer faces only, not every limb that lies inside or behind another.</summary>
    private void PaintGhostDepth(MeshBatch batch)
    {
        for (var i = 0; i < batch.Count; i++)
        {
            if (!batch.Looks[i].IsGhost)
                continue;
            _depth.Use().Set("uViewProjection", _viewProjection);
            _gpu.SetState(blends: true, testsDepth: true, writesDepth: true, batch.Looks[i].Culling);
            Draw(_depth, batch.Looks[i], i, 1);
        }
    }

    private ShaderProgram Link(params string[] defines)
    {
        var program = new ShaderProgram(_gpu.Gl, "mesh.vert", "mesh.frag", defines).Use();
        program.Set("uShadowMap", ShadowUnit);
        return program;
    }

    private void Upload(MeshBatch batch)
    {
        _gpu.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instanceBuffer);
        _gpu.Gl.BufferData(BufferTargetARB.ArrayBuffer, batch.Instances, BufferUsageARB.StreamDraw);
    }

    private void Draw(ShaderProgram program, in MeshLook look, int first, int count, float smallestPiece = 0)
    {
        look.Mesh.Bind(_instanceBuffer, first);
        _gpu.Gl.FrontFace(look.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        _gpu.Count(program == _outline || program == _depth ? look.Mesh.DrawWelded(look.SubMesh, count, smallestPiece)
            : program == _fast?.Flat ? look.Mesh.DrawFlat(look.SubMesh, count)
            : look.Mesh.Draw(look.SubMesh, count));
    }

    /// <summary>
    /// The programs that light untextured meshes at their corners and leave out what the weather does not bring: a software
    /// renderer pays for shadows and fog even when they come to nothing.
    /// </summary>
    private sealed record Fast(ShaderProgram Plain, ShaderProgram Flat, ShaderProgram Baked);

    /// <summary>How many pixels a unit of the mesh covers in the instance that is seen largest.</summary>
    private float LargestScale(ReadOnlySpan<MeshInstance> instances)
    {
        var (m, largest) = (_viewProjection, 0f);
        foreach (ref readonly var each in instances)
        {
            var depth = each.WorldX.W * m.M14 + each.WorldY.W * m.M24 + each.WorldZ.W * m.M34 + m.M44;
            var scales = each.WorldX * each.WorldX + each.WorldY * each.WorldY + each.WorldZ * each.WorldZ;
            largest = Math.Max(largest, MathF.Sqrt(Math.Max(scales.X, Math.Max(scales.Y, scales.Z))) / Math.Max(depth, 1e-3f));
        }
        return largest * new Vector3(m.M12, m.M22, m.M32).Length() * _gpu.TargetSize.Y / 2;
    }
}
