/*
 * Shows the player's star count and the gold it earns in a small panel, and opens four other pages
 * from its buttons. GetInstance builds the panel from its template, and ShowInfo then stores the
 * figures and redraws. The stored figures are also what the star button hands to the page it
 * opens, so ShowInfo has to come before that click.
 */
namespace Arvenhold.Client.Modes;

/// <summary>The story's progress at a glance: stars, what they earn, and the ways to the missions and the book.</summary>
public sealed class PVEProcessInfoCtrl : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/MainScene/PVEProcessInfo";
    private const string StarGlowPath = "BuildOut/Art/Effect100/ef_ui_xingfg.prefab";

    public Text MissionTrackerLabel = null!, StarsInfosTxt = null!, HeadEarningsTip = null!, HeadEarningsTxt = null!;
    public SceneObject MissionTestToolBtn = null!, EffParent = null!, RobberObj = null!;

    /// <summary>
    /// Empty until the first ShowInfo, so a redraw before it would show just "/" for the stars.
    /// </summary>
    private string _passNum = "", _totalNum = "", _totalGold = "";
    private bool _hasRobber;

    /// <summary>
    /// Nothing is cached here: each call adds another panel under the parent, so a caller keeps the
    /// result.
    /// </summary>
    public static PVEProcessInfoCtrl GetInstance(SceneObject parent)
    {
        var line = LogicUtils.AddChild<PVEProcessInfoCtrl>(parent, TemplatePath, isSetSizeZero: true)!;
        LogicUtils.AddSceneObjectChild(line.EffParent, StarGlowPath);
        line.SceneObject.Active = !LogicUtils.IsOpenIOSVerifying();
        return line;
    }

    public void ShowInfo(string passedNum, string totoalNum, string totalGold, bool hasRobber)
    {
        _passNum = passedNum;
        _totalNum = totoalNum;
        _totalGold = totalGold;
        _hasRobber = hasRobber;
        ShowStarsInfo();
        showStaticLabelText();
    }

    public void ShowStarsInfo()
    {
        // The counts arrive as text and are joined unchecked: "12" and "30" give "12/30".
        StarsInfosTxt.SetText($"{_passNum}/{_totalNum}");
        HeadEarningsTip.SetText(LangDicPveMainScene.starEarnings);
        HeadEarningsTxt.SetText(PVEMap.DailyEarnings(_totalGold, _hasRobber));
        RobberObj.Active = _hasRobber;
    }

    public void showStaticLabelText() => MissionTrackerLabel.SetText(LangDicCommonSysBtn.btnMission);

    /// <summary>The tool can wipe a player's missions, so only a debug build has it.</summary>
    public void HandleMissionTool(bool show) =>
        MissionTestToolBtn.Transform.LocalScale = show && LogicOptions.IsInDebugMode ? Vector3.One : Vector3.Zero;

    public void OnBtnClickMissionTrack() => MissionTrackUICtrl.Show();

    public void OnBtnClickStars() => MissionPassedUICtrl.Show(_passNum, _totalNum);

    public void OnBtnClickSageBook() => PVESageBookCtrl.Show(SageBookOptionTag.Catalog);

    public void OnClickStorlylineTestButton() => MissionTestToolUICtrl.Show();
}
