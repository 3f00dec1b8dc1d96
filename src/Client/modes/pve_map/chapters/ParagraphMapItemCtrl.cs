/*
 * Shows one chapter as a banner at its place on the world map, and passes clicks on it to the
 * map's controller. Show creates the banner, hands it the chapter list and unlock conditions, and
 * then fills it through RefreshInfo, which ends in ShowStateSignInfo. While the banner is enabled,
 * that last step also runs on each player data event, because level and gold can decide whether a
 * locked chapter may be opened.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A chapter's banner on the world map.</summary>
public sealed class ParagraphMapItemCtrl : Component
{
    public const string TemplatePath = PVEMap.Templates + "ParagraphMapItem";

    private const string AwardEffectPath = "BuildOut/Art/Effect_P02/ef_ui_tubiaotx.prefab";

    public Text Title = null!, StateTip = null!;
    public Image StateIcon = null!, Bg = null!;
    public Image[] StarImages = [];
    public SceneObject PointAwardTip = null!, AwardTipEffectContainer = null!;
    public SuspendAnimCtrl StateIconAni = null!;
    public Color LockBgColor, InProgressBgColor, FinishBgColor;

    private ParagraphMapData? data;
    private ParagraphInMapCtrl paragraphMapCtrl = null!;
    private List<ParagraphMapData> allParagraphList = [];
    private List<ParagraphUnlockInfo>? unlockInfoList;

    public static ParagraphMapItemCtrl Show(
        SceneObject parentObj, ParagraphMapData data, List<ParagraphMapData> allParagraphList,
        List<ParagraphUnlockInfo>? unlockInfoList, ParagraphInMapCtrl paragraphMapCtrl)
    {
        var item = LogicUtils.AddChild<ParagraphMapItemCtrl>(
            parentObj, TemplatePath, goName: "Chapter" + data.ParagraphId)!;
        // These fields must be set before RefreshInfo, which reads the list and the conditions to
        // work out whether the chapter can be unlocked.
        item.allParagraphList = allParagraphList;
        item.unlockInfoList = unlockInfoList;
        item.paragraphMapCtrl = paragraphMapCtrl;
        item.Transform.LocalPosition = data.PosInMap;
        LogicUtils.AddSceneObjectChild(item.AwardTipEffectContainer, AwardEffectPath);
        item.RefreshInfo(data);
        return item;
    }

    public void RefreshInfo(ParagraphMapData data)
    {
        this.data = data;
        Title.SetText(data.Title);
        PointAwardTip.Active = data.IsNeedGetAwardTip;
        PVEMap.ShowStars(StarImages, data.StarNumber);
        Bg.Color = data.ParagraphState switch
        {
            ParagraphState.Locked => LockBgColor,
            ParagraphState.InDoingProgress => InProgressBgColor,
            ParagraphState.Finish => FinishBgColor,
            _ => Color.White,
        };
        ShowStateSignInfo();
    }

    public void ShowStateSignInfo()
    {
        // There is no chapter until the first RefreshInfo, so a player event before that has
        // nothing to draw.
        if (data == null)
            return;
        // Worked out anew on each call, as the conditions depend on the player's current level and
        // gold and on which other chapters are finished.
        bool canUnlock = data.ParagraphState == ParagraphState.Locked
            && ParagraphUnlockInfo.CheckCanUnlock(unlockInfoList, allParagraphList);
        var (icon, tip) = ParagraphStateLocalInfo.Of(data.ParagraphState, canUnlock);
        StateTip.SetText(tip == "" ? "" : $"({tip})");
        // A waiting award hides the state icon, so that only the award's own sign shows; the text
        // in brackets stays.
        StateIcon.SceneObject.Active = icon != "" && !data.IsNeedGetAwardTip;
        if (icon != "")
            StateIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.ChapterAtlas, icon);
        StateIconAni.Enabled = canUnlock || data.ParagraphState == ParagraphState.InDoingProgress;
    }

    public void OnClickItem() => paragraphMapCtrl.OnClickMainChapterItem(data!);

    protected override void OnEnabled() => Player.UpdatePlayDataEvent += ShowStateSignInfo;

    protected override void OnDisabled() => Player.UpdatePlayDataEvent -= ShowStateSignInfo;
}
