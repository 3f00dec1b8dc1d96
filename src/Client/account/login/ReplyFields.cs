namespace Arvenhold.Client.Account;

/// <summary>The account servers send numbers as texts and texts as numbers, and leave out what is empty.</summary>
internal static class ReplyFields
{
    public static string TextOf(this MessageMap reply, string key) => ValueText.Of(reply.GetValueOrDefault(key));

    public static MessageMap MapOf(this MessageMap reply, string key) => reply.GetValueOrDefault(key) as MessageMap ?? [];

    /// <summary>Empty for a text that holds no JSON object.</summary>
    public static MessageMap MapIn(string? json) =>
        MessageJson.TryRead(json, out var value) && value is MessageMap map ? map : [];

    public static T NumberOf<T>(this MessageMap reply, string key, T fallback) where T : struct, INumber<T> =>
        T.TryParse(reply.TextOf(key), System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : fallback;
}
