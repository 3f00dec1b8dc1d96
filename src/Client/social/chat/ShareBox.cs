using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>The base of the boxes that ask for a few words, and post something with them in the world chat.</summary>
public abstract class ShareBox : ZrBaseDialog
{
    public InputField input = null!;
    public RawImage BG = null!;

    private ChatDataType _type;
    private object? _typeParam;

    public void OnClickOk()
    {
        string words = input.Value.Trim();
        if (words == "")
        {
            AlertManager.ShowMini(LangDicReport.inputShareDescTip.value);
            return;
        }

        Cookie.SetPublic("ShareMsg", words);
        ChatSystem.GetInstance().SendChatMessage(words, ChatChannel.CHANNEL_WORLD, _type, _typeParam, () =>
        {
            HideDialog();
            AlertManager.ShowMini(LangDicReport.shareSuccessTip.value);
        }, AlertManager.Show);
    }

    public void OnClickCancel() => HideDialog();

    public override void HandleInputOnReturnEvent(int inputDialogPageId) => OnClickCancel();

    protected static void Open(string templatePath, ChatDataType type, object? typeParam)
    {
        var box = LogicUtils.AddChild<ShareBox>(AlertManager.Panel, templatePath, isSetSizeZero: true)!;
        (box._type, box._typeParam) = (type, typeParam);
        EffectUtils.ShowBlurEffect(null, box.BG);
        box.ShowDialog();
        box.input.Focus();
    }

    // Not even while it is still opening does it outlast its screen.
    protected override void OnLateUpdate() => AutoDestoryWhenChange = true;
}
