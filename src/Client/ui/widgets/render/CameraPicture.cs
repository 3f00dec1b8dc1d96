namespace Arvenhold.Client.UI;

/// <summary>Shows what a camera sees in a picture control, as sharp as the window allows.</summary>
public sealed class CameraPicture : UIComponent
{
    public RawImage Picture = null!;
    public Camera Camera = null!;

    private RenderTexture? _texture;

    protected override void OnEnabled() => FitTexture();

    protected override void OnLateUpdate() => FitTexture();

    protected override void OnDestroyed() => _texture?.Destroy();

    private void FitTexture()
    {
        var pixels = Vector2.Max(Vector2.Round(Rect.Size * Screen.PixelScale), Vector2.One);
        if (_texture?.Size == pixels)
            return;
        _texture?.Destroy();
        Picture.Texture = Camera.TargetTexture = _texture = new RenderTexture((int)pixels.X, (int)pixels.Y);
    }
}
