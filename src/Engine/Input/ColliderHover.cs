namespace Arvenhold.Engine;

/// <summary>Tells the object whose collider lies under the pointer.</summary>
internal sealed class ColliderHover
{
    public void Notify(bool isInWindow)
    {
    }
}
