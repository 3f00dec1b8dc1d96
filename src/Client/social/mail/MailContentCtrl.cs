/*
 * Shows a single letter in a dialog whose title appears at once and whose text, link and gifts
 * follow with the server's reply. Show creates the dialog and sends the request, and Fill lays out
 * the answer. Claiming and deleting go through the mail box screen, so that its list and this
 * dialog share one MailItemData and its flags.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Social;

/// <summary>One letter: its words, its link and its gifts.</summary>
public sealed class MailContentCtrl : ZrBaseDialog
{
    private const string UrlStart = "<urlStart>", UrlEnd = "<urlEnd>";
    private const char WideSpace = '\u3000';

    public RawImage BG = null!;
    public Text Title = null!, Content = null!, Signature = null!;
    public UIRect ContentBox = null!, AwardPanel = null!, DeleteBtn = null!;
    public SceneObject AwardParent = null!, UrlGoBtn = null!;
    public Button ReceiveBtn = null!;

    private MailBoxSceneCtrl _screen = null!;
    private MailItemData _mail = null!;
    private string? _urlToGo;

    public static void Show(MailBoxSceneCtrl screen, MailItemData mail)
    {
        var letter = LogicUtils.AddChild<MailContentCtrl>(
            App.inst.defaultPanel, "BuildOut/SceneTemplates/MailBox/MailContentPanel", isSetSizeZero: true)!;
        letter._screen = screen;
        letter._mail = mail;
        letter.Title.SetText(mail.MailTitle);
        EffectUtils.ShowBlurEffect(null, letter.BG);
        letter.ShowDialog();
        RpcClient.For(letter).Rpc(
            MailBoxSceneCtrl.Routes + "on_getMailContent", new MessageMap { ["mailId"] = mail.MailID }, letter.Fill,
            AlertManager.ShowMini);
    }

    /// <summary>The text without its link markers, and what stood between the first two if that is a web address.</summary>
    public static (string Text, string? Link) TakeLink(string text)
    {
        // Both markers must be present in this order, or there is no link. From A, start marker,
        // B, end marker, C this takes B, while the returned text reads ABC.
        string? marked = text.Split(UrlStart, 2) is [_, var rest] && rest.Split(UrlEnd, 2) is [var between, _] ? between : null;
        // TryCreate fails on null, so unmarked text needs no check of its own. Addresses of other
        // schemes lose their markers but give no link.
        bool isWeb = Uri.TryCreate(marked, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";
        return (text.Replace(UrlStart, "").Replace(UrlEnd, ""), isWeb ? marked : null);
    }

    private void Fill(object? reply)
    {
        var letter = new RecordReader(reply);
        (string text, _urlToGo) = TakeLink($"{letter.Text("content_head")}\n\n{WideSpace}{letter.Text("content_body")}\n");
        Content.SetText(text);
        Signature.SetText($"{letter.Text("content_footer")}\n{_mail.MailSendTime}");
        UrlGoBtn.Active = _urlToGo != null;
        if (!_mail.IsAward)
            return;

        AwardPanel.SceneObject.Active = ReceiveBtn.SceneObject.Active = true;
        // Raises the lower edge of the text by the panel's height to make room for the gifts. It
        // adds to the present offset, so it must run once per dialog.
        ContentBox.OffsetMin += new Vector2(0, AwardPanel.Height);
        // Mirrors the claim button's position: if that stands at x = 120, the delete button goes
        // to -120.
        DeleteBtn.AnchoredPosition = DeleteBtn.AnchoredPosition.WithX(-ReceiveBtn.Rect.AnchoredPosition.X);
        foreach (var gift in ResBoxSystem.GetInstance().getBoxResData(letter["mailAwards"] as List<object?>))
            PVEAwardItemCtrl.Show(AwardParent, gift, isShowCount: true, isDefaultColor: true);
        ShowClaim();
    }

    /// <summary>
    /// Runs on filling and again after a claim, when RefreshMailState has already updated the flags
    /// of _mail.
    /// </summary>
    private void ShowClaim()
    {
        ReceiveBtn.Interactable = _mail.HasGiftWaiting;
        ReceiveBtn.Label!.SetText(_mail.HasGiftWaiting ? LangDicMailBox.receive : LangDicMailBox.alreadyreceive);
    }

    private void OnClickReceiveBtn() =>
        _screen.RefreshMailState(_mail, MailOperateState.ReceiveMailAward, () => this.OrNull()?.ShowClaim());

    /// <summary>
    /// The dialog closes only when the server has answered, so a failed deletion leaves the letter
    /// open.
    /// </summary>
    private void OnClickDeleteBtn() => _screen.RefreshMailState(_mail, MailOperateState.DeleteMail, HideDialog);

    private void OnClickUrlGoBtn() => Application.OpenAddress(_urlToGo);
}
