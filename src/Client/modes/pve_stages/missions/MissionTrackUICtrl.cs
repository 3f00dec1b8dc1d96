/*
 * Shows the running missions of one line at a time. Show finds or creates the tracker, selects the
 * main line and loads it; the two options load the other line or return. Load empties the panel,
 * asks the server, and stores the answer in _runningMissionList, from which OnInitializeItem fills
 * the rows.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>Lists the running missions of either line, each with a button that leads to where it goes on.</summary>
public sealed class MissionTrackUICtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/MissionTrackUI";

    public RawImage BlurBg = null!;
    public Text MissionTip = null!;
    public Toggle MainLineMissionOption = null!, SubLineMissionOption = null!;
    public UIWarpContent_V2 RunningMissionPanel = null!;

    private List<RunningMissionTrackData> _runningMissionList = [];

    public static MissionTrackUICtrl Show()
    {
        var tracker = App.inst.defaultPanel.GetInChildren<MissionTrackUICtrl>() ?? Create();
        // Set silently, so neither handler runs and the explicit Load below is the one request.
        tracker.SubLineMissionOption.SetSilently(false);
        tracker.MainLineMissionOption.SetSilently(true);
        tracker.Load(MissionType.MainLine);
        return tracker;
    }

    public void OnClickMainMissionBtn(bool isOn)
    {
        // Turning an option off is reported too, and needs no load.
        if (isOn)
            Load(MissionType.MainLine);
    }

    public void OnClickBranchMissionBtn(bool isOn)
    {
        if (isOn)
            Load(MissionType.BranchLine);
    }

    public void OnInitializeItem(SceneObject go, int dataIndex) =>
        go.Get<MissionTrackItemCtrl>()!.RefreshUIPage(this, _runningMissionList[dataIndex]);

    public void OnClickClose()
    {
        // A row passes this as the callback of a request, so the tracker may already be destroyed
        // when it runs.
        if (this != null)
            SceneObject.DestroyNow();
    }

    private static MissionTrackUICtrl Create()
    {
        var tracker = LogicUtils.AddChild<MissionTrackUICtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;
        tracker.RunningMissionPanel.MakeRows(MissionTrackItemCtrl.Show, tracker.OnInitializeItem);
        EffectUtils.ShowBlurEffect(null, tracker.BlurBg);
        tracker.ShowDialog();
        return tracker;
    }

    private void Load(MissionType line)
    {
        RunningMissionPanel.SetDataCount(0);
        var request = new MessageMap { ["missionType"] = (int)line };
        RpcClient.For(this).Newest().Rpc("main.logic_missionTrack.on_getRunningMissionInfo", request, reply =>
        {
            _runningMissionList = RecordList.Read(new RecordReader(reply)["runningMissions"], "mission",
                each => RunningMissionTrackData.Parse(each.Map));
            // Set after the list is replaced, since rows index into it. The tip appears for an
            // empty answer, not while waiting.
            RunningMissionPanel.SetDataCount(_runningMissionList.Count);
            MissionTip.SceneObject.Active = _runningMissionList.Count == 0;
        }, AlertManager.Show);
    }
}
