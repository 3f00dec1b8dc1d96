namespace Arvenhold.Client.UI;

/// <summary>
/// Plays a sheet of frames, from its top left, on the picture or renderer beside it. The clock picks the frame.
/// For scripts only.
/// </summary>
public class uvzouge_fromjs : Component
{
    public int uvAnimationTileX = 24, uvAnimationTileY = 1;
    public float framesPerSecond = 7;

    /// <summary>The sheet is a raw image's, not a renderer's.</summary>
    public bool isUI;

    protected int FrameCount => Math.Max(1, uvAnimationTileX * uvAnimationTileY);

    /// <summary>A copy: the material that the control came with may be everybody's.</summary>
    private Material? OwnMaterial => field ??= !isUI ? SceneObject.Get<Renderer>()?.Material
        : SceneObject.Get<RawImage>() is { } image
        ? image.Material = new Material(image.Material ?? Material.Shared("UI/Default"))
        : null;

    protected override void OnStart() => Frame();

    protected override void OnUpdate() => Frame();

    private void Frame()
    {
        var (row, column) = Math.DivRem((int)(Clock.Time * framesPerSecond) % FrameCount, Math.Max(1, uvAnimationTileX));
        var size = Vector2.One / new Vector2(uvAnimationTileX, uvAnimationTileY);
        OwnMaterial?.TextureOffset = new Vector2(column * size.X, 1 - size.Y - row * size.Y);
        OwnMaterial?.TextureScale = size;
    }
}
