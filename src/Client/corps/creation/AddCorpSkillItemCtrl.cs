namespace Arvenhold.Client.Corps;

/// <summary>A skill with its description, as one of those that a new deck may take.</summary>
public sealed class AddCorpSkillItemCtrl : RaceSkillView
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/AddCorpSkillItem";

    public Text SkillDesc = null!;
    public SceneObject NeedChooseText = null!, ChooseTip = null!;

    public static AddCorpSkillItemCtrl GetSkillBtn(SceneObject parent) =>
        LogicUtils.AddChild<AddCorpSkillItemCtrl>(parent, TemplatePath)!;

    public override void Init(RaceTalentSkillInfo talentSkillInfo, ZrCallBackString? clickCallBack)
    {
        base.Init(talentSkillInfo, clickCallBack);
        SkillDesc.SetText(talentSkillInfo.SkillDesc);
        OnDeslect();
    }

    public void OnBtnClick()
    {
        if (!SkillIsUnlock)
            return;
        ReportClick();
        ShowChosen(true);
    }

    public void OnDeslect() => ShowChosen(false);

    private void ShowChosen(bool isChosen) =>
        (NeedChooseText.Active, ChooseTip.Active, SelectEff!.Active) = (!isChosen && SkillIsUnlock, isChosen, isChosen);
}
