/*
 * Shows the rankings dialog. A tab press goes through BattleZoneBtnClickCallBack to GetRankData
 * and then, at once or when the reply comes, to RefreshRankList and ShowRows, which refill the one
 * scroll list. ShowRankList must run first: it stores the season's values that the fetch and the
 * last season's heading rely on, sets up the tabs and opens the one that fits the player's rank.
 * _rankListType holds the current tab, but never last season, whose view is told by
 * _wantsLastSeason and LastSeasonHead.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The rankings of the player's league, the masters, the kings and last season's kings. Each is fetched once.</summary>
public sealed partial class PVPRankingListCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public SceneObject LastSeasonHead = null!, BtnGroup = null!, SelfHeadParent = null!, SelfTitleParent = null!;
    public Text LastSeasonName = null!, ChallengerChangeTime = null!, Tip = null!;
    public Text SelfName = null!, SelfRank = null!, SelfRankName = null!, SelfTrophy = null!;
    public Image SelfNationalFlag = null!;
    public ScrollListCtrl RankScrollListCtrl = null!;

    /// <summary>In the order of <see cref="RankListType"/>.</summary>
    public PVPRankingListBtnCtrl[] BattleZoneBtnList = [];

    /// <summary>
    /// The rows on screen. It is compared by reference with the stored lists to tell whether a list
    /// is already shown.
    /// </summary>
    private List<RankItemData> _itemDataList = [];
    private RankListType _rankListType;
    /// <summary>
    /// True while last season's tab was the latest one pressed, so that a late reply can tell
    /// whether its view is still wanted.
    /// </summary>
    private bool _wantsLastSeason;
    private string _seasonDate = "";

    /// <summary>
    /// The numbers serve as tab positions: a type's button is at its number less one. None means
    /// that no tab has been chosen yet.
    /// </summary>
    public enum RankListType { None, BattleZone, Master, Challenger, LastSeason }

    public static PVPRankingListCtrl GetRankList() =>
        LogicUtils.AddChild<PVPRankingListCtrl>(AlertManager.Panel, RankedAssets.Templates + "RankingList", isSetSizeZero: true)!;

    /// <param name="challengerCount">The number of thrones.</param>
    /// <param name="challengerChangeTime">When they are next given, in the server's seconds.</param>
    /// <param name="seasonDate">"2030#3".</param>
    public void ShowRankList(int masterLevel, int challengerCount, long challengerChangeTime, string selfRankAreaName,
        string selfEankName, string selfTrophy, bool isLastDay, string seasonDate)
    {
        // These are stored before the tab is pressed at the end, since that press may start a
        // fetch that reads them.
        _challengerCount = challengerCount;
        _isLastDay = isLastDay;
        _seasonDate = seasonDate;
        var firstTab = (PlayerRankLevel)Player.LocalPlayer.RankLevel switch
        {
            PlayerRankLevel.Master => RankListType.Master,
            >= PlayerRankLevel.King => RankListType.Challenger,
            _ => RankListType.BattleZone,
        };
        EffectUtils.ShowBlurEffect(null, BG);
        InitBattleZoneBtn(hasLeague: firstTab == RankListType.BattleZone);
        ShowDialog();
        if (!isLastDay)
            StartTask(ShowChallengerUpdateCountDown(challengerChangeTime));
        // This sets the player's place to "not in ranking", so it must come before the press,
        // which may find the real place at once from a stored list.
        ShowLocalPlayerRankInfo(selfEankName, selfTrophy);
        TabOf(firstTab).OnClick();
    }

    public void OnCloseRankListBtnClick() => HideDialog();

    public void QuitLastSeasonChallenger()
    {
        // The head is hidden before the tab is pressed, because the tab's callback shows nothing
        // while it is active.
        LastSeasonHead.Active = false;
        BtnGroup.Active = true;
        // Clears last season's kings at once, in case the tab's own list has not arrived yet.
        ShowRows([]);
        TabOf(_rankListType).OnClick();
    }

    private static ZrLanguageKey<LangDicPvpScene> GetRankListTipStr(RankListType type) => type switch
    {
        RankListType.BattleZone => LangDicPvpScene.pvpRankTipNoBattle,
        RankListType.Master => LangDicPvpScene.pvpRankTipNoMaster,
        RankListType.Challenger => LangDicPvpScene.pvpRankTipNoKing,
        _ => LangDicPvpScene.pvpRankTipNoLastKing,
    };

    /// <summary>
    /// Master is 2 and so gives index 1. None would give -1 and throw.
    /// </summary>
    private PVPRankingListBtnCtrl TabOf(RankListType type) => BattleZoneBtnList[(int)type - 1];

    private void InitBattleZoneBtn(bool hasLeague)
    {
        string[] keys =
        [
            LangDicPvpScene.pvpRankBattleZone, LangDicPvpScene.pvpRankMaster, LangDicPvpScene.pvpRankKing,
            LangDicPvpScene.pvpRankLastSeason
        ];
        // The keys stand in the order of the enum, so i + 1 is the type handed to each button and
        // back to the callback.
        foreach (var (i, key) in keys.Index())
            BattleZoneBtnList[i].Init(key, i + 1, type => BattleZoneBtnClickCallBack((RankListType)type));
        TabOf(RankListType.BattleZone).SceneObject.Active = hasLeague;
    }

    private void BattleZoneBtnClickCallBack(RankListType type)
    {
        _wantsLastSeason = type == RankListType.LastSeason;
        if (_wantsLastSeason)
        {
            GetRankData(type, () =>
            {
                // If another tab is pressed before the reply comes, the list is stored but its
                // view does not open.
                if (_wantsLastSeason)
                    ShowLastSeasonChallenger();
            });
            return;
        }

        ChallengerChangeTime.SceneObject.Active = type == RankListType.Challenger;
        // The type is set before the fetch, because a stored list calls back at once and the
        // callback reads _rankListType.
        SetCurrentType(type);

        // A late reply shows whichever list is wanted by then, if it is there.
        GetRankData(type, () =>
        {
            // Rows already on screen are not drawn again. A fetched empty list is still another
            // object than the one shown, so its tip does appear.
            if (_dataListDic.TryGetValue(_rankListType, out var rows) && !LastSeasonHead.Active && rows != _itemDataList)
                RefreshRankList(rows, _rankListType);
        });
    }

    public void SetCurrentType(RankListType type)
    {
        // Pressing the current tab again unmarks it here, and its OnClick marks it once more after
        // the callback returns.
        if (_rankListType != RankListType.None)
            TabOf(_rankListType).Deselect();
        _rankListType = type;
    }

    public void ShowLastSeasonChallenger()
    {
        // The list must have been fetched, or the indexer throws. An empty one gives a message and
        // leaves the current view as it is.
        if (_dataListDic[RankListType.LastSeason] is not { Count: > 0 } kings)
        {
            AlertManager.ShowMini(LangDicPvpScene.pvpRankTipNoLastSeasonData.value);
            return;
        }

        // "2030#3" gives 2030 and 2, "2030#1" gives 2029 and 12. For a text of another form
        // SeasonBefore returns null, the pattern fails and the general label is used.
        LastSeasonName.SetText(SeasonBefore(_seasonDate) is var (year, month)
            ? LangDicPvpScene.lastSeason.Format(year, month)
            : LangDicPvpScene.pvpRankLastSeason.value);
        LastSeasonHead.Active = true;
        BtnGroup.Active = ChallengerChangeTime.SceneObject.Active = false;
        RefreshRankList(kings, RankListType.LastSeason);
    }

    public void RefreshRankList(List<RankItemData> data, RankListType type)
    {
        ShowRows(data);
        Tip.SetText(GetRankListTipStr(type));
        Tip.SceneObject.Active = data.Count == 0;
    }

    private void ShowRows(List<RankItemData> rows)
    {
        // Stored before the scroll list is set up, since CreateShowItemCallBack takes its rows
        // from this field.
        _itemDataList = rows;
        RankScrollListCtrl.PutAway();
        RankScrollListCtrl.Init(rows.Count, CreateShowItemCallBack);
        // FindIndex gives -1 when the player is not listed; index 0 is shown as place 1.
        int own = rows.FindIndex(FindCallBack);
        SelfRank.SetText(own < 0 ? LangDicPvpScene.notInRanking.value : LangDicPvpScene.position.Format(own + 1));
    }

    /// <summary>The local player's row.</summary>
    public bool FindCallBack(RankItemData row) => row.PlayerId == Player.LocalPlayer.PlayerID;

    /// <summary>
    /// Without a row to reuse it returns a new, unfilled one; only a call that passes a row fills
    /// it. An index outside the list gives null.
    /// </summary>
    private PVPRankItemCtrl? CreateShowItemCallBack(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not PVPRankItemCtrl row)
            return PVPRankItemCtrl.GetRankItem(parent);
        if (idx < 0 || idx >= _itemDataList.Count)
            return null;
        row.Init(parent, _itemDataList[idx], idx);
        return row;
    }

    private void ShowLocalPlayerRankInfo(string rankName, string trophies)
    {
        var player = Player.LocalPlayer;
        PlayerHeadshotCtrl.GetHeadshotAndShow(SelfHeadParent, PlayerHeadshotData.Of(player.model));
        PlayerTitleCtrl? title = null;
        PlayerTitleCtrl.ShowTitle(player.PlayerTitleInfo, ref title, SelfTitleParent);
        SelfName.SetText(player.PlayerNickname);
        SelfRankName.SetText(rankName);
        SelfTrophy.SetText(trophies);
        SelfRank.SetText(LangDicPvpScene.notInRanking);
        SelfNationalFlag.ShowFlag(player.NationalFlagId);
    }

    private IEnumerator ShowChallengerUpdateCountDown(long updateTime)
    {
        while (true)
        {
            // 3725 seconds become 01, 02 and 05. The hours are not cut at a day, so 90000 seconds
            // show 25. The loop has no end of its own.
            int left = DailyUpdate.SecondsUntil(updateTime);
            ChallengerChangeTime.SetText(
                LangDicPvpScene.pvpRankKingNextUpdateTime.Format($"{left / 3600:00}", $"{left / 60 % 60:00}", $"{left % 60:00}"));
            yield return Wait.Seconds(1);
        }
    }
}
