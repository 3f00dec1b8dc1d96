/*
 * Lists the offered languages in a dialog and applies the chosen one. Show creates the panel, adds
 * a row for each entry of the table and opens it; a clicked row calls OnChooseLanguage. The choice
 * goes to the client, the RPC client and a cookie before the login scene is built again.
 */
using Arvenhold.Client.Shell;
using Language = Arvenhold.Client.Lang.ZrLanguage.Language;

namespace Arvenhold.Client.Account;

/// <summary>An offered language, with its name in that language.</summary>
public sealed record LanguageTypeData(Language Language, string ShowContent);

/// <summary>The login screen's list of languages. No label refills itself, so a choice builds that screen anew.</summary>
public sealed class LanguageChoosePanelCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/MultiLanguage/LanguageChoosePanel";

    private static readonly LanguageTypeData[] _languageTypeDataList =
    [
        new(Language.cn, "中文(简体)"),
        new(Language.tw, "中文(繁體)"),
        new(Language.en, "English"),
        new(Language.fa, "فارسی"),
    ];

    public ScrollRectCtrl DragPanelScrollCtrl = null!;
    public SceneObject LanguageItemContainer = null!;
    public RawImage BG = null!;

    public static LanguageChoosePanelCtrl Show(SceneObject container)
    {
        var panel = LogicUtils.AddChild<LanguageChoosePanelCtrl>(container, TemplatePath)!;
        panel.initDialogPage();
        EffectUtils.ShowBlurEffect(null, panel.BG);
        panel.ShowDialog();
        return panel;
    }

    public void OnChooseLanguage(LanguageTypeData data)
    {
        Log.Info($"target Language = {data.Language}");
        ZrLanguage.language = data.Language;
        RpcClient.inst.SetLanguage(data.Language);
        // The "D" format stores the enum's number, not its name, so renumbering Language would
        // change what stored cookies mean.
        Cookie.SetPublic(LanguageManager.LanguageKey, data.Language.ToString("D"));

        OnClickClose();
        // The order matters: the old screen goes before the cache is cleared, and the new one is
        // opened last, when the language is already set, so that its labels are filled in the new
        // language.
        LogonManagerCtrl.inst?.SceneObject.DestroyNow();
        ZrResources.ClearCache(true);
        ZrSceneManager.inst.Forward(Scenes.LogonQuick, false);
    }

    public void OnClickClose() => SceneObject.Destroy();

    private void initDialogPage()
    {
        foreach (var language in _languageTypeDataList)
            LanguageTypeItemCtrl.Show(LanguageItemContainer, this, language);
        DragPanelScrollCtrl.SetConnectSizeDelta();
    }
}
