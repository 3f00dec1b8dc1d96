/*
 * Shows the mail box one tab at a time and carries out what the player does with its letters. A
 * tab click asks the server for the letters of that kind, and the reply replaces _mails and
 * rebuilds the scroll list. Rows and the open letter's dialog call back into RefreshMailState,
 * which writes the server's flags into the letter, mends the list and redraws the shown rows.
 * _mails and Letters must change together before RefreshRows runs, since it looks letters up by
 * the index of each shown row.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Social;

/// <summary>The letters of one kind at a time.</summary>
public sealed class MailBoxSceneCtrl : ZrBaseScene
{
    public const string Routes = "main.logic_mailBox.";

    private const string Gifts = "AwardsForShow";

    public SceneObject TabParent = null!, FullTip = null!, NoMailTip = null!;
    public ScrollListCtrl Letters = null!;
    public Text Count = null!;

    /// <summary>
    /// Looked up by the number of a MailType, so each tab must be added at the position that equals
    /// its kind's value.
    /// </summary>
    private readonly List<TagBtnCtrl> _tabs = [];
    private List<MailItemData> _mails = [];
    private MailType _kind;
    private int _maxMailCount;

    public override void OnSceneCreated()
    {
        AddTab(MailType.System, LangDicMailBox.systemmail, "mail_system");
        AddTab(MailType.Function, LangDicMailBox.pvemail, "mail_adventure");
        AddTab(MailType.Friend, LangDicMailBox.friendmail, "friend_list");
        AddTab(MailType.Other, LangDicMailBox.othermail, "mail_other");
        _tabs[0].OnClick();
    }

    /// <summary>Reads, claims or deletes a letter, and brings the list up to date.</summary>
    public void RefreshMailState(MailItemData mail, MailOperateState operation, Action? onDone = null)
    {
        var request = new MessageMap { ["mailId"] = mail.MailID, ["mailOperateState"] = (int)operation };

        // The next letter moves up to where the deleted one's button was. To open it at once is no double click, though.
        var caller = RpcClient.For(Player.LocalPlayer);
        if (operation != MailOperateState.ReadMail)
            caller = caller.Once(outlastsDoubleClick: operation == MailOperateState.DeleteMail);
        caller.Rpc(Routes + "on_refreshMailState", request, reply =>
        {
            var state = new RecordReader(reply);
            mail.IsReaded = state.IsOne("isReaded");
            mail.IsGetAward = state.IsOne("isGetAwards");
            ResBoxSystem.GetInstance().TakeIn(reply, Gifts);
            // The gifts are taken in before this check, so closing the screen during the wait does
            // not lose them. Only the work on the list needs the screen.
            if (this == null)
                return;
            if (operation == MailOperateState.DeleteMail)
                UpdateMailBoxAfterDelete(mail);
            else
                UpdateMailBoxAfterReadORReceive(mail);
            RefreshRows();
            onDone?.Invoke();
        }, AlertManager.ShowMini);
    }

    public void ShowSelectedMailContent(MailItemData mail)
    {
        // An unread letter opens only with the server's reply, by when another may have been clicked.
        if (!ZrBaseDialog.GetAllDialogs().Values.Any(dialog => dialog is MailContentCtrl { IsOpen: true }))
            MailContentCtrl.Show(this, mail);
    }

    private void AddTab(MailType kind, ZrLanguageKey<LangDicMailBox> name, string icon)
    {
        _tabs.Add(TagBtnCtrl.GetTagBtn(TabParent));
        _tabs[^1].Init(kind.ToString("D"), name.value, icon, isSelect: false, _ =>
        {
            // _kind still names the previous tab here, so it must be compared before it is
            // overwritten. A click on the current tab skips this but fetches the list again.
            if (kind != _kind)
                _tabs[(int)_kind].Deselect();
            _kind = kind;
            AskForList("on_getPlayerMails", null);
        });
    }

    /// <summary>
    /// Serves both the plain fetch and the deletion of all finished letters, so either route has to
    /// answer with the whole list and its limit.
    /// </summary>
    private void AskForList(string route, Action? onListed) =>
        RpcClient.For(this).Newest("list").Rpc(Routes + route, new MessageMap { ["mailType"] = (int)_kind }, reply =>
        {
            var box = new RecordReader(reply);
            _maxMailCount = box.Int("mailMaxCount");
            _mails = RecordList.Read(box["mailDatas"], "mail", mail => new MailItemData(mail));
            Letters.PutAway();
            Letters.Init(_mails.Count, MakeOrFillRow);
            RefreshRows();
            onListed?.Invoke();
        }, AlertManager.ShowMini);

    /// <summary>
    /// A call without a row only makes one from the template; a call with a row fills it, or
    /// returns null when no letter has that index.
    /// </summary>
    private ScrollBaseItem? MakeOrFillRow(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not MailItemCtrl row)
            return LogicUtils.AddChild<MailItemCtrl>(parent.SceneObject, "BuildOut/SceneTemplates/MailBox/MailItem");
        if (idx < 0 || idx >= _mails.Count)
            return null;
        row.Transform.SetParent(parent, keepWorldPlacement: false);
        row.RefreshMailData(this, _mails[row.Idx = idx]);
        return row;
    }

    /// <summary>The list may have been fetched anew since the letter was clicked.</summary>
    private void UpdateMailBoxAfterReadORReceive(MailItemData mail)
    {
        // Letters are equal when their MailID is, so this finds the newer copy in a refetched list
        // and replaces it with the one that holds the new flags. After a change of tab the letter
        // may be missing, and nothing is replaced.
        int place = _mails.IndexOf(mail);
        if (place >= 0)
            _mails[place] = mail;
    }

    private void UpdateMailBoxAfterDelete(MailItemData mail)
    {
        int place = _mails.IndexOf(mail);
        if (place < 0)
            return;
        _mails.RemoveAt(place);
        // A letter above the visible part only shifts the numbering: with rows 5 to 9 shown and
        // letter 2 deleted, the row numbered 5 must become 4. Otherwise, or when no row is shown,
        // the list control removes the item itself.
        if (Letters.GetCurrentShowItemIdxList() is [var first, ..] && place < first)
            Letters.RefreshItemIdx(-1);
        else
            Letters.RemoveOneItemOnDataDelete(place);
    }

    private void RefreshRows()
    {
        foreach (int idx in Letters.GetCurrentShowItemIdxList())
            ((MailItemCtrl)Letters.GetCurrentShowItemByIdx(idx)!).RefreshMailData(this, _mails[idx]);
        Count.SetText($"{LangDicMailBox.mailcurcount.value}{_mails.Count}/{_maxMailCount}");
        NoMailTip.Active = _mails.Count == 0;
        FullTip.Active = _mails.Count >= _maxMailCount;
    }

    private void OnClickDeleteAllBtn()
    {
        // The server is asked only if a letter is finished: its gift was claimed or, without a
        // gift, it was read. A read letter whose gift still waits does not count.
        if (_mails.Exists(mail => mail.IsFinished))
            AskForList("on_deleteAllReadedMail", () => AlertManager.ShowMini(LangDicMailBox.deletemailsuccess.value));
        else
            AlertManager.ShowMini(LangDicMailBox.deletemailtip.value);
    }

    private void OnClickOpenAllBtn()
    {
        var open = _mails.FindAll(mail => !mail.IsFinished);
        if (open.Count == 0)
        {
            AlertManager.ShowMini(LangDicMailBox.openmailtip.value);
            return;
        }

        // The two lists run in parallel, so their order must match: letter 12 with a gift and
        // letter 15 without one give "12,15" and "1,0".
        var request = new MessageMap
        {
            ["mailIds"] = string.Join(',', open.Select(mail => mail.MailID)),
            ["mailTypes"] = string.Join(',', open.Select(mail => mail.IsAward ? 1 : 0)),
        };
        RpcClient.For(Player.LocalPlayer).Once().Rpc(Routes + "on_openAllMails", request, reply =>
        {
            // The flags are set here rather than read from the reply. A letter without a gift
            // becomes read but not claimed.
            open.ForEach(mail => (mail.IsReaded, mail.IsGetAward) = (true, mail.IsAward));
            this.OrNull()?.RefreshRows();
            ResBoxSystem.GetInstance().TakeIn(reply, Gifts);
        }, AlertManager.ShowMini);
    }
}
