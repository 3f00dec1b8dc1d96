/*
 * Carries what ZrLogger.AddEntry records of one call to the logger's list and callbacks.
 */
using System.Diagnostics;

namespace Arvenhold.Client.Core;

public enum ZrLogType { Info, Warning, Error }

public sealed class ZrLogEntry
{
    public required ZrLogger sender;
    public ZrLogType type;
    public required string message;

    /// <summary>Left for a viewer to fill.</summary>
    public string? combinedMessage;

    /// <summary>
    /// The object passed with the call, or else the logger's sender.
    /// </summary>
    public EngineObject? obj;
    public object? context;

    /// <summary>Innermost call first.</summary>
    public required List<StackFrame> stackTrace;

    public DateTime time;
}
