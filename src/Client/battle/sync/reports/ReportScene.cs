/*
 * Runs the tabs of the report screen and shows the page that belongs to the chosen one. OnStart
 * builds the tabs and clicks one of them; a click reaches switchReportContent through the tab's
 * handler, which turns the pages on or off and calls Show on the active one. The chosen tab is
 * kept in a private cookie, which the next start reads to pick the first page. Choosing the
 * current tab again does nothing.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The numbers are stored in the cookie, so a new order would change what a stored choice means.
/// None has no tab and stands for the time before the first choice.
/// </summary>
public enum ReportOptionTag { None, Wonderful, Self, Favourites, Find }

/// <summary>The screen of battle reports. Its last two tabs are in debug builds only.</summary>
public sealed class ReportScene : ZrBaseScene
{
    internal const string Routes = "main.logic_battle_report.";

    private const string TabKey = "reportOptionTag";

    public WonderfulReportCtrl WonderfulReportCtrl = null!;
    public SelfReportCtrl SelfReportCtrl = null!;
    public SelfFavouritesReportPageCtrl SelfFavouritesReportCtrl = null!;
    public FindBattleCtrl FindBattleByIdCtrl = null!;
    public ReportPlayerCorpsCardInfoCtrl CorpsCardInfoCtrl = null!;

    /// <summary>The choice of rank, which goes with the featured battles.</summary>
    public SceneObject WonderfulReportBtnDetail = null!;

    public SceneObject LabelParent = null!;

    private readonly Dictionary<ReportOptionTag, TagBtnCtrl> _tabs = [];
    private ReportOptionTag _curOptionTag;

    public void ShowPlayerCorpsCardInfo(string battleId, ReportPlayerData playerData, ReportPlayerCorpsData corpsData) =>
        CorpsCardInfoCtrl.Show(battleId, playerData, corpsData);

    protected override void OnStart()
    {
        AddTab(ReportOptionTag.Wonderful, LangDicReport.wonderfulReport.value, "Video_3", OnClickWonderfulReportBtn);
        AddTab(ReportOptionTag.Self, LangDicReport.selfReport.value, "report_icon", OnClickSelfReportBtn);
        if (AppBuildInfo.buildType == ZrBuildType.Debug)
        {
            AddTab(
                ReportOptionTag.Favourites, LangDicReport.favouriteReport.value, "report_icon", OnClickSelfFavouritesReportBtn);
            AddTab(ReportOptionTag.Find, LangDicReport.findReport.value, "report_icon", OnClickFindReportBtn);
        }
        // Format "D" gives the number as text, so Self is stored as "2". Only that value brings
        // its tab back; after Favourites, Find or no cookie the screen opens on Wonderful, which
        // is added in every build type.
        bool wasOnOwn = Cookie.GetPrivate(TabKey) == ReportOptionTag.Self.ToString("D");
        _tabs[wasOnOwn ? ReportOptionTag.Self : ReportOptionTag.Wonderful].OnClick();
    }

    private void OnClickWonderfulReportBtn(string type) => switchReportContent(ReportOptionTag.Wonderful);

    private void OnClickSelfReportBtn(string type) => switchReportContent(ReportOptionTag.Self);

    private void OnClickSelfFavouritesReportBtn(string type) => switchReportContent(ReportOptionTag.Favourites);

    private void OnClickFindReportBtn(string type) => switchReportContent(ReportOptionTag.Find);

    private void AddTab(ReportOptionTag tag, string name, string icon, ZrCallBackString onClick)
    {
        var tab = _tabs[tag] = TagBtnCtrl.GetTagBtn(LabelParent);
        tab.SceneObject.Name = tag.ToString();
        tab.Init("", name, icon, isSelect: false, onClick);
    }

    private void switchReportContent(ReportOptionTag tag)
    {
        if (tag == _curOptionTag)
            return;
        // On the first switch the current tag is None, for which there is no tab, so nothing is
        // deselected.
        _tabs.GetValueOrDefault(_curOptionTag)?.Deselect();
        _curOptionTag = tag;
        Cookie.SetPrivate(TabKey, tag.ToString("D"));

        WonderfulReportCtrl.SceneObject.Active = WonderfulReportBtnDetail.Active = tag == ReportOptionTag.Wonderful;
        // A missing or unreadable cookie gives 0, with which the page falls back on the player's
        // own rank.
        if (WonderfulReportCtrl.SceneObject.Active)
            WonderfulReportCtrl.Show(
                this, int.TryParse(Cookie.GetPrivate(WonderfulReportCtrl.LevelKey), out int level) ? level : 0);
        SelfReportCtrl.SceneObject.Active = tag == ReportOptionTag.Self;
        if (SelfReportCtrl.SceneObject.Active)
            SelfReportCtrl.Show();
        SelfFavouritesReportCtrl.SceneObject.Active = tag == ReportOptionTag.Favourites;
        if (SelfFavouritesReportCtrl.SceneObject.Active)
            SelfFavouritesReportCtrl.Show(this);
        FindBattleByIdCtrl.SceneObject.Active = tag == ReportOptionTag.Find;
        if (FindBattleByIdCtrl.SceneObject.Active)
            FindBattleByIdCtrl.Show();
    }
}
