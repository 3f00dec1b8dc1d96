using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>Holds the player's code in a field from which it can be copied. It leaves the clipboard alone.</summary>
public sealed class InviteCodeCopyDialogCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public InputField Input = null!;

    public static void Show(string myInviteCode)
    {
        var dialog = LogicUtils.AddChild<InviteCodeCopyDialogCtrl>(
            ZrBaseApp.inst!.defaultPanel, InviteDialogCtrl.Templates + "InviteCodeCopyDialog", isSetSizeZero: true)!;
        dialog.Input.Value = myInviteCode;
        EffectUtils.ShowBlurEffect(null, dialog.BG);
        dialog.ShowDialog();
        dialog.Input.Focus();
    }

    public void OnClickCloseDialog() => HideDialog();
}
