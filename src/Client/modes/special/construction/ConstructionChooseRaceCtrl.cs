/*
 * Builds the page of peoples from a template and lets the item manager choose which one is shown.
 * Each choice refreshes pictures, texts and the list of skills, and reports people and skill to
 * the caller, who keeps them. The confirm button passes no data, so the caller must already hold
 * the last report.
 */
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>The page of the peoples, each with the skills that a drafted deck may take.</summary>
public sealed class ConstructionChooseRaceCtrl : Component
{
    public AddCorpRaceItemManager RaceItemManager = null!;
    public RawImage RacePic = null!, RaceIcon = null!;
    public Text RaceName = null!, RaceDesc = null!;
    public ScrollRectCtrl SkillScroll = null!;
    public SceneObject SkillBtnParent = null!;

    private ZrCallBackVoid _confirmCallBack = null!;
    private Action<int, string> _updateCurrentRaceCallBack = null!;

    /// <param name="updateCurrentRaceCallBack">Hears of each people and skill that is chosen, of the first ones too.</param>
    public static ConstructionChooseRaceCtrl GetChooseRacePage(
        SceneObject parent, List<RaceSimpleInfo> raceInfoList, ZrCallBackVoid confirmCallBack,
        Action<int, string> updateCurrentRaceCallBack)
    {
        var page = LogicUtils.AddChild<ConstructionChooseRaceCtrl>(
            parent, ConstructionMatchScene.Templates + "ChooseRace", isSetSizeZero: true)!;
        page._confirmCallBack = confirmCallBack;
        page._updateCurrentRaceCallBack = updateCurrentRaceCallBack;
        // Both callbacks are stored first, because showing the items can already select the first
        // people and so reach Show.
        page.RaceItemManager.ShowRaceItem(
            raceInfoList, 0, race => page.Show(raceInfoList.Find(people => (int)people.Race == race)));
        return page;
    }

    public void ConfirmRace() => _confirmCallBack();

    private void Show(RaceSimpleInfo people)
    {
        RacePic.Load(DeckPictures.Diorama(people.Race));
        RaceIcon.Load(DeckPictures.Emblem(people.Race));
        RaceName.SetText(people.RaceName);
        RaceDesc.SetText(people.RaceDesc);
        // The empty skill replaces one chosen for the people shown before; the skill list then
        // reports its own choice.
        _updateCurrentRaceCallBack((int)people.Race, "");
        AddCorpSkillItemCtrl.ShowChoice(
            SkillBtnParent, people.TalentSkill, skill => _updateCurrentRaceCallBack((int)people.Race, skill));
        SkillScroll.SetConnectSizeDelta();
    }
}
