/*
 * Lists the Chronicle's chapters and parts over double pages and opens the one that is clicked.
 * initPage makes all the row items first and then asks once for the whole contents, so turning a
 * page only refills items from _curCatalogDataList. refreshFlipPageInfo moves _curPageIndex and
 * works out which rows belong on the page, allowing for the shorter first half page. A click hides
 * the catalogue, opens the chapter over it and raises ChapterOpened.
 */
namespace Arvenhold.Client.Collection;

/// <summary>The Chronicle's table of contents. The first page has the title, and so fewer rows.</summary>
public sealed class SageBookCatalogCtrl : Component
{
    /// <summary>All of the catalogue; hidden once a chapter is open over it.</summary>
    public SceneObject Content = null!;

    public SceneObject FirstHalfPageContainer = null!, LeftHalfPageContainer = null!, RightHalfPageContainer = null!;
    public SceneObject Title = null!, PrePageBtn = null!, NextPageBtn = null!, ChapterInfoContainer = null!;
    public PageTurn Pages = null!;

    /// <summary>The rows below the title, and those of any other half page.</summary>
    public int FirstPateCatalogCount = 5, PerCatalogCount = 6;

    private List<CatalogItemCtrl> _firstHalfPageItemList = [], _commonPageItemList = [];
    private List<CatalogData> _curCatalogDataList = [];
    private List<string> _allParagraphIdList = [];
    private int _curPageIndex;

    public event Action? ChapterOpened;

    public static SageBookCatalogCtrl Show(SceneObject parentObj)
    {
        var catalogue = SageBook.Make<SageBookCatalogCtrl>(
            parentObj, SageBook.Templates + "SageBookCatalogPage", isSetSizeZero: true);
        catalogue.initPage();
        return catalogue;
    }

    public void OnClickPreBtn() => CheckPageCatalogInfo(-1);

    public void OnClickNextBtn() => CheckPageCatalogInfo(1);

    public void OnClickCatalogItem(CatalogData data)
    {
        Content.Active = false;
        // The full list of chapter ids goes along, so that the chapter page can turn on to its
        // neighbours by itself.
        SageBookChapterInfoCtrl.Show(ChapterInfoContainer, data.ParagraphId, _allParagraphIdList, data.SubChapterId);
        ChapterOpened?.Invoke();
    }

    private void initPage()
    {
        _firstHalfPageItemList = Items(FirstPateCatalogCount, _ => FirstHalfPageContainer);
        // With 6 rows to a half page, places 0 to 5 go to the left and 6 to 11 to the right.
        _commonPageItemList =
            Items(2 * PerCatalogCount, place => place < PerCatalogCount ? LeftHalfPageContainer : RightHalfPageContainer);
        RpcClient.For(this).Rpc(SageBook.Routes + "on_getBookCatalogInfo", null, reply =>
        {
            // Without a reply the items stay hidden, as they were made.
            if (reply == null)
                return;
            var contents = new RecordReader(reply);
            _allParagraphIdList = contents.List("allParagraphIdList").ConvertAll(id => ValueText.Of(id));
            _curCatalogDataList = contents.List("catalogDatas").ConvertAll(CatalogData.Parse);
            refreshFlipPageInfo(0);
        }, AlertManager.ShowMini);

        List<CatalogItemCtrl> Items(int count, Func<int, SceneObject> parentOf) =>
            [.. Enumerable.Range(0, count).Select(place => CatalogItemCtrl.Show(parentOf(place), this, $"catalogItem{place}"))];
    }

    private void CheckPageCatalogInfo(int value)
    {
        // The title is hidden for the length of the turn, and the refill shows it again if the
        // first page is reached.
        Title.Active = false;
        Pages.Turn(value, () => refreshFlipPageInfo(value));
    }

    private void refreshFlipPageInfo(int value)
    {
        _curPageIndex += value;
        bool isFirst = _curPageIndex == 0;
        Title.Active = FirstHalfPageContainer.Active = isFirst;
        PrePageBtn.Active = LeftHalfPageContainer.Active = !isFirst;

        // The first page joins its own short left half to the right half of the common items, 5 +
        // 6 = 11 rows, and later pages use all 12.
        var items = isFirst ? [.. _firstHalfPageItemList, .. _commonPageItemList[PerCatalogCount..]] : _commonPageItemList;
        // The place just past this page's last row. With 5 and 6 rows, page 0 ends at 11 and page
        // 1 at 5 + 6 * 3 = 23, so page 1 starts at 23 - 12 = 11, right where page 0 stopped.
        int end = FirstPateCatalogCount + PerCatalogCount * (1 + 2 * _curPageIndex);
        // Places past the end of the contents give null, which hides the item.
        foreach (var (place, item) in items.Index())
            item.RefreshCatalogData(_curCatalogDataList.ElementAtOrDefault(end - items.Count + place));
        // Hidden items still hold an earlier title, which must not affect the size of those on
        // show.
        LogicUtils.ShrinkTogether(items.Where(item => item.SceneObject.Active).Select(item => item.CatalogTitle));
        NextPageBtn.Active = end < _curCatalogDataList.Count;
    }
}
