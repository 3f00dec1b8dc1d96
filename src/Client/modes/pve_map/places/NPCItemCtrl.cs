using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Modes;

/// <summary>
/// Someone to talk to. A click begins their one mission, offers a choice of several, or just hears what they say.
/// </summary>
public sealed class NPCItemCtrl : PersonIconCtrl
{
    private static readonly string[] _guideNPCId = ["60101001", "60103001"];

    /// <summary>
    /// The first missions with the guides that they show while offered and while under way, in order of preference.
    /// </summary>
    private static readonly (string MissionId, NpcMissionGuideData? Triggered, NpcMissionGuideData InProgress)[] Guides =
    [
        ("10101001", null, new(2, 0, 1, 4)),
        ("10102001", new(11, 0, 0, 0), new(12, 0, 11, 0)),
        ("10103001", new(13, 0, 0, 0), new(14, 0, 13, 0)),
    ];

    public RawImage HeadIcon = null!;
    public Image MissionStateIcon = null!;

    private NPCInfo? _data;
    private NPCMissionState _curNPCMissionState;

    public string NPCId => _data?.NPCId ?? "";

    /// <param name="siblingIndex">-1 for the last place.</param>
    public static NPCItemCtrl Show(SceneObject parentObj, NPCInfo data, int siblingIndex)
    {
        var icon = LogicUtils.AddChild<NPCItemCtrl>(parentObj, "BuildOut/SceneTemplates/PVEScene/NPCItem", siblingIndex)!;
        icon.RefreshIcon(data);
        return icon;
    }

    /// <summary>
    /// For whoever leaves the place: a guide that waits for its next step would keep others from beginning elsewhere.
    /// </summary>
    public static void ForgetGuide()
    {
        var guides = GuideSystem.GetInstance();
        if (!guides.IsInGuide && Guides.Any(each => guides.CurrentGuideId == each.InProgress.GuideId
            || guides.CurrentGuideId == each.Triggered?.GuideId))
            NpcMissionGuideData.StartOver();
    }

    public void RefreshIcon(NPCInfo data)
    {
        _data = data;
        if (data.NPCStateType < NPCStateType.Active)
        {
            SceneObject.Active = false;
            return;
        }
        SceneObject.Name = "NPC" + data.NPCId;
        _curNPCMissionState = (NPCMissionState)Math.Min(data.NPCMissionInfosList.Count, (int)NPCMissionState.Multi);
        ShowPerson(HeadIcon, data.IconName, data.Name);
        Eff.Active = data.NPCType == NPCType.Story;
        showNpcMissionStateIcon(data);
        checkPlayerGuideInfoOnNPCItem(data);
    }

    public void OnClickNPCIcon()
    {
        if (_data == null || PVEStoryCtrl.Current != null)
            return;
        switch (_curNPCMissionState)
        {
            case NPCMissionState.None:
                PVEStoryCtrl.InstanceComunication(_data.NPCCommonDialogId, null, isAutoTalk: false, isSkipTalkStory: true);
                break;
            case NPCMissionState.Single:
                DoAutoShowNPCMission(_data.NPCMissionInfosList[0].MissionId);
                break;
            case NPCMissionState.Multi:
                var answers = _data.NPCMissionInfosList.ConvertAll(each =>
                    new DialogOptionInfo(each.MissionOptionDic.GetValueOrDefault(each.MissionState, "…"), each.MissionId));
                PVEStoryCtrl.InstanceIndependOption(_data.NPCCommonDialogId, answers, OnChosen, PVEStoryCtrl.LastTalk,
                    isAutoTalk: false, isSkipTalkStory: true);
                break;
        }
    }

    public NPCMissionInfo? GetCurAutoShowNPCMission() => _data?.getCurAutoShowNPCMissionInfo();

    public void DoAutoShowNPCMission(string missionId)
    {
        if (_data?.GetNPCMissionInfoWithMissionId(missionId) is { } mission)
            MissionManager.GetInstance().ToUpdateMissionInfoWithClickNPC(mission.MissionId, mission.MissionState);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        MissionManager.OnInDoingMission += OnMissionAccepted;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        MissionManager.OnInDoingMission -= OnMissionAccepted;
    }

    private void OnChosen(PVEStoryCtrl window, object? missionId)
    {
        window.DestroyDialog();
        if (missionId == null)
            Log.Error("NPCMissionState.Multi is error selected param = ");
        else
            DoAutoShowNPCMission(ValueText.Of(missionId));
    }

    private void OnMissionAccepted(string npcId, string missionId, MissionState state)
    {
        if (_data?.GetNPCMissionInfoWithMissionId(missionId) is not { } mission)
            return;
        mission.MissionState = state;
        showNpcMissionStateIcon(_data);
    }

    private void showNpcMissionStateIcon(NPCInfo npc)
    {
        var furthest = npc.NPCMissionInfosList.OrderBy(each => each.MissionState).LastOrDefault();
        bool isSideStory = furthest?.MissionType == MissionType.BranchLine;
        ShowMark(MissionStateIcon, PVEMap.Atlas, isSideStory: isSideStory, mark: furthest?.MissionState switch
        {
            MissionState.Triggered => "new",
            MissionState.InProgress => "ing",
            MissionState.Achieve or MissionState.Finish => "comp",
            _ => null,
        });
    }

    private void checkPlayerGuideInfoOnNPCItem(NPCInfo npcInfo)
    {
        if (!_guideNPCId.Contains(npcInfo.NPCId))
            return;
        foreach (var (missionId, triggered, inProgress) in Guides)
        {
            if (npcInfo.GetNPCMissionInfoWithMissionId(missionId) is not { MissionState: var state })
                continue;
            PVEMap.MarkForGuide(SceneObject, SceneObject.Name);
            (state == MissionState.Triggered ? triggered : state == MissionState.InProgress ? inProgress : null)?.Show(this);
            return;
        }
    }
}
