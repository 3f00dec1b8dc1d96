/*
 * Turns the local player's settlement entry into the ranked result page. ShowDialog picks the
 * entry and GetSettlement copies it into Data, which the show methods read, so it must be filled
 * before they run. A player in placement is shown straight from the entry. For anyone else the
 * name, icon and trophies or series wait for the on_getRankInfo reply, which arrives in
 * ShowRankInfo. Comparing with _localPlayer only works while that record still holds the rank from
 * before the battle.
 */
using BattleLogic;
using static Arvenhold.Client.Core.LogicUtils;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The last page after a ranked battle: the trophies, or the placement or promotion series. The local player's record is still
/// that from before the battle, which is how the page knows what has changed.
/// </summary>
public sealed class RankingFinallyDialog : CommonBaseFinallyDialog
{
    public Text CurrentTrophyCount = null!, AddTrophyCount = null!, RankProgressType = null!;
    public Text NextArenaLevelTrophyCount = null!, NextArenaLevelNeedTrophyCount = null!;
    public RankTitleShowCtrl RankName = null!;
    public RawImage RankIcon = null!, RiseRankCuIcon = null!, RiseRankNextIcon = null!;
    public SceneObject RiseRankProgressObject = null!, PlacementIcon = null!;
    public Slider RiseRankProgress = null!, NextArenaLevelProgress = null!;
    public Image[] RiseRankProgressIcon = [];

    private RankSettlementData Data => rankSettlementData;

