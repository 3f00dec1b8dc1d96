namespace Arvenhold.Engine;

/// <summary>A texture that cameras and <see cref="Graphics.Blit"/> draw into. It lives on the graphics card alone.</summary>
public sealed class RenderTexture : Texture
{
    private const int MostSpares = 8;
    private static readonly List<RenderTexture> Spares = [];

    static RenderTexture() => World.Ended += () =>
    {
        FreeSpares();
        LiveCount = 0;
    };

    public RenderTexture(int width, int height) : base(width, height) => LiveCount++;

    /// <summary>How many were made and not destroyed; a number that keeps growing is a leak.</summary>
    public static int LiveCount { get; private set; }

    /// <summary>Lends a texture with undefined content; hand it back with <see cref="ReleaseTemporary"/>.</summary>
    public static RenderTexture GetTemporary(int width, int height)
    {
        for (var i = Spares.Count - 1; i >= 0; i--)
        {
            var spare = Spares[i];
            if (spare == null || spare.Width != width || spare.Height != height)
                continue;
            Spares.RemoveAt(i);
            return spare;
        }
        return new RenderTexture(width, height);
    }

    public static void ReleaseTemporary(RenderTexture texture)
    {
        if (Spares.Contains(texture))
            return;
        Spares.Add(texture);
        if (Spares.Count <= MostSpares)
            return;
        Spares[0].Destroy();
        Spares.RemoveAt(0);
    }

    /// <summary>Frees those that nobody has borrowed.</summary>
    internal static void FreeSpares()
    {
        Spares.ForEach(spare => spare.Destroy());
        Spares.Clear();
    }

    /// <summary>Frees the memory on the graphics card. The texture stays usable and is transparent again.</summary>
    public void Release()
    {
        DeviceCopy?.Dispose();
        DeviceCopy = null;
        IsOpaque = false;
    }

    /// <summary>Reads the picture back, which stalls the graphics card. Without one the picture is plain.</summary>
    public override byte[] GetPixels() => Graphics.Device?.Read(this) ?? base.GetPixels();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        LiveCount--;
    }
}
