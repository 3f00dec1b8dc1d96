/*
 * Runs the settings dialog from opening to closing. ShowSettingBox makes a box and calls Init,
 * which fills the labels and shows it. OnAwake records the box in _instance and lets SetEnable
 * list the window sizes and choose the visible buttons; OnEnabled then copies the current values
 * into the controls and attaches the handlers. From there each handler writes its value straight
 * to AudioManager or BattleSetting, so there is no separate step for saving. A change of
 * resolution closes the box and opens a new one.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Players;

/// <summary>The lobby's settings. It keeps none itself: each switch reads and writes the holder of its value.</summary>
public sealed partial class SettingBox : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/UITemplates/Dialog/SettingBox";

    /// <summary>
    /// The references below must be filled in before OnAwake, which already uses the resolution
    /// list, the quality selection and several of the buttons.
    /// </summary>
    public GridLayout GridLayOut = null!;
    public RawImage BG = null!;

    public SwitchController SwitchMusic = null!;
    public SwitchController SwitchSound = null!;
    public SwitchController SwitchShadow = null!;
    public SwitchController SwitchEffect = null!;

    /// <summary>It has no setting behind it, so the template keeps its row hidden.</summary>
    public SwitchController SwitchPlayCardCamera = null!;

    public SwitchController SwitchClickPlayCard = null!;
    public SwitchController SwitchAntiAliasing = null!;
    public SelectController SelectRenderQuality = null!;
    public Dropdown SwitchResolution = null!;

    public Text MusicSwitchLabel = null!;
    public Text SoundSwitchLabel = null!;
    public Text ShadowSwitchLabel = null!;

    /// <summary>What the shadows are; without a graphics card, what they cost.</summary>
    public ZrLanguageTextController ShadowHint = null!;

    public Text EffectSwitchLabel = null!;
    public Text PlayCardCameraSwitchLabel = null!;
    public Text ClickPlayCardSwitchLabel = null!;
    public Text AntiAliasingSwitchLabel = null!;
    public Text RenderQualitySelectLabel = null!;
    public Text RenderQualityLowLabel = null!;
    public Text RenderQualityNormalLabel = null!;
    public Text RenderQualityHighLabel = null!;
    public Text ResolutionLabel = null!;

    public SceneObject RedeemCodeBtn = null!;
    public SceneObject ServerBtn = null!;
    public SceneObject AccountBound = null!;
    public SceneObject PrivetyBtn = null!;

    public Text LanguageBtnLabel = null!;
    public Text LogoutBtnLabel = null!;
    public Text PrivetyBtnLabel = null!;
    public Text RedeemCodeBtnLabel = null!;
    public Text ServerBtnLabel = null!;
    public Text HelpBtnLabel = null!;
    public Text AccountBoundlabel = null!;
    public Text Noticelabel = null!;

    /// <summary>
    /// The static reference would otherwise keep pointing at a box of the world that has ended.
    /// </summary>
    static SettingBox() => World.Ended += () => _instance = null;

    /// <summary>The dialog that was made last. It may have been destroyed since. For scripts only.</summary>
    public static SettingBox? _instance { get; private set; }

    /// <summary>Each call opens a box of its own.</summary>
    public static void ShowSettingBox() =>
        LogicUtils.AddChild<SettingBox>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)?.Init();

    public void Init()
    {
        EffectUtils.ShowBlurEffect(null, BG);
        showStaticLabelText();
        ShowDialog();
        // Overrides SetEnable, which turns both buttons on unless LogicUtils.IsOpenIOSVerifying()
        // is true. A call of SetEnable after Init would show them again.
        ServerBtn.Active = PrivetyBtn.Active = false;
    }

    /// <summary>
    /// The update runs its callback when it sees fit, perhaps after the box has been destroyed,
    /// hence the check through OrNull.
    /// </summary>
    public void showStaticLabelText() => LangDicSettingBox.Update(() => this.OrNull()?.FillLabels());

    public void SetEnable()
    {
        ListResolutions();
        SelectRenderQuality.SceneObject.Active = true;
        RedeemCodeBtn.Active = ServerBtn.Active = AccountBound.Active = PrivetyBtn.Active = !LogicUtils.IsOpenIOSVerifying();
        // Can only take the button away, since the line above has already decided whether it may
        // show. With no LogonBase instance the comparison is null against None, which is true, so
        // the button stays as it was.
        AccountBound.Active &= LogonBase.inst?.OwnChannel != ZrLogInAccountChannel.None;
    }

    public void OnSwitchMusic(bool isOn) => AudioManager.enableBGM = isOn;

    public void OnSwitchSound(bool isOn) => AudioManager.enableEffect = isOn;

    public void OnSwitchShadow(bool isOn) => BattleSetting.IsRealtimeShadow = isOn;

    public void OnSwitchEffect(bool isOn) => BattleSetting.NeedShowEffect = isOn;

    public void OnSwitchClickPlay(bool isOn) => BattleSetting.EnableClickPlay = isOn;

    /// <summary>Off counts at once; on, from the next battle.</summary>
    public void OnSwitchAntiAliasing(bool isOn)
    {
        BattleSetting.EnableAntiAliasing = isOn;
        if (!isOn)
            Lighting.Current.Samples = 0;
    }

    /// <summary>
    /// The level is the index of the chosen toggle, as SelectController raises it: the first toggle
    /// stores 0, the second 1.
    /// </summary>
    public void OnSelectRenderQuality(int level) => BattleSetting.RenderQuality = level;

    /// <summary>
    /// Besides the player's own click, logging out, redeeming a code and Reopen close the box this
    /// way. After Reopen, AfterHide follows it with a new box.
    /// </summary>
    public void ClickToCloseBox() => HideDialog();

    protected override void OnAwake()
    {
        base.OnAwake();
        // AfterHide compares itself with this to learn whether a newer box has been made, in which
        // case it opens none.
        _instance = this;
        if (Device.Graphics.IsSoftware)
            ShadowHint.index = LangDicSettingBox.shadowCost;
        // Hides the whole group of buttons, whatever SetEnable decides for each one. The path must
        // exist in the template, as the result is not checked for null.
        if (LogicUtils.IsOpenIOSVerifying())
            Transform.Find("Content/Btns")!.SceneObject.Active = false;
        SetEnable();
    }

    /// <summary>
    /// Brings the controls in line with the stored values whenever the box is enabled. A new switch
    /// needs its line here, or it would neither show its setting nor change it.
    /// </summary>
    protected override void OnEnabled()
    {
        Bind(SwitchSound, AudioManager.enableEffect, OnSwitchSound);
        Bind(SwitchMusic, AudioManager.enableBGM, OnSwitchMusic);
        Bind(SwitchShadow, BattleSetting.IsRealtimeShadow, OnSwitchShadow);
        Bind(SwitchEffect, BattleSetting.NeedShowEffect, OnSwitchEffect);
        Bind(SwitchClickPlayCard, BattleSetting.EnableClickPlay, OnSwitchClickPlay);
        Bind(SwitchAntiAliasing, BattleSetting.EnableAntiAliasing, OnSwitchAntiAliasing);
        // The stored quality serves as an index, so it must lie between 0 and the number of
        // toggles less one, and the toggles must stand in the order of the levels.
        SelectRenderQuality.Toggles[BattleSetting.RenderQuality].IsOn = true;
        ListenAlone(SelectRenderQuality.OnSelectChange, OnSelectRenderQuality);
        // Its entry has already been chosen by ListResolutions, so only the listener is missing
        // here.
        ListenAlone(SwitchResolution.ValueChanged, OnSwitchResolution);
        Transform.SetAsLastSibling();
    }

    /// <summary>
    /// Sets the value before attaching the handler, so that on the first showing the stored value
    /// is not taken for a switch made by the player.
    /// </summary>
    private static void Bind(SwitchController control, bool isOn, Action<bool> handler)
    {
        control.IsON = isOn;
        ListenAlone(control.OnSwitchChange, handler);
    }

    /// <summary>
    /// Leaves the signal with exactly one listener. OnEnabled can run more than once for the same
    /// box, and without the removal one change would then call the handler several times. Listeners
    /// added elsewhere are removed too.
    /// </summary>
    private static void ListenAlone<T>(Signal<T> signal, Action<T> handler)
    {
        signal.RemoveAllListeners();
        signal.AddListener(handler);
    }

    /// <summary>
    /// Called from the language update in showStaticLabelText, so a new label needs its line here.
    /// ShadowHint is absent because it is a language control of its own, whose text OnAwake picks
    /// by index.
    /// </summary>
    private void FillLabels()
    {
        MusicSwitchLabel.SetText(LangDicSettingBox.music);
        SoundSwitchLabel.SetText(LangDicSettingBox.sound);
        ShadowSwitchLabel.SetText(LangDicSettingBox.shadow);
        EffectSwitchLabel.SetText(LangDicSettingBox.effect);
        PlayCardCameraSwitchLabel.SetText(LangDicSettingBox.playcardcamera);
        ClickPlayCardSwitchLabel.SetText(LangDicSettingBox.clickPlaycard);
        AntiAliasingSwitchLabel.SetText(LangDicSettingBox.antialiasing);
        RenderQualitySelectLabel.SetText(LangDicSettingBox.renderqualitySelect);
        RenderQualityLowLabel.SetText(LangDicSettingBox.renderqualityLow);
        RenderQualityNormalLabel.SetText(LangDicSettingBox.renderqualityNormal);
        RenderQualityHighLabel.SetText(LangDicSettingBox.renderqualityHigh);
        ResolutionLabel.SetText(LangDicSettingBox.resolution);
        LanguageBtnLabel.SetText(LangDicSettingBox.language);
        LogoutBtnLabel.SetText(LangDicSettingBox.logout);
        PrivetyBtnLabel.SetText(LangDicSettingBox.privety);
        RedeemCodeBtnLabel.SetText(LangDicSettingBox.redeemCode);
        ServerBtnLabel.SetText(LangDicSettingBox.server);
        HelpBtnLabel.SetText(LangDicSettingBox.help);
        AccountBoundlabel.SetText(LangDicSettingBox.accountBound);
        Noticelabel.SetText(LangDicSettingBox.announcement);
    }
}
