namespace Arvenhold.Engine;

/// <summary>What a track moves, and which parts of a key's value it reads. Placement is local.</summary>
public enum ClipProperty
{
    /// <summary>x, y, z.</summary>
    Position,

    /// <summary>A quaternion, turned by the shortest way.</summary>
    Rotation,

    /// <summary>Pitch, yaw and roll in degrees, mixed as plain numbers: 0 to 720 is two turns.</summary>
    Angles,

    /// <summary>x, y, z.</summary>
    Scale,

    /// <summary>x, y of a UI rectangle.</summary>
    AnchoredPosition,

    /// <summary>1 or 0, held until the next key.</summary>
    Active,

    /// <summary>Of the object's alpha group, or else of its image or text.</summary>
    Alpha,

    /// <summary>Red, green, blue and alpha of its image or text.</summary>
    Color,

    /// <summary>The filled share of its image.</summary>
    Fill,
}

/// <param name="Time">Seconds into the clip.</param>
/// <param name="Value">See <see cref="ClipProperty"/>.</param>
/// <param name="Ease">How the value comes here from the key before.</param>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease Ease = Ease.Linear);

/// <summary>One property of one object over time. It never changes, so copies of a clip share their tracks.</summary>
public sealed class ClipTrack
{
    private readonly ClipKey[] _keys;
    private readonly bool _isStepped;

    /// <param name="path">From the animated object to a child, as "Body/Arm"; empty for the object itself.</param>
    /// <param name="property">What moves.</param>
    /// <param name="keys">At least one.</param>
    /// <param name="isStepped">Each value is held until the next key.</param>
    public ClipTrack(string path, ClipProperty property, IEnumerable<ClipKey> keys, bool isStepped = false)
    {
        Path = path;
        Property = property;
        _keys = [.. keys.OrderBy(key => key.Time)];
        _isStepped = isStepped || property == ClipProperty.Active;
        if (_keys.Length == 0)
            throw new ArgumentException($"The {property} track of \"{path}\" has no key.", nameof(keys));
    }

    public string Path { get; }

    public ClipProperty Property { get; }

    public float EndTime => _keys[^1].Time;

    /// <summary>The same motion for an object whose parent, or a parent further up, is animated.</summary>
    public ClipTrack Below(string path) => new($"{path}/{Path}".TrimEnd('/'), Property, _keys, _isStepped);

    public Vector4 Evaluate(float time)
    {
        int next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
            next++;
        if (next == 0 || next == _keys.Length || _isStepped)
            return _keys[Math.Max(0, next - 1)].Value;

        ref readonly ClipKey from = ref _keys[next - 1];
        ref readonly ClipKey to = ref _keys[next];
        float share = to.Ease.Evaluate((time - from.Time) / (to.Time - from.Time));
        return Property == ClipProperty.Rotation
            ? Quaternion.Lerp(from.Value.AsQuaternion(), to.Value.AsQuaternion(), share).AsVector4()
            : Vector4.Lerp(from.Value, to.Value, share);
    }
}
