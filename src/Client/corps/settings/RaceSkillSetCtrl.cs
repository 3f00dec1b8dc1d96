/*
 * Shows a people's skills as buttons and hands the chosen one to the caller. GetRaceSkillSetDialog
 * creates the dialog, and ShowRaceSkillSet then stores the callbacks, builds the buttons and
 * selects the current skill. Clicks move the selection through OnSkillClicked and Select, and
 * ClickConfirmBtn reports whatever _currentSelectSkill holds.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>Lets the player choose one of a people's skills. Storing the choice is the caller's business.</summary>
public sealed class RaceSkillSetCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/CorpsRaceSkillSetting";
    private const float ChosenScale = 1.2f, ScaleSeconds = 0.3f;

    public RawImage BG = null!;
    public ScrollRectCtrl SkillScroll = null!;
    public SceneObject SkillBtnParent = null!;
    public Text SkillDesc = null!;

    /// <summary>
    /// Stays null if the list of skills was empty; confirming then reports no skill.
    /// </summary>
    private SkillBtnCtrl? _currentSelectSkill;
    private ZrCallBackString? _confirmCallBack;
    private ZrCallBackVoid? _cancelCallBack;
    private bool _isNeedSelfHide;

    public static RaceSkillSetCtrl GetRaceSkillSetDialog(SceneObject parent) =>
        LogicUtils.AddChild<RaceSkillSetCtrl>(parent, TemplatePath, isSetSizeZero: true)!;

    /// <param name="selectSkillId">Without its level.</param>
    /// <param name="confirmCallBack">Gets "id_level".</param>
    /// <param name="isShowBG">
    /// Without a background of its own, the dialog leaves it to the caller to close it after a choice.
    /// </param>
    public void ShowRaceSkillSet(string selectSkillId, List<RaceTalentSkillInfo> talentSkill, ZrCallBackString? confirmCallBack,
        ZrCallBackVoid? cancelCallBack, bool isShowBG)
    {
        _confirmCallBack = confirmCallBack;
        _cancelCallBack = cancelCallBack;
        _isNeedSelfHide = isShowBG;
        var buttons = talentSkill.ConvertAll(skill =>
        {
            var button = SkillBtnCtrl.GetSkillBtn(SkillBtnParent);
            // The button is captured by its own click handler, so it has to exist before Init is
            // called.
            button.Init(skill, _ => OnSkillClicked(button));
            return button;
        });
        // An id that is not in the list falls back to the first skill. Zero seconds sets the size
        // without a visible growth.
        if ((buttons.Find(button => button.Skill.SkillId == selectSkillId) ?? buttons.FirstOrDefault()) is { } current)
            Select(current, seconds: 0);
        SkillScroll.SetConnectSizeDelta();

        BG.SceneObject.Active = isShowBG;
        if (isShowBG)
            EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    /// <summary>
    /// If the dialog has a background, the cancel callback runs first, then the dialog hides, and
    /// then the confirm callback runs. Such a caller gets both calls and must not take the first
    /// for a refusal. Without a background the confirm callback runs alone.
    /// </summary>
    public void ClickConfirmBtn()
    {
        if (_isNeedSelfHide)
            ClickCancelBtn();
        if (_currentSelectSkill != null)
            _confirmCallBack?.Invoke(_currentSelectSkill.SkillIDAndLevel);
    }

    public void ClickCancelBtn()
    {
        _cancelCallBack?.Invoke();
        HideDialog();
    }

    private void OnSkillClicked(SkillBtnCtrl button)
    {
        if (!button.SkillIsUnlock)
            return;
        // The old button shrinks before Select replaces the field. A click on the chosen button
        // shrinks it and then enlarges it again, so it ends up selected.
        _currentSelectSkill?.HideSelectEff();
        _currentSelectSkill?.Transform.TweenScale(1, ScaleSeconds);
        Select(button, ScaleSeconds);
    }

    private void Select(SkillBtnCtrl button, float seconds)
    {
        _currentSelectSkill = button;
        button.Transform.TweenScale(ChosenScale, seconds);
        button.ShowSelectEff();
        SkillDesc.SetText(button.SkillDesc);
    }
}
