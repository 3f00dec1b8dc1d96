namespace Arvenhold.Client.UI;

public sealed partial class ScrollListCtrl
{
    /// <summary>Units a frame.</summary>
    private const int TopSpeed = 200;

    private const float GlideSeconds = 0.2f;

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

    /// <summary>Glides by the shortest way until a shown row, which may just have grown, is wholly in view.</summary>
    public void ScrollIntoView(int idx)
    {
        if (GetCurrentShowItemByIdx(idx) is not { } row)
            return;

        float top = -row.Transform.LocalPosition.Y - Scrolled, below = top + row.ItemRect.Height - ShowRect.Height;
        float gone = 0;
        ScrollListRect.StopMovement();
        Tween.KillAll(this);
        Tween.To(() => gone, MoveOn, top < 0 ? top : Math.Clamp(below, 0, top), GlideSeconds).Unscaled().WithTarget(this);

        // By steps, since the content is shifted whenever a row comes or goes at the top.
        void MoveOn(float way)
        {
            Scrolled += way - gone;
            gone = way;
            OnValueChanged();
        }
    }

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
