/*
 * Shows one location on the local map together with the mark of its mission. Init must run first,
 * since StageID and the look-up of the mission read _stageData. ShowIcon compares the entry in
 * StageMissionDic with _shownMission and has SetMissionIcon redraw only when they differ. A tag's
 * arrival comes in through ShowMissionIcon and the player's leaving through HideMissionIcon; they
 * set and clear IsPlayerInside, which ItemClick passes on to the click handler.
 */
namespace Arvenhold.Client.Modes;

/// <summary>
/// A location on the local map: its name, its stars, the mark of a mission, and the area in which a tag stands in it.
/// </summary>
public sealed class PVEStageItemCtrl : Component
{
    private const string ExtraBackground = "mapicon_bg_extra";

    private static readonly Color FinishedPlate = Color.FromBytes(47, 161, 130);

    public Text Name = null!;
    public Image NameBG = null!;
    public Image[] StarImages = [];
    public UIRect LocalRect = null!;
    public BoxCollider2D Collider = null!;
    public SceneObject MissionIconParent = null!, MissionExtraStateIconParent = null!;
    public Image MissionIcon = null!, MissionIconBG = null!, MissionExtraStateIcon = null!, MissionExtraStateIconBg = null!;
    public SceneObject MissionIconFlashBG = null!, MissionTipEff = null!;

    private StageData _stageData = null!;
    private StageClickHandler? _stageItemClickCallBack;
    private StageMissionData? _shownMission;
    /// <summary>
    /// Names of the sprites last chosen. They are not cleared when the mission goes, so they
    /// describe a visible mark only while HasMissionIcon is true.
    /// </summary>
    private string _iconName = "", _iconBgName = "";
    private bool _isShowMissionExtraIcon;

    public string StageID => _stageData.StageId;

    public bool IsPlayerInside { get; private set; }

    public bool HasMissionIcon => _shownMission != null;

    public static PVEStageItemCtrl GetStageItem(SceneObject parent) =>
        LogicUtils.AddChild<PVEStageItemCtrl>(parent, PVEMap.Templates + "StageItem")!;

    public void Init(StageData stageData, StageClickHandler? stageItemClickCallBack)
    {
        _stageData = stageData;
        _stageItemClickCallBack = stageItemClickCallBack;
        SceneObject.Name = "Stage" + stageData.StageId;
        Transform.LocalPosition = stageData.StagePos.WithZ(0);
        // The visible area and the collider get the same size, so what is seen matches where a tag
        // counts as inside.
        LocalRect.SizeDelta = Collider.Size = stageData.StageSize;
        Name.SetText(stageData.StageName);
        // A text that is not a number shows no stars.
        PVEMap.ShowStars(StarImages, int.TryParse(stageData.StarsNumber, out int stars) ? stars : 0);
        // An unfinished location keeps the colours of its template.
        if (stageData.StageOver)
        {
            NameBG.Color = FinishedPlate;
            Name.Color = Color.White;
        }
        ShowIcon();
    }

    public void ItemClick()
    {
        _stageItemClickCallBack?.Invoke(_stageData, IsPlayerInside);
        if (IsPlayerInside)
            ShowPlayerTip();
        ShowStageBottomEff();
    }

    /// <summary>A tag has come into the area. If it is the player's and was heading here, the location opens.</summary>
    /// <returns>Whether the tag was heading here.</returns>
    public bool ShowMissionIcon(string targetStageId, bool isLocal)
    {
        // Any tag's arrival refreshes the mark, even one that is only passing through.
        ShowIcon();
        if (targetStageId != StageID)
            return false;
        if (isLocal)
        {
            // Set before ItemClick, which hands the flag to the handler and shows the player's tip
            // only when it is true.
            IsPlayerInside = true;
            ItemClick();
        }
        return true;
    }

    /// <summary>The player's tag has left the area.</summary>
    public void HideMissionIcon()
    {
        IsPlayerInside = false;
        ShowIcon();
        HideStageBottomEff();
    }

    public void HideMissionIconImmediately()
    {
        MissionIcon.SceneObject.Active = false;
        // Forgetting the mission makes the next ShowIcon see a difference and draw the mark again,
        // even for the same mission.
        _shownMission = null;
        HideStageBottomEff();
    }

    // Hooks for scripts, which may dress up the location that the player stands in or heads for.

    public void ShowPlayerTip()
    {
    }

    public void HidePlayerTip()
    {
    }

    public void ShowStageBottomEff()
    {
    }

    public void HideStageBottomEff()
    {
    }

    /// <summary>
    /// Changes only what the next click reports; unlike an arrival, it opens nothing.
    /// </summary>
    public void SetIsCanClick(bool isCanClick) => IsPlayerInside = isCanClick;

    /// <summary>Costs one look-up while the mark stays the same.</summary>
    public void ShowIcon()
    {
        // A location without a mission gives null. The comparison is by reference, so a new object
        // redraws the mark, while a change inside the same object does not.
        var mission = MissionManager.GetInstance().StageMissionDic.GetValueOrDefault(StageID);
        if (!ReferenceEquals(mission, _shownMission))
            SetMissionIcon(mission);
    }

    /// <summary>
    /// The mark's parent is placed relative to this item, so the sum is a point in the map's units.
    /// </summary>
    public Vector3 GetMissionIconPosAtLocalMap() =>
        Transform.LocalPosition
            + (_isShowMissionExtraIcon ? MissionExtraStateIconParent : MissionIconParent).Transform.LocalPosition;

    public string GetMissionIconName() => _iconName;

    public string GetMissionIconBgName() => _iconBgName;

    private void SetMissionIcon(StageMissionData? mission)
    {
        _shownMission = mission;
        // A null mission fails the pattern too, so the flag is then false.
        _isShowMissionExtraIcon =
            mission is { MissionState: MissionState.Triggered, missionExtraTriggerTipIcon: not (null or "") };
        MissionTipEff.Active = mission != null;
        MissionExtraStateIcon.SceneObject.Active = MissionExtraStateIconBg.SceneObject.Active = _isShowMissionExtraIcon;
        // At most one of the two marks shows: the extra one replaces the ordinary one, and without
        // a mission both are off.
        MissionIcon.SceneObject.Active = MissionIconBG.SceneObject.Active = MissionIconFlashBG.Active =
            mission != null && !_isShowMissionExtraIcon;
        if (mission == null)
            return;

        // A branch mission in progress gives "mapicon_zx_jxz" on "mapicon_zx_bg_jxz". States other
        // than InProgress and Achieve take "kjq", including Triggered when it has no icon of its
        // own.
        string prefix = mission.MissionType == MissionType.BranchLine ? "mapicon_zx_" : "mapicon_";
        string state =
            mission.MissionState switch { MissionState.InProgress => "jxz", MissionState.Achieve => "ywc", _ => "kjq" };
        (_iconName, _iconBgName) = _isShowMissionExtraIcon
            ? (mission.missionExtraTriggerTipIcon!, ExtraBackground)
            : (prefix + state, prefix + "bg_" + state);
        (_isShowMissionExtraIcon ? MissionExtraStateIcon : MissionIcon).Sprite =
            ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.Atlas, _iconName);
        // The extra mark's background is not loaded here; its name is only kept for
        // GetMissionIconBgName.
        if (!_isShowMissionExtraIcon)
            MissionIconBG.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.Atlas, _iconBgName);
    }
}
