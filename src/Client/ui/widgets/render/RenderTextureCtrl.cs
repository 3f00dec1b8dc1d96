namespace Arvenhold.Client.UI;

/// <summary>Joins a template's camera to a picture control, once. <see cref="CameraPicture"/> also follows the window.</summary>
public sealed class RenderTextureCtrl : Component
{
    public Camera CrystalCamera = null!;
    public RawImage TargetRenderTexture = null!;

    private RenderTexture? _renderTexture;

    internal static RenderTexture TextureFor(UIRect control) =>
        new(Math.Max((int)control.Width, 1), Math.Max((int)control.Height, 1));

    protected override void OnStart()
    {
        TargetRenderTexture.Texture = CrystalCamera.TargetTexture = _renderTexture = TextureFor(TargetRenderTexture.Rect);
        TargetRenderTexture.SceneObject.Active = true;
    }

    protected override void OnDestroyed() => _renderTexture?.Destroy();
}
