/*
 * Keeps one tip object for the invitations, which GetMsgTip makes again if it has been destroyed,
 * and ShowMsg reuses it by restarting its text, place and fade.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>Announces an invitation for a few seconds, below the top bar's message button.</summary>
public sealed class MsgTipCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PlayerMsg/MsgTip";
    private const float ShownSeconds = 4.5f, FadeSeconds = 0.5f;

    private static MsgTipCtrl? _instance;

    public Text Msg = null!;
    public AlphaGroup FadeCanvasGroup = null!;

    private Tween? _fade;

    public static MsgTipCtrl GetMsgTip() =>
        _instance = _instance.OrNull() ?? LogicUtils.AddChild<MsgTipCtrl>(App.inst.defaultPanel, TemplatePath, goName: "MsgTip")!;

    public void ShowMsg(UIRect anchor, PKMsgData data)
    {
        // An earlier fade that is still waiting would otherwise dim the new message and switch the
        // object off when it completes.
        _fade?.Kill();
        SceneObject.Active = true;
        Msg.SetText(data.Info);
        Transform.Position = anchor.Transform.Position;
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        FadeCanvasGroup.Alpha = 1;
        _fade = FadeCanvasGroup.TweenAlpha(0, FadeSeconds).WithDelay(ShownSeconds).OnComplete(() => SceneObject.Active = false);
    }
}
