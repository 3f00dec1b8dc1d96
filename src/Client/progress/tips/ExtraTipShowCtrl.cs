using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>A tip's "Type". Its "Data" is what each value names.</summary>
public enum ExtraTipType
{
    /// <summary>An <see cref="UnlockTipData"/>.</summary>
    UnlockTip,

    /// <summary>A list of <see cref="AchieveData"/>.</summary>
    AchieveTip,

    /// <summary>A reward list as replies carry it.</summary>
    ResTip,

    /// <summary>A <see cref="DailyMissionAwards"/>.</summary>
    DailyTip,

    /// <summary>A dictionary of <see cref="GuideData"/> by step id.</summary>
    Guide,
}

/// <summary>Shows the news that a reply carries beside its own result, one after another. One queue runs at a time.</summary>
public sealed class ExtraTipShowCtrl
{
    private static ExtraTipShowCtrl? _inst;

    private List<object?> _showDataList = [];
    private int _currentIndex;
    private ZrCallBackVoid? _finishCallBack;

    static ExtraTipShowCtrl() => World.Ended += () => _inst = null;

    private ExtraTipShowCtrl()
    {
    }

    public static ExtraTipShowCtrl GetInstance() => _inst ??= new ExtraTipShowCtrl();

    /// <summary>One element of a tip list.</summary>
    public static MessageMap Tip(ExtraTipType type, object? data) => new() { ["Type"] = type, ["Data"] = data };

    /// <summary>A reply's tips: the unlock, each achievement followed by what it brings, the daily missions, the guide.</summary>
    public static List<object?> GetExtraTipDataList(object? data)
    {
        var reply = new RecordReader(data);
        var tips = new List<object?>();
        if (reply["specialGuide"] is { } unlock)
            tips.Add(Tip(ExtraTipType.UnlockTip, GuideSystem.GetInstance().GetUnlockTipData(unlock)));

        foreach (var achievement in ListAt("achieveInfo").ConvertAll(AchieveData.Of))
        {
            tips.Add(Tip(ExtraTipType.AchieveTip, new List<AchieveData> { achievement }));
            if (achievement.AwardData != null)
                tips.Add(Tip(ExtraTipType.ResTip, achievement.AwardData));
        }

        foreach (var mission in ListAt("dailyMission"))
            tips.Add(Tip(ExtraTipType.DailyTip, DailyMissionCtrl.GetDailyMissionAwards(mission)));

        if (ListAt("guideData") is { Count: > 0 } steps)
            tips.Add(Tip(ExtraTipType.Guide, steps.Select(step => new GuideData(step)).ToDictionary(step => step.StepId)));
        return tips;

        List<object?> ListAt(string key) => reply[key] as List<object?> ?? [];
    }

    public void ShowWithReturnData(object? data, ZrCallBackVoid? closeDialog) => InitShow(GetExtraTipDataList(data), closeDialog);

    /// <summary>
    /// Shows the tips in place of any that are still waiting, and empties the list when done. The callback runs after the last
    /// one, unless the player follows an unlock to its screen or a guide takes over.
    /// </summary>
    public void InitShow(List<object?> data, ZrCallBackVoid? finishCallBack)
    {
        if (data.Count == 0)
        {
            finishCallBack?.Invoke();
            return;
        }

        _showDataList = data;
        _currentIndex = 0;
        _finishCallBack = finishCallBack;
        Show(data[0]);
    }

    public void ShowNext()
    {
        if (++_currentIndex < _showDataList.Count)
        {
            Show(_showDataList[_currentIndex]);
            return;
        }

        var finish = _finishCallBack;
        Clocse();
        finish?.Invoke();
    }

    /// <summary>Ends the queue without its callback.</summary>
    public void Clocse()
    {
        _showDataList.Clear();
        _currentIndex = 0;
        _finishCallBack = null;
        if (_inst == this)
            _inst = null;
    }

    private void Show(object? element)
    {
        var tip = new RecordReader(element);
        switch (tip["Type"], tip["Data"])
        {
            case (ExtraTipType.UnlockTip, UnlockTipData unlock):
                GuideSystem.GetInstance().ShowUnlockTip(unlock, Clocse, ShowNext);
                break;
            case (ExtraTipType.AchieveTip, List<AchieveData> achievements):
                AchieveTipCtrl.GetAchieveShowDialog().Show(achievements, ShowNext);
                break;
            case (ExtraTipType.ResTip, var rewards):
                ResBoxSystem.GetInstance().ShowResDialog(rewards, finishCallBack: ShowNext);
                break;
            case (ExtraTipType.DailyTip, DailyMissionAwards mission):
                LangDicDailyMission.missionComplete.Value(heading => ResBoxSystem.GetInstance()
                    .ShowResDialog(mission.AwardData, finishCallBack: ShowNext)
                    .ShowExtraTipInfo(heading + mission.Name, mission.Desc));
                break;
            case (ExtraTipType.Guide, Dictionary<int, GuideData> steps) when steps.ContainsKey(0):
                GuideSystem.GetInstance().ShowCarriedGuide(steps);
                break;
            default:
                Log.Error("不存在的类型");
                break;
        }
    }
}
