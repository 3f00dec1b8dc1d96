/*
 * Lists missions of the main or branch line and sends developer commands for the chosen one. Show
 * finds or creates the tool, puts it back in place and loads the main line; each load picks the
 * first mission, and a click on a row picks another through UpdateNowTaskInfo. The buttons then
 * act on _curMissionId, where an empty text means that none is chosen. Closing moves the tool to
 * ClosePosition and keeps it alive, so the next Show finds the same one.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// For developers: offers a mission again, leads to it, or wipes the whole story. Closing only puts it out of sight.
/// </summary>
public sealed class MissionTestToolUICtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/MissionTestToolUI";
    private const string Routes = "main.logic_mission.";

    public Text NowMissionTitle = null!, MissionContent = null!;
    public Toggle MainLineMissionOption = null!, SubLineMissionOption = null!;
    public UIWarpContent_V2 MissionDragPanel = null!;
    public Vector3 ClosePosition;

    private string _curMissionId = "";
    private Vector3 _showPosition;
    private List<MissionTestToolData> _missionDataList = [];

    /// <summary>
    /// A closed tool still exists, so its position has to tell whether it is open.
    /// </summary>
    public override bool IsOpen => base.IsOpen && Transform.LocalPosition != ClosePosition;

    public static MissionTestToolUICtrl Show()
    {
        var tool = App.inst.defaultPanel.GetInChildren<MissionTestToolUICtrl>() ?? Create();
        tool.Transform.LocalPosition = tool._showPosition;
        tool.Transform.SetAsLastSibling();
        // Both options are set silently, so their handlers do not run and the list is loaded once,
        // by the call below.
        tool.SubLineMissionOption.SetSilently(false);
        tool.MainLineMissionOption.SetSilently(true);
        tool.Load(MissionType.MainLine);
        return tool;
    }

    public void OnClickMainMissionBtn(bool isOn)
    {
        // An option that is turned off reports as well; reacting to that would load the line being
        // left.
        if (isOn)
            Load(MissionType.MainLine);
    }

    public void OnClickBranchMissionBtn(bool isOn)
    {
        if (isOn)
            Load(MissionType.BranchLine);
    }

    /// <summary>
    /// Null clears the choice, after which HasChosen refuses to act.
    /// </summary>
    public void UpdateNowTaskInfo(MissionTestToolData? missionData)
    {
        _curMissionId = missionData?.MissionId ?? "";
        NowMissionTitle.SetText(missionData?.Title);
        MissionContent.SetText(missionData?.Desc);
    }

    public void OnClickReActiveTask()
    {
        if (HasChosen())
            Ask("on_reActiveMission", new() { ["missionId"] = _curMissionId }, LangDicMissionTracker.reactivated.value);
    }

    public void OnClickGoTaskBtn()
    {
        // The tool hides once the server has answered with a place to go; on an error it stays in
        // view.
        if (HasChosen())
            MissionManager.GetInstance().MoveToMissionLocation(_curMissionId, OnClickClosePage);
    }

    public void OnClickCleanAllBtn() => AlertManager.ShowModal(
        LangDicMissionTracker.cleanAllQuestion.value,
        () => Ask("on_cleanAllMission", null, LangDicMissionTracker.cleaned.value), null);

    public void OnClickClosePage()
    {
        // Also runs as a callback after a request, when the tool may have been destroyed.
        if (this != null)
            Transform.LocalPosition = ClosePosition;
    }

    private static MissionTestToolUICtrl Create()
    {
        var tool = LogicUtils.AddChild<MissionTestToolUICtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;
        // The rows look up _missionDataList each time they are filled, so they follow the new list
        // that Load puts there.
        tool.MissionDragPanel.MakeRows(MissionTestToolItemCtrl.Show,
            (row, index) => row.Get<MissionTestToolItemCtrl>()!.RefreshUIPage(tool, tool._missionDataList[index]));
        // Read before anything moves the tool, since Show returns it to this spot.
        tool._showPosition = tool.Transform.LocalPosition;
        return tool;
    }

    private void Load(MissionType line)
    {
        // Choice and rows are emptied before the request, so a button pressed meanwhile cannot act
        // on a mission of the previous line.
        UpdateNowTaskInfo(null);
        MissionDragPanel.SetDataCount(0);
        var request = new MessageMap { ["missionType"] = (int)line };
        RpcClient.For(this).Newest().Rpc(Routes + "on_getMissionDataForTestTool", request, reply =>
        {
            _missionDataList = RecordList.Read(reply, "mission", each => MissionTestToolData.Parse(each.Map));
            // The list must be in place before the count is set, because rows read it by index.
            MissionDragPanel.SetDataCount(_missionDataList.Count);
            UpdateNowTaskInfo(_missionDataList.FirstOrDefault());
        }, AlertManager.Show);
    }

    /// <summary>
    /// Besides answering, tells the player when nothing is chosen, so callers need no message of
    /// their own.
    /// </summary>
    private bool HasChosen()
    {
        if (_curMissionId == "")
            LangDicSage.nonerunningtask.Value(AlertManager.ShowMini);
        return _curMissionId != "";
    }

    /// <summary>
    /// Shows the text in done if the server answers "ok"; any other answer passes without a
    /// message, while errors raise an alert.
    /// </summary>
    private void Ask(string route, MessageMap? data, string done) => RpcClient.For(this).Once().Rpc(Routes + route, data, reply =>
    {
        if (ValueText.Of(reply) == "ok")
            AlertManager.ShowMini(done);
    }, AlertManager.Show);
}

/// <summary>
/// A row keeps the tool and mission from its last RefreshUIPage and hands that mission back on a
/// click, so it must be filled before it can be clicked.
/// </summary>
public sealed class MissionTestToolItemCtrl : Component
{
    public Text Title = null!;

    private MissionTestToolUICtrl _tool = null!;
    private MissionTestToolData? _data;

    public static MissionTestToolItemCtrl Show(SceneObject parent) =>
        LogicUtils.AddChild<MissionTestToolItemCtrl>(parent, "BuildOut/SceneTemplates/PVEScene/MissionTestToolItem")!;

    public void RefreshUIPage(MissionTestToolUICtrl parentCtrl, MissionTestToolData data)
    {
        _tool = parentCtrl;
        _data = data;
        Title.SetText(data.Title);
    }

    public void OnClickChapterItem() => _tool.UpdateNowTaskInfo(_data);
}