    private bool HasWon => _result == BattleResult.Victory;

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        base.ShowDialog(battleResult, settlementData);
        // Only a settlement that is no list, or an empty one, raises the failure tip. A filled
        // list without an entry for this player ends quietly, with nothing more drawn here.
        if (settlementData is not List<object?> { Count: > 0 })
            AlertManager.ShowMini(LangDicFinallyDialog.settlementFailTip.value);
        else if (OwnEntry(settlementData) is { } entry)
            GetSettlement(entry);
    }

    public override void CloseDialog(ZrCallBackVoid? closeCallBack) => closeCallBack?.Invoke();

    private static string IconPath(string name) => $"RankIcons/{name}.png";

    private void GetSettlement(MessageMap entry)
    {
        Data.TrophyCount = entry.TryGetValue<int>("trophyCount");
        Data.AddTrophyCount = entry.TryGetValue<int>("addTrophy");
        Data.WinStreakTrophyCount = entry.TryGetValue<int>("winStreakTrophy");
        Data.battlezoneName = entry.TryGetValue<string>("battleZoneName");
        // Placement returns before the request below: its arena, if there is one yet, comes inside
        // the entry itself.
        if (_localPlayer.PlayerRankState == PlayerBattleZoneState.InPlacement)
        {
            var placement = entry.GetValueOrDefault("returnPlacementInfo") as MessageMap ?? [];
            Data.placementBattleCount = placement.TryGetValue<int>("riseBattleCount");
            Data.RiseRankBattleInfo = placement.TryGetValue<string>("riseInfo");
            Data.arenaInfo = placement.GetValueOrDefault("arenaInfo");
            ShowRankPosition();
            return;
        }

        // Two nested maps go by the same key. The outer one says whether a series starts, the
        // inner one holds its outcome and battle results. If the inner one is missing, an empty
        // map stands in for it.
        if (entry.GetValueOrDefault("riseRankInfo") is MessageMap { Count: > 0 } rise)
        {
            var series = rise.GetValueOrDefault("riseRankInfo") as MessageMap ?? [];
            Data.IsStartRiseRank = rise.TryGetValue<string>("riseRankStart");
            Data.IsSuccessTag = series.TryGetValue<string>("isSuccess");
            Data.RiseRankBattleInfo = series.TryGetValue<string>("riseInfo");
        }

        // The reply describes the arena that belongs to the new trophy total, not to the recorded
        // one. The progress bar below does not wait for it, since the entry already has both of
        // its numbers.
        RpcClient.For(this).Rpc("main.logic_player_information.on_getRankInfo", new MessageMap { ["trophy"] = Data.TrophyCount },
            ShowRankInfo, _ => Log.Error("服务器错误"));
        ShowNextArenaLevelProgress(Data.TrophyCount, entry.TryGetValue<int>("nextLevelNeedScore"));
    }

    private void ShowRankPosition()
    {
        PlacementIcon.Active = true;
        // The arena is settled only when the last placement battle is counted and the entry brings
        // an arena. With 5 battles needed, a count of 4 takes the other branch, and so does a
        // count of 5 without arenaInfo.
        if (Data.placementBattleCount == _localPlayer.PlacementNeedCount && Data.arenaInfo is MessageMap reached)
        {
            var arena = Arena.Read(reached);
            ShowArena(arena.Name, HasWon ? arena.WinIcon : arena.LoseIcon);
            Announce(LangDicFinallyDialog.rankConfirm, LangDicFinallyDialog.rankConfirmToBattleArea, arena.Name,
                arena.WinIcon, "rank_up");
        }
        else
        {
            // Until then the recorded level name stands, which may be null, with one of two fixed
            // icons chosen by the outcome.
            ShowArena(_localPlayer.RankLevelName ?? "", HasWon ? "RankIconL_00" : "RankIconL_000");
        }

        ShowRiseRankBattleProgress(LangDicFinallyDialog.rankConfirmBattle.value);
    }

    private void ShowRankInfo(object? reply)
    {
        if (reply is not MessageMap { Count: > 0 } info)
            return;
        var arena = Arena.Read(info);
        string icon = HasWon ? arena.WinIcon : arena.LoseIcon;
        ShowArena(ZrLanguageHelper.GetStringWithColor(arena.Name, HasWon ? "#5A7688" : "#885816"), icon);
        // The record still has the old level, so a lower one in the reply is a demotion: 4 after 5
        // is announced, 5 after 5 is not. A rise is announced by ShowSeries instead.
        if (info.TryGetValue<int>("arena_level") < _localPlayer.RankLevel)
            Announce(LangDicFinallyDialog.rankDownTo, LangDicFinallyDialog.rankDownToNewBattleArea, arena.Name, arena.LoseIcon,
                "rank_down");

        // The flag is text with three meanings: "true" starts a series, "false" belongs to one
        // already running, and anything that does not parse, null included, means no series. In
        // that last case TryParse sets beginsSeries to false, so it can be tested alone further
        // down.
        bool isAboutSeries = bool.TryParse(Data.IsStartRiseRank, out bool beginsSeries);
        if (isAboutSeries && !beginsSeries)
        {
            ZrResourcesHelper.LoadTextureToRawImage(RiseRankCuIcon, IconPath(icon));
            ZrResourcesHelper.LoadTextureToRawImage(RiseRankNextIcon, IconPath(info.TryGetValue<string>("nextWinIcon")));
            ShowSeries(arena);
            return;
        }

        // The battle that opens a series falls through to the trophies, while one within a series
        // has returned above without showing them.
        if (beginsSeries)
            AlertManager.Show(LangDicFinallyDialog.rankUpTip.value);
        ShowTrophies(Data.AddTrophyCount, Data.WinStreakTrophyCount);
    }

    private void ShowSeries(Arena arena)
    {
        // "-1" is a lost series, "1" a won one and "0" one still going. Only the last draws the
        // cups; any other tag shows nothing.
        if (Data.IsSuccessTag == "-1")
            AlertManager.Show(LangDicFinallyDialog.rankUpFail.value);
        else if (Data.IsSuccessTag == "1")
            Announce(
                LangDicFinallyDialog.rankUpTo, LangDicFinallyDialog.rankUpToBattleArea, arena.Name, arena.WinIcon, "rank_up");
        else if (Data.IsSuccessTag == "0")
            ShowRiseRankBattleProgress(LangDicFinallyDialog.rankUpBattle.value);
    }

    private void ShowArena(string name, string icon)
    {
        RankName.ShowTitle(name);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, IconPath(icon));
    }

    // The box reads no tags, so the arena's name goes in without its colour.
    private void Announce(
        ZrLanguageKey<LangDicFinallyDialog> title, ZrLanguageKey<LangDicFinallyDialog> text, string arena, string icon,
        string sound)
    {
        AlertManager.ShowUnlockTipBoxWithoutBtn(
            text.Format(Data.battlezoneName, arena), title.value, Data.battlezoneName, IconPath(icon), false);
        RankedAssets.PlaySound(sound);
    }

    private void ShowTrophies(int change, int bonus)
    {
        CurrentTrophyCount.SceneObject.Active = AddTrophyCount.SceneObject.Active = true;
        AddTrophyCount.Color = Theme.Color(change < 0 ? "bad" : "good");
        // A change of 30 with a bonus of 5 reads "(+30)" followed by the streak word and "+5" in
        // brackets. A change of 0 reads "(+0)" in the good colour, but without the sound below.
        if (change < 0)
            AddTrophyCount.SetText($"({ValueText.Of(change)})");
        else if (bonus >= 0)
            AddTrophyCount.SetText($"(+{change})" + (bonus > 0 ? $"({LangDicPvpScene.streak.value}+{bonus})" : ""));

        CurrentTrophyCount.SetText(ValueText.Of(Data.TrophyCount));
        if (change > 0)
            RankedAssets.PlaySound("trophy_count");
    }

    private void ShowRiseRankBattleProgress(string rankTypeName)
    {
        // Empty pieces are dropped, so a trailing semicolon does not count as a battle: "1;0;"
        // gives two results, and null gives none.
        string[] results = Data.RiseRankBattleInfo?.Split(';', StringSplitOptions.RemoveEmptyEntries) ?? [];
        // Zip stops at the shorter side, so cups without a result keep their sprite and results
        // beyond the last cup are not drawn.
        foreach (var (cup, result) in RiseRankProgressIcon.Zip(results))
            ZrResourcesHelper.LoadSpriteToImage(cup, "ResIcon", result == "1" ? "res_cup_s" : "res_cup_lose_s");
        RankProgressType.SetText(rankTypeName);
        // The cast comes before the division, as whole numbers would give 0 until the series is
        // full: 2 of 3 must give about 0.67. A needed count of 0 leaves the bar empty instead of
        // dividing by it.
        RiseRankProgress.Value = _localPlayer.RiseRankNeedCount > 0 ? (float)results.Length / _localPlayer.RiseRankNeedCount : 0;
        RiseRankProgressObject.Active = true;
    }

    private void ShowNextArenaLevelProgress(int currentCup, int nextNeedCup)
    {
        // A next level that needs less than 1 trophy hides the bar, and the early return also
        // keeps the division below from a zero. With 1200 of 1500 the bar moves to 0.8.
        NextArenaLevelProgress.SceneObject.Active = nextNeedCup >= 1;
        if (!NextArenaLevelProgress.SceneObject.Active)
            return;
        NextArenaLevelProgress.TweenValue((float)currentCup / nextNeedCup, 1);
        NextArenaLevelTrophyCount.SetText(ValueText.Of(currentCup));
        NextArenaLevelNeedTrophyCount.SetText($"/{nextNeedCup}");
    }

    /// <summary>
    /// Both the placement's arenaInfo and the rank reply are read through this, so the two must
    /// keep the same three keys.
    /// </summary>
    private sealed record Arena(string Name, string WinIcon, string LoseIcon)
    {
        public static Arena Read(MessageMap info) => new(
            info.TryGetValue<string>("arena_name"), info.TryGetValue<string>("win_icon"),
            info.TryGetValue<string>("lose_icon"));
    }
}
