using System.Diagnostics;

namespace Arvenhold.Engine;

public enum LogLevel { Debug, Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Exception = null)
{
    public override string ToString() => Exception == null ? $"[{Level}] {Message}" : $"[{Level}] {Message}: {Exception}";
}

/// <summary>The one log of the process. Any thread may write to it; listeners run on the thread that wrote.</summary>
public static class Log
{
    [ThreadStatic]
    private static int _exceptionsOfThread;

    static Log() => World.Ended += () =>
    {
        Enabled = true;
        IsForcedOn = false;
        Threshold = LogLevel.Debug;
    };

    /// <summary>Release builds switch this off. Exceptions pass all the same, so that crashes can be reported.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Entries below this level are dropped.</summary>
    public static LogLevel Threshold { get; set; }

    /// <summary>Overrules <see cref="Enabled"/> and <see cref="Threshold"/>, to watch a release build.</summary>
    public static bool IsForcedOn { get; set; }

    public static event Action<LogEntry>? Written;

    /// <summary>In a release build the call vanishes together with its arguments.</summary>
    [Conditional("DEBUG")]
    public static void Debug(string message) => Write(LogLevel.Debug, message);

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>For a fault of the program that was caught and worked around. It passes even when the log is off.</summary>
    public static void Error(string message, Exception cause) => Written?.Invoke(new LogEntry(LogLevel.Error, message, cause));

    /// <param name="exception">What was caught.</param>
    /// <param name="source">Who was running: a component, a listener, a few words.</param>
    public static void Exception(Exception exception, object? source = null)
    {
        _exceptionsOfThread++;
        Written?.Invoke(new LogEntry(LogLevel.Error, $"Exception in {source ?? "the game"}", exception));
    }

    /// <summary>Runs the work guarded. False when it threw, or when a hook or listener that it set off did.</summary>
    public static bool RunsWithoutException(Action work)
    {
        int before = _exceptionsOfThread;
        Listeners.Raise(work);
        return _exceptionsOfThread == before;
    }

    private static void Write(LogLevel level, string message)
    {
        if ((Enabled && level >= Threshold) || IsForcedOn)
            Written?.Invoke(new LogEntry(level, message));
    }
}
