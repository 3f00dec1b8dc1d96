/*
 * Draws one row of a ranking and explains its marks when they are pressed. GetRankItem only makes
 * the row from its template; Init must then fill it. Init may run again with other data, so it
 * sets every mark on or off anew, while the headshot, title and series icons are kept in fields
 * between calls.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

public sealed class PVPRankItemCtrl : ScrollBaseItem
{
    /// <summary>
    /// All three limits are exclusive: 14 battles make a newcomer, 15 to 50 neither mark, 51 a
    /// veteran, and a streak shows from 4 wins.
    /// </summary>
    private const int NewcomerBelow = 15, VeteranAbove = 50, StreakAbove = 3, MostSeriesMarks = 9;

    public SceneObject PlayerHeadParent = null!, PlayerTitleParent = null!, SelfTip = null!;
    public SceneObject NewBee = null!, OldBee = null!, Winstreak = null!, ChallengerReplace = null!, MasterReplace = null!;
    public SceneObject RiseRankTip = null!, RiseRankTipIconContainer = null!;
    public Image BG = null!, Crown = null!, PlaceChange = null!, NationalFlag = null!;
    public Text Ranking = null!, PlayerNickName = null!, RankScore = null!, PlaceChangeNum = null!;
    public PlayerNameTextCtrl NameCtrl = null!;

    private readonly List<Image> _riseRankTipIconList = [];
    private RankItemData? _itemData;
    private PlayerTitleCtrl? _playerTitleCtrl;
    private PlayerHeadshotCtrl? _headShot;

    public static PVPRankItemCtrl GetRankItem(Transform parent) =>
        LogicUtils.AddChild<PVPRankItemCtrl>(parent.SceneObject, RankedAssets.Templates + "RankItem")!;

    public void Init(Transform parent, RankItemData itemData, int idx)
    {
        Transform.SetParent(parent, keepWorldPlacement: false);
        _itemData = itemData;
        Idx = idx;
        BG.Color = ListRows.ColorOf(idx);
        ShowPlayer(itemData);
        RankScore.SetText(ValueText.Of(itemData.RankScore));
        // The place is the index plus one. Where ShowCrown returns true the number is left blank,
        // so the crown stands in for it.
        Ranking.SetText(Crown.ShowCrown("PVPScene", idx + 1) ? "" : ValueText.Of(idx + 1));

        NewBee.Active = itemData.BattleZoneBattleCount < NewcomerBelow;
        OldBee.Active = itemData.BattleZoneBattleCount > VeteranAbove;
        Winstreak.Active = itemData.WinStreak > StreakAbove;
        ChallengerReplace.Active = itemData.IsReplaceChallenger;
        // With both flags set only the challenger's mark shows.
        MasterReplace.Active = itemData.IsReplaceMaster && !itemData.IsReplaceChallenger;
        ShowPlaceChange(itemData.UpCount);
        RiseRankTip.Active = itemData.PlayerState == PlayerBattleZoneState.InRiseRank;
        if (RiseRankTip.Active)
            ShowRiseRankInfo(itemData.RiseRankInfo);
    }

    public void ClickHeadIcon()
    {
        // Until Init has stored a row there is no player to show, so the press does nothing.
        if (_itemData is not { } row)
            return;
        var player = new PlayerSimpleData(row.PlayerId, row.NickName, isRobot: false, row.Title, row.HeadIcoId, row.FaceFrame,
            (PlayerRankLevel)row.RankLevel, row.TopCount, nameEffectId: 0, robotDataPid: "", signature: "", blueVipInfo: "");
        PlayerHeadBoxCtrl.Show(player, _headShot!);
    }

    public void ClickNewBeeIcon() =>
        PVPTipIconCtrl.GetPVPTipIcon(LangDicPvpScene.newBee.value, LangDicPvpScene.newBeeDesc.value, NewBee.Transform);

    public void ClickOldBeeIcon() =>
        PVPTipIconCtrl.GetPVPTipIcon(LangDicPvpScene.oldBee.value, LangDicPvpScene.oldBeeDesc.value, OldBee.Transform);

    public void ClickWinStreakBeeIcon() =>
        PVPTipIconCtrl.GetPVPTipIcon(LangDicPvpScene.streak.value, LangDicPvpScene.streakDesc.value, Winstreak.Transform);

    private void ShowPlayer(RankItemData row)
    {
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, PlayerHeadParent,
            PlayerHeadshotData.InitHeadData(row.HeadIcoId, row.FaceFrame, row.TopCount, (PlayerRankLevel)row.RankLevel),
            ClickHeadIcon);
        PlayerNickName.SetText(row.NickName);
        LogicUtils.ShowBlueVip(NameCtrl, row.BlueVipInfo, isLeft: !ZrLanguage.isRightToLeft);
        NameCtrl.ShowAboveTitle(row.Title, ref _playerTitleCtrl, PlayerTitleParent);
        NationalFlag.ShowFlag(row.NationalFlag);
        SelfTip.Active = row.PlayerId == Player.LocalPlayer.PlayerID;
    }

    /// <summary>
    /// The count is the new index less the old, so a negative one is a rise: from index 5 to 2
    /// gives -3, shown as "3" in the good colour with the arrow turned by -90. Zero hides the arrow
    /// and shows a dash.
    /// </summary>
    private void ShowPlaceChange(int upCount)
    {
        PlaceChange.SceneObject.Active = upCount != 0;
        PlaceChange.Transform.LocalEulerAngles = new Vector3(0, 0, upCount < 0 ? -90 : 90);
        PlaceChange.Color = Theme.Color(upCount < 0 ? "good" : "bad");
        PlaceChangeNum.SetText(upCount == 0 ? "—" : ValueText.Of(Math.Abs(upCount)));
    }

    /// <summary>
    /// Icons are added up to the games the series needs, at most 9, and are kept for the next row.
    /// With three icons, "1;0" colours the first good, the second bad and leaves the third white.
    /// Every icon is coloured again on each call, so nothing of the former row's results remains.
    /// </summary>
    private void ShowRiseRankInfo(string info)
    {
        while (_riseRankTipIconList.Count < Math.Min(Player.LocalPlayer.RiseRankNeedCount, MostSeriesMarks))
            _riseRankTipIconList.Add(
                LogicUtils.AddChild<Image>(RiseRankTipIconContainer, RankedAssets.Templates + "RiseRankTipIcon")!);
        // An empty text splits into one empty entry, which matches neither result, so all icons
        // turn white.
        string[] results = info.Split(';');
        foreach (var (i, icon) in _riseRankTipIconList.Index())
            icon.Color =
                results.ElementAtOrDefault(i) switch { "1" => Theme.Color("good"), "0" => Theme.Color("bad"), _ => Color.White };
    }
}
