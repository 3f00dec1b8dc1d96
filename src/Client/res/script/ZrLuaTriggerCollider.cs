namespace Arvenhold.Client.Res;

/// <summary>
/// Tells the script on its object what enters, stays in and leaves the object's trigger volume.
/// For scripts only.
/// </summary>
public sealed class ZrLuaTriggerCollider : ContactListener
{
    public delegate void OnTriggerCollider(Component other);

    private static readonly string[] SolidFunctions = ["OnTriggerEnter", "OnTriggerStay", "OnTriggerExit"];
    private static readonly string[] FlatFunctions = ["OnTriggerEnter2D", "OnTriggerStay2D", "OnTriggerExit2D"];

    private readonly ScriptFunctions<OnTriggerCollider> _dicTriggers = new();
    private ZrLuaBehaviour _luaScript = null!;

    public void DoTrigger(string name, Component component) => _dicTriggers.Find(_luaScript.ScriptEnv, name)?.Invoke(component);

    protected override void OnAwake() => _luaScript = SceneObject.Get<ZrLuaBehaviour>()!;

    protected override void OnContact(ContactPhase phase, Collider other) =>
        DoTrigger((other is Collider2D ? FlatFunctions : SolidFunctions)[(int)phase], other);

    protected override void OnDestroyed() => _dicTriggers.Clear();
}
