/*
 * Adds a "don't show again" toggle to the advice dialog and keeps the silenced battle ids in one
 * cookie, joined by semicolons; IsSilenced is asked before the dialog is made.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The warning before a hard battle, which the player can silence for that battle.</summary>
public sealed class AlertWhenEnterBattleCtrl : TipDialogWithNPCCtrl
{
    private const string TemplatePath = "BuildOut/SceneTemplates/StageBattleInfoScene/AlertWhenEnterBattle.prefab";
    private const string SilencedKey = "battleAlertIgnore";

    public Toggle Ignore = null!;

    private static string[] Silenced =>
        (Cookie.GetPrivate(SilencedKey, "") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);

    public static AlertWhenEnterBattleCtrl GetAlert() =>
        LogicUtils.AddChild<AlertWhenEnterBattleCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    public static bool IsSilenced(string stageBattleId) => Silenced.Contains(stageBattleId);

    /// <summary>
    /// Runs after either answer. With "30102001" stored and 30103001 passed as ExParam, the cookie
    /// becomes "30102001;30103001". The list is read afresh here, so earlier ids survive the
    /// rewrite.
    /// </summary>
    protected override void OnClose()
    {
        if (!Ignore.IsOn)
            return;
        if (ExParam == null)
            Log.Error("没有传入战斗id，检查代码");
        else
            Cookie.SetPrivate(SilencedKey, string.Join(';', [.. Silenced, ValueText.Of(ExParam)]));
    }
}
