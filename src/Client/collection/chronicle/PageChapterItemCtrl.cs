/*
 * Shows a chapter part's picture, title, text and completion sign. SageBookChapterInfoCtrl keeps
 * one item for each side of the double page, refills it as pages turn, and receives its clicks.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Collection;

/// <summary>One part of a chapter, on a page of its own. A click opens its missions.</summary>
public sealed class PageChapterItemCtrl : Component
{
    public Text SubChapterTitle = null!, SubChapterDesc = null!;
    public RawImage SubChapterImg = null!;
    public Image CompleteSign = null!;

    private SageBookChapterInfoCtrl chapterInfoCtrl = null!;
    private PageChapterData? curData;

    public static PageChapterItemCtrl Show(SceneObject parentObj, SageBookChapterInfoCtrl chapterInfoCtrl)
    {
        var item = SageBook.Make<PageChapterItemCtrl>(parentObj, SageBook.Templates + "PageChapterItem");
        item.chapterInfoCtrl = chapterInfoCtrl;
        item.CompleteSign.Sprite = SageBook.CompleteSign();
        return item;
    }

    public void RefreshPageChapterInfo(PageChapterData data)
    {
        // The texture is loaded only if the picture differs from the one on show. The comparison
        // needs the old data, so curData is replaced after it.
        if (data.SubChapterImg != curData?.SubChapterImg)
            ZrResourcesHelper.LoadTextureToRawImage(SubChapterImg, $"StoryLineBG/{data.SubChapterImg}.jpg");
        curData = data;
        SubChapterTitle.SetText(data.SubChapterTitle);
        SubChapterDesc.SetText(data.SubChapterDesc);
        CompleteSign.SceneObject.Active = data.IsFinish;
    }

    /// <summary>
    /// Before the first refill curData is null, which the receiver ignores.
    /// </summary>
    public void OnClickPageChapterBtn() => chapterInfoCtrl.OnClickPageChapterItem(curData);
}
