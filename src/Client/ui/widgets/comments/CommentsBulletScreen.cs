namespace Arvenhold.Client.UI;

/// <summary>
/// The base of the layers that fly stored comments, on a card or a stage: one by one across the top of the screen, with a switch
/// that is remembered for the player, whose own comment flies at once.
/// </summary>
/// <param name="switchKey">Where the switch is kept in the player's local store.</param>
public abstract class CommentsBulletScreen(string switchKey) : BulletScreenLayer
{
    private const int LongestComment = 30;

    /// <summary>Seconds between two launches.</summary>
    private static readonly float[] Intervals = [0.5f, 1, 2, 3];

    /// <summary>Holds the input and the send button.</summary>
    public SceneObject SetCommentParent = null!;

    public SwitchController Switch = null!;
    public Text BulletBtnText = null!;

    private bool _sending, _bulletSwitch = true;

    public override void Init(string buletScreenCmd, ZrCallBackString? sendCallBack)
    {
        BulletBtnText.SetText(LangDicCardInfo.commentBulletLabel);
        base.Init(buletScreenCmd, sendCallBack);
    }

    public void NowSetComment(string comment) => BulletScreenInput.Value = comment;

    /// <param name="data">A list, from the push or from a reply.</param>
    public override void OnReciveBulletScreen(object? data)
    {
        if (_bulletSwitch && data is List<object?> comments)
            ShowBulletScreen(comments.ConvertAll(comment => ValueText.Of(comment)));
    }

    /// <summary>Replaces whatever flies or waits.</summary>
    public override void ShowBulletScreen(List<string> data)
    {
        StopTasks();
        clearShowingAndNoShowItems();
        base.ShowBulletScreen(data);
        if (SceneObject.IsActiveInTree)
            StartTask(ShowCountDown());
    }

    public void OnClickSetComment()
    {
        string text = BulletScreenInput.Value.Trim();
        if (text.Length is 0 or > LongestComment || _sending)
        {
            AlertManager.ShowMini(LangDicCardInfo.commentErrorTip.value);
            return;
        }

        // No answer is awaited, so this is the only failure that can be told.
        if (SendCallBack != null && GameSession.inst.State != SessionState.Ready)
        {
            AlertManager.ShowMini(LangDicTeamEdit.serverConnectError.value);
            return;
        }

        // On a layer that sends nothing the comment only flies, for the player alone.
        if (SendCallBack != null)
        {
            SendCallBack(text);
            AlertManager.ShowMini(LangDicCardInfo.commentSuccessTip.value);
        }
        _sending = true;
        var item = BulletScreenItemCtrl.GetItem(BulletScreenShowParent);
        item.ShowSlef(text);
        Fly(item).OnComplete(() =>
        {
            _sending = false;
            item.SceneObject.Destroy();
        });
    }

    public void OnSwitchBulletChange(bool value)
    {
        _bulletSwitch = value;
        Cookie.SetPrivate(switchKey, value ? "1" : "0");
        clearShowingAndNoShowItems();
    }

    protected override float LaneFloor(float halfScreenHeight) => halfScreenHeight / 3 + LaneHeight;

    protected override void clearShowingAndNoShowItems()
    {
        base.clearShowingAndNoShowItems();
        _sending = false;
    }

    protected override void OnEnabled()
    {
        Switch.IsON = _bulletSwitch = Cookie.GetPrivate(switchKey, "1") == "1";
        Switch.OnSwitchChange.RemoveAllListeners();
        Switch.OnSwitchChange.AddListener(OnSwitchBulletChange);

        // A card's screen hides the comments for a while, which ends their launches.
        StartTask(ShowCountDown());
    }

    private IEnumerator ShowCountDown()
    {
        while (LaunchNext())
            yield return TaskWaits.Seconds(Intervals[Chance.Range(0, Intervals.Length)]);
    }
}
