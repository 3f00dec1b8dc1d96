using System.Collections;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>Flies other players' comments across the top of the screen, and takes the player's own.</summary>
public sealed class CardCommentsBulletScreenCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/BulletScreen/CardCommentsBulletScreen";
    private const string SwitchKey = "cardInfoBullet";
    private const int LongestComment = 30;
    private const float FlightSeconds = 10;

    private static readonly float[] Intervals = [0.5f, 1, 2, 3];

    public SceneObject BulletScreenShowParent = null!;
    public SceneObject BulletScreenHideParent = null!;
    public InputField BulletScreenInput = null!;
    public SceneObject SetCommentParent = null!;
    public SwitchController Switch = null!;
    public Text SendBtnText = null!;
    public Text CommentBtnText = null!;
    public Text BulletBtnText = null!;

    private readonly Queue<BulletScreenItemCtrl> _idleItems = [], _waitingItems = [];
    private readonly Queue<float> _lanes = [];
    private Vector2 _halfScreen;
    private ZrCallBackString? _sendCallBack;
    private bool _isSending, _isOn = true;

    public static CardCommentsBulletScreenCtrl GetBulletScreen(SceneObject parent) =>
        LogicUtils.AddChild<CardCommentsBulletScreenCtrl>(parent, TemplatePath)!;

    /// <param name="buletScreenCmd">The push that brings the comments.</param>
    public void Init(string buletScreenCmd, ZrCallBackString? sendCallBack)
    {
        (_sendCallBack, _halfScreen) = (sendCallBack, ZrBaseApp.inst!.canvasSize / 2);
        SendBtnText.SetText(LangDicCardInfo.commentBtnSend);
        CommentBtnText.SetText(LangDicCardInfo.commentLabel);
        BulletBtnText.SetText(LangDicCardInfo.commentBulletLabel);
        BulletScreenInput.Placeholder?.SetText(LangDicCardInfo.commentInputTip);
        InitBulletScreenPosition();
        RpcClient.For(this).On(buletScreenCmd, OnReciveBulletScreen);
    }

    public void NowSetComment(string comment) => BulletScreenInput.Value = comment;

    public void OnReciveBulletScreen(object? data)
    {
        if (_isOn && data is List<object?> comments)
            ShowBulletScreen(comments.ConvertAll(comment => ValueText.Of(comment)));
    }

    /// <summary>Replaces whatever flies or waits.</summary>
    public void ShowBulletScreen(List<string> data)
    {
        StopTasks();
        clearShowingAndNoShowItems();
        foreach (string text in data)
        {
            var item = _idleItems.TryDequeue(out var idle) ? idle : BulletScreenItemCtrl.GetItem(BulletScreenHideParent);
            item.SceneObject.Active = false;
            item.Show(text);
            _waitingItems.Enqueue(item);
        }

        StartTask(ShowCountDown());
    }

    public void OnClickSetComment()
    {
        string text = BulletScreenInput.Value.Trim();
        if (text.Length is 0 or > LongestComment || _isSending)
        {
            AlertManager.ShowMini(LangDicCardInfo.commentErrorTip.value);
            return;
        }

        // No answer is awaited, so this is the only failure that can be told.
        if (!RpcClient.inst.isConnected)
        {
            AlertManager.ShowMini(LangDicTeamEdit.serverConnectError.value);
            return;
        }

        _sendCallBack?.Invoke(text);
        AlertManager.ShowMini(LangDicCardInfo.commentSuccessTip.value);
        _isSending = true;
        var item = BulletScreenItemCtrl.GetItem(BulletScreenShowParent);
        item.ShowSlef(text);
        Fly(item).OnComplete(() =>
        {
            _isSending = false;
            item.SceneObject.Destroy();
        });
    }

    public void OnClickSay()
    {
        SetCommentParent.Active = !SetCommentParent.Active;
        if (SetCommentParent.Active)
            BulletScreenInput.Focus();
    }

    public void OnClickSkip() => clearShowingAndNoShowItems();

    public void OnSwitchBulletChange(bool value)
    {
        _isOn = value;
        Cookie.SetPrivate(SwitchKey, _isOn ? "1" : "0");
        clearShowingAndNoShowItems();
    }

    protected override void OnEnabled()
    {
        Switch.IsON = _isOn = Cookie.GetPrivate(SwitchKey, "1") == "1";
        Switch.OnSwitchChange.RemoveAllListeners();
        Switch.OnSwitchChange.AddListener(OnSwitchBulletChange);
    }

    private void InitBulletScreenPosition()
    {
        const int Height = BulletScreenItemCtrl.Height;
        List<float> lanes = [_halfScreen.Y - 10 - Height / 2];
        while (lanes[^1] - Height > _halfScreen.Y / 3 + Height)
            lanes.Add(lanes[^1] - Height);
        foreach (float lane in lanes.OrderBy(_ => Chance.Value))
            _lanes.Enqueue(lane);
    }

    private IEnumerator ShowCountDown()
    {
        while (_waitingItems.TryDequeue(out var item))
        {
            ShowItem(item);
            yield return TaskWaits.Seconds(Intervals[Chance.Range(0, Intervals.Length)]);
        }
    }

    private void ShowItem(BulletScreenItemCtrl item)
    {
        LogicUtils.SetParent(item.SceneObject, BulletScreenShowParent);
        item.SceneObject.Active = true;
        Fly(item).OnComplete(() =>
        {
            item.Hide();
            item.SceneObject.Active = false;
            LogicUtils.SetParent(item.SceneObject, BulletScreenHideParent);
            _idleItems.Enqueue(item);
        });
    }

    private Tween Fly(BulletScreenItemCtrl item)
    {
        float lane = _lanes.Dequeue(), beyondEdge = _halfScreen.X + item.Width / 2;
        _lanes.Enqueue(lane);
        item.Transform.LocalPosition = new Vector3(beyondEdge + 5, lane, 0);
        return item.Transform.TweenLocalPosition(Axis.X, -beyondEdge, FlightSeconds).WithEase(Ease.Linear);
    }

    private void clearShowingAndNoShowItems()
    {
        while (_waitingItems.TryDequeue(out var item))
            _idleItems.Enqueue(item);
        BulletScreenShowParent.Transform.DestroyAllChildren(immediate: true);
        _isSending = false;
    }
}
