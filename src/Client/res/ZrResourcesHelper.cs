/*
 * Builds full asset paths from the short names screens use, loads through ZrResources and hands
 * back a plain texture or sprite. Each kind can be loaded at once, asynchronously or in batches.
 * Invalid paths are answered with null without a load, and failed loads are logged and also give
 * null. Sprites are stored inside a container asset, so SpriteIn unpacks them before the caller
 * sees them.
 */
using ZrResourcesInternal;

namespace Arvenhold.Client.Res;

/// <summary>Templates, textures by their short path and sprites by atlas and name, as screens ask for them.</summary>
public static partial class ZrResourcesHelper
{
    private const string TextureFolder = "BuildOut/Textures/";

    public delegate void OnFinishLoadTexture(Texture? texture);

    public delegate void OnFinishLoadSprite(Sprite? sprite);

    /// <summary>A new copy of the template at top level, or null. The front's failure logging is off afterwards.</summary>
    public static SceneObject? LoadAndInstantiate(string? path, bool pooled, bool logFail = true)
    {
        // The switch belongs to the shared loader, so it is set right before this one load.
        ZrResources.logLoadingFail = logFail;
        var template = ZrResources.Load<Template>(path);
        ZrResources.logLoadingFail = false;
        if (template == null)
            return null;
        return pooled ? ObjectPoolManager.CreatePooled(template) : template.Instantiate();
    }

    /// <summary>
    /// "Activity/a.png" becomes "BuildOut/Textures/Activity/a.png", while a path already in the
    /// folder stays as it is, so both forms are accepted. The comparison is case-sensitive.
    /// </summary>
    public static string GetTextureContainerPath(string texturePath) =>
        texturePath.StartsWith(TextureFolder, StringComparison.Ordinal) ? texturePath : TextureFolder + texturePath;

    /// <summary>
    /// The path is checked before the folder is added, since a null path would no longer be null
    /// with a folder in front.
    /// </summary>
    public static Texture? LoadTextureFromContainer(string? path) => ResourceLoading.IsValidPath(path)
        ? TextureIn(ZrResources.Load<Texture>(GetTextureContainerPath(path)), "load sprite failed, path", path)
        : null;

    public static void LoadTextureFromContainerAsync(string? path, OnFinishLoadTexture? callback)
    {
        if (!ResourceLoading.IsValidPath(path))
        {
            callback?.Invoke(null);
            return;
        }
        ZrResources.LoadAsync<Texture>(GetTextureContainerPath(path), asset =>
        {
            var texture = TextureIn(asset, "load texture failed, path:", path);
            // Comes before the callback, so the texture has been told to load ahead by the time
            // the caller uses it.
            texture?.LoadAhead();
            callback?.Invoke(texture);
        });
    }

    public static void LoadTextureFromContainerBatched(string? path, bool async, OnFinishLoadTexture? callback)
    {
        if (!ResourceLoading.IsValidPath(path))
        {
            callback?.Invoke(null);
            return;
        }
        var containerPath = GetTextureContainerPath(path);
        ZrResources.LoadBatched<Texture>(containerPath, async, asset =>
        {
            var texture = TextureIn(asset, "load texture failed, path:", $"{path};containerPath:{containerPath}");
            callback?.Invoke(texture);
        });
    }

    /// <summary>
    /// Atlas "Activity" and sprite "Sign" give "BuildOut/Sprite/Activity/Sign.asset": one container
    /// asset per sprite.
    /// </summary>
    public static string GetSpriteContainerPath(string atlasName, string? spriteName) =>
        $"BuildOut/Sprite/{atlasName}/{spriteName}.asset";

    public static Sprite? LoadSpriteFromContainer(string atlasName, string? spriteName)
    {
        var path = GetSpriteContainerPath(atlasName, spriteName);
        return ResourceLoading.IsValidPath(path)
            ? SpriteIn(ZrResources.Load<ZrSpriteContainer>(path), atlasName, spriteName)
            : null;
    }

    public static void LoadSpriteFromContainerAsync(string atlasName, string? spriteName, OnFinishLoadSprite? callback)
    {
        var path = GetSpriteContainerPath(atlasName, spriteName);
        if (ResourceLoading.IsValidPath(path))
            ZrResources.LoadAsync<ZrSpriteContainer>(path, Unpacking(atlasName, spriteName, callback));
        else
            callback?.Invoke(null);
    }

    public static void LoadSpriteFromContainerBatched(
        string atlasName, string? spriteName, bool async, OnFinishLoadSprite? callback)
    {
        var path = GetSpriteContainerPath(atlasName, spriteName);
        if (ResourceLoading.IsValidPath(path))
            ZrResources.LoadBatched<ZrSpriteContainer>(path, async, Unpacking(atlasName, spriteName, callback));
        else
            callback?.Invoke(null);
    }

    private static Texture? TextureIn(Asset? asset, string failure, string path)
    {
        // An asset of another kind becomes null in the cast and is logged like a failed load.
        var texture = (asset as Texture).OrNull();
        if (texture == null)
            Log.Error(failure + path);
        return texture;
    }

    /// <summary>
    /// A missing container and one without a sprite end the same way, with a log entry and null.
    /// </summary>
    private static Sprite? SpriteIn(Asset? container, string atlasName, string? spriteName)
    {
        var sprite = (container as ZrSpriteContainer).OrNull()?.sprite.OrNull();
        if (sprite == null)
            Log.Error($"load sprite failed, atlasName:{atlasName} spriteName:{spriteName}");
        return sprite;
    }

    /// <summary>
    /// Shared by the asynchronous and batched loads. It keeps the names for the failure log and
    /// calls back even when the sprite is null, so callers can react to a failure.
    /// </summary>
    private static ZrResources.OnFinishLoad Unpacking(string atlasName, string? spriteName, OnFinishLoadSprite? callback) =>
        container =>
        {
            var sprite = SpriteIn(container, atlasName, spriteName);
            callback?.Invoke(sprite);
        };
}
