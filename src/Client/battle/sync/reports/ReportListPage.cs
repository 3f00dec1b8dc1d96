/*
 * Loads lists of battles from the server and shows them in a scroll panel whose rows are made once
 * and refilled. A page calls SetUp first, which makes the rows and hooks up the panel, and then
 * Load, which swaps in a new list. The panel fills its rows by index through OnInitializeItem. The
 * favourites page loads on its first showing and again once the list has been cleared.
 */
namespace BattleLogic;

/// <summary>The base of the pages that list battles in the featured row.</summary>
public abstract class ReportListPage : Component
{
    public UIWarpContent_V2 DragPanel = null!;
    public SceneObject ReportItemContainer = null!;
    public Text TipInfo = null!;

    private ReportScene? _reportSceneCtrl;

    protected List<WonderfulReportData> _curWonderfulReportList { get; private set; } = [];

    /// <summary>Makes the rows. False when the page has them already.</summary>
    protected bool SetUp(ReportScene parentCtrl)
    {
        if (DragPanel.CheckIsInited())
            return false;
        _reportSceneCtrl = parentCtrl;
        // Hooked up before Init and the templates, so the panel has its handler from the start.
        DragPanel.onInitializeItem = OnInitializeItem;
        DragPanel.Init();
        DragPanel.CreateTemplateForShow(
            [.. Enumerable.Range(0, DragPanel.ItemTemplateCount)
                .Select(_ => WonderfulReportItemCtrl.Show(ReportItemContainer).SceneObject)]);
        return true;
    }

    /// <param name="listKey">Where the reply has its list.</param>
    /// <param name="emptyTip">Shown in place of an empty list.</param>
    protected void Load(string handler, MessageMap? data, string listKey, string emptyTip, Action? onShown = null)
    {
        // An empty list takes the old rows away, and the loading text stands in as its tip until
        // the reply comes.
        ShowList([], ZrLanguageBuiltin.loading.value);
        RpcClient.For(this).Newest().Rpc(ReportScene.Routes + handler, data, reply =>
        {
            ShowList([.. ReportItemData.ListOf(reply, listKey).Select(WonderfulReportData.Parse)], emptyTip);
            onShown?.Invoke();
        }, AlertManager.Show);
    }

    private void ShowList(List<WonderfulReportData> reports, string emptyTip)
    {
        // Has to be set before SetDataCount, because OnInitializeItem looks the rows up in this
        // list.
        _curWonderfulReportList = reports;
        DragPanel.content.AnchoredPosition = DragPanel.originalContentPos;
        DragPanel.SetDataCount(reports.Count);
        TipInfo.SetText(emptyTip);
        TipInfo.SceneObject.Active = reports.Count == 0;
    }

    private void OnInitializeItem(SceneObject go, int dataIndex)
    {
        // An index beyond the list leaves the row as it is.
        if (_curWonderfulReportList.ElementAtOrDefault(dataIndex) is { } report)
            go.Get<WonderfulReportItemCtrl>()!.RefreshUIPage(report, _reportSceneCtrl);
    }
}

/// <summary>The battles that the player has kept from the chat. It loads once.</summary>
public sealed class SelfFavouritesReportPageCtrl : ReportListPage
{
    public void Show(ReportScene parentCtrl)
    {
        if (SetUp(parentCtrl))
            LoadFavourites();
    }

    public void ClearFavouritesReports() =>
        RpcClient.For(this).Once().Rpc(ReportScene.Routes + "on_cleanPlayerFavoruitesReportState", null, _ =>
        {
            AlertManager.Show(LangDicReport.favouritesCleared.value);
            // The list is fetched again rather than emptied here, so the page shows what the
            // server now holds.
            LoadFavourites();
        }, AlertManager.Show);

    private void LoadFavourites() => Load("on_get_PlayerFavouritesReport", null, "favouritesWonderfulReportDatas", emptyTip: "");
}
