using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>Announces an invitation for a few seconds beside the top bar's message button, and takes the answer.</summary>
public sealed class MsgTipCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PlayerMsg/MsgTip";
    private const float ShownSeconds = 4.5f, FadeSeconds = 0.5f, DuelLogo = 40, OtherLogo = 50;

    private static MsgTipCtrl? _instance;

    public Text Msg = null!, MsgTitle = null!;
    public Image TitleLogo = null!;
    public AlphaGroup FadeCanvasGroup = null!;

    private PKMsgData _data = null!;
    private Tween? _fade;
    private bool _isShowing;

    public static MsgTipCtrl GetMsgTip() =>
        _instance = _instance.OrNull() ?? LogicUtils.AddChild<MsgTipCtrl>(App.inst.defaultPanel, TemplatePath, goName: "MsgTip")!;

    public static void HideImmediate() => _instance.OrNull()?.SceneObject.Active = false;

    /// <summary>A second invitation takes the first one's place, and goes when that would have gone.</summary>
    public void ShowMsg(UIRect anchor, PKMsgData data)
    {
        _data = data;
        MsgTitle.SetText(data.MsgType switch
        {
            PKMsgData.Friend => LangDicGameTipMsg.friendInvite,
            PKMsgData.Mate => LangDicGameTipMsg.invite2v1,
            PKMsgData.Tournament => LangDicGameTipMsg.enterKgRoom,
            _ => LangDicGameTipMsg.battleInvite,
        });
        TitleLogo.Sprite = data.Logo;
        TitleLogo.Rect.SizeDelta = new Vector2(data.MsgType == PKMsgData.Duel ? DuelLogo : OtherLogo);
        if (_isShowing)
        {
            UpdateInfo(data.Info);
            return;
        }

        _isShowing = true;
        ShowMsgWithoutAutoHide(anchor, data.Info);
        StartTask(StayAndFade());
    }

    public void ShowMsgWithoutAutoHide(UIRect anchor, string text)
    {
        UpdateInfo(text);
        _fade?.Kill();
        SceneObject.Active = true;
        FadeCanvasGroup.Alpha = 1;
        PlaceBeside(anchor);
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
    }

    public void UpdateInfo(string text) => Msg.SetText(text);

    protected override void OnDisabled() => _isShowing = false;

    private IEnumerator StayAndFade()
    {
        yield return Wait.Seconds(ShownSeconds);
        _isShowing = false;
        _fade = FadeCanvasGroup.TweenAlpha(0, FadeSeconds).OnComplete(HideImmediate);
    }

    private void PlaceBeside(UIRect anchor)
    {
        var (at, reach) = (Transform.Parent!.PointToLocal(anchor.Transform.Position), (anchor.Size + Rect.Size) / 2);
        Transform.LocalPosition = new Vector3(
            at.X + reach.X + Rect.Width / 2 > Screen.Size.X / 2 ? at.X - reach.X : at.X + reach.X,
            at.Y - reach.Y - Rect.Height / 2 < -Screen.Size.Y / 2 ? at.Y + reach.Y : at.Y - reach.Y, at.Z);
    }

    private void BtnClickConfirm() => InvitationAnswers.Accept(_data, isFromTip: true, HideImmediate);

    private void BtnClickCancel() => InvitationAnswers.Refuse(_data, HideImmediate);
}
