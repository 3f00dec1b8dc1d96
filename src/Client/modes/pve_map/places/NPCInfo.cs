using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Modes;

/// <summary>Someone at a location, with the missions that they give or take there.</summary>
/// <param name="NPCCommonDialogId">What they say when it is not about one mission.</param>
public sealed record NPCInfo(
    string NPCId, string Name, string IconName, NPCType NPCType, NPCStateType NPCStateType, string NPCCommonDialogId,
    List<NPCMissionInfo> NPCMissionInfosList)
{
    public static NPCInfo Parse(RecordReader dic) => new(
        dic.TextOr("npcId"), dic.TextOr("name"), dic.TextOr("iconName"),
        (NPCType)dic.IntOr("npcType"), (NPCStateType)dic.IntOr("npcState"),
        dic.TextOr("npcDefaultDialogId"), NPCMissionInfo.ParseArray(dic["npcMissionInfos"] as List<object?>));

    public NPCMissionInfo? GetNPCMissionInfoWithFirstIndex() => NPCMissionInfosList.FirstOrDefault();

    public NPCMissionInfo? GetNPCMissionInfoWithMissionId(string missionId) =>
        NPCMissionInfosList.FindLast(each => each.MissionId == missionId);

    public bool IsContainTargetMissionType(MissionType missionType) =>
        NPCMissionInfosList.Exists(each => each.MissionType == missionType);

    public NPCMissionInfo? getCurAutoShowNPCMissionInfo() =>
        NPCMissionInfo.MostUrgent(NPCMissionInfosList.Where(each => each.OpensByItself));
}

/// <summary>How many missions somebody has: none, one or several.</summary>
public enum NPCMissionState { None, Single, Multi }

public sealed class NPCMissionInfo
{
    public string MissionId = "";
    public bool IsAutoShowInTrigger, IsAutoShowInAchieve;
    public MissionType MissionType;
    public MissionState MissionState;

    /// <summary>The answer that stands for it, in each state, when its NPC has several missions.</summary>
    public Dictionary<MissionState, string> MissionOptionDic = [];

    public bool OpensByItself => MissionType >= MissionType.MainLine
        && (MissionState == MissionState.Triggered && IsAutoShowInTrigger
            || MissionState == MissionState.Achieve && IsAutoShowInAchieve);

    public static NPCMissionInfo Parse(RecordReader dic) => new()
    {
        MissionId = dic.TextOr("missionId"),
        IsAutoShowInTrigger = dic.IntOr("autoBeginStateInTrigger") != 0,
        IsAutoShowInAchieve = dic.IntOr("autoBeginStateInAchieve") != 0,
        MissionType = (MissionType)dic.IntOr("missionType"),
        MissionState = (MissionState)dic.IntOr("missionState"),
        MissionOptionDic =
        {
            [MissionState.Triggered] = dic.TextOr("trggerOptionContent"),
            [MissionState.InProgress] = dic.TextOr("processOptionContent"),
            [MissionState.Achieve] = dic.TextOr("achieveOptionContent"),
        },
    };

    public static List<NPCMissionInfo> ParseArray(List<object?>? list) => RecordReader.Each(list, Parse);

    /// <summary>By the missions' ids. For scripts only.</summary>
    public static Dictionary<string, NPCMissionInfo> ParseDictionary(List<object?>? list)
    {
        Dictionary<string, NPCMissionInfo> missions = [];
        ParseArray(list).ForEach(mission => missions[mission.MissionId] = mission);
        return missions;
    }

    /// <summary>The lowest type wins, then the highest state, then the later one.</summary>
    public static NPCMissionInfo? MostUrgent(IEnumerable<NPCMissionInfo> missions) =>
        missions.OrderByDescending(each => each.MissionType).ThenBy(each => each.MissionState).LastOrDefault();
}

/// <summary>What a <see cref="MissionItemCtrl"/> draws.</summary>
/// <param name="EventID">A story mark's story line.</param>
public sealed record NPCSimpleInfo(
    string NPCId, string Name, string IconName, StoryLineState MissionState, string EventID, NPCType Type, string ChapterId);

/// <summary>A guide's step, and an earlier one that is shown in its place for as long as that is due.</summary>
public sealed record NpcMissionGuideData(int GuideId, int StepId, int LimitGuideId, int LimitStepId)
{
    /// <summary>Loads the guides first unless one is running.</summary>
    public void Show(Component asker)
    {
        var guides = GuideSystem.GetInstance();
        if (guides.IsInGuideProcess)
            ShowWhatIsDue();
        else
            guides.InitGuideData(ShowWhatIsDue);

        void ShowWhatIsDue()
        {
            bool isBehind = guides.JudgeIsNeedGuide(LimitGuideId, LimitStepId);
            if (isBehind)
                StartOver();
            guides.ShowGuide(isBehind ? LimitGuideId : GuideId, isBehind ? LimitStepId : StepId, asker: asker);
        }
    }

    /// <summary>Forgets a guide that was left half way, so that another can begin.</summary>
    public static void StartOver()
    {
        var guides = GuideSystem.GetInstance();
        guides.IsInGuideProcess = false;
        guides.CurrentGuideId = 0;
        guides.CurrentGuideStep = 0;
    }
}
