namespace Arvenhold.Client.Res;

/// <summary>Names the script function that hears one kind of event.</summary>
public sealed class ZrLuaUIEventItem
{
    public EventKind eventType;
    public string funcName = "";
}

/// <summary>Hands its control's events to the script on its object. Of several items for one kind, the first counts.</summary>
public sealed class ZrLuaTriggerUIEvent : EventTrigger
{
    public delegate void OnTriggerUIEvent(object eventData);

    public ZrLuaUIEventItem[] eventTriggers = [];

    private readonly ScriptFunctions<OnTriggerUIEvent> _dicTriggers = new();
    private ZrLuaBehaviour _luaScript = null!;

    public void DoTrigger(EventKind eventType, BaseEventData eventData)
    {
        if (Array.Find(eventTriggers, item => item.eventType == eventType) is { } first)
            _dicTriggers.Find(_luaScript.ScriptEnv, first.funcName)?.Invoke(eventData);
    }

    // Only the kinds that are named: the others pass on, as a drag does to the list around a scripted row.
    protected override void OnAwake()
    {
        _luaScript = SceneObject.Get<ZrLuaBehaviour>()!;
        foreach (var kind in eventTriggers.Select(item => item.eventType).Distinct())
            Add(kind, eventData => DoTrigger(kind, eventData));
    }
}
