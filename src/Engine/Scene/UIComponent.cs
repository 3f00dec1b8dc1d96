namespace Arvenhold.Engine;

/// <summary>A component that needs a rectangle; its object gets one when it has none.</summary>
public abstract class UIComponent : Component
{
    public UIRect Rect => SceneObject.Rect!;
}
