namespace Arvenhold.Engine;

/// <summary>Shader values by name: a material's own, or those by which one renderer differs from its material.</summary>
public sealed class MaterialProperties
{
    private Dictionary<string, Vector4>? _numbers;
    private Dictionary<string, Texture?>? _textures;

    /// <summary>Rises with every change, so that the drawing code looks values up only when it must.</summary>
    internal int Version { get; set; }

    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value, 0, 0, 0));

    public void SetColor(string name, Color value) => SetVector(name, value.ToVector());

    public void SetVector(string name, Vector4 value)
    {
        (_numbers ??= [])[name] = value;
        Version++;
    }

    public void SetTexture(string name, Texture? value) => SetTexture(name, value, isSeenSoon: true);

    internal void SetTexture(string name, Texture? value, bool isSeenSoon)
    {
        if (isSeenSoon)
            value?.LoadAhead();
        (_textures ??= [])[name] = value;
        Version++;
    }

    public float? GetFloat(string name) => GetVector(name)?.X;

    public Color? GetColor(string name) => GetVector(name) is { } value ? Color.FromVector(value) : null;

    public Vector4? GetVector(string name) => _numbers != null && _numbers.TryGetValue(name, out var value) ? value : null;

    public Texture? GetTexture(string name) => _textures?.GetValueOrDefault(name).OrNull();

    public void Clear()
    {
        _numbers?.Clear();
        _textures?.Clear();
        Version++;
    }

    public void CopyFrom(MaterialProperties other)
    {
        _numbers = other._numbers == null ? null : new(other._numbers);
        _textures = other._textures == null ? null : new(other._textures);
        Version++;
    }
}
