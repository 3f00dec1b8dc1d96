namespace Arvenhold.Client.Modes;

/// <summary>
/// The row of people in a location. It follows the missions, and opens the one that should not wait for a click.
/// </summary>
public sealed class NPCPanelCtrl : Component
{
    private const string Route = "main.logic_pve_mainscene.on_getNPCInfos";

    public SceneObject NPCItemContainer = null!;
    public ScrollRectCtrl NPCItemScroll = null!;

    /// <summary>Says why the row is empty.</summary>
    public SceneObject Nobody = null!;

    /// <summary>By NPC id, in the order of their making. Those who have left keep a hidden icon.</summary>
    private readonly OrderedDictionary<string, NPCItemCtrl> _curNPCItemCtrlDic = [];

    private string _curStageId = "";
    private ZrCallBackVoid? _finishCallBack;

    /// <param name="finishCallBack">Runs after every load, also those that missions cause.</param>
    public void Show(string stageId, ZrCallBackVoid? finishCallBack)
    {
        _curStageId = stageId;
        _finishCallBack = finishCallBack;
        SceneObject.Active = true;
        Nobody.Active = false;
        clearNPCInfoList();
        RefreshLocalStageNPCInfo();
    }

    public void RefreshLocalStageNPCInfo()
    {
        if (_curStageId == "")
            return;
        var request =
            new MessageMap { ["stageId"] = _curStageId, ["existedNPCIdListStr"] = string.Join(',', _curNPCItemCtrlDic.Keys) };
        RpcClient.For(this).Newest().Rpc(Route, request, OnLoaded, AlertManager.Show);
    }

    public void ClosePanel()
    {
        RpcClient.For(this).Forget(Route);
        LogicUtils.ClearAllOldContents(NPCItemContainer.Transform);
        _curNPCItemCtrlDic.Clear();
        _curStageId = "";
        SceneObject.Active = false;
    }

    protected override void OnEnabled()
    {
        MissionManager.OnAchieveMission += handleUpdateMissionState;
        MissionManager.OnFinishMission += handleUpdateMissionState;
    }

    protected override void OnDisabled()
    {
        MissionManager.OnAchieveMission -= handleUpdateMissionState;
        MissionManager.OnFinishMission -= handleUpdateMissionState;
    }

    private void handleUpdateMissionState(object? param) => RefreshLocalStageNPCInfo();

    private void OnLoaded(object? reply)
    {
        if (reply is not List<object?> { Count: > 0 } people)
        {
            clearNPCInfoList();
        }
        else if (SceneObject.IsActiveInTree)
        {
            people.ForEach(each => showNPCInfo(NPCInfo.Parse(each as MessageMap)));
            NPCItemScroll.SetConnectSizeDelta();
            doAutoShowNPCDialogue();
        }
        _finishCallBack?.Invoke();
        Nobody.Active = NPCItemContainer.GetInChildren<PersonIconCtrl>() == null;
    }

    private void clearNPCInfoList()
    {
        _curNPCItemCtrlDic.Clear();
        LogicUtils.ClearAllOldContents(NPCItemContainer.Transform, clearImmedatia: true);
    }

    private void showNPCInfo(NPCInfo npc)
    {
        int place = npc.NPCType != NPCType.Story ? -1 : npc.IsContainTargetMissionType(MissionType.MainLine) ? 0 : 1;
        if (_curNPCItemCtrlDic.TryGetValue(npc.NPCId, out var icon))
            icon.RefreshIcon(npc);
        else
            _curNPCItemCtrlDic[npc.NPCId] = NPCItemCtrl.Show(NPCItemContainer, npc, place);
    }

    private void doAutoShowNPCDialogue()
    {
        var icons = _curNPCItemCtrlDic.Values;
        if (NPCMissionInfo.MostUrgent(
            icons.Select(icon => icon.GetCurAutoShowNPCMission()).OfType<NPCMissionInfo>()) is { } mission)
            icons.First(icon => icon.GetCurAutoShowNPCMission() == mission).DoAutoShowNPCMission(mission.MissionId);
    }
}
