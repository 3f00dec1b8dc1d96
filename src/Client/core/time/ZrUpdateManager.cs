/*
 * Holds separate static ticks and a dispatcher for each type argument. The first registration in a
 * running world creates the dispatcher on a carrier object, under one container found by name and
 * so shared by all type arguments, and hands it the current ticks. Later calls are passed on to
 * it.
 */
namespace Arvenhold.Client.Core;

/// <summary>Gives each <typeparamref name="T"/> its own dispatcher and ticks, kept across scenes. For scripts only.</summary>
public static class ZrUpdateManager<T>
{
    private const string ContainerName = "ZrUpdateManagers";

    private static ZrUpdateDispatcher? _dispatcher;

    /// <summary>
    /// New ticks keep rates set in one world out of the next. A tick reference kept from before no
    /// longer reaches dispatchers created afterwards, so read these properties again.
    /// </summary>
    static ZrUpdateManager() => World.Ended += () =>
    {
        updateTick = new();
        lateUpdateTick = new();
        fixedUpdateTick = new();
    };

    public static ZrTick updateTick { get; private set; } = new();

    public static ZrTick lateUpdateTick { get; private set; } = new();

    public static ZrTick fixedUpdateTick { get; private set; } = new();

    /// <summary>
    /// Reading this creates a dispatcher whenever none is usable, without the check that
    /// WhileRunning makes; the register and unregister methods go through that check and silently
    /// do nothing outside a running world.
    /// </summary>
    public static ZrUpdateDispatcher dispatcher => _dispatcher = _dispatcher.OrNull() ?? CreateDispatcher();

    // Objects unregister while the game shuts down, which must not bring a dispatcher back.
    private static ZrUpdateDispatcher? WhileRunning => World.IsRunning && !World.Current.IsEnding ? dispatcher : null;

    public static void RegisterUpdate(Action<float> callback) => WhileRunning?.RegisterUpdate(callback);

    public static void UnregisterUpdate(Action<float> callback) => WhileRunning?.UnregisterUpdate(callback);

    public static void RegisterLateUpdate(Action<float> callback) => WhileRunning?.RegisterLateUpdate(callback);

    public static void UnregisterLateUpdate(Action<float> callback) => WhileRunning?.UnregisterLateUpdate(callback);

    public static void RegisterFixedUpdate(Action<float> callback) => WhileRunning?.RegisterFixedUpdate(callback);

    public static void UnregisterFixedUpdate(Action<float> callback) => WhileRunning?.UnregisterFixedUpdate(callback);

    private static ZrUpdateDispatcher CreateDispatcher()
    {
        var carrier = new SceneObject($"ZrUpdateManager<{typeof(T).FullName}>", GetContainer().Transform);
        var created = carrier.Add<ZrUpdateDispatcher>();
        created.Initialize(updateTick, lateUpdateTick, fixedUpdateTick);
        return created;
    }

    private static SceneObject GetContainer()
    {
        var container = SceneObject.Find(ContainerName) ?? new SceneObject(ContainerName);
        container.KeepAcrossScenes();
        return container;
    }
}
