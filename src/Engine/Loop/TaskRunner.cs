namespace Arvenhold.Engine;

/// <summary>All tasks of a world, resumed in the order in which they were started.</summary>
internal sealed class TaskRunner
{
    private readonly List<TaskHandle> _tasks = [];

    /// <summary>By phase. Few tasks wait for steps, and a step should not have to ask all the others.</summary>
    private readonly bool[] _isAwaited = new bool[Enum.GetValues<WaitKind>().Length];

    public TaskHandle Start(Component owner, string name, object? argument)
    {
        var method = Methods.Find(owner.GetType(), name, argument?.GetType());
        if (method?.ReturnType == typeof(IEnumerator))
            return Start(owner, (IEnumerator)Methods.Call(owner, method, argument)!, name);

        Log.Error($"{owner} has no routine \"{name}\" to start.");
        return new TaskHandle(owner, name, null);
    }

    public TaskHandle Start(Component owner, IEnumerator routine, string? name)
    {
        if (owner.IsDestroyed || !owner.SceneObject.IsActiveInTree)
        {
            Log.Warning($"{owner} cannot start the task {name ?? routine.GetType().Name} while it is inactive.");
            return new TaskHandle(owner, name, null);
        }

        var task = new TaskHandle(owner, name, routine);
        owner.HasHadTasks = true;
        _tasks.Add(task);
        task.Begin();
        _isAwaited[(int)task.Phase] = true;
        return task;
    }

    /// <summary>Without a name, stops all of the owner's.</summary>
    public void Stop(Component owner, string? name)
    {
        foreach (var task in _tasks)
        {
            if (ReferenceEquals(task.Owner, owner) && (name == null || task.Name == name))
                task.Stop();
        }
    }

    public void Resume(WaitKind phase)
    {
        if (!_isAwaited[(int)phase])
            return;
        _isAwaited[(int)phase] = false;
        for (int i = 0, count = _tasks.Count; i < count; i++)
        {
            _tasks[i].Resume(phase);
            _isAwaited[(int)_tasks[i].Phase] |= !_tasks[i].IsDone;
        }
        _tasks.RemoveAll(static task => task.IsDone);
    }
}
