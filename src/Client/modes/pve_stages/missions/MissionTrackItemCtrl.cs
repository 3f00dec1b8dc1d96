/*
 * Shows one running mission with its icon and awards, and leads the player to it. RefreshUIPage
 * has to run before the button is used, as it stores the tracker and the mission's id.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A row of the mission tracker.</summary>
public sealed class MissionTrackItemCtrl : Component
{
    public Text MissionTitle = null!, MissionDesc = null!, MissionAwardText = null!;
    public RawImage MissionIcon = null!;
    public SceneObject AwardsContainer = null!;

    private MissionTrackUICtrl _parentCtrl = null!;
    private object? _missionParam;

    public static MissionTrackItemCtrl Show(SceneObject parent) =>
        LogicUtils.AddChild<MissionTrackItemCtrl>(parent, "BuildOut/SceneTemplates/PVEScene/MissionTrackItem")!;

    public void RefreshUIPage(MissionTrackUICtrl parentCtrl, RunningMissionTrackData data)
    {
        _parentCtrl = parentCtrl;
        _missionParam = data.MissionParam;
        MissionTitle.SetText(data.MissionTitle);
        MissionDesc.SetText(data.MissionDesc);
        ZrResourcesHelper.LoadTextureToRawImage(MissionIcon, $"Persons/{data.MissionIcon}.jpg");
        // A row may be filled more than once, so the awards of the earlier mission are removed
        // before new ones are added.
        LogicUtils.ClearAllOldContents(AwardsContainer.Transform, clearImmedatia: true);
        MissionAwardText.SceneObject.Active = data.MissionAwardList.Count > 0;
        foreach (var award in data.MissionAwardList)
            PVEAwardItemCtrl.Show(AwardsContainer, award, isShowCount: true, isDefaultColor: false);
    }

    /// <summary>
    /// The tracker closes through the callback, after the server has named a stage; if the request
    /// fails it stays open.
    /// </summary>
    public void OnClickGoBtn() =>
        MissionManager.GetInstance().MoveToMissionLocation(ValueText.Of(_missionParam), _parentCtrl.OnClickClose);
}
