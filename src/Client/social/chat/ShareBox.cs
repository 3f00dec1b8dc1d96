using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>The base of the boxes that ask for a few words, and post something with them in the world chat.</summary>
public abstract class ShareBox : ZrBaseDialog
{
    public InputField input = null!;
    public RawImage BG = null!;

    private ChatDataType _type;
    private object? _typeParam;
    private bool _isSending;

    /// <summary>A second press before the answer would post it twice, to everybody.</summary>
    public void OnClickOk()
    {
        if (_isSending)
            return;
        string words = input.Value.Trim();
        if (words == "")
        {
            AlertManager.ShowMini(LangDicReport.inputShareDescTip.value);
            return;
        }

        _isSending = true;
        Cookie.SetPublic("ShareMsg", words);
        ChatSystem.GetInstance().SendChatMessage(words, ChatChannel.CHANNEL_WORLD, _type, _typeParam, () =>
        {
            HideDialog();
            AlertManager.ShowMini(LangDicReport.shareSuccessTip.value);
        }, error =>
        {
            _isSending = false;
            AlertManager.Show(error);
        });
    }

    public void OnClickCancel() => HideDialog();

    protected static void Open(string templatePath, ChatDataType type, object? typeParam)
    {
        var box = LogicUtils.AddChild<ShareBox>(AlertManager.Panel, templatePath, isSetSizeZero: true)!;
        box._type = type;
        box._typeParam = typeParam;
        EffectUtils.ShowBlurEffect(null, box.BG);
        box.ShowDialog();
        box.input.Focus();
    }

    // Not even while it is still opening does it outlast its screen.
    protected override void OnLateUpdate() => AutoDestoryWhenChange = true;
}
