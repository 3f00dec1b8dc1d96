namespace Arvenhold.Client.UI;

/// <summary>Announces that a feature or place is now open. A second notice refills the open box.</summary>
public sealed class AlertUnlockTipBox : Component
{
    private const float TitleGap = 26;

    private static readonly Color MainTittleColor = Color.FromBytes(0xFD, 0xEA, 0xD6);
    private static readonly Color NormalTittleColor = Color.FromBytes(0xA8, 0x8E, 0x7D);
    private static AlertUnlockTipBox? _instance;

    public RawImage BG = null!;
    public SceneObject BtnOk = null!;
    public SceneObject BtnCancel = null!;
    public Text OKBtnText = null!;
    public Text CancelBtnText = null!;
    public Text TittleLeft = null!;
    public Text TittleRight = null!;
    public Text DescContent = null!;
    public RawImage Icon = null!;
    public SceneObject UnlockEff = null!;

    /// <summary>Stands in place of the buttons when there are none.</summary>
    public SceneObject CloseHint = null!;

    private bool _isCanClickBg;
    private ZrCallBackVoid? _okCallBack;
    private ZrCallBackVoid? _cancelCalBack;

    public static AlertUnlockTipBox? GetInstance() =>
        _instance = _instance.OrNull() ?? AlertManager.MakeHidden<AlertUnlockTipBox>("AlertUnlockTipBox");

    /// <summary>With two buttons, whose labels have no default.</summary>
    public void ShowUnlockBox(string? content, string? leftTittle, string? rightTittle, string? iconPath, bool isLeftTittleMain,
        ZrCallBackVoid? OkCallBack = null, ZrCallBackVoid? CancelCallBack = null,
        string okBtnText = "", string cancelBtnText = "", bool isShowEff = true)
    {
        _okCallBack = OkCallBack;
        _cancelCalBack = CancelCallBack;
        ShowButtons(true);
        OKBtnText.SetText(okBtnText);
        CancelBtnText.SetText(cancelBtnText);
        ShowInfo(content, leftTittle, rightTittle, iconPath, isLeftTittleMain);
        UnlockEff.Active |= isShowEff;
    }

    /// <summary>Without buttons; a click closes it.</summary>
    public void ShowTipBox(string? content, string? leftTittle, string? rightTittle, string? iconPath, bool isLeftTittleMain)
    {
        ShowButtons(false);
        ShowInfo(content, leftTittle, rightTittle, iconPath, isLeftTittleMain);
    }

    public void BtnOkClick() => Close(_okCallBack);

    public void BrnCancelClick() => Close(_cancelCalBack);

    public void ClickBG()
    {
        if (_isCanClickBg)
            Close(null);
    }

    private void ShowButtons(bool areShown)
    {
        BtnOk.Active = BtnCancel.Active = areShown;
        CloseHint.Active = _isCanClickBg = !areShown;
    }

    private void ShowInfo(string? content, string? leftTittle, string? rightTittle, string? iconPath, bool isLeftTittleMain)
    {
        DescContent.SetText(content);
        TittleLeft.SetText(leftTittle);
        TittleRight.SetText(rightTittle);
        TittleLeft.Color = isLeftTittleMain ? MainTittleColor : NormalTittleColor;
        TittleRight.Color = isLeftTittleMain ? NormalTittleColor : MainTittleColor;
        PlaceTitles();
        ZrResourcesHelper.LoadTextureToRawImage(Icon, iconPath);
        EffectUtils.ShowBlurEffect(SceneObject, BG);
    }

    // The second part follows the first in the direction of reading, and the pair stands in the middle.
    private void PlaceTitles()
    {
        float left = TittleLeft.PreferredWidth, right = TittleRight.PreferredWidth;
        float direction = ZrLanguage.isRightToLeft ? -1 : 1;
        var first = TittleLeft.Transform.LocalPosition with { X = right > 0 ? -direction * (TitleGap + right) / 2 : 0 };
        TittleLeft.Transform.LocalPosition = first;
        TittleRight.Transform.LocalPosition = first + direction * new Vector3(left / 2 + TitleGap + right / 2, 0, 0);
    }

    private void Close(ZrCallBackVoid? callback)
    {
        // The callback may open the next notice, which must not be given this doomed box.
        _instance = null;
        SceneObject.Destroy();
        callback?.Invoke();
    }
}
