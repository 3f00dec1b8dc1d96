/*
 * Shows a rule text in a dialog: GetPVPRuleDialog makes it on the alert panel and fills it through
 * ShowRule, and HideRule closes it.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

public sealed class PVPRuleCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public Text Tittle = null!, MainRule = null!, Rule2 = null!;

    /// <param name="tittle">A key of the ranked dictionary.</param>
    /// <param name="rule">The main text and, after a '#', perhaps a second.</param>
    public static PVPRuleCtrl GetPVPRuleDialog(string tittle, string rule)
    {
        var dialog =
            LogicUtils.AddChild<PVPRuleCtrl>(AlertManager.Panel, RankedAssets.Templates + "Ruledetail", isSetSizeZero: true)!;
        dialog.ShowRule(tittle, rule);
        return dialog;
    }

    public void ShowRule(string tittle, string rule)
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        // The limit of 2 cuts at the first '#' alone: "a#b#c" gives "a" and "b#c".
        string[] parts = rule.Split('#', 2);
        Tittle.SetText(LangDicPvpScene.GetLoadedString(tittle));
        MainRule.SetText(parts[0]);
        // Null when the rule has no '#'.
        Rule2.SetText(parts.ElementAtOrDefault(1));
    }

    public void HideRule() => HideDialog();
}
