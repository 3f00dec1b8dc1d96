using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Arvenhold.Engine.Drawing;

/// <summary>The OpenGL context: keeps the card's copies of textures and meshes current, and counts what is drawn.</summary>
internal sealed class Gpu
{
    private const int PreloadBytesPerFrame = 4 << 20;
    private const int PreloadVerticesPerFrame = 4_000;
    private const int TrianglesPerFlush = 40_000;

    /// <summary>
    /// Up to here, sprites that are painted at twice their logical size are drawn from their halved copies, unless they are
    /// enlarged by more than a quarter.
    /// </summary>
    private const int SmallPictureHeight = 810;

    private readonly Queue<(Texture Texture, WarmMemory? Memory)> _preloads = new();
    private readonly Queue<(Mesh Mesh, Task<GpuMesh.Sorted> Sorting)> _meshPreloads = new();
    private readonly List<WeakReference<Texture>> _spared = [];

    public Gpu(GL gl)
    {
        Gl = gl;
        IsSoftware = Describe().IsSoftware;
        Memory = new RendererMemory(IsSoftware);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.DepthFunc(DepthFunction.Lequal);
        // All colours are premultiplied, so one function serves translucent and additive things (the latter have alpha 0).
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public GL Gl { get; }
    public bool IsSoftware { get; }
    public RendererMemory Memory { get; }
    public ConcurrentQueue<GpuResource> Garbage { get; } = new();
    public int LiveResources { get; set; }

    /// <summary>
    /// The window is so small that no one would see the finest detail of some pictures, which is left out then.
    /// </summary>
    public bool SparesDetail { get; private set; }

    public int DrawCalls { get; private set; }
    public int Triangles { get; private set; }

    /// <summary>The size in pixels of what is being drawn into.</summary>
    public Vector2 TargetSize { get; private set; }

    public GraphicsFigures Describe() => new()
    {
        Name = Gl.GetStringS(StringName.Renderer),
        Version = Gl.GetStringS(StringName.Version),
        ShaderLevel = Gl.GetInteger(GetPName.MajorVersion) * 10 + Gl.GetInteger(GetPName.MinorVersion),
        MaxTextureSize = Gl.GetInteger(GetPName.MaxTextureSize),
        MaxRenderTargets = Gl.GetInteger(GetPName.MaxDrawBuffers),
    };

    public bool HasPreloads => _preloads.Count + _meshPreloads.Count > 0;

    public void Preload(Texture texture) =>
        _preloads.Enqueue((texture, Memory.Find(GpuTexture.BytesOf(texture, SparesDetail))));

    public void Preload(Mesh mesh) =>
        _meshPreloads.Enqueue((mesh, SideThreads.Run(() => new GpuMesh.Sorted(mesh, sortsPieces: true))));

    /// <summary>Frees what was given up and uploads a little of what will be needed, so that no one frame bears it all.</summary>
    public void KeepHouse()
    {
        FreeGarbage();
        FitDetail();
        PreloadMeshes();

        var budget = PreloadBytesPerFrame;
        while (budget > 0 && _preloads.TryPeek(out var next) && next.Texture.IsDecoded && next.Memory is not { IsReady: false })
        {
            var (texture, memory) = next;
            if (texture == null || texture.DeviceCopy is GpuTexture { IsWhole: true })
            {
                _preloads.Dequeue();
                memory?.Free();
            }
            else if (texture.DeviceCopy is GpuTexture begun)
                budget -= begun.TakeRows(texture, budget);
            else if (Begin(texture, memory) > PreloadBytesPerFrame)
                return;
        }
    }

    public GpuTexture CopyOf(Texture texture)
    {
        var copy = (GpuTexture)(texture.DeviceCopy ??= MakeCopyOf(texture));
        copy.Refresh(texture);
        return copy;
    }

    /// <summary>
    /// Sends what was written into a texture since it was last drawn, such as new letters. In the middle of a picture a software
    /// renderer would first have to finish all that was drawn before.
    /// </summary>
    public void TakeChanges(Texture? texture)
    {
        if (texture?.DeviceCopy is GpuTexture { IsWhole: true } copy && texture.ChangedRows.Start < texture.ChangedRows.End)
            copy.Refresh(texture);
    }

    public GpuMesh CopyOf(Mesh mesh)
    {
        var copy = (GpuMesh)(mesh.DeviceCopy ??= new GpuMesh(this));
        copy.Refresh(mesh);
        return copy;
    }

    /// <summary>Binds a texture, or plain white for none, and tells the program which way up it is stored.</summary>
    public void Bind(Texture? texture, ShaderProgram program)
    {
        texture = texture.OrNull() ?? Texture.White;
        Gl.BindTexture(TextureTarget.Texture2D, CopyOf(texture).Handle);
        program.Set("uTopRowFirst", texture is RenderTexture ? 0f : 1f);
    }

    public void DrawInto(RenderTexture target, bool needsDepth)
    {
        var copy = CopyOf(target);
        if (needsDepth)
            copy.AddDepthBuffer(this);
        DrawInto(copy.Framebuffer, target.Width, target.Height);
    }

    public void DrawInto(uint framebuffer, int width, int height)
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        Gl.Viewport(0, 0, (uint)width, (uint)height);
        Gl.Disable(EnableCap.ScissorTest);
        TargetSize = new Vector2(width, height);
    }

