using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>
/// The base of the layers on which players' comments fly from right to left: the lanes, the stock of rows and their flight.
/// The lanes take turns, in an order that is shuffled once.
/// </summary>
public abstract class BulletScreenLayer : Component
{
    protected const int LaneHeight = BulletScreenItemCtrl.Height;

    /// <summary>For every comment, so a long one flies faster.</summary>
    private const float FlightSeconds = 10;

    /// <summary>The parent of the flying rows. Its origin is the middle of the screen.</summary>
    public SceneObject BulletScreenShowParent = null!;

    public SceneObject BulletScreenHideParent = null!;
    public InputField BulletScreenInput = null!;

    private readonly Queue<BulletScreenItemCtrl> _itemHideQuene = [];
    private readonly Queue<string> _waitingTexts = [];
    private readonly Queue<float> _itemYPosQueue = [];
    private Vector2 _halfScreen;

    protected ZrCallBackString? SendCallBack { get; private set; }

    /// <param name="buletScreenCmd">The push that brings the comments.</param>
    /// <param name="sendCallBack">Sends the player's own comment.</param>
    public virtual void Init(string buletScreenCmd, ZrCallBackString? sendCallBack)
    {
        SendCallBack = sendCallBack;
        _halfScreen = ZrBaseApp.inst!.canvasSize / 2;
        BulletScreenInput.Placeholder?.SetText(LangDicCardInfo.commentInputTip);
        ShuffleLanes();
        RpcClient.For(this).On(buletScreenCmd, OnReciveBulletScreen);
    }

    public abstract void OnReciveBulletScreen(object? data);

    /// <summary>Puts comments behind those that wait for their launch.</summary>
    public virtual void ShowBulletScreen(List<string> data) => data.ForEach(_waitingTexts.Enqueue);

    /// <summary>Below the first lane, which is always there, lanes lie only above this height.</summary>
    protected abstract float LaneFloor(float halfScreenHeight);

    /// <returns>Whether a comment was waiting.</returns>
    protected bool LaunchNext()
    {
        if (_itemYPosQueue.Count == 0 || !_waitingTexts.TryDequeue(out string? text))
            return false;

        var item = _itemHideQuene.TryDequeue(out var idle) ? idle : BulletScreenItemCtrl.GetItem(BulletScreenHideParent);
        LogicUtils.SetParent(item.SceneObject, BulletScreenShowParent);
        item.SceneObject.Active = true;
        item.Show(text);
        Fly(item).OnComplete(() => PutAway(item));
        return true;
    }

    protected Tween Fly(BulletScreenItemCtrl item)
    {
        float lane = _itemYPosQueue.Dequeue(), beyondEdge = _halfScreen.X + item.Width / 2;
        _itemYPosQueue.Enqueue(lane);
        item.Transform.LocalPosition = new Vector3(beyondEdge + 5, lane, 0);
        return item.Transform.TweenLocalPosition(Axis.X, -beyondEdge, FlightSeconds).WithEase(Ease.Linear);
    }

    protected virtual void clearShowingAndNoShowItems()
    {
        _waitingTexts.Clear();
        BulletScreenShowParent.Transform.DestroyAllChildren(immediate: true);
    }

    private void ShuffleLanes()
    {
        List<float> lanes = [_halfScreen.Y - 10 - LaneHeight / 2];
        while (lanes[^1] - LaneHeight > LaneFloor(_halfScreen.Y))
            lanes.Add(lanes[^1] - LaneHeight);
        _itemYPosQueue.Clear();
        foreach (float lane in lanes.OrderBy(_ => Chance.Value))
            _itemYPosQueue.Enqueue(lane);
    }

    private void PutAway(BulletScreenItemCtrl item)
    {
        item.Hide();
        item.SceneObject.Active = false;
        LogicUtils.SetParent(item.SceneObject, BulletScreenHideParent);
        _itemHideQuene.Enqueue(item);
    }
}
