/*
 * Makes one chapter tab for the sage book and reports its selection. Show ties the tab to its
 * chapter, the book and the shared toggle group; when it is switched on, it passes its chapter
 * back to the book.
 */
namespace Arvenhold.Client.Modes;

/// <summary>The sage book's tab for one chapter.</summary>
public sealed class OptionChapterBtnCtrl : Component
{
    public Text ChapterOrderTitle = null!;
    public Toggle ToggleCtrl = null!;

    private MainChapterData curData = null!;
    private PVESageBookCtrl bookCtrl = null!;

    public static OptionChapterBtnCtrl Show(
        SceneObject parentObj, ToggleGroup optionAnchor, PVESageBookCtrl bookCtrl, MainChapterData data)
    {
        var tab = LogicUtils.AddChild<OptionChapterBtnCtrl>(
            parentObj, PVEMap.DialogTemplates + "OptionChapterBtn", goName: "ChapterTab" + data.MainChapterID)!;
        tab.curData = data;
        tab.bookCtrl = bookCtrl;
        tab.ToggleCtrl.Group = optionAnchor;
        tab.ChapterOrderTitle.SetText(data.MainOrderTitle);
        return tab;
    }

    public void OnClickChapterBtn(bool isOn)
    {
        // The handler also receives false, and a tab being switched off must not open its chapter.
        if (isOn)
            bookCtrl.OnClickChapterBtn(curData);
    }
}
