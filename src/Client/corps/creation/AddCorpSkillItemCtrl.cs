namespace Arvenhold.Client.Corps;

/// <summary>A skill with its description, as one of those that a new deck may take.</summary>
public sealed class AddCorpSkillItemCtrl : RaceSkillView
{
    private const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/AddCorpSkillItem";

    public Text SkillDesc = null!;
    public SceneObject NeedChooseText = null!, ChooseTip = null!;

    public static AddCorpSkillItemCtrl GetSkillBtn(SceneObject parent) =>
        LogicUtils.AddChild<AddCorpSkillItemCtrl>(parent, TemplatePath)!;

    /// <summary>Fills the parent with skills of which one is chosen, at first the first that is unlocked.</summary>
    /// <param name="chosen">Gets the "id_level" of each choice.</param>
    public static void ShowChoice(SceneObject parent, List<RaceTalentSkillInfo> skills, ZrCallBackString chosen)
    {
        LogicUtils.ClearAllOldContents(parent.Transform, clearImmedatia: true);
        AddCorpSkillItemCtrl? current = null;
        foreach (var skill in skills)
        {
            var item = GetSkillBtn(parent);
            item.Init(skill, _ =>
            {
                current?.OnDeslect();
                current = item;
                chosen(item.SkillIDAndLevel);
            });
            if (current == null)
                item.OnBtnClick();
        }
    }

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

    private void ShowChosen(bool isChosen)
    {
        NeedChooseText.Active = !isChosen && SkillIsUnlock;
        ChooseTip.Active = isChosen;
        SelectEff!.Active = isChosen;
    }
}
