using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Corps;

/// <summary>Asks for a few words, and posts a deck with them in the world chat.</summary>
public sealed class CorpsShareBox : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Report/CorpsShareBox";

    public InputField input = null!;
    public RawImage BG = null!;

    private string _data = "";

    /// <param name="data">From <see cref="ChatShareCorpsData.ShareTextOf"/>.</param>
    public static void Show(string data)
    {
        var box = LogicUtils.AddChild<CorpsShareBox>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;
        box._data = data;
        EffectUtils.ShowBlurEffect(null, box.BG);
        box.ShowDialog();
        box.input.Focus();
    }

    public void OnClickOk()
    {
        string words = input.Value.Trim();
        if (words == "")
        {
            AlertManager.ShowMini(LangDicReport.inputShareDescTip.value);
            return;
        }

        Cookie.SetPublic("ShareMsg", words);
        ChatSystem.GetInstance().SendChatMessage(words, ChatChannel.CHANNEL_WORLD, ChatDataType.Corps, _data, () =>
        {
            HideDialog();
            AlertManager.ShowMini(LangDicReport.shareSuccessTip.value);
        }, AlertManager.Show);
    }

    public void OnClickCancel() => HideDialog();

    public override void HandleInputOnReturnEvent(int inputDialogPageId) => OnClickCancel();

    // Not even while it is still opening does it outlast its screen.
    protected override void OnLateUpdate() => AutoDestoryWhenChange = true;
}
