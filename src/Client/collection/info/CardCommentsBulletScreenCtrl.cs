/*
 * Adds the player's input box and its labels to the flying comments that the base class runs.
 * GetBulletScreen only creates the object, so Init must follow it to set the labels and pass on
 * the command and the send callback.
 */
namespace Arvenhold.Client.Collection;

/// <summary>Flies other players' comments on a card across the top of the screen, and takes the player's own.</summary>
public sealed class CardCommentsBulletScreenCtrl() : CommentsBulletScreen(switchKey: "cardInfoBullet"), IOverlay
{
    private const string TemplatePath = "BuildOut/SceneTemplates/BulletScreen/CardCommentsBulletScreen";

    public Text SendBtnText = null!;
    public Text CommentBtnText = null!;

    /// <summary>The player is writing one.</summary>
    public bool IsOpen => SetCommentParent.IsActiveInTree;

    public static CardCommentsBulletScreenCtrl GetBulletScreen(SceneObject parent) =>
        LogicUtils.AddChild<CardCommentsBulletScreenCtrl>(parent, TemplatePath)!;

    public override void Init(string buletScreenCmd, ZrCallBackString? sendCallBack)
    {
        SendBtnText.SetText(LangDicCardInfo.commentBtnSend);
        CommentBtnText.SetText(LangDicCardInfo.commentLabel);
        base.Init(buletScreenCmd, sendCallBack);
    }

    public void OnClickSay()
    {
        // One button opens and closes the box, and the input takes the focus only on opening.
        SetCommentParent.Active = !SetCommentParent.Active;
        if (SetCommentParent.Active)
            BulletScreenInput.Focus();
    }

    /// <summary>
    /// This toggles as well, so it closes the box only while IsOpen is true. Called at another
    /// time, it would open it.
    /// </summary>
    public void GoBack() => OnClickSay();

    public void OnClickSkip() => clearShowingAndNoShowItems();
}
