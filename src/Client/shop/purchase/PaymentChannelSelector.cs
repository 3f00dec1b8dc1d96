/*
 * Settles on a payment channel and hands it to a callback, asking the player only if at least two
 * are supported. The single instance is created hidden on first use of inst and then reused, so
 * each Show replaces the callback of the one before. A click on a channel or on close answers
 * through OnClickPay, which hides the dialog again.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <param name="channel"><see cref="PaymentChannel.none"/> when the player chose none.</param>
public delegate void CallBackPaymentChannel(PaymentChannel channel);

/// <summary>Asks how the player wants to pay, where there is more than one way. It is kept hidden between uses.</summary>
public sealed class PaymentChannelSelector : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Mall/PaymentChannelSelector";

    private static PaymentChannelSelector? _inst;

    public RawImage BGImage = null!;

    /// <summary>A button is named after its channel. A channel need not have one.</summary>
    public SceneObject PaymentChannelObjs = null!;

    private CallBackPaymentChannel? _callBackPaymentChannel;
    private bool _isSelected;

    public static PaymentChannelSelector inst
    {
        get
        {
            if (_inst == null)
            {
                _inst = LogicUtils.AddChild<PaymentChannelSelector>(
                    ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;
                _inst.Hide();
            }
            // Done on each access, so that the dialog lies above whatever joined the panel since
            // its last use.
            _inst.Transform.SetAsLastSibling();
            return _inst;
        }
    }

    public void Show(CallBackPaymentChannel callBackPaymentChannel)
    {
        _callBackPaymentChannel = callBackPaymentChannel;
        var channels = PurchaseManager.inst.GetSupportedPaymentChannel();
        // A lone channel is used at once without a dialog. With no channel the callback still
        // runs, with the enum's default value, and then the tip is shown.
        if (channels.Count < 2)
        {
            callBackPaymentChannel(channels.FirstOrDefault());
            if (channels.Count == 0)
                AlertManager.ShowMini(LangDicSdk.payNoMethod.value);
            return;
        }

        foreach (var channel in channels)
            PaymentChannelObjs.Child($"{channel}")?.Active = true;
        _isSelected = false;
        if (!SceneObject.Active)
            EffectUtils.ShowBlurEffect(SceneObject, BGImage);
    }

    public void OnClickPay(PaymentChannel paymentChannel)
    {
        if (_isSelected)
            return;
        // Set before the callback runs, so that a second click cannot start a second payment.
        _isSelected = true;
        _callBackPaymentChannel?.Invoke(paymentChannel);
        Hide();
    }

    public void OnClickClose() => OnClickPay(PaymentChannel.none);

    public void Hide() => SceneObject.Active = false;
}
