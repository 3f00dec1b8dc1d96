/*
 * Checks how dictionary texts reach the game from a connected test server through ZrLanguage and
 * LanguageManager. The constructor sets the language and the lookup hook before it connects, and
 * Query turns the callback of GetString into a return value by running until the callback has
 * come.
 */
namespace Arvenhold.Client.Tests.Lang;

public class RemoteDictionaryTests : NetTest
{
    private const string Route = "main.util_lang_client.on_update_lang_client";

    public RemoteDictionaryTests()
    {
        ZrLanguage.language = ZrLanguage.Language.tw;
        ZrLanguage.onRequireLanguageDict = LanguageManager.OnRequireLanguageDict;
        Connect();
    }

    [Fact]
    public void ADictionaryIsFetchedOnceInThePlayersLanguage()
    {
        Assert.Equal("伺服器出錯，請稍後再試", Query("t_language_server", "ERROR_SERVER"));
        Assert.Equal("[tw.t_language_server.NOPE]", Query("t_language_server", "NOPE"));

        // Two lookups, one of them for a key that does not exist, share a single request.
        Assert.Single(Received(Route));
    }

    [Fact]
    public void AfterAnErrorTheNextQueryAsksAgain()
    {
        Assert.Equal("[tw.later.A]", Query("later", "A"));
        AssertLogged("ERROR_NO_SUCH_DICTIONARY");

        // The failure was not kept as the dictionary's content: once the route answers, the same
        // key gives its text, and the long 2 comes out as "2".
        Answer(Route, new MessageMap { ["A"] = "a", ["B"] = 2L });

        Assert.Equal(("a", "2"), (Query("later", "A"), Query("later", "B")));
    }

    private string? Query(string dictName, string key)
    {
        string? answer = null;
        ZrLanguage.GetString(dictName, key, text => answer = text);
        RunUntil(() => answer != null);
        return answer;
    }
}
