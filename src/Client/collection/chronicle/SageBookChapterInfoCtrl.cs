/*
 * Pages through one chapter and on into the chapters beside it. getPageChapterData loads a
 * chapter, replaces the shared state and only then runs its callback, which picks the page to
 * show. CheckPageChapterInfo turns within the loaded parts if it can, and otherwise loads the
 * neighbour from _allParagraphIdList first. ShowPage draws everything from that state, so it must
 * not run before the first load. A click on a part hides Content and opens the part's missions.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Collection;

/// <summary>
/// One chapter of the Chronicle: its opening page, then a page for each part. Turning past either end loads the neighbouring
/// chapter.
/// </summary>
public sealed class SageBookChapterInfoCtrl : Component
{
    private const string Indent = "\u3000\u3000";

    /// <summary>All of the chapter; hidden while a part's missions are open over it.</summary>
    public SceneObject Content = null!;

    public SceneObject PrePageBtn = null!, NextPageBtn = null!, MissionInfoContainer = null!;
    public SceneObject FirstPageChapter = null!, LeftPageContainer = null!, RightPageContainer = null!, LeftTip = null!,
        RightTip = null!;
    public Text FirstPageTitle = null!, FirstPageDesc = null!, FirstPageCatalog = null!;
    public PageTurn Pages = null!;

    private PageChapterItemCtrl _leftPageChapter = null!, _rightPageChapter = null!;
    private ParagraphSageBookData _curPagraphData = null!;
    private List<PageChapterData> _pageChapterDataList = [];
    private List<string> _allParagraphIdList = [];
    private int _curParagraphIdIndex, _curPageIndex;
    private bool _isLoading;

    /// <summary>
    /// Page 0 holds the opening and part 0, and page n holds parts 2n - 1 and 2n. With 5 parts the
    /// last page is 2, with parts 3 and 4; with 4 parts it is also 2, with part 3 alone; with none
    /// it is 0.
    /// </summary>
    private int LastPage => _pageChapterDataList.Count / 2;

    /// <param name="toSkipSubChapterId">The part to open at; below 1 for the chapter's first page.</param>
    public static SageBookChapterInfoCtrl Show(
        SceneObject parentObj, string paragraphId, List<string> allParagraphIdList, int toSkipSubChapterId)
    {
        var page = SageBook.Make<SageBookChapterInfoCtrl>(
            parentObj, SageBook.Templates + "SageBookChapterInfoPage", isSetSizeZero: true);
        page.initPage(paragraphId, allParagraphIdList, toSkipSubChapterId);
        return page;
    }

    public void OnClickPreBtn() => CheckPageChapterInfo(-1);

    public void OnClickNextBtn() => CheckPageChapterInfo(1);

    public void OnClickPageChapterItem(PageChapterData? data)
    {
        if (data == null)
            return;
        Content.Active = false;
        SageBookTaskInfoCtrl.Show(MissionInfoContainer, data, this);
    }

    private void initPage(string paragraphId, List<string> allParagraphIdList, int toSkipSubChapterId)
    {
        _allParagraphIdList = allParagraphIdList;
        _leftPageChapter = PageChapterItemCtrl.Show(LeftPageContainer, this);
        _rightPageChapter = PageChapterItemCtrl.Show(RightPageContainer, this);
        getPageChapterData(paragraphId, () =>
        {
            int place = _pageChapterDataList.FindIndex(part => part.SubChapterId == toSkipSubChapterId);
            // The reverse of that layout: place 0 is on page 0, places 1 and 2 on page 1, place 3
            // on page 2. A part that is not in the chapter opens the last page.
            ShowPage(toSkipSubChapterId < 1 ? 0 : place < 0 ? LastPage : (place + 1) / 2);
        });
    }

    private void CheckPageChapterInfo(int value)
    {
        // One load or turn at a time, since each works from the page index and chapter that the
        // other may change.
        if (_isLoading || Pages.IsTurning)
            return;
        int page = _curPageIndex + value;
        if (page >= 0 && page <= LastPage)
            Pages.Turn(value, () => ShowPage(page));
        else if (_allParagraphIdList.ElementAtOrDefault(_curParagraphIdIndex + value) is { } neighbour)
            getPageChapterData(neighbour, () => Pages.Turn(value, () => ShowPage(value > 0 ? 0 : LastPage)));
    }

    // Nothing changes until the chapter has come, so a failure leaves the book where it was.
    private void getPageChapterData(string paragraphId, ZrCallBackVoid finishCallBack)
    {
        _isLoading = true;
        RpcClient.For(this).RpcWait(SageBook.Routes + "on_getPageChapterInfo", new MessageMap { ["paragraphId"] = paragraphId },
            reply =>
            {
                // Cleared before the reply is looked at, and on an error too, or the page buttons
                // would stay dead.
                _isLoading = false;
                if (reply == null)
                    return;
                var pages = new RecordReader(reply);
                var chapter = ParagraphSageBookData.Parse(pages.Record("paragraphInfo").Map);
                var parts = pages.List("subChapterDatas").OfType<MessageMap>();
                _pageChapterDataList = [.. parts.Select(part => PageChapterData.Parse(part, "", chapter.Title))];
                _curPagraphData = chapter;
                _curParagraphIdIndex = _allParagraphIdList.IndexOf(paragraphId);
                // Called last, because the callbacks read the new list of parts through LastPage
                // and ShowPage.
                finishCallBack();
            },
            error =>
            {
                _isLoading = false;
                AlertManager.ShowMini(error);
            });
    }

    private void ShowPage(int page)
    {
        _curPageIndex = page;
        FirstPageChapter.Active = page == 0;
        FirstPageTitle.SetText(_curPagraphData.Title);
        FirstPageDesc.SetText(Indent + _curPagraphData.Content);
        FirstPageCatalog.SetText(
            string.Concat(_pageChapterDataList.Select(part => $"{part.SubChapterOrderTitle}{part.SubChapterTitle}\n")));
        // On page 0 the left place is -1, which no part has, so that side's container is hidden.
        Fill(LeftPageContainer, _leftPageChapter, 2 * page - 1);
        Fill(RightPageContainer, _rightPageChapter, 2 * page);
        // The tips appear only for a chapter without parts.
        LeftTip.Active = RightTip.Active = _pageChapterDataList.Count == 0;
        // At either end of the chapter the button stays as long as there is another chapter to
        // turn to.
        PrePageBtn.Active = page > 0 || _curParagraphIdIndex > 0;
        NextPageBtn.Active = page < LastPage || _curParagraphIdIndex < _allParagraphIdList.Count - 1;
    }

    private void Fill(SceneObject container, PageChapterItemCtrl item, int place)
    {
        var part = _pageChapterDataList.ElementAtOrDefault(place);
        container.Active = part != null;
        if (part != null)
            item.RefreshPageChapterInfo(part);
    }
}
