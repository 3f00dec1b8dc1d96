/*
 * Shows the same sheet in two languages at once, although the current language is one global
 * setting. Compare clears the old pair, and AddSheet switches the language, builds a sheet and
 * fills its labels. The setting is put back afterwards, so the rest of the game keeps its own.
 */
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>One template in two languages, side by side: joined letters, drawing order, digits and wrapping.</summary>
public sealed class LanguagesPage : GalleryPage
{
    private readonly List<SceneObject> _sheets = [];

    protected override void Build()
    {
        ZrResources.InitHandler();
        Compare(Language.en, Language.fa);
        Step("English and Arabic", () => Compare(Language.en, Language.ar));
        Step("Simplified and traditional Chinese", () => Compare(Language.cn, Language.tw));
    }

    private void Compare(Language left, Language right)
    {
        // Destroyed at once and then forgotten, so that the old pair neither lies under the new
        // one nor is destroyed twice.
        _sheets.ForEach(sheet => sheet.DestroyNow());
        _sheets.Clear();

        var before = ZrLanguage.language;
        AddSheet(left, -440);
        AddSheet(right, 440);
        ZrLanguage.language = before;
    }

    private void AddSheet(Language language, float x)
    {
        // Has to come before the sheet is shown and the labels are formatted, as those texts are
        // looked up in the language then in force.
        ZrLanguage.language = language;
        var sheet = Show("Gallery/LanguageSheet");
        sheet.Rect!.AnchoredPosition = new Vector2(x, 0);
        _sheets.Add(sheet);

        Text Label(string name) => sheet.Child(name)!.Get<Text>()!;
        Label("Progress").SetText(ZrLanguageBuiltin.staticDownloadFiles.Format("3/12", "25.0%"));
        Label("Invitation").SetText(LangDicGameTipMsg.invite2v1Tip.Format("Aldith42"));
        Label("Question").SetText(LangDicSage.makeConsumeCrystalCount.Format("<color=#E0A83E>400</color>"));
    }
}
