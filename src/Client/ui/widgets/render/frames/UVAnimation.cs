namespace Arvenhold.Client.UI;

/// <summary>Scrolls a material's texture evenly, for all who share the material. The texture should repeat.</summary>
public sealed class UVAnimation : Component
{
    public Material? material;

    /// <summary>The main texture is the only one that the engine's looks can shift.</summary>
    public string textureName = Material.MainTextureProperty;

    public Vector2 offset;
    public float offsetSpeed;

    protected override void OnUpdate()
    {
        if (material != null && textureName == Material.MainTextureProperty && offsetSpeed != 0)
            material.TextureOffset = offset * offsetSpeed * Clock.SceneTime;
    }
}
