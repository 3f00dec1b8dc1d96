namespace Arvenhold.Engine;

/// <summary>What the rest of the engine asks of the graphics card. There is none without a window.</summary>
internal interface IGraphicsDevice
{
    /// <summary>This frame's picture, drawn first if it was skipped.</summary>
    RenderTexture Picture { get; }

    /// <summary>Announces a texture that is being decoded, so that it can be uploaded in a quiet frame before its use.</summary>
    void Preload(Texture texture);

    /// <summary>See <see cref="Graphics.IsLoadingAhead"/>.</summary>
    bool IsLoadingAhead { get; }

    /// <summary>See <see cref="Graphics.Rehearse"/>.</summary>
    void Rehearse();

    /// <summary>Announces a mesh that was loaded, for the same reason.</summary>
    void Preload(Mesh mesh);

    void Blit(Texture source, RenderTexture target, Material? material, int pass);

    byte[] Read(RenderTexture texture);
}

/// <summary>Drawing that needs no scene object. Without a window all of it is accepted and nothing is drawn.</summary>
public static class Graphics
{
    static Graphics() => World.Ended += () =>
    {
        Device = null;
        DrawCalls = Triangles = 0;
    };

    /// <summary>Draw calls of the last frame that was drawn.</summary>
    public static int DrawCalls { get; internal set; }

    /// <summary>Triangles of the last frame that was drawn.</summary>
    public static int Triangles { get; internal set; }

    /// <summary>
    /// Assets are still being read or on their way to the graphics card, or a rehearsal is due; never without a window.
    /// </summary>
    public static bool IsLoadingAhead => Device is { } device && (device.IsLoadingAhead || Assets.IsLoading);

    internal static IGraphicsDevice? Device { get; set; }

    /// <summary>
    /// Replaces the target's picture by the source's, stretched, through one pass of a material. The passes of "FastBlur"
    /// are 0 (reduce), 1 (blur vertically) and 2 (blur horizontally).
    /// </summary>
    public static void Blit(Texture source, RenderTexture target, Material? material = null, int pass = 0) =>
        Device?.Blit(source, target, material, pass);

    /// <summary>
    /// Draws once, in the next frames, what a loading screen still hides. The first picture of a scene takes several times as
    /// long as any other, because the driver compiles its shaders only then.
    /// </summary>
    public static void Rehearse() => Device?.Rehearse();

    /// <summary>Has every camera that sees the layer draw the mesh in this frame.</summary>
    public static void DrawMesh(Mesh mesh, Matrix4x4 localToWorld, Material material, int layer = 0, int subMesh = 0) =>
        Stage.Current.AddLooseMesh(new LooseMesh(mesh, subMesh, localToWorld, material, layer));
}
