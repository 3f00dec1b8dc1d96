namespace Arvenhold.Client.Corps;

/// <summary>The base of the plates that stand for a deck: its name, flag, people, skill and count.</summary>
public abstract class DeckPlateCtrl : ScrollBaseItem
{
    public Text TeamName = null!;
    public Text TxtCardCountInCorps = null!;
    public RawImage RaceBg = null!;
    public RawImage? CorpFlag;
    public SkillBtnCtrl? RaceSkill;

    private ZrCallBackString? _skillBtnClickCallBack;

    public CorpsModel CorpsModel { get; protected set; } = null!;

    /// <summary>A deck that is short of cards shows it in the colour of its count.</summary>
    public void ShowCardCount(int Count, int NumMax)
    {
        TxtCardCountInCorps.SetText($"{Count}/{NumMax}");
        TxtCardCountInCorps.Color = Theme.Color(Count < NumMax ? "warning" : "text");
    }

    public void SetSelected(bool isSelected) => RaceBg.Load(DeckPictures.Plate(CorpsModel.BaseRace, isSelected));

    public void ShowFlag(string flagId) => CorpFlag.Load(DeckPictures.Flag(flagId));

    public void ShowSkillBtn(string skillIdAndLv, RaceSimpleInfo info)
    {
        if (RaceSkill == null || info.SkillOrFirst(skillIdAndLv) is not { } skill)
            return;
        RaceSkill.SceneObject.Active = true;
        RaceSkill.Init(skill, SkillBtnClickCallBack);

        // The tutorial finds it by this name.
        RaceSkill.SceneObject.Name = "TeamItemSkillGuide";
    }

    public void UpdateSkillBtn(string skillIdAndLv) => ShowSkillBtn(skillIdAndLv, CorpsModel.CurrentRaceSimpleInfo);

    public void SkillBtnClickCallBack(string skillId) => _skillBtnClickCallBack?.Invoke(skillId);

    protected void ShowDeck(CorpsModel deck, RaceSimpleInfo people, ZrCallBackString? skillBtnClickCallBack)
    {
        CorpsModel = deck;
        _skillBtnClickCallBack = skillBtnClickCallBack;
        TeamName.SetText(deck.CorpsName);
        ShowFlag(deck.FlagID);
        ShowSkillBtn(deck.RaceSkillIdAndLv, people);
    }
}
