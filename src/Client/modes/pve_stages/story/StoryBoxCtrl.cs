using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>A title over a long text that scrolls, with a close button and up to two buttons that leave the box open.</summary>
public class StoryBoxCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/UITemplates/Dialog/StoryBox";

    public Text storyText = null!;
    public Text Tittle = null!;
    public RawImage BG = null!;
    public Button? LeftBtn;
    public Button? RightBtn;
    public Text? LeftBtnText;
    public Text? RightBtnText;

    private ZrCallBackVoid? _leftBtnCallBack;
    private ZrCallBackVoid? _rightBtnCallBack;
    private ZrCallBackVoid? _closeCallBack;

    /// <summary>Each call makes another box.</summary>
    public static StoryBoxCtrl GetInstance() =>
        LogicUtils.AddChild<StoryBoxCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    public void ShowContent(string? story, string? tittle, ZrCallBackVoid? leftBtnCallBack, ZrCallBackVoid? rightBtnCallBack,
        string? leftBtnString, string? rightBtnString, ZrCallBackVoid? closeCallBack)
    {
        storyText.SetText(story);
        Tittle.SetText(tittle);
        LeftBtnText?.SetText(leftBtnString);
        RightBtnText?.SetText(rightBtnString);
        _leftBtnCallBack = leftBtnCallBack;
        _rightBtnCallBack = rightBtnCallBack;
        _closeCallBack = closeCallBack;
        Transform.SetAsLastSibling();
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    public void SetBtnActable(bool isLeft, bool isActable) => (isLeft ? LeftBtn : RightBtn)?.Interactable = isActable;

    /// <summary>For scripts only.</summary>
    public void SetBtnShow(bool isLeft, bool isShow) => (isLeft ? LeftBtn : RightBtn)?.SceneObject.Active = isShow;

    public void OnBtnLeftClickCallBack() => _leftBtnCallBack?.Invoke();

    public void OnBtnRightClickCallBack() => _rightBtnCallBack?.Invoke();

    public void OnClickStroyWindowClose()
    {
        _closeCallBack?.Invoke();
        HideDialog();
    }
}
