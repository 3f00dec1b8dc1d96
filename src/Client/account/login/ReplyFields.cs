namespace Arvenhold.Client.Account;

/// <summary>The account servers send numbers as texts and texts as numbers, and leave out what is empty.</summary>
internal static class ReplyFields
{
    public static string TextOf(this MessageMap reply, string key) => ValueText.Of(reply.GetValueOrDefault(key));

    public static T NumberOf<T>(this MessageMap reply, string key, T fallback) where T : struct, INumber<T> =>
        T.TryParse(reply.TextOf(key), System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : fallback;
}
