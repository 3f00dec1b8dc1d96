/*
 * Collects render textures in a component on the object that uses them, one component per object,
 * and releases and destroys them when that object is destroyed or ReleaseAll is called.
 */
namespace Arvenhold.Client.Res;

/// <summary>Frees render textures together with the object that used them.</summary>
public sealed class ZrRenderTextureDepositor : Component
{
    private readonly List<RenderTexture> _renderTextures = [];

    public static void Deposit(Component holder, RenderTexture texture) => Deposit(holder.SceneObject, texture);

    public static void Deposit(SceneObject holder, RenderTexture texture) =>
        holder.GetOrAdd<ZrRenderTextureDepositor>().Deposit(texture);

    public void Deposit(RenderTexture texture) => _renderTextures.Add(texture);

    public void ReleaseAll()
    {
        foreach (var texture in _renderTextures.Where(texture => texture != null))
        {
            texture.Release();
            texture.Destroy();
        }
        // Emptying the list makes a second ReleaseAll, such as the one on destruction, do nothing,
        // and lets new textures be deposited afterwards.
        _renderTextures.Clear();
    }

    protected override void OnDestroyed() => ReleaseAll();
}
