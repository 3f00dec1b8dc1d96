namespace Arvenhold.LocalServer;

/// <summary>The login screens show an "errmsg" as it comes, so these refusals are sentences in the caller's language.</summary>
public sealed class LoginTexts
{
    private readonly Dictionary<string, LocalText> _texts =
        Content.Load("login/refusals.json").Entries.ToDictionary(entry => entry.Key, entry => entry.AsLocalText());

    public LocalText LoggedInElsewhere => _texts["loggedInElsewhere"];

    public Refusal Refuse(Call call, string key, params ReadOnlySpan<object?> arguments) =>
        new(string.Format(_texts[key][call.Language], arguments));

    public Refusal NotProven(Call call) => Refuse(call, "notProven");
}
