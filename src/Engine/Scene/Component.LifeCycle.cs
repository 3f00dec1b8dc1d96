namespace Arvenhold.Engine;

internal enum Hook { Awake, Enabled, Start, FixedStep, Update, LateUpdate, Disabled, Destroyed, Focus, Pause }

// Hooks may activate, disable and destroy anything, so each step here checks the present state and is safe to repeat.
public abstract partial class Component
{
    private bool _isAwake;
    private bool _isStarted;
    private bool _isEnding;

    /// <summary>Between the enabled and the disabled hook.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Counts the enabled hooks, so that a list can tell a stale entry from a new one.</summary>
    internal int Activation { get; private set; }

    /// <summary>Spares a search through all tasks at every deactivation.</summary>
    internal bool HasHadTasks { get; set; }

    /// <summary>What the template set, which a copy of the live object takes along.</summary>
    internal TemplateMember[] TemplateMembers { get; set; } = [];

    internal void Wake()
    {
        if (_isAwake || _isEnding || !SceneObject.IsActiveInTree)
            return;
        _isAwake = true;
        Run(Hook.Awake);
    }

    internal void FollowActivity()
    {
        bool shouldRun = _isAwake && _enabled && !_isEnding && SceneObject.IsActiveInTree;
        if (shouldRun == IsRunning)
            return;

        IsRunning = shouldRun;
        if (shouldRun)
        {
            Activation++;
            World.Current.Hooks.Add(this);
        }
        Run(shouldRun ? Hook.Enabled : Hook.Disabled);
    }

    internal void StartOnce()
    {
        if (_isStarted || !IsRunning)
            return;
        _isStarted = true;
        Run(Hook.Start);
    }

    internal void RunAgain(Hook hook)
    {
        if (IsDestroyed)
            return;
        _isStarted |= hook == Hook.Start;
        Run(hook);
    }

    internal void EndLife()
    {
        if (_isEnding)
            return;
        _isEnding = true;
        FollowActivity();
        if (_isAwake)
            Run(Hook.Destroyed);
        if (HasHadTasks)
            StopTasks();
    }

    internal void Run(Hook hook, bool value = false)
    {
        try
        {
            switch (hook)
            {
                case Hook.Awake: OnAwake(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.Start: OnStart(); break;
                case Hook.FixedStep: OnFixedStep(); break;
                case Hook.Update: OnUpdate(); break;
                case Hook.LateUpdate: OnLateUpdate(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
                case Hook.Focus: OnFocus(value); break;
                case Hook.Pause: OnPause(value); break;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }
}
