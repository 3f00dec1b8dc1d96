namespace Arvenhold.Client.Res;

/// <summary>An object that a script knows under a name.</summary>
public sealed class InjectionItem
{
    public string name = "";
    public SceneObject? value;
}
