/*
 * Turns each log call into an entry, stores it in the logger's own list and hands it to the
 * callbacks. Log, LogWarning and LogError only choose the type; AddEntry does the work. The
 * constructor puts the logger in a static list, through which RegisteredLoggers and ClearAllLogs
 * reach it until it is disposed or the world ends.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Arvenhold.Client.Core;

/// <summary>
/// A named logger that keeps its last entries in memory. Calls to it vanish from release builds.
/// For scripts only.
/// </summary>
public sealed class ZrLogger : IDisposable
{
    private const int MaxLogCount = 1500;

    /// <summary>The frames of the log call, <see cref="AddEntry"/> and <see cref="GetStackTrace"/>.</summary>
    private const int InternalCallingStack = 3;

    /// <summary>
    /// Holds strong references, so a logger and its entries stay in memory while it is listed.
    /// </summary>
    private static readonly List<ZrLogger> _registeredLogger = [];

    public static bool disableAllLogs;
    public static Action<ZrLogEntry>? onNewGlobalLog;

    public readonly List<ZrLogEntry> logs = [];
    public bool enabled = true;
    public string? moduleName;
    public EngineObject? sender;
    public Action<ZrLogEntry>? onNewLog;

    /// <summary>Left for a viewer to call.</summary>
    public Action<ZrLogEntry>? detailDrawer;

    static ZrLogger() => World.Ended += () =>
    {
        _registeredLogger.Clear();
        disableAllLogs = false;
        onNewGlobalLog = null;
    };

    public ZrLogger(string? moduleName = null, EngineObject? sender = null)
    {
        this.moduleName = moduleName;
        this.sender = sender;
        RegisterLogger(this);
    }

    /// <summary>How many of the caller's own frames to leave out of stack traces.</summary>
    public int callingStack
    {
        get;
        // With 1, a trace starts at the caller's caller. Negative values become 0, so the internal
        // frames stay hidden.
        set => field = Math.Max(0, value);
    }

    /// <summary>
    /// The constructor already calls this. Duplicates are not checked: a second call lists the
    /// logger twice, and unregistering removes one of the two.
    /// </summary>
    public static void RegisterLogger(ZrLogger logger) => _registeredLogger.Add(logger);

    public static void UnregisterLogger(ZrLogger logger) => _registeredLogger.Remove(logger);

    /// <summary>
    /// A copy, so loggers may be created or disposed while the caller loops over it.
    /// </summary>
    public static ZrLogger[] RegisteredLoggers() => [.. _registeredLogger];

    public static void ClearAllLogs() => _registeredLogger.ForEach(logger => logger.Clear());

    [Conditional("DEBUG")]
    public void Log(string message, EngineObject? obj = null, object? context = null) =>
        AddEntry(ZrLogType.Info, message, obj, context);

    [Conditional("DEBUG")]
    public void LogWarning(string message, EngineObject? obj = null, object? context = null) =>
        AddEntry(ZrLogType.Warning, message, obj, context);

    [Conditional("DEBUG")]
    public void LogError(string message, EngineObject? obj = null, object? context = null) =>
        AddEntry(ZrLogType.Error, message, obj, context);

    /// <summary>
    /// Has no Conditional attribute, unlike the three methods above, so a direct call to it stays
    /// in builds without DEBUG.
    /// </summary>
    public void AddEntry(ZrLogType logtype, string message, EngineObject? obj = null, object? context = null)
    {
        // Tested first, so a silenced logger does not pay for a stack trace.
        if (!enabled || disableAllLogs)
            return;

        var entry = new ZrLogEntry
        {
            sender = this,
            type = logtype,
            message = message,
            obj = obj.OrNull() ?? sender,
            context = context,
            stackTrace = GetStackTrace(),
            time = Clock.Now,
        };
        logs.Add(entry);
        // One entry comes in per call, so dropping one is enough: the 1501st pushes out the
        // oldest.
        if (logs.Count > MaxLogCount)
            logs.RemoveAt(0);
        // The entry is already stored when the callbacks run, the global one first. An exception
        // from either reaches the code that logged.
        onNewGlobalLog?.Invoke(entry);
        onNewLog?.Invoke(entry);
    }

    /// <summary>
    /// Inlining would remove this method's own frame, which the skip count includes, and the trace
    /// would then lose a frame of the caller.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public List<StackFrame> GetStackTrace() =>
        [.. new StackTrace(InternalCallingStack + callingStack, fNeedFileInfo: true).GetFrames()];

    public void Clear() => logs.Clear();

    /// <summary>
    /// Only takes the logger off the list; it keeps its entries and still accepts new ones.
    /// </summary>
    public void Dispose() => UnregisterLogger(this);
}
