/*
 * Fills in the texts of two tiles on the ring: the local player's rank, and the opening hours of
 * the draft match. Both methods look their tile up in _allModes, so OnStart calls them only after
 * it has added the tiles. The rank is written at once, while the hours come with a server reply
 * that ShowDraftHours takes apart.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Shell;

public sealed partial class ModeSelectController
{
    /// <summary>
    /// Texts come in hierarchy order, hidden ones included, and callers pick them by position. A
    /// mode without a tile throws here.
    /// </summary>
    private Text[] TextsOf(BattleMode mode) =>
        [.. _allModes.Find(tile => tile.Mode == mode)!.SceneObject.GetAllInChildren<Text>(includeInactive: true)];

    private void ShowRank()
    {
        var (player, label) = (Player.ForceGetLocalPlayer(), TextsOf(BattleMode.OneVsOne)[0]);
        label.SceneObject.Active = true;
        if (player.PlayerRankState is PlayerBattleZoneState.InPlacement or PlayerBattleZoneState.InRiseRank)
            LogicUtils.PlayerTrophyCountShow(player.model, label);
        else
            label.SetText(player.RankLevelName);
    }

    private void AskForDraftHours()
    {
        var texts = TextsOf(BattleMode.ConstructionOneToOne);
        texts[0].SceneObject.Active = true;
        texts[1].SceneObject.Active = false;
        RpcClient.For(this).Rpc("main.logic_constructionMatch.on_getConsMatchIsOpen", null,
            reply => ShowDraftHours(ValueText.Of(reply), texts[0], texts[1]), DraftHoursFailed);
    }

    /// <param name="reply">Whether open, the hours, the next start and end: "0#18:00:00;22:00:00#170000#184400".</param>
    /// <param name="hours">Tells the hours, or that the draft is open.</param>
    /// <param name="countdown">Counts down to the next start.</param>
    private void ShowDraftHours(string reply, Text hours, Text countdown)
    {
        // A reply needs four fields, though the last goes unused. Each hour needs seven characters
        // because Remove(4, 3) cuts characters 4 to 6: "18:00:00" becomes "18:00", and "9:00:00"
        // becomes "9:00".
        if (reply.Split('#') is not [var isOpen, var span, var start, _, ..] || !long.TryParse(start, out long startTime)
            || span.Split(';') is not [{ Length: >= 7 } from, { Length: >= 7 } until, ..])
        {
            DraftHoursFailed(reply);
        }
        else if (isOpen == "1")
        {
            hours.SetText(LangDicCommon.inOpen);
        }
        else
        {
            hours.SetText($"{LangDicCommon.openTime.value}:\n{from.Remove(4, 3)}-{until.Remove(4, 3)}");
            countdown.SceneObject.Active = true;
            StartTask(CountDown(countdown, startTime));
        }
    }

    private static void DraftHoursFailed(string error) => Log.Error("获取构筑赛开放时间失败：" + error);

    /// <summary>
    /// Takes the remaining time afresh from the server's clock on each pass, so late ticks do not
    /// add up. Once the start has passed, it holds at zero.
    /// </summary>
    private static IEnumerator CountDown(Text countdown, long startTime)
    {
        while (true)
        {
            countdown.SetText(ZrUtilTime.ConvertToTime((int)Math.Max(startTime - RpcClient.inst.MainServerTime, 0)));
            yield return TaskWaits.Seconds(1);
        }
    }
}
