/*
 * Chooses the closing sentence and its colour for a draft battle. ShowDialog first writes a
 * fallback, then ShowSettlement looks up the main player's entry and ShowTipInfo adds names and
 * streaks from the battle's player models. VictoryText and DefeatText only work on their
 * arguments, and Show puts their answer on the page. If the entry or a player model is missing,
 * the fallback stays.
 */
using BattleLogic;
using static Arvenhold.Client.Lang.LangDicFinallyDialog;
using static Arvenhold.Client.Modes.ConstructionMatchScene;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The last page after a battle of the draft: the points won or the lives left, and the streaks made or broken.
/// </summary>
public sealed class ConsMatchFinallyDialogCtrl : BaseFinallyDialog
{
    /// <summary>
    /// Reaching FinalPoints picks the crowned sentences, and Lives defeats the final ones. A streak
    /// is mentioned from NotableStreak on, whether it goes on or has just been ended.
    /// </summary>
    private const int FinalPoints = 13, Lives = 3, NotableStreak = 3;

    private static readonly Color Crowned = Color.FromBytes(207, 169, 114), Won = Color.FromBytes(224, 196, 173);
    private static readonly Color Lost = Color.FromBytes(161, 161, 161), LostLife = Color.FromBytes(0xF0, 0x91, 0x91);

    public Text FinishInfoText = null!;
    public Text? AddWinPoint;
    public Image[] FailedImageList = [];

    /// <param name="points">With those just won; so is the streak.</param>
    /// <returns>Without a colour, the template's stays.</returns>
    public static (string Text, Color? Color) VictoryText(int points, int streak, int enemyStreak, string enemy) =>
        (points >= FinalPoints, streak >= NotableStreak, enemyStreak >= NotableStreak) switch
        {
            (true, true, true) => (consmatchWinfinalWinstreakShutdownstreak.Format(enemy, enemyStreak, streak, points), Crowned),
            (true, true, false) => (consmatchWinfinalWinstreak.Format(streak, points), Crowned),
            (true, false, _) => (consmatchWinfinal.Format(points), Crowned),
            (false, true, true) => (consmatchWinstreakShutdownstreak.Format(enemy, enemyStreak, streak, points), null),
            (false, true, false) => (consmatchWinstreak.Format(streak, points), null),
            (false, false, true) => (consmatchShutdownstreak.Format(enemy, enemyStreak, points), Won),
            (false, false, false) => (consmatchWin.Format(enemy, points), Won),
        };

    /// <param name="oldStreak">The streak that this defeat ends.</param>
    public static (string Text, Color? Color) DefeatText(int failedCount, ConsMatchModel mode, int oldStreak, string enemy) =>
        (failedCount == Lives, mode == ConsMatchModel.Professional, oldStreak >= NotableStreak) switch
        {
            (true, true, true) => (consmatchFailedStreakPro.Format(oldStreak, enemy), Lost),
            (true, true, false) => (consmatchFailedOutPro.value, Lost),
            (true, false, _) => (consmatchFailedOutGen.value, Lost),
            (false, _, true) => (consmatchFailedShutdownGen.Format(oldStreak, enemy, Lives - failedCount), null),
            (false, _, false) => (consmatchFailedGen.Format(Lives - failedCount), Lost),
        };

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        // Written first for every outcome, a victory included, because each early return further
        // on leaves this text standing. For a draw it is the final text.
        FinishInfoText.SetText(battleResult == BattleResult.Draw ? consmatchDraw : consmatchSettlementFail);
        ShowSettlement(settlementData, battleResult);
    }

    public override void CloseDialog(ZrCallBackVoid? closeCallBack) => closeCallBack?.Invoke();

    /// <summary>Shows what the settlement says of the main player. One that does not name them changes nothing.</summary>
    public void ShowSettlement(object? settlementData, BattleResult battleResult)
    {
        // The first entry with this id counts. Data that is no list, or entries that are no maps,
        // end in the same quiet return as an id that is not found.
        string? pid = BattlePlayerManager.inst.MainLocalPlayerId;
        if ((settlementData as List<object?>)?.OfType<MessageMap>()
            .FirstOrDefault(entry => entry.TryGetValue<string>("pid") == pid) is not { } entry)
            return;
        // Each outcome reads only its own keys. The 0 and NoChoose passed for a victory, and the 0
        // points for a defeat, fill places that the matching branch of ShowTipInfo does not use. A
        // draw calls nothing.
        if (battleResult == BattleResult.Victory)
            ShowTipInfo(battleResult, entry.TryGetValue<int>("getWinPoint"), 0, ConsMatchModel.NoChoose);
        else if (battleResult == BattleResult.Fail)
            ShowTipInfo(battleResult, 0, entry.TryGetValue<int>("failedCount"),
                (ConsMatchModel)entry.TryGetValue<int>("matchModel"));
    }

    /// <param name="playerGetWinPoint">Only a victory has points.</param>
    /// <param name="playerFailedCount">Only a defeat tells it, and the league.</param>
    public void ShowTipInfo(
        BattleResult battleResult, int playerGetWinPoint, int playerFailedCount, ConsMatchModel consMatchModel)
    {
        // Both models are needed, as the sentences name the opponent and weigh both streaks.
        var players = BattlePlayerManager.inst;
        if (players.GetModelByPid(players.MainLocalPlayerId) is not { } own
            || players.GetModelByPid(players.MainOpponentPlayerId) is not { } enemy)
            return;

        if (battleResult == BattleResult.Victory)
        {
            AddWinPoint?.SetText($"+{playerGetWinPoint}");
            // The own model still has the values from before the battle, so this win is added: 11
            // points and a streak of 2, with 2 points won, make 13 and 3, a crowned sentence with
            // the streak. The enemy's streak goes in as it was, being the one just broken.
            Show(VictoryText(Number(own.ConsMatchWinPoint) + playerGetWinPoint, Number(own.ConsMatchWinStreak) + 1,
                Number(enemy.ConsMatchWinStreak), enemy.Nickname));
        }
        else if (battleResult == BattleResult.Fail)
        {
            // The count already includes this defeat: 1 leaves 2 lives, and 3 picks a final
            // sentence. The own streak is passed without a change, since it is what the defeat
            // ends.
            Show(DefeatText(playerFailedCount, consMatchModel, Number(own.ConsMatchWinStreak), enemy.Nickname));
            // Take copes with a count beyond the marks there are, and a count of 0 colours none.
            foreach (var mark in FailedImageList.Take(playerFailedCount))
                mark.Color = LostLife;
        }

        // The models keep these numbers as text. Null or unreadable text counts as 0, which is
        // below any notable streak.
        static int Number(string? text) => int.TryParse(text, out int number) ? number : 0;
    }

    private void Show((string Text, Color? Color) verdict)
    {
        FinishInfoText.SetText(verdict.Text);
        // A verdict without a colour assigns the present one back, so the text keeps what it had.
        FinishInfoText.Color = verdict.Color ?? FinishInfoText.Color;
    }
}
