/*
 * Covers how texts are loaded, parsed, fetched and looked up, and how the start language is
 * chosen. The fetch tests install a hook that keeps the answer callbacks in _fetches, so a test
 * decides when and with what a fetch ends. The queries write what they receive to _answers, whose
 * order is then compared. A null dictionary stands for a failed fetch.
 */
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Tests.Lang;

public class DictionaryTests : WorldTest
{
    private readonly List<string?> _answers = [];
    private readonly List<Action<Dictionary<string, string>?>> _fetches = [];

    /// <summary>
    /// The built-in table needs no handler. The ads table was read too early and stays without
    /// texts even once the handler is there, while the common table, first read afterwards, loads
    /// normally.
    /// </summary>
    [Fact]
    public void ATableReadBeforeTheHandlerStaysEmptyWhileTheBuiltInOneLoads()
    {
        Assert.Equal("确定", ZrLanguageBuiltin.confirm.value);
        Assert.Null(LangDicAds.normalTip.value);
        AssertLogged("null ResourceLoadingHandler!");

        ZrResources.InitHandler();

        Assert.Null(LangDicAds.normalTip.value);
        Assert.Equal("Victory", LangDicCommon.victory.Value(Language.en));
    }

    [Fact]
    public void AFileKeepsSpacesAndBreaksAndFillsInUntranslatedTexts()
    {
        // Mixed line ends, a remark, and a quoted value with outer spaces, an equals sign and an
        // escaped break. For A, tw falls back to cn and the remaining languages to en. B has only
        // a tw text and does not become a key.
        WriteAsset("BuildOut/LanguageDict/t_language_ads.lang", "# remark\r\nA.cn = 甲\r\nA.en = \" a = b.\\nc \"\nB.tw = 乙");
        ZrResources.InitHandler();

        Assert.Equal(["甲", "甲", " a = b.\nc ", " a = b.\nc ", " a = b.\nc "],
            Enum.GetValues<Language>().Select(language => LangDicAds.GetLoadedString(language, "A")));
        Assert.Equal(["A"], LangDicAds.keys!);
    }

    /// <summary>
    /// In turn: no language, an unknown language, no equals sign, no key, and the same key and
    /// language twice.
    /// </summary>
    [Theory]
    [InlineData("A = text")]
    [InlineData("A.de = text")]
    [InlineData("A.en text")]
    [InlineData(".en = text")]
    [InlineData("A.en = one\nA.en = two")]
    public void AFaultyLineIsRefused(string content) => Assert.Throws<FormatException>(() => DictionaryFile.Parse(content));

    /// <summary>
    /// GetLoadedString returns null without a marker. GetString answers with
    /// "[language.dictionary.key]" as long as enableDebugString is on, and with null after that.
    /// </summary>
    [Fact]
    public void AMissingKeyIsNullAtOnceAndAMarkerThroughACallback()
    {
        ZrLanguage.language = Language.en;

        Assert.Null(ZrLanguageBuiltin.GetLoadedString("NOPE"));
        ZrLanguageBuiltin.GetString("NOPE", _answers.Add);
        ZrLanguage.enableDebugString = false;
        ZrLanguageBuiltin.GetString("NOPE", _answers.Add);

        Assert.Equal(["[en.builtin.NOPE]", null], _answers);
    }

    [Fact]
    public void QueriesShareOneFetchAndAreAnsweredInOrderInTheirOwnLanguage()
    {
        InstallHook();
        ZrLanguage.GetString("remote", "A", _answers.Add);
        ZrLanguage.GetString("remote", "A", _ => throw new InvalidOperationException("broken listener"));
        ZrLanguage.RequireUpdateDict("remote", () => _answers.Add("ready"));
        ZrLanguage.GetString("remote", "B", _answers.Add);
        // The language changes while the fetch is still open. The marker for B must nevertheless
        // say cn, the language at the time of the query.
        ZrLanguage.language = Language.fa;

        // Assert.Single returns the one stored callback, which is called right away. The listener
        // that throws is logged and does not keep the later ones from their answers.
        Assert.Single(_fetches)(new() { ["A"] = "a" });

        Assert.Equal(["a", "ready", "[cn.remote.B]"], _answers);
        AssertLogged("broken listener");
    }

