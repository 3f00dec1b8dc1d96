namespace Arvenhold.Client.Modes;

/// <summary>The switch that locks a room, 520 x 72, with the field for its password. The last password is remembered.</summary>
public sealed class LegendHallInputPasswordBtnCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/LegendHall/InputPasswordBtn";
    private const int LongestPassword = 6;

    public SceneObject PasswordSelectIcon = null!;
    public InputField InputPassword = null!;
    public Text BtnText = null!;

    private string _oldPassword = "";
    private ZrCallBackString? _endCallBack;

    public static string Remembered => Cookie.GetPrivate(CredentialKeys.LegendHallRoomPassword) ?? "";

    public bool HadPassword { get; private set; }

    public static bool IsPassword(string text) => text.Length is > 0 and <= LongestPassword && text.All(char.IsAsciiDigit);

    public static LegendHallInputPasswordBtnCtrl GetInputPasswordBtn(SceneObject parent) =>
        LogicUtils.AddChild<LegendHallInputPasswordBtnCtrl>(parent, TemplatePath)!;

    /// <param name="password">Empty for the remembered one.</param>
    /// <param name="endCallBack">Gets the password whenever it may have changed; the empty one while the switch is off.</param>
    public void Init(bool hadPassword, string password, ZrCallBackString? endCallBack)
    {
        _oldPassword = password;
        _endCallBack = endCallBack;
        BtnText.SetText(LangDicStageBattleInfo.setPassword);
        Switch(hadPassword);
    }

    public void ClickSetPassword() => Switch(!HadPassword);

    public void Refresh(bool hadPassword)
    {
        if (hadPassword != HadPassword)
            Switch(hadPassword);
    }

    /// <summary>False if the switch is on without a password, which the player is then asked for.</summary>
    public bool CheckPassword()
    {
        if (!HadPassword || IsPassword(InputPassword.Value))
            return true;
        AlertManager.ShowMini(LangDicLegendHall.wrongPasswordTip.value);
        InputPassword.Focus();
        return false;
    }

    public void SetPasswordEnd(string text)
    {
        // A field that is switched off while it is typed in ends its editing afterwards.
        if (!HadPassword)
            text = "";
        if (text != "" && text != Remembered)
            Cookie.SetPrivate(CredentialKeys.LegendHallRoomPassword, text);
        _endCallBack?.Invoke(text);
    }

    private void Switch(bool isOn)
    {
        HadPassword = isOn;
        PasswordSelectIcon.Active = InputPassword.SceneObject.Active = isOn;
        InputPassword.Value = !isOn ? "" : _oldPassword != "" ? _oldPassword : Remembered;
        if (isOn && InputPassword.Value == "")
            InputPassword.Focus();
        else
            SetPasswordEnd(InputPassword.Value);
    }
}
