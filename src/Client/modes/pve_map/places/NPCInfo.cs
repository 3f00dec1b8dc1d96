using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>Someone at a location, with the missions that they give or take there.</summary>
/// <param name="NPCCommonDialogId">What they say when it is not about one mission.</param>
public sealed record NPCInfo(
    string NPCId, string Name, string IconName, NPCType NPCType, NPCStateType NPCStateType, string NPCCommonDialogId,
    List<NPCMissionInfo> NPCMissionInfosList)
{
    public static NPCInfo Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("npcId"), dic.TryGetValue<string>("name"), dic.TryGetValue<string>("iconName"),
        (NPCType)dic.TryGetValue<int>("npcType"), (NPCStateType)dic.TryGetValue<int>("npcState"),
        dic.TryGetValue<string>("npcDefaultDialogId"),
        NPCMissionInfo.ParseArray(dic.TryGetValue<List<object?>>("npcMissionInfos")));

    /// <summary>For scripts only.</summary>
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

    public static NPCMissionInfo Parse(MessageMap? dic) => new()
    {
        MissionId = dic.TryGetValue<string>("missionId"),
        IsAutoShowInTrigger = dic.TryGetValue<int>("autoBeginStateInTrigger") != 0,
        IsAutoShowInAchieve = dic.TryGetValue<int>("autoBeginStateInAchieve") != 0,
        MissionType = (MissionType)dic.TryGetValue<int>("missionType"),
        MissionState = (MissionState)dic.TryGetValue<int>("missionState"),
        MissionOptionDic =
        {
            [MissionState.Triggered] = dic.TryGetValue<string>("trggerOptionContent"),
            [MissionState.InProgress] = dic.TryGetValue<string>("processOptionContent"),
            [MissionState.Achieve] = dic.TryGetValue<string>("achieveOptionContent"),
        },
    };

    public static List<NPCMissionInfo> ParseArray(List<object?>? list) => LogicUtils.ParseEach(list, Parse);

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
    /// <summary>Waits until no dialog lies over the screen, and loads the guides first unless one is running.</summary>
    /// <param name="asker">If it goes away while a dialog is open, the guide does not come.</param>
    public void Show(Component asker) => asker.StartTask(ShowInTheOpen(asker));

    /// <summary>Forgets a guide that was left half way, so that another can begin.</summary>
    public static void StartOver()
    {
        var guides = GuideSystem.GetInstance();
        guides.IsInGuideProcess = false;
        guides.CurrentGuideId = 0;
        guides.CurrentGuideStep = 0;
    }

    // The day's news may have come while the player was still in a dialogue.
    private IEnumerator ShowInTheOpen(Component asker)
    {
        while (ZrBaseDialog.IsAnyOpen)
            yield return null;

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
}