    [Fact]
    public void AFailedFetchAnswersEveryoneAndIsTriedAgainByTheNextQuery()
    {
        InstallHook();
        // This callback asks again while the failure is being handed out. That inner query gets
        // the marker too and starts no fetch, or a hook that fails at once could go round for
        // ever.
        ZrLanguage.GetString("remote", "A", _ => ZrLanguage.GetString("remote", "A", _answers.Add));
        Assert.Single(_fetches)(null);
        Assert.Single(_fetches);

        ZrLanguage.GetString("remote", "A", _answers.Add);
        // The query made after the failure opened a second fetch, so its callback is at index 1.
        _fetches[1](new() { ["A"] = "a" });

        Assert.Equal(["[cn.remote.A]", "a"], _answers);
    }

    /// <summary>
    /// Here the answer arrives inside the hook, before GetString has returned, so the query must
    /// already be waiting when the hook is called.
    /// </summary>
    [Fact]
    public void AHookThatAnswersAtOnceAnswersTheQueryThatCalledIt()
    {
        ZrLanguage.onRequireLanguageDict = (_, _, answer) => answer(new() { ["A"] = "a" });

        ZrLanguage.GetString("remote", "A", _answers.Add);

        Assert.Equal(["a"], _answers);
    }

    [Fact]
    public void UpdatingMergesAndOverwritingReplaces()
    {
        // Only CONFIRM is replaced; the text for cancel survives the merge.
        ZrLanguage.UpdateDict("builtin", new() { ["CONFIRM"] = "好" });
        Assert.Equal(("好", "取消"), (ZrLanguageBuiltin.confirm.value, ZrLanguageBuiltin.cancel.value));

        // Overwriting with null empties the table, and its keys become null rather than an empty
        // list. Update has no hook to ask, logs that, and still calls back so that nobody waits in
        // vain.
        ZrLanguage.OverwriteDict("builtin", null);
        ZrLanguageBuiltin.Update(() => _answers.Add("told"));

        Assert.Equal((0, null), (ZrLanguageBuiltin.count, ZrLanguageBuiltin.keys));
        Assert.Equal(["told"], _answers);
        AssertLogged("null require language delegate");
    }

    /// <summary>
    /// The stored number counts only together with the marker cookie: "1" gives tw with it and the
    /// system's language without it. An empty or unknown number also falls back to the system, and
    /// Arabic there leads to en. Afterwards both cookies are written, so the next start finds a
    /// valid choice.
    /// </summary>
    [Theory]
    [InlineData("1", true, "English", Language.tw)]
    [InlineData("1", false, "English", Language.en)]
    [InlineData("", true, "ChineseTraditional", Language.tw)]
    [InlineData("9", true, "ChineseSimplified", Language.cn)]
    [InlineData("", false, "Arabic", Language.en)]
    public void TheStartLanguageIsTheStoredChoiceOrElseTheSystems(string stored, bool marked, string system, Language expected)
    {
        Cookie.InitCookiesPublic();
        Cookie.SetPublic("Language", stored);
        if (marked)
            Cookie.SetPublic("reSetLanguageCookie", "1");
        Application.SystemLanguage = system;

        LanguageManager.Initialize();

        Assert.Equal(expected, ZrLanguage.language);
        Assert.Equal(($"{(int)expected}", "1"), (Cookie.GetPublic("Language"), Cookie.GetPublic("reSetLanguageCookie")));
    }

    /// <summary>
    /// Case is ignored. Persian is not found although Farsi is, and an empty name is no miss but
    /// gives aa.
    /// </summary>
    [Theory]
    [InlineData("ENGLISH", "en")]
    [InlineData("ChineseTraditional", "zh")]
    [InlineData("SerboCroatian", "hr")]
    [InlineData("Traditional Chinese", "closed-zh-tw")]
    [InlineData("Farsi", "far")]
    [InlineData("Persian", null)]
    [InlineData("Unknown", null)]
    [InlineData("", "aa")]
    public void ALanguageCodeIsFoundByItsEnglishName(string name, string? code) =>
        Assert.Equal(code, ZrLanguage.GetLanguageCode(name)?.ISO639_1);

    /// <summary>
    /// Only stores the callback; nothing is answered until a test invokes it.
    /// </summary>
    private void InstallHook() => ZrLanguage.onRequireLanguageDict = (_, _, answer) => _fetches.Add(answer);
}
