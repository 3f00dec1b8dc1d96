/*
 * Runs the room's countdowns: waiting for the other player, the two picking turns, and the count
 * to the battle. One task at a time runs in _clock, and each Begin method calls StopClocks before
 * starting its own. Pick steps through both turns and the last count, then tells the server which
 * deck is chosen. The ends are server times that TakeTimes stores, so a running pick follows them
 * when they change.
 */
namespace Arvenhold.Client.Modes;

// The clocks. Each reads its end anew at every tick, for a confirmation moves the ends forward.
public sealed partial class KGRoomCtrl
{
    public Text BattleCountText = null!, BattleCountTip = null!;

    private TaskHandle? _clock;
    private bool _isWaiting;
    private int _step1time, _step2time, _startTime;

    private void TakeTimes(KGChatMsg data)
    {
        // Index 0 is left out because it differs by message: the round when picking begins, a
        // player's id when a deck is confirmed.
        _step1time = data.Int(1);
        _step2time = data.Int(2);
        _startTime = data.Int(3);
    }

    private void BeginWaiting(int until)
    {
        StopClocks();
        // Has to follow StopClocks, which clears it.
        _isWaiting = true;
        _canClickReady = false;
        _clock = StartTask(RunClockOf(Other, () => until, LangDicKnockoutGame.inRoomWaitTip.value));
    }

    private void EndWaiting()
    {
        // The other player may also come back during the picks, and those clocks must run on.
        if (_isWaiting)
            StopClocks();
    }

    private void BeginPicking(int round)
    {
        StopClocks();
        _canClickReady = false;
        Array.ForEach(Sides, side => side.Seat.ShowReadyObj(true));
        // Main picks first in rounds 1 and 3, Friend in round 2. Each client works this out from
        // its own seat, so in round 2 Main's client starts with Other and Friend's with Own.
        bool choosesFirst = Own == Main ? round is 1 or 3 : round == 2;
        _clock = StartTask(choosesFirst ? Pick(Own, Other) : Pick(Other, Own));
    }

    private void StopClocks()
    {
        StopTask(_clock);
        _isWaiting = false;
        Own.Seat.Corp?.updateHandleCorpState(false, 2);
        BattleCountText.Value = BattleCountTip.Value = "";
        // A clock that is cut off never reaches its own closing lines, so the sides are cleared
        // here.
        foreach (var side in Sides)
        {
            side.ClearClock();
            side.Light.Active = false;
        }
    }

    private IEnumerator Pick(KGRoomSide first, KGRoomSide second)
    {
        foreach (var (step, side) in new[] { (1, first), (2, second) })
        {
            Own.Seat.Corp?.updateHandleCorpState(side == Own, step);
            string tip = LangDicKnockoutGame.inRoomSeleTip.value;
            // The turn is stepped by hand and its waits passed on, so stopping _clock stops it
            // too. Say _step1time is 130 and the server's time 110: the clock shows 20. If a
            // confirmation sets the end to 112, the tick at 111 shows 1.
            for (var turn = RunClockOf(side, () => step == 1 ? _step1time : _step2time, tip); turn.MoveNext();)
                yield return turn.Current;
        }

        Own.Seat.Corp?.updateHandleCorpState(false, 2);
        Main.Light.Active = Friend.Light.Active = true;
        BattleCountTip.SetText(LangDicKnockoutGame.inRoomBattleTip);
        // The count is shown before it is tested, so 0 is seen as well. If StopClocks ends the
        // task before that, the request below is not sent.
        while (ShowBattleCount() > 0)
            yield return TaskWaits.Seconds(1);
        RpcClient.inst.RpcWithoutBack(KnockoutGameSceneCtrl.Routes + "on_readyBattle",
            new MessageMap(Naming) { ["corpsId"] = Own.Seat.Corp?.GetCurrentCorpData().CorpId });
    }

    private static IEnumerator RunClockOf(KGRoomSide side, Func<int> end, string tip)
    {
        side.Light.Active = true;
        // An end that has already passed skips the loop, and the turn is over at once.
        while (end() - RpcClient.inst.MainServerTime is > 0 and var left)
        {
            side.ShowClock(ValueText.Of(left), tip);
            yield return TaskWaits.Seconds(1);
        }
        side.ClearClock();
        side.Light.Active = false;
    }

    private long ShowBattleCount()
    {
        long left = Math.Max(0, _startTime - RpcClient.inst.MainServerTime);
        foreach (var counter in (Text[])[BattleCountText, Main.TopCountText, Friend.TopCountText])
            counter.SetText(ValueText.Of(left));
        return left;
    }
}
