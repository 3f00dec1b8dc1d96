namespace Arvenhold.Client.Net;

/// <summary>What the log may say of a message. Its contents can hold passwords, tokens and private chat.</summary>
internal static class MessageSummary
{
    /// <param name="json">The message's text.</param>
    /// <param name="value">What it was read as or written from, if known.</param>
    public static string Of(string? json, object? value = null) =>
        $"[{Field(value, "sendId")}{Field(value, "rpcCmd")}length {json?.Length ?? 0}]";

    private static string Field(object? value, string key) =>
        (value as MessageMap)?.GetValueOrDefault(key) is string text ? $"{key} {text}, " : "";
}
