using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A skill's round button. A short press chooses it; holding it explains it and chooses nothing. A mouse need only point at it.
/// </summary>
public sealed class SkillBtnCtrl : RaceSkillView,
    IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/SkillBtn";

    public StageTipCtrl SkillTip = null!;
    public float DurationTimeLongPress = 0.5f;

    private double? _clickStartTime;
    private bool _isInLongPress;

    public string SkillDesc => Skill.SkillDesc;

    public static SkillBtnCtrl GetSkillBtn(SceneObject parent) => LogicUtils.AddChild<SkillBtnCtrl>(parent, TemplatePath)!;

    public void ShowSelectEff() => SelectEff?.Active = true;

    public void HideSelectEff() => SelectEff?.Active = false;

    public void OnPointerEnter(PointerEventData eventData)
    {
        if (Touches.Count == 0)
            SkillTip.ShowInfoWithoutAutoHide(SkillDesc);
    }

    public void OnPointerExit(PointerEventData eventData) => SkillTip.HideImmediate();

    public void OnPointerDown(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left && _clickStartTime == null)
        {
            _clickStartTime = Clock.Time;
            _isInLongPress = false;
        }
    }

    public void OnPointerUp(PointerEventData eventData) => Release();

    // Not at the release itself, which also comes when the press turns into a drag of the list.
    public void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.button == PointerButton.Left && !_isInLongPress)
            ReportClick();
    }

    protected override void OnUpdate()
    {
        if (_isInLongPress || !(Clock.Time - _clickStartTime > DurationTimeLongPress))
            return;
        _isInLongPress = true;
        HideSelectEff();
        SkillTip.ShowInfoWithoutAutoHide(SkillDesc);
    }

    protected override void OnDisabled() => Release();

    private void Release()
    {
        _clickStartTime = null;
        SkillTip.HideImmediate();
    }
}
