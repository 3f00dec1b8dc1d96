namespace Arvenhold.Client.UI;

/// <summary>
/// Colours all parts of a model that have the mask-tint look, which tints only the faces marked as its side's.
/// For scripts only.
/// </summary>
public sealed class MaskTint : Component
{
    private const string ShaderName = "Mobile/Diffuse Mask Tint";
    private const string TintColor = "_TintColor";

    private List<Renderer> _renderers = [];
    private List<Material> _mats = [];

    public void SetColor(Color color) => Materials().ForEach(material => material.SetColor(TintColor, color));

    /// <summary>White when there is nothing to tint.</summary>
    public Color GetColor() => Materials() is [var first, ..] ? first.GetColor(TintColor) : Color.White;

    public void Initialize()
    {
        if (_renderers.Count == 0)
            _renderers = SceneObject.GetAllInChildren<Renderer>();
        _mats = [.. from renderer in _renderers where renderer.Shader.Name == ShaderName select renderer.Material];
        if (_mats.Count == 0)
            Log.Error(_renderers.Count == 0 ? "not find any Renderer component" : "not find Mask Tint Shader");
    }

    protected override void OnEnabled() => Materials();

    protected override void OnStart() => Initialize();

    private List<Material> Materials()
    {
        if (_mats.Count == 0)
            Initialize();
        return _mats;
    }
}
