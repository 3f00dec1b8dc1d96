/*
 * Draws one letter as a row of the scroll list and passes clicks on to the mail box screen, which
 * refills the same row with other letters through RefreshMailData.
 */
namespace Arvenhold.Client.Social;

/// <summary>A row of the mail box.</summary>
public sealed class MailItemCtrl : ScrollBaseItem
{
    public Text Title = null!, Time = null!;
    public Image Icon = null!;
    public Sprite UnreadIcon = null!, GiftIcon = null!, FinishedIcon = null!;
    public SceneObject ReceiveBtn = null!, DeleteBtn = null!;

    private MailBoxSceneCtrl _screen = null!;
    private MailItemData _mail = null!;

    public void RefreshMailData(MailBoxSceneCtrl screen, MailItemData mail)
    {
        _screen = screen;
        _mail = mail;
        var claim = mail.IsGetAward ? LangDicMailBox.alreadyreceive : LangDicMailBox.noreceive;
        Title.SetText(mail.IsAward ? $"{mail.MailTitle} {claim.value}" : mail.MailTitle);
        Time.SetText(mail.MailSendTime);
        // Finished is tested first, so a claimed gift no longer shows the gift icon, while a
        // letter that was read but not claimed still does.
        Icon.Sprite = mail.IsFinished ? FinishedIcon : mail.IsAward ? GiftIcon : UnreadIcon;
        Title.Color = Theme.Color(mail.IsFinished ? "text-second" : "text-title");
        ReceiveBtn.Active = mail.HasGiftWaiting;
        DeleteBtn.Active = !mail.HasGiftWaiting;
    }

    private void OnClickMail()
    {
        // Kept in a local because the row may hold another letter by the time the reply arrives.
        var mail = _mail;
        if (mail.IsReaded)
            _screen.ShowSelectedMailContent(mail);
        else
            _screen.RefreshMailState(mail, MailOperateState.ReadMail, () => _screen.ShowSelectedMailContent(mail));
    }

    private void OnClickReceiveAward() => _screen.RefreshMailState(_mail, MailOperateState.ReceiveMailAward);

    private void OnClickDeleteBtn() => _screen.RefreshMailState(_mail, MailOperateState.DeleteMail);
}
