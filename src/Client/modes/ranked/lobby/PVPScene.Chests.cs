/*
 * Asks for the player's chests, spreads them over five reusable slots, and shows how long the
 * hourglass still runs. ShowBoxes clears the queue and gives the slots its Add, through which
 * waiting chests enter by index. When a slot reports through updateAllPvpBoxWaitingOpen, the next
 * in the queue may be started. The hourglass is a task that counts down to _speedEnd and is
 * restarted when the server sends new seconds.
 */
namespace Arvenhold.Client.Modes;

// The five chest slots, the queue in which they unlock, and the hourglass.
public sealed partial class PVPScene
{
    private const int SlotCount = 5;

    public SceneObject PVPBoxParent = null!, SpeedCountObj = null!;
    public Text AddSpeedConsumeText = null!, SpeedCountText = null!, SpeedCountBtnText = null!;
    public Image AddSpeedResImg = null!;

    private readonly List<int> _lockedBoxIndex = [];
    private TaskHandle? _speedCountDown;
    /// <summary>
    /// In server seconds, not a running count, so a countdown started anew after the screen was
    /// hidden still shows the right time.
    /// </summary>
    private long _speedEnd;
    private int _speedTimes = 1;

    public List<PVPBoxCtrl> PvpBoxCtrlList { get; } = [];

    private int SpeedSecondsLeft => (int)(_speedEnd - RpcClient.inst.MainServerTime);

    public void LoadPvpBattleBox()
    {
        while (PvpBoxCtrlList.Count < SlotCount)
            PvpBoxCtrlList.Add(PVPBoxCtrl.GetPVPBox(PVPBoxParent));
        RpcClient.For(this).Newest()
            .Rpc(AwardRoutes + "on_getPvpBoxAward", null, reply => ShowBoxes(new(reply)), AlertManager.ShowMini);
    }

    public void OnclickAddSpeedCount() =>
        RpcClient.For(this).Once(outlastsDoubleClick: true).RpcWait(AwardRoutes + "on_continuePvpBoxSpeed", null, reply =>
    {
        StartSpeedCountDown(RecordReader.ParseInt(reply, "speedCount"));
        Me.UpdatePlayerData();
    }, AlertManager.ShowMini);

    private void ShowBoxes(RecordReader reply)
    {
        var boxes = reply.List("returnData");
        ShowHourglass(reply);
        _lockedBoxIndex.Clear();
        foreach (var (index, slot) in PvpBoxCtrlList.Index())
        {
            // Slots past the end of the reply's list are emptied, and chests past the fifth are
            // not shown.
            if (index < boxes.Count)
                slot.ShowBox(boxes[index], index, updateAllPvpBoxWaitingOpen, _lockedBoxIndex.Add);
            else
                slot.Empty();
        }
    }

    private void ShowHourglass(RecordReader reply)
    {
        int seconds = reply.Int("speedCount");
        _speedTimes = reply.Int("speedTimes");
        if (seconds != 0 && reply.Ints("addSpeedInfo") is [var type, var cost, ..])
        {
            AddSpeedResImg.ShowPriceIcon(RankedAssets.PriceIcon((ResType)type));
            AddSpeedConsumeText.SetText(ZrLanguageHelper.Times(cost));
            SpeedCountBtnText.SetText(LangDicPvpScene.pvpBoxSpeedBtn);
        }

        StartSpeedCountDown(seconds);
    }

    private void StartSpeedCountDown(int seconds)
    {
        _speedEnd = RpcClient.inst.MainServerTime + seconds;
        // Otherwise two tasks would write the same text.
        StopTask(_speedCountDown);
        _speedCountDown = StartTask(SpeedCountDown());
    }

    private IEnumerator SpeedCountDown()
    {
        // The assignment shows the counter while time is left, and hides it with the test that
        // ends the loop.
        while (SpeedCountObj.Active = SpeedSecondsLeft > 0)
        {
            SpeedCountText.SetText(ZrLanguageHelper.Times(_speedTimes) + LangDicPvpScene.pvpBoxSpeedCount.value
                + ZrUtilTime.ConvertToTime(SpeedSecondsLeft));
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>A slot's chest has left the queue: it has become ready, or was opened early or discarded.</summary>
    private void updateAllPvpBoxWaitingOpen(int index)
    {
        // A chest that was still waiting frees nothing. With a queue of 2 and 4, index 4 leaves
        // just 2, while index 0 starts slot 2 and leaves 4.
        if (_lockedBoxIndex.Remove(index))
            return;
        if (_lockedBoxIndex is [var next, ..])
        {
            _lockedBoxIndex.RemoveAt(0);
            PvpBoxCtrlList[next].AutoUnlockBox();
        }
        else
        {
            // No chest waits, so none is started and every slot gets true instead.
            PvpBoxCtrlList.ForEach(slot => slot.UpdateWaitingOpenValue(true));
        }
    }
}
