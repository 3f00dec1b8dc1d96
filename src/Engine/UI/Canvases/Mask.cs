namespace Arvenhold.Engine;

/// <summary>Cuts the drawing and the pointer hits of everything below its object to its rectangle.</summary>
public sealed class Mask : UIComponent, IHitFilter
{
    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) => Rect.ContainsScreenPoint(screenPoint, camera);
}
