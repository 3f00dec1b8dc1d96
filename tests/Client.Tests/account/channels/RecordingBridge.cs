namespace Arvenhold.Client.Tests;

/// <summary>Takes every native call and never answers, so that the test can.</summary>
public sealed class RecordingBridge : INativeBridge
{
    public List<(string Method, object?[] Args)> Calls { get; } = [];

    /// <summary>What a method gives in place of true.</summary>
    public Dictionary<string, object?> Results { get; } = [];

    /// <summary>The latest call, as "method(a|b)".</summary>
    public string Last => $"{Calls[^1].Method}({string.Join('|', Calls[^1].Args)})";

    public static RecordingBridge Install() => (RecordingBridge)(ZrUtils.Native = new RecordingBridge());

    public T Argument<T>() => Calls.SelectMany(call => call.Args).OfType<T>().Last();

    public object? Call(string service, string method, params object?[] args)
    {
        Calls.Add((method, args));
        return Results.GetValueOrDefault(method, true);
    }

    public object? CallOn(object instance, string method, params object?[] args) =>
        Call($"{instance}", $"{instance}.{method}", args);
}
