using System.Runtime.CompilerServices;

namespace Arvenhold.Engine;

/// <summary>
/// Something that can be destroyed. From then on every reference to it equals null under <c>==</c>.
/// <c>?.</c>, <c>??</c> and <c>is null</c> do not see that: use <see cref="EngineObjectExtensions.OrNull"/> before them.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (a is null ? b!.IsDestroyed : b is null && a.IsDestroyed);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}

public static class EngineObjectExtensions
{
    /// <summary>A true null in place of a destroyed object.</summary>
    public static T? OrNull<T>(this T? value) where T : EngineObject => value is { IsDestroyed: false } ? value : null;
}