    /// <summary>Clears the depth buffer, and the picture too when a colour is given.</summary>
    public void Clear(Color? color)
    {
        Gl.DepthMask(true);
        Gl.Disable(EnableCap.ScissorTest);
        if (color is { } c)
            Gl.ClearColor(c.R * c.A, c.G * c.A, c.B * c.A, c.A);
        Gl.Clear(ClearBufferMask.DepthBufferBit | (color == null ? 0 : ClearBufferMask.ColorBufferBit));
    }

    /// <summary>Limits drawing to a rectangle in the units of a screen of the given size, or lifts the limit.</summary>
    public void Clip(Rect? area, Vector2 screenSize)
    {
        Switch(EnableCap.ScissorTest, area != null);
        if (area is not { } clip)
            return;
        var min = Vector2.Round(Vector2.Clamp(clip.Min / screenSize, Vector2.Zero, Vector2.One) * TargetSize);
        var max = Vector2.Round(Vector2.Clamp(clip.Max / screenSize, Vector2.Zero, Vector2.One) * TargetSize);
        var size = Vector2.Max(max - min, Vector2.Zero);
        Gl.Scissor((int)min.X, (int)min.Y, (uint)size.X, (uint)size.Y);
    }

    public void SetState(bool blends, bool testsDepth, bool writesDepth, Culling culling)
    {
        Switch(EnableCap.Blend, blends);
        Switch(EnableCap.DepthTest, testsDepth);
        Switch(EnableCap.CullFace, culling != Culling.None);
        Gl.DepthMask(writesDepth);
        Gl.CullFace(culling == Culling.Front ? TriangleFace.Front : TriangleFace.Back);
    }

    /// <summary>
    /// A software renderer fills pixels on its other threads only once it is flushed. Flushed now and then, it does so while
    /// this thread works through the next vertices.
    /// </summary>
    public void LetRendererBegin()
    {
        if (IsSoftware)
            Gl.Flush();
    }

    public void Count(int triangles)
    {
        if (Triangles / TrianglesPerFlush != (Triangles + triangles) / TrianglesPerFlush)
            LetRendererBegin();
        DrawCalls++;
        Triangles += triangles;
    }

    public void ResetCounters()
    {
        DrawCalls = 0;
        Triangles = 0;
    }

    /// <summary>Describes a vertex of the bound buffer that is nothing but floats, attribute by attribute.</summary>
    public static unsafe void DescribeVertex(GL gl, params ReadOnlySpan<int> floatCounts)
    {
        int stride = 0, offset = 0;
        foreach (var count in floatCounts)
            stride += count * sizeof(float);
        for (var i = 0; i < floatCounts.Length; offset += floatCounts[i++] * sizeof(float))
        {
            gl.EnableVertexAttribArray((uint)i);
            gl.VertexAttribPointer((uint)i, floatCounts[i], VertexAttribPointerType.Float, false, (uint)stride, (void*)offset);
        }
    }

    private void FreeGarbage()
    {
        var before = LiveResources;
        for (; Garbage.TryDequeue(out var resource); LiveResources--)
            resource.Free();
        Memory.KeepHouse(before - LiveResources, isLoading: HasPreloads || Assets.IsLoading);
    }

    private void PreloadMeshes()
    {
        for (var budget = PreloadVerticesPerFrame; budget > 0 && _meshPreloads.TryPeek(out var next) && next.Sorting.IsCompleted;)
        {
            var (mesh, sorting) = _meshPreloads.Dequeue();
            if (mesh == null || mesh.DeviceCopy != null || !sorting.IsCompletedSuccessfully)
                continue;
            var copy = new GpuMesh(this);
            mesh.DeviceCopy = copy;
            copy.Take(sorting.Result, mesh);
            budget -= mesh.Vertices.Length;
        }
    }

    /// <returns>The bytes of the copy. For a large one, taking as much memory is work enough for a frame.</returns>
    private int Begin(Texture texture, WarmMemory? memory)
    {
        var copy = MakeCopyOf(texture, memory);
        texture.DeviceCopy = copy;
        return copy.Bytes;
    }

    private GpuTexture MakeCopyOf(Texture texture, WarmMemory? memory = null)
    {
        if (SparesDetail && texture.HasSpareDetail)
            _spared.Add(new WeakReference<Texture>(texture));
        memory?.Free();
        using var heap = Memory.MakeRoomFor(memory == null ? GpuTexture.BytesOf(texture, SparesDetail) : 0);
        return new GpuTexture(this, texture);
    }

    /// <summary>When the window has grown, what was left out is fetched. When it has shrunk, what is there may stay.</summary>
    private void FitDetail()
    {
        SparesDetail = Letterbox.Fit(Screen.Resolution).Height <= SmallPictureHeight;
        if (SparesDetail || _spared.Count == 0)
            return;
        foreach (var reference in _spared)
        {
            if (!reference.TryGetTarget(out var texture) || texture.IsDestroyed)
                continue;
            texture.DeviceCopy?.Dispose();
            texture.DeviceCopy = null;
            texture.LoadAhead();
        }
        _spared.Clear();
    }

    private void Switch(EnableCap capability, bool isOn)
    {
        if (isOn)
            Gl.Enable(capability);
        else
            Gl.Disable(capability);
    }
}
