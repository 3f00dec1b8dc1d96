namespace Arvenhold.LocalServer;

[Module("main.util_lang_client")]
public sealed class DictionaryModule
{
    private readonly Node _dictionaries = Content.Load("dictionaries.json");

    /// <summary>The texts of one dictionary by key, in the caller's language.</summary>
    [Route("on_update_lang_client", Open = true)]
    public object? Fetch(Call call) =>
        _dictionaries[call.Data.Text("dicName")].ToMessage(call.Language) ?? throw new Refusal("ERROR_NO_SUCH_DICTIONARY");
}
