namespace Arvenhold.Engine;

/// <summary>Fades an object and everything below it. Groups inside groups multiply.</summary>
public sealed class AlphaGroup : Component, IHitFilter
{
    public float Alpha { get; set; } = 1;

    /// <summary>Off: the pointer goes through the whole group.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>Off: every control in the group is disabled.</summary>
    public bool Interactable { get; set; } = true;

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => CatchesPointer;
}
