using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Tests.Lang;

public class LabelTests : WorldTest
{
    [Fact]
    public void ABoundLabelIsFilledWhenEnabledAndNotByAChangeOfLanguage()
    {
        var label = Label("CONFIRM");
        ZrLanguage.language = Language.en;
        Assert.Equal("确定", label.Value);

        label.SceneObject.Active = false;
        label.SceneObject.Active = true;

        Assert.Equal("OK", label.Value);
    }

    [Fact]
    public void OnlyALabelWithAnAnchorIsWrappedAndAlignedForPersian()
    {
        ZrLanguage.language = Language.fa;

        var plain = Label("NET_SHUT");
        var anchored = Label("NET_SHUT", "<RtlTextAnchor />");

        Assert.Equal((false, Alignment.Left, false), (plain.Wrap, plain.Align, plain.Value.Contains('\n')));
        Assert.Equal((false, Alignment.Right, true), (anchored.Wrap, anchored.Align, anchored.Value.Contains('\n')));
        Assert.InRange(anchored.PreferredWidth, 100, 201);
    }

    [Fact]
    public void ATextWithoutArabicLettersLeavesTheLabelAsItWas()
    {
        ZrLanguage.language = Language.ar;
        var label = Label("", "<RtlTextAnchor />");

        label.SetText("LV. 7");

        Assert.Equal(("LV. \u0667", true, Alignment.Left), (label.Value, label.Wrap, label.Align));
    }

    /// <summary>In drawing order, from the left: the sign is always read before the number.</summary>
    [Theory]
    [InlineData(Language.en, "×60", "Gold ×60")]
    [InlineData(Language.tw, "×60", "Gold ×60")]
    [InlineData(Language.fa, "\u06F6\u06F0×", "\u06F6\u06F0× \uFE8F")]
    [InlineData(Language.ar, "\u0666\u0660×", "\u0666\u0660× \uFE8F")]
    public void AnAmountIsReadInTheOrderOfItsLanguage(Language language, string alone, string ofAThing)
    {
        ZrLanguage.language = language;
        var label = Label("");

        label.SetText(ZrLanguageHelper.Times(60));
        Assert.Equal(alone, label.Value);

        label.SetText(ZrLanguageHelper.Times(ZrLanguage.isRightToLeft ? "\u0628" : "Gold", 60));
        Assert.Equal(ofAThing, label.Value);
    }

    [Theory]
    [InlineData(Language.fa)]
    [InlineData(Language.en)]
    public void ALabelThatHasShownPersianWrapsItsNextEnglishTextAgain(Language languageByThen)
    {
        ZrLanguage.language = Language.fa;
        var label = Label("NET_SHUT", "<RtlTextAnchor />");
        label.SetText(ZrLanguageBuiltin.netShutFatal);

        ZrLanguage.language = languageByThen;
        label.SetText("Words that nobody has translated");

        Assert.Equal((true, Alignment.Left), (label.Wrap, label.Align));
    }

    [Fact]
    public void AnAnswerForADestroyedLabelIsDropped()
    {
        Action<Dictionary<string, string>?>? answer = null;
        ZrLanguage.onRequireLanguageDict = (_, _, callback) => answer = callback;
        var label = Label("");
        ZrLanguageHelper.GetStringForText(label, "remote", "A");

        label.SceneObject.DestroyNow();
        answer!(new() { ["A"] = "late" });

        Assert.Equal("", label.Value);
    }

    [Theory]
    [InlineData(Language.en, "<color=#FF8000>abc</color>")]
    [InlineData(Language.fa, "abc")]
    public void ColourIsLeftOutForRightToLeftLanguages(Language language, string expected)
    {
        ZrLanguage.language = language;

        Assert.Equal(expected, ZrLanguageHelper.GetStringWithColor("abc", new Color(1, 128 / 255f, 0, 0.5f)));
    }

    private Text Label(string key, string more = "") => Instantiate($"""
        <object name="Label" size="200,200">
          <Text /> <ZrLanguageTextController _dictName="builtin" _index="{key}" /> {more}
        </object>
        """).Get<Text>()!;
}
