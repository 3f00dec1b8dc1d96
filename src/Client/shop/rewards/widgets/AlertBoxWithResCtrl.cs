/*
 * Puts up an offer and reports the player's choice through one of three callbacks. GetBox makes
 * the box, Show fills it and stores the callbacks, and each button passes its own to Answer. Show
 * adds its pictures to ResParent without clearing it, so a second call on the same box would
 * append to the first row.
 */
namespace Arvenhold.Client.Shop;

/// <summary>An offer: a text over a row of resources, with one or two ways to accept it. Each use makes a new box.</summary>
public sealed class AlertBoxWithResCtrl : BaseAlertBoxCtrl
{
    private const string AlertName = "AlertBoxWithRes";

    public SceneObject BtnOk2 = null!;
    public Text LabelContent = null!;
    public SceneObject ResParent = null!;
    public RawImage BGImage = null!;

    private ZrCallBackVoid? _onOk;
    private ZrCallBackVoid? _onOk2;
    private ZrCallBackVoid? _onCancel;

    public static AlertBoxWithResCtrl GetBox()
    {
        var box = AlertManager.JudgeInstantiate(AlertName, AlertManager.TopCanvas)!;
        box.Name = AlertName;
        return box.Get<AlertBoxWithResCtrl>()!;
    }

    public void Show(string? msg, IEnumerable<ResData> resList,
        ZrCallBackVoid? fOnOk, ZrCallBackVoid? fOnOk2, ZrCallBackVoid? fOnCancel, bool isShowBtnOk2)
    {
        EffectUtils.ShowBlurEffect(SceneObject, BGImage);
        _onOk = fOnOk;
        _onOk2 = fOnOk2;
        _onCancel = fOnCancel;
        BtnOk2.Active = isShowBtnOk2;
        LabelContent.SetText(msg);
        foreach (var res in resList)
            SimpleResCtrl.GetSimpleRes(ResParent).Show(res);
        // The last sibling is drawn over the others below the same parent.
        Transform.SetAsLastSibling();
    }

    public void OnBtnClickOk() => Answer(_onOk);

    public void OnBtnClickOk2() => Answer(_onOk2);

    public void OnBtnClickNo() => Answer(_onCancel);

    /// <summary>
    /// The callback runs while the box is still up, and the box is hidden afterwards. A null
    /// callback just closes it.
    /// </summary>
    private void Answer(ZrCallBackVoid? callback)
    {
        callback?.Invoke();
        HideDialog();
    }
}
