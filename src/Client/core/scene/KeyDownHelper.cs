namespace Arvenhold.Client.Core;

/// <summary>Settings for key handling. For scripts only.</summary>
public sealed class KeyDownHelper : Component
{
    public SceneObject? goToJump;
    public bool isFocus;
    public SceneObject? functionTarget;
    public string functionName = "";
    public int lastTick;
    public bool originFocus;
}
