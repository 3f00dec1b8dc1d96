/*
 * Draws one choice on a location's wheel and reports its clicks. GetItem builds the button from
 * its template under the given parent; Init must follow, since it sets the kind, the look and the
 * callback. Later calls only change the tips and the selection effect. A click hands CurrentType
 * to the callback, or does nothing if the callback is null.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A button on a location's wheel.</summary>
public sealed class StageInfoBtnCtrl : Component
{
    /// <summary>By <see cref="BtnType"/>.</summary>
    private static readonly (ZrLanguageKey<LangDicStage> Label, string Icon)[] Kinds =
    [
        (LangDicStage.btnGuard, "main_icon_mall"), (LangDicStage.btnState, "main_icon_team"),
        (LangDicStage.btnNear, "main_icon_zhushou"), (LangDicStage.btnHistory, "main_icon_book"),
        (LangDicStage.btnStation, "main_icon_battle"), (LangDicStage.btnPassedBattle, "main_icon_battle"),
    ];

    public Image BtnIcon = null!;
    public Text BtnName = null!;

    /// <summary>The count that stays, and the bubble that tells of other players and fades.</summary>
    public StageTipCtrl Tip = null!, PlayerTip = null!;

    public SceneObject SelectEff = null!, StarsObj = null!, RobberObj = null!;
    public Image[] StarImages = [];

    private Action<BtnType>? _clickCallBack;

    /// <summary>
    /// The values index Kinds, so the two must keep the same order and length: History is 3 and
    /// takes the fourth entry, with main_icon_book.
    /// </summary>
    public enum BtnType { Guard, State, Near, History, Station, PassedStageBattle }

    public BtnType CurrentType { get; private set; }

    public static StageInfoBtnCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<StageInfoBtnCtrl>(parent, "BuildOut/SceneTemplates/PVEMainScene/StageInfoBtn")!;

    /// <param name="battles">What the button of the past battles shows besides.</param>
    public void Init(BtnType kind, Action<BtnType>? clickCallBack, (int Stars, bool HasRobber)? battles)
    {
        CurrentType = kind;
        _clickCallBack = clickCallBack;
        BtnIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer(PVEMap.Atlas, Kinds[(int)kind].Icon);
        BtnName.SetText(Kinds[(int)kind].Label);
        // Null battles hide both the stars and the robber, because a null HasRobber is not equal
        // to true, and the star count falls back to 0.
        StarsObj.Active = battles != null;
        RobberObj.Active = battles?.HasRobber == true;
        PVEMap.ShowStars(StarImages, battles?.Stars ?? 0);
        // Only the lasting count is hidden here; PlayerTip keeps its own state.
        HideTip();
    }

    public void ShowTip(string showInfo) => Tip.ShowInfoWithoutAutoHide(showInfo);

    public void UpdateTipShow(string showInfo) => Tip.UpdateInfo(showInfo);

    public void HideTip() => Tip.HideImmediate();

    public void ShowPlayerTip(string info) => PlayerTip.ShowInfo(info);

    public void SetSelectEff(bool isShow) => SelectEff.Active = isShow;

    public void BtnClickCallBack() => _clickCallBack?.Invoke(CurrentType);
}
