/*
 * Shows another player's chosen deck in a dialog. Show fills in at once what the caller already
 * has, the player and the deck's people and skill, and asks CorpsSystem for the whole deck. When
 * that arrives, ShowDeck fills in the average cost, the counts, the cost curve and the card grid.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Players;

/// <summary>The deck that another member of a room has chosen, with its people, skill and costs.</summary>
public sealed class PlayerCorpDetailCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/LegendHall/Room/CorpDetail";

    public RawImage Bg = null!, RankLevel = null!, CorpsRace = null!, CorpsRaceSkillIcon = null!;
    public SceneObject PlayerHeadParent = null!, TitleParent = null!;
    public Text NickName = null!, CorpsRaceName = null!, CorpsRaceSkillName = null!, CorpsRaceSkillDesc = null!,
        AverageCost = null!;
    public Text HeroCardCount = null!, PawnCardCount = null!, PropCardCount = null!, SkillCardCount = null!;
    public CostCurve CostInfoBarContainer = null!;
    public DeckGrid Grid = null!;

    /// <summary>
    /// Passed by reference to the static show methods, so that a control they put here is handed
    /// back to them at the next Show.
    /// </summary>
    private PlayerHeadshotCtrl? _headShot;
    private PlayerTitleCtrl? _playerTitleCtrl;

    public static PlayerCorpDetailCtrl GetPlayerCorpDetailPage() =>
        LogicUtils.AddChild<PlayerCorpDetailCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    public void Show(PlayerSimpleData playerData, SimpleCorpData corp)
    {
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        ShowPlayer(playerData);
        ShowPeople(corp);
        // The reply comes later, so the callback first asks OrNull for the dialog and drops the
        // deck if there is none. A result that is not a MessageMap, or whose "corp" is of another
        // type than CorpsModel, makes the casts throw.
        CorpsSystem.GetInstance().GetPlayerSelectedCorp(
            playerData.Pid, result => this.OrNull()?.ShowDeck((CorpsModel)((MessageMap)result!)["corp"]!));
    }

    public void OnClickClose()
    {
        // Returns the icons to the grid's spares, so the old cards are not on view if the dialog
        // is shown again before its deck arrives.
        Grid.Clear();
        HideDialog();
    }

    private void ShowPlayer(PlayerSimpleData player)
    {
        NickName.SetText(player.NickName);
        PlayerTitleCtrl.ShowTitle(player.PlayerTitle, ref _playerTitleCtrl, TitleParent);
        _playerTitleCtrl?.SetTitleAlignment(PlayerTitleCtrl.SideType.Left);
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, PlayerHeadParent, player.Head);
        // A negative rank counts as 0: -1 loads RankIconS_00.png, and 3 loads RankIconS_03.png.
        RankLevel.Load($"RankIcons/RankIconS_0{Math.Max((int)player.RankLevel, 0)}.png");
    }

    private void ShowPeople(SimpleCorpData corp)
    {
        CorpsRaceName.SetText(LogicUtils.GetRaceName(corp.Race));
        CorpsRace.Load(DeckPictures.Emblem(corp.Race));
        // Takes the last talent skill with the deck's id. If the list is null or has no match, the
        // name and emblem set above stay, and the skill's texts and icon are left untouched.
        if (corp.RaceInfo.TalentSkill?.FindAll(each => each.SkillId == corp.Skll) is not [.., var skill])
            return;
        CorpsRaceSkillName.SetText(skill.SkillName);
        CorpsRaceSkillDesc.SetText(skill.SkillDesc);
        CorpsRaceSkillIcon.Load(skill.IconPath);
    }

    private void ShowDeck(CorpsModel deck)
    {
        // Keep this ahead of the reads below, which show the figures as the deck holds them after
        // this call.
        deck.StatisticCardCost();
        AverageCost.SetText(CorpsModel.CostText(deck.AverageCost));
        HeroCardCount.SetText(ValueText.Of(deck.HeroCardCount));
        PawnCardCount.SetText(ValueText.Of(deck.PawnCardCount));
        PropCardCount.SetText(ValueText.Of(deck.PropCardCount));
        SkillCardCount.SetText(ValueText.Of(deck.SkillCardCount));
        CostInfoBarContainer.Show(deck.Cards);
        // The grid writes each card's own count on its icon, so that is where the number of copies
        // comes from.
        Grid.Show(deck.Cards.ConvertAll(entry => entry.CM));
    }
}
