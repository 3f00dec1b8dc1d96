using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Shell;

/// <summary>
/// The strip across the top of the screen. In the lobby it shows the player and two groups of buttons, elsewhere a title and
/// the way back; the player's money is always there. <see cref="HeadManager"/> chooses the form.
/// </summary>
public sealed partial class HeadBannerCtrl : UIComponent
{
    private const int ShopGuideId = 3;

    private static HeadBannerCtrl? _instance;

    public MainHeadBannerCtrl goMainHeadPart = null!;
    public HeadBannerBtnGroupCtrl rightBtnGroup = null!;
    public SceneObject goReturn = null!;

    /// <summary>Holds the return button too, so a screen without a title has no way back.</summary>
    public SceneObject goTitleContent = null!;

    public SceneObject AskObj = null!;
    public Text labelTitle = null!;

    /// <summary>The bar is in its lobby form.</summary>
    public bool isHeadFrameMain;

    public Animator ShowAnimation = null!;
    public SceneObject ClickMask = null!;
    public Button ShopBtn = null!;
    public Text ShopBtnText = null!;
    public SceneObject ShopRedPoint = null!;

    /// <summary>The second stands in for the first while a store reviews the game.</summary>
    public SceneObject ContentNotIOS = null!, ContentIOS = null!;

    private bool _isUseDefaultReturn = true;
    private ZrCallBackVoid? _customReturnCallBack;
    private ZrCallBackVoid? _customAskCallBack;

    public bool IsReturnShown => goTitleContent.IsActiveInTree;

    private static bool IsInShop => ZrSceneManager.inst.CurSceneData?.cmd == Scenes.MallScene;

    /// <summary>None before the first screen that shows the bar, and after a battle until the next such screen.</summary>
    public static HeadBannerCtrl? GetInstance() => _instance.OrNull();

    /// <summary>Takes the bar away. Whoever does so makes the result active again; it is null if no bar was shown.</summary>
    public static SceneObject? Hide()
    {
        var bar = GetInstance()?.SceneObject is { Active: true } shown ? shown : null;
        bar?.Active = false;
        return bar;
    }

    public void ShowMainHeadBanner()
    {
        Init();
        isHeadFrameMain = true;
        goMainHeadPart.Show();
        goTitleContent.Active = AskObj.Active = false;
        ShowRightBtnGroup();
    }

    public void ShowCommonHeadBanner()
    {
        Init();
        isHeadFrameMain = false;
        goTitleContent.Active = true;
        goMainHeadPart.SceneObject.Active = rightBtnGroup.SceneObject.Active = false;

        // The tutorial may have lifted the button above its dimmed layer.
        goReturn.Get<Canvas>()?.OverrideOrder = false;
    }

    /// <summary>An empty title hides the return button with it, and switches the return key off.</summary>
    public void ShowTitle(string? title)
    {
        goTitleContent.Active = !string.IsNullOrEmpty(title);
        labelTitle.SetText(title ?? "");
        AskObj.Active = false;
    }

    /// <summary>The next return, and only that one, runs the action instead; without an action it goes to the lobby.</summary>
    public void SetCustomReturn(ZrCallBackVoid? customCallBack)
    {
        _isUseDefaultReturn = false;
        _customReturnCallBack = customCallBack;
    }

    /// <summary>The screen or book that has asked for one is gone.</summary>
    public void ForgetCustomReturn()
    {
        _isUseDefaultReturn = true;
        _customReturnCallBack = null;
    }

    /// <summary>Shows the help button until the title or the form changes.</summary>
    public void SetCustomAsk(ZrCallBackVoid? askCallBack)
    {
        AskObj.Active = true;
        _customAskCallBack = askCallBack;
    }

    /// <summary>For scripts only.</summary>
    public void ShowClickMask() => ClickMask.Active = true;

    public void HideClickMask() => ClickMask.Active = false;

    public void OnClickReturn()
    {
        var (isDefault, custom) = (_isUseDefaultReturn, _customReturnCallBack);

        // Reset first: the action may set the next custom return.
        ForgetCustomReturn();
        if (custom != null)
            custom();
        else if (!isDefault)
            Scenes.Open(Scenes.MainScene);
        else if (!ZrSceneManager.inst.isLoading)
            ZrSceneManager.inst.ReturnScene();
    }

    public void OnClickSetting() => DialogManager.ShowSettingBox();

    public void OnBtnClickShop()
    {
        if (IsInShop)
            return;
        if (GuideSystem.GetInstance() is { IsInGuideProcess: true, CurrentGuideId: ShopGuideId })
            StartTask(OpenShopInNextFrame());
        else
            Scenes.Open(Scenes.MallScene);
    }

    public void OnClickResAdd() => AlertManager.ShowMini(LangDicCommon.notOpenPay.value);

    public void onclickbtn() => SwitchConnectorCtrl.GetSwitchConnector().init();

    public void OnClickAsk() => _customAskCallBack?.Invoke();

    protected override void OnStart()
    {
        if (LogicUtils.IsOpenIOSVerifying())
        {
            ContentNotIOS.Active = false;
            ContentIOS.Active = true;
        }
    }

    protected override void OnEnabled()
    {
        _instance = this;
        ListenToInvitations();
        Player.UpdatePlayDataEvent += UpdateHeadBannerData;
        InputManager.ClickHeadBannerBtnEvent += OnShortcut;

        // What came while the bar was away is not told again.
        if (Player.IsPlayerInit())
            UpdateHeadBannerData();
    }

    protected override void OnDisabled()
    {
        StopListeningToInvitations();
        Player.UpdatePlayDataEvent -= UpdateHeadBannerData;
        InputManager.ClickHeadBannerBtnEvent -= OnShortcut;
    }

    private void Init()
    {
        ShopBtnText.SetText(LangDicCommonSysBtn.btnShop);
        ShopRedPoint.Active = ShopBtn.Interactable = !IsInShop;
        ShowAnimation.SceneObject.Active = false;
        ShowAnimation.SceneObject.Active = true;
        UpdateHeadBannerData();
        RedPointManager.Inst.UpdatePointDataWithScene("HeadBanner");
        MoveToFront();
        _isUseDefaultReturn = true;
        _customReturnCallBack = null;
        _customAskCallBack = null;
        HideClickMask();
    }

    // A map that is still loading changes the bar's form late, when a dialogue may have begun whose buttons lie just there.
    private void MoveToFront()
    {
        Transform.SetAsLastSibling();
        var front = Transform.Parent!.Children.LastOrDefault(
            each => each.SceneObject.Get<ZrBaseScene>() != null || each.SceneObject.Get<ICoversTopBar>() != null);
        if (front?.SceneObject.Get<ICoversTopBar>() != null)
            Transform.SiblingIndex = front.SiblingIndex;
    }

    private static IEnumerator OpenShopInNextFrame()
    {
        yield return null;
        Scenes.Open(Scenes.MallScene);
    }

    private void OnShortcut(KeyCode key)
    {
        if (key == KeyCode.T)
            OnClickMsgBox();
        else if (key == KeyCode.S)
            OnBtnClickShop();
    }
}
