/*
 * Fills a panel with a deck's name, counts, average cost, cost curve, emblem and skill.
 * ShowTeamDetail does the work and passes the skill to showRaceSkill, which also keeps its id for
 * CorpsSettingCtrl to preselect in the skill dialog.
 */
namespace Arvenhold.Client.Corps;

/// <summary>A deck in figures, with its people's emblem and its skill.</summary>
public sealed class TeamDetailCtrl : Component
{
    public Text CorpName = null!, CardNumNew = null!, CardNumMax = null!, TxtCostAvg = null!;
    public Text TxtHeroCount = null!, TxtPawaCount = null!, TxtPropCount = null!, TxtSkillCount = null!;
    public Text TxtSkillName = null!, TxtSkillDesc = null!;
    public RawImage RaceIcon = null!, SkillIcon = null!;
    /// <summary>
    /// The lock's icon and text are optional, and a layout without them just skips those steps.
    /// </summary>
    public SceneObject? LockIcon;
    public Text? LockTip;
    public CostCurve CostInfoBarContainer = null!;

    /// <summary>The skill on show, without its level.</summary>
    public string SkillId { get; private set; } = "";

    /// <summary>Until the deck's cards are loaded, the figures are those of its record.</summary>
    public void ShowTeamDetail(CorpsModel corps, int maxNum)
    {
        // The statistics are renewed before the counts and the average are read below. Without
        // loaded cards the cost curve gets an empty list.
        if (corps.LoadedCards != null)
        {
            corps.StatisticCardType();
            corps.StatisticCardCost();
        }

        CorpName.SetText(corps.CorpsName);
        TxtHeroCount.SetText(ValueText.Of(corps.HeroCardCount));
        TxtPawaCount.SetText(ValueText.Of(corps.PawnCardCount));
        TxtPropCount.SetText(ValueText.Of(corps.PropCardCount));
        TxtSkillCount.SetText(ValueText.Of(corps.SkillCardCount));
        TxtCostAvg.SetText(CorpsModel.CostText(corps.AverageCost));
        CardNumNew.SetText(ValueText.Of(corps.TotalCount));
        // A limit of 40 is shown as "/40", to stand behind the current count.
        CardNumMax.SetText($"/{maxNum}");
        CostInfoBarContainer.Show(corps.LoadedCards ?? []);
        RaceIcon.Load(DeckPictures.Emblem(corps.BaseRace));
        // If no skill is found, the texts, the icon and SkillId keep what they had before.
        if (corps.CurrentRaceSimpleInfo.SkillOrFirst(corps.RaceSkillIdAndLv) is { } skill)
            showRaceSkill(skill);
        SceneObject.Active = true;
    }

    private void showRaceSkill(RaceTalentSkillInfo skill)
    {
        SkillId = skill.SkillId;
        TxtSkillName.SetText(skill.SkillName);
        TxtSkillDesc.SetText(skill.SkillDesc);
        SkillIcon.Load(skill.IconPath);
        LockIcon?.Active = !skill.IsUnlock;
        LockTip?.SceneObject.Active = !skill.IsUnlock;
        LockTip?.SetText(skill.UnlockTip);
    }
}
