/*
 * Shows a single tutorial page over the current screen and calls back when it is closed. Show
 * creates the dialog, and Init picks the page by type and, for the battle, highlights the named
 * parts of the screen. Close, also reached by the Enter key, undoes the highlights.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

public enum PicGuideType { None, TeamEdit, BattleFiled }

/// <summary>One page that names the parts of the battle's screen, or shows how a deck is edited.</summary>
public sealed class PicGuideDialogCtrl : ZrBaseDialog
{
    private static readonly string[] BattleParts = ["LocalOperatingArea", "LocalPlayerInfo", "OpponentPlayerInfo"];

    public SceneObject GoBattleFiledGuide = null!, GOTeamEditGuide = null!;
    public RawImage GuidePic = null!;
    public ZrCallBackVoid? GuideFinishCallBack;

    /// <summary>
    /// Stays empty for the deck page, so Close then has no highlight to undo. An entry may be null.
    /// </summary>
    private List<SceneObject?> _raised = [];

    public static PicGuideDialogCtrl Show(PicGuideType type, ZrCallBackVoid? callBack)
    {
        var dialog = LogicUtils.AddChild<PicGuideDialogCtrl>(
            App.inst.defaultPanel, "BuildOut/SceneTemplates/Guide/PicGuideDialog.prefab", isSetSizeZero: true)!;
        dialog.Init(type);
        dialog.GuideFinishCallBack = callBack;
        return dialog;
    }

    public void Close()
    {
        // The callback is taken out before it runs, so a second Close cannot call it again. It
        // runs last, once the highlights are off and the dialog has been told to go.
        var finished = GuideFinishCallBack;
        GuideFinishCallBack = null;
        _raised.ForEach(part => LogicUtils.HighlightSceneObject(part, isHigh: false));
        SceneObject.Destroy();
        finished?.Invoke();
    }

    public override void HandleInputOnEnterEvent(int inputDialogPageId) => Close();

    private void Init(PicGuideType type)
    {
        ZrResourcesHelper.LoadTextureToRawImage(GuidePic, "OtherTextures/tutorial_card.png");
        // With None, both pages stay hidden.
        GoBattleFiledGuide.Active = type == PicGuideType.BattleFiled;
        GOTeamEditGuide.Active = type == PicGuideType.TeamEdit;
        if (type == PicGuideType.BattleFiled)
            _raised = [.. BattleParts.Select(ZrObjectFinder.FindMarkObject)];
        _raised.ForEach(part => LogicUtils.HighlightSceneObject(part, isHigh: true));
    }
}
