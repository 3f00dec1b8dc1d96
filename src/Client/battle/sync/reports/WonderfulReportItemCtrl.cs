/*
 * Draws one battle as a row, with its players, decks, views and praise, and handles the clicks on
 * it. Show makes the row and RefreshUIPage fills it; the click handlers work on the data of the
 * last RefreshUIPage, so that must come first. Praise is changed on the data itself, and the row
 * is redrawn from there. ReportCorpsButton draws one player's deck from a ReportPlayerCorpsData.
 */
namespace BattleLogic;

/// <summary>The row of a featured battle, a favourite, or one that was looked up. It has room for two players.</summary>
public sealed class WonderfulReportItemCtrl : Component
{
    /// <summary>
    /// One view more than this is shown as "&gt;999999999".
    /// </summary>
    private const int MostViewsShown = 999_999_999;

    public Text Mode = null!, ExpendTime = null!, TimeAgo = null!, ViewCount = null!, ViewedTip = null!;
    public Text PraiseCount = null!;
    public Image Thumb = null!;
    public SceneObject NewTag = null!;
    public ReportPlayerView[] Players = [];
    public ReportCorpsButton[] Corps = [];

    private WonderfulReportData _data = null!;
    private ReportScene? _reportSceneCtrl;

    public static WonderfulReportItemCtrl Show(SceneObject goParent) =>
        LogicUtils.AddChild<WonderfulReportItemCtrl>(goParent, "BuildOut/SceneTemplates/Report/WonderfulReportItem")!;

    /// <param name="reportSceneCtrl">Shows the decks; none where they are not known.</param>
    public void RefreshUIPage(WonderfulReportData data, ReportScene? reportSceneCtrl)
    {
        _data = data;
        _reportSceneCtrl = reportSceneCtrl;
        var report = data.ReportData;
        Mode.SetText(report.ModeName);
        ExpendTime.SetText(report.Duration);
        TimeAgo.SetText(report.finishDate);
        ViewCount.SetText(LangDicCommon.viewCount.value + (report.viewCount > MostViewsShown ? ">" : "")
            + Math.Min(report.viewCount, MostViewsShown));
        ViewedTip.SetText(data.IsViewed ? LangDicCommon.alreadyViewed.value : "");
        NewTag.Active = data.IsNew;
        ShowPraise();
        // Players and Corps share the index, so Corps needs at least as many entries as Players.
        // With one player in the report, the second place and its deck button are hidden, even if
        // a second deck was sent.
        for (int i = 0; i < Players.Length; i++)
        {
            Players[i].Show(report.playerDatas.ElementAtOrDefault(i), hasHeadBox: true);
            Corps[i].Show(i < report.playerDatas.Count ? data.CorpsDatas.ElementAtOrDefault(i) : null);
        }
    }

    private void OnClickVideo()
    {
        // Built at the click, so the call made later names this battle even if the row has been
        // filled with another meanwhile.
        var battle = new MessageMap { ["battleId"] = _data.ReportData.battleId };
        BattleVideoManager.inst.EnterBattleVideo(_data.ViewPid, isShare: false, _data.ReportData,
            () => RpcClient.inst.Rpc(ReportScene.Routes + "on_update_playerWonderfulReportViewState", battle, null,
                AlertManager.Show));
    }

    private void OnClickPraise()
    {
        if (_data.IsPraised)
            return;
        // Set before the count goes up, so a further click stops above and adds nothing. The row
        // shows the new count without waiting for an answer.
        _data.IsPraised = true;
        _data.ReportData.praiseCount++;
        BattleVideoManager.inst.UpdateReportPraiseCount(_data.ReportData.battleId);
        ShowPraise();
    }

    private void ShowPraise()
    {
        PraiseCount.SetText(ValueText.Of(_data.ReportData.praiseCount));
        Thumb.Color = Theme.Color(_data.IsPraised ? "brass" : "text-second");
    }

    private void OnClickOnePlayerCorpsBtn() => ShowCorps(0);

    private void OnClickAnotherPlayerCorpsBtn() => ShowCorps(1);

    /// <summary>
    /// Both lists are indexed directly, so this player's deck must exist; RefreshUIPage hides the
    /// deck button where it does not. Without a scene nothing happens, and the lists are not read.
    /// </summary>
    private void ShowCorps(int player) =>
        _reportSceneCtrl?.ShowPlayerCorpsCardInfo(_data.ReportData.battleId, _data.ReportData.playerDatas[player],
            _data.CorpsDatas[player]);

    private void OnClickShare() => ReportShareBox.Show(_data.ReportData);
}

/// <summary>A deck in one line, in its people's colour.</summary>
public sealed class ReportCorpsButton : Component
{
    public Image CorpsBtnImg = null!;
    public RawImage CorpsRace = null!;
    public Text AverageCost = null!;

    /// <summary>Heroes, troops, structures and spells.</summary>
    public Text[] CardCounts = [];

    /// <summary>By people.</summary>
    public Color[] CorpsRaceColor = [];

    /// <param name="deck">None hides the button.</param>
    public void Show(ReportPlayerCorpsData? deck)
    {
        SceneObject.Active = deck != null;
        if (deck == null)
            return;
        // The colour index is held within the array: with 5 colours, race 7 takes index 4 and race
        // -1 takes index 0. The texture name uses the number as it came.
        CorpsBtnImg.Color = CorpsRaceColor[Math.Clamp(deck.CorpsRace, 0, CorpsRaceColor.Length - 1)];
        ZrResourcesHelper.LoadTextureToRawImage(CorpsRace, $"OtherTextures/race_report_{deck.CorpsRace}.png");
        AverageCost.SetText(LangDicCommon.averageCost.value + ValueText.Of(deck.AverageCost));
        // Zip pairs by position and stops at the shorter list, so the labels must stand in the
        // order of the deck's CardCounts.
        foreach (var (label, count) in CardCounts.Zip(deck.CardCounts))
            label.SetText(ValueText.Of(count));
    }
}
