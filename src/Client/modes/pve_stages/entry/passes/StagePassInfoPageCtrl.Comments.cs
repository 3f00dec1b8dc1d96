/*
 * Sends the player's comment and shows a stage's comments in a scrolling list that can have more
 * cells than comments loaded. GetCommentData fetches page 0, and ShowFirstPage sizes the list by
 * the server's total. Fill draws a loaded comment, or leaves the row inactive and has GetNextPage
 * fetch more, whose reply fills the waiting rows. Rows move between _shownRows and
 * _commentItemHideList, and _isLoading stops Fill from asking while a page is on its way.
 */
namespace Arvenhold.Client.Modes;

// The list has a cell for every comment at once. Their pages are fetched as the cells come into view.
public sealed partial class StagePassInfoPageCtrl
{
    private const int LongestComment = 199;

    public SceneObject CommentsArea = null!;
    public ItemScrollCtrl ItemScrollCtrl = null!;
    public InputField InputMsg = null!;

    /// <summary>
    /// The position here is the cell's index. The player's own comment, if there is one, comes
    /// first.
    /// </summary>
    private readonly List<StageCommentData> _stageCommentList = [];
    private readonly Stack<StageCommentItemCtrl> _commentItemHideList = [];

    /// <summary>By index in the list. A row whose comment has not come yet is inactive.</summary>
    private readonly Dictionary<int, StageCommentItemCtrl> _shownRows = [];

    /// <summary>
    /// The last page that brought comments, counted from 0; the next request asks for one more.
    /// </summary>
    private int _page;
    private bool _isLoading;

    public void OnClickSendComment()
    {
        string text = InputMsg.Value.Trim();
        // Measured after trimming, so spaces alone count as empty; 199 characters pass and 200 do
        // not.
        if (text.Length is 0 or > LongestComment)
        {
            AlertManager.ShowMini(LangDicStageBattleInfo.commentErrorTip.value);
            return;
        }

        var request = new MessageMap { ["stageBattleId"] = _stageBattleId, ["content"] = text };
        RpcClient.For(this).Once().RpcWait(StageBattleInfoSceneCtrl.Routes + "on_setStageComment", request, _ =>
        {
            AlertManager.ShowMini(LangDicStageBattleInfo.commentSuccessTip.value);
            if (!_showVedios)
                GetCommentData();
        }, AlertManager.ShowMini);
    }

    private static List<StageCommentData> OthersIn(RecordReader page) =>
        RecordList.Read(page.List("allCts"), "comment", StageCommentData.Parse);

    private MessageMap RequestFor(int page) => new() { ["stageBattleId"] = _stageBattleId, ["page"] = page };

    private void GetCommentData()
    {
        _isLoading = true;
        string before = InputMsg.Value;
        RpcClient.For(this).Newest(TabTopic).RpcWait(
            StageBattleInfoSceneCtrl.Routes + "on_getStageComments", RequestFor(0), reply => ShowFirstPage(reply, before),
            OnPageFailed);
    }

    /// <param name="before">What stood in the field. What the player has begun to write since then stays.</param>
    private void ShowFirstPage(object? reply, string before)
    {
        var page = new RecordReader(reply);
        var own = page.HasValue("myCt") ? StageCommentData.Parse(page.Record("myCt")) : null;
        var (others, total) = (OthersIn(page), page.Int("total"));
        _page = 0;
        // Cleared before Init, since cells beyond the loaded comments reach Fill, which asks for
        // the next page only when nothing is loading.
        _isLoading = false;
        if (InputMsg.Value == before)
            InputMsg.Value = own?.Content ?? "";
        _stageCommentList.Clear();
        _stageCommentList.AddRange(own == null ? others : others.Prepend(own));
        if (_stageCommentList.Count == 0)
            AlertManager.ShowMini(LangDicStageBattleInfo.nomoreComments.value);
        // Rows of the old list go back to the idle stack before the cells are set up anew. The
        // keys are copied first because HideItemCallBack removes entries from the dictionary being
        // walked.
        foreach (int idx in _shownRows.Keys.ToList())
            HideItemCallBack(ItemScrollCtrl.ItemHideContainer, idx);
        ItemScrollCtrl.Init(total, CreateShowItemCallBack, HideItemCallBack);
    }

    private SceneObject CreateShowItemCallBack(SceneObject parent, SceneObject hideParent, int idx)
    {
        var row = _shownRows[idx] = _commentItemHideList.TryPop(out var idle) ? idle : StageCommentItemCtrl.Create(hideParent);
        LogicUtils.SetParent(row.SceneObject, parent);
        row.Transform.LocalPosition = Vector3.Zero;
        Fill(row, idx);
        return row.SceneObject;
    }

    private void HideItemCallBack(SceneObject hideParent, int idx)
    {
        if (!_shownRows.Remove(idx, out var row))
            return;
        LogicUtils.SetParent(row.SceneObject, hideParent);
        _commentItemHideList.Push(row);
    }

    private void Fill(StageCommentItemCtrl row, int idx)
    {
        row.SceneObject.Active = idx < _stageCommentList.Count;
        if (row.SceneObject.Active)
            row.Show(_stageCommentList[idx]);
        else if (!_isLoading)
            GetNextPage();
    }

    private void GetNextPage()
    {
        _isLoading = true;
        var request = RequestFor(_page + 1);
        RpcClient.For(this).Newest(TabTopic).Rpc(StageBattleInfoSceneCtrl.Routes + "on_getStageComments", request, reply =>
        {
            var comments = OthersIn(new RecordReader(reply));
            _isLoading = false;
            if (comments.Count == 0)
            {
                AlertManager.ShowMini(LangDicStageBattleInfo.nomoreComments.value);
                return;
            }
            // An empty page does not get this far, so the same page is asked for again when
            // another unfilled cell appears.
            _page++;
            // Comments already in the list are left out by id, such as the player's own at its
            // head: a page of ten with one known adds nine.
            _stageCommentList.AddRange(
                comments.ExceptBy([.. _stageCommentList.Select(known => known.CommentId)], each => each.CommentId));
            // Loading is already marked as over, so if rows are still left without a comment, the
            // first of them starts the next request and the others just wait.
            foreach (var (idx, row) in _shownRows.Where(shown => !shown.Value.SceneObject.Active))
                Fill(row, idx);
        }, OnPageFailed);
    }

    private void OnPageFailed(string error)
    {
        _isLoading = false;
        AlertManager.ShowMini(error);
    }
}
