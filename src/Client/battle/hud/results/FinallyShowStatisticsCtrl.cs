/*
 * Sets out the finished battle's figures for the local player and the opponent. Show fills the
 * heading and calls ShowBlock once for each side, with the four statistics that belong to it.
 * ShowBlock turns the player's stack into rows and hands them to OnePlayerStatisticsCtrl.
 * Everything is read from the battle's managers, so it has to be opened while they still hold that
 * battle.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using static BattleLogic.BattleStatisticsType;

namespace BattleLogic;

/// <summary>Both decks side by side, with what each card did.</summary>
public sealed class FinallyShowStatisticsCtrl : ZrBaseDialog
{
    internal const string Folder = FinallyDialogManager.Folder + "Statistics/";

    public Text ModeName = null!, BattleTime = null!, Date = null!, ResultWord = null!;
    public RawImage BG = null!, ResultImage = null!;
    public SceneObject LocalParent = null!, OpponentParent = null!;

    public static FinallyShowStatisticsCtrl GetStatisticsDialog(SceneObject parent) =>
        LogicUtils.AddChild<FinallyShowStatisticsCtrl>(
            parent, Folder + "FinallyShowStatisticsDialog.template", isSetSizeZero: true)!;

    /// <param name="time">The battle's length in seconds.</param>
    public void Show(BattleResult result, BattleMode mode, int time)
    {
        ResultBanner.Show(result, ResultImage, ResultWord);
        ModeName.SetText(LangDicCommon.GetLoadedString(DataDef.GetModeNameKey(mode)) ?? "");
        BattleTime.SetText(ZrUtilTime.ConvertToCountTime(time));
        Date.SetText(FormattableString.Invariant($"{Clock.Now:yyyy-M-d}"));

        // The order of the four types matters, because Figure picks them by position and
        // StatisticsData takes them in the same order.
        ShowBlock(LocalParent, BattlePlayerManager.inst.GetLocalPlayerModel(), result,
            [NumberOfUnitsKilledByLocalCard, DamageCausedByLocalCard, LocalCardGetDamage, LocalCardGetRecover]);
        ShowBlock(OpponentParent, BattlePlayerManager.inst.GetOpponentPlayerModel(), result,
            [NumberOfUnitsKilledByOpponentCard, DamageCausedByOpponentCard, OpponentCardGetDamage, OpponentCardGetRecover]);

        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    public void OnClick() => HideDialog();

    private void ShowBlock(SceneObject parent, BattlePlayerModel? player, BattleResult result, BattleStatisticsType[] columns)
    {
        // A side without a player model keeps its block empty, and the other is still shown.
        if (player == null)
            return;
        // Copies of a card share one CardId and one total, so they make a single row. A player
        // without a stack gets no rows. The query is lazy, so the figures are read only when the
        // rows are gone through.
        var rows = (BattleCardManager.inst.DicAllStackCards.GetValueOrDefault(player.Pid) ?? [])
            .DistinctBy(card => card.CardId)
            .Select(card => new StatisticsData(card.Name, card.FaceId, card.FacePos,
                Figure(0, card.CardId), Figure(1, card.CardId), Figure(2, card.CardId), Figure(3, card.CardId)));
        var who = new PlayerSimpleData(player.Pid, player.Nickname, player.IsRobot, title: null, ValueText.Of(player.FaceId),
            ValueText.Of(player.FaceFrameId), (PlayerRankLevel)player.PlayerRankLevel, player.TopCount, nameEffectId: 0,
            robotDataPid: "", signature: "", blueVipInfo: "");
        OnePlayerStatisticsCtrl.GetOnePlayerStatistics(parent).Show(who, rows, parent == LocalParent, result);

        // A missing table or card counts as zero: if the table holds only 2 for card 7, card 7
        // shows 2 and card 9 shows 0.
        int Figure(int column, int cardId) =>
            BattleStatistics.inst.GetDynamic<Dictionary<int, int>>(columns[column])?.GetValueOrDefault(cardId) ?? 0;
    }
}
