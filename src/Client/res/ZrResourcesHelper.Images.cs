using ZrResourcesInternal;

namespace Arvenhold.Client.Res;

public static partial class ZrResourcesHelper
{
    /// <summary>
    /// Fills the control within a few frames, enables it and sets its object's active state. After a failure it keeps
    /// its old picture. If it is destroyed meanwhile, there is no callback.
    /// </summary>
    public static void LoadTextureToRawImage(
        RawImage? rawImage, string? path, OnFinishLoadTexture? callback = null, bool active = true)
    {
        if (callback != null && !ResourceLoading.IsValidPath(path))
        {
            callback(null);
            return;
        }
        if (rawImage == null)
        {
            Log.Error("null RawImage");
            callback?.Invoke(null);
            return;
        }

        // Without a picture it would be a white box until this one arrives.
        if (rawImage.Texture == null)
            rawImage.Enabled = false;
        LoadTextureFromContainerBatched(path, false, texture =>
        {
            if (rawImage == null)
                return;
            if (texture != null)
                rawImage.Texture = texture;
            else
                Log.Error("load texture failed, path:" + path);
            rawImage.Enabled = true;
            rawImage.SceneObject.Active = active;
            callback?.Invoke(texture);
        });
    }

    /// <summary>
    /// Fills the control within a few frames, enables and shows it. After a failure it keeps its old sprite. If it is
    /// destroyed meanwhile, there is no callback.
    /// </summary>
    public static void LoadSpriteToImage(Image? image, string atlasName, string? spriteName, OnFinishLoadSprite? callback = null)
    {
        if (image == null)
        {
            Log.Error("null image");
            callback?.Invoke(null);
            return;
        }
        LoadSpriteFromContainerBatched(atlasName, spriteName, false, sprite =>
        {
            if (image == null)
                return;
            if (sprite != null)
                image.Sprite = sprite;
            else
                Log.Error($"load sprite failed, atlas:{atlasName} sprite:{spriteName}");
            image.Enabled = true;
            image.SceneObject.Active = true;
            callback?.Invoke(sprite);
        });
    }
}
