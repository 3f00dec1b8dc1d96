/*
 * Runs the manual login screen. OnStart starts Prepare, which leads through InitAdapter to
 * ShowFirstPanel; that opens the quick login for a remembered account and the channel choice
 * otherwise. Panels call TryBeginLogin before a login, LogOnSuccess or ShowLogOnErr to end it, and
 * EnterGame to go on. BeginWait and EndWait keep IsInLogin and the wait box in step, and
 * _wantsExhibition decides whether OnEntered leads to the exhibition battle or the main scene.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>The screen for logging in by hand. It picks the panel to show and keeps track of the running login.</summary>
public sealed class LogonManagerCtrl : ZrBaseScene
{
    private const string BackgroundEffect = "BuildIn/Effect_Q38/ef_ui_denglnew.template";

    /// <summary>
    /// Set in OnAwake and not reset on destruction; inst reads it through OrNull, so a destroyed
    /// scene counts as none.
    /// </summary>
    private static LogonManagerCtrl? _instance;

    /// <summary>The line with the product's publication approval.</summary>
    public SceneObject Banhao = null!;
    public Text BanHaoText = null!;
    public Text BanHaoText2 = null!;
    public Text AnnouncementBtnLabel = null!;
    public Text LanguageBtnLabel = null!;
    public Text textVersion = null!;
    public SceneObject GameLogo = null!;
    public LogonQuickCtrl logonQuickCtrl = null!;
    public LogonByAccountCtrl logonAccountCtrl = null!;
    public LogonRegistCtrl logonRegisterCtrl = null!;
    public LogonChannelSelector logonChannelSelector = null!;

    /// <summary>Makes a click anywhere the quick login.</summary>
    public SceneObject ClickMask = null!;
    public SceneObject goSwitchButton = null!;
    public SceneObject goTip = null!;
    public SceneObject LanguageBtn = null!;
    public SceneObject LanguageChoosePanelContainer = null!;
    public SceneObject EffParent = null!;
    public SceneObject ExhibitionBtn = null!;

    /// <summary>
    /// The handle of the open wait box, or null when none is open. BeginWait and EndWait are its
    /// only writers.
    /// </summary>
    private string? _inLogOnuuid;
    /// <summary>
    /// Set by a click on the exhibition button and read on entry. It has to survive the login in
    /// between, and is dropped when that fails or the battle starts.
    /// </summary>
    private bool _wantsExhibition;

    /// <summary>The open logon scene, if there is one.</summary>
    public static LogonManagerCtrl? inst => _instance.OrNull();

    /// <summary>A login, or the adapter's initialisation, is running.</summary>
    public bool IsInLogin { get; private set; }

    /// <summary>The player came here by logging out. For scripts only.</summary>
    public bool _isLogoutFromGame => sceneData.objParam is true;

    private static string ExhibitionId => ConfigSystem.GetInstance().GetValueByKey("StageIdForBattleShow") ?? "";

    /// <summary>
    /// Use3rdUI is enough by itself; otherwise name and password must both be stored, so a name
    /// without a password leads to the channel choice.
    /// </summary>
    private bool RemembersAccount => LogonBase.inst.Use3rdUI || getCookieLogonInfo() is { user: not "", pass: not "" };

    public LogonCookieData getCookieLogonInfo() => LogonCookieData.Read();

    public void ShowLogonQuick()
    {
        ClickMask.Active = goTip.Active = true;
        goSwitchButton.Active = LogonBase.inst.showSwitchButton;
        logonQuickCtrl.OneKeyRegisterBtn.Active = LogonBase.inst is { showOneKeyRegister: true, HasGuests: true };
        logonQuickCtrl.Show();
    }

    public void ShowAccountSelector()
    {
        // Of the quick login only the register button is hidden here; its panel is left as it is,
        // so callers that want it gone use HideAll as well.
        ClickMask.Active = goSwitchButton.Active = goTip.Active = logonQuickCtrl.OneKeyRegisterBtn.Active = false;
        logonAccountCtrl.SceneObject.Active = logonRegisterCtrl.SceneObject.Active = false;
        logonChannelSelector.Show(true);
    }

    /// <summary>Hides the panels other than the account choice.</summary>
    public void HideAll() =>
        logonQuickCtrl.SceneObject.Active = logonAccountCtrl.SceneObject.Active = logonRegisterCtrl.SceneObject.Active = false;

    /// <summary>Marks a login as running, or tells the player that one is.</summary>
    public bool TryBeginLogin()
    {
        if (IsInLogin)
        {
            AlertManager.ShowMini(ZrLanguageBuiltin.requestingDontTryAgain.value);
            return false;
        }
        // The mark is set before any request goes out, so a second click is refused even if no
        // reply has come yet.
        SetCanNotLogOn();
        return true;
    }

    public void SetCanNotLogOn()
    {
        Log.Info("call SetCanNotLogOn");
        BeginWait(ZrLanguageBuiltin.loading.value);
    }

    public void LogOnSuccess()
    {
        Log.Info("call LogOnSuccess");
        EndWait();
    }

    /// <summary>Ends the running login. Without a text, as after a cancel, nothing is shown.</summary>
    public void ShowLogOnErr(string? err)
    {
        Log.Info("call ShowLogOnErr");
        Tell(err);
        EndWait();
        // Otherwise a later ordinary login would end in the exhibition battle.
        ForgetExhibition();
    }

    public void EnterGame()
    {
        Log.Info("开始登陆游戏服务器...");
        LogonBase.inst.EnterGame(LogonBase.inst._gs, OnEntered, ShowLogOnErr);
    }

    /// <summary>
    /// For scripts to replace, like its counterpart: the way between the choice of a figure and the making of one.
    /// </summary>
    public void FromSelectFourToCreateRole()
    {
    }

    public void FromCreateRoleToSelectFour()
    {
    }

    public void GotoMainScene() => GameEntry.OpenTrainingOrLobby(withLoadingDialog: true);

    /// <summary>A battle needs a session, so the remembered account is logged in first, or else the device's guest.</summary>
    public void OnClickExhibition()
    {
        // The wish is added only when no login is running, so a click during an ordinary login
        // does not turn that one into a battle. Because of the |=, a wish already made stays: true
        // with a login running gives true.
        _wantsExhibition |= !IsInLogin;
        if (RemembersAccount)
            logonQuickCtrl.OnClickLoginQuick((int)ZrLogInAccountChannel.None);
        else
            logonQuickCtrl.OnClickOneKeyRegister();
    }

    public void EnterInitBattle()
    {
        ForgetExhibition();
        const string deckKey = "SelfCorpsIdForBattleShow";
        int deck = RecordReader.ParseInt(ConfigSystem.GetInstance().GetValueByKey(deckKey), deckKey);
        var match =
            new MatchSceneData(ExhibitionId, BattleMode.ExhibitionMatch, Player.LocalPlayer.PlayerID, selectedCorpsId: deck);
        MatchScene.CreateMatchScene(match, false);
    }

    public void RetrievePassword()
    {
        if (!LogonBase.inst.HasEmailAddresses)
        {
            Tell(ZrLanguageBuiltin.retrievePassByOperator.value);
            return;
        }
        MultiInputBoxCtrl.GetMultiInputBox().Init(
            [ZrLanguageBuiltin.inputAccountTip.value, ZrLanguageBuiltin.retrievePassEmailTip.value],
            typed => RequestPassword(ValueText.Of(typed[0]), ValueText.Of(typed[1])), null);
    }

    public void OnClickLanguageBtn() => LanguageChoosePanelCtrl.Show(LanguageChoosePanelContainer);

    internal void ForgetExhibition() => _wantsExhibition = false;

    internal void OnEntered(bool hasRole)
    {
        // This ends the wait but, unlike ShowLogOnErr, keeps _wantsExhibition, which the next line
        // still needs.
        LogOnSuccess();
        GameEntry.Proceed(hasRole, _wantsExhibition ? EnterInitBattle : GotoMainScene);
    }

    protected override void OnAwake()
    {
        _instance = this;
        ZrUtils.RefreshVersion(textVersion);
        LanguageBtn.Active = true;
        // ShowStaticTexts, called later from OnStart, reads the logo's state set here and loads
        // the picture only if the logo is shown.
        BanHaoText.SceneObject.Active = BanHaoText2.SceneObject.Active = GameLogo.Active = !LogicUtils.IsOpenIOSVerifying();
    }

    protected override void OnStart()
    {
        // Threshold is static, so this affects logging in the whole client and not just in this
        // scene.
        Log.Threshold = LogLevel.Error;
        StartTask(ShowBackgroundEffect());
        ShowStaticTexts();
        StartTask(Prepare());
    }

    /// <summary>
    /// Closes a wait box that is still open when the scene goes, as when a language choice destroys
    /// it during a login.
    /// </summary>
    protected override void OnDestroyed() => EndWait();

    /// <summary>
    /// Gives false after naming the empty field, the account name first if both are empty. True
    /// means the request was handed over; with null for both callbacks, its outcome is not reported
    /// here.
    /// </summary>
    private static bool RequestPassword(string username, string email)
    {
        if (username == "" || email == "")
        {
            AlertManager.ShowMini((username == "" ? ZrLanguageBuiltin.usernameEmperty2 : ZrLanguageBuiltin.emialEmpty).value);
            return false;
        }
        LogonBase.inst.RetrievePassword3rd(username, email, null, null);
        return true;
    }

    private static void Tell(string? text)
    {
        if (!string.IsNullOrEmpty(text))
            AlertManager.Show(RpcCommon.BuiltinText(text));
    }

    private IEnumerator ShowBackgroundEffect()
    {
        yield return ZrResources.LoadAsync<Template>(BackgroundEffect);
        LogicUtils.AddSceneObjectChild(EffParent, BackgroundEffect);
    }

    private void ShowStaticTexts()
    {
        BanHaoText.SetText(AppBuildInfo.approvalText);
        Banhao.Active = true;
        AnnouncementBtnLabel.SetText(ZrLanguageBuiltin.announcement);
        LanguageBtnLabel.SetText(ZrLanguageBuiltin.languagechossebtn);
        if (GameLogo.Active)
            ZrResourcesHelper.LoadTextureToRawImage(GameLogo.Get<RawImage>(), "GameLogo/logo.png");
    }

    private IEnumerator Prepare()
    {
        BeginWait(ZrLanguageBuiltin.loading.value);
        HideAll();
        // One frame passes with the panels hidden and IsInLogin set, so TryBeginLogin refuses any
        // login until the adapter's turn comes.
        yield return null;
        EndWait();
        InitAdapter();
    }

    private void InitAdapter()
    {
        Log.Info("step2_InitSDK");
        // If the setup was already started, for instance by AutoLogonCtrl, Run is called without a
        // wait box.
        if (!AdapterSetup.HasStarted)
            BeginWait(ZrLanguageBuiltin.initingSdk.value);
        AdapterSetup.Run(error =>
        {
            EndWait();
            // The answer may come after the scene was destroyed, when its panels must no longer be
            // touched. EndWait runs before this test, so the wait ends in either case.
            if (this == null)
                return;
            if (error == "")
            {
                ShowFirstPanel();
                return;
            }
            Log.Error("ERROR：InitSDK处理失败，错误信息：" + error);
            // Confirming the message runs InitAdapter again, so the player can retry as often as
            // needed.
            AlertManager.ShowModalWithOnlyOk(ZrLanguageBuiltin.initSdkFail.value + error, InitAdapter);
        });
    }

    private void ShowFirstPanel()
    {
        Log.Info("step3_JudgeShowScene");
        HideAll();
        // The button needs a configured stage and a way to log in: a remembered account or a guest
        // name.
        ExhibitionBtn.Active = ExhibitionId != "" && (RemembersAccount || LogonCookieData.GuestName != "");
        if (RemembersAccount)
        {
            ShowLogonQuick();
            // HideAll leaves the channel choice alone, so it is hidden separately.
            logonChannelSelector.Show(false);
            logonQuickCtrl.JdugeAutoEnterGame();
        }
        else
        {
            ShowAccountSelector();
        }
    }

    private void BeginWait(string text)
    {
        // Closes a box that is still open, because its handle is about to be overwritten and
        // nothing could close it afterwards. It must come before IsInLogin is set, since EndWait
        // clears that flag.
        EndWait();
        IsInLogin = true;
        _inLogOnuuid = AlertManager.ShowWaitBox(text);
    }

    private void EndWait()
    {
        IsInLogin = false;
        // EndWait may be called with no wait open or twice in a row; the second call finds null
        // and hides nothing.
        if (_inLogOnuuid != null)
            AlertManager.HideWaitBox(_inLogOnuuid);
        _inLogOnuuid = null;
    }
}
