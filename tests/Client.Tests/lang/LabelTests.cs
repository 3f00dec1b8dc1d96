/*
 * Checks how labels and layouts follow the language, above all the right-to-left ones, fa and ar.
 * Most tests set ZrLanguage.language first and then instantiate a small template, because texts
 * are filled and rows mirrored when an object is enabled, not when the language changes. Expected
 * positions are those of the left-to-right layout reflected in its parent. Label builds the text
 * object that the tests of wrapping, digits and alignment share.
 */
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

        // Switching off and on enables the label again, and only then is the new language's text
        // fetched.
        label.SceneObject.Active = false;
        label.SceneObject.Active = true;

        Assert.Equal("OK", label.Value);
    }

    [Fact]
    public void OnlyALabelWithAnAnchorWrapsAndStandsAtTheRightInPersian()
    {
        ZrLanguage.language = Language.fa;

        var plain = Label("NET_SHUT");
        var anchored = Label("NET_SHUT", "<RtlTextAnchor />");

        // 34 is the height of a single line here. Both labels have the same text and a width of
        // 200, so a greater height means that the text was wrapped.
        Assert.Equal((34, Alignment.Left), (plain.PreferredHeight, plain.Align));
        Assert.True(anchored.PreferredHeight > 34);
        Assert.Equal((Alignment.Right, ZrLanguageBuiltin.netShut.value), (anchored.Align, anchored.Value));
    }

    [Fact]
    public void APersianTextWrapsAnewWhenItsLabelGetsAnotherWidth()
    {
        ZrLanguage.language = Language.fa;
        var label = Label("NET_SHUT", "<RtlTextAnchor />");
        float narrow = label.PreferredHeight;

        // At its preferred width the text fits on one line, so the height must fall back to 34. A
        // wrap kept from the narrow width would leave it taller.
        label.Rect.Width = label.PreferredWidth;

        Assert.True(narrow > 34);
        Assert.Equal(34, label.PreferredHeight);
    }

    [Fact]
    public void AScriptGetsAPersianTextAsItIsDrawnAndALabelShowsItSo()
    {
        ZrLanguage.language = Language.fa;
        var (own, scripted) = (Label("NET_SHUT", "<RtlTextAnchor />"), Label("", "<RtlTextAnchor />"));

        // The prepared text starts with a mark and therefore differs from the plain value in the
        // bound label. Height and alignment must still agree, which shows that the label does not
        // prepare it a second time.
        scripted.Value = ZrUtils.Text(scripted, ZrLanguageBuiltin.netShut.value);

        Assert.StartsWith(Text.PreparedMark + "", scripted.Value);
        Assert.NotEqual(own.Value, scripted.Value);
        Assert.Equal((own.PreferredHeight, Alignment.Right), (scripted.PreferredHeight, scripted.Align));
    }

    /// <summary>
    /// Digits next to a letter (2v1) and inside a tag (size=20) stay as they are. A point between
    /// digits becomes the Arabic decimal separator, but the one at the end of 0.8. remains a full
    /// stop, and the percent sign after a number changes with it.
    /// </summary>
    [Theory]
    [InlineData(Language.fa, "12 ×5", "\u06F1\u06F2 ×\u06F5")]
    [InlineData(Language.fa, "0.8.", "\u06F0\u066B\u06F8.")]
    [InlineData(Language.ar, "<size=20>12%</size> 2v1", "<size=20>\u0661\u0662\u066A</size> 2v1")]
    [InlineData(Language.en, "12 ×5", "12 ×5")]
    public void OnlyNumbersGetNativeDigits(Language language, string text, string written)
    {
        ZrLanguage.language = language;
        Assert.Equal(written, OwnDigits.In(text, hasTags: true));
    }

    /// <summary>
    /// The digit becomes native, but without Arabic letters the text is not laid out from the
    /// right, so wrapping and alignment keep the label's own settings.
    /// </summary>
    [Fact]
    public void ATextWithoutArabicLettersLeavesTheLabelAsItWas()
    {
        ZrLanguage.language = Language.ar;
        var label = Label("", "<RtlTextAnchor />");

        label.SetText("LV. 7");

        Assert.Equal(("LV. \u0667", true, Alignment.Left), (label.Value, label.Wrap, label.Align));
    }

    /// <summary>
    /// Right-to-left languages use the × sign and native digits where the others write X60. The
    /// thing's name is an Arabic letter there, so that the whole text counts as right-to-left.
    /// </summary>
    [Theory]
    [InlineData(Language.en, "X60", "Gold X60")]
    [InlineData(Language.tw, "X60", "Gold X60")]
    [InlineData(Language.fa, "×\u06F6\u06F0", "\u0628 ×\u06F6\u06F0")]
    [InlineData(Language.ar, "×\u0666\u0660", "\u0628 ×\u0666\u0660")]
    public void AnAmountIsReadInTheOrderOfItsLanguage(Language language, string alone, string ofAThing)
    {
        ZrLanguage.language = language;
        var label = Label("");

        label.SetText(ZrLanguageHelper.Times(60));
        Assert.Equal(alone, label.Value);

        label.SetText(ZrLanguageHelper.Times(ZrLanguage.isRightToLeft ? "\u0628" : "Gold", 60));
        Assert.Equal(ofAThing, label.Value);
    }

    /// <summary>
    /// Persian text changes the label's wrapping and alignment. The next left-to-right text must
    /// bring back the label's own values, whether or not the language has changed in between.
    /// </summary>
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

        // The order matters: the query is open when the label is destroyed, and the answer comes
        // only afterwards. It must neither throw nor write to the dead label.
        label.SceneObject.DestroyNow();
        answer!(new() { ["A"] = "late" });

        Assert.Equal("", label.Value);
    }

    /// <summary>
    /// The four forms are for one, two, few and many, and # stands for the number. 103 takes the
    /// same form as 4 because its last two digits are 03, while 12 takes the last form.
    /// </summary>
    [Theory]
    [InlineData(1, "يوم")]
    [InlineData(2, "يومان")]
    [InlineData(4, "4 أيام")]
    [InlineData(12, "12 يومًا")]
    [InlineData(103, "103 أيام")]
    public void ArabicWordsFollowTheirNumber(int days, string words) =>
        Assert.Equal(words, CountedWords.Format("{0:يوم|يومان|# أيام|# يومًا}", days));

    /// <summary>
    /// 128/255 is written as 80, giving FF8000, and the alpha of 0.5 does not appear in the tag.
    /// </summary>
    [Theory]
    [InlineData(Language.en, "<color=#FF8000>abc</color>")]
    [InlineData(Language.fa, "abc")]
    public void ColourIsLeftOutForRightToLeftLanguages(Language language, string expected)
    {
        ZrLanguage.language = language;

        Assert.Equal(expected, ZrLanguageHelper.GetStringWithColor("abc", new Color(1, 128 / 255f, 0, 0.5f)));
    }

    /// <summary>
    /// In a row 200 wide the bullet's centre is at 5 and that of the value at 200 - 30 = 170.
    /// Mirrored they are at 200 - 5 = 195 and 200 - 170 = 30.
    /// </summary>
    [Theory]
    [InlineData(Language.en, 5, 170, Alignment.Left, 1)]
    [InlineData(Language.fa, 195, 30, Alignment.Right, -1)]
    public void InAMirroredRowTheValueFollowsItsLabelInTheDirectionOfReading(
        Language language, float bullet, float value, Alignment align, float arrow)
    {
        ZrLanguage.language = language;
        var row = Instantiate("""
            <object name="Row" size="200,40" pivot="0,0">
              <RtlMirror TurnsPictures="true" />
              <object name="Bullet" anchor="left" size="10,10" />
              <object name="Label" margin="20,0,60,0"> <Text Align="Left" /> </object>
              <object name="Value" anchor="right-stretch" size="60,0"> <Text Align="Right" /> </object>
            </object>
            """);

        Assert.Equal((bullet, value), (Middle("Bullet"), Middle("Value")));
        Assert.Equal(align, row.Child("Label")!.Get<Text>()!.Align);
        // TurnsPictures flips the bullet by a negative scale. The label keeps scale 1, since its
        // letters would otherwise read backwards.
        Assert.Equal((arrow, 1), (row.Child("Bullet")!.Transform.LocalScale.X, row.Child("Label")!.Transform.LocalScale.X));

        // Goes through world space to the row's own coordinates, so anchors and pivots of the
        // children do not affect the comparison.
        float Middle(string name) =>
            row.Transform.PointToLocal(
                row.Child(name)!.Transform.PointToWorld(new Vector3(row.Child(name)!.Rect!.Area.Center, 0))).X;
    }

    [Theory]
    [InlineData("""<object name="Row"><RtlMirror/><object name="Bar" style="progress"><Slider value="0.25"/></object></object>""")]
    [InlineData("""<object name="Row"><object name="Bar" style="progress"><RtlMirror/><Slider value="0.25"/></object></object>""")]
    public void InAMirroredRowAndByItselfABarFillsFromWhereReadingBegins(string template)
    {
        ZrLanguage.language = Language.fa;
        var fill = Instantiate(template).Child("Bar/FillArea/Fill")!.Rect!;

        // A quarter full bar normally covers 0 to 0.25. Mirrored it covers 0.75 to 1, whether the
        // mirror sits on the row or on the bar itself.
        Assert.Equal((0.75f, 1), (fill.AnchorMin.X, fill.AnchorMax.X));
    }

    [Fact]
    public void ACloseButtonKeepsItsCornerOfAMirroredBox()
    {
        ZrLanguage.language = Language.fa;
        var close = Instantiate("""<object name="Box"><RtlMirror/><object name="Close" style="close"/></object>""").Child("Close")!;

        // An anchor of 1 and an offset of -20 mean the right edge. Had the box mirrored its
        // button, they would be 0 and 20.
        Assert.Equal((1, -20), (close.Rect!.AnchorMin.X, close.Rect.AnchoredPosition.X));
    }

    [Theory]
    [InlineData("")]
    [InlineData("<RtlMirror/>")]
    public void AWayBackStandsWhereReadingBeginsWhateverItsParentDoes(string parent)
    {
        ZrLanguage.language = Language.fa;
        var back = Instantiate($"""<object name="Page">{parent}<object name="Back" style="back" at="64,-32"/></object>""")
            .Child("Back")!;

        // The position 64 from the left becomes 64 from the right with or without a mirror on the
        // parent. With one, the button must not be mirrored twice, which would put it back at the
        // left.
        Assert.Equal((1, -64), (back.Rect!.AnchorMin.X, back.Rect.AnchoredPosition.X));
        Assert.Equal(-1, back.Child("Icon")!.Transform.LocalScale.X);
    }

    [Fact]
    public void ACopyOfAMirroredRowIsMirroredToo()
    {
        ZrLanguage.language = Language.fa;
        var row = Instantiate("""<object name="Row"><RtlMirror/><object name="Icon" anchor="left" at="8,0" size="10,10"/></object>""");

        // -8 is the mirrored place. A copy that mirrored the copied position once more would end
        // at 8.
        Assert.Equal(-8, row.Copy().Child("Icon")!.Rect!.AnchoredPosition.X);
    }

    [Fact]
    public void WhatOutlivesAChangeOfTheLanguageIsMirroredOrTurnedBackWhenItIsShownAgain()
    {
        var bar = Instantiate("""
            <object name="Bar"><RtlMirror/>
              <object name="Back" style="back" at="64,-32"/>
              <object name="Level" style="progress"><Slider value="0.25"/></object>
            </object>
            """);
        // Going from fa to ar checks that an object already mirrored is not turned back by a
        // second right-to-left language. The step to en must restore the places from the template.
        foreach (var (language, x, fillFrom) in new[] { (Language.fa, -64f, 0.75f), (Language.ar, -64, 0.75f), (Language.en, 64, 0) })
        {
            // The language is changed while the bar is hidden; showing it again is what applies
            // the new direction.
            bar.Active = false;
            ZrLanguage.language = language;
            bar.Active = true;

            Assert.Equal(x, bar.Child("Back")!.Rect!.AnchoredPosition.X);
            Assert.Equal(fillFrom, bar.Child("Level/FillArea/Fill")!.Rect!.AnchorMin.X);
        }
    }

    /// <summary>
    /// A lean of 24 degrees becomes -24, which is 336. 90 and -90 keep their direction, since
    /// mirroring them would swap up and down. Adding 360 before the remainder brings negative
    /// angles into the range from 0 to 360.
    /// </summary>
    [Theory]
    [InlineData(24, 336)]
    [InlineData(90, 90)]
    [InlineData(-90, 270)]
    public void InAMirroredRowWhatLeansLeansTheOtherWayAndAnArrowKeepsPointingUpOrDown(float angle, float mirrored)
    {
        ZrLanguage.language = Language.fa;
        var row = Instantiate($"""<object name="Row"><RtlMirror /><object name="Part" rotation="0,0,{angle}" /></object>""");

        Assert.Equal(mirrored, (row.Child("Part")!.Transform.LocalEulerAngles.Z + 360) % 360, 0.01);
    }

    /// <summary>
    /// With two columns of 20 the centres are at 10 and 30, and the third cell starts a new line at
    /// 10. From the right they are 100 - 10 = 90, 100 - 30 = 70 and 90 again.
    /// </summary>
    [Theory]
    [InlineData(Language.en, new[] { 10f, 30, 10 })]
    [InlineData(Language.fa, new[] { 90f, 70, 90 })]
    public void AGridBeginsWhereTheLanguageDoes(Language language, float[] places)
    {
        ZrLanguage.language = language;
        var grid = Instantiate("""
            <object name="Grid" size="100,40">
              <GridLayout CellSize="20,20" Constraint="FixedColumnCount" ConstraintCount="2" />
              <object name="First" /> <object name="Second" /> <object name="Third" />
            </object>
            """);

        // Lays the grid out now, so the cells have their places when they are read.
        Layouts.Refresh(grid);

        Assert.Equal(places, grid.Transform.Children.Select(child => child.SceneObject.Rect!.AnchoredPosition.X));
    }

    /// <summary>
    /// The children named Left and Right swap sides in Persian, as do Previous and Next, so Left
    /// remains the page that is read first.
    /// </summary>
    [Theory]
    [InlineData(Language.en, new[] { -320f, 320, -640, 640 }, 1)]
    [InlineData(Language.fa, new[] { 320f, -320, 640, -640 }, -1)]
    public void ABookIsReadFromWhereTheLanguageBegins(Language language, float[] places, float arrow)
    {
        ZrLanguage.language = language;
        var page = Instantiate("""<object name="Page" style="chronicle" />""");

        string[] names = ["Book/Pages/Left", "Book/Pages/Right", "Previous", "Next"];
        Assert.Equal(places, names.Select(name => page.Child(name)!.Rect!.AnchoredPosition.X));
        Assert.Equal(arrow, page.Child("Next")!.Transform.LocalScale.X);
    }

    /// <summary>
    /// The label is bound to the built-in dictionary, which needs no resource handler. An extra
    /// component such as RtlTextAnchor goes into the parameter more.
    /// </summary>
    private Text Label(string key, string more = "") => Instantiate($"""
        <object name="Label" size="200,200">
          <Text /> <ZrLanguageTextController _dictName="builtin" _index="{key}" /> {more}
        </object>
        """).Get<Text>()!;
}
