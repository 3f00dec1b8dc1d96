namespace Arvenhold.Client.UI;

public sealed partial class ScrollListCtrl
{
    /// <summary>Units a frame.</summary>
    private const int TopSpeed = 200;

    /// <summary>Shows a chat's last shown row at the bottom of the view. A data list stays where it is.</summary>
    public void ShowBottom()
    {
        if (Type == ScrollListType.Chat)
            Scrolled = ScrolledAtBottom;
    }

    /// <summary>Scrolls down until that row is wholly in view, the faster the more rows there are to go.</summary>
    public void ScorllToShowBottom(int endidx, int moveDelta, ZrCallBackVoid? finishCallBack = null)
    {
        if (_shown.Count != 1)
        {
            StartTask(YieldScrollToBottom(endidx, moveDelta * (endidx - GetScrollUpNeedIdx() + 1), finishCallBack));
            return;
        }

        AddItem(GetScrollUpNeedIdx(), isUpAdd: false);
        finishCallBack?.Invoke();
    }

    /// <summary>The same upward, for which <paramref name="moveDelta"/> is negative.</summary>
    public void ScorllToShowUp(int endidx, int moveDelta, ZrCallBackVoid? finishCallBack = null) =>
        StartTask(YieldScrollToBottom(endidx, moveDelta * (GetScrollDownNeedIdx() - endidx + 1), finishCallBack));

    private IEnumerator YieldScrollToBottom(int checkIdx, int speed, ZrCallBackVoid? finishCallBack)
    {
        speed = Math.Clamp(speed, -TopSpeed, TopSpeed);
        ScrollListRect.StopMovement();
        while (true)
        {
            bool hasArrived = CheckItemIsInShowArea(checkIdx) == ItemState.WholeInto;
            if (!Step(speed) || hasArrived)
                break;
            yield return Wait.EndOfFrame;
        }
        finishCallBack?.Invoke();
    }

    /// <returns>False when the content can move no further that way.</returns>
    private bool Step(int speed)
    {
        Scrolled += speed;
        OnValueChanged();
        bool isPastEnd = speed > 0 ? Scrolled > ScrolledAtBottom + Slack : Scrolled < -Slack;
        Scrolled = Math.Clamp(Scrolled, 0, ScrolledAtBottom);
        return speed != 0 && !isPastEnd;
    }
}
