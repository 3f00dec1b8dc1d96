namespace Arvenhold.Client.UI;

/// <summary>While it is there, the pointer passes through its object and everything below it.</summary>
public sealed class IgnoreRaycast : Component, IHitFilter
{
    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => false;
}
