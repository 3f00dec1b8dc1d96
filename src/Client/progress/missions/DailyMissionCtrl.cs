/*
 * Loads the player's daily quests, lays them out as rows and keeps the count icons, the free
 * refreshes and the prices in step with them. Init asks the server and ShowInfo builds everything
 * from the reply. After that the rows send their own requests and report back:
 * RefreshMissionCallBack reprices every row after a swap, and GetMissionAwardCallBack takes a
 * claimed quest off the board. The rows share IsAsking, through which one waiting row holds up the
 * others. Closing runs through Hide, and AfterHide then tells the caller of Init.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>The board of daily quests.</summary>
public sealed class DailyMissionCtrl : ZrBaseDialog
{
    internal const string Module = "main.logic_daily_mission.", Templates = "BuildOut/SceneTemplates/DailyMission/";

    public RawImage BG = null!;

    /// <summary>All that waits for the server's reply.</summary>
    public SceneObject Box = null!;

    public Text FreeRefreshCount = null!;
    public SceneObject Tip = null!, ItemContainer = null!, CountIconContainer = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    /// <summary>
    /// Keyed by the quest's _id, which a swap leaves as it is, so a row is still found under its
    /// key after its mission has changed.
    /// </summary>
    private readonly Dictionary<string, DailyMissionItemCtrl> _missionItemDic = [];

    /// <summary>The lit ones.</summary>
    private readonly Stack<DailyMissionCountIconCtrl> _countIconList = [];

    private DailyMissionConfig _config = null!;
    private bool _isClosing;
    private ZrCallBackVoid? _finishCallBack;

    /// <summary>
    /// One row at a time asks the server: each swap sets the price of the next, and each claim's news has to be seen.
    /// </summary>
    internal bool IsAsking { get; set; }

    public static DailyMissionCtrl GetDailyMission() =>
        LogicUtils.AddChild<DailyMissionCtrl>(
            ZrBaseApp.inst!.defaultPanel, Templates + "DailyMissionDialog", isSetSizeZero: true)!;

    /// <summary>Reads one element of a reply's "dailyMission".</summary>
    public static DailyMissionAwards GetDailyMissionAwards(object? data)
    {
        var mission = new RecordReader(data);
        return new(mission.Text("name"), mission.Text("desc"), mission.Required("awardInfo"));
    }

    /// <param name="finishCallBack">Runs when the dialog has closed, also because the quests could not be fetched.</param>
    public void Init(ZrCallBackVoid? finishCallBack)
    {
        _finishCallBack = finishCallBack;
        EffectUtils.ShowBlurEffect(null, BG);
        RpcClient.For(this).Rpc(Module + "on_getPlayerHad", null, ShowInfo, error =>
        {
            Failures.TellAndLog(error);
            AfterHide();
        });
    }

    public void ShowRule() => DialogManager.ShowStoryBox(_config.Rule, LangDicConsMatch.gameRule.value);

    public void Hide()
    {
        // Reached from the rows' way to the map as well, so a second call must not refresh the
        // player's data and hide the dialog again.
        if (_isClosing)
            return;
        _isClosing = true;

        // Quests that were accepted or swapped wait no longer, and swaps may have cost something.
        RedPointManager.Inst.UpdateRedPointDataWithTypes(RedPointinfoType.DailyMission);
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        HideDialog();
    }

    public override void AfterHide()
    {
        base.AfterHide();
        _finishCallBack?.Invoke();
    }

    private void ShowInfo(object? data)
    {
        const LuckyPoolAwardsType Bonus = LuckyPoolAwardsType.DailyMissionAwardImprovePersent;
        var reply = new RecordReader(data);
        _config = DailyMissionConfig.Read(reply.Record("config"));
        var (missions, refreshes) = (DailyMissionData.ReadAll(reply), reply.Int("hadRefreshTimes"));
        int bonus = LogicUtils.GetLuckyPoolBuffImproveDataByType(reply["buffDic"], [Bonus]).GetValueOrDefault(Bonus);
        // The reply may come when the player has already closed the board; building and showing it
        // now would bring it back.
        if (_isClosing)
            return;

        Box.Active = true;
        // With 5 places and 3 quests, 5 icons are made and the first 3 lit. Should there be more
        // quests than places, each quest still gets an icon.
        for (int place = 0; place < Math.Max(_config.MaxCount, missions.Count); place++)
        {
            var icon = DailyMissionCountIconCtrl.GetDailyMissionCountIcon(CountIconContainer);
            icon.Show(isHad: place < missions.Count);
            if (place < missions.Count)
                _countIconList.Push(icon);
        }
        foreach (var mission in missions)
        {
            var row = _missionItemDic[mission._id] = DailyMissionItemCtrl.GetDailyMission(ItemContainer);
            row.Init(
                mission, _config.GetRefreshCost(refreshes), bonus, null, RefreshMissionCallBack, Hide, GetMissionAwardCallBack);
        }
        // Needs the rows to exist, as it also goes through them to set their prices. With 3 free
        // refreshes, 1 used leaves 2 and a price of 0; 3 used leave 0, and the base cost applies.
        RefreshMissionCallBack(refreshes);
        FitRows();
        ShowDialog();
    }

    private void RefreshMissionCallBack(int hadRefreshTimes)
    {
        FreeRefreshCount.SetText(
            LangDicDailyMission.todayHadFree.value + Math.Max(0, _config.RefreshFreeTimes - hadRefreshTimes));
        foreach (var row in _missionItemDic.Values)
            row.ShowRefreshCost(_config.GetRefreshCost(hadRefreshTimes));
    }

    private void GetMissionAwardCallBack(string id)
    {
        // A claim is answered even after the board has closed, and a destroyed component compares
        // equal to null.
        if (this == null)
            return;
        // The stack gives the lit icon furthest along, so the lit ones stay together at the front
        // whichever quest was claimed.
        if (_countIconList.TryPop(out var icon))
            icon.Show(isHad: false);
        // The row is destroyed at once, so that FitRows fits the list without it.
        if (_missionItemDic.Remove(id, out var row))
            row.SceneObject.DestroyNow();
        FitRows();
    }

    private void FitRows()
    {
        Tip.Active = _missionItemDic.Count == 0;
        ScrollCtrl.SetConnectSizeDelta();
    }
}
