using System.Diagnostics;

namespace Arvenhold.Client.Core;

/// <summary>Gives a scene object a logger of its own. For scripts only.</summary>
public sealed class ZrSceneObjectLogger : Component
{
    private ZrLogger? _logger;

    public ZrLogger logger => _logger ??= new ZrLogger(null, SceneObject);

    protected override void OnAwake() => _ = logger;

    protected override void OnDestroyed() => _logger?.Dispose();
}

/// <summary>
/// Logs through the logger of a component's object, adding one when needed. Calls vanish from release builds.
/// For scripts only.
/// </summary>
public static class ZrSceneObjectLogHelper
{
    [Conditional("DEBUG")]
    public static void ZrLog(this Component behaviour, string message, string? module = null, object? context = null) =>
        Write(ZrLogType.Info, behaviour, message, module, context);

    [Conditional("DEBUG")]
    public static void ZrLogWarning(this Component behaviour, string message, string? module = null, object? context = null) =>
        Write(ZrLogType.Warning, behaviour, message, module, context);

    [Conditional("DEBUG")]
    public static void ZrLogError(this Component behaviour, string message, string? module = null, object? context = null) =>
        Write(ZrLogType.Error, behaviour, message, module, context);

    private static void Write(ZrLogType type, Component behaviour, string message, string? module, object? context)
    {
        var logger = behaviour.AcquireComponent<ZrSceneObjectLogger>().logger;
        logger.moduleName = module;
        logger.callingStack++;
        logger.AddEntry(type, message, behaviour, context);
        logger.callingStack--;
    }
}
