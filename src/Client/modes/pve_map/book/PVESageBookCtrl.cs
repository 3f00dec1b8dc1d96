using Arvenhold.Client.Collection;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

public enum SageBookOptionTag { None, Catalog, Chapter, Task, Handbook, Achievebook }

/// <summary>The sage book, laid over the story's page: a frame with tabs round the book's own pages.</summary>
public sealed class PVESageBookCtrl : ZrBaseDialog
{
    private static PVESageBookCtrl? _instance;

    /// <summary>Holds the page of the current tab.</summary>
    public SceneObject PageContainer = null!;

    public Toggle CatalogBtn = null!, HandBookBtn = null!;
    public SceneObject ChapterBtnContainer = null!;
    public ToggleGroup OptionBtnAnchor = null!;

    private List<string> _chapterIds = [];

    public SageBookOptionTag curBookTag { get; private set; }

    /// <summary>The book is hidden for a while, and comes back with the story's page.</summary>
    public bool IsAutoShow { get; private set; }

    /// <param name="page">The cards or the Chronicle's contents.</param>
    public static PVESageBookCtrl Show(SageBookOptionTag page = SageBookOptionTag.Handbook)
    {
        if (_instance == null)
        {
            _instance = LogicUtils.AddChild<PVESageBookCtrl>(
                ZrBaseApp.inst!.defaultPanel, PVEMap.DialogTemplates + "PVESageBookUIV001", isSetSizeZero: true)!;
            RpcClient.For(_instance).Rpc(
                ParagraphInfoDialogCtrl.Module + "on_getParagraphInfoInfosInMap", null, _instance.ShowChapterButtons,
                AlertManager.ShowMini);
        }
        _instance.refreshPage(page);
        _instance.ResetPageDepth();
        return _instance;
    }

    public static void ReturnPage()
    {
        if (_instance.OrNull() is { IsAutoShow: true } book)
            book.ResetPageDepth();
    }

    public void ClosePage(bool isShowForReturn)
    {
        IsAutoShow = isShowForReturn;
        SceneObject.Active = false;
        if (isShowForReturn)
            return;
        _instance = null;
        RefreshPlayerRelativeData();
        SceneObject.Destroy();
    }

    /// <summary>The book's pages may have given the player something.</summary>
    public void RefreshPlayerRelativeData() => Player.ForceGetLocalPlayer().UpdatePlayerData();

    public void ShowCommonHeadBanner()
    {
        if (HeadBannerCtrl.GetInstance() is not { } bar)
            return;
        bar.ShowCommonHeadBanner();
        bar.ShowTitle(LangDicCommon.book.value);
        bar.SetCustomReturn(OnClickClosePage);
    }

    public void OnClickHandbookBtn(bool isOn)
    {
        if (isOn && curBookTag != SageBookOptionTag.Handbook)
            SageBookHandBookCtrl.Show(switchSageBookContent(SageBookOptionTag.Handbook));
    }

    public void OnClickCatalogBtn(bool isOn)
    {
        // The tab is the only way back from a chapter, so it must be off by then.
        if (isOn)
            SageBookCatalogCtrl.Show(switchSageBookContent(SageBookOptionTag.Catalog)).ChapterOpened += () =>
                CatalogBtn.IsOn = false;
    }

    public void OnClickChapterBtn(MainChapterData chapter) =>
        SageBookChapterInfoCtrl.Show(switchSageBookContent(SageBookOptionTag.Chapter), chapter.MainChapterID, _chapterIds, 0);

    /// <summary>The book fills the screen, and the top bar over it has the button.</summary>
    public override void GoBack() => HeadBannerCtrl.GetInstance()?.OnClickReturn();

    public void OnClickClosePage()
    {
        PVEMainScene.GetInstance()?.MapCtrl.RestoreHeadBanner();
        ClosePage(false);
    }

    private void refreshPage(SageBookOptionTag page)
    {
        if (page == SageBookOptionTag.Catalog)
        {
            CatalogBtn.IsOn = true;
            return;
        }
        HandBookBtn.IsOn = true;
        OnClickHandbookBtn(true);
    }

    /// <returns>The emptied place for that tab's page.</returns>
    private SceneObject switchSageBookContent(SageBookOptionTag tag)
    {
        curBookTag = tag;

        // The hand book has tabs of its own in that place.
        CatalogBtn.SceneObject.Active = tag != SageBookOptionTag.Handbook;
        LogicUtils.ClearAllOldContents(PageContainer.Transform, clearImmedatia: true);
        return PageContainer;
    }

    private void ShowChapterButtons(object? reply)
    {
        var open = ParagraphMapData.ParseArray(new RecordReader(reply)["paragraphInfos"])
            .FindAll(chapter => chapter.ParagraphState > ParagraphState.Locked);
        _chapterIds = open.ConvertAll(chapter => chapter.ParagraphId);
        foreach (var chapter in open)
            OptionChapterBtnCtrl.Show(ChapterBtnContainer, OptionBtnAnchor, this,
                new(chapter.ParagraphId, ValueText.Of(chapter.IndexInAllChapter + 1)));
    }

    private void ResetPageDepth()
    {
        IsAutoShow = false;
        SceneObject.Active = true;
        Transform.SetAsLastSibling();
        ShowCommonHeadBanner();
    }
}
