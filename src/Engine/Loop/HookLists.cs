using System.Collections.Concurrent;
using System.Reflection;

namespace Arvenhold.Engine;

/// <summary>The running components that override a frame hook, each list in the order of enabling.</summary>
internal sealed class HookLists
{
    private static readonly Hook[] Listed = [Hook.Start, Hook.FixedStep, Hook.Update, Hook.LateUpdate];
    private static readonly ConcurrentDictionary<Type, Hook[]> Overridden = new();

    private readonly Dictionary<Hook, List<Entry>> _lists = Listed.ToDictionary(hook => hook, _ => new List<Entry>());

    public void Add(Component component)
    {
        foreach (var hook in Overridden.GetOrAdd(component.GetType(), FindOverridden))
            _lists[hook].Add(new Entry(component, component.Activation));
    }

    /// <summary>Also starts the components that these starts bring to life.</summary>
    public void RunStarts()
    {
        var waiting = _lists[Hook.Start];
        for (int i = 0; i < waiting.Count; i++)
            waiting[i].Component.StartOnce();
        waiting.Clear();
    }

    /// <summary>A component enabled meanwhile waits for the next run; one disabled meanwhile is skipped.</summary>
    public void Run(Hook hook)
    {
        RunStarts();
        var entries = _lists[hook];
        int kept = 0, count = entries.Count;
        for (int i = 0; i < count; i++)
        {
            var entry = entries[i];
            if (!entry.IsCurrent)
                continue;
            if (kept++ < i)
                entries[kept - 1] = entry;
            entry.Component.Run(hook);
        }
        entries.RemoveRange(kept, count - kept);
    }

    private static Hook[] FindOverridden(Type type) => Array.FindAll(Listed, hook =>
        type.GetMethod($"On{hook}", BindingFlags.Instance | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Component));

    private readonly record struct Entry(Component Component, int Activation)
    {
        public bool IsCurrent => Component.IsRunning && Component.Activation == Activation;
    }
}
