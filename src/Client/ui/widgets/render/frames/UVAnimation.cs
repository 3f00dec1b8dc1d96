namespace Arvenhold.Client.UI;

/// <summary>
/// Scrolls a material's texture evenly, for all who share the material. The texture should repeat.
/// For scripts only.
/// </summary>
public sealed class UVAnimation : Component
{
    public Material? material;

    public string textureName = Material.MainTextureProperty;

    public Vector2 offset;
    public float offsetSpeed;

    protected override void OnUpdate()
    {
        if (material != null && offsetSpeed != 0)
            material.SetTextureOffset(textureName, offset * offsetSpeed * Clock.SceneTime);
    }
}
