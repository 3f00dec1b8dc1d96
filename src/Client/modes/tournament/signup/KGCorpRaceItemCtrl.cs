/*
 * Shows one people as a card and keeps which of its skills is chosen. Clicks on the card and on
 * its skill buttons both lead to Choose, which refuses a locked people or a fourth one and
 * otherwise updates the card, its buttons and the row's count. The row stores no selection of its
 * own but asks the cards through getSelectedSkillAndLevel.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>A people in the sign-up, with its skills. It is chosen exactly while one of them is.</summary>
public sealed class KGCorpRaceItemCtrl : Component
{
    public RawImage BGIcon = null!, RaceIcon = null!;
    public Text Name = null!, UnlockTip = null!;
    public SceneObject LockIcon = null!, BgIconSelect = null!, SkillItemsParent = null!;

    private readonly List<KGCorpSkillItemCtrl> _skillItemCtrlList = [];
    private RaceSimpleInfo _currentInfo;
    private KGRaceItemManager _row = null!;
    private RaceTalentSkillInfo? _selectedSkill;

    public IEnumerable<Text> SkillTexts => _skillItemCtrlList.Select(skill => skill.SkillDesc);

    public CardRace Race => _currentInfo.Race;

    public static KGCorpRaceItemCtrl GetRaceItem(SceneObject parent) =>
        LogicUtils.AddChild<KGCorpRaceItemCtrl>(parent, KnockoutGameSceneCtrl.Templates + "SignUp/KGCorpRaceItem")!;

    public void Init(RaceSimpleInfo raceInfo, KGRaceItemManager row)
    {
        _currentInfo = raceInfo;
        _row = row;
        SceneObject.Name = $"People{(int)raceInfo.Race}";
        BGIcon.Load(DeckPictures.Plate(Race, isSelected: true));
        RaceIcon.Load(DeckPictures.Emblem(Race));
        Name.SetText(raceInfo.RaceName);
        UnlockTip.SetText(raceInfo.UnlockTip);
        // A locked people stays in the row, greyed and with its lock; clicking the card brings
        // only a tip from Choose.
        LockIcon.Active = BGIcon.IsGrey = RaceIcon.IsGrey = !raceInfo.IsUnlock;
        foreach (var skill in raceInfo.TalentSkill)
        {
            _skillItemCtrlList.Add(KGCorpSkillItemCtrl.GetSkillBtn(SkillItemsParent));
            _skillItemCtrlList[^1].Init(skill, _ => Choose(skill));
        }
    }

    /// <summary>
    /// Works as a switch: with no skill chosen it takes the first, otherwise it passes null and so
    /// gives the people up. If there are no skills, the people stays unchosen.
    /// </summary>
    public void OnBtnClick() => Choose(_selectedSkill == null ? _skillItemCtrlList.FirstOrDefault()?.Skill : null);

    /// <summary>"id_level"; null while the people is not chosen.</summary>
    public string? getSelectedSkillAndLevel() => _selectedSkill?.SkillIDAndLevel;

    /// <summary>
    /// The row's limit matters only to a people that has no skill yet. At 3 of 3, a chosen people
    /// can still change its skill or be given up, while a further one is refused.
    /// </summary>
    private void Choose(RaceTalentSkillInfo? skill)
    {
        if (!_currentInfo.IsUnlock)
        {
            AlertManager.ShowMini(LangDicCorps.addCorpRaceLock.value);
        }
        else if (_selectedSkill == null && _row.IsFull)
        {
            AlertManager.ShowMini(LangDicKnockoutGame.chooseRacesTip.value);
        }
        else
        {
            // Set before the row counts again, since updateSeleCount reads it back through
            // getSelectedSkillAndLevel.
            _selectedSkill = skill;
            BgIconSelect.Active = skill != null;
            _skillItemCtrlList.ForEach(button => button.UpdateSelectStatus(skill?.SkillId));
            _row.updateSeleCount();
        }
    }
}

public sealed class KGCorpSkillItemCtrl : RaceSkillView
{
    public Text SkillDesc = null!;

    public static KGCorpSkillItemCtrl GetSkillBtn(SceneObject parent) =>
        LogicUtils.AddChild<KGCorpSkillItemCtrl>(parent, KnockoutGameSceneCtrl.Templates + "SignUp/KGCorpSkillItem")!;

    public override void Init(RaceTalentSkillInfo talentSkillInfo, ZrCallBackString? clickCallBack)
    {
        base.Init(talentSkillInfo, clickCallBack);
        SkillDesc.SetText(SkillIsUnlock ? Skill.SkillDesc : "");
    }

    public void UpdateSelectStatus(string? skillId) => SelectEff!.Active = Skill.SkillId == skillId;

    public void OnBtnClick()
    {
        if (SkillIsUnlock)
            ReportClick();
    }
}
