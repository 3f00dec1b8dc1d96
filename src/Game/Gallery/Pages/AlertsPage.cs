/*
 * Puts up one box after another, most of them through After, which closes the box of the step
 * before, waits and then opens the new one. The path given to After therefore names a control in
 * the previous box and not in the new one. Whoever inserts, moves or removes a step must also
 * change the path in the step that follows it.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The alert box in each of its forms, and the boxes that announce something.</summary>
public sealed class AlertsPage : GalleryPage
{
    private const string Chest = "ResIcon/Res_256/Box_3.png";

    private static string Sentence => LangDicLoadingTips.tip22.value;

    /// <summary>
    /// Joins the twelve tips TIP_0 to TIP_11 with spaces, and looks them up again at each use. The
    /// story step takes it twice, with a blank line between.
    /// </summary>
    private static string Essay =>
        string.Join(' ', Enumerable.Range(0, 12).Select(n => LangDicLoadingTips.GetLoadedString($"TIP_{n}")));

    protected override void Build()
    {
        OpenGame();
        Show("Gallery/Dialog");
        AlertManager.ShowModal(ZrLanguageBuiltin.exitGameTip.value, null);

        Step("only OK", () => AlertManager.ShowModalWithOnlyOk(ZrLanguageBuiltin.loginFailOrElsewhereLogin.value, null));
        Step("no buttons", () => AlertManager.Show(Sentence));
        Step("long", () => AlertManager.Show(Essay, null, null));
        Step("with title", () => After("AlertBox/Box/Ok", () =>
            AlertBoxWithTitle.GetBox().Show("Time for a rest", "You have played for an hour.", autoHide: true, null)));
        Step("with resources", () => After("AlertBoxWithTitle/Box/Ok", () => AlertBoxWithResCtrl.GetBox().Show(
            Sentence, [Res("Gold", 200), Res("Diamond", 15), Res("Ticket", 1)], null, null, null, isShowBtnOk2: true)));
        Step("unlocked", () => After("AlertBoxWithRes/Box/Buttons/Cancel", () => AlertManager.ShowUnlockTipBoxWithBtn(
            Sentence, LangDicCommon.sceneShop.value, LangDicCommon.unlock.value, Chest, isLeftTittleMain: true,
            okBtnText: ZrLanguageBuiltin.confirm.value, cancelBtnText: ZrLanguageBuiltin.cancel.value)));
        Step("unlocked, no buttons", () => After("AlertUnlockTipBox/Box/Ok", () =>
            AlertManager.ShowUnlockTipBoxWithoutBtn(Sentence, LangDicCommon.sceneShop.value, "", Chest, isLeftTittleMain: true)));
        // The box before this one was shown without buttons, so its background is clicked to close
        // it.
        Step("rank", () => After("AlertUnlockTipBox/BG", () =>
            AlertManager.ShowRankTipBox(LangDicCommon.victory.value, Sentence, "RankIcons/RankIconL_04.png")));
        Step("story", () => After("AlertRankTipBox/BG", () =>
            DialogManager.ShowStoryBox($"{Essay}\n\n{Essay}", LangDicCommon.btnStory.value)));
        Step("input", () => After("StoryBox/Box/Close", () =>
            DialogManager.ShowInputBox(ZrLanguageBuiltin.inputAccountTip.value, ZrLanguageBuiltin.usernameFormatTip.value)));
        Step("several inputs", () => After("InputBox/Box/Cancel", () => MultiInputBoxCtrl.GetMultiInputBox().Init(
            [ZrLanguageBuiltin.inputAccountTip.value, ZrLanguageBuiltin.inputEmailTip.value], _ => true, null)));
    }

    /// <summary>
    /// The icon name follows from the kind alone: Gold gives Gold_1, whatever the count.
    /// </summary>
    private static ResData Res(string kind, int count) => new() { resName = kind, ResIconName = $"{kind}_1", count = count };

    // A person may have closed the box before, or skipped its step.
    private void After(string closer, Action show)
    {
        if (Pilot.Sees(closer))
            Pilot.Click(closer);
        // Runs even when there was nothing to close, so the new box comes at least 0.3 seconds
        // after the click on the old one.
        Pilot.Wait(0.3);
        show();
    }
}
